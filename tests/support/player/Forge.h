#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Wears the best normal and unique equipment, improves it, and turns gold that would overflow into crystals.
// Forging itself is one of his wishes.
bool TendEquipment(Main& main, Mind& mind);

}  // namespace autoplay
