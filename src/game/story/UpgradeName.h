#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// The texts of story steps. A step that can be done several times may have a text for each clear; `clearNum`
// counts from 0. Without it, the texts are those of the next clear.

const std::string& UpgradeName(const Main& main, UpgradeId upgrade);
const std::string& UpgradeName(UpgradeId upgrade, int clearNum);
// From the second life on, some steps have another description.
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade);
const std::string& UpgradeDescription(const Main& main, UpgradeId upgrade, int clearNum);
// What the player hears or sees when the step is done. Mostly empty.
const std::string& UpgradeAnswer(UpgradeId upgrade, int clearNum);
bool IsMultiple(UpgradeId upgrade);
