#pragma once

#include <optional>
#include <string>

#include "game/save/ShortcutSave.h"

class Highlights;

// The shortcut to something of the game: a LoopId's is of the kind `loop`. None if it has none.
std::optional<ShortcutId> ShortcutTo(AnyId thing);

// A thing that can be done from a shortcut slot. Whoever has such things gives the slots one of these for
// each when the running game is made: main.shortcuts->Add(std::make_unique<...>(...)).
struct IShortcut {
  virtual ~IShortcut() = default;

  virtual ShortcutId Id() const = 0;
  virtual std::string Name() const = 0;
  virtual std::string Description() const = 0;
  virtual std::string Info() const { return {}; }

  virtual bool Available() const { return true; }              // when it becomes false, it leaves the slots
  virtual bool CanClick() const { return true; }               // never while it isn't available
  virtual void OnClick() = 0;                                  // only called when CanClick
  virtual void UseAll() {}                                     // the key A over its slot
  virtual void Highlight(Highlights& /*highlights*/) const {}  // what it would give and take
};
