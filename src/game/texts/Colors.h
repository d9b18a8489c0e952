#pragma once

#include <string_view>

#include "kinds/generated/Ids.h"

struct Main;

// The opening colour tags of tooltips. A player can switch the colours off; then all text is white.
std::string_view Negative_colorcode_in_popup(const Main& main);
std::string_view Additive_colorcode_in_popup(const Main& main);

// The same choice in a fight: a unit's best and worst numbers, and the kinds of skills.
inline constexpr std::string_view NormalColor_Battle = "#FFFFFF";
std::string_view StrongColor_Battle(const Main& main);
std::string_view WeakColor_Battle(const Main& main);
std::string_view GetCastedSkillColor(const Main& main, CastedSkillId kind);
