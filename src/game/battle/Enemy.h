#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "game/battle/BattleStats.h"
#include "game/battle/Drops.h"
#include "game/battle/skills/Skill.h"
#include "kinds/ContainerId.h"

class AllyBattleUnit;
class EnemyBattleUnit;
struct EnemyMasterData;

// An enemy kind. Its stats are factors on the base stats of the dungeon it appears in.
struct Enemy : IMagStats {
  Enemy(Main& main, const EnemyMasterData& data);

  double GetFactor(StatusId status) const override;

  const EnemyId kind;
  const EnemyMasterData& data;
  DropList dropList;
  SkillPtr defaultSkill;  // may be null
  // Makes the skill choice of each unit.
  std::function<std::unique_ptr<ISkillCombination>(EnemyBattleUnit&)> skillCombinationFactory;
  // Called when a skill hits a unit of this kind; the attacker is null if it isn't an ally. May be empty.
  std::function<void(EnemyBattleUnit&, AllyBattleUnit*)> skillCasted;
  bool IsParalyzeBody = false;  // physical attackers are paralysed
};

// Adds to the defeats of this life and of all lives.
void CountDefeats(Main& main, EnemyId kind, int count);

// All enemies of the content.
class Enemies {
 public:
  explicit Enemies(Main& main);

  Enemy* operator[](EnemyId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Enemy>& List() { return _enemies; }                      // in the order of the table

 private:
  std::deque<Enemy> _enemies;
  ContainerId<Enemy, EnemyId> _container;
};
