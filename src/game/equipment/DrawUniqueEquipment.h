#pragma once

#include "game/save/EquipmentSave.h"

enum class UniqueEquipmentDraw;
struct Main;

// Draws an item from the game's random generator: its passive effects and their quality, its additional
// effects, and a name that hasn't been given yet. It takes the next id, but isn't in the inventory.
UniqueEquipmentData DrawUniqueEquipment(Main& main, UniqueEquipmentDraw draw);
