#pragma once

#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct AHA_Cell;
struct AHA_Slot;
struct Main;
class Routine;

// The automatic allocation of habits. The player writes up to six plans: a list of routines with a number of
// habits each. Free habits are allocated by the selected plan, line by line; habits that were assigned by
// hand stay.
//
//   main.habitAllocation->AddCell(plan);
//   main.habitAllocation->ChangeNumber(plan, 0, 5);
//   main.habitAllocation->ChangeSlot(plan);
class HabitAllocation {
 public:
  explicit HabitAllocation(Main& main);

  // Starts again from the first line. The game calls it every ten seconds and after each dark ritual.
  void AllocateHabit();

  AHA_Slot_Id CurrentSlot() const;
  // Selects a plan; `nothing` ends the automatic allocation. Habits that stand by hand where the new plan
  // wants them become its own.
  void ChangeSlot(AHA_Slot_Id slot);
  void UnassignAll();   // and ends the automatic allocation, which would assign them again
  int SlotNum() const;  // how many plans can be used

  // Turns automatically allocated habits into manually assigned ones, and ends the automatic allocation.
  void AssignManually();
  // The reverse: makes manually assigned habits part of the plan.
  void AssignAutomatically();

  // Editing plans. It takes effect with the next allocation. Invalid cells are ignored.
  const AHA_Slot& Slot(AHA_Slot_Id slot) const;
  void AddCell(AHA_Slot_Id slot);
  void RemoveCell(AHA_Slot_Id slot, int cell);
  void ChangeKind(AHA_Slot_Id slot, int cell, RoutineId kind);
  void ChangeNumber(AHA_Slot_Id slot, int cell, int number);
  void Move(AHA_Slot_Id slot, int cell, int step);  // -1: up, +1: down
  void ResetAllCell(AHA_Slot_Id slot);
  void ChangeName(AHA_Slot_Id slot, const std::string& name);
  std::string GetName(AHA_Slot_Id slot) const;

  // The routines that can be in a plan: those that were released in any life.
  std::vector<RoutineId> Contents() const;
  // The fulfilled part of a line, 0 to 1; always 0 for plans that aren't selected.
  double Progress(AHA_Slot_Id slot, int cell) const;
  std::string CountsText() const;  // the numbers of free, automatic and manually assigned habits

 private:
  bool Valid(AHA_Slot_Id slot) const;
  bool Has(AHA_Slot_Id slot, int cell) const;
  Routine* Served(const AHA_Cell& cell) const;  // null: the line gets no habits now

  Main& _main;
};
