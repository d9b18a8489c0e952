#pragma once

#include <string_view>

#include "kinds/generated/Ids.h"

struct Main;

// The opening colour tags for texts in tooltips. They are white if the player has switched these colours off.
std::string_view Negative_colorcode_in_popup(const Main& main);
std::string_view Additive_colorcode_in_popup(const Main& main);

// The same for battles: a unit's highest and lowest stats, and the kinds of skills.
inline constexpr std::string_view NormalColor_Battle = "#FFFFFF";
std::string_view StrongColor_Battle(const Main& main);
std::string_view WeakColor_Battle(const Main& main);
std::string_view GetCastedSkillColor(const Main& main, CastedSkillId kind);
