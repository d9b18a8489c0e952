#include <benchmark/benchmark.h>

#include "game/allies/Allies.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/party/Party.h"
#include "kinds/generated/EnemyKind.h"
#include "LongLife.h"

namespace {

// Five against five with an audience. Whoever falls is replaced.
BattleUnitContainer& Fight(LongLife& life) {
  Main& game = life.Game();
  BattleUnitContainer& battle = game.dungeonProcessor->unitsContainer;
  if (game.dungeonProcessor->DungeonCanvasIsActive()) return battle;
  for (const Ally& ally : game.allies->List()) {
    game.S.obtained_ally[ally.kind] = true;
    game.party->Add(ally.kind);
  }
  const DungeonId dungeon = game.dungeons->List().front().kind;
  game.SR.released_Dungeon[dungeon] = true;
  game.dungeonProcessor->Enter(dungeon);
  game.dungeonProcessor->OpenBattleCanvas();
  life.Look();
  return battle;
}

void GoOn(BattleUnitContainer& battle) {
  for (BattleUnit* const unit : battle.Allies()) unit->SetCurrentHp(unit->MaxHp() * 0.9);
  if (!battle.AnyEnemyIsAlive()) return;  // on to the next floor
  battle.EraseEnemiesCorpse();
  while (battle.SummonEnemy(EnemyKind::slime)) {
  }
}

}  // namespace

// The window learns what has changed: this 30 times a second.
static void FrameOfTheBattle(benchmark::State& state) {
  BattleUnitContainer& battle = Fight(Life());
  for (auto _ : state) {
    GoOn(battle);
    Life().window->Frame(1.0 / 30);
  }
  state.counters["fighters"] = static_cast<double>(battle.Allies().size() + battle.Enemies().size());
  Life().Game().dungeonProcessor->CloseBattleCanvas();
}
BENCHMARK(FrameOfTheBattle)->Unit(benchmark::kMillisecond);

static void FrameAndPictureOfTheBattle(benchmark::State& state) {
  BattleUnitContainer& battle = Fight(Life());
  for (auto _ : state) {
    GoOn(battle);
    Life().Look();
  }
  Life().Game().dungeonProcessor->CloseBattleCanvas();
}
BENCHMARK(FrameAndPictureOfTheBattle)->Unit(benchmark::kMillisecond);
