/*
 * Estimates a dungeon run by reducing both sides to a few numbers per fighter and calculating the
 * fight directly, without simulating single blows. The party and the enemies of each floor become
 * lists of fighters, whose front members face each other until one falls. For the margin, the same
 * fight is repeated with the party's numbers scaled until the point between defeat and victory is
 * found. The game state is only read, and the party is the one currently set in it.
 */
#include "support/player/Odds.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <span>

#include "game/allies/Allies.h"
#include "game/battle/Enemy.h"
#include "game/battle/skills/AttackSkill.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Dungeon.h"
#include "game/Main.h"
#include "game/numbers/GameFormulas.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/CastedSkillKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace autoplay {
namespace {

// The attribute lists are borrowed from the skill and the ally or enemy, so they have to outlive
// the fighter.
struct Fighter {
  double health, power, defense, magicalDefense;
  double interval;  // seconds for a turn
  bool isMagical;
  const std::vector<AttributeId>*blowAttributes, *attributes;
};
using Side = std::vector<Fighter>;

// Reduces a skill to a plain attack. Other and scripted skills count as an ordinary attack.
const SkillData& BlowOf(const MasterData& content, const SkillData* skill) {
  using enum SkillData::Kind;
  // Static, because callers keep references to the result and to its attributes.
  static const SkillData ordinary{.interval = 2, .value = 10};
  if (!skill) return ordinary;
  if (skill->kind == SinglePhysical || skill->kind == SingleMagical) return *skill;
  const std::optional<SkillData>* meant = nullptr;
  if (skill->kind == Player && content.skills[skill->skill]) meant = &content.skills[skill->skill]->skill;
  if (skill->kind == EnemyDefault && content.enemies[skill->enemy])
    meant = &content.enemies[skill->enemy]->defaultSkill;
  // A skill may merely refer to another one, so this follows the reference until it meets a plain
  // attack. The comparison with `skill` stops one that refers to itself.
  return meant && *meant && &**meant != skill ? BlowOf(content, &**meant) : ordinary;
}

// `status` is any function from a status to its number, so allies and enemies can share this
// despite their different sources.
template <class Status>
Fighter MakeFighter(const Status& status, const SkillData& blow, const std::vector<AttributeId>& attributes) {
  const bool isMagical = blow.kind == SkillData::Kind::SingleMagical;
  // The interval status works as a speed: a blow of 2 seconds with a status of 4 takes 0.5. The
  // lower bounds prevent a division by zero and turns of no length.
  return {status(StatusKind::maxHp),
          status(isMagical ? StatusKind::m_attack : StatusKind::attack) * SkillDamageFactor(blow.value),
          status(StatusKind::defense),
          status(StatusKind::m_defense),
          std::max(0.02, blow.interval / std::max(status(StatusKind::interval), 1e-3)),
          isMagical,
          &blow.attributes,
          &attributes};
}

Fighter AsFighter(const Main& main, const Ally& ally, const SkillData* skill, const Dungeon& dungeon) {
  const auto status = [&](StatusId which) {
    return ally.GetStats(which) * dungeon.MagnificationToPlayers().GetFactor(which);
  };
  // Without a given skill the ally must have a default one, as it is dereferenced here.
  const SkillData& blow = BlowOf(*main.process.masterData, skill ? skill : &*ally.data.defaultSkill);
  Fighter fighter = MakeFighter(status, blow, ally.attributes());
  const CastedSkillId kind = fighter.isMagical ? CastedSkillKind::magical : CastedSkillKind::physical;
  // The bonus for casted skills applies to the party only; enemies are made without it.
  fighter.power *= main.stats->MulValue(MultipleEffectKind::m_casted_skill_effect, kind.Order);
  return fighter;
}

Side PartyIn(const Main& main, const Dungeon& dungeon) {
  static constexpr AllyId you = AllyKind::You;
  Side party;
  // The span points at a static id, so it remains valid for the loop. In a dungeon for the hero
  // alone he fights even if others are in the party.
  for (const AllyId member : dungeon.data.IsOnlyForYou ? std::span(&you, 1) : main.party->Fighters()) {
    const Ally& ally = *(*main.allies)[member];
    const PreferredSkill* const taught = (*main.skills)[ally.PreferredSkill()];
    party.push_back(
        AsFighter(main, ally, taught && taught->data.skill ? &*taught->data.skill : nullptr, dungeon));
  }
  return party;
}

Side EnemiesOn(const Main& main, const Dungeon& dungeon, const FloorData& floor) {
  Side enemies;
  for (const EnemyId kind : TypicalEnemies(main, floor)) {
    const Enemy& enemy = *(*main.enemies)[kind];
    const auto status = [&](StatusId which) { return dungeon.Stats().Get(which) * enemy.GetFactor(which); };
    const SkillData* const skill = enemy.data.defaultSkill ? &*enemy.data.defaultSkill : nullptr;
    enemies.push_back(
        MakeFighter(status, BlowOf(*main.process.masterData, skill), enemy.data.EnemyParameter.Attributes));
  }
  return enemies;
}

// Power 100 against defense 80 gives 50 - 20 = 30. Against defense 200 nothing would remain, so
// the minimum of a tenth applies and 10 gets through.
double Damage(const Fighter& attacker, const Fighter& target) {
  const double power = attacker.power * ElementDamageFactor(*attacker.blowAttributes, *target.attributes);
  return std::max(power / 2 - (attacker.isMagical ? target.magicalDefense : target.defense) / 4, power / 10);
}

// Damage per second of the whole side. Its fighters take turns, and damage beyond the target's health is
// lost.
double DamageRate(std::span<const Fighter> side, const Fighter& target) {
  double damage = 0, seconds = 0;
  for (const Fighter& each : side) {
    // Turns add up instead of overlapping: 30 damage in 2 seconds and 10 in another 2 make 40 / 4
    // = 10 per second. A slow, weak fighter therefore lowers the rate of the side. The side must
    // not be empty.
    damage += std::min(Damage(each, target), target.health);
    seconds += each.interval;
  }
  // The tiny minimum keeps the divisions by this rate finite.
  return std::max(damage / seconds, 1e-300);
}

// Seconds until the last enemy is defeated, with the party's numbers times `scale`; nullopt if the party
// loses.
std::optional<double> Fight(Side party, const std::vector<Side>& floors, double scale) {
  for (Fighter& each : party) {
    for (double* number : {&each.health, &each.power, &each.defense, &each.magicalDefense}) *number *= scale;
  }
  std::span<const Fighter> allies = party;
  // Needs at least one fighter. The front ally's health carries over from enemy to enemy and from
  // floor to floor, as nothing heals in this estimate.
  double seconds = 0, allyHealth = allies.front().health;
  for (std::span<const Fighter> enemies : floors) {
    for (; !enemies.empty(); enemies = enemies.subspan(1)) {
      for (double enemyHealth = enemies.front().health;;) {
        // Both rates are found again after each fall, since a side has then lost a fighter or
        // shows a new target.
        const double dealt = DamageRate(allies, enemies.front()), taken = DamageRate(enemies, allies.front());
        const double untilWon = enemyHealth / dealt, untilFallen = allyHealth / taken;
        seconds += std::min(untilWon, untilFallen);
        // If the enemy has 100 health and loses 10 per second, he falls after 10 seconds. An ally
        // with 60 health who loses 5 per second would last 12, so he wins with 10 left. A tie
        // counts as won.
        if (untilWon <= untilFallen) {
          allyHealth -= taken * untilWon;
          break;
        }
        // The enemy keeps his wounds when the next ally steps forward.
        enemyHealth -= dealt * untilFallen;
        allies = allies.subspan(1);
        if (allies.empty()) return std::nullopt;
        allyHealth = allies.front().health;
      }
    }
  }
  return seconds;
}

}  // namespace

