/*
 * Runs one piece of equipment from its recipe to its effects, with its progress kept in the save
 * under its kind and read afresh by the getters. Deposits lead to Make, which opens the way for
 * experience and bonus levels. Bonus levels meet the conditions that the constructor attaches to
 * the passive and additional effects, so an effect becomes valid without being told. As a client
 * of the effect calculator, the piece applies its passive skill by the sum of both levels, but
 * only while the party wears it.
 */
#include "game/equipment/Equipment.h"

#include <algorithm>
#include <cmath>

#include "engine/Text.h"
#include "game/content/rows/EquipmentMasterData.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/numbers/BuyAmount.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/Release.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr int64_t FIRST_MAX_LEVEL = 50, SECOND_MAX_LEVEL = 200;

// Reads the level from the save at each check, so a new bonus level counts at once and nothing has
// to refresh the lists.
struct FromBonusLevelCondition : ICondition {
  FromBonusLevelCondition(EquipmentId a_kind, int64_t a_level) : kind(a_kind), level(a_level) {}
  bool IsMet(const Main& main) const override { return main.S.bonusLevel_equipment[kind] >= level; }

  const EquipmentId kind;
  const int64_t level;
};

}  // namespace

int64_t MaxBonusAdditionalLevel(const Main& main) {
  return main.S.unlockEquipmentLevelTo200 ? SECOND_MAX_LEVEL : FIRST_MAX_LEVEL;
}

Equipment::Equipment(Main& main, const EquipmentMasterData& a_data)
    : IReleaseComplete(main.S.released_equipment[a_data.kind], main.S.completed_equipment[a_data.kind]),
      kind(a_data.kind),
      data(a_data),
      InitCosts(main, a_data),
      Lottery(main, a_data),
      _main(main) {
  const auto from = [this](int64_t level) { return std::make_shared<FromBonusLevelCondition>(kind, level); };
  for (const auto& [level, growth] : data.passiveSkill) _passiveSkill.Add(LevelEffect(growth), from(level));
  for (const auto& [level, effect] : data.additionalEffects) _additionalEffects.Add(effect, from(level));
  main.effectCalculator->AddClient(*this, LevelEffectSummaryKind::equipment);
}

// ---- Forging

bool Equipment::IsMade() const { return _main.S.made_equipment[kind]; }

void Equipment::AddIngredients() {
  // Stops once forged: SubAll has emptied the deposits by then, and they would fill up again at
  // the player's cost.
  if (!IsMade()) InitCosts.AddAll();
}

bool Equipment::CanMake() const { return !IsMade() && InitCosts.Available(); }

void Equipment::Make() {
  if (!CanMake()) return;
  InitCosts.SubAll();
  _main.S.made_equipment[kind] = true;
  _main.log->Add(Sentence(DomainSentence::EquipForgeSentence, Name(kind)));
}

// ---- Experience

int64_t Equipment::PassiveSkillLevel() const { return _main.S.passiveSkillLevel_equipment[kind]; }
double Equipment::CurrentExp() const { return _main.S.exp_equipment[kind]; }
// Level 0 needs 100, level 1 needs 200 and level 9 needs 1000.
double Equipment::RequiredExp() const { return 100 * (static_cast<double>(PassiveSkillLevel()) + 1); }

void Equipment::AddExp(double exp) {
  if (IsMade()) _main.S.exp_equipment[kind] += exp;
}

void Equipment::PerformEquipAutomationSlot(double times) {
  if (_main.S.isAuto_equipment[kind]) {
    AddIngredients();
    // Before forging this adds nothing, as AddExp checks IsMade. With one upgrade bought, 6 times
    // give 6 * (1 + 1) = 12.
    AddExp(times * (1 + _main.S.purchasedNum_RubyItem[RubyItemKind::autoEquipExpPlus]));
  }
  constexpr int AtOnce = 100;
  // Runs without auto-training too, since this is where experience from fights turns into levels.
  // From level 0, 350 experience pays 100 and then 200, which leaves level 2 with 50 of the 300 it
  // needs.
  for (int i = 0; i < AtOnce && CurrentExp() >= RequiredExp(); ++i) {
    // Must come before the level goes up, or the next level's higher price would be taken.
    _main.S.exp_equipment[kind] -= RequiredExp();
    ++_main.S.passiveSkillLevel_equipment[kind];
  }
}

