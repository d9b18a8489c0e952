/*
 * Runs the rules for allies against a whole game object. The tests write levels, points and
 * options straight into the saved state, act through the ally, the automation or the clock, and
 * then compare levels, stocks, stats and texts with numbers worked out by hand. Effects that
 * depend on the saved state are recalculated, or game time is played, before they are read. Most
 * of the numbers belong to the slime, whose highest level is 10 and whose summons cost 10 research
 * each.
 */
#include "game/allies/Allies.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/allies/AllyPopUp.h"
#include "game/battle/Drops.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/clock/OfflineBonus.h"
#include "game/content/MasterData.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/notices/PopUp.h"
#include "game/numbers/CalculateMethod.h"
#include "game/pages/Elements.h"
#include "game/pages/Filters.h"
#include "game/party/Party.h"
#include "game/party/PartyScreenInfo.h"
#include "game/resources/Resources.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Colors.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SkillKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

using enum AllyCostKind;
using testing::AllOf;
using testing::HasSubstr;
using testing::Not;

namespace {

// GoogleTest builds a new fixture for each test, so levels and research written by one test never
// reach another.
class AlliesTest : public testing::Test {
 protected:
  // Has to stay the first member: the two references below are initialised in the order of
  // declaration and bind to objects inside it.
  Game game;
  Ally& slime = *(*game->allies)[AllyKind::slime];
  // A reference into the saved state, so assigning to it sets the stock that summoning spends, and
  // reading it shows what is left.
  double& research = game->S.research_ally[AllyKind::slime];
};

}  // namespace

TEST_F(AlliesTest, AClickSummonsAsManyAsTheBuyAmountPriceAndLimitAllow) {
  // An amount far above what can be bought leaves the decision to the price first and to the limit
  // later.
  game->S.summon_amount = 1000;
  research = 45;
  EXPECT_FALSE(slime.Obtained());
  // At 10 research each, 45 pays for four summons and leaves 5, which is too little for a fifth.
  slime.Purchase(summon);
  EXPECT_TRUE(slime.Obtained());
  EXPECT_EQ(slime.Level(), 5);  // the table's first level and four more
  EXPECT_EQ(research, 5);
  EXPECT_EQ(game->allies->summonResult, "You summoned 4 Slime.");
  EXPECT_FALSE(slime.CanPurchase(summon));

  // Now the limit decides. Five summons raise the level from 5 to 10 and the next six go to luck,
  // so eleven are paid: 11 * 10 = 110.
  research = 1000;
  slime.Purchase(summon);
  EXPECT_EQ(slime.Level(), 10);
  EXPECT_EQ(slime.LuckLevel(), 6);
  EXPECT_EQ(research, 1000 - 110);
  EXPECT_EQ(slime.GetLuck(), 6);
  EXPECT_FALSE(slime.CanPurchase(summon));
}

TEST_F(AlliesTest, SummoningNoneCostsNothing) {
  research = 1000;
  // An explicit count of 0 must not obtain the ally either, although a first summon would also
  // bring the table's first level.
  slime.Purchase(summon, 0);
  // 9.9 seconds fall just short of the ten that lie between two automatic purchases.
  game->allies->autoSummon.WorkInBulk(9.9f);
  EXPECT_EQ(research, 1000);
  EXPECT_FALSE(slime.Obtained());
}

TEST_F(AlliesTest, TrainingLevelsCannotExceedTheLevel) {
  for (const ResourceKind point :
       {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint})
    game->S.current_resource[point] = 1e9;
  // Both the points and the buy amount are plentiful, so that only the ally's level can stop the
  // training.
  game->S.levelUpAlly_amount = 1000;
  game->S.levels_ally[AllyKind::slime] = 7;
  for (const AllyCostKind training : {physical, magical, special}) {
    EXPECT_TRUE(slime.CanPurchase(training));
    // The count given here overrides the buy amount of 1000. The call without a count then gets
    // only the 4 levels that are left up to 7.
    slime.Purchase(training, 3);
    EXPECT_EQ(slime.LevelOf(training), 3);
    slime.Purchase(training);
    EXPECT_EQ(slime.LevelOf(training), 7);
    EXPECT_FALSE(slime.CanPurchase(training));
  }
  // Seven levels have cost one point each. The comparison can be exact because a double holds
  // whole numbers of this size without rounding.
  EXPECT_EQ(game->S.current_resource[ResourceKind::magicalpoint], 1e9 - 7);
}

