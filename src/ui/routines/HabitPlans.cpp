/*
 * Lets the player edit the plans of the habit allocation and select the one to follow. Two choices
 * are kept apart: _open is the plan whose lines are on the page, CurrentSlot the one that is
 * followed. The allocation owns the plans and knows lines by their place, while the page knows
 * them by ids in _ids, which runs parallel to the open plan's cells. PlaceOf translates between
 * the two, so whatever removes or moves a cell must do the same to _ids.
 */
#include "ui/routines/HabitPlans.h"

#include <algorithm>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/routines/HabitAllocation.h"
#include "game/settings/Shortcut.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/routines/SacredRitualPanel.h"

// Opens the selected plan, but none that orders below slot1, so there is a plan to show from the
// start.
HabitPlans::HabitPlans(Main& shown)
    : Screen(shown), _open(std::max(shown.habitAllocation->CurrentSlot(), DomainAHA_Slot::slot1)) {}

void HabitPlans::Refresh() {
  const HabitAllocation& allocation = *main.habitAllocation;
  std::vector<HabitPlanRow> plans;
  for (int id = 0; id < allocation.SlotNum(); ++id) {
    const AHA_Slot_Id plan(id);
    plans.push_back(
        {id, LabelText(allocation.GetName(plan)), plan == allocation.CurrentSlot(), plan == _open});
  }
  _plans.Set(std::move(plans));

  // The labels are made anew only when the routines to choose from change. This must come before
  // ShowLines, which looks up its indices in _contents.
  if (std::vector<RoutineId> contents = allocation.Contents(); contents != _contents) {
    _contents = std::move(contents);
    _choices.clear();
    for (const RoutineId kind : _contents) _choices.push_back(LabelOf(kind));
  }
  ShowLines();
  _title = LabelText(allocation.GetName(_open));
  _isFollowed = allocation.CurrentSlot() != DomainAHA_Slot::nothing;
  _counts = TableLines(allocation.CountsText());
  emit changed();
}

// Fits _ids to the number of cells before it builds the rows: new cells get new ids at the end.
// With ids 4 and 5, a _lastId of 5 and three cells, the third line gets 6. As _lastId only grows,
// an id isn't given out twice.
void HabitPlans::ShowLines() {
  const HabitAllocation& allocation = *main.habitAllocation;
  const std::vector<AHA_Cell>& cells = allocation.Slot(_open).cells;
  while (_ids.size() < cells.size()) _ids.push_back(++_lastId);
  _ids.resize(cells.size());
  std::vector<HabitPlanLine> lines;
  for (size_t i = 0; i < cells.size(); ++i) {
    // A routine that is no longer among the choices gets -1, but its line keeps its name.
    const auto choice = std::ranges::find(_contents, cells[i].kind);
    lines.push_back({.id = _ids[i],
                     .choice = choice == _contents.end() ? -1 : int(choice - _contents.begin()),
                     .name = LabelOf(cells[i].kind),
                     .number = QString::number(cells[i].number),
                     .progress = allocation.Progress(_open, int(i))});
  }
  _lines.Set(std::move(lines));
}

// ---- The plans

void HabitPlans::Click(Spot at) {
  HabitAllocation& allocation = *main.habitAllocation;
  if (at.part == ByHand) return allocation.AssignManually();
  if (at.part == ByThemselves) return allocation.AssignAutomatically();
  open(at.row);
}

void HabitPlans::use(int id) {
  HabitAllocation& allocation = *main.habitAllocation;
  const AHA_Slot_Id plan(id);
  // Using the plan that is already selected switches it off.
  allocation.ChangeSlot(plan == allocation.CurrentSlot() ? DomainAHA_Slot::nothing : plan);
}

std::vector<Command> HabitPlans::Commands(Spot at) {
  if (at.part != Whole) {
    std::vector<Command> commands = Screen::Commands(at);
    // The two buttons work only while a plan is followed, as of the last refresh.
    commands.front().interactable = [this] { return _isFollowed; };
    return commands;
  }
  return {{Name(DomainSelectionWord::toggle_default), [this, at] { use(at.row); }, true}};
}

std::shared_ptr<const IPopUpInfo> HabitPlans::Info(Spot at) {
  if (at.part == Whole) return nullptr;
  return Explain(at.part == ByHand ? PopupKind::assign_manually : PopupKind::assign_automatically);
}

std::optional<ShortcutId> HabitPlans::Shortcut(Spot at) const {
  return at.part == Whole ? std::optional(ShortcutId{ShortcutKind::ahaSlot, at.row}) : std::nullopt;
}

void HabitPlans::open(int plan) {
  _open = AHA_Slot_Id(plan);
  // Makes ShowLines give new ids to the lines, so those of the newly opened plan aren't taken for
  // the old ones.
  _ids.clear();
}

void HabitPlans::rename() {
  main.windows.CreateInputField(
      [this](const std::string& name) { main.habitAllocation->ChangeName(_open, name); },
      Name(Word("enterPlanName")), Name(Word("ok")), main.habitAllocation->GetName(_open));
}

void HabitPlans::clear() {
  // An empty plan gets a message in the log instead of a question.
  if (main.habitAllocation->Slot(_open).cells.empty()) {
    main.log->Add(Sentence(Word("habitPlanIsEmpty"), main.habitAllocation->GetName(_open)));
    return;
  }
  main.windows.CreateDefault([this] { main.habitAllocation->ResetAllCell(_open); },
                             Sentence(Word("clearsHabitPlan"), main.habitAllocation->GetName(_open)) +
                                 "\n\n" + Name(DomainOther::Are_you_really_ok),
                             Name(Word("ok")));
}

// ---- The lines of one

int HabitPlans::PlaceOf(int line) const { return int(std::ranges::find(_ids, line) - _ids.begin()); }

// The new line gets its id from ShowLines with the next refresh.
void HabitPlans::add() { main.habitAllocation->AddCell(_open); }

void HabitPlans::remove(int line) {
  const int place = PlaceOf(line);
  // PlaceOf returns the size of _ids for an unknown line.
  if (place >= int(_ids.size())) return;
  main.habitAllocation->RemoveCell(_open, place);
  // Taking out the same place keeps the ids of the other lines: 1, 2, 3 without the second becomes
  // 1, 3. Otherwise ShowLines would drop the last id, and the lines below would change theirs.
  _ids.erase(_ids.begin() + place);
}

void HabitPlans::choose(int line, int choice) {
  // Also ignores the -1 of a line whose routine isn't among the choices.
  if (choice < 0 || choice >= int(_contents.size())) return;
  main.habitAllocation->ChangeKind(_open, PlaceOf(line), _contents[choice]);
}

void HabitPlans::type(int line, const QString& number) {
  // Text that can't be read as a number leaves the line as it was.
  if (const auto habits = ReadNumber(number.toStdString()))
    main.habitAllocation->ChangeNumber(_open, PlaceOf(line), Saturate<int>(*habits));
}

void HabitPlans::move(int line, int step) {
  const int place = PlaceOf(line), to = place + step;
  // Stops a move past either end. The larger of the two places is checked, so an unknown line is
  // caught even when it would move up.
  if (to < 0 || std::max(place, to) >= int(_ids.size())) return;
  main.habitAllocation->Move(_open, place, step);
  // The id goes along with its line: moving 8 up in 7, 8, 9 gives 8, 7, 9.
  std::swap(_ids[place], _ids[to]);
  Refresh();
}
