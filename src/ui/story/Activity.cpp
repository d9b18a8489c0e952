/*
 * Turns the state of the work processor, the work queue and the dungeon processor into the texts
 * and the gauge of one box, and ends the work or opens the battle on a click. Refresh builds each
 * text anew, while Frame only follows the gauge. A waiting queue is looked at before the work, in
 * Refresh as in Info, so that the text and the pop-up speak of the same thing. WorkWaits and
 * VisibleProgress hold rules that the list of work on the main page shares.
 */
#include "ui/story/Activity.h"

#include <algorithm>

#include "game/actions/Doppelganger.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/hints/Sources.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "ui/model/Markup.h"
#include "ui/sloth/QueuePanel.h"

namespace {

const Queue& WorkQueue(const Main& main) { return (*main.sloth)[DomainQueue::LoopActionQueue]; }

// Both halves are needed: a queue that does not move is not waiting, whatever GoesOn() answers.
bool QueueWaits(const Main& main) { return WorkQueue(main).Moving() && !WorkQueue(main).GoesOn(); }

// "Waiting for Herb": the first resource that is missing to continue.
std::string WaitingWords(const Main& main, const LoopAction& work) {
  // Refresh calls this only while WorkWaits holds. Work that could execute must then be held back
  // by the queue, so the queue is what it waits for.
  if (main.loopActions->processor.CanExecute(work))
    return Sentence(Word("waitingFor"), Sloth::FullName(QueueKind::LoopActionQueue));
  const Obstacle obstacle = work.WhyNot();
  if (obstacle.kind == Obstacle::Full) return Sentence(Word("workIsFull"), Name(work.kind));
  return obstacle.missing ? Sentence(Word("waitingFor"), Name(*obstacle.missing))
                          : Name(Word("waitingForGoods"));
}

}  // namespace

bool WorkWaits(const Main& main) {
  const LoopActionProcessor& processor = main.loopActions->processor;
  const LoopAction* work = processor.Selected();
  // False without selected work, so a caller may use Selected() unchecked once this is true.
  return work && (!processor.CanExecute(*work) || main.sloth->HoldsBack(work->kind));
}

double VisibleProgress(const LoopAction& work) {
  constexpr double TooFastToFollow = 0.5;  // seconds from empty to full
  if (!work.HasGauge()) return -1;
  // Work of 0.4 seconds shows 1 all the time; from 0.5 seconds on, the real progress shows.
  return work.HowManySecondsToComplete() < TooFastToFollow ? 1 : work.CurrentProgress();
}

void Activity::Refresh() {
  const LoopActionProcessor& processor = main.loopActions->processor;
  const LoopAction* now = processor.Executing();
  _work = _chosen = _timeLeft = _waiting = QString();
  if (QueueWaits(main)) {
    _waiting = LabelOf(Word("workQueueWaits"));
  } else if (now) {
    _chosen = LabelText(Name(processor.Selected()->kind));
    _work = now == processor.Selected() ? _chosen : LabelText(Name(now->kind)) + " › " + _chosen;
    // With 8 seconds from empty to full and a progress of 0.25, 6 seconds are left. A missing
    // gauge (-1) and one that is too fast (1) fall outside the range and leave the time empty.
    if (WorkWaits(main))
      _waiting = LabelText(WaitingWords(main, *processor.Selected()));
    else if (const double progress = VisibleProgress(*now); progress >= 0 && progress < 1)
      _timeLeft = LabelText(DoubleTimeToDate((1 - progress) * now->HowManySecondsToComplete(), 1));
  }
  const DungeonProcessor& fight = *main.dungeonProcessor;
  const bool isOutside = fight.CurrentDungeon() != DungeonId();
  _dungeon = isOutside ? LabelText(Name(fight.CurrentDungeon())) : QString();
  _floor = LabelText(fight.GetFloorString());
  // Reads _waiting, so it has to come after the branches above. The last condition keeps the text
  // away until some work is active.
  const bool isIdle = !now && _waiting.isEmpty() && !isOutside &&
                      std::ranges::any_of(main.loopActions->List(), &LoopAction::IsActive);
  _idle = isIdle ? LabelOf(Word("nothingRuns")) : QString();
  emit changed();
}

void Activity::Frame() {
  const LoopAction* now = main.loopActions->processor.Executing();
  const double progress = now ? VisibleProgress(*now) : -1;
  // Signals only a changed value, since this runs for every frame.
  if (std::exchange(_progress, progress) != progress) emit progressChanged();
}

void Activity::Click(Spot at) {
  if (at.part == Work)
    main.doppelganger->StopLoopAction();
  else if (main.dungeonProcessor->CurrentDungeon() != DungeonId()) {
    main.popUp.SetActiveFalse();  // it would lie on the fight
    main.dungeonProcessor->OpenBattleCanvas();
  }
}

std::vector<Command> Activity::Commands(Spot at) {
  if (at.part == Work)
    return {{Name(SelectionWordId(SelectionWordKind::s_stopLoopAction)), [this] { Click({.part = Work}); },
             false, [this] { return !main.doppelganger->workQueueIsMoving(); },
             [] { return Name(Word("workQueueRuns")); }}};
  return {{Name(SelectionWordId(SelectionWordKind::enter_dungeon)), [this] { Click({.part = Fight}); }},
          {Name(SelectionWordId(SelectionWordKind::s_stopDungeon)),
           [this] { main.doppelganger->LeaveDungeon(); }}};
}

std::shared_ptr<const IPopUpInfo> Activity::Info(Spot at) {
  if (at.part == Fight) {
    const Dungeon* const dungeon = (*main.dungeons)[main.dungeonProcessor->CurrentDungeon()];
    return dungeon ? dungeon->Info() : nullptr;
  }
  if (QueueWaits(main))
    return LineInfo(main, WorkQueue(main).GetCurrentCellInformation()->Cell->SlothId, WorkQueue(main));
  const LoopActionProcessor& processor = main.loopActions->processor;
  // Waiting work is explained by the selected one, because that is the one the waiting text is
  // about.
  const LoopAction* now = WorkWaits(main) ? processor.Selected() : processor.Executing();
  return now ? now->Info() : nullptr;
}
