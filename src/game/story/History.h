#pragma once

#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

class UpgradeAction;
struct Main;

// The steps of this life, under the people they were about. A name is only known once something has been
// done there.
struct HistorySection {
  HistoryId kind;
  std::string name;                     // "???"
  std::vector<UpgradeAction*> actions;  // taken in this life
};

// Everybody has a section, also those of whom there is nothing to tell yet.
std::vector<HistorySection> GetHistory(Main& main);
