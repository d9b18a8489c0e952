/*
 * Checks how bonuses become the numbers that the game uses. Effects report to groups
 * (LevelEffectSummary) or are applied to an IEffectDealingSummary; these feed terms into Stats,
 * which adds the additive terms, multiplies the result by the factors and keeps it until the next
 * recalculation. Tests therefore change something, then call Calculate or Latch or let a second
 * pass with Play, and only then read a value. The other tests cover single effects and their
 * texts, the numbering and order of effect kinds, and the list of releases.
 */
#include "game/stats/Stats.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "engine/DateTime.h"
#include "game/conditions/ConditionalList.h"
#include "game/notices/Releasables.h"
#include "game/numbers/CalculateMethod.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffect.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/MainStatistics.h"
#include "game/stats/StatsFactorRegister.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/HardmodeRestrictionKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/StatisticsKind.h"
#include "kinds/generated/StatsFactorKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Game.h"

using enum MultipleEffectKind;
using testing::EndsWith;

namespace {

constexpr StatsType Adds = StatsType::Additive;
constexpr StatsType Multiplies = StatsType::Multiplicative;

constexpr int Index(auto kind) { return static_cast<int>(kind); }
constexpr EffectKind Luck = EffectKind::Single(SingleEffectKind::luck);
constexpr EffectKind LoopSpeed = EffectKind::Single(SingleEffectKind::loop_speed);
constexpr EffectKind GoldMax = EffectKind::Multiple(m_resource_max, Index(ResourceKind::gold));
constexpr EffectKind AttackPower = EffectKind::Multiple(m_status, Index(StatusKind::attack));

// An effect that grows by `amount` with each level.
EffectGrowth PerLevel(const EffectKind& kind, StatsType type, double amount) {
  // The last argument of LinearMethod is the gain per level, and the rest is zero. An amount of 3
  // at level 10 gives 30.
  return {{kind, type}, std::make_shared<LinearMethod>(0, 0, amount)};
}

// The owner of some effects, with a level.
struct Owner : ILevelEffectClient {
  // The effects have to be complete before AddClient makes the owner known to the calculator.
  Owner(Game& game, LevelEffectSummaryKind itsGroup, int64_t itsLevel,
        const std::vector<EffectGrowth>& growths)
      : main(*game), group(itsGroup), level(itsLevel) {
    for (const EffectGrowth& growth : growths) effects.emplace_back(growth);
    main.effectCalculator->AddClient(*this, group);
  }
  // The calculator refers to this object, so it must be taken off the list before it dies. An
  // Owner therefore has to be declared after its Game.
  ~Owner() override { main.effectCalculator->RemoveClient(*this, group); }

  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(effects, summary); }
  void ResetEffects() override { Reset(effects); }
  void CalculateEffects() override { Calculate(effects, main, level, factor ? factor() : 1); }

  Main& main;
  LevelEffectSummaryKind group;
  int64_t level;
  std::vector<LevelEffect> effects;
  // Read anew in each calculation, so a factor can depend on the current state of the game.
  // Without one the effects count once.
  std::function<double()> factor;
};

std::vector<std::string> TermNames(const Main& main, const EffectKind& kind, StatsType type) {
  std::vector<std::string> names;
  for (const Stats::Term& term : main.stats->Terms(kind, type)) names.push_back(term.name);
  return names;
}

}  // namespace

TEST(Stats, ANewGameHasTheDefaultValues) {
  Game game;
  const Stats& stats = *game->stats;
  using enum SingleEffectKind;
  EXPECT_EQ(stats.Value(habit_effi), 1);
  EXPECT_EQ(stats.Value(sacred_ritual_exp_base), 4);
  EXPECT_EQ(stats.Value(luck), 0);
  // A sum starts at 0 but a product at 1, so a speed without bonuses leaves things as they are.
  EXPECT_EQ(stats.MulValue(loop_speed), 1);
  EXPECT_EQ(stats.Value(m_status, Index(StatusKind::maxHp)), 10);
  EXPECT_EQ(stats.Value(m_slot_num, Index(SlotKind::questSlot)), 2);
  EXPECT_EQ(stats.Value(m_loop_speed, 5), 1);
  std::vector<EffectKind> shown;
  // Starts at 1 because 0 is the number for no effect.
  for (int number = 1; number < EffectKindCount; ++number)
    if (stats.ToShowInList(EffectKindOf(number))) shown.push_back(EffectKindOf(number));
  // The two exceptions depend on experience and on time.
  EXPECT_EQ(shown, (std::vector{EffectKind::Single(sacred_ritual), EffectKind::Single(dark_ritual),
                                EffectKind::Single(reincarnation)}));
}

