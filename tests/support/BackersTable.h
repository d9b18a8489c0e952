/*
 * Builds the CSV text of a supporters table from the rows that a test gives. The version stands in
 * the first cell of the header, so every row begins with an empty cell.
 */
#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

// A row of a supporters table, with English texts only.
struct BackerRow {
  std::string name = "Pia";
  std::string tier = "3", subscribed = "TRUE", eternal = "FALSE";
  std::string step, nextStep, effect;
  std::string stepName = "A bench", equipmentName;
};

inline std::string BackersTable(int version, const std::vector<BackerRow>& rows) {
  std::string text = std::to_string(version) +
                     ",id,Name,Tier,Subscribed,Eternal,UpgradeKind,NextUpgradeKind,UpgradeEffect,"
                     "UpgradeNameEN,UpgradeNameJA,UpgradeNameCN,"
                     "UpgradeDescriptionEN,UpgradeDescriptionJA,UpgradeDescriptionCN,"
                     "SecondaryEquipmentNameEN,SecondaryEquipmentNameJA,SecondaryEquipmentNameCN\n";
  // Ids are numbered from 1 in the order of the rows.
  int id = 0;
  for (const BackerRow& row : rows) {
    // Only the effect is quoted, so it may hold commas. A comma in another text would shift all
    // columns after it.
    text += fmt::format(",{},{},{},{},{},{},{},\"{}\",{},,,Sit down.,,,{},,\n", ++id, row.name, row.tier,
                        row.subscribed, row.eternal, row.step, row.nextStep, row.effect, row.stepName,
                        row.equipmentName);
  }
  return text;
}
