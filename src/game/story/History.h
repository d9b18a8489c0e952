#pragma once

#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

class UpgradeAction;
struct Main;

// The story steps of this life, grouped by the person or place they were about.
struct HistorySection {
  HistoryId kind;
  std::string name;                     // "???" until one of its steps has been done
  std::vector<UpgradeAction*> actions;  // done in this life
};

// All sections, including empty ones.
std::vector<HistorySection> GetHistory(Main& main);
