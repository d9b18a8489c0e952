#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

class Ally;
class Dungeon;
struct FloorData;
struct Main;
struct SkillData;

// Estimates the result of a fight from plain attacks, without luck, effects or scripts. The automatic player
// uses it to choose the party and to decide when to try a dungeon again.
namespace autoplay {

struct Odds {
  double seconds = 0;  // of a run
  double margin = 0;   // the party would still win with its numbers divided by this; at least 1 means victory
};

// For the current party. Unless `isExact`, the margin of a victory is always 1.
Odds GuessOdds(const Main& main, const Dungeon& dungeon, bool isExact = false);

// One number for health and attack together. The party's is the sum of its fighters'.
double StrengthOf(const Ally& ally);
double PartyStrength(const Main& main);

// The ally's damage to the dungeon's last enemy. `skill` null: with his default skill.
double DamagePerSecond(const Main& main, const Ally& ally, const SkillData* skill, const Dungeon& dungeon);

// The enemies of a floor; if they are random, a typical selection.
std::vector<EnemyId> TypicalEnemies(const Main& main, const FloorData& floor);

}  // namespace autoplay