// Only whole slots count: 95 seconds give 9. They go in as one call, so the limit on levels
// applies to the whole absence.
void Equipment::GetOfflineBonus(float seconds) { PerformEquipAutomationSlot(std::trunc(seconds / 10)); }

// ---- Bonus levels

int64_t Equipment::BonusLevel() const { return _main.S.bonusLevel_equipment[kind]; }

int64_t Equipment::BonusLevelUpAmount() const {
  // Below 50, levels are bought singly. The maxed case also gives 1, which keeps a 0 from reaching
  // the cost calculations.
  if (BonusLevel() < FIRST_MAX_LEVEL || BonusLevelIsMaxed()) return 1;
  // At 195 of 200, a chosen amount of 10 is cut to 5.
  return std::min(BuyAmount(_main, BuyAmountEnum::equipment), MaxBonusAdditionalLevel(_main) - BonusLevel());
}

const std::vector<BulkDealingPtr>& Equipment::AdditionalLevelCosts() const {
  // From 50 to 199 the second price list applies, also while the maximum is still 50. At 200 it is
  // the first list again, but by then no level can be bought.
  const bool isPastTheEnd = BonusLevel() >= FIRST_MAX_LEVEL && BonusLevel() < SECOND_MAX_LEVEL;
  return isPastTheEnd ? data.bonusAdditionalLevel_costs : data.additionalLevel_costs;
}

bool Equipment::CanAdditionalLevelUp() const {
  const auto amount = static_cast<double>(BonusLevelUpAmount());
  return IsMade() && !Lottery.Animating() && !BonusLevelIsMaxed() &&
         std::ranges::all_of(AdditionalLevelCosts(),
                             [&](const BulkDealingPtr& cost) { return cost->CanPurchase(_main, amount); });
}

void Equipment::AdditionalLevelUp() {
  if (!CanAdditionalLevelUp()) return;
  // Read before the level changes, because both the amount and the choice of price list depend on
  // it.
  const int64_t amount = BonusLevelUpAmount();
  for (const BulkDealingPtr& cost : AdditionalLevelCosts())
    cost->CalculateExceptForValue(_main, cost->GetValue(_main) * static_cast<double>(amount));
  _main.S.bonusLevel_equipment[kind] += amount;
  Lottery.DoLotteryIfEmpty();
}

std::string Equipment::UnlockDetail() const {
  struct Line {
    int64_t level;
    std::string content;
  };
  std::vector<Line> lines;
  for (const auto& each : data.passiveSkill)
    lines.push_back({each.level, Name(OtherId(OtherKind::New_passive_skill))});
  for (const auto& each : data.additionalEffects)
    lines.push_back({each.level, Name(OtherId(OtherKind::New_additional_effect))});
  for (const int64_t level : data.randomAdditionalEffects)
    lines.push_back({level, Name(OtherId(OtherKind::New_random_additional_effect))});
  for (const auto& each : data.passiveSkillMultiplier) {
    lines.push_back({each.level, Name(OtherId(OtherKind::Passive_skill_multiplier)) + ": +" +
                                     FormatNumber(100 * each.value, "F0") + '%'});
  }
  // Stable, so that at equal levels the lines keep the order in which they were collected above.
  std::ranges::stable_sort(lines, {}, &Line::level);

  std::string text;
  for (const Line& line : lines) {
    // Level 0 needs no unlocking, and levels above the present maximum stay hidden: a line for 120
    // appears only once the maximum is 200.
    if (line.level == 0 || line.level > MaxBonusAdditionalLevel(_main)) continue;
    const std::string words =
        Sentence(Word("tooltipLevel"), _main.numbers.tDigit(static_cast<double>(line.level))) + " ... " +
        line.content;
    text = AddAfterEnter(text, BonusLevel() < line.level ? "<color=#707070ff>" + words + "</color>"
                                                         : words + Name(Word("released")));
  }
  return text;
}

