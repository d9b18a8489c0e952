/*
 * Measures saving and loading with the documents of a late game: first the whole automatic save,
 * then JSON, the save string, the disk and the making of empty documents one by one. The readers
 * prepare their text before the timed loop, so that writing it is not counted.
 */
#include <benchmark/benchmark.h>

#include "engine/Codec.h"
#include "engine/Files.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveFormat.h"
#include "game/save/SaveR.h"
#include "game/save/SaveString.h"
#include "game/start/SaveManager.h"
#include "LateGame.h"

// A save is written every five minutes while the player plays: it must not be felt.

namespace {

// The whole way through the save manager; the benchmarks below take parts of it separately.
void AutoSave(benchmark::State& state) {
  LateGame game;
  for (auto _ : state) {
    if (!game->saveManager->AutoSave()) state.SkipWithError("not saved");
  }
}
BENCHMARK(AutoSave)->Unit(benchmark::kMillisecond);

// Its parts, and the way back.
void WriteJson(benchmark::State& state) {
  LateGame game;
  size_t size = 0;
  for (auto _ : state) size = ToJson(game->SR).size() + ToJson(game->S).size();
  state.counters["bytes"] = static_cast<double>(size);
}
BENCHMARK(WriteJson)->Unit(benchmark::kMillisecond);

void ReadJson(benchmark::State& state) {
  LateGame game;
  // Written once, outside the timing.
  const std::string first = ToJson(game->SR), second = ToJson(game->S);
  for (auto _ : state) {
    // Fresh documents each turn, so nothing read earlier remains. Making them is part of the time;
    // NewDocuments shows how much. An empty result from FromJson means success.
    Save save;
    SaveR saveR;
    if (!FromJson(first, saveR).empty() || !FromJson(second, save).empty()) state.SkipWithError("unreadable");
  }
}
BENCHMARK(ReadJson)->Unit(benchmark::kMillisecond);

void WriteSaveString(benchmark::State& state) {
  LateGame game;
  size_t size = 0;
  for (auto _ : state) size = ToSaveString(game->SR, game->S).size();
  state.counters["bytes"] = static_cast<double>(size);
}
BENCHMARK(WriteSaveString)->Unit(benchmark::kMillisecond);

void ReadSaveString(benchmark::State& state) {
  LateGame game;
  const std::string text = ToSaveString(game->SR, game->S);
  for (auto _ : state) {
    SaveDocuments saved;
    if (!FromSaveString(text, saved).empty()) state.SkipWithError("unreadable");
  }
}
BENCHMARK(ReadSaveString)->Unit(benchmark::kMillisecond);

void WriteToDisk(benchmark::State& state) {
  LateGame game;
  const std::string text = ToSaveString(game->SR, game->S);
  // Lies in the late game's own folder, and each turn writes to the same path.
  const auto file = game.folder / "save.txt";
  for (auto _ : state) WriteFile(file, text);
}
BENCHMARK(WriteToDisk)->Unit(benchmark::kMillisecond);

void NewDocuments(benchmark::State& state) {
  for (auto _ : state) {
    Save save;
    SaveR saveR;
    // Taking the addresses keeps the compiler from dropping documents that nobody reads.
    benchmark::DoNotOptimize(&save);
    benchmark::DoNotOptimize(&saveR);
  }
}
BENCHMARK(NewDocuments)->Unit(benchmark::kMicrosecond);

}  // namespace
