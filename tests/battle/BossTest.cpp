/*
 * Leads bosses through their skills one turn at a time and checks which skill comes next and what
 * it does to both sides. Most tests call Meet, which summons the boss and builds its mind, and
 * then repeat Does, which chooses a skill, casts it and returns its name. Between turns they steer
 * the choice by setting hit points, mana, resources or the elements that have hit the boss. No
 * time runs in Does, so the other units don't act in between. The unit and its mind belong
 * together, and Ask replaces both at once.
 */
#include <gtest/gtest.h>

#include <functional>
#include <set>

#include "engine/Random.h"
#include "game/battle/BattleEffects.h"
#include "game/party/Party.h"
#include "game/resources/Resources.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/DungeonSentenceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Battlefield.h"

namespace {

using enum SkillNameKind;
using Says = DungeonSentenceKind;
using AttributeKind::earth, AttributeKind::fire, AttributeKind::ice, AttributeKind::light,
    AttributeKind::thunder, AttributeKind::water, AttributeKind::wind;

constexpr EnemyKind rightWing = EnemyKind::placeholder213, leftWing = EnemyKind::placeholder214,
                    goddess = EnemyKind::placeholder215, waterMonster = EnemyKind::placeholder216,
                    avatarStrife = EnemyKind::placeholder217;
constexpr SkillNameKind searingLight = placeholder276, regrowWings = placeholder277;

// Lets a boss choose and cast its skills turn by turn.
struct BossTest : Battlefield {
  BossTest() { dungeon[StatusKind::m_attack] = 100; }

  void Meet(EnemyKind kind, int allies = 5) {
    Summon(allies, {kind});
    Ask(0);
  }
  // Turns to another unit of the enemy side, which must be an EnemyBattleUnit or the cast throws.
  // The mind is built anew, so the unit's plan starts from its beginning, while its hit points and
  // effects stay as they are.
  void Ask(int index) {
    boss = &dynamic_cast<EnemyBattleUnit&>(Enemy(index));
    mind = boss->enemy.skillCombinationFactory(*boss);
  }
  // Effects are applied first, so that the choice is made with up-to-date sums. Nothing is cast,
  // but asking may already move the mind on to its next skill.
  SkillPtr Choose() {
    boss->ApplyBattleEffects();
    return mind->GetNextSkill(*boss);
  }
  // Chooses a skill and casts it. Returns its name.
  std::string Does() {
    // The chosen skill is cast directly, without a separate call to CanCast or PayCost. The count
    // of casts is raised by hand here, since the battle's own turn doesn't run.
    const SkillPtr skill = Choose();
    skill->Cast(*boss);
    boss->SkillCastedCount++;
    return skill->Name();
  }
  // Repeats until this skill was cast. Returns false after many turns without it.
  bool DoesSoon(SkillNameKind what) {
    // The skills on the way are really cast and have their effects. On success the wanted skill
    // was the last one, so the next call to Does shows what follows it.
    for (int i = 0; i < 100; ++i) {
      if (Does() == Called(what)) return true;
    }
    return false;
  }
  static std::string Called(SkillNameKind kind) { return Name(SkillNameId(kind)); }
  void HitWith(AttributeKind element) { boss->attackedAttribute.push_back(element); }
  void SetHp(double share) { boss->SetCurrentHp(boss->MaxHp() * share); }
  double& HeroHas(ResourceKind resource) { return game->S.current_resource[resource]; }
  std::vector<EnemyKind> Side() {
    std::vector<EnemyKind> kinds;
    for (const BattleUnit* unit : battle.Enemies())
      kinds.push_back(dynamic_cast<const EnemyBattleUnit*>(unit)->enemy.kind);
    return kinds;
  }

