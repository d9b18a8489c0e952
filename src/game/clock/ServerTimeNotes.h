#pragma once

#include <string>

struct GetTimeResult;

// A save remembers which time servers it has met: the latest, the newest and the oldest time they told. It
// helps us to understand a save that somebody sends in; the game itself never looks.
std::string UpdateServerTimeNotes(const std::string& notes, const GetTimeResult& answer);
