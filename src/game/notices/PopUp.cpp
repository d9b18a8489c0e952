#include "game/notices/PopUp.h"

#include <string_view>

void PopUp::AddSection(std::string label, std::string text) {
  if (text.empty()) return;
  // It stands above the text.
  for (const std::string_view colon : {": ", "："})
    if (label.ends_with(colon)) label.erase(label.size() - colon.size());
  sections.push_back({std::move(label), std::move(text)});
}

void PopUpCtrl::SetActiveTrue(std::shared_ptr<const IPopUpInfo> info) {
  _info = std::move(info);
  _isShown = _isOn;
  UpdatePopUp();
}

void PopUpCtrl::SetActiveFalse() {
  _info = nullptr;
  _touched = {};
}

void PopUpCtrl::UpdatePopUp() {
  if (!_info) return;
  // ApplyPopUp may call SetActiveFalse, if what is pointed at has just disappeared.
  const std::shared_ptr<const IPopUpInfo> info = _info;
  PopUp popUp;
  Highlights touched;
  try {
    info->ApplyPopUp(popUp);
    info->Highlight(touched);
  } catch (const std::exception&) {  // it isn't asked again at each step
    SetActiveFalse();
    throw;
  }
  if (info != _info) return;
  _popUp = std::move(popUp);
  _touched = std::move(touched);
}

void PopUpCtrl::SetIsOn(bool isOn) {
  if (!isOn) _isShown = false;
  _isOn = isOn;
}
