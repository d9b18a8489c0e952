#pragma once

#include "support/player/PlayerState.h"

namespace autoplay {

// Equips and improves the best normal and unique equipment, and converts excess gold into crystals. Forging
// new pieces is among the goals.
bool TendEquipment(Main& main, PlayerState& state);

}  // namespace autoplay
