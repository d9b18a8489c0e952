#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

class Ally;
class Dungeon;
struct FloorData;
struct Main;
struct SkillData;

// The player's guess at how a fight would go: plain blows without luck, tricks or scripts. It tells him
// whom to take along and when to try again; what counts is the real fight.
namespace autoplay {

struct Odds {
  double seconds = 0;  // of a run
  double margin = 0;   // the party would just win with its numbers divided by this; 1 or more: it wins
};

// With the party as it stands. Unless `isExact`, every victory has the margin 1.
Odds GuessOdds(const Main& main, const Dungeon& dungeon, bool isExact = false);

// One number for health and attack together. The party's is the sum of its fighters'.
double StrengthOf(const Ally& ally);
double PartyStrength(const Main& main);

// What the ally would do to the dungeon's last foe in a second; null: with the skill he has by nature.
double DamagePerSecond(const Main& main, const Ally& ally, const SkillData* skill, const Dungeon& dungeon);

// Who waits on a floor; where they are drawn, a typical crowd.
std::vector<EnemyId> TypicalEnemies(const Main& main, const FloorData& floor);

}  // namespace autoplay
