/*
 * Writes a complete content folder into the temporary directory and removes it again. Settings are
 * copied from the shipped content, while tables, translations and the story diagram are generated
 * from the identifiers compiled into the program. Column names come from the shipped tables, so
 * the generated rows follow their layout. FullContentFolder is the way in: its first call writes
 * everything, later calls return the same path.
 */
#pragma once

#include <cctype>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <type_traits>
#include <vector>

#include "game/texts/TextTables.h"
#include "kinds/generated/Ids.h"
#include "kinds/generated/TextKindKind.h"

// Generated content files of the full size of the game, with a row and three languages for every identifier
// there is. They are removed at the end of the program.
class FullContent {
 public:
  // Whatever an earlier run has left behind goes first. The three subfolders must exist before the
  // writers open their files, since an ofstream does not create directories.
  FullContent() {
    std::filesystem::remove_all(folder);
    for (const char* name : {"MasterData", "Translation", "Flow"})
      std::filesystem::create_directories(folder / name);
    for (const char* name : {"BuildSettings.json", "Config.json", "MasterDataPath.json",
                             "TranslationPath.json", "IdReplacement.csv"}) {
      std::filesystem::copy(std::filesystem::path(QUELLMAR_CONTENT) / name, folder / name);
    }
    WriteTables();
    WriteTranslations();
    WriteDiagram();
  }
  ~FullContent() { std::filesystem::remove_all(folder); }

  // Initialized before the constructor's body runs, which already relies on it.
  std::filesystem::path folder = std::filesystem::temp_directory_path() / "quellmar-content-bench";

 private:
  // A table with a row for each value of `kind`: the shipped table's columns, filled by name.
  template <class Id>
  void WriteTable(const std::string& prefix, const std::map<std::string, std::string>& cells,
                  int rowsEach = 1) {
    // The header is the first line of a shipped file whose name starts with the prefix. If several
    // files match, the one visited last decides; if none does, the header stays empty.
    std::string header;
    for (const auto& file :
         std::filesystem::directory_iterator(std::filesystem::path(QUELLMAR_CONTENT) / "MasterData")) {
      if (file.path().filename().string().starts_with(prefix)) {
        std::ifstream stream(file.path());
        std::getline(stream, header);
      }
    }
    std::ofstream out(folder / "MasterData" / (prefix + "All.csv"));
    out << header << '\n';
    std::vector<std::string> columns;
    // Splits the header at its commas. For "Id,Cost" the first turn takes 0 to 2 and goes on at 3;
    // the second finds no comma, takes the rest up to 7 and sets start to 8, which ends the loop.
    // The comparison includes the size itself, so a comma at the end still yields a last, empty
    // column.
    for (size_t start = 0; start <= header.size();) {
      const size_t end = std::min(header.find(',', start), header.size());
      columns.push_back(header.substr(start, end - start));
      start = end + 1;
    }
    // With void as the kind, the table has its header and no rows.
    if constexpr (!std::is_void_v<Id>) {
      // Order 0 gets no row; the identifiers with content begin at 1.
      for (int order = 1; order < Id::Length; ++order) {
        for (int row = 0; row < rowsEach; ++row) {
          for (size_t i = 0; i < columns.size(); ++i) {
            // The comma is written before the cell is looked up, so a column without a value stays
            // empty and the later ones keep their places.
            if (i > 0) out << ',';
            if (columns[i] == "Id") out << Id(order).Name();
            // Rest is free for everybody.
            if (Id(order).Name() == "rest" && (columns[i] == "ProgressCost" || columns[i] == "Restriction"))
              continue;
            // Quoted, because many values hold commas or line breaks. Quotes inside a value are
            // not doubled, so the maps must not contain any. Keys that the header lacks are
            // ignored.
            if (const auto cell = cells.find(columns[i]); cell != cells.end())
              out << '"' << cell->second << '"';
          }
          out << '\n';
        }
      }
    }
  }

