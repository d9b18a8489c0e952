#pragma once

#include <deque>
#include <string>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "game/content/rows/UpgradeActionMasterData.h"

class Highlights;
struct Main;
struct PopUp;
struct UpgradeSetting;

// A story step that the player does with a click: talk to somebody, go somewhere, buy a larger purse. It is
// released when its requirements are met, has a cost and an effect, and disappears when it has been done as
// often as possible.
class UpgradeAction final : public IReleaseComplete {
 public:
  UpgradeAction(Main& main, const UpgradeActionMasterData& data, int folderIndex,
                const UpgradeSetting* setting);

  const UpgradeActionMasterData& data;
  const int FolderIndex;  // the order of the rows in a folder
  UpgradeId Kind() const { return data.kind; }

  // The player's click. A step that locks others, or an ending, asks for a confirmation.
  void Click();
  // Does the step once: pays the cost, applies the effect, counts the clear and locks excluded events. No
  // effect if it can't be done now.
  void OnClick();

  // The row in the list.
  bool IsActive() const;          // offered now
  bool OriginalIsActive() const;  // and in the selected area
  Obstacle WhyNot() const;        // why the next clear can't be done
  bool Interactable() const { return !WhyNot(); }
  const std::string& Name() const { return Name(NextClearNum()); }
  const std::string& Description() const { return Description(NextClearNum()); }
  void ApplyPopUp(PopUp& popUp) const { ApplyPopUp(popUp, NextClearNum()); }
  void ApplyPopUp(PopUp& popUp, int clear) const;  // of one of its clears; 1: the first
  std::string Summary() const;                     // as one text, for use in other tooltips
  void Highlight(Highlights& highlights) const;

  // The number of clears in this life, and in all lives. GetClearNumInThePast counts one of its clears (1:
  // the first).
  int ClearNum() const;
  int NextClearNum() const { return ClearNum() + 1; }
  int ClearNumInThePast() const;
  int GetClearNumInThePast(int ordinal) const;

  // The cost and the effect of a clear, and the factors on them.
  const DealingList& GetCost(int nextClearNum) const;
  const DealingList& GetEffect(int nextClearNum) const;
  double GetCostFactor(int nextClearNum) const;
  double GetEffectFactor(int nextClearNum) const;

  // For queues, which only repeat steps that the player has done by hand before.
  bool CanAutomate() const;
  // Then there is never anything to repeat.
  bool IsOnceForAllLives() const { return data.ToInheritPreviousLoop && data.MaxClearNum < 2; }
  bool ShouldShowMaxNumber() const;
  bool ShouldContinueOnSloth() const;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

 private:
  friend class UpgradeActions;

  const std::string& Name(int clear) const;
  const std::string& Description(int clear) const;
  ConditionList Restrictions() const;
  bool IsEnding() const;
  std::string Question() const;  // of the confirmation
  IEffectDealingSummary& Destination() const;
  void Count();
  void AfterAllInitialization();

  Main& _main;
  const UpgradeSetting* _setting;  // nullptr unless a supporter has defined the step
};

// All story steps.
//
//   main.upgradeActions->Get(UpgradeKind::talk_fatherA)->OnClick();
class UpgradeActions {
 public:
  // Also applies the lasting effects of all earlier clears, since most are not saved.
  explicit UpgradeActions(Main& main);

  // nullptr if it isn't in the content.
  UpgradeAction* Get(UpgradeId id);
  // In the order of the tables.
  const std::vector<UpgradeAction*>& List() const { return _list; }

  // Called each frame. Releases and completes steps after a change (isDirty_upgradeAction) and every second.
  void Update(float seconds);
  void ExecuteUpgradeActionsFixedUpdate();

 private:
  friend class UpgradeAction;
  void ReportError(const UpgradeAction& upgrade, const char* cause);  // once

  Main& _main;
  std::deque<UpgradeActionMasterData> _supportersData;
  std::deque<UpgradeAction> _upgrades;   // in the order of their identifiers
  std::vector<UpgradeAction*> _byOrder;  // [UpgradeId]
  std::vector<UpgradeAction*> _list;
  std::vector<UpgradeAction*> _ahead;  // those that aren't released and completed yet
  std::vector<std::string> _errors;    // already reported
  float _secondsSinceUpdate = 0;
};
