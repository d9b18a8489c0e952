/*
 * Pays an absence with what ran in it, although the player may have chosen otherwise since. Note
 * takes a snapshot of the queues after a step, SeeChanges compares them with it before the next,
 * and Keep stores the replaced state in the save while time is owed. When the absence is paid,
 * Pass brings the old states back and replays the changes at their times, both through Exchange.
 */
#include "game/sloth/FormerActivities.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "game/actions/Doppelganger.h"
#include "game/clock/TimeManager.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "kinds/generated/QueueKind.h"

namespace {

constexpr double SameAbsence = 10;  // seconds: what is owed since the last change is no absence of its own
constexpr size_t MostKept = 40;     // for those who never are online

}  // namespace

FormerActivities::FormerActivities(Main& main, Sloth& sloth) : _main(main), _sloth(sloth) {
  main.beforeSave.ConnectForever([this] { SeeChanges(); });
  main.whileAway.withWhatRan = [this](float seconds, const WhileAway::PassUntil& pass) {
    Pass(seconds, pass);
  };
}

void FormerActivities::SeeChanges() {
  const SaveR& SR = _main.SR;
  for (const Queue& queue : _sloth.Queues()) {
    const FormerActivity& last = _last[queue.kind.Order];
    if (queue.HasChanged(last) ||
        (queue.kind == DomainQueue::DungeonQueue && last.dungeon != SR.lastPlayedDungeon) ||
        (queue.kind == DomainQueue::LoopActionQueue && last.work != SR.lastPlayedLoopAction))
      Keep(last, queue.GoesOn(last));
  }
  // A new snapshot, so that the same change isn't kept again when a save and a step follow each
  // other.
  Note();
}

void FormerActivities::Note() {
  for (const Queue& queue : _sloth.Queues()) {
    FormerActivity& last = _last[queue.kind.Order];
    queue.Note(last);
    last.queue = queue.kind;
    last.dungeon = _main.SR.lastPlayedDungeon;
    last.work = _main.SR.lastPlayedLoopAction;
  }
}

void FormerActivities::Keep(const FormerActivity& former, bool goesOn) {
  if (!_main.timeManager->OwesTime()) return;
  const double until = _main.timeManager->SecondsBehind();
  std::vector<FormerActivity>& kept = _main.S.slothSave.formerActivities;
  const auto earlier = std::find_if(kept.rbegin(), kept.rend(),
                                    [&](const FormerActivity& each) { return each.queue == former.queue; });
  // With an earlier record at 3600, a change at 3605 belongs to the same absence, while one at
  // 3620 gets its own record.
  if (earlier != kept.rend() && until - earlier->until < SameAbsence) {
    // The record already holds the state from the absence. It needs more only if the queue went on
    // at that change and is interrupted by this one.
    if (goesOn || !earlier->goesOn) return;
    const FormerActivity first = std::exchange(*earlier, former);  // only the queue has gone on until now
    earlier->lines.enableSkip = first.lines.enableSkip;
    earlier->work = first.work;
    earlier->dungeon = first.dungeon;
    earlier->until = first.until;
    return;
  }
  if (kept.size() == MostKept) kept.erase(kept.begin());
  kept.push_back(former);
  kept.back().until = until;
  kept.back().goesOn = goesOn;
}

// Swaps instead of assigning, so that a second call with the same record brings the later state
// back.
void FormerActivities::Exchange(FormerActivity& former) {
  _sloth[former.queue].Exchange(former);
  if (former.queue == DomainQueue::LoopActionQueue) {
    std::swap(_main.SR.lastPlayedLoopAction, former.work);
    _sloth.SelectWorkByHand();
  }
  if (former.queue == DomainQueue::DungeonQueue) {
    std::swap(_main.SR.lastPlayedDungeon, former.dungeon);
    if (IDungeonProcessor* const processor = _main.doppelganger->dungeonProcessor)
      processor->Resume(_main.SR.lastPlayedDungeon);
  }
}

// Takes back the player's changes, the last one first, and repeats each of them at its time.
void FormerActivities::Pass(float seconds, const WhileAway::PassUntil& pass) {
  std::vector<FormerActivity> kept = std::exchange(_main.S.slothSave.formerActivities, {});
  // If A became B and then C, the records hold A and B. Taken backwards, they restore A and then
  // hold B and C, which the next loop puts in place again.
  for (FormerActivity& former : kept | std::views::reverse) Exchange(former);
  for (FormerActivity& former : kept) {
    pass(std::min(static_cast<float>(former.until - _main.timeManager->SecondsBehind()), seconds));
    Exchange(former);
  }
  pass(seconds);
  // Otherwise the next SeeChanges would take what the absence has done for the player's choice.
  Note();
}
