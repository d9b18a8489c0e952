/*
 * Ties dungeons to dated events and keeps count of the visits. SetUpEvent hangs conditions and
 * enter and exit hooks on a dungeon; the hooks write the dates and the count to the event's own
 * save record, and the conditions read them back to allow one visit per local day. The last event
 * in the list also raises the mimics' spawn chance while it runs.
 */
#include "game/dungeons/GameEvents.h"

#include <array>

#include "game/clock/TimeManager.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/Main.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

constexpr int64_t TicksPerDay = 86'400 * DateTime::TicksPerSecond;
constexpr float MimicSpawnChanceMultiplier = 2;

int64_t DayOf(const DateTime& time) { return time.Ticks() / TicksPerDay; }

DateTime Now(const Main& main) { return main.timeManager->CurrentDateTimeWithTimeZoneLocal(); }

bool IsInRange(const GameEvent& event, const DateTime& now) {
  return event.StartDate <= now && now <= event.EndDate;
}

// Leaving counts the day, with or without a win.
bool ClearedTodayAlready(const Main& main, const GameEvent& event) {
  // Whole days are compared with <=, so a clock set back doesn't bring a new visit: cleared on day
  // 10, the event still counts as cleared on day 9.
  return DayOf(Now(main)) <= DayOf(DateTime::FromStored((main.S.eventSave.*event.visits).LastClearedDate));
}

void Clear(Main& main, const GameEvent& event) {
  if (ClearedTodayAlready(main, event)) return;
  MimicHarvestFestivalSave& visits = main.S.eventSave.*event.visits;
  visits.LastClearedDate = Now(main).ToStored();
  ++visits.TotalClearCount;
}

void Enter(Main& main, const GameEvent& event) {
  MimicHarvestFestivalSave& visits = main.S.eventSave.*event.visits;
  // An entry on a day that already had one counts as that day's visit at once, which covers an
  // exit that was never recorded. The test must come before the date is overwritten, or the first
  // entry of a day would look like a repeat.
  if (DayOf(Now(main)) <= DayOf(DateTime::FromStored(visits.LastEnteredDate))) Clear(main, event);
  visits.LastEnteredDate = Now(main).ToStored();
}

bool IsOpen(const Main& main, const GameEvent& event) {
  const auto days = static_cast<int>((event.EndDate - event.StartDate) / 86'400);
  return (main.S.eventSave.*event.visits).TotalClearCount < days && IsInRange(event, Now(main));
}

std::string WhenToComeBack(const Main& main, const GameEvent& event) {
  if (!main.timeManager->IsServerTime()) return Sentence(DomainSentence::GameEvent_Invalid_Restriction);
  if (!ClearedTodayAlready(main, event)) return Name(DomainOther::Available);
  const DateTime last = DateTime::FromStored((main.S.eventSave.*event.visits).LastClearedDate);
  // The second time is the midnight after the last visit: after one at 18:00 on day 10, the text
  // names 0:00 on day 11.
  return Sentence(DomainSentence::GameEvent_AlreadyCleared_Restriction, last.ToString(),
                  DateTime((DayOf(last) + 1) * TicksPerDay).ToString());
}

}  // namespace

std::span<const GameEvent> GameEvents() {
  static const std::array events = {
      GameEvent{"mhf3", DateTime(2023, 12, 11), DateTime(2023, 12, 17, 23, 59, 59), &EventSave::mhf3},
      GameEvent{"mhf4", DateTime(2025, 6, 6), DateTime(2025, 6, 12, 23, 59, 59), &EventSave::mhf4},
      GameEvent{"mhf5", DateTime(2025, 10, 1), DateTime(2025, 10, 7, 23, 59, 59), &EventSave::mhf5}};
  return events;
}

// The callbacks keep a reference to the event, so it must outlive the dungeon, as the static
// entries of GameEvents() do.
void SetUpEvent(DungeonMasterData& dungeon, const GameEvent& event) {
  dungeon.restrictions.Add(std::make_shared<DelegateCondition>(
      [&event](const Main& main) {
        return main.timeManager->IsServerTime() && !ClearedTodayAlready(main, event);
      },
      [&event](const Main& main) { return WhenToComeBack(main, event); }));
  dungeon.setActives.Add(
      std::make_shared<DelegateCondition>([&event](const Main& main) { return IsOpen(main, event); }));
  dungeon.onEnter.emplace_back([&event](Main& main) { Enter(main, event); });
  dungeon.onExit.emplace_back([&event](Main& main) { Clear(main, event); });
}

float GetMimicSpawnChanceMultiplier(const Main& main) {
  const bool isHarvest = main.timeManager->IsServerTime() && IsInRange(GameEvents().back(), Now(main));
  return isHarvest ? MimicSpawnChanceMultiplier : 1;
}
