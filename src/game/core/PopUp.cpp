#include "game/core/PopUp.h"

void PopUpCtrl::SetActiveTrue(std::shared_ptr<const IPopUpInfo> info) {
  if (!_isOn) return;
  _info = std::move(info);
  UpdatePopUp();
}

void PopUpCtrl::UpdatePopUp() {
  if (!_info) return;
  // Filling it may hide it: the thing pointed at has just been used up.
  const std::shared_ptr<const IPopUpInfo> info = _info;
  PopUp now;
  info->ApplyPopUp(now);
  _popUp = std::move(now);
}

void PopUpCtrl::SetIsOn(bool isOn) {
  if (!isOn) SetActiveFalse();
  _isOn = isOn;
}
