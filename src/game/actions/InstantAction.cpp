/*
 * Runs an action that is paid for and takes effect at once, singly or many times over. The
 * constructor splits the effect in two: one part is recorded as saved when it is granted, the
 * other is rebuilt from the saved count of uses each time the game is made. WhyNot and UsesAtOnce
 * decide whether and how often the action can be used, and Purchase then pays, grants both parts
 * and raises the count. FinishUses grants uses without touching that count.
 */
#include "game/actions/InstantAction.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/notices/Releasables.h"
#include "game/resources/ResourceDealings.h"
#include "game/save/Option.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/story/Areas.h"
#include "game/story/Release.h"
#include "game/texts/RichText.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/ValueOptionKind.h"

namespace {

// The highest number of uses of "use all", which the player can set.
double MostAtOnce(const Main& main) {
  const auto option = static_cast<size_t>(ValueOptionKind::useAllInstantAction);
  const auto& values = main.S.valueOptions_value;
  // A save whose list is too short to hold this option gives 4000.
  const double most = option < values.size() ? values[option] : 4000;
  // Whole uses, at least one: 2.9 becomes 2, and 0 becomes 1. The upper bound keeps the number
  // within the range of int.
  return std::clamp(std::trunc(most), 1.0, double{std::numeric_limits<int>::max()});
}

}  // namespace

InstantAction::InstantAction(Main& main, const InstantActionMasterData& a_data)
    : IReleaseComplete(main.SR.released_instant[a_data.kind], main.SR.completed_instant[a_data.kind]),
      kind(a_data.kind),
      data(a_data),
      _main(main) {
  // If the destination is saved, nothing is replayed: the save already holds the effect, and
  // replaying it would grant it twice.
  const bool isSaved = data.Destination == EffectDealingSummaryKind::saved;
  for (const DealingPtr& dealing : data.effect.GetContents()) {
    const bool isReplayed = !isSaved && dealing->ReplayedFor() == DealingList::Replay::ThePast;
    (isReplayed ? _replayedEffect : _effect).Add(dealing);
  }
  // Collects what FinishUses has to apply: costs and effects other than CurrentResource_Dealing.
  // The replayed part is missing here because ReplayUses grants it. The loop reads _effect, so it
  // must come after the split above.
  for (const DealingList* list : {&data.cost, &std::as_const(_effect)}) {
    for (const DealingPtr& dealing : list->GetContents())
      if (!dynamic_cast<const CurrentResource_Dealing*>(dealing.get())) _besidesResources.Add(dealing);
  }
  // With 5 uses in the save, 5 are replayed here. A later Purchase(2) replays just its own 2 and
  // raises the count to 7, which the next load replays in full.
  ReplayUses(static_cast<double>(main.S.clearNum_instant[kind]));
}

void InstantAction::ReplayUses(double uses) const {
  // Uses the plain factor 1, not CompleteEffectFactor. The factor at the time of each use isn't
  // kept, so with it a load could give another sum than the uses did.
  if (uses > 0) _replayedEffect.Calculate(_main, (*_main.effectDealings)[data.Destination], 1, uses);
}

// Neither clearNum_instant nor the current resources in the cost and in _effect change here, so
// the caller has to account for both.
void InstantAction::FinishUses(double uses) const {
  _besidesResources.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved],
                              CompleteEffectFactor(), uses);
  ReplayUses(uses);
}

bool InstantAction::IsShown() const { return IsActive() && _main.areas->IsHere(data.Areas); }

Obstacle InstantAction::WhyNot(double times) const {
  const Obstacle obstacle = ::WhyNot(_main, data.cost, 1, data.effect, CompleteEffectFactor(), times);
  // A specific obstacle in cost or effect is reported first. One of kind Other gives way to an
  // unmet restriction and is returned only if there is none.
  if (obstacle && obstacle.kind != Obstacle::Other) return obstacle;
  const Obstacle needs = ::WhyNot(_main, data.restrictions);
  return needs ? needs : obstacle;
}

void InstantAction::ExecuteClick() {
  if (CanClick()) Purchase(1);
}

double InstantAction::UsesAtOnce() const {
  const double affordable = data.cost.HowManyCanPurchase_Min(_main, 1);
  double useful = data.effect.HowManyCanPurchase_Min(_main, CompleteEffectFactor());
  // Decides about a last use that would be partly wasted: if 2.4 uses are useful and 7.8
  // affordable, the result is 2, or 3 with this option.
  if (IsOn(_main, OptionKind::useAllUsesEverything)) useful = std::ceil(useful);
  return std::trunc(std::min({affordable, useful, MostAtOnce(_main)}));
}

