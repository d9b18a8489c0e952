#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/notices/Highlights.h"

// Tooltips. A feature provides an IPopUpInfo, which fills the texts again at each physics step while it is
// shown, so that its numbers are up to date.

// The texts of a tooltip. If only the title is set, it is shown as plain text.
struct PopUp {
  struct Section {
    std::string label, text;
    bool operator==(const Section&) const = default;
  };

  std::string title, words;
  std::vector<Section> sections;
  bool wide = false;

  // The one way to add to `sections`. The label may be empty; without a text, nothing is added.
  void AddSection(std::string label, std::string text);

  bool operator==(const PopUp&) const = default;
};

struct IPopUpInfo {
  virtual ~IPopUpInfo() = default;
  virtual void ApplyPopUp(PopUp& popUp) const = 0;
  // Adds the resources that a click would give and cost.
  virtual void Highlight(Highlights& /*highlights*/) const {}
};

// A tooltip made of functions: one that fills it, and optionally one for Highlight.
template <class Fill, class Mark>
class DelegatePopUpInfo : public IPopUpInfo {
 public:
  DelegatePopUpInfo(Fill fill, Mark mark) : _fill(std::move(fill)), _mark(std::move(mark)) {}
  void ApplyPopUp(PopUp& popUp) const override { _fill(popUp); }
  void Highlight(Highlights& highlights) const override { _mark(highlights); }

 private:
  Fill _fill;
  Mark _mark;
};

template <class Fill, class Mark = void (*)(Highlights&)>
std::shared_ptr<const IPopUpInfo> MakePopUpInfo(
    Fill fill, Mark mark = [](Highlights&) {}) {
  return std::make_shared<DelegatePopUpInfo<Fill, Mark>>(std::move(fill), std::move(mark));
}

// Controls the tooltip. Only one is shown at a time.
class PopUpCtrl {
 public:
  void SetActiveTrue(std::shared_ptr<const IPopUpInfo> info);
  void SetActiveFalse();
  void UpdatePopUp();  // each physics step

  // An option of the player, for all tooltips.
  bool IsOn() const { return _isOn; }
  void SetIsOn(bool isOn);

  const PopUp* Shown() const { return _info && _isShown ? &_popUp : nullptr; }
  // Also while tooltips are switched off.
  const Highlights& Touched() const { return _touched; }

 private:
  std::shared_ptr<const IPopUpInfo> _info;
  PopUp _popUp;
  Highlights _touched;
  bool _isShown = false;
  bool _isOn = true;
};