TEST(Stats, ValuesAreRecalculatedOnceASecond) {
  Game game;
  double rain = 2;
  // `rain` is captured by reference, so that the test can change the source without registering it
  // again.
  game->stats->Register(AttackPower, {OtherKind::Rank, Adds, [&](const Main&) { return rain; }});
  // One number may depend on another that comes later in the list.
  game->stats->Register(Luck, {"Strength", Adds, [](const Main& main) {
                                 return main.stats->Value(m_status, Index(StatusKind::attack));
                               }});
  game.Play(1.1);
  // The 2 of the new term come on top of the default attack of 10.
  EXPECT_EQ(game->stats->Value(AttackPower), 12);
  rain = 5;
  // Reading returns the stored result. The changed source counts from the next recalculation on.
  EXPECT_EQ(game->stats->Value(AttackPower), 12);
  game.Play(1);
  EXPECT_EQ(game->stats->Value(AttackPower), 15);
  // Luck has to follow the new attack of 15 in the same pass. Taking the stored value would give
  // 12, a second late.
  EXPECT_EQ(game->stats->Value(Luck), 15);
}

TEST(Stats, EffectsOfOneGroupAddUpAndGroupsMultiply) {
  Game game;
  const double purse = game->stats->Value(GoldMax);
  Owner companion(game, LevelEffectSummaryKind::ally, 10,
                  {PerLevel(LoopSpeed, Multiplies, 0.02), PerLevel(GoldMax, Adds, 3)});
  Owner title(game, LevelEffectSummaryKind::title, 1, {PerLevel(LoopSpeed, Multiplies, 1)});
  {
    Owner guest(game, LevelEffectSummaryKind::ally, 1, {PerLevel(LoopSpeed, Multiplies, 0.3)});
    // Adding a client twice must not count it twice: the sum would be 0.8 instead of 0.5.
    game->effectCalculator->AddClient(guest, LevelEffectSummaryKind::ally);  // added already
    game->effectCalculator->Calculate();
    // Within the ally group 10 levels of 0.02 and one of 0.3 add up to 0.5, a factor of 1.5. The
    // title is a group of its own and doubles that.
    EXPECT_DOUBLE_EQ(game->stats->MulValue(LoopSpeed), 1.5 * 2);
    EXPECT_EQ(game->stats->Value(GoldMax), purse + 30);
    EXPECT_EQ(TermNames(*game, LoopSpeed, Multiplies),
              (std::vector{Name(OtherId(OtherKind::Ally)), Name(ElementId(ElementKind::title_party))}));
  }
  game->effectCalculator->Calculate();
  // The guest left its group at the end of the block, so 0.2 remains of the ally bonus.
  EXPECT_DOUBLE_EQ(game->stats->MulValue(LoopSpeed), 1.2 * 2);
  // The share of the allies is given as the bonus, 0.2, and not as the factor 1.2.
  EXPECT_DOUBLE_EQ(ShareOf(*game, StatsFactorKind::ally, {LoopSpeed, Multiplies}), 0.2);
}