TEST_F(AlliesTest, TrainingRaisesStatsThatStartFromTheEnemys) {
  const EnemyParameter& enemy = game->process.masterData->enemies[EnemyId(EnemyKind::slime)]->EnemyParameter;
  // Without training, the ally starts from the attack in the enemy's row times the level in that
  // row.
  EXPECT_DOUBLE_EQ(slime.GetFactor(StatusKind::attack), enemy.attack * enemy.level);
  EXPECT_EQ(slime.attributes(), enemy.Attributes);
  EXPECT_EQ(slime.Rank(), enemy.Rank);

  const auto attack = [&] { return slime.GetStats(StatusKind::attack); };
  const double before = attack();
  game->S.physicalLevels_ally[AllyKind::slime] = 5;  // half of his highest level
  EXPECT_DOUBLE_EQ(attack(), before * 1.5);
  // The factor grows in a straight line up to the highest level: 1.5 times at 5 of 10, as above,
  // and twice at 10.
  EXPECT_DOUBLE_EQ(slime.GetFactor(StatusKind::attack, 10) / slime.GetFactor(StatusKind::attack, 0), 2);
  game->S.magicalLevels_ally[AllyKind::slime] = 5;
  EXPECT_DOUBLE_EQ(slime.GetFactor(StatusKind::interval), 1);  // training doesn't raise the speed
  // The final stat is the ally's own factor times the game's multiplier for that stat, which is
  // looked up by the order of the status.
  EXPECT_DOUBLE_EQ(slime.GetStats(StatusKind::attack),
                   slime.GetFactor(StatusKind::attack) *
                       game->stats->Value(MultipleEffectKind::m_status, StatusId(StatusKind::attack).Order));
}

TEST_F(AlliesTest, PassiveEffectsAreFullInThePartyAndPartialOutside) {
  const auto life = [&] {
    // The levels are written directly into the saved state, so the effects have to be calculated
    // anew before the total is read.
    game->effectCalculator->Calculate();
    return game->stats->Value(MultipleEffectKind::m_status, StatusId(StatusKind::maxHp).Order);
  };
  // Doesn't recalculate by itself. Both checks of it follow a call of life(), and that order has
  // to be kept.
  const auto luck = [&] { return game->stats->Value(SingleEffectKind::luck); };
  const double alone = life();
  game->S.specialLevels_ally[AllyKind::slime] = 10;  // 21 more life
  game->S.luckLevels_ally[AllyKind::slime] = 4;
  // Levels alone give nothing as long as the ally isn't obtained.
  EXPECT_DOUBLE_EQ(life(), alone);
  game->S.obtained_ally[AllyKind::slime] = true;
  // Outside the party a tenth of the 21 counts, which is 2.1, and luck doesn't count at all.
  EXPECT_NEAR(life(), alone + 2.1, 1e-6);
  EXPECT_EQ(luck(), 0);
  game->party->Add(AllyKind::slime);
  EXPECT_DOUBLE_EQ(life(), alone + 21);
  EXPECT_EQ(luck(), 4);
}

TEST_F(AlliesTest, TheFirstResearchReleasesAnAllysRow) {
  game.Play(0.3);
  EXPECT_FALSE(slime.ToShowLevelUp());
  // Watching has to begin before the research arrives, or the element wouldn't be reported as new
  // below.
  game->elements->Watch(ElementKind::levelUp_party);
  // A fraction of one research is enough for the release, though it can't pay for a summon.
  research = 0.1;
  game.Play(0.3);
  EXPECT_TRUE(slime.ToShowLevelUp());
  EXPECT_TRUE(game->elements->IsNew(ElementKind::levelUp_party)) << "who doesn't look never learns of it";
  EXPECT_THAT(game.LogText(), HasSubstr("Slime"));

  // Being maxed takes the highest luck as well as the highest level and all three trainings.
  game->S.luckLevels_ally[AllyKind::slime] = 6;
  for (auto* levels : {&game->S.levels_ally, &game->S.physicalLevels_ally, &game->S.magicalLevels_ally,
                       &game->S.specialLevels_ally})
    (*levels)[AllyKind::slime] = 10;
  EXPECT_TRUE(slime.IsMaxed());
  EXPECT_TRUE(slime.ToShowLevelUp());
  game->S.options_isOn[static_cast<size_t>(OptionKind::allylevelUp_maxed_filter)] = true;
  EXPECT_FALSE(slime.ToShowLevelUp());
  // Automatic summoning keeps a maxed ally visible in spite of the filter, so that it can still be
  // switched off there.
  game->S.isAutoSummon_ally[AllyKind::slime] = true;
  EXPECT_TRUE(slime.ToShowLevelUp());

  game.Reload();
  game.Play(0.3);
  // The first and the last find agree only if the name occurs at most once, so the reload must not
  // announce the row a second time.
  EXPECT_EQ(game.LogText().find("Slime"), game.LogText().rfind("Slime"));
}

