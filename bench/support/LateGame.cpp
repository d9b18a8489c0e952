/*
 * Brings a saved late game into a state worth measuring: it loads the save, plays a little, starts
 * work and a dungeon, plays on and closes the windows that have opened.
 */
#include "LateGame.h"

#include <ranges>
#include <stdexcept>

#include "game/actions/LoopActions.h"
#include "game/content/MasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "support/Folders.h"

LateGame::LateGame() {
  Load(SourceFolder() / "tests/saves/ninth-life.txt");
  Play(2);
  KeepBusy(*main);
  Play(2);
  CloseWindows(*main);
}

void KeepBusy(Main& main) {
  main.S.enableIndependentLoopAction = true;
  // The latest work on offer, and the latest dungeon that is won within a minute.
  for (LoopAction& work : main.loopActions->List() | std::views::reverse) {
    // Asked before each click, so the search ends with the first work that got selected.
    if (main.loopActions->processor.Selected()) break;
    if (work.IsActive() && work.HasGauge() && work.CanClick()) work.ExecuteClick();
  }
  for (const Dungeon& dungeon : main.dungeons->List() | std::views::reverse) {
    if (!dungeon.CanChoose() || !dungeon.CanLoop() || !dungeon.data.WorkInOffline) continue;
    // A copy from before the trial: a dungeon is kept if 60 seconds in it add a win. It is entered
    // again after the trial, so that the hero is inside when the loop ends.
    const auto wins = main.S.clearNum_dungeon[dungeon.kind];
    main.dungeonProcessor->Enter(dungeon.kind);
    main.dungeonProcessor->ExecuteOnce(60);
    main.dungeonProcessor->Enter(dungeon.kind);
    if (main.S.clearNum_dungeon[dungeon.kind] > wins) break;
  }
  if (!IsBusy(main)) throw std::runtime_error("The save has no work or no dungeon to repeat.");
}

bool IsBusy(const Main& main) {
  return main.loopActions->processor.Selected() && main.dungeonProcessor->CurrentDungeon() != DungeonId();
}

// Closes from the last window back, and asks for the list anew each time.
void CloseWindows(Main& main) {
  while (!main.windows.Open().empty()) main.windows.Cancel(main.windows.Open().back().id);
}
