/*
 * Starts and stops work and dungeons for the player's clicks. Unless both may run at the same
 * time, starting one ends the other and forgets it as last played. The two queues, asked through
 * callbacks, can refuse a click or cause a notice in the log.
 */
#include "game/actions/Doppelganger.h"

#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/texts/Texts.h"

bool Doppelganger_Click::AllowRunningAtTheSameTime() const { return _main.S.enableIndependentLoopAction; }

void Doppelganger_Click::SelectLoopAction(LoopAction& loopAction) {
  if (!AllowRunningAtTheSameTime()) {
    if (dungeonProcessor) dungeonProcessor->Exit();
    _main.SR.lastPlayedDungeon = {};
  }
  _main.loopActions->processor.Select(&loopAction);
}

void Doppelganger_Click::StopLoopAction() {
  if (workQueueIsMoving()) return _main.log->Add(Name(Word("workQueueRuns")));
  _main.loopActions->processor.Unselect();
  _main.SR.lastPlayedLoopAction = {};  // or it would go on at the next start
}

void Doppelganger_Click::SelectDungeon(DungeonId dungeon) {
  // These checks come before the work is stopped, so a click without effect doesn't cost the
  // player his running work.
  if (!dungeonProcessor || dungeonQueueIsMoving() || dungeonProcessor->CurrentDungeon() == dungeon) return;
  if (!AllowRunningAtTheSameTime()) {
    _main.loopActions->processor.Unselect();
    _main.SR.lastPlayedLoopAction = {};
  }
  dungeonProcessor->Enter(dungeon);
}

void Doppelganger_Click::LeaveDungeon() {
  if (!dungeonProcessor) return;
  // Unlike StopLoopAction, this acts even while the queue is running, and the notice follows.
  dungeonProcessor->Exit();
  if (dungeonQueueIsMoving()) _main.log->Add(Name(Word("dungeonQueueRuns")));
}
