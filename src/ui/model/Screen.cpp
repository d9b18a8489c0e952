#include "ui/model/Screen.h"

#include <QMetaEnum>
#include <QTimer>

#include <chrono>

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

std::vector<Command> Screen::Commands(Spot at) {
  return {{Name(SelectionWordId(SelectionWordKind::button_default)), [this, at] { Click(at); }, true}};
}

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

void Screen::Pin(int row) {
  if (const auto thing = Thing({row})) TogglePin(main, *thing);
}

QVariantMap Screen::Ids() const {
  QVariantMap ids;
  for (int i = 0; i < metaObject()->enumeratorCount(); ++i) {
    const QMetaEnum values = metaObject()->enumerator(i);
    for (int key = 0; key < values.keyCount(); ++key) ids[values.key(key)] = values.value(key);
  }
  return ids;
}

void Screen::tap(int row, int part) {
  const Spot at{row, part};
  if (std::exchange(_hasRested, false)) return;
  if (IsMobile(main.process) && !ActsAtOnce(at)) {
    emit chosen(at);
  } else {
    emit acting(at);
    Click(at);
    Refresh();
    emit acted();
  }
}

void Screen::act(int row) {
  emit acting({row});
  QMetaObject::invokeMethod(this, &Screen::acted, Qt::QueuedConnection);
}

void Screen::point(int row, int part, bool isPointedAt) {
  const Spot at{row, part};
  if (!isPointedAt && _pointed != at) return;  // the next thing has reported first
  _pointed = isPointedAt ? std::optional(at) : std::nullopt;
  _pointedHelp.clear();
  if (IsMobile(main.process)) return;  // there, selecting a row shows its tooltip
  ShowTip(isPointedAt ? Info(at) : nullptr);
}

void Screen::hold(int row, int part, bool isHeld) {
  constexpr auto Rest = std::chrono::milliseconds(400);
  if (!isHeld) {
    _held.reset();
    if (_hasRested) ShowTip(nullptr);
    return;
  }
  _hasRested = false;
  _held = {row, part};
  QTimer::singleShot(Rest, this, [this, at = *_held] {
    if (_held != at || !ActsAtOnce(at)) return;
    auto info = Info(at);
    if (!info) return;
    _hasRested = true;
    ShowTip(std::move(info));
  });
}

// Hides the tooltip only if it is still this screen's: another screen may have replaced it already.
void Screen::ShowTip(std::shared_ptr<const IPopUpInfo> info) {
  if (info) {
    _info = info;
    main.popUp.SetActiveTrue(std::move(info));
  } else if (!_info.expired()) {
    main.popUp.SetActiveFalse();
  }
  emit pointMoved();
}

void Screen::fold(int row, bool toOpen) {
  Fold(row, toOpen);
  Refresh();
}

void Screen::pin(int row) {
  Pin(row);
  Refresh();
}

void Screen::help(const QString& section) { main.pages->OpenHelp(section.toStdString()); }

void Screen::pointHelp(const QString& section, bool isPointedAt) {
  if (!isPointedAt && _pointedHelp != section) return;  // the next one has reported first
  _pointedHelp = isPointedAt ? section : QString();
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
