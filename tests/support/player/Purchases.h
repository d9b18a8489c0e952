#pragma once

#include "support/player/Mind.h"

namespace autoplay {

// Fulfils the weightiest wish that he can pay for, unless it would take what he is saving up for the main
// road. Null: there was none.
const Wish* FulfilAWish(Main& main, Mind& mind);

}  // namespace autoplay
