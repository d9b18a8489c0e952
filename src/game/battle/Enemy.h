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

// A kind of enemy. How strong it is depends on where it lives: it is so many times what its dungeon is worth.
struct Enemy : IMagStats {
  Enemy(Main& main, const EnemyMasterData& data);

  double GetFactor(StatusId status) const override;

  const EnemyId kind;
  const EnemyMasterData& data;
  DropList dropList;
  SkillPtr defaultSkill;  // null: it has none
  // How each of its kind makes up its mind.
  std::function<std::unique_ptr<ISkillCombination>(EnemyBattleUnit&)> skillCombinationFactory;
  // Some take note of who hits them; null: it wasn't a friend of the hero.
  std::function<void(EnemyBattleUnit&, AllyBattleUnit*)> skillCasted;
  bool IsParalyzeBody = false;  // touching it is a mistake
};

// So many of them have fallen: in this life, and in all of them.
void CountDefeats(Main& main, EnemyId kind, int count);

// All enemies that the content knows.
class Enemies {
 public:
  explicit Enemies(Main& main);

  Enemy* operator[](EnemyId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Enemy>& List() { return _enemies; }                      // in the order of the table

 private:
  std::deque<Enemy> _enemies;
  ContainerId<Enemy, EnemyId> _container;
};
