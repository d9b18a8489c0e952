#include "game/content/MasterData.h"

// Not in the header, to save compile time.
MasterData::MasterData(NewIdReplacer names) : ids(std::move(names)) {}
MasterData::~MasterData() = default;
