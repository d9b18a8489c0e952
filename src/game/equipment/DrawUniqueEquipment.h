#pragma once

#include <string>

#include "game/save/EquipmentSave.h"

struct Main;

enum class UniqueEquipmentDraw { Base, Common, Rare };  // each has a random stream of its own

// Draws an item from the game's random generator: its passive effects and their quality, its additional
// effects, and a name that hasn't been given yet, which it keeps in every language. It takes the next id, but
// isn't in the inventory.
UniqueEquipmentData DrawUniqueEquipment(Main& main, UniqueEquipmentDraw draw);
