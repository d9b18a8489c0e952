/*
 * Checks the rules of gluttony, greed and envy on the game itself, without any page. The fixture
 * makes a game in which the three are awake and some dishes are released, and a test then sets
 * stocks, levels or times directly in the save, triggers an action and reads the result. Effects
 * are cached, so a change to levels or registered effects counts after the next Calculate, which a
 * test calls itself or leaves to a ritual or to played time. "game." steers the harness, such as
 * playing time or reloading, while "game->" reaches into the running game. Amounts are mostly
 * picked to sit exactly at a price or just below it.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/clock/OfflineBonus.h"
#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/GameWords.h"
#include "game/notices/PopUp.h"
#include "game/numbers/CalculateMethod.h"
#include "game/Process.h"
#include "game/rebirth/Reincarnation.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/settings/Options.h"
#include "game/settings/Shortcuts.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/sins/Envy.h"
#include "game/sins/EnvyContent.h"
#include "game/sloth/Sloth.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

using testing::HasSubstr;
using testing::Not;
using enum RoutineKind;

// A game with all three sins, and high limits.
struct Sins : testing::Test {
  // The members are already built when this body runs, so it can use the game. The limits are
  // raised and calculated before stocks are set, and the short play at the end lets the game
  // notice them: having 1 bread releases its dish, while the apple, which isn't stocked, stays
  // unreleased.
  Sins() {
    game->S.clearNum_upgrade[UpgradeKind::awakeningOfGluttony] = 1;
    game->S.clearNum_upgrade[UpgradeKind::awakenGreed_sin] = 1;
    game->SR.unlocked_element[ElementKind::envy_ability] = true;
    game->S.next_strategy_index_envy = static_cast<int>(Strategy::Creativity);
    for (const ResourceKind kind : {ResourceKind::bread, ResourceKind::slimeJelly, ResourceKind::gold})
      Add(MultipleEffectKind::m_resource_max, ResourceId(kind).Order, StatsType::Additive, 1e6);
    game->effectCalculator->Calculate();
    for (const ResourceKind kind : {ResourceKind::bread, ResourceKind::slimeJelly, ResourceKind::gold})
      Stock(kind) = 1;
    game.Play(0.3);
  }

  // Registers a constant effect and leaves Calculate to the caller, so that several can be added
  // before one calculation. AddPlaces below calculates at once.
  void Add(MultipleEffectKind kind, int index, StatsType type, double value) {
    game->stats->Register(kind, index, {"a test", type, [value](const Main&) { return value; }});
  }
  void Add(SingleEffectKind kind, double factor) {
    game->stats->Register(kind,
                          {"a test", StatsType::Multiplicative, [factor](const Main&) { return factor; }});
  }
  void AddPlaces(SlotKind slot, double places) {
    Add(MultipleEffectKind::m_slot_num, SlotId(slot).Order, StatsType::Additive, places);
    game->effectCalculator->Calculate();
  }
  Eat_Routine& Dish(RoutineId kind) { return dynamic_cast<Eat_Routine&>(*(*game->routines)[kind]); }
  Envy_Routine& Wish(RoutineId kind) { return dynamic_cast<Envy_Routine&>(*(*game->routines)[kind]); }
  // Hands out the save's own entry, so writing to it bypasses the limits. Tests use this to set
  // amounts far above the million that the fixture allows.
  double& Stock(ResourceKind kind) { return game->S.current_resource[kind]; }

  Game game;
};

// ---- Eating

TEST_F(Sins, LevelsStopBeforeTheyOverflow) {
  Eat_Routine& bread = Dish(eatBread);
  for (int ritual = 0; ritual < 3; ++ritual) {
    // Level n costs n units, so n levels cost about n²/2. This stock would pay for some 4.5e22
    // levels, while a signed 64-bit number ends near 9.2e18. The rounds repeat this on top of what
    // AscendedAction leaves from the last one.
    Stock(ResourceKind::bread) = 1e45;
    bread.EatAll();
    EXPECT_EQ(bread.Level(), Routine::HighestLevel);
    bread.AscendedAction();
  }
}

TEST(Greed, EffectsOnOtherRoutinesCountAtOnce) {
  Game game;
  ContentWords words = GameWords();
  words.patches.emplace_back([](MasterData& data, ContentReport&) {
    data.greed[RoutineId(greed1)]->newLevelEffects = {
        {{EffectKind::Single(SingleEffectKind::routine_effect_will), StatsType::Multiplicative},
         std::make_shared<LinearMethod>(0, 0, 1)}};
  });
  // The content is loaded again with the patch and put in place before Reload, so that the
  // reloaded game is built from the changed data.
  game.process->masterData = LoadContent(game.process->options.contentFolder, words).masterData;
  game.Reload();
  game->SR.levels_ability[willCap] = 10;
  // Calculates exactly once per call. That is the point of the check: greed's effect on the other
  // routine must arrive in the same calculation and not one later.
  const auto limit = [&] {
    game->effectCalculator->Calculate();
    return game->stats->AddValue(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::will).Order);
  };
  const double before = limit();
  game->SR.levels_ability[greed1] = 1;
  // willCap at level 10 gives 10 to the limit of will, and the patched effect of one greed level
  // adds the same again.
  EXPECT_DOUBLE_EQ(limit(), before + 10);
}

// The content's check must know every routine that isn't the content's.
TEST_F(Sins, OnlyEatRoutinesAreNotBuiltIn) {
  for (const Routine* routine : game->routines->List())
    EXPECT_EQ(Routines::IsBuiltIn(routine->kind), !dynamic_cast<const Eat_Routine*>(routine))
        << routine->kind.Name();
}

TEST_F(Sins, StandBetweenRankAndClassesInTheDarkRitual) {
  game->SR.rank = 20;
  game->SR.warrior_ability_sum = 1;
  Stock(ResourceKind::bread) = 1e6;
  Dish(eatBread).EatAll();
  game.Play(2);
  std::vector<std::string> names;
  for (const auto& term :
       game->stats->Terms(EffectKind::Single(SingleEffectKind::dark_ritual), StatsType::Multiplicative))
    names.push_back(term.name);
  // ElementsAre fixes the order and the number of terms, so an additional term fails as well as
  // one in the wrong place. The rank and the warrior level above are set to give gluttony a
  // neighbour on both sides.
  EXPECT_THAT(names,
              testing::ElementsAre(HasSubstr("Time"), "Rank", Name(ElementId(ElementKind::gluttony_routine)),
                                   Name(ElementId(ElementKind::warrior_routine))));
}

TEST_F(Sins, EachLevelTakesAUnitMoreThanTheLast) {
  Eat_Routine& bread = Dish(eatBread);
  ASSERT_TRUE(bread.IsShown());
  Stock(ResourceKind::bread) = 5.9;
  // From 5.9 the first level takes 1 and the second 2. The 2.9 that remain fall just short of the
  // third, which keeps the refusal below from being a matter of rounding.
  for (const double left : {4.9, 2.9}) {
    bread.ClickViaShortcut();
    EXPECT_DOUBLE_EQ(Stock(ResourceKind::bread), left);
  }
  EXPECT_FALSE(bread.CanEat());  // the third would take three
  PopUp popUp;
  bread.Info()->ApplyPopUp(popUp);
  EXPECT_THAT(popUp.sections[0].text, HasSubstr("Bread : -3"));
  bread.ClickViaShortcut();
  EXPECT_DOUBLE_EQ(Stock(ResourceKind::bread), 2.9);
  EXPECT_EQ(bread.Level(), 2);

  // The tooltip shows the effect of what its price buys, however much bread there is.
  const auto effect = [&](double stock, bool ofAll) {
    Stock(ResourceKind::bread) = stock;
    PopUp text;
    bread.Explain(text, ofAll);
    return text.sections[1].text;
  };
  EXPECT_THAT(effect(2.9, false), HasSubstr("=>"));
  EXPECT_EQ(effect(1000, false), effect(2.9, false));
  EXPECT_NE(effect(1000, true), effect(1000, false));
  Stock(ResourceKind::bread) = 2.9;

  // All of it: what doesn't make a level counts toward the next.
  bread.EatAll();
  // Whole units are eaten, so 2 of the 2.9 go and 0.9 stays. The 2 are progress toward the third
  // level, which needs 3, and so the level doesn't move.
  EXPECT_NEAR(Stock(ResourceKind::bread), 0.9, 1e-9);
  EXPECT_EQ(bread.CurrentExp(), 2);
  EXPECT_EQ(bread.Level(), 2);

  // Three levels at once, or nothing: 1, 4 and 5 are missing.
  game->S.buy_amount_gluttony = 3;
  Stock(ResourceKind::bread) = 9;
  // The missing units add up to 10. With 9 the first two of the three levels could be paid, but a
  // purchase of several levels is refused as a whole.
  EXPECT_FALSE(bread.CanEat());
  Stock(ResourceKind::bread) = 10;
  bread.ClickViaShortcut();
  EXPECT_EQ(Stock(ResourceKind::bread), 0);
  EXPECT_EQ(bread.Level(), 5);
  EXPECT_EQ(bread.PermanentLevel(), 5);
}

TEST_F(Sins, GreedTakesAThousandUnitsForTheFirstLevel) {
  // The prices are 1000, 2000 and 3000, so three levels at once use up exactly 6000.
  Stock(ResourceKind::gold) = 6000;
  game->S.buy_amount_greed = 3;
  Dish(greed1).ClickViaShortcut();
  EXPECT_EQ(Stock(ResourceKind::gold), 0);
  EXPECT_EQ(Dish(greed1).Level(), 3);
  EXPECT_GT(game->greed->CurrentExp(), 0);
}

// All earlier levels together have cost 4e17, where a double knows only multiples of 64.
TEST_F(Sins, EachClickOnALateLevelOfGreedBuysIt) {
  int64_t& level = game->SR.subLevels_ability[greed1];
  // The loop has no step of its own: level refers to the save, and the click itself must raise it.
  // The ASSERT after the click therefore also ends the test where a failed purchase would
  // otherwise repeat forever.
  for (level = 28'284'271; level < 28'284'291;) {
    const double price = 1000.0 * static_cast<double>(level + 1);
    const int64_t next = level + 1;
    // Refilled for each click. The price is about 2.8e10, and whole numbers of this size are exact
    // in a double, so the remainder can be compared without a tolerance.
    Stock(ResourceKind::gold) = 1e12;
    Dish(greed1).ClickViaShortcut();
    ASSERT_EQ(level, next);
    EXPECT_EQ(Stock(ResourceKind::gold), 1e12 - price);
  }
}

TEST_F(Sins, TheirPowerMultipliesTheRituals) {
  Save& S = game->S;
  S.currentExp_gluttony = 400;
  // The first 100 count fully and the 300 beyond them by their square root, so 400 gives about
  // 11.7 instead of 40.
  EXPECT_DOUBLE_EQ(game->gluttony->Power(), (100 + std::sqrt(300)) * 0.1);
  S.currentExp_greed = 250;
  EXPECT_DOUBLE_EQ(game->greed->Power(), 26);
  game.Play(1.01);
  // Each played second lifts the cap by one step of 200, and the extra hundredth makes sure that
  // the second is complete.
  EXPECT_EQ(S.baseCap_greed, 200);
  game.Play(1.01);
  EXPECT_EQ(S.baseCap_greed, 400);

  // Takes the progress by reference, sets it to zero for one calculation and puts it back. The
  // second Calculate is needed because the cached effects would otherwise still lack this sin when
  // the next ratio is formed.
  const auto talentWithout = [&](double& exp) {
    const double kept = std::exchange(exp, 0);
    game->effectCalculator->Calculate();
    const double talent = game->darkRitual->GetTalent();
    exp = kept;
    game->effectCalculator->Calculate();
    return talent;
  };
  S.timeFromLastAscend = 3600;
  game->effectCalculator->Calculate();
  const double talent = game->darkRitual->GetTalent();
  // Gluttony's power is a bonus on top of one, while greed's already contains the one, which is
  // why the two ratios are compared differently.
  EXPECT_NEAR(talent / talentWithout(S.currentExp_gluttony), 1 + game->gluttony->Power(), 1e-9);
  EXPECT_NEAR(talent / talentWithout(S.currentExp_greed), game->greed->Power(), 1e-9);

  S.currentExp_gluttony = 100;
  Add(SingleEffectKind::gluttony_power, 100);
  game->effectCalculator->Calculate();
  // The power is 100 x 0.1 x 100 = 1000 here, the point where the formula changes. The next factor
  // of 2 brings it to 2000, and the root takes over. At 1000 that root would give about 2.5002, so
  // the two parts nearly meet.
  EXPECT_DOUBLE_EQ(game->gluttony->FactorToReincarnation(), 2.5);
  Add(SingleEffectKind::gluttony_power, 2);
  game->effectCalculator->Calculate();
  EXPECT_DOUBLE_EQ(game->gluttony->FactorToReincarnation(), 0.5 * std::pow(2000, 0.233));
}

TEST_F(Sins, TheDarkRitualNamesTheSinThatIsLostWithThem) {
  Save& S = game->S;
  game->SR.released_element[ElementKind::reincarnation] = true;
  S.exp_sum_in_one__reincarnation = 1e12;
  S.currentExp_gluttony = 400;
  S.currentExp_greed = 250;
  S.timeFromLastAscend = 3600;
  for (const SingleEffectKind power : {SingleEffectKind::gluttony_power, SingleEffectKind::greed_power})
    Add(power, 1000);
  game->effectCalculator->Calculate();
  const double promised = game->reincarnation->CanGetSin(true);
  // The prospect has to be read before the ritual, because the ritual clears the progress of both
  // sins. What it announced is then compared with the real difference in sin, which the raised
  // powers make more than half of the promise.
  const std::vector<std::string> gone = game->darkRitual->GetProspect().gone;
  game->darkRitual->DoShallowAscend();
  const double lost = promised - game->reincarnation->CanGetSin(true);
  EXPECT_GT(lost, promised / 2);
  for (const std::string& line :
       {Name(game->gluttony->words.name) + " 400", Name(game->greed->words.name) + " 250",
        "Sin to come " + game->numbers.tDigit(lost)})
    EXPECT_THAT(gone, testing::Contains(line));
}

TEST_F(Sins, ADarkRitualResetsThePrices) {
  Stock(ResourceKind::bread) = 100;
  Dish(eatBread).EatAll();
  const int64_t level = Dish(eatBread).Level();
  // Thirteen levels cost 1 + 2 + ... + 13 = 91. The 9 that remain don't pay for the fourteenth.
  EXPECT_EQ(level, 13);  // 91 bites
  Save& S = game->S;
  S.currentExp_gluttony = 1000;
  S.currentExp_greed = 5;
  S.baseCap_greed = 200;
  Add(SingleEffectKind::gluttony_cap, 2);
  S.timeFromLastAscend = 3600;
  game->darkRitual->DoShallowAscend();

  EXPECT_EQ(S.additieCap_gluttony, 100);
  // The ritual adds 100 to the capacity, and the effect registered above doubles the whole: (100 +
  // 100) x 2 = 400. The log names the gain after doubling, 200.
  EXPECT_EQ(game->gluttony->MaxExp(), 400);
  EXPECT_THAT(game.LogText(), HasSubstr("Gluttony capacity increased: 200"));
  EXPECT_EQ(S.currentExp_gluttony + S.currentExp_greed, 0);
  EXPECT_EQ(S.baseCap_greed, 200);
  // The 13 levels are kept for good, and the number in brackets, those of the current run, starts
  // again at zero. The price follows the latter, so a single bread is enough for the next level.
  EXPECT_EQ(Dish(eatBread).LevelText(), "Lv 13(0)");
  Stock(ResourceKind::bread) = 1;
  EXPECT_TRUE(Dish(eatBread).CanEat());
}

TEST_F(Sins, DishesThatAreSwitchedOnAreEatenAutomatically) {
  AddPlaces(SlotKind::autoEatSlot, 1);
  Eat_Routine& bread = Dish(eatBread);
  bread.SwitchAutoEat();
  // Bread occupies the one place, so another dish can't be switched on. Bread itself still can be
  // switched, since turning it off needs no place.
  EXPECT_FALSE(Dish(eatSlimeJelly).CanSwitchAutoEat());
  EXPECT_TRUE(bread.CanSwitchAutoEat());
  Stock(ResourceKind::bread) = Stock(ResourceKind::slimeJelly) = 7;
  game.Play(1.01);
  EXPECT_EQ(Stock(ResourceKind::bread), 0);
  EXPECT_EQ(Stock(ResourceKind::slimeJelly), 7);

  // The improved version can leave an amount uneaten.
  bread.TypeAmountRestriction("5");
  // Neither a word nor an empty text replaces the 5. The amount reads as 0 because the improved
  // version isn't owned yet, but once it is bought the 5 applies without being typed again.
  bread.TypeAmountRestriction("five");
  bread.TypeAmountRestriction("");
  EXPECT_EQ(bread.AmountRestriction(), 0);
  game->S.purchasedNum_RubyItem[RubyItemKind::improvedAutoEatSlot] = 1;
  Stock(ResourceKind::bread) = 7;
  game.Play(1.01);
  EXPECT_EQ(Stock(ResourceKind::bread), 5);

  // Also during an absence, unless the option is off.
  Stock(ResourceKind::bread) = 7;
  GrantOfflineBonus(*game, 100);
  EXPECT_EQ(Stock(ResourceKind::bread), 5);
  SwitchOption(*game, OptionKind::enableAutoEatGluttony, false);
  Stock(ResourceKind::bread) = 7;
  game.Play(1.01);
  EXPECT_EQ(Stock(ResourceKind::bread), 7);
}

TEST_F(Sins, AnOptionStopsAutomaticEatingAtRituals) {
  SwitchOption(*game, OptionKind::disableEnableAutoEatGluttonyWhenReset, true);
  for (const bool isReborn : {false, true}) {
    // Switched on again in each round, since the ritual of the round before has turned it off.
    SwitchOption(*game, OptionKind::enableAutoEatGluttony, true);
    game->S.timeFromLastAscend = 3600;
    if (isReborn)
      game->beforeReincarnation.DoAll();
    else
      game->darkRitual->DoShallowAscend();
    EXPECT_FALSE(IsOn(*game, OptionKind::enableAutoEatGluttony));
  }
}

TEST_F(Sins, EatingEverythingAsksFirst) {
  game->S.purchasedNum_RubyItem[RubyItemKind::improvedAutoEatSlot] = 1;
  Dish(eatBread).TypeAmountRestriction("2");
  Stock(ResourceKind::bread) = Stock(ResourceKind::slimeJelly) = 3;
  // With true, the amount to keep is respected and 2 bread remain. With false, as further down,
  // everything is eaten, and the kept bread goes too.
  game->gluttony->EatAllWithWindow(true);
  EXPECT_EQ(Stock(ResourceKind::slimeJelly), 3);
  game->windows.Confirm(game->windows.Open().back().id);
  EXPECT_EQ(Stock(ResourceKind::slimeJelly), 0);
  EXPECT_EQ(Stock(ResourceKind::bread), 2);

  // Without the confirmation the command acts at once, so no window may be left open.
  SwitchOption(*game, OptionKind::enableEatAllConfirmationWindow, false);
  game->gluttony->EatAllWithWindow(false);
  EXPECT_TRUE(game->windows.Open().empty());
  EXPECT_EQ(Stock(ResourceKind::bread), 0);
}

TEST_F(Sins, DishesCanBeInShortcutSlotsAndQueues) {
  IShortcut* slot = game->shortcuts->Get({ShortcutKind::routine, RoutineId(eatBread).Order});
  ISlothable* line = game->sloth->Get({SlothKind::eatRoutine, RoutineId(eatBread).Order});
  ASSERT_TRUE(slot && line);
  Stock(ResourceKind::bread) = 3;
  EXPECT_THAT(slot->Info(), AllOf(HasSubstr("Bread : -1"), HasSubstr("=>"), HasSubstr("power +0.1")));
  slot->OnClick();
  // The slot and the queue act on the same dish: the click takes 1 of the 3 bread and the queue
  // the other 2. After that neither can act, yet the slot stays available, as an empty stock
  // doesn't remove the dish.
  EXPECT_TRUE(line->CanExecute());
  EXPECT_TRUE(line->ExecuteOnce(1).Finished);
  EXPECT_EQ(Dish(eatBread).Level(), 2);
  EXPECT_FALSE(slot->CanClick() || line->CanExecute());
  EXPECT_TRUE(slot->Available());
}

TEST_F(Sins, ADishOnceReleasedIsReleasedInLaterLives) {
  game->beforeReincarnation.DoAll();
  EXPECT_TRUE(game->S.unlocked_ability[eatBread]);
  // Clears the flag of the current life by hand. Reload has to restore it from what is remembered
  // across lives, while the apple, never released, must stay locked.
  game->S.unlocked_ability[eatBread] = false;
  game.Reload();
  EXPECT_TRUE(game->S.unlocked_ability[eatBread]);
  EXPECT_FALSE(game->S.unlocked_ability[eatApple]);
  // Unreleased dishes aren't eaten automatically.
  game->S.isOn_ability[eatBread] = game->S.isOn_ability[eatApple] = true;
  game.Reload();
  EXPECT_TRUE(game->S.isOn_ability[eatBread]);
  EXPECT_FALSE(game->S.isOn_ability[eatApple]);
}

TEST_F(Sins, HardModesSuspendTheirEffects) {
  Stock(ResourceKind::slimeJelly) = 100;
  Dish(eatSlimeJelly).EatAll();
  const auto health = [this] {
    game->effectCalculator->Calculate();
    return game->effectCalculator->Get(LevelEffectSummaryKind::glulttony_routine)
        .Value({EffectKind::Multiple(MultipleEffectKind::m_status, StatusId(StatusKind::maxHp).Order),
                StatsType::Additive});
  };
  game->S.timeFromLastAscend = 3600;
  EXPECT_GT(health(), 0);
  // Read after health(), whose Calculate has brought the effects up to date, so the later
  // comparison differs by the hard mode alone.
  const double talent = game->darkRitual->GetTalent();
  const auto content = std::make_shared<MasterData>(game.process->masterData->ids);
  content->hardmodes.Add(HardmodeKind::noGluttonyA).restriction = {HardmodeRestrictionKind::noGluttony};
  // The shipped content is held in a local variable until the end of the test, so it stays alive
  // for anything that still refers to it after the exchange.
  const auto shipped = std::exchange(game.process->masterData, content);
  game->S.hardmodeSave_true.currentHardmode = HardmodeKind::noGluttonyA;
  game->hardmodeRestrictions->UpdateCache();
  EXPECT_EQ(health(), 0);
  EXPECT_LT(game->darkRitual->GetTalent(), talent);
}

// ---- Envy

TEST_F(Sins, TheCurrentStrategyDoublesEffectsAndTheOthersGetFaster) {
  Envy& envy = *game->envy;
  EXPECT_EQ(envy.CurrentStrategy(), Strategy::Body);
  EXPECT_EQ(envy.EffectMultiplier(Strategy::Body), 2);
  EXPECT_EQ(envy.SpeedMultiplier(Strategy::Body), 1);
  EXPECT_EQ(envy.EffectMultiplier(Strategy::Charisma), 1);
  // Each of the first ten hours adds one, so ten hours give 11. After that the growth is damped:
  // the eleventh hour adds about 0.32 instead of 1.
  for (const auto& [hours, factor] : {std::pair(0.0, 1.0), {1, 2}, {10, 11}, {11, 10 + std::pow(2, 0.4)}})
    EXPECT_DOUBLE_EQ(Envy::TimeFactor(hours * 3600), factor);

  // Two levels at a hundredth each, and twice that.
  game->SR.levels_ability[exp_envy] = game->SR.levels_ability[instantActionEffect_envy] = 2;
  game->effectCalculator->Calculate();
  const LevelEffectSummary& all = game->effectCalculator->Get(LevelEffectSummaryKind::envy_routine);
  const EffectId exp{
      EffectKind::Multiple(MultipleEffectKind::m_resource_drop_amount, ResourceId(ResourceKind::exp).Order),
      StatsType::Multiplicative};
  const EffectId errands{EffectKind::Single(SingleEffectKind::instant_effect), StatsType::Multiplicative};
  EXPECT_DOUBLE_EQ(all.Value(exp), 0.04);
  // This habit gives half a hundredth per level, so two levels make 0.01. It belongs to the other
  // strategy and isn't doubled until the ritual below, where the two habits swap: the one falls
  // from 0.04 to 0.02, the other rises from 0.01 to 0.02.
  EXPECT_DOUBLE_EQ(all.Value(errands), 0.01);

  // The next strategy (wish) becomes the current one at the ritual.
  EXPECT_THAT(game->darkRitual->GetConfirmWindowMessage(), HasSubstr("Next wish: Quicker hands"));
  game->S.timeFromLastAscend = 7200;
  game->darkRitual->DoShallowAscend();
  EXPECT_EQ(envy.CurrentStrategy(), Strategy::Creativity);
  EXPECT_THAT(game.LogText(), HasSubstr("Wish selected: Quicker hands."));
  EXPECT_DOUBLE_EQ(all.Value(exp), 0.02);
  EXPECT_DOUBLE_EQ(all.Value(errands), 0.02);
  EXPECT_EQ(Wish(exp_envy).Level(), 2);

  // Without envy there is no strategy, and a damaged save gets a valid one.
  game->SR.released_element[ElementKind::envy_ability] = false;
  // This index names no strategy. With envy not released, the rebirth leaves the current strategy
  // as it was, and the next one reads as Charisma.
  game->S.next_strategy_index_envy = 7;
  game->beforeReincarnation.DoAll();
  EXPECT_EQ(envy.CurrentStrategy(), Strategy::Creativity);
  EXPECT_EQ(envy.NextStrategy(), Strategy::Charisma);
}

TEST_F(Sins, EnvyLevelsAreBoughtAndOutlastTheLife) {
  Envy_Routine& health = Wish(hp_evny);
  game->SR.rank = 5;
  game->habits->ApplyRemain();
  // This habit can't be practised before its first envy level, unlike exp_envy, which is open from
  // the start. It opens further down, once the levels are bought.
  EXPECT_FALSE(health.CanClick());
  EXPECT_THAT(health.Needs(), HasSubstr("envy level"));
  EXPECT_TRUE(Wish(exp_envy).CanClick());

  double& eyes = Stock(ResourceKind::envyUpgradePoint);
  // Just below the first price of 10, so the upgrade must neither add a level nor take anything.
  eyes = 9.9;
  health.Upgrade();
  EXPECT_EQ(health.EnvyLevel(), 0);
  eyes = 11;  // 10 for the first, 1 for the second
  game->S.buy_amount_envy = 2;
  PopUp popUp;
  health.UpgradeInfo()->ApplyPopUp(popUp);
  // Each envy level multiplies the power by 2.1, and two of them make 2.1 x 2.1 = 4.41.
  EXPECT_THAT(AllTexts(popUp), AllOf(HasSubstr("-11"), HasSubstr("100% => 441%")));
  health.Upgrade();
  EXPECT_EQ(health.EnvyLevel(), 2);
  EXPECT_NEAR(eyes, 0, 1e-9);
  EXPECT_TRUE(health.CanClick());

  // The three prices make 3.3. The tiny surplus keeps a rounding error from refusing a purchase
  // that is made as a whole or not at all.
  eyes = 3.30001;  // the first of each list: 1, 1.1 and 1.2
  game->S.buy_amount_envy = 3;
  Wish(exp_envy).Upgrade();
  EXPECT_NEAR(eyes, 0, 1e-4);
  const double usual = Wish(attack_envy).Power(1).GetValue();
  // The factor is written as a float and then widened, which differs slightly from the double 2.1.
  // With a plain 2.1 this strict comparison would fail.
  EXPECT_DOUBLE_EQ(health.Power(1).GetValue(), usual * std::pow(double(2.1f), 2));
}

TEST_F(Sins, TheGlobalMultiplierCountsWhereItWasBought) {
  game->SR.levels_ability[exp_envy] = 10'000;
  game.Play(1.01);
  const double before = game->stats->MulValue(SingleEffectKind::gluttony_cap);
  // The levels are there already, but the multiplier isn't shown or applied before something that
  // uses it has been bought.
  EXPECT_EQ(game->envy->GlobalMultiplierText(), "");
  game->S.purchasedNum_RubyItem[RubyItemKind::envy_upgrade6] = 1;
  game->effectCalculator->Calculate();
  EXPECT_DOUBLE_EQ(game->stats->MulValue(SingleEffectKind::gluttony_cap), before * 1.5);
  EXPECT_EQ(game->envy->GlobalMultiplierText(), "50.00%");
  PopUp popUp;
  game->envy->GlobalMultiplierInfo()->ApplyPopUp(popUp);
  // Just the purchase for gluttony's capacity was made, so the list must name it and leave sin
  // out.
  EXPECT_THAT(popUp.words, AllOf(HasSubstr("Gluttony capacity : 50.00%"), Not(HasSubstr("sin"))));
  game->SR.levels_ability[hp_evny] = 70'000;
  game.Play(1.01);
  // The levels of the different habits count together: 10,000 and 70,000 make 80,000, for a factor
  // of 3.
  EXPECT_DOUBLE_EQ(game->envy->GlobalMultiplier(), 3);
}

TEST_F(Sins, EnvyProgressesWhileThePlayerIsAway) {
  game->SR.rank = 5;
  game->habits->ApplyRemain();
  Add(SingleEffectKind::habit_effi, 1e6);
  game->effectCalculator->Calculate();
  game->habits->Plus(Wish(exp_envy), 2);
  game.Play(4);  // 3,600,000 at two millions a second
  // Four seconds yield about 8 million. The first level takes 3.6 million of them, and the 4.4
  // million left over are short of the 10.8 million for the second.
  EXPECT_EQ(Wish(exp_envy).Level(), 1);
  GrantOfflineBonus(*game, 60);
  game.Play(1.01);
  // Each level takes three times as much practice as the one before. A minute yields about 120
  // million, enough for the rest of the second level and the 32.4 million of the third.
  EXPECT_GE(Wish(exp_envy).Level(), 3);
  EXPECT_EQ(game->S.sum_level_in_this_run_envy, Wish(exp_envy).Level());
}

TEST_F(Sins, EnvyLosesAndGainsNoProgressBetweenAbsences) {
  game->SR.rank = 5;
  game->habits->ApplyRemain();
  Envy_Routine& marks = Wish(exp_envy);
  game->habits->Plus(marks, 1);
  // Turns an amount of practice into the seconds of absence in which one agent achieves it. The
  // time is passed as a float, which is why the progress below is compared with a tolerance.
  const auto practise = [&](double practice) {
    marks.GetOfflineBonus(static_cast<float>(practice / marks.Power(1).GetValue()));
  };
  practise(3.6e6 + 1e6);
  EXPECT_EQ(marks.Level(), 1);
  EXPECT_NEAR(marks.CurrentProgress(), 1e6 / 1.08e7, 1e-4);
  // The first part completes the second level, as 1 million was carried over from the last
  // absence: 1 + 9.8 = 10.8. The next part is the whole third level, and the last million begins
  // the fourth, which needs 97.2 million.
  practise(9.8e6 + 3.24e7 + 1e6);
  EXPECT_EQ(marks.Level(), 3);
  EXPECT_NEAR(marks.CurrentProgress(), 1e6 / 9.72e7, 1e-4);
}

TEST(Envy, EnemiesDropMoreSinWithTimeAndExperience) {
  constexpr double Day = 86'400;
  EXPECT_EQ(Envy::TimeFactorToDropMultiplier(5 * Day), 5);
  EXPECT_EQ(Envy::TimeFactorToDropMultiplier(10 * Day), 10);
  // Up to ten days the multiplier equals the number of days. Beyond that it hardly grows: twenty
  // more days add one.
  EXPECT_DOUBLE_EQ(Envy::TimeFactorToDropMultiplier(30 * Day), 11);
  EXPECT_EQ(Envy::ExpFactorToDropMultiplier(9'999'999), 1);
  EXPECT_EQ(Envy::ExpFactorToDropMultiplier(1e7), 1);
  EXPECT_EQ(Envy::ExpFactorToDropMultiplier(4e7), 3);

  Game game;
  game->S.lastReincarnatedDate = game.Now().AddSeconds(-5 * Day).ToStored();
  game->S.exp_sum_in_one__reincarnation = 4e7;
  game.Play(1.01);
  // Five days give 5 and the experience gives 3, and the two are multiplied. The tolerance covers
  // the second that is played after the date was set.
  EXPECT_NEAR(game->envy->SinDropMultiplier(), 15, 0.001);
  PopUp popUp;
  game->envy->SinDropInfo()->ApplyPopUp(popUp);
  EXPECT_THAT(popUp.words, AllOf(HasSubstr("5d"), HasSubstr("15.000")));
}

}  // namespace
