#include "game/actions/LoopAction.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/Cast.h"
#include "engine/Frame.h"
#include "engine/Text.h"
#include "game/actions/Doppelganger.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Releasables.h"
#include "game/resources/Resources.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/Stats.h"
#include "game/story/Areas.h"
#include "game/story/Release.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

constexpr float MAXIMAL_SECONDS_IN_ONE_ITERATION = 0.1f;

// Seconds of an absence, see BeginStepAway: what the longer steps have left is gone after that.
constexpr double Settling = 1;

}  // namespace

LoopAction::LoopAction(Main& main, const LoopActionMasterData& a_data)
    : IReleaseComplete(main.SR.released_loop[a_data.kind], main.SR.completed_loop[a_data.kind]),
      kind(a_data.kind),
      data(a_data),
      _main(main),
      // Invariant: above 0, or runs would take no time.
      _max(std::max<double>(data.maxValue, PhysicsStep)),
      _plus(data.plusValue.value_or(0)) {}

bool LoopAction::IsShown() const { return IsActive() && _main.areas->IsHere(data.Areas); }

Obstacle LoopAction::WhyNot() const {
  if (EffectIsCapped()) return {Obstacle::Full};
  if (const Obstacle needs = ::WhyNot(_main, data.restrictions)) return needs;
  if (ShouldButCantPayInitCost()) return {Obstacle::Lack, data.initCost.FirstMissing(_main, 1)};
  if (!CantPayProgressCost(PhysicsStep)) return {};
  const Obstacle lack{Obstacle::Lack, data.progressCost.FirstMissing(
                                          _main, LimitedIntervalFactor(PhysicsStep) * PhysicsStep)};
  // Whoever is only tired rests first, and then begins.
  const bool isTired = lack.missing == AnyId(ResourceId(ResourceKind::stamina));
  return isTired && _main.SR.released_loop[LoopKind::rest] ? Obstacle() : lack;
}

void LoopAction::ExecuteClick() {
  if (!CanClick()) return;
  _main.doppelganger->SelectLoopAction(*this);
  _main.SR.lastPlayedLoopAction = kind;
  if (_main.doppelganger->workQueueHoldsBack(kind))
    _main.log->Add(Sentence(Word("workAfterQueue"), Name(kind)));
}

double LoopAction::CurrentProgress() const {
  return std::clamp(_main.SR.currentValue_loop[kind] / _max, 0.0, 1.0);
}

double LoopAction::HowManySecondsToComplete() const {
  return HasGauge() ? _max / (_plus * LimitedIntervalFactor(PhysicsStep)) : 0;
}

// ---- Costs and effects

bool LoopAction::MeetsRestrictions() const { return data.restrictions.AllAreTrue(_main, true); }

bool LoopAction::ShouldButCantPayInitCost() const {
  return !_main.SR.paid_loop[kind] && !data.initCost.CanPurchase(_main, 1);
}

bool LoopAction::CantPayProgressCost(float seconds) const {
  return !data.progressCost.CanPurchase(_main, LimitedIntervalFactor(seconds) * seconds);
}

bool LoopAction::RewardsAreFull() const {
  return data.progressEffect.EffectIsCompleted(_main) && data.completeEffect.EffectIsCompleted(_main);
}

bool LoopAction::EffectIsCapped() const {
  return RewardsAreFull() && (_main.PlayerIsHere() || !(_secondsWhileFull > 0));
}

double LoopAction::CommonEffectFactor() const {
  return _main.stats->MulValue(SingleEffectKind::loop_effect) *
         _main.stats->MulValue(MultipleEffectKind::m_loop_effect, kind.Order);
}

double LoopAction::RowIntervalFactor() const {
  if (!data.enableIntervalFactor) return 1;
  return _main.stats->MulValue(SingleEffectKind::loop_speed) *
         _main.stats->MulValue(MultipleEffectKind::m_loop_speed, kind.Order);
}

