#pragma once

#include <functional>
#include <memory>

#include "game/core/Condition.h"

struct IPopUpInfo;
struct Main;

// A button for something that can't always be done: it works only while its conditions hold, and else tells
// which of them don't.
//
//   RestrictionButton kneel{conditions, [&] { main.darkRitual->Perform(); }};
struct RestrictionButton {
  ConditionList restrictions;
  std::function<void()> click;

  bool CanClick(const Main& main) const { return restrictions.AllAreTrue(main, true); }
  void OnClick(const Main& main) const {
    if (CanClick(main) && click) click();
  }
  std::shared_ptr<const IPopUpInfo> Info(const Main& main) const;  // null while it works
};
