#include "game/dungeons/DungeonProcessor.h"

class DungeonProcessor::StateProcessor {};
DungeonProcessor::~DungeonProcessor() = default;
void DungeonProcessor::Enter(DungeonId) {}
void DungeonProcessor::Exit(bool, bool) {}
IDungeonProcessor::Result DungeonProcessor::ExecuteOnceAutoRestart(float seconds) { return {false, seconds}; }