// The factor on speed. It is limited so that the costs of `interval` are never more than the limits of the
// resources, and that at most one run ends in a physics step.
double LoopAction::LimitedIntervalFactor(float interval) const {
  const double speed =
      std::min(RowIntervalFactor(), data.progressCost.HowManyCanPurchaseIfMax(_main, interval));
  if (!(speed > 0)) return 0;
  return HasGauge() ? std::min(speed, _max / (_plus * PhysicsStep)) : speed;
}

// ---- Working

// How long it can go on at this speed until a cost can't be paid or one more effect is full; at least a
// physics step.
float LoopAction::SecondsUntilAChange(double speed) const {
  double work = data.progressCost.HowManyCanPurchase_Min(_main, 1);
  for (const DealingPtr& effect : data.progressEffect.GetContents()) {
    const double untilFull = effect->HowManyCanPurchase(_main, CommonEffectFactor());
    if (untilFull > 0) work = std::min(work, untilFull);
  }
  return std::max(static_cast<float>(work / speed), PhysicsStep);
}

LoopAction::ExecuteOutput LoopAction::ExecuteOnce(float seconds) {
  using enum ExecuteResultKind;
  if (!MeetsRestrictions()) return {stopByRestriction, seconds};

  IEffectDealingSummary& destination = (*_main.effectDealings)[EffectDealingSummaryKind::saved];
  if (ShouldButCantPayInitCost()) return {stopByInitCost, seconds};
  if (!_main.SR.paid_loop[kind]) {
    data.initCost.Calculate(_main, destination, 1);
    _main.SR.paid_loop[kind] = true;
  }

  double& current = _main.SR.currentValue_loop[kind];
  while (seconds > 0) {
    if (EffectIsCapped()) return {stopByEffectIsMax, seconds};
    float slice = std::min(seconds, MAXIMAL_SECONDS_IN_ONE_ITERATION);
    const double speed = LimitedIntervalFactor(_main.PlayerIsHere() ? slice : PhysicsStep);
    if (!_main.PlayerIsHere()) slice = std::min(seconds, SecondsUntilAChange(speed));
    // The last slice of a run ends when the gauge is full. The rest of the time belongs to the next run.
    const double untilFull =
        HasGauge() ? (_max - current) / (speed * _plus) : std::numeric_limits<double>::infinity();
    const bool isLast = untilFull < slice;
    if (isLast) slice = static_cast<float>(std::max(untilFull, 0.0));

    const double work = speed * slice;
    if (!data.progressCost.CanPurchase(_main, work)) return {stopByProgressCost, seconds};
    data.progressCost.Calculate(_main, destination, work);
    data.progressEffect.Calculate(_main, destination, work * CommonEffectFactor());
    seconds -= slice;
    if (isLast) {
      data.completeEffect.Calculate(_main, destination, CommonEffectFactor());
      SliderFullAction();
      return {completed, seconds};
    }
    current += work * _plus;
  }
  return {stopByTime, 0};
}

void LoopAction::SliderFullAction() {
  AddSaturating(_main.S.clearNum_loop[kind], 1);
  _main.SR.currentValue_loop[kind] = 0;
  _main.SR.paid_loop[kind] = false;
  if (!_main.PlayerIsHere()) ApplyReleaseComplete(_main, *this);  // it may be the last one
}

// Habits and the alchemy pot take from full stores many times a second, and each time there is room for a
// moment's work. The steps of an absence are too long for that. Some of its seconds are therefore played in
// physics steps, and then the work gets the same share of the longer ones, but at most a run each time.
void LoopAction::BeginStepAway(float seconds) {
  if (seconds <= PhysicsStep) {
    if (_look.seconds <= Settling) _look = {.seconds = _look.seconds};
    _look.seconds += seconds;
    _secondsWhileFull = 0;
    _look.wasFull |= HasGauge() && RewardsAreFull();
    return;
  }
  if (const CloseLook look = std::exchange(_look, {}); look.seconds > Settling)
    _shareWhileFull = look.wasFull ? look.spent / (look.seconds - Settling) : 0;
  _secondsWhileFull =
      std::min(_shareWhileFull * seconds,
               _main.resources->Withdrawals() * std::max<double>(HowManySecondsToComplete(), PhysicsStep));
}

