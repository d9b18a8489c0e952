/*
 * Turns assigned habits into levels of a routine, either tick by tick or for a whole absence at
 * once. A level passes through three steps: Begin pays its price once and sets _paid, progress
 * gathers in _exp, and Finish pays out, raises the level and clears both. GetProgress takes these
 * steps for at most one level per tick. GetOfflineBonus calculates how many levels the time, the
 * prices and the storage room allow, and settles them together. Both stop while everything the
 * routine gives is full or the next price can't be paid.
 */
#include "game/routines/HabitRoutine.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/dealings/BulkDealing.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/numbers/BuyAmount.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/Resources.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Thousands of small steps add up to slightly less than their exact sum.
constexpr double AsGoodAsDone = 1 - 1e-9;
// In play, a tick of a thirtieth of a second finishes at most one level, which makes 30 per
// second. In an absence of 60 seconds, this limit allows 1200 levels.
constexpr double MostLevelsPerSecond = 20;  // in an absence

std::string DetailOf(const Main& main, const std::vector<CurrentResource_BulkDealing>& dealings,
                     double factor) {
  std::string text;
  for (const CurrentResource_BulkDealing& dealing : dealings)
    if (dealing.toDisplay) text = AddAfterEnter(text, dealing.Detail(main, factor));
  return text;
}

}  // namespace

// _paid and _exp refer to entries of main.SR, so progress and payment are written straight into
// the save. Those entries must not move while this object exists.
Habit_Routine::Habit_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data)
    : Routine(main, data),
      _paid(main.SR.paid_ability[kind]),
      _exp(main.SR.currentBigValue_ability[kind]),
      _habitData(*data) {}

const ICalculateMethod& Habit_Routine::CostMethod() const {
  // Static, because the method returns a reference, which has to outlive the call.
  static const LinearMethod alwaysOne(0, 1, 0);
  return _habitData.costMethod ? *_habitData.costMethod : alwaysOne;
}

BigNumber Habit_Routine::Power(int64_t habits) const {
  return _main.stats->Value(SingleEffectKind::habit_effi) * static_cast<double>(habits) *
         _main.stats->MulValue(MultipleEffectKind::m_ability_speed, kind.Order);
}

BigNumber Habit_Routine::CurrentMax() const { return _habitData.intervalMethod->Value(Level() + 1, 1); }
double Habit_Routine::CurrentProgress() const { return (_exp / CurrentMax()).GetValue(); }
bool Habit_Routine::IsCapped() const { return ProgressPerTick() > CurrentMax(); }

// One gain with room left is enough to go on. The test for an empty list is needed because all_of
// is true for no elements: a routine that gives no resources would count as full and never
// progress.
bool Habit_Routine::IsFull() const {
  const auto isCapped = [this](const auto& gain) {
    return (*_main.resources)[gain.ResourceId].IsCompleted(true);
  };
  return !_habitData.effect.empty() && std::ranges::all_of(_habitData.effect, isCapped);
}

// ---- Progress

double Habit_Routine::PriceOfNext() const { return static_cast<float>(CostMethod().Value(Level() + 1, 1)); }

// Only the first cost counts here, and without its sign. CanPay and Pay go through all of them.
double Habit_Routine::Price() const {
  return _habitData.cost.empty() ? 0 : PriceOfNext() * std::abs(_habitData.cost.front().Value);
}

bool Habit_Routine::CanPay(double factor) const {
  const auto canPay = [&](const auto& cost) { return cost.CanPurchase(_main, factor); };
  return factor == 0 || std::ranges::all_of(_habitData.cost, canPay);  // some first levels are free
}

// The question that Begin answers by paying, without changing anything, so that const methods and
// texts can ask it.
bool Habit_Routine::CanBegin() const { return _paid || CanPay(PriceOfNext()); }

bool Habit_Routine::Pay() {
  const double factor = PriceOfNext();
  // All costs are checked before the first is taken, so a price is never paid in part. The factor
  // is read once and serves for both the check and the payment.
  if (!CanPay(factor)) return false;
  if (factor != 0)
    for (const auto& cost : _habitData.cost) cost.CalculateExceptForValue(_main, cost.Value * factor);
  return true;
}

bool Habit_Routine::GoesOn() const { return IsPractised() && !IsFull() && CanBegin(); }

std::string Habit_Routine::WaitsFor() const {
  if (!IsPractised()) return {};
  // IsFull is false without effects, so front() has an element here.
  if (IsFull()) return Sentence(Word("isFull"), Name(_habitData.effect.front().ResourceId));
  const double factor = PriceOfNext();
  for (const auto& cost : _habitData.cost)
    if (!_paid && !cost.CanPurchase(_main, factor))
      return Sentence(Word("waitingFor"), Name(cost.ResourceId));
  return {};
}

void Habit_Routine::Finish(int64_t levels) {
  // Read before AddLevels, so the payout uses the factor of the level before the rise. Several
  // levels finished at once are all paid with this same factor.
  const double payout = static_cast<float>(LevelEffectFactor());
  for (const auto& gain : _habitData.effect)
    (*_main.resources)[gain.ResourceId].AddValue(gain.Value * (payout * static_cast<double>(levels)));
  AddLevels(levels);
  // Drops progress beyond the level, too. GetOfflineBonus puts its surplus back afterwards.
  _exp = {};
  _paid = false;
}

void Habit_Routine::GetProgress() {
  // Begin has to be last, because it takes the price: a routine without habits or without room
  // must not pay.
  if (!IsPractised() || IsFull() || !Begin()) return;
  _exp = _exp + ProgressPerTick();
  const BigNumber& enough = _enough(Level(), [this] { return CurrentMax() * AsGoodAsDone; });
  if (_exp < enough) return;
  Finish(1);
  if (_habitData.onSliderIsMax) _habitData.onSliderIsMax(_main);
}

