#include <benchmark/benchmark.h>

#include <random>

#include "engine/Codec.h"
#include "engine/Files.h"
#include "game/Process.h"
#include "game/save/Save.h"
#include "game/save/SaveFormat.h"
#include "game/save/SaveR.h"
#include "game/save/SaveString.h"

// A save is written every five minutes while the player plays: it must not be felt.

namespace {

// A life of many months: every number is in use, and the chest is full of finds.
struct LongLife {
  Save save;
  SaveR saveR;

  LongLife() {
    std::mt19937 random(1);
    const auto number = [&] {
      return std::ldexp(std::uniform_real_distribution<>(1, 2)(random), static_cast<int>(random() % 60));
    };
    for (double& value : save.current_resource) value = number();
    for (double& value : save.research_ally) value = number();
    for (double& value : saveR.currentValue_ability) value = number();
    for (int& clears : save.clearNum_upgrade) clears = static_cast<int>(random() % 1000);
    for (int& clears : saveR.clearNum_upgrade) clears = static_cast<int>(random() % 20);
    for (auto& clears : save.clearNumOrdinal_upgrade)
      clears.list.assign(random() % 10 + 1, static_cast<int>(random() % 100));
    for (bool& isReleased : saveR.released_upgrade) isReleased = random() % 2;
    for (int id = 1; id <= 300; id++) {
      UniqueEquipmentData& find = save.uniqueEquipmentSave.dic[id];
      find = {.id = id, .name = "Sword of " + std::to_string(id), .exp = number(), .level = id};
      find.effects.assign(4, {EffectKind::Single(SingleEffectId(14)), StatsId(1), 0.37f, 12});
    }
  }
};

const LongLife& Life() {
  static const LongLife life;
  return life;
}

void WriteJson(benchmark::State& state) {
  size_t size = 0;
  for (auto _ : state) size = ToJson(Life().saveR).size() + ToJson(Life().save).size();
  state.counters["bytes"] = static_cast<double>(size);
}
BENCHMARK(WriteJson)->Unit(benchmark::kMillisecond);

void ReadJson(benchmark::State& state) {
  const std::string first = ToJson(Life().saveR), second = ToJson(Life().save);
  for (auto _ : state) {
    Save save;
    SaveR saveR;
    if (!FromJson(first, saveR).empty() || !FromJson(second, save).empty()) state.SkipWithError("unreadable");
  }
}
BENCHMARK(ReadJson)->Unit(benchmark::kMillisecond);

void WriteSaveString(benchmark::State& state) {
  size_t size = 0;
  for (auto _ : state) size = ToSaveString(Life().saveR, Life().save).size();
  state.counters["bytes"] = static_cast<double>(size);
}
BENCHMARK(WriteSaveString)->Unit(benchmark::kMillisecond);

void ReadSaveString(benchmark::State& state) {
  const std::string text = ToSaveString(Life().saveR, Life().save);
  for (auto _ : state) {
    HandOver life;
    if (!FromSaveString(text, life).empty()) state.SkipWithError("unreadable");
  }
}
BENCHMARK(ReadSaveString)->Unit(benchmark::kMillisecond);

void WriteToDisk(benchmark::State& state) {
  const std::string text = ToSaveString(Life().saveR, Life().save);
  const auto file = std::filesystem::temp_directory_path() / "quellmar-bench.dat";
  for (auto _ : state) WriteFile(file, text);
  std::filesystem::remove(file);
}
BENCHMARK(WriteToDisk)->Unit(benchmark::kMillisecond);

void NewDocuments(benchmark::State& state) {
  for (auto _ : state) {
    Save save;
    SaveR saveR;
    benchmark::DoNotOptimize(&save);
    benchmark::DoNotOptimize(&saveR);
  }
}
BENCHMARK(NewDocuments)->Unit(benchmark::kMicrosecond);

}  // namespace
