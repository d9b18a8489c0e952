// How long the player waits for the content.
#include <benchmark/benchmark.h>

#include "game/content/ContentFiles.h"
#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/content/Table.h"
#include "game/GameWords.h"
#include "support/Folders.h"

namespace {

// The stages, to see where the time goes.
void ReadFiles(benchmark::State& state) {
  for (auto _ : state) {
    ContentReport report;
    if (ReadContentFiles(ShippedContent(), report).masterData.empty()) state.SkipWithError("no tables");
  }
}
BENCHMARK(ReadFiles)->Unit(benchmark::kMillisecond);

void SplitIntoRows(benchmark::State& state) {
  ContentReport report;
  const ContentFiles files = ReadContentFiles(ShippedContent(), report);
  if (files.masterData.empty()) state.SkipWithError("no tables");
  for (auto _ : state) {
    for (const ContentFile& file : files.masterData) benchmark::DoNotOptimize(ReadTable(file, report));
    for (const auto& translation : files.translations)
      benchmark::DoNotOptimize(ReadTable(translation.file, report));
  }
}
BENCHMARK(SplitIntoRows)->Unit(benchmark::kMillisecond);

// From the first file to data that games can start from.
void LoadAll(benchmark::State& state) {
  const ContentWords words = GameWords();
  for (auto _ : state) {
    const LoadedContent content = LoadContent(ShippedContent(), words);
    if (!content.report.errors.empty()) {
      state.SkipWithError(content.report.errors.front().c_str());
      break;
    }
  }
}
BENCHMARK(LoadAll)->Unit(benchmark::kMillisecond);

}  // namespace
