#pragma once

#include <vector>

struct Main;
class ConditionList;

// The states of a piece of content: it is locked, then released when its requirements are met, and finally
// completed. They are stored in two flags of the save, which must exist as long as this object.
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

// Releases or completes a piece of content if its conditions are met. Called regularly for all content, and
// at once after a click or a victory that can change something.
void ApplyReleaseComplete(Main& main, IReleaseComplete& content);

// Applies this to the content of a feature, in the order in which it was added. Content that can't change any
// more is dropped from the list, which is possible because the flags are never reset while the game runs.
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
