#include "game/routines/HabitRoutine.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/clock/OfflineLevels.h"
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

std::string DetailOf(const Main& main, const std::vector<CurrentResource_BulkDealing>& dealings,
                     double factor) {
  std::string text;
  for (const CurrentResource_BulkDealing& dealing : dealings)
    if (dealing.toDisplay) text = AddAfterEnter(text, dealing.Detail(main, factor));
  return text;
}

bool IsFlat(const IBigCalculateMethod& curve) {
  const auto* line = dynamic_cast<const BigLinearMethod*>(&curve);
  return line && line->R == 0;
}

}  // namespace

Habit_Routine::Habit_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data)
    : Routine(main, data),
      _alwaysTakesTheSame(IsFlat(*data->intervalMethod)),
      _isFree(data->cost.empty()),
      _paid(main.SR.paid_ability[kind]),
      _exp(main.SR.currentBigValue_ability[kind]),
      _habitData(*data) {
  for (const auto& gain : data->effect) _gains.push_back({(*main.resources)[gain.ResourceId], gain.Value});
}

const ICalculateMethod& Habit_Routine::CostMethod() const {
  static const LinearMethod alwaysOne(0, 1, 0);
  return _habitData.costMethod ? *_habitData.costMethod : alwaysOne;
}

BigNumber Habit_Routine::Power(int64_t habits) const {
  return _main.stats->Value(SingleEffectKind::habit_effi) * static_cast<double>(habits) *
         _main.stats->MulValue(MultipleEffectKind::m_ability_speed, kind.Order);
}

const Habit_Routine::Goal& Habit_Routine::NextGoal() const {
  const int64_t next = _alwaysTakesTheSame ? 1 : Level() + 1;
  return _goal(next, [this, next] {
    const BigNumber practice = _habitData.intervalMethod->Value(next, 1);
    return Goal{practice, practice * AsGoodAsDone};
  });
}

inline Habit_Routine::Course& Habit_Routine::Now() const {
  const int64_t level = CourseLevel();
  if (_course.recalculation != _main.stats->Recalculations() || _course.habits != AgentNum() ||
      _course.level != level) [[unlikely]]
    RenewCourse(level);
  return _course;
}

[[gnu::noinline]] void Habit_Routine::RenewCourse(int64_t level) const {
  _course = {.recalculation = _main.stats->Recalculations(),
             .habits = AgentNum(),
             .level = level,
             .isOpen = IsOpen(),
             .ticks = {Power(AgentNum()) / 30, NextGoal().enough},
             .payout = static_cast<float>(LevelEffectFactor())};
}

BigNumber Habit_Routine::CurrentMax() const { return NextGoal().practice; }
double Habit_Routine::CurrentProgress() const { return (_exp / CurrentMax()).GetValue(); }
bool Habit_Routine::IsCapped() const { return Now().ticks.Step() > CurrentMax(); }

bool Habit_Routine::AllIsCapped() const {
  return std::ranges::all_of(_gains, [](const Gain& gain) { return gain.resource.IsCapped(); });
}

// ---- Progress

double Habit_Routine::PriceOfNext() const { return static_cast<float>(CostMethod().Value(Level() + 1, 1)); }

bool Habit_Routine::CanPay(double factor) const {
  const auto canPay = [&](const auto& cost) { return cost.CanPurchase(_main, factor); };
  return factor == 0 || std::ranges::all_of(_habitData.cost, canPay);  // some first levels are free
}

bool Habit_Routine::CanBegin() const { return _paid || CanPay(PriceOfNext()); }

bool Habit_Routine::Pay() {
  const double factor = PriceOfNext();
  if (!CanPay(factor)) return false;
  if (factor != 0)
    for (const auto& cost : _habitData.cost) cost.CalculateExceptForValue(_main, cost.Value * factor);
  return true;
}

bool Habit_Routine::GoesOn() const { return IsPractised() && !IsFull() && CanBegin(); }

std::string Habit_Routine::WaitsFor() const {
  if (!IsPractised()) return {};
  if (IsFull()) return Sentence(Word("isFull"), Name(_habitData.effect.front().ResourceId));
  const double factor = PriceOfNext();
  for (const auto& cost : _habitData.cost)
    if (!_paid && !cost.CanPurchase(_main, factor))
      return Sentence(Word("waitingFor"), Name(cost.ResourceId));
  return {};
}

void Habit_Routine::Finish(int64_t levels, double payout) {
  for (const auto& [resource, amount] : _gains)
    resource.AddValue(amount * (payout * static_cast<double>(levels)));
  AddLevels(levels);
  _exp = {};
  _paid = false;
}

PlainStep Habit_Routine::GetProgress() {
  Course& course = _course;
  if (const int64_t level = CourseLevel(); course.level != level) RenewCourse(level);
  if (!(course.isOpen || IsOpen()) || IsFull() || !Begin()) return {};
  // What fills up with another's gain must be asked at each tick.
  if (!course.ticks.Add(_exp)) return _gains.empty() ? course.ticks.Plain() : PlainStep();
  Finish(1, course.payout);
  if (_habitData.onSliderIsMax) _habitData.onSliderIsMax(_main);
  return {};
}

void Habit_Routine::PowerHasChanged() {
  _course = {};
  _main.routines->PaceHasChanged();
}

void Habit_Routine::GetOfflineBonus(float seconds) {
  if (!(seconds > 0) || !IsPractised() || IsFull() || !Begin()) return;
  const BigNumber power = Power(AgentNum()), practice = power * seconds + _exp;
  const int64_t level = Level();
  const int64_t practised = LevelsFromPractice(power, _exp, 1, *_habitData.intervalMethod, level, seconds);
  if (practised == 0) {
    _exp = practice;
    return;
  }

  const auto stop = [this, level](int64_t levels, float) {
    // Begin has paid for the first of them.
    for (const auto& cost : _habitData.cost)
      cost.CalculateExceptForValue(_main,
                                   CostMethod().Value_Range(level + 2, level + levels + 1, cost.Value));
    Finish(levels, Now().payout);
  };
  const auto goOn = [&](int64_t levels, float) {
    stop(levels, 0);
    if (IsFull() || !Begin()) return;
    const BigNumber rest =
        practice - _habitData.intervalMethod->Value_Range(level + 1, level + levels + 1, 1);
    _exp = std::max(rest, BigNumber());
  };
  const int64_t most = LevelsFromTime(seconds);
  std::vector<LevelLimit> limits{{practised, goOn}, {most, stop}};
  for (const auto& cost : _habitData.cost)
    for (const auto levelsFrom : {LevelsFromStock, LevelsFromFullStock})
      if (const auto more = levelsFrom(_main, cost, 1, CostMethod(), level + 1))
        limits.push_back({1 + std::min(*more, most), stop});
  if (!_gains.empty()) {
    double room = 0;
    for (const auto& [resource, amount] : _gains)
      room = std::max(room, (resource.Max() - resource.GetValue()) / (amount * LevelEffectFactor()));
    limits.push_back({Saturate<int64_t>(std::ceil(room)), stop});
  }
  GainLevels(limits, seconds);
}

bool Habit_Routine::OutlastsDarkRitual() const { return !_habitData.ToResetAfterAscend; }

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
