/*
 * Moves bonuses from the places where old saves kept them into the cells of levelEffectData, and
 * makes up for one missing slot. Each move adds to its target and empties its source, so amounts
 * already in the new cells are kept and a second run adds nothing. The slot repair has no source
 * to empty and uses a flag in the save instead.
 */
#include "game/stats/EffectRepairs.h"

#include <utility>

#include "game/core/Main.h"
#include "game/stats/EffectDealingSummary.h"
#include "kinds/EffectDealingSummaryKind.h"
#include "kinds/MultipleEffectKind.h"
#include "kinds/PermanentResourceKind.h"
#include "kinds/SingleEffectKind.h"
#include "kinds/SlotKind.h"

namespace {

void Move(double& from, double& to) { to += std::exchange(from, 0); }

// Cells that no kind has are dropped.
void MoveAll(std::vector<double>& from, double neutral, MultipleSaveData& to) {
  // The new cells hold the increase over 1, the old lists the whole factor: with neutral 1, an old
  // 1.25 adds 0.25 and an old 1 adds 0.
  for (size_t i = 0; i < from.size(); ++i) to[static_cast<int>(i)] += from[i] - neutral;
  from.clear();
}

// The outer position is the family, the inner one the index in it.
void MoveAll(std::vector<LevelEffectData::OlderValues>& from, double neutral,
             PerKind<MultipleEffectKind, MultipleSaveData>& to) {
  for (size_t family = 0; family < from.size(); ++family)
    MoveAll(from[family].value, neutral, to[MultipleEffectId(static_cast<int>(family))]);
  from.clear();
}

void FixOlderMembers(LevelEffectData& data) {
  MoveAll(data.add_value, 0, data.Add);
  MoveAll(data.mul_value, 1, data.Mul);
  MoveAll(data.add_multiple_value, 0, data.M_Add);
  MoveAll(data.mul_multiple_value, 1, data.M_Mul);
}

}  // namespace

void FixLevelEffectSaveData(Save& S, SaveR& SR) {
  LevelEffectData& data = S.levelEffectData;
  Move(S.autoSummonAmount_add, data.Add[static_cast<int>(SingleEffectKind::autoSummon_amount)]);
  Move(S.autoLevelUpAmount_add, data.Add[static_cast<int>(SingleEffectKind::autoLevelUp_amount)]);
  for (StatusId status : StatusId::All())
    Move(S.add_status[status], data.M_Add[MultipleEffectKind::m_status][status.Order]);
  Move(S.habit_power_add, data.Add[static_cast<int>(SingleEffectKind::habit_effi)]);
  for (ResourceId resource : ResourceId::All())
    Move(S.max_resource[resource], data.M_Add[MultipleEffectKind::m_resource_max][resource.Order]);

  FixOlderMembers(SR.levelEffectData);
  FixOlderMembers(data);
}

void FixOnMemoryEffectData(Main& main) {
  // The flag is set before the next check, so the matter is settled once for each save, even if
  // nothing is granted.
  if (std::exchange(main.S.fixedEffectData2, true)) return;
  if (main.S.value_PermanentResource_act[PermanentResourceKind::thankForSteam] >= 1) return;
  const SlotId slot = SlotKind::shortcutSlot;
  (*main.effectDealings)[EffectDealingSummaryKind::saved].ApplyEffect(
      EffectKind::Multiple(MultipleEffectKind::m_slot_num, slot.Order), StatsType::Additive, true, 1);
}
