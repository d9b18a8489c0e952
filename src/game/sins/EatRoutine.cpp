/*
 * Turns resources into experience, and experience into levels, for one thing that can be eaten or
 * examined. A click, eating all and automatic eating differ only in the units they ask for; Eat
 * pays for them, AddEaten adds the experience and CheckLevel trades it for levels, which also feed
 * the sin. Two levels are kept apart: Level() gives the effects, while CostLevel() sets the price
 * of the next level and falls to 0 at a dark ritual. The on switch of the base class marks what is
 * eaten automatically.
 */
#include "game/sins/EatRoutine.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/content/rows/EatRoutineMasterData.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/numbers/BuyAmount.h"
#include "game/numbers/CalculateMethod.h"
#include "game/routines/RoutineMasterData.h"
#include "game/settings/Shortcuts.h"
#include "game/sins/EatingSins.h"
#include "game/stats/Stats.h"
#include "game/texts/Colors.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"

namespace {

// MissingAmount divides by it where AddEaten and EffectText multiply, so units and experience stay
// in step if it changes.
constexpr double plusThisExp = 1;  // experience for each unit

// Builds what the base class needs. Group and family effect come from the sin, so all its routines
// share them.
std::shared_ptr<const RoutineMasterData> AsRoutine(const EatRoutineMasterData& data,
                                                   const EatingSin::Words& sin) {
  auto routine = std::make_shared<RoutineMasterData>();
  routine->kind = data.kind;
  routine->group = sin.group;
  routine->familyEffect = sin.effect;
  routine->requireConditions = data.requireConditions;
  routine->newLevelEffects = data.newLevelEffects;
  return routine;
}

}  // namespace

Eat_Routine::Eat_Routine(Main& main, const EatRoutineMasterData& a_data, EatingSin& sin)
    : Routine(main, AsRoutine(a_data, sin.words)), data(a_data), _sin(sin) {
  // Has to come before the test below, which leaves a routine on if its flag is set.
  Remember();
  // What isn't released yet can't take a place of automatic eating.
  if (!main.S.unlocked_ability[kind] && !data.requireConditions.AnyAreTrue(main, false)) SetIsOn(false);
}

// Sets the flag but never clears it. The sin calls this before a reincarnation, while IsReleased
// can still tell.
void Eat_Routine::Remember() {
  if (IsReleased()) _main.S.unlocked_ability[kind] = true;
}

// Not to be confused with S.subLevels_ability, which holds the amount to leave uneaten.
int64_t Eat_Routine::CostLevel() const { return _main.SR.subLevels_ability[kind]; }
double Eat_Routine::CurrentExp() const { return _main.SR.currentValue_ability[kind]; }

// ---- Eating

double Eat_Routine::HowMuchCanEat(double dontEatAmount) const {
  // With 10 units payable and 15 to leave, the result is 0 and not -5. An infinite or undefined
  // number counts as 0 too, so that endless experience is never added.
  const double most = GetMaxLevel(_main, data.costs) - dontEatAmount;
  return std::isfinite(most) ? std::max(most, 0.0) : 0;
}

// Starts at the level after the present one: at cost level 4, two levels give the bounds 5 and 7.
double Eat_Routine::GetNextExpSum(int64_t levels) const {
  return data.needExpMethod->Value_Range(CostLevel() + 1, CostLevel() + levels + 1, 1);
}
double Eat_Routine::NextExp() const { return GetNextExpSum(1); }

// Experience already gathered is taken off: if the levels need 30 and 12 are there, 18 are
// missing.
double Eat_Routine::MissingAmount() const {
  const double exp = GetNextExpSum(BuyAmount(_main, _sin.words.amount)) - CurrentExp();
  return std::max(exp, 0.0) / plusThisExp;
}

// All or nothing: with 18 units missing and 10 payable it gives 0, so CanEat is false and a click
// does nothing.
double Eat_Routine::RequiredAmountToNextLevel() const {
  const double amount = MissingAmount();
  return amount > HowMuchCanEat() ? 0 : amount;
}

// Doesn't test whether the units can be paid: the callers pass amounts that HowMuchCanEat has
// bounded. The negated comparison turns away NaN as well as 0.
void Eat_Routine::Eat(double amount) {
  if (!(amount > 0)) return;
  for (const BulkDealingPtr& cost : data.costs)
    cost->CalculateExceptForValue(_main, cost->GetValue(_main) * amount);
  AddEaten(amount);
}

void Eat_Routine::AddEaten(double amount) {
  _eaten += amount;
  _main.SR.currentValue_ability[kind] += plusThisExp * amount;
  CheckLevel();
}

// Keeps the cost level from passing HighestLevel: with room for 3 levels, experience for 5 gives
// 3. The clamp keeps the room between 0 and HighestLevel, even if the saved level is out of range.
int64_t Eat_Routine::LevelsFor(double exp) const {
  const int64_t room = HighestLevel - std::clamp<int64_t>(CostLevel(), 0, HighestLevel);
  return std::min(data.needExpMethod->HowMuchIncreaseLevel(CostLevel(), exp, 1), room);
}

void Eat_Routine::CheckLevel() {
  const int64_t levels = LevelsFor(CurrentExp());
  if (levels < 1) return;
  double& exp = _main.SR.currentValue_ability[kind];
  // Must come before the cost level rises, as GetNextExpSum counts from it. With 18 experience and
  // levels at 5, 7 and 9, two levels take 12 and leave 6. The maximum absorbs rounding errors.
  exp = std::max(exp - GetNextExpSum(levels), 0.0);
  AddLevels(levels);
  _main.SR.subLevels_ability[kind] += levels;
  _sin.CurrentExp() += GetPlusPower(levels);
}

