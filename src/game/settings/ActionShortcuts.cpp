/*
 * Wraps the hero's clickable actions as IShortcut objects and hands them to main.shortcuts. One
 * template serves instant and loop actions alike, and a class of its own serves upgrade steps,
 * which are available only once they can be automated. A wrapper holds just a reference and passes
 * questions and clicks on to its action, so the actions must outlive the shortcuts.
 */
#include "game/settings/ActionShortcuts.h"

#include <memory>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/settings/Shortcuts.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ShortcutKind.h"

namespace {

// Loop actions and instant actions.
template <class Action, ShortcutKind shortcutKind>
class Shortcut_Action : public IShortcut {
 public:
  explicit Shortcut_Action(Action& action) : _action(action) {}

  // The kind's number becomes the Index of the ShortcutId, which saved slots refer to; a changed
  // Order would point them at another action.
  ShortcutId Id() const override { return {shortcutKind, _action.kind.Order}; }
  std::string Name() const override { return ::Name(_action.kind); }
  std::string Description() const override { return ::Description(_action.kind); }
  std::string Info() const override { return _action.Description(); }
  bool Available() const override { return _action.IsActive(); }
  bool CanClick() const override { return _action.CanClick(); }
  // The action is asked for its reason only while it is active; otherwise the general answer of
  // IShortcut serves.
  Obstacle WhyNot() const override { return _action.IsActive() ? _action.WhyNot() : IShortcut::WhyNot(); }
  void OnClick() override { _action.ExecuteClick(); }
  void UseAll() override {
    // Decided when the template is compiled: an Action type without UseAll takes the base version
    // instead of failing to build.
    if constexpr (requires { _action.UseAll(); }) {
      _action.UseAll();
    } else {
      IShortcut::UseAll();
    }
  }
  void Highlight(Highlights& highlights) const override { _action.Highlight(highlights); }

 private:
  Action& _action;
};
using Shortcut_InstantAction = Shortcut_Action<InstantAction, ShortcutKind::instant>;
using Shortcut_LoopAction = Shortcut_Action<LoopAction, ShortcutKind::loop>;

// Only steps that were taken before: the first time is for the page.
class Shortcut_UpgradeAction : public IShortcut {
 public:
  explicit Shortcut_UpgradeAction(UpgradeAction& step) : _step(step) {}

  ShortcutId Id() const override { return {ShortcutKind::upgrade, _step.Kind().Order}; }
  std::string Name() const override { return _step.Name(); }
  std::string Description() const override { return _step.Description(); }
  std::string Info() const override { return _step.Summary(); }
  bool Available() const override { return _step.CanAutomate(); }
  bool IsForSlots() const override { return !_step.IsOnceForAllLives(); }
  // Both are needed: a step that is Interactable but can't be automated yet must not run from a
  // slot.
  bool CanClick() const override { return _step.CanAutomate() && _step.Interactable(); }
  Obstacle WhyNot() const override { return _step.CanAutomate() ? _step.WhyNot() : IShortcut::WhyNot(); }
  void OnClick() override { _step.OnClick(); }  // without asking: the player chose the slot
  void Highlight(Highlights& highlights) const override { _step.Highlight(highlights); }

 private:
  UpgradeAction& _step;
};

}  // namespace

// main.shortcuts and the three lists must exist before this call.
void AddActionShortcuts(Main& main) {
  for (InstantAction& action : main.instantActions->List())
    main.shortcuts->Add(std::make_unique<Shortcut_InstantAction>(action));
  for (LoopAction& action : main.loopActions->List())
    main.shortcuts->Add(std::make_unique<Shortcut_LoopAction>(action));
  for (UpgradeAction* step : main.upgradeActions->List())
    main.shortcuts->Add(std::make_unique<Shortcut_UpgradeAction>(*step));
}
