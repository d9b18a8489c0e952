#include <benchmark/benchmark.h>

#include <filesystem>

#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/Process.h"
#include "game/stats/LevelEffect.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// A friend, a sword, a routine: three effects somewhere among all numbers. Routines read three numbers to
// learn how strong they are.
struct Owner : ILevelEffectClient {
  Owner(const Main& game, int number, bool isRoutine) : main(game), routine(isRoutine ? number : -1) {
    static const auto growth = std::make_shared<LinearMethod>(0, 1, 0.01);
    using enum SingleEffectKind;
    const SingleEffectKind common[] = {luck, loop_speed, dungeon_reward, routine_effect_energy,
                                       instant_effect};
    effects.emplace_back(
        EffectGrowth{{EffectKind::Single(common[number % 5]), StatsType::Multiplicative}, growth});
    for (int i = 0; i < 2; ++i) {
      const EffectKind kind = EffectKindOf(1 + (number * 37 + i * 811) % (EffectKindCount - 1));
      effects.emplace_back(
          EffectGrowth{{kind, number % 2 ? StatsType::Additive : StatsType::Multiplicative}, growth});
    }
  }
  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(effects, summary); }
  void ResetEffects() override { Reset(effects); }
  void CalculateEffects() override {
    const Stats& stats = *main.stats;
    const double factor = routine < 0 ? 1
                                      : stats.MulValue(SingleEffectKind::routine_effect_energy) *
                                            stats.MulValue(MultipleEffectKind::m_ability_effect, routine) *
                                            stats.MulValue(SingleEffectKind::instant_effect);
    Calculate(effects, main, 100, factor);
  }

  const Main& main;
  int routine;
  std::vector<LevelEffect> effects;
};

struct FullGame {
  FullGame() {
    using enum LevelEffectSummaryKind;
    const std::pair<LevelEffectSummaryKind, int> groups[] = {{ally, AllyId::Length},
                                                             {title, TitleId::Length},
                                                             {equipment, EquipmentId::Length},
                                                             {energy_routine, RoutineId::Length},
                                                             {resource, ResourceId::Length},
                                                             {uniqueEquipment, 200},
                                                             {alchemy, 50},
                                                             {formation, FormationId::Length}};
    for (const auto& [group, count] : groups) {
      for (int i = 0; i < count; ++i) {
        owners.push_back(std::make_unique<Owner>(main, i, group == energy_routine));
        main.effectCalculator->AddClient(*owners.back(), group);
      }
    }
  }

  Process process{{QUELLMAR_CONTENT, std::filesystem::temp_directory_path() / "quellmar-bench"}};
  Main main{process};
  std::vector<std::unique_ptr<Owner>> owners;
};

void RecalculateEverything(benchmark::State& state) {
  FullGame game;
  for (auto _ : state) game.main.effectCalculator->Calculate();
  state.counters["owners"] = static_cast<double>(game.owners.size());
}
BENCHMARK(RecalculateEverything)->Unit(benchmark::kMicrosecond);

// The last part of it: what all terms make of each number.
void LatchEverything(benchmark::State& state) {
  FullGame game;
  game.main.effectCalculator->Calculate();
  for (auto _ : state) game.main.stats->Latch();
}
BENCHMARK(LatchEverything)->Unit(benchmark::kMicrosecond);

void ReadANumber(benchmark::State& state) {
  FullGame game;
  game.main.effectCalculator->Calculate();
  const Stats& stats = *game.main.stats;
  int resource = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(stats.Value(MultipleEffectKind::m_resource_max, resource));
    resource = resource == 196 ? 0 : resource + 1;
  }
}
BENCHMARK(ReadANumber);

void BindEverything(benchmark::State& state) {
  for (auto _ : state) FullGame game;
}
BENCHMARK(BindEverything)->Unit(benchmark::kMicrosecond);

}  // namespace
