/*
 * Adds exceptions for single clears to a story step, keyed by the clear that comes next.
 */
#include "game/content/rows/UpgradeActionMasterData.h"

#include "game/Main.h"

void UpgradeActionMasterData::OverrideCost(int nextClearNum, const DealingList& costs) {
  // The entry is made even when `costs` is empty; a second call for the same clear adds to the
  // first.
  DealingList& own = specificCost[nextClearNum];  // an empty one is free
  for (const DealingPtr& cost : costs.GetContents()) own.Add(cost);
}

void UpgradeActionMasterData::OverrideEffect(int nextClearNum, const DealingList& effects) {
  DealingList& own = specificEffect[nextClearNum];
  for (const DealingPtr& effect : effects.GetContents()) own.Add(effect);
}

void UpgradeActionMasterData::OverrideRestriction(int nextClearNum, const ConditionList& conditions) {
  // Captures a copy of `kind`, not the row, which may move. For clear 3 it holds while 2 are done.
  const auto isNext = [kind = kind, nextClearNum](const Main& main) {
    return main.SR.clearNum_upgrade[kind] == nextClearNum - 1;
  };
  for (const ConditionPtr& condition : conditions.GetContents())
    restrictions.Add(std::make_shared<LimitedCondition>(isNext, condition));
}
