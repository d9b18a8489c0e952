#pragma once

#include <vector>

struct Main;
class ConditionList;

// Every piece of content lives the same short life: it waits, it is released when its time has come, and
// one day it is completed. What it has behind it stands in two flags of a save, as a rule of this life's;
// they must be there as long as the content is.
struct IReleaseComplete {
  IReleaseComplete(bool& released, bool& completed) : _isReleased(released), _isCompleted(completed) {}
  virtual ~IReleaseComplete() = default;

  bool IsReleased() const { return _isReleased; }
  void SetReleased() { _isReleased = true; }
  virtual bool Requires() const = 0;
  virtual void ReleasedAction() = 0;

  bool IsCompleted() const { return _isCompleted; }
  void SetCompleted() { _isCompleted = true; }
  virtual bool CompleteCondition() const { return false; }
  virtual void CompletedAction() {}

 private:
  bool &_isReleased, &_isCompleted;
};

// Moves one piece of content along when its conditions have come true. Called regularly for all of it, and
// at once after a click or a victory that can change something.
void ApplyReleaseComplete(Main& main, IReleaseComplete& content);

// Moves the content of a feature along, in the order in which it was added. Content that has nothing left to
// wait for is dropped: most of a long game has been released for hours, and no flag is taken back while the
// game runs.
class Releases {
 public:
  void Add(IReleaseComplete& content) { _waiting.push_back({&content, false}); }  // it never completes
  void Add(IReleaseComplete& content, const ConditionList& completeConditions);
  void Apply(Main& main);

 private:
  struct Entry {
    IReleaseComplete* content;
    bool canComplete;
    bool IsSettled() const { return content->IsReleased() && (content->IsCompleted() || !canComplete); }
  };
  std::vector<Entry> _waiting;
};