TEST(Stats, AGroupOfEffectsSeesTheResultsOfEarlierGroups) {
  Game game;
  Owner resource(game, LevelEffectSummaryKind::resource, 1, {PerLevel(Luck, Adds, 100)});
  Owner routine(game, LevelEffectSummaryKind::energy_routine, 1, {PerLevel(AttackPower, Adds, 1)});
  Owner companion(game, LevelEffectSummaryKind::ally, 1, {PerLevel(Luck, Adds, 7)});
  // Makes the attack bonus as large as the luck known at that moment, which reveals when this
  // group is calculated.
  routine.factor = [&] { return game->stats->Value(Luck); };
  // Attack is 10 plus a luck of 7: the ally group comes before the routine and the resource group
  // after it. Repeating the calculation must change nothing. If luck from the last pass were left
  // over, attack would become 117 in the second round.
  for (int i = 0; i < 3; ++i) {
    game->effectCalculator->Calculate();
    EXPECT_EQ(game->stats->Value(AttackPower), 17);
    EXPECT_EQ(game->stats->Value(Luck), 107);
  }
}

TEST(Stats, AnExceptionInOneEffectDoesntChangeTheOthers) {
  Game game;
  Owner broken(game, LevelEffectSummaryKind::ally, 1, {PerLevel(Luck, Adds, 1)});
  Owner sound(game, LevelEffectSummaryKind::ally, 1, {PerLevel(Luck, Adds, 7)});
  broken.factor = []() -> double { throw std::runtime_error("no such level"); };
  game->stats->Register(AttackPower,
                        {"Mistake", Adds, [](const Main&) -> double { throw std::runtime_error("?"); }});
  // Neither exception may leave the recalculation. The broken effect and the mistaken term count
  // as nothing, while the sound effect and the base value stay.
  game.Play(1.1);
  EXPECT_EQ(game->stats->Value(Luck), 7);
  EXPECT_EQ(game->stats->Value(AttackPower), 10);
}

TEST(Stats, AStatusEffectAppliesToAllFiveStatuses) {
  Game game;
  const EffectKind status = EffectKind::Single(SingleEffectKind::status);
  (*game->effectDealings)[EffectDealingSummaryKind::upgradeAction].ApplyEffect(status, Adds, true, 4);
  (*game->effectDealings)[EffectDealingSummaryKind::saved].ApplyEffect(status, Adds, true, 1);
  Owner companion(game, LevelEffectSummaryKind::ally, 1, {PerLevel(status, Multiplies, 1)});
  game->effectCalculator->Calculate();
  for (StatusId id : StatusId::All()) {
    const bool isMeant = id.Order >= Index(StatusKind::maxHp) && id.Order <= Index(StatusKind::m_defense);
    const double before = id == StatusKind::interval ? 1 : 0;
    // The two sources add 4 and 1 to the base of 10, and the ally doubles the 15. Statuses outside
    // the range from maxHp to m_defense keep their defaults.
    EXPECT_EQ(game->stats->Value(m_status, id.Order), isMeant ? 30 : before) << id.Name();
  }
}

TEST(Stats, AHardModeSwitchesAGroupOff) {
  Game game;
  // A group built by hand, outside the calculator, so the steps of a recalculation have to be done
  // by hand as well.
  LevelEffectSummary group(*game, {"Herbs", 500}, DomainHardmodeRestriction::noAlchemy);
  std::vector<LevelEffect> effects;
  effects.emplace_back(PerLevel(LoopSpeed, Multiplies, 0.5));
  BindEffect(effects, group);
  const auto recalculate = [&](HardmodeKind running) {
    game->S.hardmodeSave_true.currentHardmode = running;
    // The restrictions are read from a cache, so a changed mode counts only after this call.
    game->hardmodeRestrictions->UpdateCache();
    // Effects and group are emptied before the new calculation, or its amounts would come on top
    // of the last ones. Latch comes last and makes the total readable.
    Reset(effects);
    group.Clear();
    Calculate(effects, *game, 1, 1);
    game->stats->Latch();
    return game->stats->MulValue(LoopSpeed);
  };
  EXPECT_EQ(recalculate(HardmodeKind::noAlchemyA), 1);
  EXPECT_EQ(group.Detail(), "Hard mode: No alchemy");
  // A different hard mode leaves the group alone, and the bonus returns without binding anything
  // again.
  EXPECT_EQ(recalculate(HardmodeKind::noGreedA), 1.5);
}

