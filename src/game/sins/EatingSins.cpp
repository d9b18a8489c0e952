/*
 * Runs the two sins that eat, gluttony and greed. Each owns a saved experience, which its routines
 * raise when they gain levels, and turns it into a power that multiplies the dark ritual and,
 * through the shared base class, the reincarnation. The base constructor registers what both have
 * in common. The derived ones then add the routines from the master data, publish them as
 * parameters, and register their own ritual factor, the eating of each second and what a ritual
 * does to the experience. Most of this is stored functions that run later and hold `this`, so a
 * sin must stay where it was built.
 */
#include "game/sins/EatingSins.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "game/clock/GameParameters.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/numbers/BuyAmount.h"
#include "game/Process.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/settings/Options.h"
#include "game/settings/Shortcuts.h"
#include "game/sins/EatRoutine.h"
#include "game/sloth/Sloth.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

// Shortcut slots and queues buy what a click buys.
class Shortcut_EatRoutine : public IShortcut {
 public:
  explicit Shortcut_EatRoutine(Eat_Routine& routine) : _routine(routine) {}

  ShortcutId Id() const override { return {ShortcutKind::routine, _routine.kind.Order}; }
  std::string Name() const override { return ::Name(_routine.kind); }
  std::string Description() const override { return ::Description(_routine.kind); }
  std::string Info() const override { return _routine.Summary(); }
  bool Available() const override { return _routine.IsShown(); }
  bool CanClick() const override { return _routine.CanEat(); }
  // A routine that is shown is held up by its resources; one that isn't shown has another
  // obstacle.
  Obstacle WhyNot() const override { return {_routine.IsShown() ? Obstacle::Lack : Obstacle::Other}; }
  void OnClick() override { _routine.ClickViaShortcut(); }
  void Highlight(Highlights& highlights) const override { _routine.Highlight(highlights); }

 private:
  Eat_Routine& _routine;
};

class EatRoutine_Slothable : public OneTime_Slothable {
 public:
  explicit EatRoutine_Slothable(Eat_Routine& routine)
      : OneTime_Slothable({SlothKind::eatRoutine, routine.kind.Order}), _routine(routine) {}

  bool Available() const override { return _routine.IsShown(); }
  bool CanExecute() const override { return _routine.CanEat(); }

  std::string Name() const override { return ::Name(_routine.kind); }
  std::string Description() const override { return ::Description(_routine.kind); }
  std::string Info() const override { return _routine.Summary(); }
  void Highlight(Highlights& highlights) const override { _routine.Highlight(highlights); }

 protected:
  // Returns true without looking at what was eaten. ClickViaShortcut does nothing if the resources
  // fall short, so CanExecute is what tells whether there is enough.
  bool ExecuteUniqueAction() override {
    _routine.ClickViaShortcut();
    return true;
  }

 private:
  Eat_Routine& _routine;
};

constexpr DigitStyle OneDecimal{.decimal_point = 1};

}  // namespace

// ---- Both sins

EatingSin::EatingSin(Main& main, const Words& a_words) : words(a_words), _main(main) {
  // The function is only stored here. It must not run before the derived constructor is done,
  // because Power belongs to the derived sin. The 1 makes a power of 0 leave the reincarnation
  // unchanged.
  main.stats->Register(
      SingleEffectKind::reincarnation,
      {words.name, StatsType::Multiplicative, [this](const Main&) { return 1 + FactorToReincarnation(); }},
      words.group == LevelEffectSummaryKind::greed_routine ? TermOrder::greed : TermOrder::gluttony);
  main.darkRitual->ascendActionList.Add("levels of eat routines", [this] {
    // The list is still empty when this is registered. It is read at the ritual, when the derived
    // constructor has filled it.
    for (Eat_Routine* routine : _list) routine->AscendedAction();
  });
  // Without experience there is nothing to lose, and the text is empty.
  main.darkRitual->losses.emplace_back([this]() -> std::string {
    return CurrentExp() > 0 ? Name(words.name) + " " + _main.numbers.tDigit(CurrentExp()) : "";
  });
  // Runs before the reincarnation because Remember asks whether the routine is released now.
  main.beforeReincarnation.Add("known eat routines", [this] {
    for (Eat_Routine* routine : _list) routine->Remember();
  });
}

// Call it after the last Add: the length is taken here once, while the functions read the list
// later. The index is the place in _list, so the order of the master data decides which value
// belongs to which routine. A difference goes through AddEaten, which gives experience and levels
// without taking resources.
void EatingSin::AddToParameters() {
  _main.gameParameters->Add(
      {.length = static_cast<int>(_list.size()),
       .appendTo =
           [this](auto& row) {
             for (const Eat_Routine* each : _list) row.push_back(each->Eaten());
           },
       .get = [this](int index) { return _list[static_cast<size_t>(index)]->Eaten(); },
       .add = [this](int index, double diff) { _list[static_cast<size_t>(index)]->AddEaten(diff); },
       .isWhole = false});
}

