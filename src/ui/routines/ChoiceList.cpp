/*
 * Holds what the lists of switchable routines have in common: a row's basic fields, the sorting by
 * pins, the pop-up and the command for the switch. A derived list starts its rows with RowOf, adds
 * its own states and hands them to SetRows.
 */
#include "ui/routines/ChoiceList.h"

#include <algorithm>

#include "game/Main.h"
#include "game/pages/Pins.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/model/Markup.h"

ChoiceList::ChoiceList(Main& shown, const std::string& title, const char* icon, QString button)
    : ListScreen(shown), _title(LabelText(title)), _icon(icon), _button(std::move(button)) {}

// Leaves locked, ready, hasSwitch, running and waiting at their defaults for the caller to set.
ChoiceRow ChoiceList::RowOf(const Routine& routine) const {
  return {.id = routine.kind.Order,
          .name = LabelText(Name(routine.kind)),
          .words = LabelText(FirstSentence(Description(routine.kind))),
          .level = LabelText(routine.LevelText()),
          .pin = PinPlace(main, routine.kind),
          .isOn = routine.IsOn()};
}

void ChoiceList::SetRows(std::vector<ChoiceRow> rows) {
  // Higher pins come first. The sort is stable, so rows with equal pins keep the caller's order.
  std::ranges::stable_sort(rows, std::greater(), &ChoiceRow::pin);
  _rows.Set(std::move(rows));
  // Also announces _words, _note and _switchName, so set those before calling SetRows.
  emit changed();
}

std::shared_ptr<const IPopUpInfo> ChoiceList::Info(Spot at) {
  return (*main.routines)[RoutineId(at.row)]->Info();
}

// Calls the virtual toggle, which does nothing unless the derived list overrides it.
Command ChoiceList::Toggle(int id) {
  return {Name(DomainSelectionWord::toggle_default), [this, id] { toggle(id); }, true};
}