// ---- Random effects

bool Equipment::RelotteryIsActive() const {
  // An empty list of random levels passes, so then the passive skills alone decide.
  return _passiveSkill.AllAreValid(_main) &&
         std::ranges::all_of(data.randomAdditionalEffects,
                             [this](int64_t level) { return BonusLevel() >= level; });
}

bool Equipment::CanReLottery() const {
  return RelotteryIsActive() && !Lottery.Animating() && data.ReLotteryCost.CanPurchase(_main, 1);
}

void Equipment::ReLottery() {
  if (!CanReLottery()) return;
  data.ReLotteryCost.Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::saved], 1);
  // Without this the next call would find the old effects still there.
  Lottery.Reset();
  Lottery.DoLotteryIfEmpty();
}

// ---- Effects

std::vector<AdditionalEffectId> Equipment::WholeAdditionalEffect() const {
  std::vector<AdditionalEffectId> effects;
  AddAdditionalEffects(effects);
  return effects;
}

void Equipment::AddAdditionalEffects(std::vector<AdditionalEffectId>& list) const {
  const auto add = [&](AdditionalEffectId effect) {
    // The default id stands for no effect and is left out, so the result can be shorter than the
    // lists it comes from.
    if (effect != AdditionalEffectId()) list.push_back(effect);
  };
  for (size_t i = 0; i < _additionalEffects.Count(); ++i)
    if (_additionalEffects.Valid(i, _main)) add(_additionalEffects[i]);
  std::ranges::for_each(Lottery.CurrentEffects(), add);
}

double Equipment::PassiveSkillMultiplier() const {
  float multiplier = 1;
  // Until the maximum is raised to 200, the multipliers don't count, whatever the bonus level.
  if (!_main.S.unlockEquipmentLevelTo200) return multiplier;
  for (const auto& each : data.passiveSkillMultiplier) {
    // The bonuses add up instead of multiplying: 0.5 and 0.25 give 1.75.
    if (BonusLevel() >= each.level) multiplier += each.value;
  }
  return multiplier;
}

std::string Equipment::PassiveSkillDetail() const {
  return Detail(_passiveSkill, _main, WholeLevel(), PassiveSkillMultiplier(), "\n");
}

std::vector<std::string> Equipment::Keywords() const {
  std::vector<std::string> keywords;
  for (size_t i = 0; i < _passiveSkill.Count(); ++i) {
    if (_passiveSkill.Valid(i, _main)) keywords.push_back(_passiveSkill[i].Keyword());
  }
  return keywords;
}

void Equipment::Highlight(Highlights& highlights) const {
  for (size_t i = 0; i < _passiveSkill.Count(); ++i) {
    if (_passiveSkill.Valid(i, _main)) _passiveSkill[i].Highlight(highlights, true);
  }
}

void Equipment::CalculateEffects() {
  // While main.equipments is null, the piece counts as not worn.
  if (_main.equipments && _main.equipments->party.Contains(kind.Order))
    Calculate(_passiveSkill, _main, WholeLevel(), PassiveSkillMultiplier());
}

// ---- Release

bool Equipment::Requires() const {
  return _main.S.unlocked_equipment[kind] || data.requireConditions.AnyAreTrue(_main, false);
}
void Equipment::ReleasedAction() {
  ReleaseAction(_main, kind, Name(kind), {}, DomainElement::party_equipment);
}

bool Equipment::CompleteCondition() const { return data.completeConditions.AnyAreTrue(_main, false); }
void Equipment::CompletedAction() { _main.releasables->Remove(kind); }
