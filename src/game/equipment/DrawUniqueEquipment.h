#pragma once

#include "game/save/EquipmentSave.h"

enum class UniqueEquipmentDraw;
struct Main;

// Draws a coat from the game's dice: how many things it does and how well, what is in it besides, and a name
// that nobody else has yet. It takes the next number, but doesn't hang on the rail.
UniqueEquipmentData DrawUniqueEquipment(Main& main, UniqueEquipmentDraw draw);