TEST_F(AlliesTest, AutomaticSummoningBuysLevelsEveryTenSeconds) {
  AllyAutomation& autoSummon = game->allies->autoSummon;
  EXPECT_FALSE(autoSummon.CanSwitch(AllyKind::slime));
  game->S.purchasedNum_RubyItem[RubyItemKind::autoSummonSlot] = 1;
  // The bought slot counts only after the effects are calculated, so this comes before the
  // switches.
  game->effectCalculator->Calculate();
  autoSummon.Switch(AllyKind::slime, true);
  // The single slot is taken by the slime, so this request has no effect.
  autoSummon.Switch(AllyKind::bird, true);
  EXPECT_TRUE(autoSummon.IsOn(AllyKind::slime));
  EXPECT_FALSE(autoSummon.IsOn(AllyKind::bird));
  // With no slot free, an ally who is already on can still be switched, or the slot could never be
  // given back.
  EXPECT_TRUE(autoSummon.CanSwitch(AllyKind::slime));

  const auto tooltip = [&] {
    PopUp popUp;
    autoSummon.Info()->ApplyPopUp(popUp);
    return AllTexts(popUp);
  };
  research = 1e6;
  game->S.summon_amount = 1000;
  // The first batch of three brings the table's first level and three more. By 9.1 seconds nothing
  // is added, and by 12.1 the second batch has come.
  game.Play(1.1);
  EXPECT_EQ(slime.Level(), 4);  // three at a time, the first at once
  EXPECT_THAT(tooltip(), AllOf(HasSubstr("Amount : 3"), Not(HasSubstr("Per click"))));
  game.Play(8);
  EXPECT_EQ(slime.Level(), 4);
  game.Play(3);
  EXPECT_EQ(slime.Level(), 7);
  game->S.summon_amount = 1;  // automatic purchases are limited to the buy amount too
  EXPECT_THAT(tooltip(), AllOf(HasSubstr("Amount : 1"), HasSubstr("Limited by \"Per click\". Up to 3")));
  game.Play(10);
  EXPECT_EQ(slime.Level(), 8);
}

TEST_F(AlliesTest, AutomaticSummoningWorksDuringAnAbsenceAndIsPaid) {
  game->S.isAutoSummon_ally[AllyKind::slime] = true;
  game->S.isAutoLevelUp_ally[AllyKind::You] = true;
  // The high level and the million points keep limit and price out of the way, so that only time
  // restricts the hero's training.
  game->S.levels_ally[AllyKind::You] = 100'000;
  game->S.current_resource[ResourceKind::physicalpoint] = 1e6;
  research = 60;
  GrantOfflineBonus(*game, 7200);
  // 60 research pay for six summons, which make level 7 together with the first level. The 360
  // trainings below stand for 3600 counted seconds, half of the 7200.
  EXPECT_EQ(slime.Level(), 7);
  EXPECT_EQ(research, 0);
  // One every ten seconds of the shortened absence, because the buy amount is one.
  EXPECT_EQ(game->S.physicalLevels_ally[AllyKind::You], 360);
}

// Until the first research has dropped, each defeat raises its chance.
TEST_F(AlliesTest, DefeatsRaiseTheDropChanceUntilTheFirstResearch) {
  EXPECT_EQ(ResearchChanceFactor(*game, AllyKind::slime), 1);
  game->S.defeated_enemy[EnemyKind::slime] = 20;
  // Twenty defeats double the chance. One recorded drop brings the factor back to 1, although the
  // defeats stay counted.
  EXPECT_FLOAT_EQ(ResearchChanceFactor(*game, AllyKind::slime), 2);
  game->S.research_drop_count[AllyKind::slime] = 1;
  EXPECT_EQ(ResearchChanceFactor(*game, AllyKind::slime), 1);
}

