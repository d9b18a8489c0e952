#pragma once

#include <string_view>

struct Main;

// The opening colour tags of tooltips. A player can switch the colours off; then all text is white.
std::string_view Negative_colorcode_in_popup(const Main& main);
std::string_view Additive_colorcode_in_popup(const Main& main);
