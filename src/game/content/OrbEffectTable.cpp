/*
 * Reads the table of the effects that orbs can have, with one effect in a row. A row names its
 * effect either in SingleEffect or through a family in MultipleEffect and a member in Index;
 * MembersOf tells which type of identifier that member must be. Rows with faults are reported and
 * left out.
 */
#include <algorithm>
#include <cmath>

#include "game/content/Tables.h"
#include "kinds/generated/MultipleEffectKind.h"

namespace {

// The type of the identifiers that a family of effects has members for.
const KindType& MembersOf(MultipleEffectId family) {
  using enum MultipleEffectKind;
  switch (family) {
    case m_status:
      return StatusId::Type();
    case m_instant_effect:
      return InstantId::Type();
    case m_loop_effect:
    case m_loop_speed:
      return LoopId::Type();
    case m_ability_speed:
    case m_ability_effect:
      return RoutineId::Type();
    case m_attribute_interval:
      return AttributeId::Type();
    case m_casted_skill_effect:
      return CastedSkillId::Type();
    case m_class_ability_speed:
      return ClassRoutineId::Type();
    case m_formation_duration:
      return FormationId::Type();
    case m_slot_num:
      return SlotId::Type();
    default:
      // Families that aren't listed above take a resource, so a new family with other members
      // needs its own case.
      return ResourceId::Type();
  }
}

EffectKind ReadOrbEffectKind(RowReader& row, const NewIdReplacer& ids) {
  if (!row.Text("SingleEffect").empty())
    return EffectKind::Single(row.RequiredId<SingleEffectKind>("SingleEffect"));
  const auto family = row.RequiredId<MultipleEffectKind>("MultipleEffect");
  // Without a family the type of the members is unknown, so Index can't be checked.
  if (!row.IsGood()) return {};

  const KindType& members = MembersOf(family);
  const std::string prefix = std::string(members.Name) + '.';
  const std::string_view cell = row.Text("Index");
  const auto index = cell.starts_with(prefix) ? ids.Find(members, cell.substr(prefix.size())) : std::nullopt;
  if (!index)
    row.Report("Index", cell, fmt::format("should be \"{}\" and the name of a {}", prefix, NounOf(members)));
  // The 0 only fills the gap after a report; ReadOrbEffects drops such a row.
  return EffectKind::Multiple(family, index.value_or(0));
}

}  // namespace

void TableReader::ReadOrbEffects() {
  ForEachRow([&](RowReader& row) {
    if (row.Text("Id").empty() && row.IsGood()) return;
    OrbEffectMasterData effect;
    effect.effectId = {ReadOrbEffectKind(row, data.ids),
                       row.Flag("IsAdditive") ? StatsType::Additive : StatsType::Multiplicative};
    if (row.IsGood() && NumberOf(effect.effectId.EffectType) == 0) row.Report("Id", "names no effect");
    effect.available = row.Flag("Available");
    for (size_t i = 0; i < effect.values.size(); ++i) {
      const std::string column = fmt::format("Rank{}", i + 1);
      effect.values[i] = static_cast<float>(row.Real(column));
      // The cell is read as a double, and 1e39 fits in that but becomes infinite as a float.
      if (!std::isfinite(effect.values[i])) row.Report(column, row.Text(column), "is too large");
    }
    if (!row.IsGood()) return;
    // The identifier includes the way the effect is applied, so one effect may have both an
    // additive and a multiplicative row.
    if (std::ranges::count(data.orbEffects, effect.effectId, &OrbEffectMasterData::effectId) > 0)
      return row.Report("Id", "has the same effect as an earlier row");
    data.orbEffects.push_back(effect);
  });
  // Without a file nothing was read, so the empty list is no error.
  if (!files.empty() && std::ranges::none_of(data.orbEffects, &OrbEffectMasterData::available)) {
    context.report.Error(
        fmt::format("{}, line 1, Available: no row is TRUE, so no orb could be made.", files.front().file));
  }
}