TEST_F(AlliesTest, TheHeroHasHisOwnGrowthCurves) {
  Ally& you = *(*game->allies)[AllyKind::You];
  EXPECT_EQ(you.MaxLevel(), 10);
  game->S.heroMaxLevel = 200;
  EXPECT_EQ(you.MaxLevel(), 200);
  const double base = you.GetFactor(StatusKind::attack, 0);
  EXPECT_DOUBLE_EQ(you.GetFactor(StatusKind::attack, 10) / base, 10);
  // The first ten levels add 9 times the base and the next ten only 8 times, unlike the slime's
  // straight line.
  EXPECT_DOUBLE_EQ(you.GetFactor(StatusKind::attack, 20) / base, 18);

  struct Sample {
    int64_t level;
    double exp;
  };
  // Only the first element names its type, and the others follow it. The gain per level shrinks:
  // 30 levels bring 5.001, the next 70 only 5.8735.
  for (const auto& [level, exp] : {Sample{0, 0}, {30, 5.001}, {31, 5.1568}, {100, 10.8745}})
    EXPECT_NEAR(you.passiveSkill()[0].ValueAt(*game, level, 1), exp, 1e-4) << level;
}

TEST_F(AlliesTest, TheBlazingAuraGrowsWithThisLife) {
  const auto& aura = (*game->allies)[AllyKind::infinity1]->passiveSkill();
  // An assertion that ends the test, because the sixth effect is read by index below.
  ASSERT_EQ(aura.size(), 6u);
  EXPECT_NEAR(aura[0].ValueAt(*game, 31, 1), 5.1492, 1e-4);
  game->S.obtained_ally[AllyKind::infinity1] = true;
  game->S.specialLevels_ally[AllyKind::infinity1] = 30;
  game->party->Add(AllyKind::infinity1);
  // Special levels and a place in the party aren't enough for this effect; it also needs the
  // upgrade.
  EXPECT_EQ(aura[5].Value(), 0);
  game->SR.clearNum_upgrade[UpgradeKind::improveInfinityAlly1] = 5;
  game->effectCalculator->Calculate();
  // With 30 special levels this is 0.0255.
  EXPECT_NEAR(aura[5].Value(), 0.0017 * 30 / 2, 1e-9);
}

// The tooltip depends on the button that was pointed at last.
TEST_F(AlliesTest, TheTooltipShowsCostAndResultOfTheNextLevel) {
  research = 35;
  game->S.summon_amount = 1000;
  game->S.levels_ally[AllyKind::slime] = 5;
  const auto textOf = [&](const std::shared_ptr<const IPopUpInfo>& info) {
    PopUp popUp;
    info->ApplyPopUp(popUp);
    return AllTexts(popUp);
  };
  const auto levelUp = [&](AllyCostKind kind, Ally* ally = nullptr) {
    // The info isn't told which button is meant. It depends on this shared value, which therefore
    // has to be set before the text is made.
    game->allies->currentCostKind = kind;
    return textOf(LevelUpInfo(*game, ally ? *ally : slime));
  };
  // 35 research pay for three summons, so the tooltip shows 3 and 30 rather than the amount of
  // 1000.
  EXPECT_THAT(levelUp(summon), AllOf(HasSubstr("Summon x3"), HasSubstr("-30"), Not(HasSubstr(" > "))));
  EXPECT_THAT(levelUp(physical), AllOf(HasSubstr("Physical level +1"), HasSubstr("%) > ")));
  EXPECT_THAT(levelUp(special), AllOf(HasSubstr("Special level +1"), HasSubstr(" => ")));
  // Written past the ally's level of 5 on purpose: at the highest training level the tooltip says
  // so instead of naming the limit.
  game->S.magicalLevels_ally[AllyKind::slime] = 10;
  EXPECT_THAT(levelUp(magical), HasSubstr("Maxed"));
  research = 5;
  const std::string red(Negative_colorcode_in_popup(*game));
  // When not even one summon can be paid, the count is 0 but the price of one is still shown, in
  // the warning colour.
  EXPECT_THAT(levelUp(summon), AllOf(HasSubstr("Summon x0"), HasSubstr(red + "Slime research : -10")));
  game->S.physicalLevels_ally[AllyKind::slime] = 5;
  const char* const way = "\"Summon\" raises that level";
  EXPECT_THAT(levelUp(physical), AllOf(HasSubstr("Limited by Lv 5"), HasSubstr(way)));
  // This ally meets the same limit, but the advice to summon must not appear for her.
  game->S.levels_ally[AllyKind::npcA] = game->S.physicalLevels_ally[AllyKind::npcA] = 6;
  EXPECT_THAT(levelUp(physical, (*game->allies)[AllyKind::npcA]),
              AllOf(HasSubstr("Limited by Lv 6"), Not(HasSubstr(way))));

  EXPECT_THAT(textOf(PartyInfo(*game, slime, PartyScreenInfo::skill)), HasSubstr("Blow"));
  EXPECT_THAT(textOf(PartyInfo(*game, slime, PartyScreenInfo::normal)),
              AllOf(HasSubstr("HP : "), Not(HasSubstr("Blow"))));

  std::vector<AllyId>& party = game->S.currentPartyAllyKinds;
  // Fills all five fighting places, so the slime becomes the sixth member and the tooltip has to
  // warn that he doesn't fight.
  party.assign(Party::NumberOfFighters, AllyId(AllyKind::You));
  party.push_back(slime.kind);
  EXPECT_THAT(textOf(PartyInfo(*game, slime, PartyScreenInfo::normal)), HasSubstr("only the first 5 fight"));
}

