#pragma once

#include "game/content/ContentWords.h"

// The words that the content tables can use, from all features.
ContentWords GameWords();