// Such rewards aren't in the save. After a load their features apply them again, as often as they were given.
TEST(Stats, BonusesAreTheSameAfterAHundredReloads) {
  Game game;
  struct Reward {
    EffectDealingSummaryKind destination;
    EffectId effect;
    double value;
    int given = 0;
  };
  // The fixed seed makes the sequence the same in each run, so a failure can be repeated.
  std::mt19937 dice(7);
  std::vector<Reward> rewards;
  for (int i = 0; i < 300; ++i) {
    const auto destination = static_cast<EffectDealingSummaryKind>(1 + dice() % 7);
    const EffectKind kind = i % 3 ? LoopSpeed : GoldMax;
    // Thousandths mostly have no exact binary form, so a plain running sum would depend on the
    // order of its additions.
    rewards.push_back(
        {destination, {kind, i % 2 ? Adds : Multiplies}, static_cast<double>(1 + dice() % 999) / 1000});
  }
  const auto give = [&](const Reward& reward, int times) {
    (*game->effectDealings)[reward.destination].ApplyEffect(reward.effect.EffectType, reward.effect.Stats,
                                                            true, reward.value, times);
  };
  const auto values = [&] {
    // Calculates first, so that the values reflect the rewards just given.
    game->effectCalculator->Calculate();
    return std::array{game->stats->Value(GoldMax), game->stats->AddValue(LoopSpeed),
                      game->stats->MulValue(LoopSpeed)};
  };

  for (int reload = 0; reload < 100; ++reload) {
    for (int i = 0; i < 30; ++i) {
      Reward& reward = rewards[dice() % rewards.size()];
      const int times = 1 + static_cast<int>(dice() % 10);
      give(reward, times);
      // Remembers how often the reward was given in total. Giving it 3 and later 5 times has to
      // equal giving it 8 times at once after the reload.
      reward.given += times;
      (*game->effectDealings)[EffectDealingSummaryKind::saved].ApplyEffect(GoldMax, Adds, i % 2 == 0, 0.1);
    }
    const auto before = values();
    game.Reload();
    // Applies the rewards in list order and in one go, unlike the random portions before. The
    // effects applied to `saved` aren't repeated, because they come back with the save.
    for (const Reward& reward : rewards)
      if (reward.given) give(reward, reward.given);
    // Compares exactly, without tolerance: the smallest rounding difference would grow from reload
    // to reload. The first failure ends the test.
    ASSERT_EQ(values(), before) << "reload " << reload;
  }
}

TEST(Stats, SavedEffectsLastForeverOrForThisLife) {
  Game game;
  IEffectDealingSummary& saved = (*game->effectDealings)[EffectDealingSummaryKind::saved];
  saved.ApplyEffect(LoopSpeed, Multiplies, true, 0.5);
  saved.ApplyEffect(LoopSpeed, Multiplies, false, 1);
  // The permanent 0.5 gives 1.5 and the 1 of this life gives 2. They multiply to 3, which for this
  // source is the whole factor.
  EXPECT_EQ(ShareOf(*game, StatsFactorKind::save, {LoopSpeed, Multiplies}), 3);
  game.Reload();
  EXPECT_EQ(game->stats->MulValue(LoopSpeed), 3);

  game->SR = {};  // a life ends
  game.Reload();
  // The effect of the ended life is gone, and the permanent factor is what remains.
  EXPECT_EQ(game->stats->MulValue(LoopSpeed), 1.5);
  EXPECT_EQ(TermNames(*game, LoopSpeed, Multiplies), std::vector{Name(OtherId(OtherKind::Other))});
}

