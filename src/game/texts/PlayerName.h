#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Save;

// The player's name in a save, or "You" in the current language if none was chosen.
std::string PlayerName(const Save& save);
// The name of an ally: the hero has the player's.
std::string AllyName(const Save& save, AllyId ally);
void SetPlayerName(Save& save, const std::string& typed);
