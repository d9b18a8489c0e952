/*
 * Writes an ally's tooltips for the level-up page, the party lists and battle. The public Info
 * functions hand MakePopUpInfo a callback, so the text comes from the state at the time the
 * callback runs. Those callbacks hold references, so the game and the ally must outlive them; only
 * a battle unit is looked up again first. AddHead sets the title and the first words, and sections
 * then follow in the order they are added.
 */
#include "game/allies/AllyPopUp.h"

#include <algorithm>
#include <array>

#include "game/allies/Allies.h"
#include "game/battle/AdditionalEffects.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/party/Party.h"
#include "game/party/PartyScreenInfo.h"
#include "game/texts/Colors.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

constexpr OtherId StatusLabel(OtherKind::Status), PassiveSkillLabel(OtherKind::passive_skill_label),
    AdditionalEffectLabel(OtherKind::Additional_Effect), BattleEffectLabel(OtherKind::battleEffect_label),
    IntervalLabel(OtherKind::Interval_colon);

// Ties a stat to the training that raises it, which decides where a preview of further levels
// appears. The table below also sets the order of the lines in both StatusDetail functions.
struct StatusLine {
  StatusId status;
  AllyCostKind training;
};
constexpr StatusLine StatusLines[] = {{DomainStatus::maxHp, AllyCostKind::physical},
                                      {DomainStatus::attack, AllyCostKind::physical},
                                      {DomainStatus::defense, AllyCostKind::physical},
                                      {DomainStatus::m_attack, AllyCostKind::magical},
                                      {DomainStatus::m_defense, AllyCostKind::magical}};

std::string Whole(const Main& main, int64_t number) {
  return main.numbers.tDigit(static_cast<double>(number));
}

// 12.5(125%)
std::string StatText(const Main& main, const Ally& ally, StatusId status, double factor) {
  // The factor is a parameter so that a future level can be shown as well as the present one. A
  // base of 10 and a factor of 1.25 give the sample above.
  return main.numbers.tDigit(ally.BaseStats().Get(status) * factor, {.decimal_point = 1}) + '(' +
         main.numbers.tDigit(factor * 100, {.decimal_point = 1, .removeZero = true}) + "%)";
}

// With `next` further levels of `training`: also the stats after them.
std::string StatusDetail(const Main& main, const Ally& ally, AllyCostKind training = AllyCostKind::nothing,
                         int64_t next = 0) {
  std::string text;
  for (const StatusLine& line : StatusLines) {
    if (!text.empty()) text += '\n';
    text += Name(line.status) + " : " + StatText(main, ally, line.status, ally.GetFactor(line.status));
    // No line has `nothing` or `special` as its training, so these show the present stats alone.
    // With `physical` at level 20 and `next` at 5, the first three lines also show the stats at
    // level 25.
    if (line.training != training) continue;
    const double factor = ally.GetFactor(line.status, ally.LevelOf(training) + next);
    text += " > " + StatText(main, ally, line.status, factor);
  }
  return text;
}

void AddHead(const Main& main, const Ally& ally, std::string_view description, PopUp& popUp) {
  popUp.title = ConcatOnRightTop(ally.Name(), StarFromRarity(ally.Rank()), 14, 30);
  // An ally of the infinity kind gets a fixed word in place of his level, and no luck.
  const bool isInfinite = ally.data.levelUpPresenterKind == LevelUpPresenterKind::infinity;
  std::string facts =
      isInfinite ? Name(Word("levelMax")) : Sentence(Word("tooltipLevel"), Whole(main, ally.Level()));
  if (!isInfinite) {
    facts += Name(Word("comma")) + Name(SingleEffectId(SingleEffectKind::luck)) + ':' +
             main.numbers.tDigit(ally.GetLuck());
  }
  if (!ally.attributes().empty()) facts += Name(Word("comma")) + JoinNames(ally.attributes());
  popUp.words = AddAfterEnter(description, facts);
}

