/*
 * Hands out habits by the plan that the player has selected. The plans are lists of cells in
 * main.S, and only the index of the current one says whether anything is allocated automatically.
 * AllocateHabit takes back what was given automatically and serves the plan again from its first
 * line. The editing methods change only the saved cells, so their effect shows when AllocateHabit
 * runs next, on a timer, after a dark ritual, at the start or through ChangeSlot. The numbers
 * themselves are changed through Habits, which keeps the count of free habits up to date between
 * two lines.
 */
#include "game/routines/HabitAllocation.h"

#include <algorithm>
#include <memory>
#include <optional>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/Stats.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

// Lets a shortcut select one plan. It keeps only the slot's id and asks main.habitAllocation at
// each call, so a renamed plan shows its new name here without an update.
class Aha_Shortcut : public IShortcut {
 public:
  Aha_Shortcut(Main& main, AHA_Slot_Id slot) : _main(main), _slot(slot) {}

  ShortcutId Id() const override { return {ShortcutKind::ahaSlot, _slot.Order}; }
  std::string Name() const override { return _main.habitAllocation->GetName(_slot); }
  std::string Description() const override { return ::Name(Word("switchHabitPlan")); }
  std::string Info() const override { return Description(); }
  void OnClick() override { _main.habitAllocation->ChangeSlot(_slot); }

 private:
  Main& _main;
  AHA_Slot_Id _slot;
};

}  // namespace

// main.shortcuts and main.darkRitual are used here, so they have to exist before this object. The
// registered callbacks hold `this`, which must stay valid as long as they can be called. Shortcuts
// are made for all slots in the save, including those beyond SlotNum.
HabitAllocation::HabitAllocation(Main& main) : _main(main) {
  for (int slot = 0; slot < main.S.aha_slots.Count(); ++slot)
    main.shortcuts->Add(std::make_unique<Aha_Shortcut>(main, AHA_Slot_Id(slot)));
  main.timing.Called1p10sList.Add("automatic habits", WhenAway::GoesOn, [this] { AllocateHabit(); });
  // This has to be the list that runs once the habits are unassigned: from an earlier one, the new
  // allocation would be lost again.
  main.darkRitual->afterAscendActionList.Add("automatic habits", [this] { AllocateHabit(); });
  main.atStart.Add("automatic habits", [this] { AllocateHabit(); });  // their allocation isn't saved
}

// ---- Allocation

AHA_Slot_Id HabitAllocation::CurrentSlot() const { return _main.S.aha_current_index; }
bool HabitAllocation::Valid(AHA_Slot_Id slot) const { return _main.S.aha_slots.Has(slot.Order); }
const AHA_Slot& HabitAllocation::Slot(AHA_Slot_Id slot) const { return _main.S.aha_slots[slot.Order]; }

// AllocateHabit and ChangeSlot share this test. So ChangeSlot takes no manual habits away from a
// routine that the plan couldn't give them back to.
Routine* HabitAllocation::Served(const AHA_Cell& cell) const {
  Routine* const routine = (*_main.routines)[cell.kind];
  return routine && cell.number > 0 && routine->CanAllocateAgent() ? routine : nullptr;
}

// Everything automatic goes back to the pool first, so that earlier lines have priority again.
// With 8 free habits and lines that want 5 and 6, the first gets 5 and the second the remaining 3.
// Two lines for the same routine add up.
void HabitAllocation::AllocateHabit() {
  Habits& habits = *_main.habits;
  for (Routine* routine : _main.routines->List()) {
    if (const int64_t count = routine->AgentNumAutomatically(); count > 0)
      habits.MinusAutomatically(*routine, count);
  }
  // Without a selected plan it ends here, after the automatic habits were taken back.
  if (!Valid(CurrentSlot())) return;
  for (const AHA_Cell& cell : Slot(CurrentSlot()).cells) {
    if (Routine* routine = Served(cell)) habits.PlusAutomatically(*routine, cell.number);
  }
}

void HabitAllocation::ChangeSlot(AHA_Slot_Id slot) {
  _main.S.aha_current_index = slot;
  if (Valid(slot)) {
    for (const AHA_Cell& cell : Slot(slot).cells) {
      // Frees the manual habits that the line wants, so that AllocateHabit can give them out as
      // automatic ones. With 5 by hand and a line of 3, 2 stay manual. Freed habits go into the
      // common pool, where earlier lines are served first.
      if (Routine* routine = Served(cell)) _main.habits->Minus(*routine, cell.number);
    }
  }
  AllocateHabit();
}

void HabitAllocation::UnassignAll() {
  if (Valid(CurrentSlot())) {
    // The log entry needs the name of the current plan, so it comes before the change. The plan is
    // deselected before ResetAll, or the next timed allocation would assign the habits again.
    _main.log->Add(Sentence(Word("planIsOff"), GetName(CurrentSlot())));
    ChangeSlot(DomainAHA_Slot::nothing);
  }
  _main.habits->ResetAll();
}

int HabitAllocation::SlotNum() const {
  // The stat counts the plans beyond the first, which can always be used. With six slots in the
  // save, a stat of 0 gives 1 plan, and 9 is cut to 5 and gives 6.
  return std::clamp(_main.stats->Slots(SlotKind::ahaSlot), 0, _main.S.aha_slots.Count() - 1) + 1;
}

void HabitAllocation::AssignManually() {
  for (Routine* routine : _main.routines->List()) {
    // Must happen before ChangeSlot, whose allocation takes back whatever is still automatic. Once
    // moved to the manual number, the habits are out of its reach.
    if (routine->AgentNumAutomatically() > 0) _main.habits->AssignAutomaticallyOneToManual(*routine);
  }
  ChangeSlot(DomainAHA_Slot::nothing);
  _main.log->Add(Sentence(DomainSentence::AssignedAutomatedHabitManually));
}

