#pragma once

#include <string>
#include <vector>

class BattleUnit;

// The units that a skill acts on, relative to the caster: for an enemy, the party is "enemy".
struct Target {
  enum class Who {
    NextAlly,  // the next living one after the caster; else the caster
    FirstAlly,
    AllAlly,
    AllAllyExceptForMyself,
    MySelf,  // also when defeated
    FirstEnemy,
    FirstTwoEnemy,
    AllEnemy,
    AllEnemyAndAlly,  // except the caster
    RandomOneEnemy,
    RandomOneEnemyOrAlly,  // the caster included
    RandomEnemy            // `number` different ones
  };
  using enum Who;

  Target(Who a_who, int a_number = 1) : who(a_who), number(a_number) {}

  std::vector<BattleUnit*> GetTargets(BattleUnit& caster) const;
  std::string Detail() const;  // "all enemies"

  Who who;
  int number;
};