TEST(Stats, TermsExplainEveryValue) {
  Game game;
  game->S.current_resource[ResourceKind::exp] = 1000;
  game->S.purchasedNum_RubyItem[RubyItemKind::questSlot] = 2;
  game->S.will_ability_sum_level = 81;
  std::mt19937 dice(3);
  // Scatters effects over sources and kinds. The amount 0.25 is exact in binary, so the sums below
  // can be compared without tolerance.
  for (int i = 0; i < 400; ++i) {
    (*game->effectDealings)[EffectDealingSummaryId(static_cast<int>(dice() % 11))].ApplyEffect(
        EffectKindOf(1 + static_cast<int>(dice() % (EffectKindCount - 1))), i % 2 ? Adds : Multiplies, true,
        0.25);
  }
  game->effectCalculator->Calculate();
  for (int number = 1; number < EffectKindCount; ++number) {
    const EffectKind kind = EffectKindOf(number);
    double sum = 0, product = 1;
    for (const Stats::Term& term : game->stats->Terms(kind, Adds)) sum += term.value;
    for (const Stats::Term& term : game->stats->Terms(kind, Multiplies)) product *= term.value;
    // The terms are what a breakdown shows, so they have to account for the value completely: a
    // sum from 0 for the additive ones and a product from 1 for the factors.
    EXPECT_EQ(sum, game->stats->AddValue(kind)) << kind.ID();
    EXPECT_EQ(product, game->stats->MulValue(kind)) << kind.ID();
  }
  // Two slots from the start and two purchased.
  EXPECT_EQ(game->stats->AddValue(m_slot_num, Index(SlotKind::questSlot)), 4);
}

TEST(Stats, BreakdownsShowTheirTermsInOneColumn) {
  Game game;
  Stats& stats = *game->stats;
  const auto name = [](auto id) { return Name(AnyId(Id(id))); };
  EXPECT_EQ(stats.Detail(SingleEffectKind::habit_effi), "");  // the default value has no breakdown

  stats.Register(SingleEffectKind::habit_effi, {"Sleep", Adds, [](const Main&) { return 0.5; }, 1});
  stats.Register(SingleEffectKind::habit_effi, {"Hope", Multiplies, [](const Main&) { return 3; }});
  stats.Latch();
  // Builds a line as the breakdown does: the sign gets a fixed width, so that the values stand
  // below each other whatever the sign.
  const auto line = [](std::string_view label, std::string_view sign, std::string_view value) {
    return JoinCenter(label, "<mspace=1.0em>" + std::string(sign) + "</mspace>" + std::string(value)) + "\n";
  };
  // The base of 1 and the 0.5 make 1.5, and the factor 3 gives 4.5. Sums have one decimal here and
  // factors three.
  EXPECT_EQ(stats.Detail(SingleEffectKind::habit_effi),
            "<align=center>[ " + name(SingleEffectKind::habit_effi) + " ]</align>\n" +
                line(name(OtherKind::Base), "+", "1.0") + line("Sleep", "+", "0.5") +
                line("Hope", "x", "3.000") + JoinCenterWithSpace(name(OtherKind::Total), "4.5"));

  // A pure factor has no sum to show.
  stats.Register(LoopSpeed, {"Wind", Multiplies, [](const Main&) { return 1.2; }});
  stats.Latch();
  EXPECT_EQ(stats.Detail(SingleEffectKind::loop_speed),
            "<align=center>[ " + name(SingleEffectKind::loop_speed) + " (x) ]</align>\n" +
                line("Wind", "x", "1.200") +
                JoinCenter(name(OtherKind::Total), "<mspace=1.0em>x</mspace>1.200"));
}

TEST(LevelEffect, AnAllysEffectWorksWhileHeIsInTheParty) {
  Game game;
  const AllyId friendOfGold(3);
  // The gift has two growing parts: 1 per level of its owner and 0.25 per special level of the
  // ally. At level 10 and special level 3 that is 10 x 0.75 = 7.5, and at level 20 it is 15.
  LevelEffect gift = LevelEffect::AddedByAlly(friendOfGold, std::make_shared<LinearMethod>(0, 0, 0.25),
                                              PerLevel(GoldMax, Adds, 1));
  game->S.specialLevels_ally[friendOfGold] = 3;
  gift.Calculate(*game, 10, 1);
  EXPECT_EQ(gift.Value(), 0);
  // An effect that isn't active has no text either, so a list doesn't show a bonus of zero.
  EXPECT_EQ(gift.Detail(*game, 10, 1), "");

  game->S.currentPartyAllyKinds.push_back(friendOfGold);
  gift.Calculate(*game, 10, 1);
  EXPECT_EQ(gift.Value(), 7.5);
  EXPECT_EQ(gift.Detail(*game, 10, 1),
            "<b>" + LabelToString(GoldMax) + " : +7.5 (" + Name(friendOfGold) + ")</b>");
  EXPECT_THAT(gift.NextDetail(*game, 10, 20, 1),
              EndsWith("+7.5 => +15.0 ( " + Name(friendOfGold) + " )</b>"));
}

