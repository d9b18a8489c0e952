#pragma once

#include <string>

#include "game/save/Cells.h"
#include "kinds/generated/Ids.h"

struct Main;

// A limited number of allies or equipment can be switched on, and then something is done for them regularly.
template <class Kind>
class AutomationSlots {
 public:
  AutomationSlots(const Main& main, PerKind<Kind, bool>& isOn, SlotId slot, OtherId name)
      : _main(main), _isOn(isOn), _slot(slot), _name(name) {}

  bool IsOn(Id<Kind> kind) const { return _isOn[kind]; }
  bool CanSwitch(Id<Kind> kind) const { return IsOn(kind) || GetCheckedNum() < GetMaxSlotNum(); }
  void Switch(Id<Kind> kind, bool isOn) {
    if (!isOn || CanSwitch(kind)) _isOn[kind] = isOn;
  }

  int GetCheckedNum() const;
  int GetMaxSlotNum() const;
  std::string SlotText() const;  // the free places, and all

 private:
  const Main& _main;
  PerKind<Kind, bool>& _isOn;  // in the save
  SlotId _slot;
  OtherId _name;
};
