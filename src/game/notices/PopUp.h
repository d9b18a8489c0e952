#pragma once

#include <array>
#include <memory>
#include <string>

#include "game/notices/Highlights.h"

// Almost everything on the screen explains itself when the player points at it. A feature gives an
// IPopUpInfo, which is asked for its texts again at each physics step while it is shown, so that the numbers
// in it live.

// One tooltip. The first text is the title and the second the description; after them come a label and its
// text by turns. Empty ones take no room, and a single text stands without a title.
struct PopUp {
  std::array<std::string, 24> textPros;
  bool wide = false;

  // The next label with its text, unless there is nothing to tell.
  void AddSection(std::string label, std::string text);

  bool operator==(const PopUp&) const = default;
};

struct IPopUpInfo {
  virtual ~IPopUpInfo() = default;
  virtual void ApplyPopUp(PopUp& popUp) const = 0;
  // What doing it would give and take: the resources are marked while it is pointed at.
  virtual void Highlight(Highlights& /*highlights*/) const {}
};

// A tooltip from a function, or from anything that can fill one; another may tell what it would touch.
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

// The one tooltip that can be seen at a time.
class PopUpCtrl {
 public:
  void SetActiveTrue(std::shared_ptr<const IPopUpInfo> info);
  // For a feature whose thing goes away while it may be pointed at.
  void SetActiveFalse();
  void UpdatePopUp();  // each physics step

  // The player can switch all tooltips off.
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
