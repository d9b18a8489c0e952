/*
 * Lets queues run work, instant actions and story steps through one interface. The adapters are
 * built once over the lists in Main and filed in Sloth under their ids. A Queue then looks up the
 * adapter of its current line, asks CanExecute, calls ExecuteOnce, and calls OnAllFinished when
 * the line's count is reached. The adapters hold references to the actions and keep no progress of
 * their own, so the actions must outlive them.
 */
#include "game/sloth/ActionSlothables.h"

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

class LoopAction_Slothable : public ISlothable {
 public:
  LoopAction_Slothable(Main& main, LoopAction& loopAction)
      : _loopAction(loopAction), _processor(main.loopActions->processor) {}

  SlothId Id() const override { return {SlothKind::loopAction, _loopAction.kind.Order}; }
  ExecuteOnceResult ExecuteOnce(float seconds) override {
    // Selected anew before each run, because the processor is shared with the work chosen by hand,
    // and ExecuteOnce isn't told which work is meant.
    _processor.Select(&_loopAction);
    const auto [isFinished, remaining] = _processor.ExecuteOnce(seconds);
    return {isFinished, remaining};
  }
  // The queue calls this once the count of the line is reached, so the work isn't unselected
  // between the runs of a line.
  void OnAllFinished() override { _processor.Unselect(); }

  bool Available() const override { return _loopAction.data.enableSloth && _loopAction.IsActive(); }
  bool CanExecute() const override {
    return Available() && _loopAction.MeetsRestrictions() && _processor.CanExecute(_loopAction);
  }
  // Unlike Available, this ignores enableSloth, so work that queues can't run may still be
  // offered.
  bool IsOffered() const override { return _loopAction.IsActive(); }

  float ProgressItSelf() const override { return static_cast<float>(_loopAction.CurrentProgress()); }
  // The leading :: is needed, since a plain Name would find this member function instead of the
  // text lookup.
  std::string Name() const override { return ::Name(_loopAction.kind); }
  std::string Description() const override { return ::Description(_loopAction.kind); }
  std::string Info() const override { return _loopAction.Description(); }
  void Highlight(Highlights& highlights) const override { _loopAction.Highlight(highlights); }
  std::string ErrorWhenItFailedToAdd() const override {
    return Sentence(DomainSentence::AddSlothFailureMessageLoopAction_Sloth, Name());
  }

 private:
  LoopAction& _loopAction;
  LoopActionProcessor& _processor;
};

class InstantAction_Slothable : public OneTime_Slothable {
 public:
  // The kind is a parameter so that the derived adapter can register the same action under a
  // second id.
  explicit InstantAction_Slothable(InstantAction& action, SlothKindId kind = SlothKind::instantAction)
      : OneTime_Slothable({kind, action.kind.Order}), _action(action) {}

  bool Available() const override { return _action.IsActive(); }
  bool CanExecute() const override { return _action.CanWorkInSloth() && _action.CanClick(); }

  std::string Name() const override { return ::Name(_action.kind); }
  std::string Description() const override { return ::Description(_action.kind); }
  std::string Info() const override { return _action.Description(); }
  void Highlight(Highlights& highlights) const override { _action.Highlight(highlights); }

 protected:
  bool ExecuteUniqueAction() override {
    _action.ExecuteClick();
    return true;
  }

  InstantAction& _action;
};

class InstantActionUseAll_Slothable : public InstantAction_Slothable {
 public:
  // Same index as the plain form, but another kind. NewCell gives such a line a count of 1, so one
  // finished run completes it.
  explicit InstantActionUseAll_Slothable(InstantAction& action)
      : InstantAction_Slothable(action, SlothKind::instantActionUseAll) {}

  std::string Name() const override {
    return Sentence(DomainSentence::A_brakets_B, InstantAction_Slothable::Name(),
                    ::Name(OtherId(OtherKind::UseAll)));
  }

 protected:
  bool ExecuteUniqueAction() override {
    _action.UseAll();
    return true;
  }
};

// Repeats a story step that the player has done by hand in an earlier life.
class UpgradeAction_Slothable : public OneTime_Slothable {
 public:
  UpgradeAction_Slothable(Main& main, UpgradeAction& action)
      : OneTime_Slothable(IdOf(action.Kind())), _main(main), _action(action) {}

  bool Available() const override { return _action.CanAutomate(); }
  bool CanExecute() const override { return Available() && _action.Interactable(); }
  bool IsOffered() const override { return _action.IsActive(); }
  bool IsDone() const override { return _action.IsCompleted() && _action.ClearNum() > 0; }
  bool IsDoneForGood() const override {
    // With a MaxClearNum of 3, two clears are not enough and three are. Without
    // ToInheritPreviousLoop no number of clears is.
    return _action.data.ToInheritPreviousLoop && _action.ClearNum() >= _action.data.MaxClearNum;
  }
  // Queue::CanExecute therefore refuses story steps unless the player is here.
  bool CanWorkInOffline() const override { return false; }
  SlothId NextReservedId() const override {
    const UpgradeId next = _action.data.nextResearvedIdOnSloth;
    // An empty SlothId tells Queue::ReplaceByReserved that there is no successor, and the queue
    // then moves on in the ordinary way.
    return next == UpgradeId() ? SlothId() : IdOf(next);
  }

  std::string Name() const override { return _action.Name(); }
  std::string Description() const override { return _action.Description(); }
  std::string Info() const override { return _action.Summary(); }
  void Highlight(Highlights& highlights) const override { _action.Highlight(highlights); }
  std::string ErrorWhenItFailedToAdd() const override {
    return Sentence(_action.IsOnceForAllLives() ? DomainSentence::AddSlothFailureMessageDefault_Sloth
                                                : DomainSentence::AddSlothFailureMessageRequiresClear_Sloth,
                    Name());
  }

 protected:
  bool ExecuteUniqueAction() override {
    _action.OnClick();
    // Releases the next step at once, since it may take over this line of the queue.
    if (UpgradeAction* next = _main.upgradeActions->Get(_action.data.nextResearvedIdOnSloth))
      ApplyReleaseComplete(_main, *next);
    return !_action.ShouldContinueOnSloth();
  }

 private:
  // Uses the upgrade's Order as the index, as SlothIdOf does. The two must agree, or lines would
  // not find their adapter.
  static SlothId IdOf(UpgradeId upgrade) { return {SlothKind::upgradeAction, upgrade.Order}; }

  Main& _main;
  UpgradeAction& _action;
};

}  // namespace

// The lists must be filled before this call, since actions added later get no adapter. The order
// of adding doesn't matter, because Sloth files the adapters by id.
void AddActionSlothables(Main& main, Sloth& sloth) {
  for (LoopAction& action : main.loopActions->List())
    sloth.Add(std::make_unique<LoopAction_Slothable>(main, action));
  for (InstantAction& action : main.instantActions->List()) {
    sloth.Add(std::make_unique<InstantAction_Slothable>(action));
    sloth.Add(std::make_unique<InstantActionUseAll_Slothable>(action));
  }
  for (UpgradeAction* action : main.upgradeActions->List())
    sloth.Add(std::make_unique<UpgradeAction_Slothable>(main, *action));
}
