/*
 * Chooses colours for tooltips and battles, with a single option, disable_color_popup, switching
 * both to neutral ones. The tooltip functions return a whole opening tag, the battle functions a
 * bare colour code that the caller has to put into a tag.
 */
#include "game/texts/Colors.h"

#include "game/save/Option.h"
#include "kinds/generated/CastedSkillKind.h"
#include "kinds/generated/OptionKind.h"

std::string_view Negative_colorcode_in_popup(const Main& main) {
  return IsOn(main, DomainOption::disable_color_popup) ? "<color=#FFFFFF>" : "<color=#FF4646>";
}

std::string_view Additive_colorcode_in_popup(const Main& main) {
  return IsOn(main, DomainOption::disable_color_popup) ? "<color=#FFFFFF>" : "<color=#00ff7f>";
}

std::string_view StrongColor_Battle(const Main& main) {
  return IsOn(main, DomainOption::disable_color_popup) ? NormalColor_Battle : "#009900";
}

std::string_view WeakColor_Battle(const Main& main) {
  return IsOn(main, DomainOption::disable_color_popup) ? NormalColor_Battle : "#B30000";
}

std::string_view GetCastedSkillColor(const Main& main, CastedSkillId kind) {
  // Without colours, magical skills get the light grey of the other kinds, not NormalColor_Battle.
  const bool isMagical = kind == CastedSkillKind::magical && !IsOn(main, DomainOption::disable_color_popup);
  return isMagical ? "#FF9999" : "#E6E6E6";
}
