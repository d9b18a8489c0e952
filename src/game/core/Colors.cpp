/*
 * Picks the tag anew on every call, so a changed option shows as soon as a text is built again.
 */
#include "game/core/Colors.h"

#include "game/core/Option.h"
#include "kinds/OptionKind.h"

std::string_view Negative_colorcode_in_popup(const Main& main) {
  return IsOn(main, DomainOption::disable_color_popup) ? "<color=#FFFFFF>" : "<color=#FF4646>";
}

std::string_view Additive_colorcode_in_popup(const Main& main) {
  return IsOn(main, DomainOption::disable_color_popup) ? "<color=#FFFFFF>" : "<color=#00ff7f>";
}
