#pragma once

#include <deque>
#include <string>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/texts/Texts.h"

class Highlights;
struct Main;
struct PopUp;

// What a supporter of the game has made of one of the steps that are kept for supporters.
struct UpgradeSetting {
  ForeignWord Name, Description;
  DealingList Effects;
  UpgradeId NextId;
};

// A step of the story that the player takes with a click: talk to somebody, go somewhere, learn something,
// buy a larger purse. It appears when the story has come so far, has its price and its reward, and is gone
// when it has been taken as often as it can be.
class UpgradeAction final : public IReleaseComplete {
 public:
  UpgradeAction(Main& main, const UpgradeActionMasterData& data, int folderIndex,
                const UpgradeSetting* setting);

  const UpgradeActionMasterData& data;
  const int FolderIndex;  // rows of a folder stand in this order
  UpgradeId Kind() const { return data.kind; }

  // The player's click: a step that closes other roads is only taken when he says so once more.
  void Click();
  // Takes the step once: pays, gives, counts, and closes the roads not taken. Does nothing if it can't be
  // taken now.
  void OnClick();

  // For its row on the screen
  bool IsActive() const;          // the story offers it now
  bool OriginalIsActive() const;  // and it belongs to where the player is
  bool Interactable() const;      // nothing keeps the player from it, and he can pay
  const std::string& Name() const;
  const std::string& Description() const;
  void ApplyPopUp(PopUp& popUp) const;
  std::string Summary() const;  // in one text, for places that show it without its row
  void Highlight(Highlights& highlights) const;

  // How often it has been taken, in this life and in all together. `ordinal` asks for one of its clears.
  int ClearNum() const;
  int NextClearNum() const { return ClearNum() + 1; }
  int ClearNumInThePast() const;
  int GetClearNumInThePast(int ordinal) const;

  // What one clear costs and gives; the factors say how many times.
  const DealingList& GetCost(int nextClearNum) const;
  const DealingList& GetEffect(int nextClearNum) const;
  double GetCostFactor(int nextClearNum) const;
  double GetEffectFactor(int nextClearNum) const;

  // For the queue, which repeats only what the player has done by hand before.
  bool CanAutomate() const;
  bool ShouldShowMaxNumber() const;
  bool ShouldContinueOnSloth() const;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

 private:
  friend class UpgradeActions;

  bool OriginalRequires() const;
  ConditionList Restrictions() const;
  IEffectDealingSummary& Destination() const;
  void Count();
  void AfterAllInitialization();

  Main& _main;
  const UpgradeSetting* _setting;  // of the supporter whose step it is
};

// All steps that the story knows, on offer or not.
//
//   main.upgradeActions->Get(UpgradeKind::talk_fatherA)->OnClick();
class UpgradeActions {
 public:
  // Gives the lasting effects of all that was done before once more: they live as long as the running game.
  explicit UpgradeActions(Main& main);

  // Null for what no table describes.
  UpgradeAction* Get(UpgradeId id);
  // In the order of the content, as the rows of a folder stand.
  const std::vector<UpgradeAction*>& List() const { return _list; }

  // A frame goes by: looks for what has to appear or go whenever something may have changed, and every
  // second.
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
  std::vector<UpgradeAction*> _ahead;  // of the hero in this life: what is done for good has left them
  std::vector<std::string> _errors;    // that have been told
  float _secondsSinceUpdate = 0;
};