// Unlike GetProgress, this doesn't check that the routine is practised; the caller has to. The
// condition is written as a negation so that NaN returns as well.
void Habit_Routine::GetOfflineBonus(float seconds) {
  if (!(seconds > 0) || IsFull() || !Begin()) return;
  const BigNumber power = Power(AgentNum()), practice = power * seconds + _exp;
  const int64_t level = Level();
  const bool isEnough = practice >= _enough(level, [this] { return CurrentMax() * AsGoodAsDone; });
  // Uses the same tolerance as GetProgress, so practice that falls short only by rounding is still
  // treated as enough.
  const int64_t practised =
      isEnough ? _habitData.intervalMethod->HowMuchIncreaseLevel(level, practice, 1) : 0;
  if (practised == 0) {
    _exp = practice;
    return;
  }

  int64_t levels = std::min(practised, Saturate<int64_t>(std::round(MostLevelsPerSecond * seconds)));
  // Begin has paid for the first of them.
  for (const auto& cost : _habitData.cost) {
    // A level that costs more than a full store holds can't be paid, however long the absence is.
    // The inverse of the cost finds the highest level that still fits.
    const double fullStore = (*_main.resources)[cost.ResourceId].Max();
    const auto highest = Saturate<int64_t>(CostMethod().Inverse(fullStore, std::abs(cost.Value)));
    // The 1 is the level already paid; only the others are limited. At level 4 with 10 levels
    // practised, 8 as the highest payable level and resources for 5 more, it is 1 + min(9, 8 - 5,
    // 5) = 4, which ends at level 8. The inner max keeps the difference from becoming negative.
    levels = 1 + std::min({levels - 1, std::max(highest, level + 1) - (level + 1),
                           GetMaxLevel(_main, cost, CostMethod(), level + 1, 1)});
  }
  // The largest room counts, since IsFull also waits for the last gain. It is rounded up, because
  // the level that overfills the store is still finished: room for 2.3 payouts allows 3 levels.
  if (!_habitData.effect.empty()) {
    double room = 0;
    for (const auto& gain : _habitData.effect)
      room = std::max(
          room, (*_main.resources)[gain.ResourceId].HowManyUntilItGetsFull(gain.Value * LevelEffectFactor()));
    levels = std::min(levels, Saturate<int64_t>(std::ceil(room)));
  }
  if (levels <= 0) return;

  // Starts at level + 2, as Begin has paid for level + 1, and the end is exclusive. From level 4
  // with 3 levels gained, it charges levels 6 and 7; with a single level the range is empty.
  for (const auto& cost : _habitData.cost)
    cost.CalculateExceptForValue(_main, CostMethod().Value_Range(level + 2, level + levels + 1, cost.Value));
  if (!_habitData.cost.empty()) _main.resources->CountWithdrawals(static_cast<double>(levels));
  Finish(levels);
  // What has stopped it took the rest of the practice, too.
  if (levels < practised || IsFull() || !Begin()) return;
  // Finish has set _exp to zero, and Begin has just paid for the next level, so the surplus can
  // count towards it. The tolerance can let a level finish with slightly too little practice,
  // which would make the rest negative; hence the max.
  const BigNumber rest = practice - _habitData.intervalMethod->Value_Range(level + 1, level + levels + 1, 1);
  _exp = std::max(rest, BigNumber());
}

bool Habit_Routine::OutlastsDarkRitual() const { return !_habitData.ToResetAfterAscend; }

// Routines that outlast the ritual keep both level and progress.
void Habit_Routine::AscendedAction() {
  if (!_habitData.ToResetAfterAscend) return;
  SetLevel(0);
  _exp = {};
}

// ---- Texts

bool Habit_Routine::ToShowLevel() const { return !_levelEffects.empty() || _habitData.effect.empty(); }

std::string Habit_Routine::IntervalText() const {
  const BigNumber rest = CurrentMax() - _exp;
  const auto timeFor = [&](int64_t habits) { return DoubleTimeToDate((rest / Power(habits)).GetValue()); };
  if (AgentNum() > 0) return timeFor(AgentNum());
  // Without habits: the time that the free ones would take.
  const int64_t habits =
      _main.SR.HabitRemainNum >= 1 ? _main.SR.HabitRemainNum : BuyAmount(_main, BuyAmountEnum::habit);
  return timeFor(habits) + " ( " + std::to_string(habits) + " " + Name(DomainResource::habit) + ".)";
}

std::shared_ptr<const IPopUpInfo> Habit_Routine::Info() const {
  // The text is built from the routine's current state through `this`, so the routine has to
  // outlive the returned info.
  const auto fill = [this](PopUp& popUp) {
    ApplyPopUp(popUp);
    popUp.AddSection(Name(DomainOther::costLabel),
                     DetailOf(_main, _habitData.cost, CostMethod().Value(Level() + 1, 1)));
    popUp.AddSection(Name(DomainOther::interval), IntervalText());
    popUp.AddSection(
        Name(DomainOther::effectLabel),
        AddAfterEnter(DetailOf(_main, _habitData.effect, LevelEffectFactor()), NextEffect(Level() + 1)));
  };
  return MakePopUpInfo(fill, [this](Highlights& highlights) { Highlight(highlights); });
}

void Habit_Routine::Highlight(Highlights& highlights) const {
  for (const auto& gain : _habitData.effect) gain.Highlight(_main, highlights, true);
  for (const auto& cost : _habitData.cost) cost.Highlight(_main, highlights, false);
  Routine::Highlight(highlights);
}