Obstacle InstantAction::WhyNotAll() const {
  // A single use is checked first, so that its particular reason is shown rather than Full.
  if (const Obstacle obstacle = WhyNot()) return obstacle;
  const double times = UsesAtOnce();
  // Zero is possible although one use is allowed, for example when only 0.4 of a use is still
  // useful. Otherwise the whole number is checked once more.
  return times > 0 ? WhyNot(times) : Obstacle{Obstacle::Full};
}

void InstantAction::UseAll() {
  if (IsActive() && !WhyNotAll()) Purchase(UsesAtOnce());
}

bool InstantAction::CanWorkInSloth() const { return data.canWorkInOffline || _main.PlayerIsHere(); }

// Checks nothing itself, so callers must have asked for obstacles with the same number of uses.
void InstantAction::Purchase(double times) {
  const EffectDealingSummaryContainer& destinations = *_main.effectDealings;
  // Taken before the cost is paid, so nothing that paying changes can alter the effect of this
  // purchase.
  const double factor = CompleteEffectFactor();
  // The factor 1 keeps bonuses to the effect from raising the price.
  data.cost.Calculate(_main, destinations[data.Destination], 1, times);
  // Effects for this life only are stored in the save, since they are not granted again after a load.
  _effect.Calculate(_main, destinations[EffectDealingSummaryKind::saved], factor, times);
  ReplayUses(times);
  int64_t& uses = _main.S.clearNum_instant[kind];
  // Added as double and then saturated, since a large number of uses could overflow a sum of
  // integers.
  uses = Saturate<int64_t>(static_cast<double>(uses) + times);
}

// Multiplies the bonus for all instant actions by that for this kind: 1.5 and 2 give 3.
double InstantAction::CompleteEffectFactor() const {
  return _main.stats->MulValue(SingleEffectKind::instant_effect) *
         _main.stats->MulValue(MultipleEffectKind::m_instant_effect, kind.Order);
}

// ---- Texts

std::string InstantAction::EffectDetail() const {
  // Each part is shown with the factor with which Purchase grants it, so the replayed one gets 1.
  return AddAfterEnter(_effect.ProgressDetail(_main, CompleteEffectFactor(), "\n"),
                       _replayedEffect.ProgressDetail(_main, 1, "\n"));
}

std::shared_ptr<const IPopUpInfo> InstantAction::Info() const {
  // Both functions hold this, so the info must not be used after the action is gone.
  return MakePopUpInfo(
      [this](PopUp& popUp) {
        popUp.title = "<b>" + Name(kind) + "</b>";
        popUp.words = ::Description(kind);
        if (data.ToShowClearedNum) {
          const auto uses = static_cast<double>(_main.S.clearNum_instant[kind]);
          popUp.words = AddAfterEnter(popUp.words,
                                      Name(DomainOther::clearedTimes) + " : " + _main.numbers.tDigit(uses));
        }
        popUp.AddSection(Name(DomainOther::require), data.restrictions.Detail(_main, "\n"));
        popUp.AddSection(Name(DomainOther::costLabel), data.cost.CostDetail(_main, 1, "\n"));
        popUp.AddSection(Name(DomainOther::effectLabel), EffectDetail());
        popUp.AddSection(Name(DomainOther::condition_label),
                         data.completeConditions.DetailWithoutColor(_main, "\n"));
      },
      [this](Highlights& highlights) { Highlight(highlights); });
}

std::string InstantAction::Description() const {
  return AddAfterEnter(Section(DomainOther::costLabel, data.cost.CostDetail(_main, 1, "\n")),
                       Section(DomainOther::completeEffect, EffectDetail()));
}

void InstantAction::Highlight(Highlights& highlights) const {
  data.effect.Highlight(_main, highlights, true);
  data.cost.Highlight(_main, highlights, false);
}

// ---- Release and completion

bool InstantAction::Requires() const {
  // The mark set by InstantActionUnlock_Dealing is enough by itself; otherwise one fulfilled
  // condition will do.
  return _main.SR.unlocked_instant[kind] || data.requireConditions.AnyAreTrue(_main, false);
}
void InstantAction::ReleasedAction() { ReleaseAction(_main, kind, Name(kind), data.Areas); }
bool InstantAction::CompleteCondition() const { return data.completeConditions.AnyAreTrue(_main, false); }
void InstantAction::CompletedAction() { _main.releasables->Remove(kind); }