TEST(LevelEffect, AScenariosEffectWorksAfterItsFirstClear) {
  Game game;
  LevelEffect gift = LevelEffect::AddedByVarnel(VarnelId(2), PerLevel(GoldMax, Adds, 1));
  gift.Calculate(*game, 10, 1);
  EXPECT_EQ(gift.Value(), 0);
  game->S.clearNum_varnel[VarnelId(2)] = 1;
  gift.Calculate(*game, 10, 2);
  // Level 10 and the factor 2 passed by the caller give 20.
  EXPECT_EQ(gift.Value(), 20);
}

TEST(LevelEffect, AppliesItsConditionAndFactor) {
  Game game;
  EffectGrowth growth = PerLevel(LoopSpeed, Multiplies, 0.1);
  growth.condition = [](const Main& main) { return main.SR.rank > 0; };
  // Belongs to the growth itself and multiplies in addition to the factor given to Calculate: 0.1
  // x 1 x 2 is 0.2, shown as 20%.
  growth.factor = [](const Main&) { return 2; };
  LevelEffect effect(growth);
  effect.Calculate(*game, 1, 1);
  EXPECT_EQ(effect.Value(), 0);
  EXPECT_EQ(effect.Detail(*game, 1, 1), "");
  // The label stays available while the condition fails, unlike the detail.
  EXPECT_EQ(effect.LabelToString(), LabelToString(LoopSpeed));
  game->SR.rank = 1;
  effect.Calculate(*game, 1, 1);
  EXPECT_EQ(effect.Value(), 0.2);
  EXPECT_THAT(effect.Detail(*game, 1, 1), EndsWith(" : +20.0%"));
}

TEST(LevelEffect, ListsHideEffectsOnUnreleasedContent) {
  Game game;
  const EffectKind secret = EffectKind::Multiple(m_loop_speed, 5);
  std::vector<LevelEffect> effects;
  effects.emplace_back(PerLevel(Luck, Adds, 1));
  effects.emplace_back(PerLevel(secret, Multiplies, 1));
  const std::string hint = Name(SentenceId(SentenceKind::ThisHasEffectsAboutLockedContents));
  const std::string luck = LabelToString(Luck);
  // The hidden effect isn't named. One hint at the end stands for it, so the player learns that
  // there is more but not what.
  EXPECT_EQ(Detail(effects, *game, 3, 1, "; "), luck + " : +3.0; " + hint);
  // With nothing else to show, the hint stands alone and without a separator.
  EXPECT_EQ(Detail(std::span(effects).subspan(1), *game, 3, 1, "; "), hint);
  EXPECT_EQ(NextDetail(effects, *game, 3, 4, 1), luck + " : +3.0 => +4.0\n" + hint);
  // The index of this effect is the number of the loop action, so releasing that action reveals
  // the line.
  game->SR.released_loop[LoopId(5)] = true;
  EXPECT_THAT(Detail(effects, *game, 3, 1, "\n"), EndsWith(" : +300.0%"));
}