  // Points into the battle and doesn't own the unit. After a new Summon it has to be set again
  // through Ask.
  EnemyBattleUnit* boss = nullptr;
  std::unique_ptr<ISkillCombination> mind;
};

TEST_F(BossTest, TheSameSeedGivesTheSameFight) {
  dungeon[StatusKind::maxHp] = 1e5;
  const auto play = [&](EnemyKind kind) {
    game->process.random.Seed(3);
    // Skills may use up or add to these resources, so they are reset for each run. Otherwise the
    // second run would start from what the first one left.
    HeroHas(ResourceKind::spiritWater) = HeroHas(ResourceKind::holyWater) = 2;
    HeroHas(ResourceKind::ink) = HeroHas(ResourceKind::oblivion) = 0;
    const auto before = game->battleLog->Count();
    Summon(5, {kind});
    Fight(300, 1);
    const auto& lines = game->battleLog->Lines();
    // Count can be greater than the number of lines that are still kept, so the smaller of the two
    // is taken. With 500 new lines and 200 kept, all 200 are compared.
    const auto said = std::min<size_t>(game->battleLog->Count() - before, lines.size());
    return std::vector<std::string>(lines.end() - static_cast<std::ptrdiff_t>(said), lines.end());
  };
  for (const auto& enemy : game->enemies->List()) {
    const auto fight = play(enemy.kind);
    EXPECT_FALSE(fight.empty()) << enemy.kind.Name();
    EXPECT_EQ(fight, play(enemy.kind)) << enemy.kind.Name();
  }
}

TEST_F(BossTest, BossesAndTheirSkillsHaveNames) {
  EXPECT_EQ(Name(EnemyId(goddess)), "Norn, not herself");
  EXPECT_EQ(Name(EnemyId(waterMonster)), "Something in the bath");
  EXPECT_EQ(Called(searingLight), "Searing light");
}

TEST_F(BossTest, FireRemovesTheTreantsProtection) {
  Meet(EnemyKind::treant);
  EXPECT_EQ(Does(), Called(WoodProtection));
  boss->ApplyBattleEffects();
  EXPECT_EQ(boss->Effects().damageTakenSingle, 0.5);
  HitWith(fire);
  EXPECT_EQ(Does(), Called(Burning));
  EXPECT_FALSE(boss->HasBattleEffects());

  // At full mana it casts the strong attack or the binding one, and its mana is used up.
  std::set<std::string> done;
  // The mana is refilled before each turn, because one cast empties it. Comparing the whole set
  // shows that both skills turn up and no third one does.
  for (int i = 0; i < 200; ++i) {
    boss->remain_mana = boss->max_mana;
    done.insert(Does());
    EXPECT_EQ(boss->remain_mana, 0);
  }
  EXPECT_EQ(done, (std::set{Called(GravityApple), Called(BindWhip)}));
}

TEST_F(BossTest, ThePurificationSlimeWashesAwayMucusBeforeItAttacks) {
  HeroHas(ResourceKind::muddy_mucus) = 25;
  Meet(EnemyKind::purificationSlime);
  EXPECT_EQ(Does(), Called(MysteriousBody));
  boss->remain_mana = boss->max_mana;
  // Mana is full, but washing comes first as long as there is enough mucus. Each turn takes 10,
  // from 25 to 15 to 5, and then the ray follows.
  EXPECT_EQ(Does(), Called(Purifying));
  EXPECT_EQ(Does(), Called(Purifying));
  EXPECT_EQ(HeroHas(ResourceKind::muddy_mucus), 5);
  EXPECT_EQ(Does(), Called(Ray_SkillName));
  SetHp(0.2);
  EXPECT_EQ(Does(), Called(IntenseRay));
  EXPECT_EQ(Does(), Called(Tackle));

  const double hp = boss->CurrentHp();
  ::Blow(0, 1, Target::FirstEnemy, {}, CastedSkillKind::magical)->Cast(Ally(0));
  EXPECT_GT(boss->CurrentHp(), hp);
}

TEST_F(BossTest, TheRockGolemSummonsWallsWhenItIsAlone) {
  using enum EnemyKind;
  Meet(rockGolem);
  EXPECT_EQ(Does(), Called(CreateWall));
  EXPECT_EQ(Side(), (std::vector{stoneWall, stoneWall, stoneWall, rockGolem}));
  EXPECT_NE(Does(), Called(CreateWall));

  // Wind breaks a wall.
  EnemyBattleUnit* const golem = std::exchange(boss, nullptr);
  auto golemsMind = std::move(mind);
  Ask(0);
  EXPECT_EQ(Does(), "");
  HitWith(wind);
  EXPECT_EQ(Does(), Called(Breaking));
  EXPECT_FALSE(boss->IsAlive());
  for (int i : {1, 2}) Enemy(i).SetCurrentHp(0);

  boss = golem;
  mind = std::move(golemsMind);
  SetHp(0.4);
  // Without collected stones no skill that makes something may be chosen. Choose is used instead
  // of Does, so that the field doesn't change meanwhile.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(Choose()->Name().find("Makes"), std::string::npos);
  EXPECT_EQ(Does(), Called(CollectStones));
  EXPECT_EQ(Does(), Called(CreateBomb));
  EXPECT_EQ(Side(), (std::vector{stoneBomb, stoneBomb, stoneBomb, rockGolem, stoneBomb}));
}

TEST_F(BossTest, AStoneBombExplodesAfterACountdown) {
  Meet(EnemyKind::stoneBomb);
  for (const SkillNameKind next : {Count3, Count2, Count1, Explosion}) EXPECT_EQ(Does(), Called(next));
  EXPECT_FALSE(boss->IsAlive());
  EXPECT_FALSE(Ally(0).IsAlive());
  EXPECT_TRUE(Ally(1).IsAlive());

  Meet(EnemyKind::stoneBomb);
  Does();
  HitWith(wind);
  EXPECT_EQ(Does(), Called(Breaking));
}

TEST_F(BossTest, WindPreventsTheScarletDragonsDeadlyHit) {
  for (const bool isWindy : {false, true}) {
    Meet(EnemyKind::scarletDragon);
    // Only wind between Flying and the blow counts. In the second round it turns Somersault into
    // Flinched, while this early hit changes neither round.
    HitWith(wind);  // too early
    ASSERT_TRUE(DoesSoon(BendingDown));
    EXPECT_EQ(Does(), Called(Flying));
    if (isWindy) HitWith(wind);
    EXPECT_EQ(Does(), Called(isWindy ? Flinched : Somersault));
  }
  SetHp(0.4);
  EXPECT_EQ(Does(), Called(WearingAVeil));
  EXPECT_EQ(Side(), (std::vector{EnemyKind::fireVeil, EnemyKind::scarletDragon}));
}

TEST_F(BossTest, SpiritWaterWeakensTheScarletDragonsFire) {
  const auto breathe = [&] {
    Meet(EnemyKind::scarletDragon);
    EXPECT_TRUE(DoesSoon(FireBreath));
    return Ally(4).CurrentHp();  // only the fire hits the last unit
  };
  // With a billion hit points the plain attack damage hardly matters, so what is left shows the
  // share that the fire takes: at least half without spirit water, and less than 11 percent with
  // it.
  hero[StatusKind::maxHp] = 1e9;
  EXPECT_LE(breathe(), 0.5e9);
  HeroHas(ResourceKind::spiritWater) = 1000;
  EXPECT_GT(breathe(), 0.89e9);
  EXPECT_LT(HeroHas(ResourceKind::spiritWater), 1000);
}

TEST_F(BossTest, HolyWaterResistsTheKingCobra) {
  using enum EnemyKind;
  game->SR.clearNum_upgrade[UpgradeKind::drinkHolyWater] = 100;
  Meet(kingCobra);
  EXPECT_EQ(Does(), Called(ParalyticPoisonScales));
  EXPECT_EQ(Side(),
            (std::vector{paralyticPoisonScale, paralyticPoisonScale, paralyticPoisonScale, kingCobra}));
  SetHp(0.7);
  EXPECT_EQ(Does(), Called(HallucinatoryPoisonFog));
  EXPECT_EQ(Ally(0).attack_battleEffects.Count(), 1);  // the first effect can't be resisted
  // Clears the effects of the first fog, so that the count below speaks only for the second one.
  for (int i = 0; i < 5; ++i) Ally(i).attack_battleEffects.DestroyAll();
  EXPECT_TRUE(DoesSoon(HallucinatoryPoisonFog));
  EXPECT_EQ(Ally(0).attack_battleEffects.Count(), 0);
}

TEST_F(BossTest, TheCorruptedGreatBirdDefeatsThePartyAfterItsCountdown) {
  for (const bool isBlessed : {false, true}) {
    HeroHas(ResourceKind::goddessBlessing) = isBlessed ? 10 : 0;
    Meet(EnemyKind::corruptedGreatBird);
    EXPECT_EQ(Does(), Called(MiasmaWall));
    SetHp(0.4);
    EXPECT_EQ(Does(), Called(Doom));
    // Doom leaves an effect on each ally it reaches, and enough blessings repel it. This mark
    // decides later who survives the end of the countdown.
    EXPECT_EQ(Ally(0).attack_battleEffects.Count(), isBlessed ? 0 : 1);
    EXPECT_EQ(Does(), Called(Count3));
    EXPECT_EQ(LastWords(), Name(DungeonSentenceId(Says::DoomCount3_sentence)));
    HitWith(light);
    EXPECT_EQ(Does(), Called(BreakMiasmaWall));  // the countdown is interrupted by this skill
    EXPECT_EQ(Does(), Called(Count2));
    EXPECT_EQ(Does(), Called(Count1));
    HeroHas(ResourceKind::goddessBlessing) /= 2;  // what was repelled stays repelled
    const double blessings = HeroHas(ResourceKind::goddessBlessing);
    EXPECT_EQ(Does(), Called(MiasmaOfDeath));
    EXPECT_EQ(battle.AnyAllyIsAlive(), isBlessed);
    EXPECT_EQ(HeroHas(ResourceKind::goddessBlessing), isBlessed ? blessings - 1 : 0);
  }
}

TEST_F(BossTest, DragonsLiquorCostsTheFireDrakeTurns) {
  HeroHas(ResourceKind::dragonsLiquor) = 2;
  Meet(EnemyKind::fireDrake);
  SetHp(0.4);
  // Two portions of liquor cost two turns of drinking. Only then does the drake go on to its
  // burning body and the countdown.
  for (const SkillNameKind next : {HeatScales, DrinkDragonsLiquor, DrinkDragonsLiquor, BurningBody, Count3,
                                   Count2, Count1, DarknessHellFlame}) {
    EXPECT_EQ(Does(), Called(next));
  }
}

TEST_F(BossTest, TheGeniusGolemIsImmuneToMagicUntilAllElementsHaveHitIt) {
  Meet(EnemyKind::A13_boss_GeniusGolem);
  EXPECT_EQ(Does(), Called(BarrierDeployment));
  const auto spell = ::Blow(0, 1, Target::FirstEnemy, {ice}, CastedSkillKind::magical);
  boss->ApplyBattleEffects();
  spell->Cast(Ally(0));
  EXPECT_EQ(boss->CurrentHp(), boss->MaxHp());
  // The ice spell did no damage but still counts as a hit by its element. With these four, five of
  // the six are there, and thunder completes them.
  for (const AttributeKind element : {fire, water, wind, earth}) HitWith(element);
  boss->remain_mana = 5;
  for (const SkillNameKind next : {MakeAPose, GGCannon, MakeAPose, Beam, MakeAPose}) {
    EXPECT_EQ(Does(), Called(next));
  }
  HitWith(thunder);
  EXPECT_EQ(Does(), Called(BarrierExtinguished));
  boss->ApplyBattleEffects();
  spell->Cast(Ally(0));
  EXPECT_LT(boss->CurrentHp(), boss->MaxHp());
}

TEST_F(BossTest, TheGeniusGolemBeginsWithItsBarrier) {
  Meet(EnemyKind::A13_boss_GeniusGolem);
  // All six elements arrive before the first turn. The barrier must still be set up first and is
  // taken down one turn later.
  for (const AttributeKind element : {fire, water, wind, earth, thunder, ice}) HitWith(element);
  boss->remain_mana = 15;
  for (const SkillNameKind next : {BarrierDeployment, BarrierExtinguished, MakeAPose, GGCannon, MakeAPose,
                                   MakeAPose, GGCannon, MakeAPose}) {
    EXPECT_EQ(Does(), Called(next));
  }
}

TEST_F(BossTest, PlatesStrengthenTheJunkOrc) {
  using enum EnemyKind;
  Meet(A14_boss_JunkOrc);
  SetHp(0.5);
  const double maxHp = boss->MaxHp(), attack = boss->Attack();
  EXPECT_EQ(Does(), Called(MealTime));
  EXPECT_EQ(Side(), (std::vector{A14_boss_JunkOrc, A14_boss_token_fire, A14_boss_token_water,
                                 A14_boss_token_wind, A14_boss_token_earth}));
  const SkillNameKind course[] = {Charge, Charge, Charge, ChompChomp, ScrapThrow, MealTime};
  // The four plates and the orc already fill the side of five, so the second MealTime at the end
  // finds no room for more.
  for (const SkillNameKind next : course) EXPECT_EQ(Does(), Called(next));

  // Ask moves on to the plates, so the orc is kept here for the checks at the end.
  EnemyBattleUnit* const eater = boss;
  for (int plate = 1; plate <= 4; ++plate) {
    Ask(plate);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(Does(), Called(Yummy));
    EXPECT_EQ(Does(), Called(BeingEaten));
    EXPECT_FALSE(boss->IsAlive());
  }
  eater->ApplyBattleEffects();
  EXPECT_EQ(eater->defense_battleEffects.Count(), 4);  // each plate has given a different effect
  EXPECT_DOUBLE_EQ(eater->MaxHp(), maxHp * 1.5);
  EXPECT_DOUBLE_EQ(eater->Attack(), attack * 2);
  // It began at half its old maximum, so the plates have also healed it by at least the other
  // half.
  EXPECT_GE(eater->CurrentHp(), maxHp);
}

TEST_F(BossTest, TheDemonKingSummonsThePartysCounterparts) {
  for (const AllyKind ally : {AllyKind::slime, AllyKind::npcA, AllyKind::bird}) {
    game->S.obtained_ally[ally] = true;
    game->party->Add(ally);
  }
  ASSERT_EQ(game->party->Members().size(), 4);
  using enum EnemyKind;
  for (const bool isKnown : {false, true}) {
    game->SR.clearNum_Dungeon[DungeonKind::demonsCastleA] = isKnown;
    Meet(demonKingA);
    EXPECT_TRUE(DoesSoon(SkillNameKind::Summon));
    // The slime and the bird have counterparts, npcA has none. They stand in front of the king
    // until his castle has been cleared once, and behind him afterwards.
    EXPECT_EQ(Side(),
              isKnown ? (std::vector{demonKingA, slime, bird}) : (std::vector{slime, bird, demonKingA}));
  }
  EXPECT_TRUE(DoesSoon(Supernova));
  EXPECT_LT(Enemy(1).CurrentHp(), Enemy(1).MaxHp());
  EXPECT_EQ(Does(), Called(NoComment));
}

TEST_F(BossTest, TheSecondDemonKingSummonsEightGroups) {
  Meet(EnemyKind::demonKingB);
  std::set<EnemyKind> seen;
  for (int group = 0; group < 8; ++group) {
    EXPECT_EQ(Does(), Called(SkillNameKind::Summon));
    EXPECT_EQ(Side().size(), 5);
    for (const EnemyKind kind : Side()) seen.insert(kind);
    EXPECT_NE(Does(), Called(SkillNameKind::Summon));
    // The next group is only summoned when the boss stands alone again.
    for (BattleUnit* const unit : battle.Enemies()) {
      if (unit != boss) unit->SetCurrentHp(0);
    }
  }
  // Eight groups of four and the king himself make 8 * 4 + 1 = 33, so no kind appears in two
  // groups.
  EXPECT_EQ(seen.size(), 33);
  EXPECT_EQ(Does(), "...");
  EXPECT_EQ(Side().size(), 1);
  EXPECT_EQ(LastWords(), Name(DungeonSentenceId(Says::DemonKingB_B)));
  EXPECT_NE(Does(), "...");
}

TEST_F(BossTest, TheThirstDemonHasADialogueWithNpcD2) {
  // Ties the index below to the enumeration: the ninth ally, Ally(8), is npcD2. The fight needs
  // nine allies for him to take part.
  static_assert(static_cast<int>(AllyKind::npcD2) == 9);
  Meet(EnemyKind::thirstDemon, 9);
  EXPECT_EQ(Does(), Called(FerociousRoar));
  EXPECT_EQ(Does(), Called(NoWordsReachHim));
  Ally(8).SetCurrentHp(0);
  EXPECT_EQ(Does(), Called(NoWordsReachHim));  // the dialogue continues without npcD2
  EXPECT_EQ(Does(), Called(NoWordsReachHim));
  EXPECT_EQ(Does(), Called(SammonArms));
  EXPECT_EQ(Side().size(), 5);

  Meet(EnemyKind::thirstDemon);
  Does();
  EXPECT_EQ(Does(), Called(SammonArms));
}

TEST_F(BossTest, TheGoddessSummonsHerWingsAgain) {
  Summon(5, {EnemyKind::slime, goddess, EnemyKind::slime});
  Ask(1);
  Enemy(0).GiveRightToNext();
  ASSERT_TRUE(boss->HasRight());
  Does();
  EXPECT_EQ(Side(), (std::vector{rightWing, goddess, leftWing}));
  EXPECT_TRUE(Enemy(0).HasRight());
  // Kept only to compare addresses: the regrown wing has to be a new unit and not the old one
  // healed.
  BattleUnit* const wing = &Enemy(0);
  for (int i = 0; i < 3; ++i) EXPECT_EQ(Does(), Called(searingLight));
  EXPECT_EQ(Does(), Called(regrowWings));
  EXPECT_EQ(Side(), (std::vector{rightWing, goddess, leftWing}));
  EXPECT_NE(&Enemy(0), wing);

  Ask(0);
  Does();
  Enemy(1).ApplyBattleEffects();
  // The wing's skill limits the damage to 34 percent of the maximum, so two hits at the limit
  // leave her standing and a third is enough: 3 * 0.34 = 1.02.
  EXPECT_DOUBLE_EQ(Enemy(1).MaxDamage(), Enemy(1).MaxHp() * 0.34);
}

// She clears her side first, and the treant takes everybody with it.
TEST_F(BossTest, TheWingsFightOnIfTheGoddessFalls) {
  Summon(1, {goddess, EnemyKind::treant});
  Ask(0);
  Does();
  ASSERT_EQ(Side().size(), 2);
  EXPECT_TRUE(battle.AnyEnemyIsAlive());
  EXPECT_LT(battle.GetSecondsToTheNextSkill(), 10);
}

TEST_F(BossTest, WolvesDefeatedByNornAreCounted) {
  hero[StatusKind::attack] = 1e6;
  Summon(2, {EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf});
  ::Blow()->Cast(Ally(0));
  EXPECT_EQ(game->SR.num_npcA_attackedToWolf, 0);
  ::Blow(0, 1, Target::AllEnemy)->Cast(Ally(1));
  EXPECT_EQ(game->SR.num_npcA_attackedToWolf, 2);

  // Now the blow is too weak to defeat the wolf, and a mere hit must not raise the count.
  hero[StatusKind::attack] = 1;
  Summon(2, {EnemyKind::wolf});
  ::Blow()->Cast(Ally(1));
  EXPECT_EQ(game->SR.num_npcA_attackedToWolf, 2);
}

}  // namespace
