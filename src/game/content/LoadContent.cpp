/*
 * Loads a content folder into master data and texts, and returns them with a report of the
 * problems found. The order of the steps carries the logic: new ids come first because names are
 * looked up through them, then texts, then the tables, then the steps that connect or check rows
 * of several tables. Patches and drawings follow, since they change rows that must already exist.
 * While tables are read, a callback notes which names are used, and a check afterwards compares
 * these uses with the data.
 */
#include "game/content/LoadContent.h"

#include <fmt/format.h>

#include <set>

#include "engine/Text.h"
#include "game/content/ContentFiles.h"
#include "game/content/FlowSetter.h"
#include "game/content/Tables.h"
#include "game/numbers/GameFormulas.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/SettingKind.h"

namespace {

// The rows follow the order of TextTables::Column and the entries in a row the numbers of the
// languages, because both indices are used directly as column and language below.
constexpr std::string_view TextColumns[TextTables::Columns][TextTables::Languages] = {
    {"US name", "JP name", "CN name"},
    {"US description", "JP description", "CN description"},
    {"US mobile name", "JP mobile name", "CN mobile name"},
    {"US answer", "JP answer", "CN answer"},
    {"US later", "JP later", "CN later"}};

// One file can serve several kinds of ids. Each row is tried with all kinds of the file, and its
// texts go to every kind that knows the name.
void ReadTranslation(const ContentFiles::Translation& translation, const NewIdReplacer& ids,
                     TextTables& texts, ContentReport& report) {
  if (translation.tables.empty()) return;
  const Table table = ReadTable(translation.file, report);
  const int idColumn = table.ColumnIndex("id");
  if (idColumn < 0) {
    report.Error(table.file + ": the column id is missing.");
    return;
  }
  // A column that the file doesn't have gets a negative index. Cast to size_t below, that is
  // larger than any row, so one comparison skips both missing columns and short rows.
  int columns[std::size(TextColumns)][TextTables::Languages];
  for (size_t i = 0; i < std::size(TextColumns); ++i) {
    for (int language = 0; language < TextTables::Languages; ++language) {
      columns[i][language] = table.ColumnIndex(TextColumns[i][language]);
    }
  }
  // Comes before the rows, so that the form of each kind is set before rows are counted or texts
  // stored. It also happens for a file without rows.
  for (const ContentFiles::TextTable& target : translation.tables) {
    texts.Add(*TextTables::TypeOf(target.kind), target.form);
  }

  for (const Table::Row& row : table.rows) {
    const std::string_view name =
        static_cast<size_t>(idColumn) < row.cells.size() ? std::string_view(row.cells[idColumn]) : "";
    bool isKnown = false;
    for (const ContentFiles::TextTable& target : translation.tables) {
      const KindType& kind = *TextTables::TypeOf(target.kind);
      const std::optional<int> order = ids.Find(kind, name);
      if (!order) continue;
      isKnown = true;
      const AnyId id(kind, *order);
      int index = 0;
      if (target.form == TextTables::Form::Many) {
        // Repeated ids are wanted in this form: the next free index is taken, 0 for the first row
        // of an id and 1 for the second. It is read once before the cells are stored, so that the
        // whole row lands on the same index.
        index = texts.GetRowCount(id);
      } else if (texts.GetRowCount(id) > 0) {
        // The second row is reported but still written, to index 0 like the first.
        report.Error(table.Place(row) + " is there twice.");
      }
      for (size_t i = 0; i < std::size(TextColumns); ++i) {
        for (int language = 0; language < TextTables::Languages; ++language) {
          const auto column = static_cast<size_t>(columns[i][language]);
          if (column >= row.cells.size()) continue;
          texts.Set(id, index, language, static_cast<TextTables::Column>(i), row.cells[column]);
        }
      }
    }
    // Reported once for the row, when none of the kinds knows the name; the message uses the noun
    // of the first kind.
    if (!isKnown) {
      report.Error(fmt::format("{}: \"{}\" is no {}.", table.Place(row), name,
                               NounOf(*TextTables::TypeOf(translation.tables[0].kind))));
    }
  }
}

// Stores texts under a free key and not under an id. The key is the first cell whatever its column
// is called, so a row needs at least one cell.
void ReadWords(const ContentFile& file, TextTables& texts, ContentReport& report) {
  const Table table = ReadTable(file, report);
  for (const Table::Row& row : table.rows) {
    const std::string& key = row.cells.front();
    // A key counts as used if it already has a name in language 0, also when that name came from
    // an earlier file.
    if (texts.Find(key, 0, TextTables::Name)) report.Error(table.Place(row) + " is there twice.");
    for (const auto column : {TextTables::Name, TextTables::Description}) {
      for (int language = 0; language < TextTables::Languages; ++language) {
        const auto cell = static_cast<size_t>(table.ColumnIndex(TextColumns[column][language]));
        if (cell < row.cells.size()) texts.Set(key, language, column, row.cells[cell]);
      }
    }
  }
}

// Fills a separate list for each language and leaves out empty cells, so the same position in two
// lists needn't come from the same row. If the second row has no JP name, the third row's JP name
// is second in its list.
void ReadUniqueEquipmentNames(const ContentFile& file, MasterData& data, ContentReport& report) {
  constexpr std::string_view columns[] = {"US", "JP", "CN"};
  const Table table = ReadTable(file, report);
  for (size_t language = 0; language < std::size(columns); ++language) {
    const auto cell = static_cast<size_t>(table.ColumnIndex(columns[language]));
    std::vector<std::string>& names = data.uniqueEquipmentNames[language];
    for (const Table::Row& row : table.rows) {
      if (cell < row.cells.size() && !row.cells[cell].empty()) names.push_back(row.cells[cell]);
    }
    if (names.empty())
      report.Error(
          fmt::format("{}: the column {} should hold at least one name.", file.name, columns[language]));
  }
}

// Places and chapters without a translation get the writers' names from IdReplacement.csv.
void NameByNewIds(const NewIdReplacer& ids, TextTables& texts) {
  const KindType* const kinds[] = {
      &FolderUpgradeId::Type(), &FolderInstantId::Type(), &FolderLoopId::Type(), &FolderDungeonId::Type(),
      &AreaId::Type(),          &HistoryId::Type(),       &SkillNameId::Type(),  &DungeonSentenceId::Type(),
      &DungeonUnlockId::Type(), &AnnouncementId::Type()};
  for (const KindType* kind : kinds) {
    // Kinds for which no translation file set up a table are left alone.
    if (!texts.Contains(*kind)) continue;
    // Orders begin at First and not at 0: with First 1 and Count 3 they are 1, 2 and 3.
    for (int order = kind->First; order < kind->First + kind->Count; ++order) {
      const std::string_view name = kind->NameOf(order), newName = ids.ReplaceToNew(*kind, name);
      // An equal name means that there is no replacement to show. Just language 0 gets the new
      // name.
      if (newName != name) texts.SetMissing({*kind, order}, 0, TextTables::Name, newName);
    }
  }
}

// Copies the effects that allies and completed scenarios add to resources to the rows of these resources,
// where the game needs them.
void GiveEffectsToResources(MasterData& data, ContentReport& report) {
  // Reports a missing resource together with the one who gives the effect. The callers then skip
  // this entry and go on with the next.
  const auto resourceOf = [&](const AddResourceEffectData& entry, std::string_view giver) {
    ResourceMasterData* const resource = data.resources[entry.ResourceId];
    if (!resource) {
      report.Error(fmt::format("{} has an effect on {}, which has no row in the resource table.", giver,
                               entry.ResourceId.Name()));
    }
    return resource;
  };
  for (const AllyMasterData& ally : data.allies) {
    for (const AddResourceEffectData& entry : ally.resourcePassiveSkill) {
      ResourceMasterData* const resource = resourceOf(entry, ally.kind.Name());
      if (!resource) continue;
      // Grows from half of the effect to all of it at the highest level.
      const auto maxLevel = static_cast<double>(ally.MaxLevel.value_or(1));
      const auto method = GetDoubleCalculateMethod(0.5, maxLevel);
      // The effects are appended, so this has to run once, after resources and allies have been
      // read.
      for (const EffectGrowth& effect : entry.LevelEffects) {
        resource->allyEffects.push_back({ally.kind, method, effect});
      }
    }
  }
  for (const VarnelInfo& varnel : data.varnels) {
    for (const AddResourceEffectData& entry : varnel.ResourcePassiveSkill) {
      ResourceMasterData* const resource = resourceOf(entry, varnel.VarnelId.Name());
      if (!resource) continue;
      // Unlike the effects of allies, these are stored without a method for growing with a level.
      for (const EffectGrowth& effect : entry.LevelEffects) {
        resource->varnelEffects.push_back({varnel.VarnelId, effect});
      }
    }
  }
}

// Whether a group of its enemies can have the weight of the floor.
bool CanFill(const FloorData& floor, const MasterData& data) {
  // The set drops duplicates and sorts, so its first element is the smallest weight. Enemies
  // without a row don't count.
  std::set<int> weights;
  for (const EnemyId enemy : floor.enemies) {
    if (const EnemyMasterData* const row = data.enemies[enemy]) weights.insert(row->EnemyParameter.Weight);
  }
  constexpr int places = 5;
  // The order of these tests matters: begin() may not be read from an empty set, and CanFillSlots
  // is asked only when the smallest weight, and so each of them, is at least 1.
  return !weights.empty() && *weights.begin() >= 1 &&
         CanFillSlots(floor.sumWeight, {weights.begin(), weights.end()}, places);
}

void CheckFloors(const MasterData& data, ContentReport& report) {
  for (const DungeonMasterData& dungeon : data.dungeons) {
    for (size_t i = 0; i < dungeon.enemyList.size(); ++i) {
      const FloorData& floor = dungeon.enemyList[i];
      // Floors whose enemies aren't random need no matching sum.
      if (!floor.isRandom || CanFill(floor, data)) continue;
      report.Error(fmt::format("Floor {} of the dungeon {}: the weights of its enemies can't add up to {}.",
                               i + 1, dungeon.kind.Name(), floor.sumWeight));
    }
  }
}

void PrepareRest(MasterData& data, ContentReport& report) {
  LoopActionMasterData* const rest = data.loops[LoopKind::rest];
  if (!rest) return;
  // Rest ends when stamina is full and not after a time.
  rest->plusValue.reset();
  // Costs and restrictions are reported but not removed. Drawings that are applied later can't add
  // a restriction here, since they change upgrades, instant actions and dungeons but no loop
  // actions.
  if (rest->initCost.Empty() && rest->progressCost.Empty() && rest->restrictions.Count() == 0) return;
  report.Error(
      "Whoever is tired rests by himself: the loop action rest can't cost anything or be restricted.");
}

}  // namespace

