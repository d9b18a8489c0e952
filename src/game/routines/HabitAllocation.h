#pragma once

#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct AHA_Slot;
struct Main;

// Habits that choose for themselves. The player writes up to six plans: so many to this routine, then so many
// to that one. What is free follows the chosen plan from its first line to its last; habits that he has sent
// himself stay where they are.
//
//   main.habitAllocation->AddCell(plan);
//   main.habitAllocation->ChangeNumber(plan, 0, 5);
//   main.habitAllocation->ChangeSlot(plan);
class HabitAllocation {
 public:
  explicit HabitAllocation(Main& main);

  // Anew from the first line. The game does so every ten seconds and after each dark ritual.
  void AllocateHabit();

  AHA_Slot_Id CurrentSlot() const;
  // `nothing`: they stop choosing. What the player has sent to a routine of the new plan counts for it.
  void ChangeSlot(AHA_Slot_Id slot);
  int SlotNum() const;  // so many plans can be used

  // Those that chose for themselves stay as if they had been sent, and stop choosing.
  void AssignManually();
  // The other way round: those that were sent become part of the plan.
  void AssignAutomatically();

  // Writing. The habits follow at the next allocation. What isn't there is passed over.
  const AHA_Slot& Slot(AHA_Slot_Id slot) const;
  void AddCell(AHA_Slot_Id slot);
  void RemoveCell(AHA_Slot_Id slot, int cell);
  void ChangeKind(AHA_Slot_Id slot, int cell, RoutineId kind);
  void ChangeNumber(AHA_Slot_Id slot, int cell, int number);
  void Move(AHA_Slot_Id slot, int cell, int step);  // -1: up, +1: down
  void ResetAllCell(AHA_Slot_Id slot);
  void ChangeName(AHA_Slot_Id slot, const std::string& name);
  std::string GetName(AHA_Slot_Id slot) const;

  // Routines that can stand in a plan: those that the player knows from any life.
  std::vector<RoutineId> Contents() const;
  // How far a line is fulfilled, 0 to 1. Only the chosen plan's are at all.
  double Progress(AHA_Slot_Id slot, int cell) const;
  std::string CountsText() const;  // how many are free, and who has sent the others

 private:
  bool Valid(AHA_Slot_Id slot) const;
  bool Has(AHA_Slot_Id slot, int cell) const;
  void Allocate(bool convertManual);

  Main& _main;
};
