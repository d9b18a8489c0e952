#pragma once

#include <string>

struct Save;

// The player's name in a save, or "You" in the current language if none was chosen.
std::string PlayerName(const Save& save);
void SetPlayerName(Save& save, const std::string& typed);
