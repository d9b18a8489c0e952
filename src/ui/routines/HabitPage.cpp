/*
 * Shows families of routines with the habits assigned to them, and lets the player send habits or
 * take them back. A HabitPage owns the general numbers and a HabitList for each family; the lists
 * and the AmountSetter get the same BuyAmountEnum, so the setter decides how many habits a button
 * moves. The buttons and keys go through main.habits, and the rows follow with the next refresh.
 * Habits that a plan assigned are a special case: the player is told which plan keeps them. The
 * two pages at the end only choose their families.
 */
#include "ui/routines/HabitPage.h"

#include <algorithm>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Pins.h"
#include "game/routines/HabitAllocation.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ResourceKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/routines/SacredRitualPanel.h"
#include "ui/widgets/AmountSetter.h"

namespace {

constexpr double ShortestLap = 0.5;  // seconds; for shorter levels the gauge would only flicker
// Refreshes, of which there is one a frame. Who waits for less, between two levels, is shown as running.
constexpr int Patience = 30;

QString WholeNumber(const Main& main, int64_t number) {
  return LabelText(main.numbers.tDigit(static_cast<double>(number)));
}

// All its habits were assigned by a plan, and none can be taken back by hand.
bool IsKeptByPlan(const Routine& routine) {
  return routine.AgentNumManually() == 0 && routine.AgentNumAutomatically() > 0;
}

std::string PlanKeepsHabits(const Main& main) {
  return Sentence(Word("planAssignsThem"),
                  main.habitAllocation->GetName(main.habitAllocation->CurrentSlot()));
}

}  // namespace

// ---- A family

HabitList::HabitList(Main& shown, const std::string& title, const char* icon,
                     std::vector<Habit_Routine*> family, BuyAmountEnum atOnce)
    : ListScreen(shown),
      _title(LabelText(title)),
      _icon(icon),
      _routines(std::move(family)),
      _atOnce(atOnce) {}

// Runs for each frame as well, through Frame, so that the gauges move. Routines that aren't shown
// get no row, and CallAllBack therefore passes them over.
void HabitList::Refresh() {
  std::vector<HabitRow> rows;
  for (const Habit_Routine* routine : _routines) {
    if (!routine->IsShown()) continue;
    const int64_t habits = routine->AgentNum();
    const bool canClick = routine->CanClick(), isCapped = routine->IsCapped();
    // A routine seen for the first time starts at Patience, so it isn't shown as running before it
    // has gone on once.
    int& stillFor = _stillFor.try_emplace(routine->kind.Order, Patience).first->second;
    // Back to 0 whenever the routine goes on, else one more, up to Patience. After a stop, 29
    // refreshes still show it as running and the 30th shows it as waiting, so short gaps between
    // levels don't make the row flicker.
    stillFor = routine->GoesOn() ? 0 : std::min(stillFor + 1, Patience);
    const bool goesOn = canClick && habits > 0 && stillFor < Patience;
    const std::string waitsFor = goesOn ? "" : routine->WaitsFor();
    // With a power of 30 and a level of 10, half a second brings 15, more than the level needs.
    // The gauge then stays full.
    const bool isShort = goesOn && (routine->Power(habits) * ShortestLap) > routine->CurrentMax();
    // The words go by state: what a locked routine needs, what a waiting one lacks, else the
    // effect. An empty waitsFor means that it isn't waiting.
    rows.push_back(
        {.id = routine->kind.Order,
         .name = LabelText(Name(routine->kind)),
         .words = LabelText(!canClick          ? routine->Needs()
                            : waitsFor.empty() ? std::string(FirstSentence(Description(routine->kind)))
                                               : waitsFor),
         .level = routine->ToShowLevel() ? LabelText(routine->LevelText()) : QString(),
         .note = LabelText(isCapped && goesOn ? Name(Word("capped")) : routine->Sub_Name()),
         .habits = WholeNumber(main, habits),
         .progress = isShort ? 1 : std::clamp(routine->CurrentProgress(), 0.0, 1.0),
         .running = goesOn,
         .waiting = !waitsFor.empty(),
         .locked = !canClick,
         .pin = PinPlace(main, routine->kind),
         .canSend = canClick && main.habits->RemainNum() > 0,
         .canCall = routine->AgentNumManually() > 0});
  }
  // Pinned routines move to the top, and the others stay in the family's order because the sort is
  // stable.
  std::ranges::stable_sort(rows, std::greater(), &HabitRow::pin);
  _rows.Set(std::move(rows));
}

void HabitList::send(int id) {
  main.habits->Plus(*(*main.routines)[RoutineId(id)], BuyAmount(main, _atOnce));
}

void HabitList::callBack(int id) { TakeBack(*(*main.routines)[RoutineId(id)], BuyAmount(main, _atOnce)); }

// The message explains why the habits stay. It has to come first, as IsKeptByPlan reads the counts
// that Minus works on.
void HabitList::TakeBack(Routine& routine, int64_t count) {
  if (IsKeptByPlan(routine)) main.log->Add(PlanKeepsHabits(main));
  main.habits->Minus(routine, count);
}

