#pragma once

#include <vector>

#include "game/routines/HabitRoutine.h"

// What a school has taught the hero. Each lesson is a point of practice, and part of what he knew at a dark
// ritual makes him learn it faster afterwards, up to twice as fast.
class Class_Routine : public Habit_Routine {
 public:
  static constexpr int64_t max_add_level_per_ascend = 10'000;
  static constexpr int64_t max_sum_level = 100'000;

  Class_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data, ClassRoutineId school);

  const ClassRoutineId school;

  double Proficiency() const;  // 1 to 2
  BigNumber Power(int64_t habits) const override;
  std::string IntervalText() const override;
  bool ToShowLevel() const override { return true; }
  std::string Sub_Name() const override;
  void AscendedAction() override;

 private:
  std::string ProficiencyText() const;  // "+5.0%"
};

// What becomes of the practice: a talent for being a warrior, a sorcerer or a tamer. It makes the rituals
// worth more, and the formations of his kind last longer. Each dark ritual uses the points up and leaves a
// tenth of what they were good for, until the end of this life.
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

  ElementId Page() const;  // where it is taught
  std::string Name() const;
  std::string TalentText() const;   // "50.0%"
  std::string Explanation() const;  // what it is made of, and what it does

 private:
  friend class ClassRoutines;

  double& ValueSum() const;
  void AscendedAction();

  Main& _main;
};

// The three schools.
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
