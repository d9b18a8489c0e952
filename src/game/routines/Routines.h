#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
class Habit_Routine;
class Routine;

// All routines of the running game. Those with habits progress thirty times a second, in the order in which
// they were added, which matters when two pay with the same resource.
//
//   if (Routine* routine = (*main.routines)[RoutineKind::staminaCap]) ...
class Routines {
 public:
  explicit Routines(Main& main);
  ~Routines();

  // Other features add their routines while the game is made. A second one of a kind throws.
  void Add(std::unique_ptr<Routine> routine);

  Routine* operator[](RoutineId kind) const;  // null: there is none
  const std::vector<Routine*>& List() const { return _list; }
  const std::vector<Habit_Routine*>& HabitRoutines() const { return _habitRoutines; }
  std::vector<Habit_Routine*> sacredRituals, energies, magic;  // three families, in the order of their pages
  std::shared_ptr<const IPopUpInfo> SummaryInfo(LevelEffectSummaryId family) const;  // the sum of its effects

  // What the automatic habit allocation offers, in this order. Some of these kinds have no routine.
  static std::span<const RoutineId> ForAutomaticHabits();
  // The kind is defined in code, or reserved for that: no table may use it.
  static bool IsBuiltIn(RoutineId kind);

 private:
  void GetProgress();
  void GetOfflineBonus(float seconds);

  Main& _main;
  std::array<std::unique_ptr<Routine>, RoutineId::Length> _routines;
  std::vector<Routine*> _list;
  std::vector<Habit_Routine*> _habitRoutines;
  Releases _releases;
};