TEST(LevelEffect, OnlyEffectsWhoseConditionIsMetCount) {
  Game game;
  ConditionalList<LevelEffect> effects;
  effects.Add(LevelEffect(PerLevel(Luck, Adds, 1)), std::make_shared<TrueCondition>());
  effects.Add(LevelEffect(PerLevel(Luck, Adds, 10)), std::make_shared<FalseCondition>());
  LevelEffectSummary& summary = game->effectCalculator->Get(LevelEffectSummaryKind::equipment);
  BindEffect(effects, summary);
  Calculate(effects, *game, 2, 1);
  // Level 2 gives 2 from the first effect. The second would add 20, but its condition isn't met.
  EXPECT_EQ(summary.Value({Luck, Adds}), 2);
  EXPECT_EQ(Detail(effects, *game, 2, 1, "\n"), LabelToString(Luck) + " : +2.0");
  Reset(effects);
  summary.Clear();  // a recalculation does both
  UnbindEffect(effects, summary);
  EXPECT_EQ(summary.Value({Luck, Adds}), 0);
}

TEST(LevelEffect, DescribesTheEffectsThatItAddsToAResource) {
  Game game;
  LevelEffect gift = LevelEffect::AddResourceEffectFake(
      ResourceKind::gold, {PerLevel(Luck, Adds, 1), PerLevel(LoopSpeed, Multiplies, 1)});
  EXPECT_EQ(gift.Detail(*game, 1, 1),
            Sentence(SentenceId(SentenceKind::Add_Effects_to_XXX), Name(ResourceId(ResourceKind::gold))) +
                "\n - " + LabelToString(Luck) + "\n - " + LabelToString(LoopSpeed));
  // This effect serves as a description: calculating it gives no value of its own.
  gift.Calculate(*game, 1, 1);
  EXPECT_EQ(gift.Value(), 0);
}

TEST(EffectDealings, EffectsOfThisLifeMultiplyPermanentOnes) {
  Game game;
  IEffectDealingSummary& actions = (*game->effectDealings)[EffectDealingSummaryKind::instantAction];
  actions.ApplyEffect(LoopSpeed, Multiplies, true, 0.1);
  actions.ApplyEffect(LoopSpeed, Multiplies, false, 0.1);
  // Permanent effects and those of this life are summed separately and then multiplied: 1.1 x 1.1.
  // A common sum would give 1.2.
  EXPECT_DOUBLE_EQ(actions.GetValue(LoopSpeed, Multiplies), 1.21);
  actions.ApplyEffect(LoopSpeed, Multiplies, true, 0.4);
  // The new permanent 0.4 joins the earlier 0.1, so the permanent factor is 1.5, while this life's
  // stays at 1.1.
  EXPECT_DOUBLE_EQ(actions.GetValue(LoopSpeed, Multiplies), 1.5 * 1.1);
  actions.ApplyEffect(Luck, Adds, true, 5);
  const std::string speed = "-" + LabelToString(LoopSpeed) + " : ";
  // The two parts of the speed get a line each, the permanent one first.
  EXPECT_EQ(actions.GetSummary("\n"),
            "-" + LabelToString(Luck) + " : +5.0\n" + speed + "+50.0%\n" + speed + "+10.0%");
}

TEST(Stats, StatisticsSummaryCoversAllLives) {
  Game game;
  Save& S = game->S;
  // Takes the current time as an argument, so the durations below don't depend on the day of the
  // run.
  const auto lines = [&] { return StatisticsSummary(*game, DateTime(2026, 3, 5, 12), "=", "\n"); };
  const DateTime birth(2026, 3, 1, 12, 0, 0, DateTime::Kind::utc);
  S.birthDate = birth.ToStored();
  S.max_rank = 1234567;
  S.cleared_varnel_kind_num = 3;
  S.current_resource[ResourceKind::exp] = 5;
  S.exp_sum_in_one__reincarnation = 20;
  const auto line = [](StatisticsKind label, std::string_view value) {
    return Name(StatisticsId(label)) + "=" + std::string(value) + "\n";
  };
  using enum StatisticsKind;
  const std::string firstLife =
      line(max_rank, "1,234,567") + line(rank_up_sum, "0") + line(dark_ritual, "0") + line(max_talent, "0") +
      line(total_exp, "25") + line(varnel, "3") + line(luck_max, "0") +
      line(total_active_time, DoubleTimeToDate(0)) + line(total_time, DoubleTimeToDate(4 * 86400)) +
      line(Started_date, birth.ToLocal().ToString("MM/dd/yyyy HH:mm:ss"));
  EXPECT_EQ(lines(), firstLife);
  // The same moment stored as local time must give the same text, so the stored kind has to be
  // respected.
  S.birthDate = birth.ToLocal().ToStored();  // as older saves have it
  EXPECT_EQ(lines(), firstLife);

  // A second section appears for the current life, which counts its own 5 experience without the
  // 20 of earlier lives. The date of the reincarnation isn't known yet, so no time is shown.
  S.reincarnation_num = 1;
  EXPECT_THAT(lines(), EndsWith(Name(StatisticsId(In_this_run)) + line(this_exp, "5")));
  // From March 4 to March 5 is one day, and with the date known, both the time and the date are
  // listed.
  S.lastReincarnatedDate = DateTime(2026, 3, 4, 12, 0, 0, DateTime::Kind::utc).ToStored();
  EXPECT_THAT(lines(), testing::HasSubstr(line(total_time, DoubleTimeToDate(86400)) +
                                          Name(StatisticsId(reincarnated_date))));
}

