#pragma once

#include <map>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/EffectDealingSummaryKind.h"

struct ICalculateMethod;

// A story step, which can be done once or several times. Each clear may have a cost, an effect and
// restrictions of its own.
struct UpgradeActionMasterData {
  UpgradeId kind;
  int MaxClearNum = 0;
  HistoryId historyKind;
  DealingList initCost, completeEffect;                     // for clears without one of their own
  std::map<int, DealingList> specificCost, specificEffect;  // [which clear, from 1]
  ConditionList restrictions, requireCondition, completeConditions;
  bool ToSubmit = false;
  Dependency Event;
  bool ToInheritPreviousLoop = false;  // clears are kept at a reincarnation
  std::vector<AreaId> Areas;
  std::shared_ptr<const ICalculateMethod> costMethod, effectMethod;
  bool HasConfirmationWindow = false;
  FolderUpgradeId folderId;
  bool isOnNext = false;
  bool isBacker = false;
  UpgradeId nextResearvedIdOnSloth;  // the step that a queue goes on with
  EffectDealingSummaryId effectDestination = EffectDealingSummaryKind::upgradeAction;

  void OverrideCost(int nextClearNum, const DealingList& costs);
  void OverrideEffect(int nextClearNum, const DealingList& effects);
  // `conditions` apply and are shown only before this clear.
  void OverrideRestriction(int nextClearNum, const ConditionList& conditions);
};
