/*
 * Carries content from waiting through release to completion, with flags that keep an action from
 * running again.
 */
#include "game/core/ReleaseComplete.h"

#include "game/core/Main.h"

void ApplyReleaseComplete(Main& main, IReleaseComplete& content) {
  // Both are read before any action, so what ReleasedAction changes counts only at the next call.
  const bool requires_met = content.Requires();
  const bool complete_met = content.CompleteCondition();
  // Over before it began: it was never announced, and nothing waits for it.
  if (requires_met && complete_met && !content.IsReleased() && !content.IsCompleted()) {
    content.SetReleased();
    content.SetCompleted();
    content.CompletedAction();
    return;
  }
  if (requires_met && !content.IsReleased()) {
    content.ReleasedAction();
    content.SetReleased();
    main.isDirty_upgradeAction = true;
  }
  // Doesn't ask for a release: content can be completed while it still waits.
  if (complete_met && !content.IsCompleted()) {
    content.CompletedAction();
    content.SetCompleted();
    main.isDirty_upgradeAction = true;
  }
}
