#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

#include "game/settings/Shortcut.h"

struct Main;

// Nine slots beside the page, numbered 1 to 9: what the player does often is one click or one key away. They
// begin with hardly any; more are earned and bought. What is in them outlasts every life.
class Shortcuts {
 public:
  static constexpr int SlotCount = 9;

  explicit Shortcuts(Main& main);
  ~Shortcuts();

  // Something can be put into a slot; a later one replaces one with the same id.
  void Add(std::unique_ptr<IShortcut> shortcut);
  IShortcut* Get(const ShortcutId& id) const;  // null: nobody offers it, or not yet

  // The slots, 1 to 9.
  int UsableSlots() const;
  IShortcut* In(int slot) const;  // null: empty
  std::string SlotName(int slot) const;
  void Click(int slot);
  void Set(int slot, const ShortcutId& id);
  void Reset(int slot);

  // The phone has no keys: there the player first chooses a slot, and then what to put there.
  void SelectMode(int slot);
  bool IsSelecting() const { return _selectedSlot.has_value(); }
  void Assign(const ShortcutId& id);

  // A thing with a number of its own that isn't in a slot: a template of the queues or of the party.
  void Click(const ShortcutId& id);

 private:
  void DropUnavailable();

  Main& _main;
  std::map<ShortcutId, std::unique_ptr<IShortcut>> _shortcuts;
  std::set<ShortcutId> _wereAvailable;  // while in a slot of this running game
  std::optional<int> _selectedSlot;
};