TEST_F(AlliesTest, NornCanBeTrainedFromTheDayThatSheJoins) {
  using enum ResourceKind;
  // The release and the firewood are what the click needs to go through. The click itself brings
  // the ally.
  game->SR.released_upgrade[UpgradeKind::A1EventH2] = true;
  (*game->resources)[firewood].SetValue(45);
  game->upgradeActions->Get(UpgradeKind::A1EventH2)->OnClick();
  Ally& norn = *(*game->allies)[AllyKind::npcA];
  ASSERT_TRUE(norn.Obtained());
  EXPECT_TRUE(norn.ToShowLevelUp());
  // One point of each kind has to be enough for the first level of each training.
  for (const ResourceKind seed : {physicalpoint, magicalpoint, specialpoint})
    game->S.current_resource[seed] = 1;
  for (const AllyCostKind training : {physical, magical, special}) EXPECT_TRUE(norn.CanPurchase(training));
}

// An ally who gives a stat gives more of it with special training.
TEST_F(AlliesTest, SpecialTrainingIsNeverInVain) {
  for (const Ally& ally : game->allies->List()) {
    // Compares special level 1 with level 0. One growing effect per ally is enough, and allies
    // without effects pass.
    const auto grows = [&](const EffectGrowth& effect) {
      return effect.method->Value(1, 1) > effect.method->Value(0, 1);
    };
    const auto& gives = ally.data.passiveSkill;
    EXPECT_TRUE(gives.empty() || std::ranges::any_of(gives, grows)) << ally.Name();
  }
}

TEST_F(AlliesTest, AlliesCanBeHiddenFromTheCandidates) {
  // The argument asks for hidden allies too, but one who isn't obtained stays out even then.
  EXPECT_FALSE(slime.ToShowCandidate(true));
  game->S.obtained_ally[AllyKind::slime] = true;
  EXPECT_TRUE(slime.ToShowCandidate(false));
  game->S.enabledManualFilterCandidate_ally[AllyKind::slime] = true;
  EXPECT_FALSE(slime.ToShowCandidate(false));
  EXPECT_TRUE(slime.ToShowCandidate(true));

  TextFilter filter;
  filter.currentText = "sLiMe";
  // True means that the row stays in the list. Upper and lower case don't matter.
  EXPECT_TRUE(filter.ToFilter(slime.SearchTexts()));
  filter.currentText = "goblin";
  EXPECT_FALSE(filter.ToFilter(slime.SearchTexts()));
}

// The ally needs all elements of the skill, and at least its stars.
TEST_F(AlliesTest, LearningASkillNeedsItsElementsAndStars) {
  const auto canLearn = [&](AllyKind who, SkillKind what) {
    return (*game->allies)[who]->CanLearn(*(*game->skills)[what]);
  };
  EXPECT_TRUE(canLearn(AllyKind::npcA, SkillKind::tackle));    // the weapon is one of her elements
  EXPECT_FALSE(canLearn(AllyKind::slime, SkillKind::tackle));  // his is water
  EXPECT_FALSE(canLearn(AllyKind::slime, SkillKind::guard));
  // The extra star opens the skill whose elements already matched, while the other one stays
  // closed for want of its element.
  game->S.luckLevels_ally[AllyKind::slime] = 6;  // a star more
  EXPECT_TRUE(canLearn(AllyKind::slime, SkillKind::guard));
  EXPECT_FALSE(canLearn(AllyKind::slime, SkillKind::tackle));
  EXPECT_FALSE(canLearn(AllyKind::You, SkillKind::nothing));
}
