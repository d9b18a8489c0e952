#include "game/actions/Doppelganger.h"

#include "game/actions/LoopActions.h"
#include "game/Main.h"

bool Doppelganger_Click::AllowRunningAtTheSameTime() const { return _main.S.enableIndependentLoopAction; }

void Doppelganger_Click::SelectLoopAction(LoopAction& loopAction) {
  if (!AllowRunningAtTheSameTime()) {
    if (dungeonProcessor) dungeonProcessor->Exit();
    _main.SR.lastPlayedDungeon = {};
  }
  _main.loopActions->processor.Select(&loopAction);
}

void Doppelganger_Click::SelectDungeon(DungeonId dungeon) {
  if (!dungeonProcessor || dungeonQueueIsMoving() || dungeonProcessor->CurrentDungeon() == dungeon) return;
  if (!AllowRunningAtTheSameTime()) {
    _main.loopActions->processor.Unselect();
    _main.SR.lastPlayedLoopAction = {};
  }
  dungeonProcessor->Enter(dungeon);
}