TEST(EffectKind, ListsAreSortedByTheValueThatTheyChange) {
  const EffectKind status = EffectKind::Single(SingleEffectKind::status);
  std::vector<EffectId> effects = {{Luck, Multiplies},
                                   {status, Adds},
                                   {EffectKind::Multiple(m_status, 2), Adds},
                                   {Luck, Adds},
                                   {EffectKind::Multiple(m_status, 1), Multiplies},
                                   {EffectKind::Multiple(m_status, 1), Adds}};
  std::ranges::sort(effects);
  // Single effects come first, sums before factors, so the factor of luck follows the sum of
  // status. For effects with an index the index decides first, and then sum before factor.
  const std::vector<EffectId> sorted = {{Luck, Adds},
                                        {status, Adds},
                                        {Luck, Multiplies},
                                        {EffectKind::Multiple(m_status, 1), Adds},
                                        {EffectKind::Multiple(m_status, 1), Multiplies},
                                        {EffectKind::Multiple(m_status, 2), Adds}};
  EXPECT_EQ(effects, sorted);
}

TEST(EffectKind, EachKindHasItsOwnNumber) {
  // The number and the kind have to convert into each other without loss, as lists and loops go
  // through the numbers.
  for (int number = 1; number < EffectKindCount; ++number) EXPECT_EQ(NumberOf(EffectKindOf(number)), number);
  for (const EffectKind& none :
       {EffectKind(), EffectKind{14, 1, 1}, EffectKind{0, 1, 10}, EffectKind{0, 1, -1}, EffectKind{51, 0, 0},
        EffectKind{0, 16, 0}, EffectKind{-1, 0, 0}})
    EXPECT_EQ(NumberOf(none), 0) << none.ID();
}

TEST(Releasables, EachReleaseIsReportedOnceInEachLife) {
  Game game;
  const UpgradeId talk = UpgradeKind::talk_fatherA;
  EXPECT_TRUE(game->releasables->Add(talk));
  // The result tells whether the entry is new, so a caller can report it just once.
  EXPECT_FALSE(game->releasables->Add(talk));
  game->SR = {};  // it is reported again in the next life
  game.Reload();
  EXPECT_THAT(game->S.releasables, testing::HasSubstr("UpgradeKind.talk_fatherA"));
  // After the reload the name is in the list again, so adding it is refused.
  EXPECT_FALSE(game->releasables->Add(talk));
  game->releasables->Remove(talk);
  // Removing an entry that is no longer there is allowed and changes nothing.
  game->releasables->Remove(talk);
  EXPECT_TRUE(game->releasables->Add(talk));

  // Empty parts between commas are dropped, but a name that matches no kind is kept as it is.
  game->releasables->Deserialize(",,gone,,");
  EXPECT_EQ(game->releasables->Serialize(), "gone");
  game->releasables->Deserialize("");
  EXPECT_EQ(game->releasables->Serialize(), "");
}
