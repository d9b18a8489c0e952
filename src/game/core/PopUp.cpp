#include "game/core/PopUp.h"

void PopUp::AddSection(std::string label, std::string text) {
  if (text.empty()) return;
  for (size_t i = 2; i + 1 < textPros.size(); i += 2) {
    if (!textPros[i + 1].empty()) continue;
    textPros[i] = std::move(label);
    textPros[i + 1] = std::move(text);
    return;
  }
}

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
