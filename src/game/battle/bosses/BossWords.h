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

// The words in which the tales of bosses are told. A tale says first what a boss can do. Then it is asked,
// turn by turn, what comes next:
//
//   Mind Treant() {
//     const SkillPtr branch = Strike(WoodyBlow, 5, 2), shake = ShakeOff(Burning, 5, {fire});
//     return Tale([=](const Boss& treant) {
//       return treant.WasHitBy(fire) && treant.HasEffects() ? shake : branch;
//     });
//   }
//
// All of a kind share the skills. What a tale remembers from turn to turn it captures by value, so that each
// of them has a memory of its own.

// How those of a kind make up their minds.
using Mind = decltype(Enemy::skillCombinationFactory);

// What a boss looks at before it acts.
struct Boss {
  BattleUnit& unit;

  bool IsAlone() const { return unit.AliveNum() == 1; }
  bool IsAbove(double share) const { return unit.CurrentHp() > unit.MaxHp() * share; }  // of its whole life
  bool IsBelow(double share) const { return unit.CurrentHp() < unit.MaxHp() * share; }
  bool WasHitBy(AttributeId element) const { return unit.WasHitBy(element); }
  bool HasEffects() const { return unit.HasBattleEffects(); }
  bool Faces(AllyId friendOfTheHero) const;

  // What is strong takes mana, half of it or all. False: there isn't enough, and nothing is taken.
  bool SpendsHalfItsMana() const;
  bool SpendsAllItsMana() const;

  // What the hero has may save him: surely with `cap` of it, and with less if he is lucky.
  double HeroHas(ResourceId resource) const;
  bool HeroResists(double amount, double cap) const { return amount >= cap || amount / cap >= Draw(); }

  float Draw() const;  // 0 to 1
  bool Chance(float chance) const { return Draw() < chance; }
  int Pick(std::initializer_list<float> weights) const;
  const SkillPtr& AnyOf(std::span<const SkillPtr> skills) const;
};

// True the first time it is asked.
inline bool Once(bool& isDone) { return !std::exchange(isDone, true); }

Mind Tale(std::function<SkillPtr(const Boss&)> next);
// Most tales are simple enough for a plan.
Mind InOrder(SkillPlan plan);
Mind AsTheMomentCalls(SkillPlan plan);
SkillPtr Paid(SkillPtr skill, float mana);

// What bosses do. The intervals are seconds for who is neither quick nor slow.
using Deed = std::shared_ptr<Base_Skill>;
using AttributeList = std::vector<AttributeId>;

Deed Strike(SkillNameId name, double power, double interval, AttributeList elements = {},
            Target target = Target::FirstEnemy);
Deed Spell(SkillNameId name, double power, double interval, AttributeList elements = {},
           Target target = Target::FirstEnemy);
// Takes this share of somebody's whole life.
Deed Wither(SkillNameId name, double share, double interval, CastedSkillId kind, Target target,
            AttributeList elements = {});
Deed Heal(SkillNameId name, double hp, double interval, AttributeList elements = {},
          Target target = Target::MySelf);
Deed Kill(Target target);
Deed Die(SkillNameId name, double interval, DungeonSentenceId lastWords, AttributeList elements = {});
Deed Lay(SkillNameId name, double interval, Target target, BattleEffectPtr effect,
         AttributeList elements = {});
Deed ShakeOff(SkillNameId name, double interval, AttributeList elements = {});  // whatever lies on it
Deed GatherMana(SkillNameId name, double mana, double interval);
// To the hero; below 0 it takes.
Deed Give(SkillNameId name, ResourceId resource, double amount, double interval);
Deed Call(EnemyId enemy, int placesBehind = 0);
Deed ClearField(SkillNameId name = {}, double interval = 0);                       // of the fallen
Deed CallAfresh(SkillNameId name, double interval, std::vector<EnemyId> enemies);  // both
// Speaking wears off what lies on it, as a blow does. Speaking aside doesn't.
Deed Say(SkillNameId name, double interval, DungeonSentenceId words = {});
Deed SayAside(SkillNameId name, double interval, DungeonSentenceId words);

Deed Saying(DungeonSentenceId words, Deed deed);
Deed Together(SkillNameId name, double interval, std::vector<SkillPtr> deeds,
              CastedSkillId kind = CastedSkillKind::etc, AttributeList elements = {});
SkillPtr OneByOne(std::initializer_list<SkillPtr> deeds);  // each takes a turn, and nothing comes between

// What lies on somebody wears off with what he does, or with the hits he takes.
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