float LoopAction::Allowance(float seconds) const {
  const bool isShare = !_main.PlayerIsHere() && _secondsWhileFull > 0 && RewardsAreFull();
  return isShare ? std::min(seconds, static_cast<float>(_secondsWhileFull)) : seconds;
}

void LoopAction::Spend(float seconds) {
  if (_main.PlayerIsHere()) return;
  _secondsWhileFull = std::max(_secondsWhileFull - seconds, 0.0);
  _look.spent += seconds;
}

// ---- Texts

std::string LoopAction::PerSecond(std::string dealings) const {
  if (!dealings.empty() && LimitedIntervalFactor(PhysicsStep) != 1)
    dealings += "\n" + Name(Word("atNormalSpeed"));
  return dealings;
}

std::shared_ptr<const IPopUpInfo> LoopAction::Info() const {
  return MakePopUpInfo(
      [this](PopUp& popUp) {
        const std::string& name = Name(kind);
        const double seconds = HowManySecondsToComplete();
        popUp.title = seconds == 0
                          ? "<b>" + name + "</b>"
                          : ConcatOnRightTop(
                                name, Name(DomainOther::Total) + ": " + DoubleTimeToDate(seconds, 1), 14, 30);
        popUp.words = ::Description(kind);
        popUp.AddSection(Name(DomainOther::require), data.restrictions.Detail(_main, "\n"));
        popUp.AddSection(Name(DomainOther::costLabel), data.initCost.CostDetail(_main, 1, "\n"));
        popUp.AddSection(Name(DomainOther::progressCost),
                         PerSecond(data.progressCost.CostDetail(_main, 1, "\n")));
        popUp.AddSection(Name(DomainOther::progressEffect),
                         PerSecond(data.progressEffect.ProgressDetail(_main, CommonEffectFactor(), "\n")));
        popUp.AddSection(Name(DomainOther::completeEffect),
                         data.completeEffect.ProgressDetail(_main, CommonEffectFactor(), "\n"));
      },
      [this](Highlights& highlights) { Highlight(highlights); });
}

std::string LoopAction::Description() const {
  const double effect = CommonEffectFactor();
  const std::string sections[] = {
      Section(DomainOther::costLabel, data.initCost.CostDetail(_main, 1, "\n")),
      Section(DomainOther::progressCost, PerSecond(data.progressCost.CostDetail(_main, 1, "\n"))),
      Section(DomainOther::progressEffect,
              PerSecond(data.progressEffect.ProgressDetail(_main, effect, "\n"))),
      Section(DomainOther::completeEffect, data.completeEffect.ProgressDetail(_main, effect, "\n"))};
  return Join(sections, "\n");
}

void LoopAction::Highlight(Highlights& highlights) const {
  data.completeEffect.Highlight(_main, highlights, true);
  data.progressEffect.Highlight(_main, highlights, true);
  data.initCost.Highlight(_main, highlights, false);
  data.progressCost.Highlight(_main, highlights, false);
}

// ---- Release and completion

bool LoopAction::Requires() const {
  return _main.SR.unlocked_loop[kind] || data.requireConditions.AnyAreTrue(_main, false);
}
void LoopAction::ReleasedAction() {
  if (!IsCompleted())
    ReleaseAction(_main, kind, Name(kind), data.Areas);  // not announced if the story has closed it already
}
bool LoopAction::CompleteCondition() const { return data.completeConditions.AnyAreTrue(_main, false); }
void LoopAction::CompletedAction() {
  _main.releasables->Remove(kind);
  if (_main.SR.lastPlayedLoopAction == kind) _main.SR.lastPlayedLoopAction = {};
}
