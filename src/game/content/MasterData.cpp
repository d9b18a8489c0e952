#include "game/content/MasterData.h"

// Not in the header, where each source that includes it would compile the making of all tables anew.
MasterData::MasterData(NewIdReplacer names) : ids(std::move(names)) {}
MasterData::~MasterData() = default;
