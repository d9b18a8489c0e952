/*
 * Looks up options in the save's lists by number; one beyond the end of its list counts as off, or
 * as 0.
 */
#include "game/save/Option.h"

#include "game/Main.h"

bool IsOn(const Main& main, OptionId option) {
  const auto index = static_cast<size_t>(option.Order);
  return index < main.S.options_isOn.size() && main.S.options_isOn[index];
}

double ValueOf(const Main& main, ValueOptionId option) {
  const auto index = static_cast<size_t>(option.Order);
  return index < main.S.valueOptions_value.size() ? main.S.valueOptions_value[index] : 0;
}
