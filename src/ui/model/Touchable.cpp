/*
 * Turns what a pointer or finger does to a spot into clicks, selections and tooltips. For a
 * finger, hold() starts a timer, OnRest() shows the tooltip when it runs out, and the tap() that
 * follows is then swallowed.
 */
#include "ui/model/Touchable.h"

#include <chrono>
#include <utility>

#include "game/notices/PopUp.h"
#include "game/start/MobileUI.h"
#include "ui/model/Guarded.h"

Touchable::Touchable(const Process& process, PopUpCtrl& popUp) : _process(process), _popUp(popUp) {
  _rest.setSingleShot(true);
  _rest.setInterval(std::chrono::milliseconds(400));
  connect(&_rest, &QTimer::timeout, this, [this] { Guard(*this, [this] { OnRest(); }); });
}

void Touchable::tap(int row, int part) {
  const Spot at{row, part};
  // Reading the flag also clears it, so one rest swallows one tap.
  if (std::exchange(_hasRested, false)) return;
  if (IsMobile(_process) && !ActsAtOnce(at)) {
    emit chosen(at);
  } else {
    emit acting(at);
    Click(at);
  }
}

void Touchable::act(int row) { emit acting({row}); }

void Touchable::point(int row, int part, bool isPointedAt) {
  const Spot at{row, part};
  if (!isPointedAt && _pointed != at) return;  // the next thing has reported first
  _pointed = isPointedAt ? std::optional(at) : std::nullopt;
  if (IsMobile(_process)) return;  // there, selecting a row shows its tooltip
  ShowTip(isPointedAt ? Info(at) : nullptr);
}

void Touchable::hold(int row, int part, bool isHeld) {
  if (isHeld) {
    // A rest whose tap never came must not swallow the next one.
    _hasRested = false;
    _held = {row, part};
    _rest.start();
  } else {
    _rest.stop();
    if (_hasRested) ShowTip(nullptr);
  }
}

void Touchable::OnRest() {
  // Spots that a tap would only select are left out, as selecting shows their tooltip.
  auto info = ActsAtOnce(_held) ? Info(_held) : nullptr;
  if (!info) return;
  _hasRested = true;
  ShowTip(std::move(info));
}

// Hides the tooltip only if it is still this screen's: another screen may have replaced it already.
void Touchable::ShowTip(std::shared_ptr<const IPopUpInfo> info) {
  if (info) {
    // Must come before the move, which empties `info`.
    _info = info;
    _popUp.SetActiveTrue(std::move(info));
  } else if (!_info.expired()) {
    _popUp.SetActiveFalse();
  }
  emit pointMoved();
}
