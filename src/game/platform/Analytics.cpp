/*
 * Passes moments of the game on to the platform's analytics service. Entering and completing a
 * dungeon share a helper that keeps a flag per dungeon in main.S, so a repeated call sends
 * nothing. Rank and habit efficiency come from a looping task instead, which has to be started
 * separately.
 */
#include "game/platform/Analytics.h"

#include <fmt/format.h>

#include "engine/Cast.h"
#include "game/Main.h"
#include "game/Process.h"

namespace {

// Ten dungeons share an event's name: "1_10_Dungeon_Enter", "11_20_Dungeon_Enter" ...
void SubmitOnce(const Main& main, DungeonId kind, std::string_view what, bool& wasSent) {
  // The empty id is tested first, so it leaves its flag as it was.
  if (kind == DungeonId() || std::exchange(wasSent, true)) return;
  // Integer division groups the orders by tens: order 10 gives base 0 and "1_10", order 11 gives
  // base 10 and "11_20".
  const int base = (kind.Order - 1) / 10 * 10;
  main.process.platform->SubmitCustomEvent(fmt::format("{}_{}_Dungeon_{}", base + 1, base + 10, what), "Name",
                                           kind.Name());
}

Task<> SubmitStatistics(const Main& main) {
  co_await Scheduler::Wait(600);
  for (;;) {
    main.process.platform->LevelUp(Saturate<int>(static_cast<double>(main.S.max_rank)));
    main.process.platform->SubmitCustomNumber("MaxHabitPower", "MaxHabitPower", main.S.max_habit_efficiency);
    co_await Scheduler::Wait(3600);
  }
}

}  // namespace

namespace Analytics {

void StartGame(const Main& main) { main.process.platform->TutorialStart("Game Start"); }

void TutorialComplete(const Main& main) { main.process.platform->TutorialComplete("Tutorial Complete"); }

void DungeonEnter(Main& main, DungeonId kind) {
  SubmitOnce(main, kind, "Enter", main.S.sent_enterAnalytics_Dungeon[kind]);
}

void DungeonComplete(Main& main, DungeonId kind) {
  SubmitOnce(main, kind, "Complete", main.S.sent_completeAnalytics_Dungeon[kind]);
}

void StartStatisticsSubmitter(Main& main) { main.tasks.Start(SubmitStatistics(main)); }

}  // namespace Analytics
