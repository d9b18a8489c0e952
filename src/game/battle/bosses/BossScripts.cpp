/*
 * Chooses the behaviour of enemy kinds in code and lists the kinds that they summon. Enemy's
 * constructor ends with SetUpBossScript: BehaviourOf picks a script or a small plan by kind, and
 * kinds without either keep the choice made from the table. CalledBy is a separate list, which
 * CheckEnemiesOfDungeons uses to find summons without a row, so a script that calls a new enemy
 * needs an entry there too.
 */
#include "game/battle/bosses/BossScripts.h"

#include <fmt/format.h>

#include <set>

#include "game/battle/BattleEffects.h"
#include "game/battle/bosses/Bosses.h"
#include "game/battle/bosses/BossSkills.h"
#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

using enum SkillNameKind;
using CastedSkillKind::magical, CastedSkillKind::physical;

// Counts the wolves that Norn defeats, for a story step.
void CountForNorn(EnemyBattleUnit& wolf, AllyBattleUnit* caster) {
  // The caster is null when the attacker isn't an ally, so it is tested first. A wolf that still
  // has HP isn't counted.
  if (caster && caster->AllyId == AllyKind::npcA && wolf.CurrentHp() <= 0)
    wolf.main.SR.num_npcA_attackedToWolf++;
}

// The enemy's default skill, and `special` whenever its mana pays for it.
Behaviour SometimesDoes(const Enemy& enemy, BossSkill special) {
  return InRotation(
      {.defaultSkill = enemy.defaultSkill, .skills = {Paid(std::move(special), enemy.data.skillCost)}});
}

Behaviour BehaviourOf(const Enemy& enemy, const NewIdReplacer& ids) {
  // These ids come from `ids` at run time and can't be case labels, so they are compared before
  // the switch.
  const DomainNewIds last(ids);
  if (enemy.kind == last.goddessRightWing) return RightWing(ids);
  if (enemy.kind == last.goddessLeftWing) return LeftWing(ids);
  if (enemy.kind == last.goddessPossessedNorn) return Goddess(ids);
  if (enemy.kind == last.WaterMonster) return WaterMonster(ids);
  if (enemy.kind == last.avatarStrife) return AvatarOfStrife(ids);

  switch (enemy.kind) {
    using enum EnemyKind;
    case orc:
      return Orc();
    case mimic:
      return Mimic();
    case treant:
    case guardian2:
      return Treant();
    case purificationSlime:
      return PurificationSlime(true);
    case rockGolem:
    case guardian4:
      return RockGolem();
    case stoneWall:
      return StoneWall();
    case stoneBomb:
      return StoneBomb();
    case elderTreant:
      return ElderTreant(1.2e6);
    case scarletDragon:
      return ScarletDragon();
    case fireVeil:
      return FireVeil();
    case kingCobra:
      return KingCobra();
    case griffon:
      return Griffon();
    case memoryEater:
      return MemoryEater();
    case corruptedGreatBird:
      return CorruptedGreatBird();
    case fireDrake:
      return FireDrake();
    case A13_boss_GeniusGolem:
      return GeniusGolem();
    case A14_boss_JunkOrc:
      return JunkOrc();
    case A14_boss_token_fire:
      // Doubles attack for 30 hits taken. The three plates below differ from it only in status and
      // factor.
      return Plate(Times(2, StatusKind::attack, Hits(30)));
    case A14_boss_token_water:
      return Plate(Times(1.5, StatusKind::maxHp, Hits(30)));
    case A14_boss_token_wind:
      return Plate(Times(5, StatusKind::m_defense, Hits(30)));
    case A14_boss_token_earth:
      return Plate(Times(5, StatusKind::defense, Hits(30)));
    case demonKingA:
      return DemonKing();
    case demonKingB:
      return DemonKingWithFriends(ids, 5, 5, 3);
    case demonKingE:
      return DemonKingWithFriends(ids, 3, 2.4, 2);
    case thirstDemon:
      return ThirstDemon();
    case guardian1:
      return FirstGuardian();
    case guardian3:
      return PurificationSlime(false);
    case guardian5:
      return ElderTreant(1.2e16);

    case flowerFairy:
    case forestFairy:
      // Both fairies raise the defense of their whole side by 15 percent, for one hit taken; only
      // the skill's name differs.
      return SometimesDoes(enemy, ApplyEffect(enemy.kind == flowerFairy ? FlowerShield : ForestProtection, 4,
                                              Target::AllAlly, Times(1.15, StatusKind::defense, Hits(1))));
    case paralyticPoisonScale:
      // It wears itself out: each cast takes 17 percent of its own max HP, so from full HP,
      // without healing, the sixth cast uses up the rest (6 * 0.17 = 1.02). At speed 1 that takes
      // about 3 seconds.
      return InRotation({.defaultSkill = Wither(Deterioration, 0.17, 0.5, physical, Target::MySelf)});
    case hellButterfly:
      return SometimesDoes(
          enemy, ApplyEffect(ParalyzePowder, 3.2, Target::RandomOneEnemy, Put<Bind_BattleEffect>(Casts(2))));
    case mythrilBird:
      return SometimesDoes(enemy,
                           Wither(FireBreath, 0.2, 3, magical, Target::AllEnemy, {AttributeKind::fire}));
    case treantB:
      // This bind lasts for one cast, the hellButterfly's above for two.
      return SometimesDoes(
          enemy, ApplyEffect(BindWhip, 2, Target::RandomOneEnemy, Put<Bind_BattleEffect>(Casts(1))));
    default:
      // This is the factory that Enemy's constructor made from the table, so SetUpBossScript
      // assigns it back unchanged.
      return enemy.skillCombinationFactory;
  }
}

}  // namespace

