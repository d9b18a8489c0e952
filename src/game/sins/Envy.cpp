/*
 * Runs the envy system: its routines, the strategies that favour some of them, a global multiplier
 * and a factor for sin drops. The Envy constructor builds the routines, hands their ownership to
 * main.routines and registers functions with the stats, which read the current strategy and the
 * bought shop items when they are called. A routine's speed in turn asks Envy for the factor of
 * its strategy. Recalculate runs once a second and stores the level sum and the two drop factors
 * that the other methods read. Strategies change only in BeginNextStrategy, at a dark ritual or a
 * reincarnation.
 */
#include "game/sins/Envy.h"

#include <algorithm>
#include <cmath>

#include "engine/Text.h"
#include "game/clock/TimeManager.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/ResourceDealings.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/sins/EnvyContent.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/stats/StatsTexts.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Both in seconds: ten days are 10 * 24 * 3600 = 864,000.
constexpr double Hour = 3600, TenDays = 864'000;

// Each envy level multiplies the speed by this: 2.1 in single precision.
constexpr double FasterByLevel = 2.1f;
BigNumber EnvyLevelMultiplier(int64_t level) {
  return BigExponentialMethod(1, 1, FasterByLevel).Value(level, 1);
}

// The unit of the price; how it grows with the envy level comes from the method passed beside it
// to _envyUpgrade.
DealingList PriceOfEnvyLevel() {
  return DealingList({std::make_shared<CurrentResource_Dealing>(ResourceKind::envyUpgradePoint, -1)});
}
// The first level is expensive, the next ones are cheap.
std::shared_ptr<const ICalculateMethod> UsualPrices() {
  // Built at the first call and then shared by all routines whose data brings no EnvyLevelMethod.
  static const auto prices = std::make_shared<const ChangeMethod>(
      std::make_shared<LinearMethod>(0, 10, 0), std::make_shared<LinearMethod>(0, 0.8, 0.1), 1);
  return prices;
}

// A shop item and the stat that it lets the global multiplier count for.
struct Share {
  RubyItemKind item;
  SingleEffectKind number;
  // A function rather than a string, so the text is looked up each time it is shown. As a plain
  // function pointer it can't hold captured values, which is why EffectOf takes its family as a
  // template argument.
  std::string (*label)();
};
template <ElementKind family>
std::string EffectOf() {
  return Sentence(DomainSentence::XXX_Effect, Name(ElementId(family))) + "(" +
         Name(ElementId(ElementKind::routine)) + ")";
}
// The order here is the order of the lines in GlobalMultiplierInfo. The array lives as long as the
// program, so the stats functions may keep references to its entries.
constexpr Share Shares[] = {
    {RubyItemKind::envy_upgrade1, SingleEffectKind::reincarnation,
     [] { return Sentence(DomainSentence::XXX_Gain, Name(DomainResource::sin)); }},
    {RubyItemKind::envy_upgrade2, SingleEffectKind::routine_effect_sacred_ritual,
     EffectOf<ElementKind::sacredRitual_routine>},
    {RubyItemKind::envy_upgrade3, SingleEffectKind::routine_effect_energy,
     EffectOf<ElementKind::energy_routine>},
    {RubyItemKind::envy_upgrade4, SingleEffectKind::routine_effect_separate,
     EffectOf<ElementKind::familiar_routine>},
    {RubyItemKind::envy_upgrade5, SingleEffectKind::routine_effect_will, EffectOf<ElementKind::will_routine>},
    {RubyItemKind::envy_upgrade6, SingleEffectKind::gluttony_cap,
     [] { return Sentence(DomainSentence::XXX_Cap, Name(ElementId(ElementKind::gluttony_routine))); }},
    {RubyItemKind::envy_upgrade7, SingleEffectKind::quest_refreshing_speed,
     []() -> std::string { return Name(OtherId(OtherKind::Quest_refreshing_interval)); }}};

bool IsBought(const Main& main, const Share& share) { return main.S.purchasedNum_RubyItem[share.item] > 0; }

}  // namespace

// ---- A routine

Envy_Routine::Envy_Routine(Main& main, std::shared_ptr<const EnvyRoutineMasterData> data, const Envy& envy)
    : Habit_Routine(main, data),
      strategy(data->strategy),
      _envy(envy),
      _envyLevel(main.S.subLevels_ability[kind]),
      _envyUpgrade(_envyLevel, PriceOfEnvyLevel(),
                   data->EnvyLevelMethod ? data->EnvyLevelMethod : UsualPrices()) {}

