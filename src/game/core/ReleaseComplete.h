#pragma once

struct Main;

// Every piece of content lives the same short life: it waits, it is released when its time has come, and
// one day it is completed. The two flags are kept by the feature, as a rule in this life's save.
struct IReleaseComplete {
  virtual ~IReleaseComplete() = default;

  virtual bool IsReleased() const = 0;
  virtual void SetReleased() = 0;
  virtual bool Requires() const = 0;
  virtual void ReleasedAction() = 0;

  virtual bool IsCompleted() const = 0;
  virtual void SetCompleted() = 0;
  virtual bool CompleteCondition() const = 0;
  virtual void CompletedAction() = 0;
};

// Moves one piece of content along when its conditions have come true. Called regularly for all of it, and
// at once after a click or a victory that can change something.
void ApplyReleaseComplete(Main& main, IReleaseComplete& content);
