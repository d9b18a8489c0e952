#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// The names and descriptions of story steps. A step that can be done several times may have a text for each
// clear; `clearNum` counts from 0. Without it, the texts are those of the next clear.

const std::string& UpgradeName(const Main& main, UpgradeId upgrade);
const std::string& UpgradeName(UpgradeId upgrade, int clearNum);
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade);
const std::string& UpgradeDescription(UpgradeId upgrade, int clearNum);
bool IsMultiple(UpgradeId upgrade);
