#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "game/battle/BattleEffect.h"
#include "game/battle/BattleUnit.h"
#include "game/battle/Enemy.h"
#include "game/battle/skills/SkillCombination.h"
#include "game/battle/skills/Target.h"
#include "kinds/generated/DungeonSentenceKind.h"
#include "kinds/generated/SkillNameKind.h"

// The vocabulary of boss scripts. A script makes the skills of a boss first, and then a function that chooses
// one of them at each turn:
//
//   Behaviour Treant() {
//     const SkillPtr branch = Strike(WoodyBlow, 5, 2), shake = ShakeOff(Burning, 5, {fire});
//     return Script([=](const Boss& treant) {
//       return treant.WasHitBy(fire) && treant.HasEffects() ? shake : branch;
//     });
//   }
//
// Units of one kind share the skills. State is captured by value, so each unit has its own.

// Makes the skill choice of each unit of a kind.
using Behaviour = decltype(Enemy::skillCombinationFactory);

// What a script can ask about its unit and the player.
struct Boss {
  BattleUnit& unit;

  bool IsAlone() const { return unit.AliveNum() == 1; }
  bool IsAbove(double share) const { return unit.CurrentHp() > unit.MaxHp() * share; }  // of max HP
  bool IsBelow(double share) const { return unit.CurrentHp() < unit.MaxHp() * share; }
  bool WasHitBy(AttributeId element) const { return unit.WasHitBy(element); }
  bool HasEffects() const { return unit.HasBattleEffects(); }
  bool Faces(AllyId ally) const;

  // Pays half of the max mana, or all of it. Returns false and pays nothing if there isn't enough.
  bool SpendsHalfItsMana() const;
  bool SpendsAllItsMana() const;

  double HeroHas(ResourceId resource) const;
  // A chance of `amount` / `cap`.
  bool HeroResists(double amount, double cap) const { return amount >= cap || amount / cap >= Draw(); }

  float Draw() const;  // 0 to 1
  bool Chance(float chance) const { return Draw() < chance; }
  int Pick(std::initializer_list<float> weights) const;
  const SkillPtr& AnyOf(std::span<const SkillPtr> skills) const;
};

// True at the first call.
inline bool Once(bool& isDone) { return !std::exchange(isDone, true); }

Behaviour Script(std::function<SkillPtr(const Boss&)> next);
// For those that need no script.
Behaviour InRotation(SkillPlan plan);
SkillPtr Paid(SkillPtr skill, float mana);

// The skills of bosses. Intervals are seconds at speed 1.
using BossSkill = std::shared_ptr<Base_Skill>;
using AttributeList = std::vector<AttributeId>;

BossSkill Strike(SkillNameId name, double power, double interval, AttributeList elements = {},
                 Target target = Target::FirstEnemy);
BossSkill Spell(SkillNameId name, double power, double interval, AttributeList elements = {},
                Target target = Target::FirstEnemy);
// Takes this share of max HP.
BossSkill Wither(SkillNameId name, double share, double interval, CastedSkillId kind, Target target,
                 AttributeList elements = {});
BossSkill Heal(SkillNameId name, double hp, double interval, AttributeList elements = {},
               Target target = Target::MySelf);
BossSkill Kill(Target target);
BossSkill Die(SkillNameId name, double interval, DungeonSentenceId lastWords, AttributeList elements = {});
BossSkill ApplyEffect(SkillNameId name, double interval, Target target, BattleEffectPtr effect,
                      AttributeList elements = {});
// Removes all effects of the caster.
BossSkill ShakeOff(SkillNameId name, double interval, AttributeList elements = {});
BossSkill GatherMana(SkillNameId name, double mana, double interval);
// To the player; a negative amount takes.
BossSkill Give(SkillNameId name, ResourceId resource, double amount, double interval);
BossSkill Call(EnemyId enemy, int placesBehind = 0);
BossSkill ClearField(SkillNameId name = {}, double interval = 0);  // removes the defeated
// Removes the defeated, and then summons.
BossSkill CallAfresh(SkillNameId name, double interval, std::vector<EnemyId> enemies);
// Say uses up the caster's attack effects as an attack does, SayAside doesn't.
BossSkill Say(SkillNameId name, double interval, DungeonSentenceId words = {});
BossSkill SayAside(SkillNameId name, double interval, DungeonSentenceId words);

BossSkill Saying(DungeonSentenceId words, BossSkill skill);
BossSkill Together(SkillNameId name, double interval, std::vector<SkillPtr> skills,
                   CastedSkillId kind = CastedSkillKind::etc, AttributeList elements = {});
SkillPtr OneByOne(std::initializer_list<SkillPtr> skills);  // a chain over several turns

// How long an effect lasts: for a number of casts, or of hits taken.
struct Lasting {
  int count;
  IBattleEffect::List list;
};
constexpr Lasting Casts(int count) { return {count, IBattleEffect::List::Attack}; }
constexpr Lasting Hits(int count) { return {count, IBattleEffect::List::Defense}; }

template <class Effect, class... Details>
BattleEffectPtr Put(Lasting lasting, Details... details) {
  return std::make_shared<Effect>(details..., lasting.count, lasting.list);
}
BattleEffectPtr Times(double factor, StatusId status, Lasting lasting);
BattleEffectPtr Shield(double damageTaken, int hits);
