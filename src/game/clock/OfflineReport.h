#pragma once

#include <string>

struct Main;
struct Save;
struct SaveR;

// The report that the player gets after an absence: how long it was, how much of it counted, what was done
// and which resources and levels have changed. `S` and `SR` are the save documents from before the absence;
// they are compared with those of `main`.
std::string OfflineReport(const Main& main, const Save& S, const SaveR& SR, float fullSeconds,
                          float nerfedSeconds);
