/*
 * Stages small battles and checks the rules by the hit points, targets, events and log lines they
 * leave behind. Most tests call Summon to fill both sides, then let time run through Fight or
 * GetProgress, or cast a single skill directly. Hero stats steer the allies and dungeon stats the
 * enemies, and both may still change after Summon. Note and Spell make results visible: one writes
 * its letter into a shared string, the other lets a lambda edit a unit's effect sums. Where such
 * an edit has to count in a direct cast, ApplyBattleEffects must run between Lay and the cast.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <map>
#include <set>

#include "engine/Random.h"
#include "game/battle/skills/OtherSkills.h"
#include "game/battle/skills/SkillFactory.h"
#include "game/battle/skills/SkillWrappers.h"
#include "game/battle/skills/Target.h"
#include "game/resources/ResourceDealings.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonSentenceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SkillKind.h"
#include "support/Battlefield.h"

namespace {

// Records its casts.
struct Note : ISkill {
  // Keeps a reference, so that the notes of several units write into one string in the order of
  // their casts. The string must outlive them.
  Note(std::string& a_notes, char a_letter) : notes(a_notes), letter(a_letter) {}
  std::string Name() const override { return std::string(1, letter); }
  float Interval() const override { return 1; }
  bool CanCast(const BattleUnit&) const override { return canCast; }
  void Cast(BattleUnit&) override { notes += letter; }

  std::string& notes;
  char letter;
  bool canCast = true;
};

// A battle effect that the test defines.
struct Spell : IBattleEffect {
  Spell(std::function<void(BattleEffectSums&)> a_work, int a_count = 1, List list = List::Attack)
      : IBattleEffect(a_count, list), work(std::move(a_work)) {}
  void Calculate(const Main&, BattleEffectSums& sums) const override { work(sums); }
  std::string Detail(const Main&, int) const override { return {}; }
  std::function<void(BattleEffectSums&)> work;
};

// Wraps the lambda in an effect and gives it to the unit. The count says how many uses the effect
// has, and the list decides whether it goes with the unit's attacks or its defense.
void Lay(BattleUnit& unit, std::function<void(BattleEffectSums&)> work, int count = 1,
         IBattleEffect::List list = IBattleEffect::List::Attack) {
  SetToBattleUnit(std::make_shared<Spell>(std::move(work), count, list), "spell", unit);
}

using BattleTest = Battlefield;

TEST_F(BattleTest, LongStepsGiveTheSameResultAsShortOnes) {
  // With these speeds, two units never cast at the same time, so the random numbers are used in the same
  // order.
  hero[StatusKind::interval] = 1.37;
  // Each call seeds and summons anew, so both runs start alike and differ only in the step. It
  // returns the duration and the hit points left among the allies.
  const auto play = [&](float step) {
    game->process.random.Seed(5);
    Summon(5, {EnemyKind::wolf, EnemyKind::slime, EnemyKind::orc, EnemyKind::bird, EnemyKind::goblin});
    const double seconds = Fight(10000, step);
    double hp = 0;
    for (const BattleUnit* ally : battle.Allies()) hp += ally->CurrentHp();
    return std::pair(seconds, hp);
  };
  const auto [seconds, hp] = play(0.02f);
  const auto [secondsAway, hpAway] = play(10);
  EXPECT_FALSE(battle.AnyAllyIsAlive() && battle.AnyEnemyIsAlive());
  // The fight has to outlast one long step of 10 seconds, or the second run would prove little.
  EXPECT_GT(seconds, 10);
  EXPECT_NEAR(secondsAway, seconds, 0.1);
  EXPECT_EQ(hpAway, hp);
}

TEST_F(BattleTest, ADefeatedUnitStaysDefeated) {
  Summon(2, {EnemyKind::wolf});
  // A positive amount below 0.1 is raised to 0.1, so 0.05 leaves the unit alive and the turn stays
  // with it.
  Ally(0).SetCurrentHp(0.05);
  EXPECT_EQ(Ally(0).CurrentHp(), 0.1);
  EXPECT_TRUE(Ally(0).HasRight());
  Ally(0).SetCurrentHp(0);
  EXPECT_EQ(Ally(0).CurrentHp(), 0);
  EXPECT_TRUE(Ally(1).HasRight());
  Ally(0).SetCurrentHp(50);
  EXPECT_FALSE(Ally(0).IsAlive());
  EXPECT_EQ(Ally(0).AliveNum(), 1);
}

TEST_F(BattleTest, LivingUnitsTakeTurns) {
  dungeon[StatusKind::interval] = 0;
  Summon(3, {EnemyKind::wolf});
  std::string notes;
  char letter = 'A';
  for (auto& mind : minds) mind = Knows(std::make_shared<Note>(notes, letter++));
  Ally(1).SetCurrentHp(0);
  // Four casts fit into 4.5 seconds at one a second, although the steps of 1.5 seconds don't line
  // up with them. B has fallen and is passed over.
  Fight(4.5, 1.5);
  EXPECT_EQ(notes, "ACAC");
  Ally(0).SetCurrentHp(0);
  Fight(2);
  EXPECT_EQ(notes.substr(4, 2), "CC");
}

TEST_F(BattleTest, AUnitWithoutHpIsDefeatedFromTheStart) {
  hero[StatusKind::maxHp] = 0;
  Summon(2, {EnemyKind::wolf});
  EXPECT_FALSE(battle.AnyAllyIsAlive());
}

// The first row works out as 100 / 2 - 40 / 4 = 40. In the second, 50 - 100 would be negative, so
// a tenth of 100 is dealt instead, without any spread. The last two rows double 50 to 100, give or
// take 5.
TEST_F(BattleTest, DamageDependsOnAttackDefenseAndCriticalHits) {
  struct {
    double attack, defense, critical, least, most;
  } const cases[] = {
      {0, 40, 0, 37, 43},    // half of 100 less a quarter of 40, give or take 3
      {0, 400, 0, 10, 10},   // never less than a tenth
      {10, 0, 0, 95, 105},   // a skill of 10 is twice a bare hand
      {0, 0, 101, 95, 105},  // and so is a critical hit
  };
  Summon(1, {EnemyKind::wolf});
  std::vector<double> damages;
  const auto listening = battle.damaged.Connect([&](const BattleUnit&, double d) { damages.push_back(d); });
  for (const auto& each : cases) {
    // The wolf scales the dungeon's defense by its own factor, so dividing by it first gives the
    // wolf the number in the table. For 40 and a factor of 2, the dungeon would get 20.
    dungeon[StatusKind::defense] = each.defense / EnemyOf(EnemyKind::wolf).GetFactor(StatusKind::defense);
    hero[StatusKind::criticalChance] = each.critical;
    damages.clear();
    // Both ends of the range are compared exactly, so there must be enough casts for the lowest
    // and the highest roll to turn up.
    for (int i = 0; i < 100; ++i) Blow(each.attack)->Cast(Ally(0));
    EXPECT_EQ(std::ranges::min(damages), each.least);
    EXPECT_EQ(std::ranges::max(damages), each.most);
  }
}

TEST_F(BattleTest, ElementFactorsAccumulateOverTheTargets) {
  const auto [enemyOfWind, enemyOfWater] =
      std::pair(OfElement(AttributeKind::wind), OfElement(AttributeKind::water));
  Summon(1, {enemyOfWind, enemyOfWater});
  std::vector<double> magnifications;
  const auto listening =
      battle.attacked.Connect([&](const BattleUnit&, double m) { magnifications.push_back(m); });
  // The wind enemy comes first and brings the magnification to 1.5. It is carried on to the water
  // enemy, whose 0.7 turns it into 1.05 rather than 0.7.
  Blow(0, 1, Target::AllEnemy, {AttributeKind::fire})->Cast(Ally(0));
  ASSERT_EQ(magnifications.size(), 2);
  EXPECT_FLOAT_EQ(magnifications[0], 1.5);
  EXPECT_FLOAT_EQ(magnifications[1], 1.5 * 0.7);

  const std::vector<AttributeId> fireAndThunder{AttributeKind::fire, AttributeKind::thunder},
      water{AttributeKind::water}, light{AttributeKind::light}, dark{AttributeKind::dark};
  // The factors of several attacking elements are multiplied: 0.7 for fire on water times 1.2 for
  // thunder gives 0.84.
  EXPECT_FLOAT_EQ(ElementDamageFactor(fireAndThunder, water), 0.84f);
  EXPECT_EQ(ElementDamageFactor(dark, light), 0.5f);
  EXPECT_EQ(ElementDamageFactor(light, dark), 1.5f);
  EXPECT_EQ(ElementDamageFactor(fireAndThunder, {}), 1);
}

TEST_F(BattleTest, ADodgeEndsTheWholeAttack) {
  // So small that the outer wolves don't dodge by themselves. The spell below makes a dodge
  // certain for the middle one.
  dungeon[StatusKind::dodgeChance] = 1e-6;
  Summon(1, {EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf});
  for (int i = 0; i < 3; ++i)
    Lay(
        Enemy(i), [](auto&) {}, 1, IBattleEffect::List::Defense);
  Lay(Enemy(1), [](auto& sums) { sums.status[StatusKind::dodgeChance] = 1e9; });
  Enemy(1).ApplyBattleEffects();
  Lay(Ally(0), [](auto&) {});
  Blow(0, 1, Target::AllEnemy)->Cast(Ally(0));

  EXPECT_LT(Enemy(0).CurrentHp(), Enemy(0).MaxHp());
  // The third wolf has no raised dodge chance, yet it is spared because the attack ended one
  // target earlier.
  EXPECT_EQ(Enemy(2).CurrentHp(), Enemy(2).MaxHp());
  EXPECT_EQ(Enemy(0).defense_battleEffects.Count(), 0);  // only a hit uses them up
  EXPECT_EQ(Enemy(1).defense_battleEffects.Count(), 1);
  EXPECT_EQ(Enemy(2).defense_battleEffects.Count(), 1);
  EXPECT_EQ(Ally(0).attack_battleEffects.Count(), 1);
  EXPECT_NE(LastWords().find("dodged"), std::string::npos) << LastWords();
}

TEST_F(BattleTest, DrunkAndConfusedUnitsHitRandomTargets) {
  Summon(2, {EnemyKind::wolf, EnemyKind::wolf});
  hero[StatusKind::attack] = dungeon[StatusKind::attack] = 0;
  std::map<const BattleUnit*, int> hits;
  const auto listening = battle.damaged.Connect([&](const BattleUnit& unit, double) { hits[&unit]++; });
  const auto castOften = [&](const SkillPtr& skill, std::function<void(BattleEffectSums&)> state) {
    hits.clear();
    Ally(0).attack_battleEffects.DestroyAll();
    // One use for each of the 1000 casts, so the state can't run out halfway.
    Lay(Ally(0), std::move(state), 1000);
    Ally(0).ApplyBattleEffects();
    for (int i = 0; i < 1000; ++i) skill->Cast(Ally(0));
  };

  castOften(Blow(), [](auto& sums) { sums.isDrunk = true; });
  EXPECT_EQ(hits.size(), 4);  // himself too
  for (const auto& [unit, times] : hits) EXPECT_NEAR(times, 250, 50);

  castOften(Blow(0, 1, Target::AllEnemy), [](auto& sums) { sums.isDrunk = sums.isConfused = true; });
  EXPECT_EQ(hits, (std::map<const BattleUnit*, int>{{&Enemy(0), 1000}, {&Enemy(1), 1000}}));

  // The figures fit 300 casts that go ahead at the first enemy, 400 at a random one of the four
  // units and 300 that hit nobody. The first enemy then gets 300 + 400 / 4 = 400, each other unit
  // 100, and all together 700.
  castOften(Blow(), [](auto& sums) { sums.isConfused = true; });
  EXPECT_NEAR(hits[&Enemy(0)], 400, 50);  // when he goes on, and sometimes when he doesn't care
  EXPECT_NEAR(hits[&Ally(0)], 100, 30);
  EXPECT_NEAR(hits[&Enemy(0)] + hits[&Enemy(1)] + hits[&Ally(0)] + hits[&Ally(1)], 700, 50);
}

TEST_F(BattleTest, EachTargetSelectsItsUnits) {
  Summon(3, {EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf});
  Enemy(0).SetCurrentHp(0);
  Enemy(2).SetCurrentHp(0);
  Ally(1).SetCurrentHp(0);
  // Writes allies as A to C and enemies as 0 to 3 in the order in which the target lists them, so
  // the strings check the order too. A, C, 1 and 3 are alive at first.
  const auto targets = [&](Target target, BattleUnit& caster) {
    std::string letters;
    for (const BattleUnit* unit : target.GetTargets(caster)) {
      for (int i = 0; i < 3; ++i)
        if (unit == &Ally(i)) letters += static_cast<char>('A' + i);
      for (int i = 0; i < 4; ++i)
        if (unit == &Enemy(i)) letters += static_cast<char>('0' + i);
    }
    return letters;
  };
  EXPECT_EQ(targets(Target::NextAlly, Ally(0)), "C");
  EXPECT_EQ(targets(Target::NextAlly, Ally(2)), "A");
  EXPECT_EQ(targets(Target::FirstAlly, Enemy(3)), "1");
  EXPECT_EQ(targets(Target::AllAlly, Ally(0)), "AC");
  EXPECT_EQ(targets(Target::AllAllyExceptForMyself, Ally(0)), "C");
  EXPECT_EQ(targets(Target::MySelf, Ally(1)), "B");
  EXPECT_EQ(targets(Target::FirstEnemy, Ally(0)), "1");
  EXPECT_EQ(targets(Target::FirstTwoEnemy, Ally(0)), "13");
  EXPECT_EQ(targets(Target::AllEnemy, Enemy(1)), "AC");
  EXPECT_EQ(targets(Target::AllEnemyAndAlly, Ally(0)), "13C");
  EXPECT_EQ(targets({Target::RandomEnemy, 0}, Ally(0)), "");
  std::set<std::string> seen;
  // Asking for three of two living enemies gives each of them once. The order is random, and 50
  // draws are plenty to see both.
  for (int i = 0; i < 50; ++i) seen.insert(targets({Target::RandomEnemy, 3}, Ally(0)));
  EXPECT_EQ(seen, (std::set<std::string>{"13", "31"}));

  Ally(2).SetCurrentHp(0);
  EXPECT_EQ(targets(Target::NextAlly, Ally(0)), "A");
  for (int i : {1, 3}) Enemy(i).SetCurrentHp(0);
  // With nobody left alive, FirstEnemy falls back to the first unit of the side, while the random
  // choice stays empty.
  EXPECT_EQ(targets(Target::FirstEnemy, Ally(0)), "0");
  EXPECT_EQ(targets(Target::RandomOneEnemy, Ally(0)), "");
}

TEST_F(BattleTest, SkillCombinationsChooseInTheirOrder) {
  Summon(1, {EnemyKind::wolf});
  std::string notes;
  const auto skill = [&](char letter) { return std::make_shared<Note>(notes, letter); };
  const auto blow = skill('d'), a = skill('a'), b = skill('b'), first = skill('f'), special = skill('s');
  bool isSpecial = true;
  const SkillPlan plan{.defaultSkill = blow,
                       .skills = {a, b},
                       .initialSkill = first,
                       .conditionSkills = {{[&](const BattleUnit&) { return isSpecial; }, special}}};
  const auto next = [&](ISkillCombination& mind, int times) {
    std::string names;
    for (int i = 0; i < times; ++i) names += mind.GetNextSkill(Ally(0))->Name();
    return names;
  };

  OrderedSkillCombination ordered(plan);
  // A condition skill goes before everything else and doesn't use up the initial skill: the f
  // still comes once the condition is off.
  EXPECT_EQ(next(ordered, 2), "ss");
  isSpecial = false;
  EXPECT_EQ(next(ordered, 4), "faba");
  // It is b's turn now. While b can't be cast, the default skill fills in and b keeps its place,
  // so it comes first afterwards.
  b->canCast = false;
  EXPECT_EQ(next(ordered, 2), "dd");
  b->canCast = true;
  EXPECT_EQ(next(ordered, 2), "ba");
  ordered.Initialize();
  EXPECT_EQ(next(ordered, 2), "fa");

  const auto x = skill('x');
  // This changes the skill object that the plan already holds, so the plan needn't be rebuilt. The
  // chain is f, x, y.
  AddNextSkill(AddNextSkill(first, x), skill('y'));
  OrderedSkillCombination chained(plan);
  EXPECT_EQ(next(chained, 4), "fxya");
  x->canCast = false;
  chained.Initialize();
  EXPECT_EQ(next(chained, 3), "fda");  // a broken chain is over

  RandomSkillCombination random({{0, a}, {3, b}, {1, x}});
  const std::string draws = next(random, 1000);
  EXPECT_NEAR(std::ranges::count(draws, 'b'), 750, 50);
  EXPECT_EQ(std::ranges::count(draws, 'a'), 0);
}

TEST_F(BattleTest, ABoundUnitLosesATurn) {
  dungeon[StatusKind::interval] = 0;
  Summon(1, {EnemyKind::wolf});
  std::string notes;
  minds.front() = Knows(std::make_shared<Note>(notes, 'a'));
  // The effect has a single use, so it costs one turn and the next one is free.
  Lay(Ally(0), [](auto& sums) { sums.isBinded = sums.isParalyzed = true; });
  Fight(2, 2);
  EXPECT_EQ(LastWords(), Sentence(DomainSentence::CoundltMoveBound, Ally(0).nameStr()));
  EXPECT_EQ(notes, "");
  Fight(1, 1);
  EXPECT_EQ(notes, "a");
}

TEST_F(BattleTest, EnemySkillsCostMana) {
  Summon(1, {EnemyKind::wolf});
  BattleUnit& enemy = Enemy(0);
  Enemy_Skill skill(Blow(), 3);
  enemy.remain_mana = 2.5f;
  EXPECT_FALSE(skill.CanCast(enemy));
  enemy.remain_mana = 3;
  EXPECT_TRUE(skill.CanCast(enemy));
  skill.PayCost(enemy);
  EXPECT_EQ(enemy.remain_mana, 0);

  // Mana grows by this much a second, so half a second brings half of it.
  const float regen = EnemyOf(EnemyKind::wolf).data.mana_regen;
  battle.GetProgress(0.5f);
  EXPECT_FLOAT_EQ(enemy.remain_mana, regen * 0.5f);
  battle.GetProgress(1e6);
  EXPECT_EQ(enemy.remain_mana, enemy.max_mana);
}

TEST_F(BattleTest, ASideHasAtMostFiveUnits) {
  Summon(1, {EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf});
  Enemy(0).SetCurrentHp(0);
  Enemy(3).SetCurrentHp(0);
  EXPECT_FALSE(battle.SummonEnemy(EnemyKind::orc));
  battle.EraseEnemiesCorpse();
  // Three units are left, so index 4 would leave a gap and is refused. After one joins at index 0
  // there are four, and index 4 is the end.
  EXPECT_FALSE(battle.SummonEnemy(EnemyKind::orc, 4));
  BattleUnit* const first = battle.SummonEnemy(EnemyKind::orc, 0);
  BattleUnit* const last = battle.SummonEnemy(EnemyKind::orc, 4);
  ASSERT_TRUE(first && last);
  EXPECT_EQ(&Enemy(0), first);
  EXPECT_EQ(&Enemy(4), last);
  EXPECT_FALSE(first->HasRight());
}

TEST_F(BattleTest, ADefeatedLeaderDefeatsItsWholeSide) {
  auto& wolf = const_cast<EnemyMasterData&>(EnemyOf(EnemyKind::wolf).data);
  // The master data is shared with later battles, so the old value is put back right after the
  // defeat, before the checks.
  const bool before = std::exchange(wolf.KillAllAllyWhenKilled, true);
  Summon(1, {EnemyKind::orc, EnemyKind::wolf, EnemyKind::wolf});
  std::vector<EnemyId> fallen;
  const auto listening = battle.defeated.Connect([&](EnemyId kind, int) { fallen.push_back(kind); });
  Enemy(1).SetCurrentHp(0);
  wolf.KillAllAllyWhenKilled = before;

  EXPECT_FALSE(battle.AnyEnemyIsAlive());
  EXPECT_EQ(fallen.size(), 3);
  EXPECT_EQ(game->S.defeated_enemy[EnemyKind::wolf], 2);
  EXPECT_EQ(game->SR.defeated_enemy[EnemyKind::orc], 1);
  EXPECT_TRUE(game->S.watched_enemy[EnemyKind::orc]);
}

TEST_F(BattleTest, ThePlayerIsSpokenOfAsYou) {
  Summon(1, {EnemyKind::wolf});
  Blow()->Cast(Enemy(0));
  EXPECT_THAT(LastWords(), testing::StartsWith("Wolf hit you for "));
  game->S.PlayerName = "Wren";
  Blow()->Cast(Enemy(0));
  EXPECT_THAT(LastWords(), testing::StartsWith("Wolf hit Wren for "));
}

TEST_F(BattleTest, NothingIsLoggedDuringAnAbsence) {
  Summon(1, {EnemyKind::wolf});
  const auto lines = game->battleLog->Count();
  game->executedOfflineBonus = false;
  Blow()->Cast(Ally(0));
  EXPECT_EQ(game->battleLog->Count(), lines);
  game->executedOfflineBonus = true;
  Blow()->Cast(Ally(0));
  EXPECT_EQ(game->battleLog->Count(), lines + 1);
}

// A run may end in the middle of a blow: its reward can send the hero elsewhere.
TEST_F(BattleTest, TheFieldCanBeClearedDuringACast) {
  struct Flight : Note {
    using Note::Note;
    // The caster itself is erased here, so neither this method nor whatever runs after the cast
    // may touch the unit again.
    void Cast(BattleUnit& caster) override { caster.battle.EraseAllUnits(); }
  };
  std::string notes;
  Summon(2, {EnemyKind::wolf}, std::make_shared<Flight>(notes, 'f'));
  battle.GetProgress(1);
  EXPECT_TRUE(battle.Allies().empty());
  // An empty field has no next skill to wait for and says so with an exception, while GetProgress
  // simply returns.
  EXPECT_THROW(battle.GetSecondsToTheNextSkill(), std::logic_error);
  battle.GetProgress(1);
}

TEST_F(BattleTest, MakesEveryKindOfSkillFromItsTableCells) {
  Summon(1, {EnemyKind::wolf});
  using enum SkillData::Kind;
  // Fills in a name, and an interval of 2 where none is given, so that each case states only the
  // cells it is about.
  const auto make = [&](SkillData data) {
    data.name = SkillNameKind::Tackle;
    if (data.interval == 0) data.interval = 2;
    return MakeSkill(*game, data);
  };

  Enemy(0).remain_mana = 1;
  make({.kind = MpRecover, .value = 5})->Cast(Enemy(0));
  EXPECT_EQ(Enemy(0).remain_mana, 6);

  const DungeonSentenceId words(DungeonSentenceKind::StoneBombBroke_sentence);
  make({.kind = Talk, .sentence = words})->Cast(Enemy(0));
  EXPECT_EQ(LastWords(), Name(words));

  DealingList gold;
  gold.Add(std::make_shared<CurrentResource_Dealing>(ResourceKind::gold, 7));
  const double before = (*game->resources)[ResourceKind::gold].GetValue();
  make({.kind = Dealing, .dealings = gold})->Cast(Ally(0));
  EXPECT_EQ((*game->resources)[ResourceKind::gold].GetValue(), before + 7);

  const SkillPtr borrowed = make({.kind = EnemyDefault, .enemy = EnemyKind::wolf});
  EXPECT_EQ(borrowed->EffectDetail(*game), EnemyOf(EnemyKind::wolf).defaultSkill->EffectDetail(*game));
  EXPECT_EQ(make({.kind = EnemyDefault, .enemy = EnemyKind::nothing})->EffectDetail(*game), "");

  // As a default skill it is free, as an assigned skill it has its price.
  DealingList price;
  price.Add(std::make_shared<CurrentResource_Dealing>(ResourceKind::gold, -1e9));
  Preferred_Skill taught(Blow(), price);
  EXPECT_FALSE(taught.CanCast(Ally(0)));
  EXPECT_TRUE(make({.kind = Player, .skill = SkillKind::tackle})->CanCast(Ally(0)));
  EXPECT_EQ(make({.kind = Player, .skill = SkillKind::tackle})->Name(), Name(SkillId(SkillKind::tackle)));
}

TEST_F(BattleTest, EveryEnemyHasAWorkingSkill) {
  for (const auto& enemy : game->enemies->List()) {
    Summon(2, {EnemyKind(enemy.kind)});
    if (enemy.defaultSkill) {
      EXPECT_FALSE(enemy.defaultSkill->EffectDetail(*game).empty()) << enemy.kind.Name();
    }
    Fight(30);
    // An enemy that fell within the 30 seconds passes with the 1, as it may have had no chance to
    // act. One that survived must have cast something.
    EXPECT_GT(battle.AnyEnemyIsAlive() ? Enemy(0).SkillCastedCount : 1, 0) << enemy.kind.Name();
  }
}

}  // namespace
