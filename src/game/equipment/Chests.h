#pragma once

#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

// Opens a chest. Its content is drawn from a random stream in the save (SerializedRandom), so that loading an
// older save doesn't change it. The caller subtracts the chest.
DealingPtr Chest_Dealing(PermanentResourceId chest);
