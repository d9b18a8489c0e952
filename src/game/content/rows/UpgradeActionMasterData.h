#pragma once

#include <map>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/EffectDealingSummaryKind.h"

struct ICalculateMethod;

// A step of the story, or something learned or bought for good. It can be taken a number of times; each time
// may have a price, a reward and restrictions of its own.
struct UpgradeActionMasterData {
  UpgradeId kind;
  int MaxClearNum = 0;
  HistoryId historyKind;
  DealingList initCost, completeEffect;                     // of every clear without one of its own
  std::map<int, DealingList> specificCost, specificEffect;  // [which clear, from 1]
  ConditionList restrictions, requireCondition, completeConditions;
  bool ToSubmit = false;
  Dependency Event;
  bool ToInheritPreviousLoop = false;  // clears are kept through a rebirth
  std::vector<AreaId> Areas;
  std::shared_ptr<const ICalculateMethod> costMethod, effectMethod;
  bool HasConfirmationWindow = false;
  FolderUpgradeId folderId;
  bool isOnNext = false;
  bool isBacker = false;
  UpgradeId nextResearvedIdOnSloth;  // what the queue takes next
  EffectDealingSummaryId effectDestination = EffectDealingSummaryKind::upgradeAction;

  void OverrideCost(int nextClearNum, const DealingList& costs);
  void OverrideEffect(int nextClearNum, const DealingList& effects);
  // They count, and show, only while this clear is the next one.
  void OverrideRestriction(int nextClearNum, const ConditionList& conditions);
};

// Restricts one clear of an upgrade that can be cleared several times.
struct OnMultipleUpgradeAction_Restriction : IDetailedCondition {
  OnMultipleUpgradeAction_Restriction(UpgradeId thisId, int thisClearNum, ConditionPtr condition)
      : _thisId(thisId), _thisClearNum(thisClearNum), _condition(std::move(condition)) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  bool ThisActionIsNotClearedBySpecifiedTimes(const Main& main) const;

  UpgradeId _thisId;
  int _thisClearNum;
  ConditionPtr _condition;
};