void HabitAllocation::AssignAutomatically() {
  if (!Valid(CurrentSlot())) return;
  std::vector<AHA_Cell>& cells = _main.S.aha_slots[CurrentSlot().Order].cells;
  for (const RoutineId kind : Routines::ForAutomaticHabits()) {
    Routine* routine = (*_main.routines)[kind];
    if (!routine || routine->AgentNumManually() == 0) continue;
    const auto sent = Saturate<int>(static_cast<double>(routine->AgentNumManually()));
    // A routine that already has a line gets its manual habits added to the first such line: 3 in
    // the plan and 2 by hand make 5. Otherwise a new line at the end, with the lowest priority,
    // takes them. The sum is formed as a double, so it can't overflow an int before it is
    // converted.
    if (const auto cell = std::ranges::find(cells, kind, &AHA_Cell::kind); cell != cells.end()) {
      cell->number = Saturate<int>(static_cast<double>(cell->number) + sent);
    } else {
      cells.push_back({kind, sent});
    }
  }
  // Has to follow the loop above, which reads the manual numbers that this brings to zero. It also
  // frees the habits that AllocateHabit then gives out by the extended plan.
  for (Routine* routine : _main.routines->List()) _main.habits->Minus(*routine, routine->AgentNumManually());
  AllocateHabit();
}

// ---- Editing plans

bool HabitAllocation::Has(AHA_Slot_Id slot, int cell) const {
  return Valid(slot) && cell >= 0 && cell < std::ssize(Slot(slot).cells);
}

void HabitAllocation::AddCell(AHA_Slot_Id slot) {
  if (Valid(slot)) _main.S.aha_slots[slot.Order].cells.push_back({RoutineKind::basicSacredRitual1, 1});
}

void HabitAllocation::RemoveCell(AHA_Slot_Id slot, int cell) {
  if (!Has(slot, cell)) return;
  std::vector<AHA_Cell>& cells = _main.S.aha_slots[slot.Order].cells;
  cells.erase(cells.begin() + cell);
}

void HabitAllocation::ChangeKind(AHA_Slot_Id slot, int cell, RoutineId kind) {
  if (Has(slot, cell)) _main.S.aha_slots[slot.Order].cells[cell].kind = kind;
}

void HabitAllocation::ChangeNumber(AHA_Slot_Id slot, int cell, int number) {
  // A negative number becomes 0. Such a line stays in the plan, but Served skips it.
  if (Has(slot, cell)) _main.S.aha_slots[slot.Order].cells[cell].number = std::max(number, 0);
}

void HabitAllocation::Move(AHA_Slot_Id slot, int cell, int step) {
  // Both ends are checked, so moving the first line up or the last one down does nothing.
  if (!Has(slot, cell) || !Has(slot, cell + step)) return;
  std::vector<AHA_Cell>& cells = _main.S.aha_slots[slot.Order].cells;
  std::swap(cells[cell], cells[cell + step]);
}

void HabitAllocation::ResetAllCell(AHA_Slot_Id slot) {
  if (Valid(slot)) _main.S.aha_slots[slot.Order].cells.clear();
}

void HabitAllocation::ChangeName(AHA_Slot_Id slot, const std::string& typed) {
  const std::string name = CleanName(typed);
  // The default name isn't saved, so that it follows the language.
  if (!name.empty() && name != GetName(slot) && Valid(slot)) _main.S.aha_slots[slot.Order].name = name;
}

std::string HabitAllocation::GetName(AHA_Slot_Id slot) const {
  if (!Valid(slot)) return {};
  const std::string& name = Slot(slot).name;
  return name.empty() ? Sentence(Word("habitPlan"), std::to_string(slot.Order + 1)) : name;
}

// ---- Texts

std::vector<RoutineId> HabitAllocation::Contents() const {
  std::vector<RoutineId> contents;
  for (const RoutineId kind : Routines::ForAutomaticHabits()) {
    const Routine* routine = (*_main.routines)[kind];
    // basicSacredRitual1 needs no permanent level, so the kind that AddCell writes into a new line
    // can be chosen from the beginning.
    if (routine && (kind == DomainRoutine::basicSacredRitual1 || routine->PermanentLevel() > 0))
      contents.push_back(kind);
  }
  return contents;
}

double HabitAllocation::Progress(AHA_Slot_Id slot, int cell) const {
  if (slot != CurrentSlot() || !Has(slot, cell)) return 0;
  const AHA_Cell& wanted = Slot(slot).cells[cell];
  const Routine* routine = (*_main.routines)[wanted.kind];
  // A line that wants 0 habits would divide by zero. Otherwise 3 habits of 4 wanted give 0.75, and
  // a surplus is cut to 1.
  if (!routine || wanted.number == 0) return 0;
  return std::min(static_cast<double>(routine->AgentNum()) / wanted.number, 1.0);
}

std::string HabitAllocation::CountsText() const {
  int64_t manually = 0, automatically = 0;
  for (const Routine* routine : _main.routines->List()) {
    manually += routine->AgentNumManually();
    automatically += routine->AgentNumAutomatically();
  }
  const int64_t cap = _main.habits->Cap();
  const auto line = [](OtherKind label, int64_t count, std::optional<int64_t> of = {}) {
    return Name(OtherId(label)) + " <indent=65%> : " + std::to_string(count) +
           (of ? "/" + std::to_string(*of) : "") + "</indent>";
  };
  return line(OtherKind::Available_habit, cap - manually - automatically, cap - manually) + "\n" +
         line(OtherKind::Whole_habit, _main.habits->RemainNum(), cap) + "\n" +
         line(OtherKind::Automatically_used, automatically) + "\n" + line(OtherKind::Manually_used, manually);
}