// Multiplies the habit power by two speed factors. That of the strategy changes with time and is
// asked for anew at each call; that of the envy level is remembered and needs calculating again
// only for another level.
BigNumber Envy_Routine::Power(int64_t habits) const {
  const int64_t level = EnvyLevel();
  return Habit_Routine::Power(habits) * _envy.SpeedMultiplier(strategy) *
         _multiplier(level, [level] { return EnvyLevelMultiplier(level); });
}

std::shared_ptr<const IPopUpInfo> Envy_Routine::UpgradeInfo() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    // The upgrade can buy several levels at once, so the comparison is with the level after the
    // whole purchase, not simply the next one.
    const BigNumber now = EnvyLevelMultiplier(EnvyLevel()),
                    then = EnvyLevelMultiplier(EnvyLevel() + _envyUpgrade.IncreaseLevel(_main));
    const auto percent = [this](const BigNumber& multiplier) {
      return _main.numbers.tDigit(multiplier * 100) + "%";
    };
    // The time with the assigned habits, or else with the free ones.
    const int64_t habits = AgentNum() > 0 ? AgentNum() : std::max<int64_t>(_main.habits->RemainNum(), 1);
    // The work left in this round divided by the speed. At least one habit is assumed above,
    // because with none assigned and none free there would be no speed to divide by.
    const BigNumber seconds = CurrentMax() * (1 - CurrentProgress()) / Power(habits);

    popUp.title = Name(OtherId(OtherKind::Envy_Level));
    popUp.words = Name(kind);
    popUp.AddSection(Name(DomainOther::costLabel), _envyUpgrade.Detail(_main));
    popUp.AddSection(Name(DomainOther::effectLabel),
                     Sentence(DomainSentence::XXX_multiplier, Name(OtherId(OtherKind::Speed))) + " : " +
                         percent(now) + " => " + percent(then));
    // The envy level is a plain factor of Power, so the new time follows from the ratio of the
    // multipliers: with one more level, 21 hours become 10.
    popUp.AddSection(Name(DomainOther::interval), DoubleTimeToDate(seconds.GetValue()) + " => " +
                                                      DoubleTimeToDate((seconds * now / then).GetValue()));
  });
}

// ---- Strategies

Envy::Envy(Main& main) : _main(main) {
  for (int i = 0; i < StrategyCount; ++i) {
    for (const EnvyRoutineMasterData& data : EnvyRoutines(static_cast<Strategy>(i))) {
      // Each routine gets its own copy of the data, because the list returned by EnvyRoutines is
      // gone after the loop.
      auto routine =
          std::make_unique<Envy_Routine>(main, std::make_shared<const EnvyRoutineMasterData>(data), *this);
      // The raw pointer must be taken before the move below, which leaves the local pointer empty.
      // _list doesn't own the routines.
      _list.push_back(routine.get());
      main.routines->Add(std::move(routine));
      main.stats->Register(
          MultipleEffectKind::m_ability_effect, data.kind.Order,
          {ElementKind::envy_ability, StatsType::Multiplicative,
           [this, strategy = data.strategy](const Main&) { return EffectMultiplier(strategy); }});
    }
  }
  // Registered for every item, bought or not. The purchase is checked inside the function, which
  // gives the neutral factor 1 until then, so buying an item needs no new registration.
  for (const Share& share : Shares) {
    main.stats->Register(
        share.number,
        {ElementKind::envy_ability, StatsType::Multiplicative,
         [this, &share](const Main& game) { return IsBought(game, share) ? GlobalMultiplier() : 1; }},
        TermOrder::envy);
  }

  const auto beginNext = [this] { BeginNextStrategy(); };
  main.darkRitual->ascendActionList.Add("the next strategy of envy", beginNext);
  main.beforeReincarnation.Add("the next strategy of envy", beginNext);
  // An empty text stands for no reminder as long as envy isn't released.
  main.darkRitual->reminders.push_back([this] {
    return _main.SR.released_element[ElementKind::envy_ability] ? GetStringNextStrategy() : std::string();
  });
  // Must come after the loop that fills _list, or the level sum would be 0. Without this call the
  // drop factors would stay at 1 until the first second has passed.
  Recalculate();
  main.timing.Called1psList.Add("envy", WhenAway::GoesOn, [this] { Recalculate(); });
}

