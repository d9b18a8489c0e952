/*
 * Checks battle effects on units: the factors and limits they change, how long they last and how
 * they are written, and also skills that hurt by percentage, heal or summon. An effect is first
 * set to a unit's attack or defence list and counts only after ApplyBattleEffects, so Put does
 * both steps. The tests then read the unit's values and the list's Detail text, where the number
 * in brackets is what remains of the effect. The fixture summons the units in its constructor, and
 * later changes to hero still reach them.
 */
#include "game/battle/BattleEffects.h"

#include <gtest/gtest.h>

#include <functional>

#include "game/battle/bosses/BossSkills.h"
#include "game/battle/skills/OtherSkills.h"
#include "game/battle/skills/SkillWrappers.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"
#include "support/Battlefield.h"

namespace {

using List = IBattleEffect::List;

struct BattleEffectTest : Battlefield {
  BattleEffectTest() { Summon(2, {EnemyKind::wolf, EnemyKind::wolf}); }

  // Callers name Effect and pass its constructor arguments, the last of which picks the list that
  // the effect goes to.
  template <class Effect, class... Details>
  void Put(const std::string& skill, BattleUnit& unit, Details... details) {
    SetToBattleUnit(std::make_shared<Effect>(details...), skill, unit);
    unit.ApplyBattleEffects();
  }
};

TEST_F(BattleEffectTest, EachHasItsDescribedEffect) {
  // The two casts differ in attribute and kind. Dividing the factor of one by that of the other
  // cancels what they share and leaves the effect on fire or magic alone.
  const auto fireball = Blow(0, 1, Target::FirstEnemy, {AttributeKind::fire}, CastedSkillKind::magical);
  const auto blow = Blow();
  BattleUnit& unit = Ally(0);
  // The text gives the change, not the factor: 1.2 reads 20%, 0.5 reads -50% and 0 reads -100%.
  // With 1000 max HP a damage limit of 0.34 allows 340, and the min with 1000 gives the unlimited
  // case a fixed number to compare.
  const struct {
    BattleEffectPtr effect;
    std::function<double()> number;
    double before, after;
    std::string detail;
  } cases[] = {
      {std::make_shared<StatusMul_BattleEffect>(StatusKind::maxHp, 1.2, 3, List::Attack),
       [&] { return unit.MaxHp(); }, 1000, 1200, "HP : 20% (3)"},
      {std::make_shared<DamageMul_BattleEffect>(
           std::vector<AttributeId>{AttributeKind::fire, AttributeKind::ice}, 1.5, 2, List::Attack),
       [&] { return unit.DamageFactor(*fireball) / unit.DamageFactor(*blow); }, 1, 1.5,
       "Damage of Fire, Ice : 50% (2)"},
      {std::make_shared<DamageTakenMul_BattleEffect>(std::vector<AttributeId>{AttributeKind::fire}, 0.5, 1,
                                                     List::Defense),
       [&] { return unit.DamageTakenFactor(*fireball) / unit.DamageTakenFactor(*blow); }, 1, 0.5,
       "Damage taken from Fire : -50% (1)"},
      {std::make_shared<DamageTakenByKind_BattleEffect>(CastedSkillKind::magical, 0, 1, List::Defense),
       [&] { return unit.DamageTakenFactor(*fireball) / unit.DamageTakenFactor(*blow); }, 1, 0,
       "Damage taken from Magic attack : -100% (1)"},
      {std::make_shared<DamageTakenMul_SingleBattleEffect>(0.7, 1, List::Defense),
       [&] { return unit.DamageTakenFactor(*blow); }, 1, 0.7, "Damage taken : -30% (1)"},
      {std::make_shared<DamageTakenLimitBattleEffect>(0.34, 5, List::Defense),
       [&] { return std::min(unit.MaxDamage(), 1000.); }, 1000, 340, "Damage Limit : 34% (5)"},
      {std::make_shared<Drunk_BattleEffect>(3, List::Attack), [&] { return unit.Effects().isDrunk; }, 0, 1,
       "Drunk (3)"},
  };
  for (const auto& each : cases) {
    EXPECT_EQ(each.number(), each.before) << each.detail;
    SetToBattleUnit(each.effect, "test", unit);
    EXPECT_EQ(each.number(), each.before) << "not before the fight moves on";
    unit.ApplyBattleEffects();
    EXPECT_DOUBLE_EQ(each.number(), each.after) << each.detail;
    // Only one of the two lists has an entry, so joining them gives its text wherever the row put
    // it.
    EXPECT_EQ(unit.attack_battleEffects.Detail(*game) + unit.defense_battleEffects.Detail(*game),
              each.detail + " ... test");
    // The rows share one unit and each starts from its before value, so the effect is removed and
    // the removal applied.
    unit.attack_battleEffects.DestroyAll();
    unit.defense_battleEffects.DestroyAll();
    unit.ApplyBattleEffects();
  }
}

TEST_F(BattleEffectTest, ARepeatedEffectLastsLonger) {
  const auto defend = [&](const char* skill, StatusKind status, double factor) {
    Put<StatusMul_BattleEffect>(skill, Ally(0), status, factor, 3, List::Defense);
  };
  hero[StatusKind::defense] = 100;
  // Skill name and status together decide whether an effect is a repeat. The two calls with
  // "guard" on defence become one entry lasting 3 + 3 = 6.
  defend("guard", StatusKind::defense, 1.2);
  defend("guard", StatusKind::defense, 9);  // the first one's strength stays
  EXPECT_EQ(Ally(0).defense_battleEffects.Detail(*game), "Defence : 20% (6) ... guard");
  // Another skill name makes a separate entry, and the factors multiply: 100 * 1.2 * 1.2 = 144.
  defend("shield", StatusKind::defense, 1.2);
  EXPECT_DOUBLE_EQ(Ally(0).Defense(), 144);
  defend("guard", StatusKind::attack, 2);  // another effect with the same name
  EXPECT_EQ(Ally(0).Attack(), 200);
  EXPECT_EQ(Ally(0).defense_battleEffects.Count(), 3);
}

TEST_F(BattleEffectTest, HabitsWeakenTheDarknessBarrier) {
  // The rate is 0.25 plus 0.025 for each habit in the routine: 10 habits give 0.5 and 20 give
  // 0.75, while 40 would give 1.25 and are held at 1.
  const DarknessBarrier_BattleEffect darkness(0.25f, 0.025f, 100, List::Defense);
  EXPECT_FLOAT_EQ(darkness.ReductionRate(*game), 0.25f);
  game->SR.rank = 60;
  game->habits->ApplyRemain();
  game->effectCalculator->Calculate();
  game.Play(0.2);
  Routine& thanks = *(*game->routines)[RoutineKind::basicSacredRitual1];
  for (const auto& [habits, rate] : {std::pair(10, 0.5f), {20, 0.75f}, {40, 1.f}}) {
    // Plus takes a difference, so the steps are 10, 10 and 20. The assertion ends the test if
    // fewer could be assigned.
    game->habits->Plus(thanks, habits - thanks.AgentNum());
    ASSERT_EQ(thanks.AgentNum(), habits);
    EXPECT_FLOAT_EQ(darkness.ReductionRate(*game), rate);
  }
  // The lower bound is 0.01, even for a negative start.
  EXPECT_FLOAT_EQ(DarknessBarrier_BattleEffect(-1, 0, 1, List::Defense).ReductionRate(*game), 0.01f);
}

TEST_F(BattleEffectTest, TheSteelAuraGrantsABarrierForEachDefeatedUnit) {
  hero[StatusKind::attack] = dungeon[StatusKind::attack] = 1e6;
  BattleUnit& avatar = Enemy(0);
  const auto walls = [&] { return avatar.defense_battleEffects.Detail(*game); };
  const std::string wall = "Damage taken : -100% ({0}) ... " + Name(OtherId(OtherKind::SteelBarrier));
  // Replaces within a copy, so wall keeps its {0} for the next call.
  const auto wallsOf = [&](const char* count) {
    return std::string(wall).replace(wall.find("{0}"), 3, count);
  };

  // The aura sits in the attack list but puts its barriers in the defence list, the first as soon
  // as it is applied.
  Put<SteelAuraBattleEffect>("aura", avatar, List::Attack);
  EXPECT_EQ(walls(), wallsOf("1"));
  // The barrier takes the whole blow, despite an attack of 1e6, and is used up by it.
  Blow()->Cast(Ally(0));
  EXPECT_EQ(avatar.CurrentHp(), avatar.MaxHp());
  EXPECT_EQ(walls(), "");

  Blow()->Cast(avatar);
  EXPECT_FALSE(Ally(0).IsAlive());
  EXPECT_EQ(walls(), wallsOf("2"));
  // The aura doesn't wear off: a thousand Consume calls leave it in the list.
  for (int i = 0; i < 1000; ++i) avatar.attack_battleEffects.Consume();
  EXPECT_EQ(avatar.attack_battleEffects.Count(), 1);
  // Without the aura another blow adds no barrier, but those already granted stay.
  avatar.attack_battleEffects.DestroyAll();
  avatar.ApplyBattleEffects();
  Blow()->Cast(avatar);
  EXPECT_EQ(walls(), wallsOf("2"));
}

TEST_F(BattleEffectTest, SomeEnemiesParalysePhysicalAttackers) {
  // Set on the enemy kind, and it works although the wolves are already summoned.
  EnemyOf(EnemyKind::wolf).IsParalyzeBody = true;
  dungeon[StatusKind::interval] = 0;
  Blow(0, 1, Target::FirstEnemy, {}, CastedSkillKind::magical)->Cast(Ally(0));
  EXPECT_EQ(Ally(0).attack_battleEffects.Count(), 0);
  Blow()->Cast(Ally(0));
  Blow()->Cast(Ally(0));
  EXPECT_EQ(Ally(0).attack_battleEffects.Detail(*game), "Paralysed (2) ... ");  // each blow wears one off
  // Leaves Ally(0) as the only ally who could act, so the last line of the log is about its
  // paralysis.
  Ally(1).SetCurrentHp(0);
  Fight(2, 2);
  EXPECT_EQ(LastWords(), Sentence(DomainSentence::CoundltMoveParalyzed, Ally(0).nameStr()));
}

TEST_F(BattleEffectTest, PercentDamageIgnoresDefense) {
  dungeon[StatusKind::defense] = 1e9;
  const SkillNameId breath(SkillNameKind::FireBreath);
  PercentDamage_Skill quarter(breath, 1, 0.25f, CastedSkillKind::magical, Target::AllEnemy);
  EXPECT_EQ(quarter.EffectDetail(*game), "25 % of the HP of all enemies");
  // At a tenth of its max HP the wolf falls only if the quarter is taken from max HP; a quarter of
  // its current HP would leave it standing.
  Enemy(0).SetCurrentHp(Enemy(0).MaxHp() / 10);
  quarter.Cast(Ally(0));
  EXPECT_FALSE(Enemy(0).IsAlive());
  EXPECT_DOUBLE_EQ(Enemy(1).CurrentHp(), Enemy(1).MaxHp() * 0.75);

  Recover_Skill(breath, 1, 50, Target::MySelf).Cast(Ally(0));
  EXPECT_EQ(Ally(0).CurrentHp(), 1000);  // never above max HP
  Ally(0).SetCurrentHp(900);
  Recover_Skill(breath, 1, 50, Target::MySelf).Cast(Ally(0));
  EXPECT_EQ(Ally(0).CurrentHp(), 950);
}

TEST_F(BattleEffectTest, SummonedEnemiesAppearBesideTheCaster) {
  using enum EnemyKind;
  // Fallen enemies are listed too, as the first expectation below shows.
  const auto side = [&] {
    std::vector<EnemyKind> kinds;
    for (const BattleUnit* unit : battle.Enemies())
      kinds.push_back(dynamic_cast<const EnemyBattleUnit*>(unit)->enemy.kind);
    return kinds;
  };
  // Index 0 puts the newcomers before the caster and 1 behind it. They appear in reverse order:
  // {slime, bird} becomes bird, slime.
  const auto call = [](std::vector<EnemyId> enemies, int index, bool toErase) {
    return SummonEnemies_Skill(SkillNameId(SkillNameKind::Summon), 1, std::move(enemies), index, toErase);
  };
  // Held as a reference because the caller's index moves from 1 to 3 and then to 2 as others come
  // and go.
  BattleUnit& caller = Enemy(1);
  Enemy(0).SetCurrentHp(0);
  call({slime, bird}, 0, false).Cast(caller);
  EXPECT_EQ(side(), (std::vector{wolf, bird, slime, wolf}));
  // Four units and two more would make six, one above the five that fit. Erasing the fallen wolf
  // first leaves three, so both can come.
  call({orc, goblin}, 1, true).Cast(caller);  // the fallen one makes room for both
  EXPECT_EQ(side(), (std::vector{bird, slime, wolf, goblin, orc}));
  auto another = call({snake}, 0, false);
  EXPECT_FALSE(another.CanCast(caller));
  // Cast keeps to the limit by itself, even where CanCast was ignored.
  another.Cast(caller);
  EXPECT_EQ(side().size(), 5);
}

}  // namespace
