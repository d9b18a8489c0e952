#pragma once

#include <vector>

#include "game/routines/Routine.h"

// Something to do with the cat. It isn't practised: the cat brings its levels.
class Separate_Routine : public Routine {
 public:
  using Routine::Routine;

  bool CanLevelUp() const { return IsOn() && CanClick(); }
  std::string LevelText() const override;
  std::shared_ptr<const IPopUpInfo> Info() const override;

 private:
  friend class SeparateRoutines;
};

// Company: a cat that isn't the hero's. Habits feed it like they practise any routine, and each second its
// levels are dealt out, one by one and in turn, among what the player has switched on. So he can have them
// somewhere else at any time.
class SeparateRoutines {
 public:
  static constexpr int64_t MostLevels = 500;  // for each of them

  explicit SeparateRoutines(Main& main);
  static bool Has(RoutineId kind);  // one of those that grow with the cat

  const std::vector<Separate_Routine*>& List() const { return _routines; }
  void SetLevel();

 private:
  Main& _main;
  std::vector<Separate_Routine*> _routines;  // in the order in which they get theirs
};
