#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Wears the best pieces and second coats, improves them, and turns gold that would overflow into crystals.
// Forging itself is one of his wishes.
bool TendEquipment(Main& main, Mind& mind);

}  // namespace autoplay
