#pragma once

#include <string>

struct Save;

// What the player of a life is called: by the name it has, and else "You", in today's language.
std::string PlayerName(const Save& save);
void SetPlayerName(Save& save, const std::string& typed);