bool HabitList::CallAllBack() {
  bool someAreKept = false;
  for (const HabitRow& row : _rows.All()) {
    Routine& routine = *(*main.routines)[RoutineId(row.id)];
    // Asked before Minus for the same reason. The short circuit skips only the question; Minus
    // runs for each row.
    someAreKept = someAreKept || IsKeptByPlan(routine);
    main.habits->Minus(routine, routine.AgentNum());
  }
  return someAreKept;
}

// The keys for all, one more, none and one less.
bool HabitList::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers) {
  Routine& routine = *(*main.routines)[RoutineId(at.row)];
  // A locked routine takes no keys, and false reports the key as unused.
  if (!routine.CanClick()) return false;
  Habits& habits = *main.habits;
  switch (key) {
    case Qt::Key_A:
      // These keys move all or one, whatever the AmountSetter says.
      habits.Plus(routine, habits.RemainNum());
      return true;
    case Qt::Key_S:
      habits.Plus(routine, 1);
      return true;
    case Qt::Key_Z:
      TakeBack(routine, routine.AgentNum());
      return true;
    case Qt::Key_X:
      TakeBack(routine, 1);
      return true;
    default:
      return false;
  }
}

std::shared_ptr<const IPopUpInfo> HabitList::Info(Spot at) {
  const Routine& routine = *(*main.routines)[RoutineId(at.row)];
  // Over the button that takes habits back, the pop-up tells which plan keeps them, if the routine
  // has no others.
  if (at.part != Less || !IsKeptByPlan(routine)) return routine.Info();
  return MakePopUpInfo([&main = main](PopUp& popUp) { popUp.title = PlanKeepsHabits(main); });
}

// ---- The page

HabitPage::HabitPage(Main& shown, const char* section, BuyAmountEnum atOnce)
    : Screen(shown), _section(section), _atOnce(atOnce), _amount(MakePart<AmountSetter>(atOnce)) {}

void HabitPage::Add(const std::string& title, const char* icon, std::vector<Habit_Routine*> family) {
  _lists.push_back(MakePart<HabitList>(title, icon, std::move(family), _atOnce));
}

void HabitPage::AddBeside(Screen* screen, const char* page) {
  _beside = screen;
  _besidePage = page;
}

void HabitPage::Refresh() {
  for (HabitList* list : _lists) list->Refresh();
  if (_beside) _beside->Refresh();
  _amount->Refresh();
  _free = WholeNumber(main, main.habits->RemainNum());
  _all = WholeNumber(main, main.habits->Cap());
  _power = LabelText(main.numbers.tDigit(main.habits->Power(),
                                         {.decimal_point = 3, .removeZero = true, .allowSmallExp = true}));
  emit changed();
}

// Only the lists need each frame. The numbers of the page wait for Refresh.
void HabitPage::Frame() {
  for (HabitList* list : _lists) list->Frame();
}

bool HabitPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  if (key != Qt::Key_R) return false;
  bool someAreKept = false;
  // CallAllBack stands on the left of the || so that it runs for each list, even after one has
  // reported kept habits.
  for (HabitList* list : _lists) someAreKept = list->CallAllBack() || someAreKept;
  // One message for the whole page, however many routines are kept.
  if (someAreKept) main.log->Add(PlanKeepsHabits(main));
  return true;
}

std::shared_ptr<const IPopUpInfo> HabitPage::Info(Spot at) {
  if (at.part == CallAllBack) return Explain(PopupKind::reset_routine);
  return MakePopUpInfo([this](PopUp& popUp) {
    const ResourceId habit = ResourceKind::habit;
    popUp.title = Name(habit);
    popUp.words = Description(habit);
    popUp.AddSection("", main.habits->Detail());
  });
}

void HabitPage::Click(Spot at) {
  // If all habits are free, there is nothing to reset and no window opens.
  if (at.part != CallAllBack || main.habits->RemainNum() == main.habits->Cap()) return;
  const PopupKindId name = PopupKind::reset_routine;
  // Unlike the R key, which acts at once on the shown routines, the button asks first and then
  // leaves the work to UnassignAll.
  main.windows.CreateDefault([&main = main] { main.habitAllocation->UnassignAll(); }, Description(name),
                             Name(name));
}

// The panel takes the right half. HabitPage refreshes it along with the list.
DevotionPage::DevotionPage(Main& shown) : HabitPage(shown) {
  Add(Name(ElementId(ElementKind::sacredRitual_routine)), "ritual", shown.routines->sacredRituals);
  AddBeside(MakePart<SacredRitualPanel>(), "SacredRitualPanel.qml");
}

EnergyPage::EnergyPage(Main& shown) : HabitPage(shown) {
  Add(Name(ElementId(ElementKind::energy_routine)), "instant", shown.routines->energies);
  Add(Name(Word("magic")), "fire", shown.routines->magic);
}
