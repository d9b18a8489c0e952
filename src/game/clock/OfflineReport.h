#pragma once

#include <string>

struct Main;
struct Save;
struct SaveR;

// The letter that waits for the player after an absence: how long it was, how much of it counted and why not
// all, what was done meanwhile and what there is more or less of. It compares the two documents of then with
// the game as it is now.
std::string OfflineReport(const Main& main, const Save& S, const SaveR& SR, float fullSeconds,
                          float nerfedSeconds);
