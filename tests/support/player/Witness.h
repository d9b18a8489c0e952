#pragma once

#include <string>
#include <vector>

#include "support/player/Fights.h"

namespace autoplay {

// Something that has happened to the player.
struct Deed {
  enum class Kind { Step, Victory, Defeat, Friend, Equipment, Skill, DarkRitual, Absence, Rebirth };

  Kind kind;
  AnyId about;
  std::string name;         // as the game tells it
  double second;            // at the screen
  bool isProgress = false;  // for the first time in this life; one more pocket is none
  bool isNews = false;      // for the first time ever
};

// Finds the deeds by comparing the game with how it was at the last look, whoever did them: he, a queue, or
// the time away.
class Witness {
 public:
  void Reset(const Main& main);
  void Look(const Main& main, const Fights& fights, double now, std::vector<Deed>& deeds);

 private:
  std::vector<int> _clears;  // by step
  std::array<bool, DungeonId::Length> _hasWon{}, _hadEverWon{};
  std::array<bool, AllyId::Length> _isFriend{};
  std::array<bool, EquipmentId::Length> _isMade{};
  std::array<bool, SkillId::Length> _isKnown{};
  int64_t _darkRituals = 0;
  int _defeats = 0;
};

}  // namespace autoplay
