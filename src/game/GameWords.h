#pragma once

#include "game/content/ContentWords.h"

// The words of all features together: what the game reads its content with.
ContentWords GameWords();
