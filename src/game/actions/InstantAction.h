#pragma once

#include <memory>
#include <string>

#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct InstantActionMasterData;

// Something done with one click: pulling weeds, selling bread, baking it. It costs and gives at once, as
// often as the player likes. What it gives for good counts in every life to come.
class InstantAction : public IReleaseComplete {
 public:
  InstantAction(Main& main, const InstantActionMasterData& data);

  const InstantId kind;
  const InstantActionMasterData& data;

  // Its row.
  bool IsActive() const { return IsReleased() && !IsCompleted(); }  // it is to be had in this life
  bool IsShown() const;                                             // and on this page
  bool CanClick() const;
  void ExecuteClick();  // once, if possible
  void UseAll();        // as often as possible
  std::shared_ptr<const IPopUpInfo> Info() const;
  std::string Description() const;  // cost and effect, for tooltips that speak of something else too
  void Highlight(Highlights& highlights) const;

  // Some things have to wait until the player is back.
  bool CanWorkInSloth() const;
  // The lasting effects of uses that are in the count already: those of the save, those of an absence.
  void ReplayUses(double uses) const;

 private:
  bool CanPurchase(double times) const;
  void Purchase(double times);
  double CompleteEffectFactor() const;
  std::string EffectDetail() const;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  Main& _main;
  // The effects in two parts. What the save remembers by the number of uses alone is granted again at each
  // start, and so can't depend on how strong the effects were on the day of the click.
  DealingList _effect, _replayedEffect;
};
