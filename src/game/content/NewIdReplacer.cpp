/*
 * Reads the replacement tables into maps between the writers' names and the names in the code, and
 * answers lookups from them. The constructor does the filling: first the effects, then a pair of
 * columns for each entry of replacedKinds, with faults going to the report while reading
 * continues. Names that aren't listed pass through the lookups unchanged, apart from effects,
 * which must be listed. Find joins the steps: it translates a name, has the kind parse it and
 * tells onFound.
 */
#include "game/content/NewIdReplacer.h"

#include <fmt/format.h>

#include "engine/Text.h"
#include "game/content/ContentFiles.h"
#include "game/content/ContentReport.h"
#include "game/content/Table.h"
#include "kinds/generated/SettingKind.h"

namespace {

// A pair of columns of the replacement table: "ResourceId" has the writers' names, "ResourceIdReplaced" the
// names in the code.
struct ReplacedKind {
  // Matched with the last part of a multiple effect, such as "resource" in
  // "MultipleEffect:m_resource_max:resource".
  SettingKind kind;
  std::string_view column;
  const KindType* type;  // nullptr for flags, whose names are only in the flag table
};

const ReplacedKind replacedKinds[] = {
    {SettingKind::resource, "ResourceId", &ResourceId::Type()},
    {SettingKind::instant, "InstantActionId", &InstantId::Type()},
    {SettingKind::loop, "LoopActionId", &LoopId::Type()},
    {SettingKind::upgrade, "UpgradeActionId", &UpgradeId::Type()},
    {SettingKind::dungeon, "DungeonId", &DungeonId::Type()},
    {SettingKind::ally, "AllyId", &AllyId::Type()},
    {SettingKind::enemy, "EnemyId", &EnemyId::Type()},
    {SettingKind::title, "TitleId", &TitleId::Type()},
    {SettingKind::area, "AreaId", &AreaId::Type()},
    {SettingKind::routine, "RoutineId", &RoutineId::Type()},
    {SettingKind::skill, "SkillId", &SkillId::Type()},
    {SettingKind::element, "ElementId", &ElementId::Type()},
    {SettingKind::varnel, "VarnelId", &VarnelId::Type()},
    {SettingKind::equipment, "EquipmentId", &EquipmentId::Type()},
    {SettingKind::uniqueEquipmentName, "SecondaryEquipmentId", &UniqueEquipmentNameId::Type()},
    {SettingKind::additionalEffect, "AdditionalEffectId", &AdditionalEffectId::Type()},
    {SettingKind::slot, "SlotId", &SlotId::Type()},
    {SettingKind::instantFolder, "InstantActionFolderId", &FolderInstantId::Type()},
    {SettingKind::loopFolder, "LoopActionFolderId", &FolderLoopId::Type()},
    {SettingKind::upgradeFolder, "UpgradeActionFolderId", &FolderUpgradeId::Type()},
    {SettingKind::dungeonFolder, "DungeonFolderId", &FolderDungeonId::Type()},
    {SettingKind::status, "StatsId", &StatusId::Type()},
    {SettingKind::attribute, "AttributesId", &AttributeId::Type()},
    {SettingKind::classRoutine, "ClassRoutineId", &ClassRoutineId::Type()},
    {SettingKind::formation, "FormationId", &FormationId::Type()},
    {SettingKind::mainFlag, "MainFlagId", nullptr},
    {SettingKind::customFlag, "CustomFlagId", nullptr},
    {SettingKind::announcement, "AnnouncementId", &AnnouncementId::Type()},
    {SettingKind::permanentResource, "PermanentResourceId", &PermanentResourceId::Type()},
    {SettingKind::guardianKey, "GuardianKeyId", &GuardianKeyId::Type()},
    {SettingKind::skillName, "SkillNameId", &SkillNameId::Type()},
    {SettingKind::dungeonSentence, "DungeonSentenceId", &DungeonSentenceId::Type()},
    {SettingKind::history, "HistoryId", &HistoryId::Type()},
    {SettingKind::dungeonUnlock, "DungeonUnlockId", &DungeonUnlockId::Type()},
    {SettingKind::pride, "PrideId", &HardmodeId::Type()},
    {SettingKind::achievement, "AchievementId", &AchievementId::Type()},
};

// "SingleEffect:luck" or "MultipleEffect:m_resource_max:resource".
std::optional<EffectName> ParseEffectName(std::string_view text) {
  // The number of parts decides: two make a single effect and three a multiple one. Everything
  // else gives nullopt.
  const std::vector<std::string_view> parts = Split(text, ":");
  EffectName name;
  if (parts.size() == 2 && parts[0] == "SingleEffect" && SingleEffectId::TryParse(parts[1], name.single)) {
    return name;
  }
  SettingId target;
  if (parts.size() != 3 || parts[0] != "MultipleEffect" ||
      !MultipleEffectId::TryParse(parts[1], name.multiple) || !SettingId::TryParse(parts[2], target)) {
    return std::nullopt;
  }
  // The third part must be a kind of the list above that has a type. A flag kind is in the list
  // but has none, so the target stays null and the effect is refused.
  for (const ReplacedKind& kind : replacedKinds) {
    if (kind.kind == target) name.target = kind.type;
  }
  return name.target ? std::optional(name) : std::nullopt;
}

}  // namespace

