// What it costs that the hero is out there: each step of play, and a long absence.
#include <benchmark/benchmark.h>

#include "BusyGame.h"
#include "game/clock/OfflineBonus.h"
#include "game/dungeons/DungeonProcessor.h"
#include "kinds/generated/DungeonKind.h"

namespace {

// A hero who has won here before, and will go on until he is called.
struct HeroInADungeon : BusyGame {
  HeroInADungeon() {
    const DungeonId dungeon = DungeonKind::edge_of_town;
    main->S.enableIndependentLoopAction = true;
    main->SR.unlocked_Dungeon[dungeon] = true;
    main->S.clearNum_dungeon[dungeon] = 2;
    Second();
    main->dungeonProcessor->Enter(dungeon);
  }
  bool IsThere() const { return main->dungeonProcessor->CurrentDungeon() != DungeonId(); }
};

void PhysicsStepInADungeon(benchmark::State& state) {
  HeroInADungeon game;
  for (auto _ : state) game.main->Step();
  if (!game.IsThere()) state.SkipWithError("he has left");
}
BENCHMARK(PhysicsStepInADungeon)->Unit(benchmark::kMicrosecond);

void AMonthInADungeon(benchmark::State& state) {
  HeroInADungeon game;
  for (auto _ : state) GrantOfflineBonus(*game.main, 30 * 86'400);
  if (!game.IsThere()) state.SkipWithError("he has left");
}
BENCHMARK(AMonthInADungeon)->Unit(benchmark::kMillisecond);

}  // namespace