std::string CostDetail(const Main& main, const std::vector<BulkDealingPtr>& costs, int64_t steps) {
  std::string text;
  for (const BulkDealingPtr& cost : costs) {
    if (!cost->toDisplay) continue;
    const auto factor = static_cast<double>(steps);
    std::string line = cost->Detail(main, factor);
    // Each cost is tested by itself for the full number of steps, so only those that fall short
    // are coloured.
    if (!cost->CanPurchase(main, factor))
      line = std::string(Negative_colorcode_in_popup(main)) + line + "</color>";
    text = AddAfterEnter(text, line);
  }
  return text;
}

// The heading above the cost: while levels can be bought, and at the maximum.
struct NextStep {
  SentenceId open, done;
};
NextStep SentencesOf(AllyCostKind kind) {
  using enum SentenceKind;
  switch (kind) {
    case AllyCostKind::physical:
      return {PhysicalCostAllyNotCompleted, PhysicalCostAlly};
    case AllyCostKind::magical:
      return {MagicalCostAllyNotCompleted, MagicalCostAlly};
    case AllyCostKind::special:
      return {SpecialCostAllyNotCompleted, SpecialCostAlly};
    // Stands for `summon`. ApplyLevelUp handles `nothing` before it asks for a sentence.
    default:
      return {SummonCostAllyNotCompleted, SummonCostAlly};
  }
}

bool CanGrow(const Ally& ally, AllyCostKind kind) {
  // Summoning goes on after the highest level for as long as luck can rise. At level 100 of 100
  // with luck 2 of 5, `summon` can still grow, but a physical level of 100 can't.
  return ally.LevelOf(kind) < ally.MaxLevel() ||
         (kind == AllyCostKind::summon && ally.LuckLevel() < ally.data.MaxLuckLevel);
}

void AddCost(const Main& main, const Ally& ally, AllyCostKind kind, PopUp& popUp) {
  const bool isInfinite = ally.data.levelUpPresenterKind == LevelUpPresenterKind::infinity;
  // At least one step, so the price of the next one is shown even when it can't be paid. The
  // summon heading below still gives the true number, which may be 0.
  const int64_t affordable = ally.GetCanPurchase(kind), steps = std::max<int64_t>(affordable, 1);
  std::string cost =
      ally.CostOf(kind).empty() ? Name(Word("risesWithStory")) : CostDetail(main, ally.CostOf(kind), steps);
  // Training is capped by the ally's own level: with both at 40, no payment helps until the level
  // rises. The hint about summoning is added only if his data has a summon cost.
  if (!isInfinite && kind != AllyCostKind::summon && ally.LevelOf(kind) >= ally.Level()) {
    cost = AddAfterEnter(cost, Sentence(Word("levelComesFirst"), Whole(main, ally.Level())));
    if (!ally.data.summonCost.empty()) cost = AddAfterEnter(cost, Name(Word("summonRaisesLevel")));
  }
  popUp.AddSection(
      Sentence(SentencesOf(kind).open, Whole(main, kind == AllyCostKind::summon ? affordable : steps)),
      std::move(cost));
}

