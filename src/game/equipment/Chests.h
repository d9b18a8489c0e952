#pragma once

#include "game/dealings/Dealing.h"

enum class ChestKind { Bronze, Silver, Gold };

// Opens a chest. Its content is drawn from a random stream in the save (SerializedRandom), so that loading an
// older save doesn't change it. The caller subtracts the chest.
DealingPtr Chest_Dealing(ChestKind chest);