// The plain pointer goes into _list, and the shortcut and the queue entry take their references,
// before the routine is moved to main.routines, which owns it. After the move `routine` is null.
void EatingSin::Add(const EatRoutineMasterData& data) {
  auto routine = std::make_unique<Eat_Routine>(_main, data, *this);
  _list.push_back(routine.get());
  _main.shortcuts->Add(std::make_unique<Shortcut_EatRoutine>(*routine));
  _main.sloth->Add(std::make_unique<EatRoutine_Slothable>(*routine));
  _main.routines->Add(std::move(routine));
}

// The two branches meet at a power of 1000, where both give about 2.5. Beyond it growth is much
// slower: 2000 gives about 2.94, where the straight line would give 5.
double EatingSin::FactorToReincarnation() const {
  const double power = Power();
  return power <= 1000 ? power * 0.0025 : 0.5 * std::pow(power, 0.233);
}

// Goes in the order of the list, and each routine works out anew what it can pay. If two share a
// resource, the earlier one is served first.
void EatingSin::EatAll(bool toRestrict) {
  for (Eat_Routine* routine : _list) {
    if (!routine->IsShown()) continue;
    if (toRestrict)
      routine->EatWithRestriction();
    else
      routine->EatAll();
  }
}

void EatingSin::EatAllWithWindow(bool toRestrict) {
  // Without the question it eats at once. Otherwise toRestrict is copied into the window's
  // function, which runs after this method has returned.
  if (!IsOn(_main, words.asksFirst)) return EatAll(toRestrict);
  _main.windows.CreateDefault([=, this] { EatAll(toRestrict); }, Name(words.question),
                              Name(OtherId(OtherKind::Yes)), Windows::Width::medium);
}

std::vector<Eat_Routine*> EatingSin::AutoEaten() const {
  std::vector<Eat_Routine*> eaten;
  // One switch for both sins: greed comes through here too.
  if (!IsOn(_main, OptionKind::enableAutoEatGluttony)) return eaten;
  // More routines can be on than there are slots, for example if the number of slots falls. With
  // three on and two slots, the first two in the list are eaten. Routines that are off use up no
  // place, as the count falls only after IsOn holds.
  int places = AutoEatSlotNum();
  for (Eat_Routine* routine : _list)
    if (routine->IsOn() && places-- > 0) eaten.push_back(routine);
  return eaten;
}

void EatingSin::AutoEat() {
  // The restriction is 0 without the improved slot, and then everything payable is eaten.
  for (Eat_Routine* routine : AutoEaten()) routine->EatWithRestriction();
}

int EatingSin::AutoEatSlotNum() const { return _main.stats->Slots(words.slot); }

// Counts every routine that is on, even one without a place. CanSwitchAutoEat compares this with
// the number of slots.
int EatingSin::AssignedSlotNum() const {
  return static_cast<int>(std::ranges::count_if(_list, &Routine::IsOn));
}

// ---- Gluttony

Gluttony::Gluttony(Main& main)
    : EatingSin(main, {.name = ElementKind::gluttony_routine,
                       .group = LevelEffectSummaryKind::glulttony_routine,
                       .exp = SingleEffectKind::gluttony_exp,
                       .power = SingleEffectKind::gluttony_power,
                       .effect = SingleEffectKind::routine_effect_gluttony,
                       .slot = SlotKind::autoEatSlot,
                       .amount = BuyAmountEnum::gluttony,
                       .asksFirst = OptionKind::enableEatAllConfirmationWindow,
                       .question = OtherKind::eatAllConfirmationWindow,
                       .verb = OtherKind::eat}) {
  // Without master data the sin has no routines, but still registers its factors.
  if (const auto& content = main.process.masterData)
    for (const EatRoutineMasterData& dish : content->gluttony) Add(dish);
  AddToParameters();

  main.stats->Register(SingleEffectKind::dark_ritual,
                       {words.name, StatsType::Multiplicative,
                        [this](const Main& game) {
                          // A factor of 1 leaves the ritual unchanged, under the restriction as
                          // well as at a power of 0.
                          return game.hardmodeRestrictions->GluttonyIsRestricted() ? 1 : 1 + Power();
                        }},
                       TermOrder::gluttony);
  main.timing.Called1psList.Add("gluttony", WhenAway::GoesOn, [this] { AutoEat(); });
  main.darkRitual->ascendActionList.Add("gluttony", [this] { AscendedAction(); });
  // The option lets the player gather food again before it is eaten.
  const auto stopEating = [&main] {
    // Since AutoEaten reads this switch for both sins, greed stops as well. It stays off until it
    // is switched on again.
    if (IsOn(main, OptionKind::disableEnableAutoEatGluttonyWhenReset))
      SwitchOption(main, OptionKind::enableAutoEatGluttony, false);
  };
  main.darkRitual->ascendActionList.Add("automatic eating", stopEating);
  main.beforeReincarnation.Add("automatic eating", stopEating);
}

