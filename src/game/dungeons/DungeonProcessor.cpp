#include "game/dungeons/DungeonProcessor.h"

class DungeonProcessor::StateProcessor {};
DungeonProcessor::~DungeonProcessor() = default;