  void WriteTables() {
    // The common cells, from which most of the other maps are copied and then adapted. A table
    // takes just the columns it has, so one map can serve several tables.
    const std::map<std::string, std::string> action = {
        {"Cost", "gold:-20\nstamina:-1"},
        {"Effect", "m_resource_max:gold:50\nExp*:5\nwood:2"},
        {"Requires", "UpgradeAction:talk_fatherA:1 && Resource:gold:10\nRank:3"},
        {"Require", "UpgradeAction:talk_fatherA:1 || Rank:3"},
        {"Restriction", "Rank:0"},
        {"Reward", "gold:20\nExp:50"},
        {"FolderId", "common_action"},
        {"Area", "firstTown"},
        {"Duration", "30"},
        {"CompleteEffect", "gold:10"},
        {"ProgressCost", "stamina:-0.5"},
        {"ProgressEffect", "exp:0.2"},
        {"MultiplierWorks", "TRUE"}};
    WriteTable<void>("Flag_", {});
    auto resource = action;
    resource["FolderId"] = "etc";
    resource["InitialMax"] = "100";
    resource["ToShow"] = "TRUE";
    // Makes the names CurrentDecimalPoint, MaxDecimalPoint and so on.
    for (const char* of : {"Current", "Max", "Regen", "CurrentDealing", "MaxDealing", "RegenDealing"}) {
      resource[std::string(of) + "DecimalPoint"] = "2";
    }
    resource["Effect"] = "m_status:attack:0.1";
    WriteTable<ResourceId>("Resource_", resource);
    WriteTable<InstantId>("Instant_", action);
    WriteTable<LoopId>("Loop_", action);
    auto upgrade = action;
    upgrade["FolderId"] = "home";
    // Three rows for each upgrade, one for each step; WriteTranslations has to write as many.
    WriteTable<UpgradeId>("Upgrade_", upgrade, 3);
    auto dungeon = action;
    dungeon["FolderId"] = "lostlorn_forest";
    dungeon["Enemy"] = "Custom:slime,slime,bird\nRandom:4:2:1:slime,bird\nCustom:slime\nCustom:bird";
    dungeon["CanLoop"] = dungeon["WorkInOffline"] = "TRUE";
    for (const char* stat : {"MaxHp", "Attack", "Defense", "MagicalAttack", "MagicalDefense"})
      dungeon[stat] = "10";
    WriteTable<DungeonId>("Dungeon_", dungeon);
    // An enemy starts from the dungeon's cells and so already has the five stats set above.
    std::map<std::string, std::string> enemy = dungeon;
    for (const char* column :
         {"Exp", "SeedsAmount", "SeedsChance", "Rank", "Level", "Weight", "MaxMana", "ManaRegen"}) {
      enemy[column] = "1";
    }
    enemy["Drop"] = "Research:slime:1:20\nResource:gold:1:20";
    WriteTable<EnemyId>("Enemy_", enemy);
    std::map<std::string, std::string> ally = {{"EnemyId", "slime"},
                                               {"InitLevel", "1"},
                                               {"MaxLevel", "10"},
                                               {"MaxLuckLevel", "5"},
                                               {"LevelFactor", "normal"},
                                               {"LuckMethod", "normal"},
                                               {"PassiveSkillPercentage", "0.1"},
                                               {"PhysicalCost", "Resource:physicalpoint:-1"},
                                               {"PassiveSkill", "m_status:maxHp:1=>21\nhabit_effi:1%=>5%"},
                                               {"DefaultSkill", "SinglePhysical"},
                                               {"DefaultSkillInterval", "2"},
                                               {"DefaultSkillValue", "10"}};
    WriteTable<AllyId>("Ally_", ally);
    // These tables are there with their columns, but have no content.
    for (const char* prefix : {"Title_", "Varnel_", "Greed_", "Gluttony_", "Skill_", "Equipment_",
                               "UniqueEquipmentName_", "Pride_", "Bestiary_", "Area_", "Achievement_"}) {
      WriteTable<void>(prefix, {});
    }
  }

  // Every value of every kind with a name and a description in each language; upgrades for each step.
  void WriteTranslations() {
    // The shipped folder decides which files there are; their rows are made here.
    for (const auto& file :
         std::filesystem::directory_iterator(std::filesystem::path(QUELLMAR_CONTENT) / "Translation")) {
      const std::string kindName = file.path().stem().string();
      std::ofstream out(folder / "Translation" / file.path().filename());
      out << "id,US name,US description,JP name,JP description,CN name,CN description\n";
      for (const TextKindId kind : TextKindId::All()) {
        const KindType* const type = TextTables::TypeOf(kind);
        // A file belongs to the kind whose name, with a capital first letter, equals the file's
        // stem: upgrade goes with Upgrade.csv. A file that matches no kind keeps its header alone.
        std::string wanted(kind.Name());
        // The cast to unsigned char is needed because toupper is undefined for negative values.
        wanted[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(wanted[0])));
        if (!type || wanted != kindName) continue;
        for (int order = type->First; order < type->First + type->Count; ++order) {
          // Upgrades get three rows under the same id, to match the three rows in their table.
          for (int row = 0; row < (kind == TextKindKind::upgrade ? 3 : 1); ++row) {
            // Seven columns, as in the header. The English description is quoted for its comma;
            // the Japanese and Chinese texts use their own punctuation, which does not separate
            // columns.
            out << type->NameOf(order)
                << ",A name of three words,\"What it is, and why anybody would want to have it at all\""
                   ",三つの言葉の名前,それが何であるか、そしてなぜそれが欲しいのか,三个词的名字,"
                   "它是什么，为什么有人想要它\n";
          }
        }
      }
    }
  }

  // Draws the upgrades as one long chain in the order of their identifiers. With a Length of 5
  // there are the boxes n1 to n4 and the arrows e2 to e4, where e3 leads from n2 to n3.
  void WriteDiagram() {
    std::ofstream out(folder / "Flow" / "All.drawio");
    out << "<mxfile><diagram><mxGraphModel><root>\n";
    for (int i = 1; i < UpgradeId::Length; ++i) {
      out << "<mxCell id=\"n" << i << "\" value=\"" << UpgradeId(i).Name()
          << "\" style=\"rounded=0;\" vertex=\"1\" parent=\"1\"><mxGeometry x=\"0\" y=\"0\" width=\"120\" "
             "height=\"40\" as=\"geometry\"/></mxCell>\n";
    }
    // Starts at 2, because the first box has no predecessor.
    for (int i = 2; i < UpgradeId::Length; ++i) {
      out << "<mxCell id=\"e" << i << "\" style=\"edgeStyle=none;\" edge=\"1\" parent=\"1\" source=\"n"
          << i - 1 << "\" target=\"n" << i << "\"><mxGeometry relative=\"1\" as=\"geometry\"/></mxCell>\n";
    }
    out << "</root></mxGraphModel></diagram></mxfile>\n";
  }
};

// The static is built once, on the first call, however many source files include this header. Its
// destructor removes the folder when the program exits, so the path must not be used after that.
inline const std::filesystem::path& FullContentFolder() {
  static const FullContent content;
  return content.folder;
}