// A reference into the save: CheckLevel adds to it, and AscendedAction clears it.
double& Gluttony::CurrentExp() const { return _main.S.currentExp_gluttony; }
double Gluttony::CapMultiplier() const { return _main.stats->MulValue(SingleEffectKind::gluttony_cap); }
// With 20 gained at rituals and a multiplier of 1.5, the capacity is (20 + 100) * 1.5 = 180.
double Gluttony::MaxExp() const { return (_main.S.additieCap_gluttony + 100) * CapMultiplier(); }

// Experience above the capacity counts with its square root.
double Gluttony::Power() const {
  // With 500 experience, a capacity of 400 and a multiplier of 1, the power is (400 + 10) * 0.1 =
  // 41.
  const double exp = CurrentExp(), cap = MaxExp();
  return (std::min(exp, cap) + std::sqrt(std::max(exp - cap, 0.0))) * _main.stats->MulValue(words.power) *
         0.1;
}

bool Gluttony::AutoSlotIsImproved() const {
  return _main.S.purchasedNum_RubyItem[RubyItemKind::improvedAutoEatSlot] > 0;
}

// A tenth of all the experience, also of the part above the capacity, is added to the capacity for
// good; it must be worked out before the experience is cleared. The save gets it without the
// multiplier, while the message includes it: 500 experience add 50, announced as 75 at a
// multiplier of 1.5.
void Gluttony::AscendedAction() {
  double& exp = CurrentExp();
  const double growth = exp * 0.1;
  if (exp > 0)
    _main.log->Add(Sentence(DomainSentence::IncreasingOfCapacity, Name(words.name),
                            _main.numbers.tDigit(growth * CapMultiplier(), OneDecimal)));
  _main.S.additieCap_gluttony += growth;
  exp = 0;
}

std::shared_ptr<const IPopUpInfo> Gluttony::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    const auto number = [this](double value) { return _main.numbers.tDigit(value, OneDecimal); };
    popUp.title = Name(words.name);
    // The second number is the capacity after a ritual done now. Its 0.1 has to agree with the one
    // in AscendedAction.
    popUp.words = Sentence(DomainSentence::GluttonyPopup, Name(words.name), number(MaxExp()),
                           number(MaxExp() + CurrentExp() * 0.1 * CapMultiplier()), AutoEatSlotNum(),
                           number(CurrentExp()));
    popUp.AddSection("", _main.effectCalculator->Get(words.group).Notice());
  });
}

// ---- Greed

Greed::Greed(Main& main)
    : EatingSin(main, {.name = ElementKind::greed_routine,
                       .group = LevelEffectSummaryKind::greed_routine,
                       .exp = SingleEffectKind::greed_exp,
                       .power = SingleEffectKind::greed_power,
                       .effect = SingleEffectKind::routine_effect_greed,
                       .slot = SlotKind::autoExamineSlot,
                       .amount = BuyAmountEnum::greed,
                       .asksFirst = OptionKind::enableExamineAllConfirmationWindow,
                       .question = OtherKind::examineAllConfirmationWindow,
                       .verb = OtherKind::examine}) {
  if (const auto& content = main.process.masterData)
    for (const EatRoutineMasterData& thing : content->greed) Add(thing);
  AddToParameters();

  // Greed's Power already contains the 1 that gluttony adds at this place.
  main.stats->Register(
      SingleEffectKind::dark_ritual,
      {words.name, StatsType::Multiplicative,
       [this](const Main& game) { return game.hardmodeRestrictions->GreedIsRestricted() ? 1 : Power(); }},
      TermOrder::greed);
  main.timing.Called1psList.Add("greed", WhenAway::GoesOn, [this] {
    AutoEat();
    double& cap = _main.S.baseCap_greed;
    // Doubles at most once a second, after eating: with 500 experience a capacity of 100 becomes
    // 200, 400 and 800 in three calls. The capacity doesn't limit the experience, it only marks
    // when to double.
    if (CurrentExp() >= cap) cap *= 2;
  });
  // Only the experience is cleared. The capacity keeps its doublings, so the next experience
  // counts for more in Power.
  main.darkRitual->ascendActionList.Add("greed", [this] { CurrentExp() = 0; });
}

double& Greed::CurrentExp() const { return _main.S.currentExp_greed; }
double Greed::MaxExp() const { return _main.S.baseCap_greed; }
double Greed::Power() const {
  // Experience and capacity multiply each other: 100 of both give 100 * 100 * 0.001 + 1 = 11, and
  // after the capacity doubles 21. Without experience the result is 1, a neutral factor.
  return CurrentExp() * MaxExp() * _main.stats->MulValue(words.power) * 0.001 + 1;
}

std::shared_ptr<const IPopUpInfo> Greed::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(words.name);
    popUp.words = Sentence(DomainSentence::GreedPopup, _main.numbers.tDigit(CurrentExp(), OneDecimal),
                           _main.numbers.tDigit(MaxExp(), OneDecimal), AutoEatSlotNum());
    popUp.AddSection("", _main.effectCalculator->Get(words.group).Notice());
  });
}
