/*
 * Shows what the hero is doing, from the loop action that the processor is executing. Refresh
 * builds the texts and Frame follows the gauge; each signals only when its values have changed, so
 * bindings aren't evaluated for nothing. A click, or the one command, unselects the action.
 */
#include "ui/Activity.h"

#include "game/actions/LoopActions.h"
#include "game/core/Main.h"
#include "game/texts/Texts.h"
#include "kinds/OtherKind.h"
#include "kinds/SelectionWordKind.h"
#include "ui/Markup.h"

double VisibleProgress(const LoopAction& work) {
  constexpr double TooFastToFollow = 0.5;  // seconds for a lap
  if (!work.HasGauge()) return -1;
  // A lap of 0.4 s gives 1 throughout, one of 8 s its true progress.
  return work.HowManySecondsToComplete() < TooFastToFollow ? 1 : work.CurrentProgress();
}

// Time is left only for a moving gauge: a lap of 8 s at 0.25 has (1 - 0.25) * 8 = 6 s to go.
// Without a gauge, or with one that stands full, the text stays empty.
void Activity::Refresh() {
  const LoopActionProcessor& processor = main.loopActions->processor;
  const LoopAction* now = processor.Executing();
  QString work, timeLeft;
  if (now) {
    work = LabelText(Name(now->kind));
    // The action being executed can differ from the selected one; then both are named, the current
    // one first.
    if (now != processor.Selected()) work += " › " + LabelText(Name(processor.Selected()->kind));
    // He would go on if there were any use in it.
    if (now->EffectIsCapped())
      timeLeft = LabelText(Name(OtherId(OtherKind::max)));
    else if (const double progress = VisibleProgress(*now); progress >= 0 && progress < 1)
      timeLeft = LabelText(DoubleTimeToDate((1 - progress) * now->HowManySecondsToComplete(), 1));
  }
  if (work == _work && timeLeft == _timeLeft) return;
  _work = work;
  _timeLeft = timeLeft;
  emit changed();
}

void Activity::Frame() {
  const LoopAction* now = main.loopActions->processor.Executing();
  const double progress = now ? VisibleProgress(*now) : -1;
  // Stores the new value and compares the old one with it.
  if (std::exchange(_progress, progress) != progress) emit progressChanged();
}

void Activity::Click(int /*line*/) { main.loopActions->processor.Unselect(); }

std::vector<Command> Activity::Commands(int line) {
  return {{Name(SelectionWordId(SelectionWordKind::s_stopLoopAction)), [this, line] { Click(line); }}};
}

std::shared_ptr<const IPopUpInfo> Activity::Info(int /*line*/) {
  const LoopAction* now = main.loopActions->processor.Executing();
  return now ? now->Info() : nullptr;
}