NewIdReplacer::NewIdReplacer(const std::vector<ContentFile>& files, ContentReport& report) {
  std::vector<Table> tables;
  // All files are read first, because the loops below go through the tables again for each pair of
  // columns.
  for (const ContentFile& file : files) tables.push_back(ReadTable(file, report));
  // Calls `action` for the pairs of names in two columns. Empty cells are skipped, since the columns have
  // different lengths.
  auto forEachPair = [&](std::string_view newColumn, auto action) {
    const std::string actualColumn = std::string(newColumn) + "Replaced";
    for (const Table& table : tables) {
      const int newIndex = table.ColumnIndex(newColumn), actualIndex = table.ColumnIndex(actualColumn);
      // A later file may leave out both columns of a pair. The first file may not, and one column
      // without its partner is an error in any file.
      if (newIndex < 0 && actualIndex < 0 && &table != &tables.front()) continue;
      if (newIndex < 0 || actualIndex < 0) {
        report.Error(fmt::format("{}: the column {} is missing.", table.file,
                                 newIndex < 0 ? std::string(newColumn) : actualColumn));
        continue;
      }
      for (const Table::Row& row : table.rows) {
        // A row can have fewer cells than the header; those it lacks count as empty.
        const auto cell = [&](int index) {
          return static_cast<size_t>(index) < row.cells.size() ? std::string_view(row.cells[index]) : "";
        };
        if (cell(newIndex).empty() || cell(actualIndex).empty()) continue;
        if (const std::string problem = action(cell(newIndex), cell(actualIndex)); !problem.empty()) {
          report.Error(fmt::format("{}, line {}, {}: {}.", table.file, row.line, newColumn, problem));
        }
      }
    }
  };

  forEachPair("Effect", [&](std::string_view name, std::string_view actual) -> std::string {
    const std::optional<EffectName> effect = ParseEffectName(actual);
    if (!effect) {
      return fmt::format(
          "\"{}\" should be like \"SingleEffect:luck\" or "
          "\"MultipleEffect:m_resource_max:resource\"",
          actual);
    }
    // The map is shared by all files, so a name repeated in a later file is reported too, and the
    // first entry stays.
    if (!_effects.emplace(name, *effect).second) return fmt::format("\"{}\" is there twice", name);
    return {};
  });
  for (const ReplacedKind& kind : replacedKinds) {
    Names names;
    forEachPair(kind.column, [&](std::string_view name, std::string_view actual) -> std::string {
      int order = 0;
      // Names of flags are taken unchecked, as there is no type to look them up in.
      if (kind.type && !kind.type->TryParse(actual, order)) {
        return fmt::format("there is no value \"{}\" that \"{}\" could stand for", actual, name);
      }
      // Names must be unique on both sides, since they are translated in both directions. If "a"
      // and "b" both stood for "x", ReplaceToNew couldn't tell which to give for "x".
      if (!names.toActual.emplace(name, actual).second) return fmt::format("\"{}\" is there twice", name);
      if (!names.toNew.emplace(actual, name).second) return fmt::format("\"{}\" is there twice", actual);
      return {};
    });
    if (!kind.type) {
      // Main and custom flags end up in one map, as ReplaceFlag isn't told which sort it gets.
      // Flags have no way back to the writers' names.
      _flags.merge(names.toActual);
      continue;
    }
    // The position in KindTypes is the index, so `type` must point into that array. Kinds skipped
    // by the resize get empty maps, and their names pass unchanged.
    const auto index = static_cast<size_t>(kind.type - KindTypes);
    if (_names.size() <= index) _names.resize(index + 1);
    _names[index] = std::move(names);
  }
}

const NewIdReplacer::Names* NewIdReplacer::NamesOf(const KindType& kind) const {
  const auto index = static_cast<size_t>(&kind - KindTypes);
  return index < _names.size() ? &_names[index] : nullptr;
}

// The result is a view of either `name` itself or a string in the map, so it must not be used
// after the argument or this object is gone.
std::string_view NewIdReplacer::ReplaceToActual(const KindType& kind, std::string_view name) const {
  const Names* const names = NamesOf(kind);
  if (!names) return name;
  const auto found = names->toActual.find(name);
  return found == names->toActual.end() ? name : found->second;
}

std::string_view NewIdReplacer::ReplaceToNew(const KindType& kind, std::string_view name) const {
  const Names* const names = NamesOf(kind);
  if (!names) return name;
  const auto found = names->toNew.find(name);
  return found == names->toNew.end() ? name : found->second;
}

std::string_view NewIdReplacer::ReplaceFlag(std::string_view name) const {
  const auto found = _flags.find(name);
  return found == _flags.end() ? name : found->second;
}

std::optional<int> NewIdReplacer::Find(const KindType& kind, std::string_view name) const {
  int order = 0;
  // TryParse also accepts numbers, which are only meant for saves.
  if (ParseInt(name)) return std::nullopt;
  if (!kind.TryParse(ReplaceToActual(kind, name), order)) return std::nullopt;
  // Only names that were found are passed on, so a misspelled one never counts as a use.
  if (onFound) onFound(kind, order);
  return order;
}

// The pointer stays valid as long as this object, whose effects are filled only in the
// constructor.
const EffectName* NewIdReplacer::FindEffect(std::string_view name) const {
  const auto found = _effects.find(name);
  return found == _effects.end() ? nullptr : &found->second;
}