// The multiplier is the one of this moment: 3 levels at 2 each with a multiplier of 1.5 give 9.
double Eat_Routine::GetPlusPower(int64_t levels) const {
  return data.plusWholePower * static_cast<double>(levels) * _main.stats->MulValue(_sin.words.exp);
}

void Eat_Routine::AscendedAction() {
  _main.SR.subLevels_ability[kind] = 0;
  _main.SR.currentValue_ability[kind] = 0;
}

// ---- Automatic eating

bool Eat_Routine::CanSwitchAutoEat() const {
  // What is on can be switched off even when no slot is free.
  return IsOn() || _sin.AssignedSlotNum() < _sin.AutoEatSlotNum();
}

void Eat_Routine::SwitchAutoEat() {
  if (CanSwitchAutoEat()) SetIsOn(!IsOn());
}

// Without the improved slot a typed number stays in the save but has no effect. A negative one
// counts as 0.
int64_t Eat_Routine::AmountRestriction() const {
  return _sin.AutoSlotIsImproved() ? std::max<int64_t>(_main.S.subLevels_ability[kind], 0) : 0;
}

void Eat_Routine::TypeAmountRestriction(std::string_view typed) {
  // Text that isn't a number leaves the old amount in place, and a number too large for the type
  // is cut to its limit.
  if (const auto amount = ReadNumber(typed)) _main.S.subLevels_ability[kind] = Saturate<int64_t>(*amount);
}

IShortcut* Eat_Routine::CookShortcut() const {
  if (_main.S.purchasedNum_RubyItem[RubyItemKind::enableCookInGluttony] <= 0) return nullptr;
  // An instant action takes precedence over a loop if the dish has both.
  if (data.instantShortcut) return _main.shortcuts->Get({ShortcutKind::instant, data.instantShortcut->Order});
  return data.loopShortcut ? _main.shortcuts->Get({ShortcutKind::loop, data.loopShortcut->Order}) : nullptr;
}

std::string Eat_Routine::CookLabel() const {
  return data.shortcutName.empty() ? Name(OtherId(OtherKind::Cook)) : data.shortcutName;
}

// ---- Texts

std::string Eat_Routine::LevelText() const {
  return Routine::LevelText() + "(" + _main.numbers.tDigit(static_cast<double>(CostLevel())) + ")";
}

std::string Eat_Routine::CostText(double amount) const {
  std::string text;
  for (const BulkDealingPtr& cost : data.costs) {
    if (!cost->toDisplay) continue;
    std::string line = cost->Detail(_main, amount);
    // Each cost is tested by itself, so only the lines that can't be paid are coloured.
    if (!cost->CanPurchase(_main, amount))
      line.insert(0, Negative_colorcode_in_popup(_main)).append("</color>");
    text = AddAfterEnter(text, line);
  }
  return text;
}

std::string Eat_Routine::Raises() const {
  std::vector<std::string> names;
  for (const LevelEffect& effect : _levelEffects) {
    if (effect.ToShowInList(_main)) names.push_back(effect.LabelToString());
  }
  return Join(names, ::Name(Word("comma")));
}

std::string Eat_Routine::EffectText(double amount) const {
  // Uses the same LevelsFor as CheckLevel, so the preview counts the gathered experience and the
  // highest level as eating will.
  return NextEffect(Level() + LevelsFor(CurrentExp() + plusThisExp * amount));
}

std::string Eat_Routine::InfoText() const {
  const std::string& comma = Name(Word("comma"));
  return Name(OtherId(OtherKind::Eat_Ability_Popup_1)) + _main.numbers.tDigit(static_cast<double>(Level())) +
         comma + Name(OtherId(OtherKind::Eat_Ability_Popup_2)) +
         _main.numbers.tDigit(static_cast<double>(CostLevel())) + comma +
         Name(OtherId(OtherKind::Eat_Ability_Popup_3)) +
         _main.numbers.tDigit(GetPlusPower(1), {.decimal_point = 1});
}

std::string Eat_Routine::Summary() const {
  const double amount = MissingAmount();
  return AddAfterEnter(AddAfterEnter(Section(DomainOther::costLabel, CostText(amount)),
                                     Section(OtherId(OtherKind::completeEffect), EffectText(amount))),
                       Section(Word("infoHeading"), InfoText()));
}

void Eat_Routine::Explain(PopUp& popUp, bool ofAll) const {
  ApplyPopUp(popUp);
  // The amount for all leaves out the restriction, as EatAll does.
  const double amount = ofAll ? HowMuchCanEat() : MissingAmount();
  popUp.AddSection(Name(DomainOther::costLabel), CostText(amount));
  popUp.AddSection(Name(DomainOther::effectLabel), EffectText(amount));
  popUp.AddSection(Name(Word("info")), InfoText());
}

std::shared_ptr<const IPopUpInfo> Eat_Routine::Info() const {
  // Holds `this`, so the routine must outlive the pop-up's info. Texts are made anew at each call.
  return MakePopUpInfo([this](PopUp& popUp) { Explain(popUp, false); },
                       [this](Highlights& highlights) { Highlight(highlights); });
}

void Eat_Routine::Highlight(Highlights& highlights) const {
  for (const BulkDealingPtr& cost : data.costs) cost->Highlight(_main, highlights, false);
  Routine::Highlight(highlights);
}
