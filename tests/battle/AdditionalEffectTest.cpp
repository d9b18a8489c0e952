/*
 * Checks what additional effects, given as lists of kinds, do to damage, status values, HP, battle
 * effects and formation timers, and how they are written as text. Battlefield supplies the game,
 * the units and the gifts they fight with. The factor functions get their list as an argument,
 * while Drain, Attack_AoE and AfterAttackAction get none and work from the unit passed in. The
 * tests that fight set gifts and the formation first and call Summon afterwards. Some effects
 * count only in one formation, so some checks are repeated in another one.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/battle/AdditionalEffects.h"
#include "game/battle/BattleEffects.h"
#include "game/conditions/ConditionalList.h"
#include "game/content/MasterData.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/stats/HardmodeRestrictions.h"
#include "kinds/generated/AdditionalEffectKind.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/HardmodeRestrictionKind.h"
#include "kinds/generated/OptionKind.h"
#include "support/Battlefield.h"

using enum AdditionalEffectKind;
using testing::HasSubstr;

namespace {

class AdditionalEffectTest : public Battlefield {
 protected:
  AdditionalEffectTest() { dungeon[StatusKind::interval] = 0; }

  void Stand(FormationKind formation) { game->S.currentFormation = formation; }
  // Joins the attack and the defence list with a bar, so a bare "|" means that neither list has
  // anything to show.
  std::string Lasting(const BattleUnit& unit) {
    return unit.attack_battleEffects.Detail(*game) + "|" + unit.defense_battleEffects.Detail(*game);
  }

  // Base members are constructed first, so game already exists when this reference is bound.
  const AdditionalEffects& effects = *game->additionalEffects;
};

}  // namespace

TEST_F(AdditionalEffectTest, RepeatedEffectsAddUp) {
  game->S.currentPartyAllyKinds = {AllyKind::You, AllyKind::infinity1, AllyKind::infinity2};
  // The power_weapon row below expects 1.15 * 1.15 with this party, so a wrong weapon count ends
  // the test here instead of showing up as a wrong factor.
  ASSERT_EQ(game->party->GetNumberOf(AttributeKind::weapon), 3);

  using Factor = std::function<double(const AdditionalEffects::List&)>;
  const auto power = [&](const auto& list) { return effects.PowerFactor(list); };
  const auto guard = [&](const auto& list) { return effects.GuardBreakFactor(list); };
  // kind is captured by value because the returned function outlives this call's parameter.
  const auto status = [&](StatusKind kind) -> Factor {
    return [&, kind](const auto& list) { return effects.StatusFactor(kind, list); };
  };
  // Equal entries multiply: two penetrate_p give 1.5 * 1.5 = 2.25 and three guard_break_p give 0.5
  // * 0.5 * 0.5 = 0.125. In these rows _p entries count in the physical formation and _m entries
  // in the magical one, so {def_base, def_p, mdef_m} gives defence 1.1 * 1.5 = 1.65 in physical
  // and only the 1.1 of def_base elsewhere.
  const struct {
    Factor factor;
    AdditionalEffects::List list;
    double inFormation;  // and in any other
    FormationKind formation;
    double elsewhere;
  } cases[] = {
      {power, {penetrate_p, drain_m, penetrate_p}, 2.25, FormationKind::physical, 1},
      {power, {aoe_m}, 1.5, FormationKind::magical, 1},
      {power, {power_weapon, power_weapon, power_fire}, 1.15 * 1.15, FormationKind::friendly, 1.15 * 1.15},
      {guard, {guard_break_p, guard_break_p, guard_break_p}, 0.125, FormationKind::physical, 1},
      {status(StatusKind::maxHp), {maxhp_base, maxhp_base}, 1.21, FormationKind::physical, 1.21},
      {status(StatusKind::defense), {def_base, def_p, mdef_m}, 1.65, FormationKind::physical, 1.1},
      {status(StatusKind::m_defense), {mdef_base, def_p, mdef_m}, 1.65, FormationKind::magical, 1.1},
      {status(StatusKind::interval), {atk_base, matk_base}, 1, FormationKind::magical, 1},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(effects.GetAllName(each.list));
    Stand(each.formation);
    EXPECT_DOUBLE_EQ(each.factor(each.list), each.inFormation);
    Stand(FormationKind::nothing);
    EXPECT_DOUBLE_EQ(each.factor(each.list), each.elsewhere);
    // Without entries the factor is the neutral 1, not 0.
    EXPECT_EQ(each.factor({}), 1);
  }
}

TEST_F(AdditionalEffectTest, PenetratePassesExcessDamageToTheNextEnemy) {
  gifts = {penetrate_p};
  Stand(FormationKind::physical);
  Summon(1, {EnemyKind::wolf, EnemyKind::wolf});
  hero[StatusKind::attack] = 1e6;
  Enemy(1).SetCurrentHp(1e6);
  // Read before the blow, because the excess is what the blow deals beyond this HP. If the wolf
  // had 500 HP and the blow dealt 1,000,000, the next enemy would take 999,500 * 0.05 = 49,975.
  const double hp = Enemy(0).CurrentHp();
  std::vector<double> damages;
  const auto listening = battle.damaged.Connect([&](const BattleUnit&, double d) { damages.push_back(d); });
  Blow()->Cast(Ally(0));
  ASSERT_EQ(damages.size(), 2);
  EXPECT_FALSE(Enemy(0).IsAlive());
  EXPECT_DOUBLE_EQ(damages[1], (damages[0] - hp) * 0.05);
  EXPECT_DOUBLE_EQ(Enemy(1).CurrentHp(), 1e6 - damages[1]);

  Blow()->Cast(Ally(0));  // there is no next enemy
  EXPECT_EQ(damages.size(), 3);
}

TEST_F(AdditionalEffectTest, AoeDamagesNeighboursToo) {
  gifts = {aoe_m, aoe_m};
  Stand(FormationKind::magical);
  Summon(1, {EnemyKind::wolf, EnemyKind::wolf, EnemyKind::wolf});
  for (BattleUnit* const enemy : battle.Enemies()) enemy->SetCurrentHp(1e6);
  // With this limit the area damage to Enemy(2) has to stop at its MaxDamage. The limit counts
  // only once ApplyBattleEffects has run.
  SetToBattleUnit(std::make_shared<DamageTakenLimitBattleEffect>(1e-6, 9, IBattleEffect::List::Defense),
                  "a shell", Enemy(2));
  Enemy(2).ApplyBattleEffects();
  // The main target loses nothing here, since this call only spreads the damage. 1e5 * 0.05 / 2 is
  // 2,500, and the tolerance of 500 accepts a loss from 2,000 to 3,000.
  effects.Attack_AoE(Ally(0), Enemy(0), 1e5);
  EXPECT_EQ(Enemy(0).CurrentHp(), 1e6);
  EXPECT_NEAR(1e6 - Enemy(1).CurrentHp(), 1e5 * 0.05 / 2, 500);
  EXPECT_NEAR(1e6 - Enemy(2).CurrentHp(), Enemy(2).MaxDamage(), 1e-6);

  // The log is cleared first, so an empty last line shows that an attack without neighbours writes
  // nothing.
  game->battleLog->ResetText();
  Summon(1, {EnemyKind::wolf});
  effects.Attack_AoE(Ally(0), Enemy(0), 1e5);
  EXPECT_EQ(LastWords(), "");
}

TEST_F(AdditionalEffectTest, DrainCanExceedMaxHp) {
  gifts = {drain_m, drain_m};
  Stand(FormationKind::magical);
  Summon(1, {EnemyKind::wolf});
  // The two drain_m together return a tenth of the 300 damage, so 1000 HP becomes 1030.
  effects.Drain(Ally(0), 300);
  EXPECT_DOUBLE_EQ(Ally(0).CurrentHp(), 1030);
  // drain_m gives nothing in this formation, and the HP above the maximum isn't cut back either.
  Stand(FormationKind::nothing);
  effects.Drain(Ally(0), 300);
  EXPECT_DOUBLE_EQ(Ally(0).CurrentHp(), 1030);
}

TEST_F(AdditionalEffectTest, AttachStrengthensTheNextAlly) {
  gifts = {attach_atk_f, attach_def_f, attach_atk_f};
  Stand(FormationKind::friendly);
  Summon(2, {EnemyKind::wolf});
  Enemy(0).SetCurrentHp(1e6);
  const double attack = Ally(1).Attack();
  Fight(1, 1);
  // Makes the effects received in the fight count; two attach_atk_f give 1.5 * 1.5 = 2.25.
  Ally(1).ApplyBattleEffects();
  EXPECT_DOUBLE_EQ(Ally(1).Attack(), attack * 2.25);
  EXPECT_DOUBLE_EQ(Ally(1).MagicalAttack(), attack * 2.25);
  EXPECT_EQ(Lasting(Ally(0)), "|");
  effects.AfterAttackAction(Ally(0));  // doesn't help more, but longer
  // The text shows the gain, so a factor of 2.25 reads 125%.
  EXPECT_THAT(Lasting(Ally(1)), AllOf(HasSubstr("125% (2)"), HasSubstr("50% (2)")));

  // With the next ally fallen, the effect doesn't fall back to its giver.
  Ally(1).SetCurrentHp(0);
  effects.AfterAttackAction(Ally(0));
  EXPECT_EQ(Lasting(Ally(0)), "|");
}

TEST_F(AdditionalEffectTest, ACastExtendsTheFormation) {
  gifts = {maintain_formation, recover_formation, maintain_formation};
  Formations& formations = *game->formations;
  // Physical is entered and left again, so it has a cooltime while magical is the running
  // formation. The checks below read one timer of each.
  formations.ChangeTo(FormationKind::physical);
  formations.ChangeTo(FormationKind::magical);
  formations.GetProgress(10);
  Summon(1, {EnemyKind::wolf});
  effects.AfterAttackAction(Ally(0));
  EXPECT_EQ(game->S.remainingInterval_formation[FormationKind::magical], 21);
  EXPECT_EQ(game->S.remainingCooltime_formation[FormationKind::physical], 169.5f);
}

TEST_F(AdditionalEffectTest, AHardModeSuspendsThemButTheyAreStillListed) {
  gifts = {power_fire, maxhp_base, drain_m, maintain_formation};
  auto content = std::make_shared<MasterData>(game.process->masterData->ids);
  content->hardmodes.Add(HardmodeKind::habit1A).restriction = {HardmodeRestrictionKind::noAdditionalEffect};
  game.process->masterData = content;
  game->S.hardmodeSave_true.currentHardmode = HardmodeKind::habit1A;
  Stand(FormationKind::magical);
  Summon(1, {EnemyKind::wolf});
  // Comes after the content and the current hard mode are set, so that the cached restrictions
  // match them.
  game->hardmodeRestrictions->UpdateCache();

  // maxhp_base counted in both formations tried above and drain_m counts in this one, so it is the
  // hard mode that takes their effect away.
  EXPECT_EQ(effects.PowerFactor(gifts), 1);
  EXPECT_EQ(effects.StatusFactor(StatusKind::maxHp, gifts), 1);
  effects.Drain(Ally(0), 100);
  EXPECT_EQ(Ally(0).CurrentHp(), 1000);
  EXPECT_EQ(effects.GetValidIcon(gifts), "");
  EXPECT_THAT(effects.GetAllIcon(gifts), HasSubstr("<sprite=\"AdditionalEffects\" index=4>"));
}

TEST_F(AdditionalEffectTest, TextsShowNamesOrIcons) {
  Stand(FormationKind::physical);
  const AdditionalEffects::List list{def_p, mdef_m};
  EXPECT_EQ(effects.GetAllNameOrIcon(list),
            "<sprite=\"AdditionalEffects\" index=6><sprite=\"AdditionalEffects\" index=7>");
  EXPECT_EQ(effects.GetValidIcon(list), "<sprite=\"AdditionalEffects\" index=6>");

  game->S.options_isOn[static_cast<size_t>(OptionKind::showAdditionalEffectNameOnTooltip)] = true;
  // An entry whose condition fails keeps its place in the text, but as "Not yet" instead of its
  // name.
  ConditionalList<AdditionalEffectId> forged;
  forged.Add(def_p, std::make_shared<TrueCondition>());
  forged.Add(mdef_m, std::make_shared<FalseCondition>());
  EXPECT_EQ(effects.GetAllNameOrIcon(forged), "<size=14>Physical guard, Not yet</size>");
  // An empty list gives no size tag either.
  EXPECT_EQ(effects.GetAllNameOrIcon(AdditionalEffects::List()), "");
}