std::string Envy::NameOf(Strategy strategy) {
  // Indexed by the number of the strategy, so the order must match the enum.
  constexpr ElementKind names[] = {ElementKind::EnvyStrategy1, ElementKind::EnvyStrategy2,
                                   ElementKind::EnvyStrategy3};
  return Name(ElementId(names[static_cast<int>(strategy)]));
}

// A damaged save may hold another number.
Strategy Envy::CurrentStrategy() const {
  return static_cast<Strategy>(std::clamp(_main.S.current_strategy_index_envy, 0, StrategyCount - 1));
}
// Limited like the current one: a stored 7 becomes 2 and -1 becomes 0. NameOf uses the number as
// an array index, so it must stay in range.
Strategy Envy::NextStrategy() const {
  return static_cast<Strategy>(std::clamp(_main.S.next_strategy_index_envy, 0, StrategyCount - 1));
}
// Only stores the choice; effects and speeds stay as they are until BeginNextStrategy.
void Envy::SetNextStrategy(Strategy strategy) {
  _main.S.next_strategy_index_envy = static_cast<int>(strategy);
}

double Envy::EffectMultiplier(Strategy strategy) const { return strategy == CurrentStrategy() ? 2 : 1; }
// The current strategy gets no bonus for time, as it has the doubled effect instead. The others
// start at 1 right after a ritual.
double Envy::SpeedMultiplier(Strategy strategy) const {
  return strategy == CurrentStrategy() ? 1 : TimeFactor(_main.S.timeFromLastAscend);
}
double Envy::TimeFactor(double seconds) {
  // Grows by 1 per hour up to 11 at 10 hours, then much more slowly: 41 hours give 32^0.4 + 10 =
  // 14. Both formulas give 11 at 10 hours, so there is no jump.
  const double hours = seconds / Hour;
  return hours <= 10 ? hours + 1 : std::pow(hours - 9, 0.4) + 10;
}

std::string Envy::MultiplierText(Strategy strategy) const {
  const bool isCurrent = strategy == CurrentStrategy();
  const double multiplier = isCurrent ? EffectMultiplier(strategy) : SpeedMultiplier(strategy);
  // Rounded down so that the text doesn't promise more than there is: 1.99 is shown as 1.9.
  return Name(OtherId(isCurrent ? OtherKind::Effect : OtherKind::Speed)) + " x" +
         _main.numbers.tDigit(multiplier, {.decimal_point = 1, .toRoundDown = true});
}

std::shared_ptr<const IPopUpInfo> Envy::Info(Strategy strategy) const {
  return MakePopUpInfo([this, strategy](PopUp& popUp) {
    popUp.title = NameOf(strategy);
    popUp.words = MultiplierText(strategy);
    // 1.1 is the first value that the rounded text shows as more than 1.0; it is reached after 0.1
    // hours, or 6 minutes. The current strategy stays at 1 and so shows no time.
    if (SpeedMultiplier(strategy) >= 1.1)  // since the last ritual
      popUp.words += " (" + DoubleTimeToDate(_main.S.timeFromLastAscend) + ")";
    std::string routines;
    for (const Envy_Routine* routine : _list)
      if (routine->strategy == strategy) routines = AddAfterEnter(routines, Name(routine->kind));
    popUp.AddSection("", std::move(routines));
  });
}

std::string Envy::GetStringNextStrategy() const {
  return Name(OtherId(OtherKind::Next_strategy_colon)) + NameOf(NextStrategy());
}

void Envy::BeginNextStrategy() {
  if (!_main.SR.released_element[ElementKind::envy_ability]) return;
  // The next strategy stays stored, so without a new choice the same one goes on at the following
  // ritual. The log line below reads the current strategy and therefore has to come after this.
  _main.S.current_strategy_index_envy = static_cast<int>(NextStrategy());
  _main.log->Add(Sentence(DomainSentence::SelectedStrategy_Envy, NameOf(CurrentStrategy())));
}

// ---- The global multiplier

