/*
 * Gives pages the behaviour they share: a default command, the lit and the selected row, the marks
 * that open the help, and what can be done with a spot's game object. A page that overrides
 * Thing() gets pinning, shortcuts and queueing from it; where it yields nullopt, they do nothing
 * or yield nullopt too. SetLit() and SetSelected() emit only on a real change.
 */
#include "ui/model/Screen.h"

#include <QMetaEnum>

#include "game/Main.h"
#include "game/pages/HelpSection.h"
#include "game/pages/Pages.h"
#include "game/pages/Pins.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"

Command HelpCommand(Main& main, HelpSectionLabelListId section) {
  return {.name = Name(OtherId(OtherKind::Tips)),
          .action = [&main, section] { main.pages->OpenHelp(section.Name()); },
          .byButtonOnly = true};
}

Screen::Screen(Main& shown) : Touchable(shown.process, shown.popUp), main(shown) {}

std::vector<Command> Screen::Commands(Spot at) {
  return {{Name(SelectionWordId(SelectionWordKind::button_default)), [this, at] { Click(at); }, true}};
}

Command Screen::Typing(Spot at) {
  return {Name(DomainSelectionWord::inputField_default), [this, at] { emit typingWanted(at.row, at.part); }};
}

// An id alone isn't enough: the shortcut must also be found in main.shortcuts, or the answer is
// nullopt.
std::optional<ShortcutId> Screen::Shortcut(Spot at) const {
  const auto thing = Thing(at);
  const auto shortcut = thing ? ShortcutTo(*thing) : std::nullopt;
  return shortcut && main.shortcuts->Get(*shortcut) ? shortcut : std::nullopt;
}

std::optional<SlothId> Screen::Queueable(Spot at) const {
  const auto thing = Thing(at);
  const auto slothable = thing ? SlothIdOf(*thing) : std::nullopt;
  return slothable && main.sloth->Get(*slothable) ? slothable : std::nullopt;
}

void Screen::pin(int row) {
  // The part stays 0, so the whole row is pinned whichever of its parts was pressed.
  if (const auto thing = Thing({row})) TogglePin(main, *thing);
}

QVariantMap Screen::Ids() const {
  QVariantMap ids;
  // metaObject() is virtual, so these are the enums of the derived page too, after those of its
  // base classes. If two enums share a key, the later one wins.
  for (int i = 0; i < metaObject()->enumeratorCount(); ++i) {
    const QMetaEnum values = metaObject()->enumerator(i);
    for (int key = 0; key < values.keyCount(); ++key) ids[values.key(key)] = values.value(key);
  }
  return ids;
}

void Screen::help(const QString& section) { main.pages->OpenHelp(section.toStdString()); }

void Screen::pointHelp(const QString& section, bool isPointedAt) {
  if (!isPointedAt && (_pointed || _pointedHelp != section)) return;  // the next thing has reported first
  _pointedHelp = isPointedAt ? section : QString();
  // The help mark takes over the tooltip. A late report that the pointer has left a row then no
  // longer matches in point(), and can't hide what is shown here.
  _pointed.reset();
  ShowTip(isPointedAt ? HelpInfo(main.pages->Help(), section.toStdString()) : nullptr);
}

void Screen::SetLit(int row) {
  if (row == _lit) return;
  _lit = row;
  emit litChanged();
}

void Screen::SetSelected(std::optional<Spot> at) {
  if (at == _selected) return;
  _selected = at;
  emit selectedChanged();
}
