#include "game/conditions/ReleaseComplete.h"

#include "game/conditions/Condition.h"
#include "game/Main.h"

void ApplyReleaseComplete(Main& main, IReleaseComplete& content) {
  // The conditions are evaluated only while the flags aren't set, since most content was released long ago.
  const bool begins = !content.IsReleased() && content.Requires();
  const bool ends = !content.IsCompleted() && content.CompleteCondition();
  // Completed before it was released: it is not announced.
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
  bool anyIsSettled = false;
  for (const Entry& entry : _waiting) {
    // A shortcut for what waits, most of it for hours.
    if (!entry.canComplete && !entry.content->IsReleased() && !entry.content->Requires()) continue;
    ApplyReleaseComplete(main, *entry.content);
    anyIsSettled |= entry.IsSettled();
  }
  if (anyIsSettled) std::erase_if(_waiting, [](const Entry& entry) { return entry.IsSettled(); });
}