double Envy::GlobalMultiplier() const {
  if (_main.hardmodeRestrictions->EnvyIsRestricted()) return 1;
  // Up to 20,000 levels each adds 0.00005, which makes 2 at 20,000. Beyond that the root slows the
  // growth: 80,000 levels give an increase of 4, so 1 + 2 = 3. At the border the increase is 1,
  // which equals its root.
  const double levels = _main.S.sum_level_in_this_run_envy, increase = levels * 0.00005;
  return 1 + (levels <= 20'000 ? increase : std::sqrt(increase));
}

std::string Envy::GlobalMultiplierText() const {
  const auto isBought = [this](const Share& share) { return IsBought(_main, share); };
  if (std::ranges::none_of(Shares, isBought)) return {};
  // Only the increase is shown: a multiplier of 1.5 reads as 50%.
  return _main.numbers.tDigit((GlobalMultiplier() - 1) * 100, {.decimal_point = 2}) + "%";
}

std::shared_ptr<const IPopUpInfo> Envy::GlobalMultiplierInfo() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(OtherId(OtherKind::Total_level_multiplier_envy));
    std::string text = Sentence(DomainSentence::TotalLevelExplanation_Envy) + "\n";
    for (const Share& share : Shares)
      if (IsBought(_main, share)) text += "\n" + share.label() + " : " + GlobalMultiplierText();
    popUp.words = std::move(text);
    popUp.AddSection("", _main.effectCalculator->Get(LevelEffectSummaryKind::envy_routine).Notice());
  });
}

// ---- Sin from enemies

double Envy::TimeFactorToDropMultiplier(double seconds) {
  // Rises evenly from 0 to 10 in the first ten days, so 5 days give 5. Then each tripling of the
  // time adds 1: 30 days give 11. A negative time counts as 0.
  const double share = seconds / TenDays;
  return share < 1 ? std::max(share, 0.0) * 10 : std::log(share) / std::log(3) + 10;
}

double Envy::ExpFactorToDropMultiplier(double exp) {
  constexpr double exp_base = 1e7;
  // Each doubling beyond ten million adds 1: 20 million give 2 and 80 million give 4. Below the
  // border the logarithm would be negative, hence the fixed 1.
  return exp < exp_base ? 1 : 1 + std::log2(exp / exp_base);
}

double Envy::SecondsSinceReincarnation() const {
  // A stored date of 0 means no reincarnation yet, so the life is counted from the birth date,
  // which has to be converted to UTC first.
  const DateTime began = _main.S.lastReincarnatedDate ? DateTime::FromStored(_main.S.lastReincarnatedDate)
                                                      : DateTime::FromStored(_main.S.birthDate).ToUtc();
  // Seconds of an absence that are still to come are taken off, so they don't count before their
  // turn.
  return _main.timeManager->CurrentDateTime() - began - _main.whileAway.secondsToCome;
}

// Sums the routines' ordinary levels, not their envy levels. The sum is made anew each time, so
// GlobalMultiplier can lag behind a level gained within the last second.
void Envy::Recalculate() {
  double levels = 0;
  for (const Envy_Routine* routine : _list) levels += static_cast<double>(routine->Level());
  _main.S.sum_level_in_this_run_envy = levels;
  _sinDropByTime = TimeFactorToDropMultiplier(SecondsSinceReincarnation());
  // Adds the experience held now to the sum kept for this life.
  _sinDropByExp = ExpFactorToDropMultiplier(_main.S.exp_sum_in_one__reincarnation +
                                            _main.S.current_resource[DomainResource::exp]);
}

std::shared_ptr<const IPopUpInfo> Envy::SinDropInfo() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    const auto line = [this](const std::string& label, double factor) {
      return JoinCenter(label, StatsToStringSpace(_main, factor, StatsType::Multiplicative, 3));
    };
    popUp.title = Name(OtherId(OtherKind::Sin_drop_multiplier_envy));
    // The time is read at this moment, while the factors are those of the last Recalculate, the
    // same ones that SinDropMultiplier uses.
    popUp.words =
        line(Name(Word("time")) + " " + DoubleTimeToDate(SecondsSinceReincarnation()), _sinDropByTime) +
        "\n" + line(Name(DomainResource::exp), _sinDropByExp) + "\n" +
        line(Name(OtherId(OtherKind::Total)), SinDropMultiplier());
  });
}
