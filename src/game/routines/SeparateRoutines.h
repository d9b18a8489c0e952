#pragma once

#include <vector>

#include "game/routines/Routine.h"

// A routine without habits of its own: it gets its levels from the main separate routine, the cat.
class Separate_Routine : public Routine {
 public:
  using Routine::Routine;

  bool CanLevelUp() const { return IsOn() && CanClick(); }
  std::string LevelText() const override;
  std::shared_ptr<const IPopUpInfo> Info() const override;

 private:
  friend class SeparateRoutines;
};

// The page "Company". Habits work on the main separate routine, the cat. Each second its levels are dealt out
// anew, one by one and in turn, among the separate routines that are switched on.
class SeparateRoutines {
 public:
  static constexpr int64_t MostLevels = 500;  // for each of them

  explicit SeparateRoutines(Main& main);

  const std::vector<Separate_Routine*>& List() const { return _routines; }
  void SetLevel();

 private:
  Main& _main;
  std::vector<Separate_Routine*> _routines;  // in the order in which they get levels
};
