#include "game/conditions/ReleaseComplete.h"

#include "game/conditions/Condition.h"
#include "game/Main.h"

void ApplyReleaseComplete(Main& main, IReleaseComplete& content) {
  // Most of a long game has been released for hours: its conditions are no longer asked.
  const bool begins = !content.IsReleased() && content.Requires();
  const bool ends = !content.IsCompleted() && content.CompleteCondition();
  // Over before it began: it was never announced, and nothing waits for it.
  if (begins && ends) {
    content.SetReleased();
    content.SetCompleted();
    content.CompletedAction();
    return;
  }
  if (begins) {
    content.ReleasedAction();
    content.SetReleased();
    main.isDirty_upgradeAction = true;
  }
  if (ends) {
    content.CompletedAction();
    content.SetCompleted();
    main.isDirty_upgradeAction = true;
  }
}

void Releases::Add(IReleaseComplete& content, const ConditionList& completeConditions) {
  _waiting.push_back({&content, completeConditions.Count() > 0});
}

void Releases::Apply(Main& main) {
  for (const Entry& entry : _waiting) ApplyReleaseComplete(main, *entry.content);
  std::erase_if(_waiting, [](const Entry& entry) { return entry.IsSettled(); });
}