// Master data and texts are set even if errors were reported, so the caller has to look at the
// report to decide whether to use them.
LoadedContent LoadContent(const std::filesystem::path& folder, const ContentWords& words) {
  LoadedContent content;
  ContentReport& report = content.report;
  const ContentFiles files = ReadContentFiles(folder, report);
  // Has to be noted now, before other steps add their errors. If files are missing already, a
  // table without files would probably be the same problem reported again.
  const bool allFilesWereFound = report.errors.empty();
  const auto data = std::make_shared<MasterData>(NewIdReplacer(files.replacements, report));
  const auto texts = std::make_shared<TextTables>();
  for (const auto& translation : files.translations) ReadTranslation(translation, data->ids, *texts, report);
  for (const ContentFile& file : files.words) ReadWords(file, *texts, report);
  ReadUniqueEquipmentNames(files.uniqueEquipmentNames, *data, report);

  CellParser cells(data->ids, words);
  NameUses uses;
  // Set after the translations, so that a name which merely has a text doesn't count as used.
  data->ids.onFound = [&](const KindType& kind, int order) { uses.Add(kind, order); };
  const RowReader::Context context{data->ids, cells, *texts, report, uses};
  // Reads all files of one kind and gives them to a single reader. A kind without files still runs
  // its reader, with an empty list.
  const auto read = [&](SettingId kind, void (TableReader::*readTable)()) {
    std::vector<Table> tables;
    for (const ContentFile* file : files.tables[kind.Order]) tables.push_back(ReadTable(*file, report));
    if (tables.empty() && allFilesWereFound)
      report.Error(fmt::format("MasterDataPath.json: the table \"{}\" is missing.", kind.Name()));
    TableReader reader{tables, context, *data, cells, words};
    (reader.*readTable)();
  };
  read(SettingKind::flag, &TableReader::ReadFlags);  // first, since conditions refer to flags
  read(SettingKind::resource, &TableReader::ReadResources);
  read(SettingKind::instant, &TableReader::ReadInstants);
  read(SettingKind::loop, &TableReader::ReadLoops);
  read(SettingKind::upgrade, &TableReader::ReadUpgrades);
  read(SettingKind::dungeon, &TableReader::ReadDungeons);
  read(SettingKind::enemy, &TableReader::ReadEnemies);
  read(SettingKind::ally, &TableReader::ReadAllies);
  read(SettingKind::title, &TableReader::ReadTitles);
  read(SettingKind::varnel, &TableReader::ReadVarnels);
  read(SettingKind::greed, &TableReader::ReadGreed);
  read(SettingKind::gluttony, &TableReader::ReadGluttony);
  read(SettingKind::skill, &TableReader::ReadSkills);
  read(SettingKind::equipment, &TableReader::ReadEquipments);
  read(SettingKind::uniqueEquipmentName, &TableReader::ReadUniqueEquipments);
  read(SettingKind::pride, &TableReader::ReadHardmodes);
  read(SettingKind::bestiary, &TableReader::ReadBestiary);
  read(SettingKind::area, &TableReader::ReadAreas);
  read(SettingKind::achievement, &TableReader::ReadAchievements);
  read(SettingKind::effect, &TableReader::ReadOrbEffects);

  // The callback refers to the local variable uses, while the data lives on after this function.
  // Left in place, it would later write to an object that is gone.
  data->ids.onFound = nullptr;
  // Has to wait for the last table, because a row can name something from a table read after its
  // own, such as an upgrade that refers to a dungeon.
  uses.ReportMissing(*data, report);

  NameByNewIds(data->ids, *texts);
  GiveEffectsToResources(*data, report);
  CheckFloors(*data, report);
  PrepareRest(*data, report);
  // This drawing is only stored; it isn't passed to ApplyDiagram and so changes no conditions.
  if (!files.storyFlow.text.empty()) data->storyFlow = ReadDiagram(files.storyFlow, report);
  // Patches run before the drawings, so that arrows find the rows as the patches leave them.
  for (const auto& patch : words.patches) patch(*data, report);
  for (const ContentFile& file : files.diagrams) {
    data->diagrams.push_back(ReadDiagram(file, report));
    // The reference to the last diagram is needed just during this call, so it does no harm that
    // the next push_back may move the diagrams.
    ApplyDiagram(data->diagrams.back(), cells, *data, report);
  }
  if (files.debugDealings) {
    // Created before any line is read, so an empty file still gives an empty set of dealings,
    // which differs from having no file.
    data->debugDealings.emplace();
    for (const std::string_view line : Split(files.debugDealings->text, "\n")) {
      const std::string_view item = Trim(line);
      if (item.empty()) continue;
      // Caught line by line, so that a bad line is reported and the ones after it are still added.
      try {
        data->debugDealings->Add(cells.Dealing(item));
      } catch (const CellError& error) {
        report.Error(fmt::format("{}: \"{}\" {}.", files.debugDealings->name, item, error.what()));
      }
    }
  }
  content.masterData = data;
  content.texts = texts;
  return content;
}
