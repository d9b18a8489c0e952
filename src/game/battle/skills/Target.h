#pragma once

#include <string>
#include <vector>

class BattleUnit;

// On whom a skill acts, as seen by who casts it: to an enemy, the party is the enemies.
struct Target {
  enum class Who {
    NextAlly,  // after the caster in the row; himself, if there is nobody else
    FirstAlly,
    AllAlly,
    AllAllyExceptForMyself,
    MySelf,  // dead or alive
    FirstEnemy,
    FirstTwoEnemy,
    AllEnemy,
    AllEnemyAndAlly,  // not the caster
    RandomOneEnemy,
    RandomOneEnemyOrAlly,  // it may be the caster
    RandomEnemy            // `number` of them, nobody twice
  };
  using enum Who;

  Target(Who a_who, int a_number = 1) : who(a_who), number(a_number) {}

  std::vector<BattleUnit*> GetTargets(BattleUnit& caster) const;
  std::string Detail() const;  // "all enemies"

  Who who;
  int number;
};
