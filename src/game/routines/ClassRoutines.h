#pragma once

#include <vector>

#include "game/routines/HabitRoutine.h"

// A routine of a class: warrior, sorcerer or tamer. Each level gives a class point. A dark ritual adds the
// level to a proficiency that makes it up to twice as fast.
class Class_Routine : public Habit_Routine {
 public:
  static constexpr int64_t max_add_level_per_ascend = 10'000;
  static constexpr int64_t max_sum_level = 100'000;

  Class_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data, ClassRoutineId school);

  const ClassRoutineId school;

  double Proficiency() const;  // 1 to 2
  std::string IntervalText() const override;
  BigNumber Power(int64_t habits) const override;
  bool ToShowLevel() const override { return true; }
  std::string Sub_Name() const override;
  void AscendedAction() override;

 private:
  std::string ProficiencyText() const;  // "+5.0%"

  int64_t& _learnedBefore;  // the levels that dark rituals have taken; in the save
};

// The talent for a class, made of its points. It raises the talent of the dark ritual and the sin of a
// reincarnation, and the class's formation lasts longer. A dark ritual uses up the points; a tenth of what
// they gave stays until the reincarnation.
class ClassRoutine {
 public:
  ClassRoutine(Main& main, ClassRoutineId kind);

  const ClassRoutineId kind;

  double Talent() const { return BaseValue() + AdditiveValue(); }
  double GetPoint() const;
  double BaseValue() const;
  double AdditiveValue() const { return 0.1 * ValueSum(); }
  double NextAdditiveValue() const { return 0.1 * (ValueSum() + BaseValue()); }

  double DarkRitualFactor() const { return Talent(); }
  double FormationIntervalFactor() const;
  double ReincarnationFactor() const { return 0.5 * FormationIntervalFactor(); }

  ElementId Page() const;  // the page of the class
  std::string Name() const;
  std::string TalentText() const;   // "50.0%"
  std::string Explanation() const;  // its parts and its effects

 private:
  friend class ClassRoutines;

  double& ValueSum() const;
  void AscendedAction();

  Main& _main;
};

// The three classes and their routines.
//
//   (*main.classRoutines)[ClassRoutineKind::Warrior].Talent()
class ClassRoutines {
 public:
  explicit ClassRoutines(Main& main);

  const ClassRoutine& operator[](ClassRoutineId kind) const { return _schools[kind.Order]; }
  std::vector<Habit_Routine*> Of(ClassRoutineId kind) const;  // its five routines

 private:
  std::vector<ClassRoutine> _schools;
  std::vector<Class_Routine*> _routines;
};
