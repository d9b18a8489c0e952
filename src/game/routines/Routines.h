#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
class Habit_Routine;
class Routine;

// All routines of the running game. They go on by themselves, thirty times a second, in the order in which
// they were added: who comes first is the first to be paid for.
//
//   if (Routine* routine = (*main.routines)[RoutineKind::staminaCap]) ...
class Routines {
 public:
  explicit Routines(Main& main);
  ~Routines();

  // Later features add theirs while the game is made. A second one of a kind throws.
  void Add(std::unique_ptr<Routine> routine);

  Routine* operator[](RoutineId kind) const;  // null: nobody can practise it
  const std::vector<Routine*>& List() const { return _list; }
  const std::vector<Habit_Routine*>& HabitRoutines() const { return _habitRoutines; }
  std::shared_ptr<const IPopUpInfo> SummaryInfo(LevelEffectSummaryId family) const;  // what it does in all

  // Those that habits may choose by themselves, in the order in which they are offered. Some of them have no
  // routine.
  static std::span<const RoutineId> ForAutomaticHabits();
  // The code makes this routine, or keeps its identifier for one: no table may use it.
  static bool IsBuiltIn(RoutineId kind);

 private:
  void GetProgress();
  void GetOfflineBonus(float seconds);

  Main& _main;
  std::array<std::unique_ptr<Routine>, RoutineId::Length> _routines;
  std::vector<Routine*> _list;
  std::vector<Habit_Routine*> _habitRoutines;
};
