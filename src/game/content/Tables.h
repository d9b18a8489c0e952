#pragma once

#include <fmt/format.h>

#include "game/content/MasterData.h"
#include "game/content/RowReader.h"

// Reads the content tables, with a function for each. It reads all files of the table.
struct TableReader {
  const std::vector<Table>& files;
  const RowReader::Context& context;
  MasterData& data;
  CellParser& cells;
  const ContentWords& words;

  void ReadFlags();
  void ReadResources();
  void ReadInstants();
  void ReadLoops();
  void ReadUpgrades();
  void ReadAreas();

  void ReadDungeons();
  void ReadEnemies();
  void ReadBestiary();

  void ReadAllies();
  void ReadTitles();
  void ReadSkills();
  void ReadEquipments();
  void ReadUniqueEquipments();

  void ReadVarnels();
  void ReadHardmodes();
  void ReadGreed() { ReadEatRoutines(data.greed, 1000, false); }
  void ReadGluttony() { ReadEatRoutines(data.gluttony, 1, true); }
  void ReadAchievements();
  void ReadOrbEffects();

 private:
  enum class Repeated { IsError, Replaces };

  template <class Read>
  void ForEachRow(Read read) {
    for (const Table& file : files) {
      for (const Table::Row& row : file.rows) {
        RowReader reader(file, row, context);
        read(reader);
      }
    }
  }

  // The new record for the row's "Id"; nullptr if there is no such identifier or it has a record already.
  template <class Kind, class Row>
  Row* Add(RowReader& row, MasterDataTable<Kind, Row>& table, Repeated repeated = Repeated::IsError) {
    const Id<Kind> id = row.RequiredId<Kind>("Id");
    if (!row.IsGood()) return nullptr;
    if (table[id]) {
      if (repeated == Repeated::IsError) {
        row.Report("Id", "is there twice");
        return nullptr;
      }
      context.report.Remark(fmt::format("{} replaces an earlier row with the same Id.", row.Place()));
    }
    Row& record = table.Add(id);
    record = Row();
    return &record;
  }

  void ReadEatRoutines(MasterDataTable<RoutineKind, EatRoutineMasterData>& table, double experience,
                       bool isGluttony);
};
