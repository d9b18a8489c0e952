/*
 * Looks a switch up by its number; one beyond the stored list is off.
 */
#include "game/core/Option.h"

#include "game/core/Main.h"

bool IsOn(const Main& main, OptionId option) {
  const auto index = static_cast<size_t>(option.Order);
  return index < main.S.options_isOn.size() && main.S.options_isOn[index];
}