void ApplyLevelUp(const Main& main, const Ally& ally, bool ofAll, PopUp& popUp) {
  const bool isInfinite = ally.data.levelUpPresenterKind == LevelUpPresenterKind::infinity;
  // Infinity allies show their special level whatever the pointer was on. `nothing` leads to the
  // list of all costs, and it can also come from currentCostKind.
  const AllyCostKind kind = isInfinite ? AllyCostKind::special
                            : ofAll    ? AllyCostKind::nothing
                                       : main.allies->currentCostKind;
  const bool canGrow = kind != AllyCostKind::nothing && CanGrow(ally, kind);
  // Used only where `canGrow` holds, so its value for `nothing` has no effect.
  const int64_t steps = std::max<int64_t>(ally.GetCanPurchase(kind), 1);

  AddHead(main, ally, Description(ally.kind), popUp);
  if (!isInfinite) {
    popUp.words = AddAfterEnter(popUp.words, ally.ConditionDetail());
    popUp.AddSection(Name(Word("statsAndShare")),
                     canGrow ? StatusDetail(main, ally, kind, steps) : StatusDetail(main, ally));
  }
  // Passive effects follow the special level, so only that kind of purchase gets a preview of
  // them, from `level` to `level + steps`.
  const int64_t level = ally.LevelOf(AllyCostKind::special);
  const std::string passive = canGrow && kind == AllyCostKind::special
                                  ? NextDetail(ally.passiveSkill(), main, level, level + steps, 1)
                                  : Detail(ally.passiveSkill(), main, level, 1, "\n");
  popUp.AddSection(Name(PassiveSkillLabel),
                   isInfinite ? passive : AddAfterEnter(passive, ally.GetUnlessJoiningSentence()));
  popUp.AddSection(Name(AdditionalEffectLabel),
                   main.additionalEffects->GetAllNameOrIcon(ally.additionalEffects()));
  if (canGrow) {
    AddCost(main, ally, kind, popUp);
  } else if (kind == AllyCostKind::nothing) {
    using enum AllyCostKind;
    std::string costs;
    // Only what can be bought now is listed, each kind for its own number of steps. The kinds are
    // priced separately, so together they may cost more than the player has.
    for (const AllyCostKind each : {summon, physical, magical, special})
      if (ally.CanPurchase(each))
        costs = AddAfterEnter(costs, CostDetail(main, ally.CostOf(each), ally.GetCanPurchase(each)));
    popUp.AddSection(Name(DomainOther::costLabel), std::move(costs));
  } else if (!isInfinite) {
    // The chosen kind is at its maximum. An infinity ally in that state gets no cost section.
    popUp.AddSection(Sentence(SentencesOf(kind).done), Name(DomainOther::Completed_exclamation));
  }
}

// "Blow", what it does, what it costs and how long it takes.
std::string SkillDetail(const Main& main, const ISkill& skill) {
  std::string text = skill.Name();
  for (const std::string& line : {skill.CostDetail(main), skill.EffectDetail(main)})
    text = AddAfterEnter(text, line);
  return text + '\n' + Name(IntervalLabel) + DoubleTimeToDate(skill.Interval(), 1);
}

const ::PreferredSkill* Taught(const Main& main, AllyId kind) {
  const ::PreferredSkill* const skill = (*main.skills)[main.S.preferredSkills_ally[kind]];
  // An assigned skill counts only if its row exists and yields a skill, so callers may use
  // GetSkill() without testing it again.
  return skill && skill->GetSkill() ? skill : nullptr;
}

void ApplyParty(const Main& main, const Ally& ally, std::optional<PartyScreenInfo> mode, PopUp& popUp) {
  AddHead(main, ally, Description(ally.kind), popUp);
  for (const std::string& line : {ally.ConditionDetail(), ally.GetUnlessJoiningSentence()})
    popUp.words = AddAfterEnter(popUp.words, line);
  // A squad's tooltip has no mode and never says this. Otherwise it concerns only a free ally for
  // whom there is no place.
  if (mode && main.party->IsFree(ally.kind) && !main.party->CanAdd(ally.kind))
    popUp.words = AddAfterEnter(popUp.words, Name(Word("partyFull")));

  // By default the effects of skill and equipment together. In skill mode only those of the
  // assigned skill are shown, or the empty list, which is static so that the pointer stays valid
  // after the block.
  const AdditionalEffects::List* gifts = &ally.additionalEffects();
  // An empty `mode` compares unequal to any value, so a squad's tooltip takes the other branch,
  // with stats and passive effects.
  if (mode == PartyScreenInfo::skill) {
    static const AdditionalEffects::List none;
    popUp.AddSection(Name(DomainOther::Default_Skill), SkillDetail(main, *ally.defaultSkill));
    const ::PreferredSkill* const taught = Taught(main, ally.kind);
    if (taught) popUp.AddSection(Name(DomainOther::Assigned_Skill), SkillDetail(main, *taught->GetSkill()));
    gifts = taught ? &taught->data.additionalEffects : &none;
  } else {
    popUp.AddSection(Name(Word("statsAndShare")), StatusDetail(main, ally));
    std::string passive = Detail(ally.passiveSkill(), main, ally.LevelOf(AllyCostKind::special), 1, "\n");
    for (const IGear* gear : main.allies->gear)
      passive = CombineWithHorizontalLine({passive, gear->PassiveSkillDetail(ally.kind)});
    popUp.AddSection(Name(PassiveSkillLabel), std::move(passive));
  }
  popUp.AddSection(Name(AdditionalEffectLabel), main.additionalEffects->GetAllNameOrIcon(*gifts));
}

}  // namespace

