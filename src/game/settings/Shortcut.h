#pragma once

#include <optional>
#include <string>

#include "game/dealings/Dealing.h"
#include "game/save/ShortcutSave.h"

class Highlights;

// The shortcut id of an action, dungeon, routine ...: a LoopId's has the kind `loop`. Empty: it can't be in a
// slot.
std::optional<ShortcutId> ShortcutTo(AnyId thing);

// Something that a shortcut slot can hold and do. Each feature registers its own while the game is made:
// main.shortcuts->Add(std::make_unique<...>(...)).
struct IShortcut {
  virtual ~IShortcut() = default;

  virtual ShortcutId Id() const = 0;
  virtual std::string Name() const = 0;
  virtual std::string Description() const = 0;
  virtual std::string Info() const { return {}; }

  virtual bool Available() const { return true; }                // when it becomes false, it leaves the slots
  virtual bool IsForSlots() const { return true; }               // false: it will never be available
  virtual bool CanClick() const { return true; }                 // never while it isn't available
  virtual Obstacle WhyNot() const { return {Obstacle::Other}; }  // only called when not CanClick
  virtual void OnClick() = 0;                                    // only called when CanClick
  virtual void UseAll() {}                                       // the key A over its slot
  virtual void Highlight(Highlights& /*highlights*/) const {}    // what it would give and take
  // The same as WhyNot, as a sentence.
  virtual std::string Reason(const Main& main) const { return ReasonOf(main, WhyNot()); }
};
