#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// A step of the story that can be taken several times may have a name and a text for each time. Without a
// number they are those of the next one.

const std::string& UpgradeName(const Main& main, UpgradeId upgrade);
const std::string& UpgradeName(UpgradeId upgrade, int clearNum);
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade);
const std::string& UpgradeDescription(UpgradeId upgrade, int clearNum);
bool IsMultiple(UpgradeId upgrade);
