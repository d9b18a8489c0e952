#pragma once

#include <memory>
#include <string>

#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct InstantActionMasterData;

// An action that is done at once by a click, as often as the player can pay: pulling weeds, selling bread.
// Its permanent effects last through all lives.
class InstantAction : public IReleaseComplete {
 public:
  InstantAction(Main& main, const InstantActionMasterData& data);

  const InstantId kind;
  const InstantActionMasterData& data;

  // The row in the list.
  bool IsActive() const { return IsReleased() && !IsCompleted(); }  // available in this life
  bool IsShown() const;                                             // and in the selected area
  Obstacle WhyNot(double times = 1) const;                          // why it can't be done so often
  bool CanClick() const { return IsActive() && !WhyNot(); }
  void ExecuteClick();  // once, if possible
  void UseAll();        // as often as possible
  // Why "use all" would do nothing. It stops when the first of several resources is full, where a click goes
  // on.
  Obstacle WhyNotAll() const;
  std::shared_ptr<const IPopUpInfo> Info() const;
  std::string Description() const;  // cost and effect, for use in other tooltips
  void Highlight(Highlights& highlights) const;

  // Some actions can't be done while the player is away.
  bool CanWorkInSloth() const;
  // For uses in an absence that are already counted, and whose resources are paid: grants their other
  // effects.
  void FinishUses(double uses) const;

 private:
  // Grants the effects that depend only on the number of uses.
  void ReplayUses(double uses) const;
  void Purchase(double times);
  double UsesAtOnce() const;  // by "use all"
  double CompleteEffectFactor() const;
  std::string EffectDetail() const;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  Main& _main;
  // The effects in two parts. _replayedEffect is not saved but granted again at each start, by the number of
  // uses. It therefore doesn't depend on the bonuses at the time of the click.
  DealingList _effect, _replayedEffect;
  DealingList _besidesResources;  // the part of the cost and of _effect that changes no amount of a resource
};
