/*
 * Shows the usable shortcut slots as a bar and lets the player use, reset and reassign them by
 * click, key or command. A row's id is the number of its slot, and every action looks the shortcut
 * up by it again, so a slot that was emptied or refilled since the last Refresh is handled as it
 * is now. The slots themselves belong to the game; the bar keeps only rows made from them.
 */
#include "ui/settings/ShortcutBar.h"

#include <algorithm>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/pages/Pages.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MobileExplanationKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "ui/model/Markup.h"

namespace {

// Kinds without an icon of their own share "queue", so a new kind works without a change here.
const char* IconOf(ShortcutKind kind) {
  switch (kind) {
    case ShortcutKind::instant:
      return "instant";
    case ShortcutKind::loop:
      return "loop";
    case ShortcutKind::upgrade:
      return "upgrade";
    case ShortcutKind::dungeon:
      return "dungeon";
    case ShortcutKind::routine:
      return "routine";
    case ShortcutKind::partyTemplate:
    case ShortcutKind::formation:
      return "party";
    case ShortcutKind::sacredRitual:
    case ShortcutKind::darkRitual:
      return "ritual";
    default:
      return "queue";
  }
}

// The first letter, which may consist of two UTF-16 units.
QString FirstLetter(const QString& name) {
  // Taking only one unit of a character outside the basic plane would leave half a surrogate pair.
  // An empty name gives an empty letter.
  return name.left(!name.isEmpty() && name[0].isHighSurrogate() ? 2 : 1);
}

}  // namespace

void ShortcutBar::Refresh() {
  std::vector<SlotRow> rows;
  // Slots count from 1, and the last usable one is included.
  for (int slot = 1; slot <= main.shortcuts->UsableSlots(); ++slot) {
    SlotRow row{.id = slot};
    // An empty slot still gets a row, but one with an empty name, which the test for an unused bar
    // below relies on.
    if (const IShortcut* shortcut = main.shortcuts->In(slot)) {
      const std::string name = shortcut->Name();
      row.icon = IconOf(shortcut->Id().Kind);
      row.letter = FirstLetter(QString::fromStdString(name));
      row.name = LabelText(name);
      row.blocked = !shortcut->CanClick();
    }
    rows.push_back(std::move(row));
  }
  constexpr size_t Few = 5;
  // True for one to five slots that are all empty. Five empty slots count as unused, but six do
  // not, nor do five with one filled. The rows must be examined before they are moved into the
  // list below.
  _isUnused =
      !rows.empty() && rows.size() <= Few && std::ranges::all_of(rows, &QString::isEmpty, &SlotRow::name);
  _slots.Set(std::move(rows));
  _hasTemplates = main.shortcutTemplates->UsableCount() > 0;
  emit changed();
}

void ShortcutBar::Click(Spot at) { main.shortcuts->Click(at.row); }

// The result tells whether the key was taken. A is taken even when the slot is empty or its
// shortcut cannot be clicked; it then does nothing.
bool ShortcutBar::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers) {
  if (key == Qt::Key_X) {
    main.shortcuts->Reset(at.row);
  } else if (key == Qt::Key_A) {
    if (IShortcut* shortcut = main.shortcuts->In(at.row); shortcut && shortcut->CanClick())
      shortcut->UseAll();
  } else {
    return false;
  }
  return true;
}

std::shared_ptr<const IPopUpInfo> ShortcutBar::Info(Spot at) {
  // Both callbacks fetch the shortcut themselves instead of sharing a pointer, which could be out
  // of date by the time the tip is filled or the highlights are drawn.
  return MakePopUpInfo(
      [this, at](PopUp& popUp) {
        const IShortcut* shortcut = main.shortcuts->In(at.row);
        popUp.title = shortcut ? shortcut->Name() : Name(DomainOther::emptyShortcutSlot);
        const MobileExplanationId use = MobileExplanationKind::shortcutSlot;
        // One kind holds both explanations: its name is the text for the mobile layout, its
        // description the one for the other layout.
        popUp.words = IsMobile(main.process) ? Name(use) : Description(use);
        if (shortcut) popUp.AddSection("", shortcut->Info());
      },
      [this, at](Highlights& highlights) {
        if (const IShortcut* shortcut = main.shortcuts->In(at.row)) shortcut->Highlight(highlights);
      });
}

std::vector<Command> ShortcutBar::Commands(Spot at) {
  const auto canClick = [this, at] {
    const IShortcut* shortcut = main.shortcuts->In(at.row);
    return shortcut && shortcut->CanClick();
  };
  // Using and resetting need a filled slot, and using also needs a shortcut that can be clicked
  // now. Selecting has no condition, so an empty slot can be given a shortcut.
  return {{Name(DomainSelectionWord::button_default), [this, at] { Click(at); }, true, canClick,
           [this, at] { return main.shortcuts->WhyNot(at.row); }},
          {Name(DomainSelectionWord::reset_shortcut), [this, at] { main.shortcuts->Reset(at.row); }, false,
           [this, at] { return main.shortcuts->In(at.row) != nullptr; },
           [this, at] { return main.shortcuts->WhyNot(at.row); }},
          {Name(DomainSelectionWord::select_shortcut), [this, at] { main.shortcuts->SelectMode(at.row); }}};
}

void ShortcutBar::openTemplates() { main.pages->Open(PageKind::shortcuts); }
