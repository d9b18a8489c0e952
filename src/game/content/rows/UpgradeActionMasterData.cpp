#include "game/content/rows/UpgradeActionMasterData.h"

#include "game/Main.h"

void UpgradeActionMasterData::OverrideCost(int nextClearNum, const DealingList& costs) {
  DealingList& own = specificCost[nextClearNum];  // an empty one is free
  for (const DealingPtr& cost : costs.GetContents()) own.Add(cost);
}

void UpgradeActionMasterData::OverrideEffect(int nextClearNum, const DealingList& effects) {
  DealingList& own = specificEffect[nextClearNum];
  for (const DealingPtr& effect : effects.GetContents()) own.Add(effect);
}

void UpgradeActionMasterData::OverrideRestriction(int nextClearNum, const ConditionList& conditions) {
  for (const ConditionPtr& condition : conditions.GetContents()) {
    restrictions.Add(
        std::make_shared<OnMultipleUpgradeAction_Restriction>(kind, nextClearNum - 1, condition));
  }
}

bool OnMultipleUpgradeAction_Restriction::ThisActionIsNotClearedBySpecifiedTimes(const Main& main) const {
  return main.SR.clearNum_upgrade[_thisId] != _thisClearNum;
}

bool OnMultipleUpgradeAction_Restriction::IsMet(const Main& main) const {
  return ThisActionIsNotClearedBySpecifiedTimes(main) || _condition->IsMet(main);
}

std::string OnMultipleUpgradeAction_Restriction::Detail(const Main& main) const {
  return ThisActionIsNotClearedBySpecifiedTimes(main) ? std::string() : _condition->Detail(main);
}

bool OnMultipleUpgradeAction_Restriction::ToShowDetail(const Main& main) const {
  return !ThisActionIsNotClearedBySpecifiedTimes(main) && _condition->ToShowDetail(main);
}

void OnMultipleUpgradeAction_Restriction::AddLacks(const Main& main, std::vector<Lack>& lacks) const {
  _condition->AddLacks(main, lacks);
}
