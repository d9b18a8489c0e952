#include <benchmark/benchmark.h>

#include "game/conditions/ContentConditions.h"
#include "game/content/LoadContent.h"
#include "game/content/MasterData.h"
#include "game/dealings/EffectDealings.h"
#include "game/dealings/ResourceDealings.h"
#include "game/GameWords.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"

namespace {

// The story as long as it can ever get: every step is there, opens after one of three others, and half of
// them exclude a neighbour.
void WriteTheWholeStory(MasterData& data, ContentReport&) {
  const auto done = [](int order) { return std::make_shared<UpgradeCondition>(UpgradeId(order), 0); };
  for (const UpgradeId id : UpgradeId::All()) {
    if (id.Order < 4 || data.upgrades[id]) continue;
    UpgradeActionMasterData& row = data.upgrades.Add(id);
    row.kind = id;
    row.MaxClearNum = 1 + id.Order % 3;
    row.requireCondition.Add(done(id.Order - 1));
    row.requireCondition.Add(std::make_shared<AndCondition>(std::vector<ConditionPtr>{
        done(id.Order - 2), std::make_shared<ResourceCondition>(ResourceKind::gold, id.Order)}));
    row.requireCondition.Add(done(id.Order - 3));
    row.initCost.Add(std::make_shared<CurrentResource_Dealing>(ResourceKind::gold, -1));
    row.completeEffect.Add(std::make_shared<LevelEffect_Dealing>(
        MultipleEffectKind::m_resource_max, id.Order % ResourceId::Length, StatsType::Additive, 1, true));
    if (id.Order % 2) row.Event.EventsToLock.push_back({UpgradeId(id.Order - 1), 0});
  }
}

// The middle of a long life: a third of the story is over, the rest is still to come.
struct LongGame {
  LongGame() : process({QUELLMAR_CONTENT, "/tmp/quellmar-bench", {}}) {
    process.ReadContent();
    ContentWords words = GameWords();
    words.patches.emplace_back(WriteTheWholeStory);
    process.masterData = LoadContent(QUELLMAR_CONTENT, words).masterData;
    main = std::make_unique<Main>(process);
    for (int order = 0; order < UpgradeId::Length / 3; ++order) {
      const UpgradeId id(order);
      main->SR.released_upgrade[id] = main->SR.completed_upgrade[id] = true;
      main->S.clearNum_upgrade[id] = main->SR.clearNum_upgrade[id] = 3;
      main->S.clearNumOrdinal_upgrade[id].list = {5, 5, 5};
    }
    main->upgradeActions->ExecuteUpgradeActionsFixedUpdate();
  }
  Process process;
  std::unique_ptr<Main> main;
};

// All steps are asked whether they have to appear or to go.
void ReleaseStepOfTheWholeStory(benchmark::State& state) {
  LongGame game;
  for (auto _ : state) game.main->upgradeActions->ExecuteUpgradeActionsFixedUpdate();
}
BENCHMARK(ReleaseStepOfTheWholeStory)->Unit(benchmark::kMicrosecond);

// Sixty frames of a second in which so many things happen that may open something.
void ReleaseStepsOfASecond(benchmark::State& state) {
  LongGame game;
  for (auto _ : state) {
    for (int frame = 0; frame < 60; ++frame) {
      if (frame < state.range(0)) game.main->isDirty_upgradeAction = true;
      game.main->upgradeActions->Update(1.0f / 60);
    }
  }
}
BENCHMARK(ReleaseStepsOfASecond)->Arg(0)->Arg(2)->Arg(10)->Unit(benchmark::kMicrosecond);

// What the story adds to the time that a load takes.
void StoryAtAStart(benchmark::State& state) {
  LongGame game;
  for (auto _ : state) {
    UpgradeActions upgrades(*game.main);
    FlagContainer flags(*game.main);
    benchmark::DoNotOptimize(flags);
  }
}
BENCHMARK(StoryAtAStart)->Unit(benchmark::kMicrosecond)->Iterations(200);

}  // namespace
