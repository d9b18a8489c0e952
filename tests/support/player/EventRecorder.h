#pragma once

#include <string>
#include <vector>

#include "support/player/Fights.h"

namespace autoplay {

// Something that has happened in the game.
struct Event {
  enum class Kind { Step, Victory, Defeat, NewAlly, Equipment, Skill, DarkRitual, Absence, Rebirth };

  Kind kind;
  AnyId about;
  std::string name;         // in the player's language
  double second;            // of play
  bool isProgress = false;  // happened for the first time in this life
  bool isNews = false;      // happened for the first time in all lives
};

// Detects events by comparing the game with its state at the last call. So it also finds what queues or an
// absence have done.
class EventRecorder {
 public:
  void Reset(const Main& main);
  void Look(const Main& main, const Fights& fights, double now, std::vector<Event>& events);

 private:
  std::vector<int> _clears;  // by step
  std::array<bool, DungeonId::Length> _hasWon{}, _hadEverWon{};
  std::array<bool, AllyId::Length> _isObtained{};
  std::array<bool, EquipmentId::Length> _isMade{};
  std::array<bool, SkillId::Length> _isKnown{};
  int64_t _darkRituals = 0;
  int _defeats = 0;
};

}  // namespace autoplay
