#pragma once

#include <string>

struct GetTimeResult;

// Updates the notes on time servers in a save: the last answer, the newest and the oldest time. They help to
// analyse a save that a player sends in; the game never reads them.
std::string UpdateServerTimeNotes(const std::string& notes, const GetTimeResult& answer);
