/*
 * Switches between a loop action and a dungeon. Unless enableIndependentLoopAction is set,
 * choosing one first ends the other and clears its last-played entry, and then starts the new one.
 */
#include "game/actions/ActivitySelector.h"

#include "game/actions/LoopActions.h"
#include "game/Main.h"

bool ActivitySelector::AllowRunningAtTheSameTime() const { return _main.S.enableIndependentLoopAction; }

void ActivitySelector::SelectLoopAction(LoopAction& loopAction) {
  if (!AllowRunningAtTheSameTime()) {
    if (dungeonProcessor) dungeonProcessor->Exit(true, true);
    _main.SR.lastPlayedDungeon = {};
  }
  _main.loopActions->processor.Select(&loopAction);
}

void ActivitySelector::SelectDungeon(DungeonId dungeon) {
  // Checked before the work is stopped, so a refused choice leaves it running.
  if (!dungeonProcessor || dungeonQueueIsMoving() || dungeonProcessor->CurrentDungeon() == dungeon) return;
  if (!AllowRunningAtTheSameTime()) {
    _main.loopActions->processor.Unselect();
    _main.SR.lastPlayedLoopAction = {};
  }
  dungeonProcessor->Enter(dungeon);
}