std::shared_ptr<const IPopUpInfo> LevelUpInfo(Main& main, Ally& ally, bool ofAll) {
  return MakePopUpInfo([&main, &ally, ofAll](PopUp& popUp) { ApplyLevelUp(main, ally, ofAll, popUp); },
                       [&ally](Highlights& highlights) { ally.Highlight(highlights); });
}

std::shared_ptr<const IPopUpInfo> PartyInfo(Main& main, Ally& ally, std::optional<PartyScreenInfo> mode) {
  return MakePopUpInfo([&main, &ally, mode](PopUp& popUp) { ApplyParty(main, ally, mode, popUp); },
                       [&ally](Highlights& highlights) { ally.Highlight(highlights); });
}

// The battle is bound now, while the unit exists. The callback then compares only the unit's
// address with the battle's present allies before it reads anything from the unit; if it isn't
// found, the pop-up is left as it was.
std::shared_ptr<const IPopUpInfo> BattleInfo(Main& main, const AllyBattleUnit& unit) {
  return MakePopUpInfo([&main, &battle = unit.battle, &unit](PopUp& popUp) {
    // The unit may have gone with its run.
    const auto& party = battle.Allies();
    if (std::ranges::find(party, &unit) == party.end()) return;
    const Ally* const ally = (*main.allies)[unit.AllyId];
    if (!ally) return;
    AddHead(main, *ally, unit.Description(), popUp);
    popUp.AddSection(Name(StatusLabel), StatusDetail(unit));
    const ::PreferredSkill* const taught = Taught(main, ally->kind);
    popUp.AddSection(Name(DomainOther::Default_Skill), ally->defaultSkill->Name());
    popUp.AddSection(Name(DomainOther::Assigned_Skill), taught ? taught->GetSkill()->Name() : std::string());
    popUp.AddSection(Name(BattleEffectLabel), AddAfterEnter(unit.attack_battleEffects.Detail(main),
                                                            unit.defense_battleEffects.Detail(main)));
    popUp.AddSection(Name(AdditionalEffectLabel),
                     main.additionalEffects->GetAllNameOrIcon(unit.additionalEffects));
  });
}

std::string StatusDetail(const BattleUnit& unit) {
  std::array<double, std::size(StatusLines)> values;
  std::ranges::transform(StatusLines, values.begin(),
                         [&](const StatusLine& line) { return unit.GetStats(line.status); });
  const auto [weakest, strongest] = std::ranges::minmax(values);
  // A stat is coloured only if no other has the same value. For 50, 8, 8, 20 and 12, the 50 gets
  // the strong colour, but neither 8 gets the weak one. Five equal stats all stay normal.
  const auto isOnly = [&](double value) { return std::ranges::count(values, value) == 1; };

  std::string text;
  for (size_t i = 0; i < values.size(); ++i) {
    const double value = values[i];
    const std::string_view color = !isOnly(value)       ? NormalColor_Battle
                                   : value == strongest ? StrongColor_Battle(unit.main)
                                   : value == weakest   ? WeakColor_Battle(unit.main)
                                                        : NormalColor_Battle;
    if (!text.empty()) text += '\n';
    text.append(Name(StatusLines[i].status)).append(" : <color=").append(color).append(">");
    text += unit.main.numbers.tDigit(value, {.decimal_point = 1}) + "</color>";
  }
  return text;
}