std::vector<EnemyId> TypicalEnemies(const Main& main, const FloorData& floor) {
  std::vector<EnemyId> enemies;
  int weight = 0;
  // A random floor goes round its list until the weight is reached, with at most five tries. For
  // weights 2 and 1 and a sum of 5, the total runs 2, 3, 5 and gives three enemies. A fixed floor
  // takes each entry once.
  for (size_t i = 0; i < (floor.isRandom ? 5 : floor.enemies.size()) && !floor.enemies.empty(); ++i) {
    const Enemy* const enemy = (*main.enemies)[floor.enemies[i % floor.enemies.size()]];
    if (!enemy) continue;
    enemies.push_back(enemy->kind);
    weight += enemy->data.EnemyParameter.Weight;
    if (floor.isRandom && weight >= floor.sumWeight) break;
  }
  return enemies;
}

Odds GuessOdds(const Main& main, const Dungeon& dungeon, bool isExact) {
  const Side party = PartyIn(main, dungeon);
  std::vector<Side> floors;
  for (const FloorData& floor : dungeon.data.enemyList) floors.push_back(EnemiesOn(main, dungeon, floor));
  // The pauses between floors and the one per run count too: five floors without bonuses add 4 + 3
  // = 7 seconds.
  const double pauses =
      (dungeon.MaxFloor() - 1) / main.stats->MulValue(SingleEffectKind::dungeon_floor_interval) +
      3 / main.stats->MulValue(SingleEffectKind::dungeon_interval);

  const std::optional<double> seconds = Fight(party, floors, 1);
  if (seconds && !isExact) return {pauses + *seconds, 1};
  // A victory puts the needed scale at 1 or below, a defeat above it. The far ends are assumed,
  // not tried.
  double losing = seconds ? 1e-24 : 1, winning = seconds ? 1 : 1e24;
  while (winning > 1.02 * losing) {
    // The geometric mean halves the range in orders of magnitude, so about twelve fights narrow 24
    // of them down to 2 percent.
    const double middle = std::sqrt(losing * winning);
    (Fight(party, floors, middle) ? winning : losing) = middle;
  }
  // A party that needs half its numbers has a margin of 2, one that needs four times as much has
  // 0.25. After a defeat, the seconds are those of the scaled party that would win.
  return {pauses + (seconds ? *seconds : Fight(party, floors, winning).value_or(0)), 1 / winning};
}

double StrengthOf(const Ally& ally) {
  // A geometric mean, so neither number counts alone: 400 health and 100 attack give 200. Only the
  // better of the two attacks matters.
  return std::sqrt(ally.GetStats(StatusKind::maxHp) *
                   std::max(ally.GetStats(StatusKind::attack), ally.GetStats(StatusKind::m_attack)));
}

double PartyStrength(const Main& main) {
  double strength = 0;
  for (const AllyId member : main.party->Fighters()) strength += StrengthOf(*(*main.allies)[member]);
  return strength;
}

double DamagePerSecond(const Main& main, const Ally& ally, const SkillData* skill, const Dungeon& dungeon) {
  const Side enemies =
      dungeon.data.enemyList.empty() ? Side() : EnemiesOn(main, dungeon, dungeon.data.enemyList.back());
  const Fighter fighter = AsFighter(main, ally, skill, dungeon);
  // Without an enemy to measure against, the bare power stands in for the damage.
  return (enemies.empty() ? fighter.power : Damage(fighter, enemies.back())) / fighter.interval;
}

}  // namespace autoplay