std::vector<EnemyId> CalledBy(EnemyId enemy, const NewIdReplacer& ids) {
  const DomainNewIds last(ids);
  if (enemy == last.goddessPossessedNorn) return {last.goddessRightWing, last.goddessLeftWing};

  switch (enemy) {
    using enum EnemyKind;
    case rockGolem:
    case guardian4:
      return {stoneWall, stoneBomb};
    case elderTreant:
    case guardian5:
      return {treantB};
    case scarletDragon:
      return {fireVeil};
    case kingCobra:
      return {paralyticPoisonScale};
    case A14_boss_JunkOrc:
      return {A14_boss_token_fire, A14_boss_token_water, A14_boss_token_wind, A14_boss_token_earth};
    case thirstDemon:
      return {demonsArm};
    case demonKingB:
    case demonKingE: {
      std::vector<EnemyId> friends;
      for (const auto& group : DemonKingsFriends()) friends.insert(friends.end(), group.begin(), group.end());
      return friends;
    }
    default:
      return {};
  }
}

// Needs `enemy.defaultSkill` and the table's factory to be set already, because BehaviourOf reads
// both.
void SetUpBossScript(Enemy& enemy, const NewIdReplacer& ids) {
  enemy.skillCombinationFactory = BehaviourOf(enemy, ids);
  if (enemy.kind == EnemyKind::wolf) enemy.skillCasted = CountForNorn;
}

void CheckEnemiesOfDungeons(const MasterData& data, ContentReport& report) {
  const auto nameOf = [&](auto id) { return data.ids.ReplaceToNew(id.Type(), id.Name()); };
  std::set<EnemyId> checked;
  for (const DungeonMasterData& dungeon : data.dungeons) {
    std::vector<EnemyId> enemies;
    for (const FloorData& floor : dungeon.enemyList)
      enemies.insert(enemies.end(), floor.enemies.begin(), floor.enemies.end());
    for (const RareEnemyData& rare : dungeon.rare_enemies) enemies.push_back(rare.Enemy);

    for (const EnemyId enemy : enemies) {
      // Each kind is looked at once, so an enemy that stands in several dungeons is reported for
      // the first of them only. `nothing` marks no enemy and needs no row.
      if (enemy == EnemyKind::nothing || !checked.insert(enemy).second) continue;
      // The loop goes on after this error, so the summons of an enemy without a row are checked as
      // well.
      if (!data.enemies[enemy]) {
        report.Error(fmt::format("The enemy {} stands in the dungeon {} and has no row in the enemy table.",
                                 nameOf(enemy), nameOf(dungeon.kind)));
      }
      // This goes one step deep: what a summoned enemy summons in turn is checked only if that
      // enemy stands in a dungeon itself.
      for (const EnemyId called : CalledBy(enemy, data.ids)) {
        if (data.enemies[called]) continue;
        report.Error(
            fmt::format("The enemy {} of the dungeon {} summons {}, which has no row in the enemy table.",
                        nameOf(enemy), nameOf(dungeon.kind), nameOf(called)));
      }
    }
  }
}
