#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

#include "game/settings/Shortcut.h"

struct Main;

// Up to nine shortcut slots, numbered from 1. Each holds something that a click or its number does. How many
// can be used depends on a stat. What is in them lasts through all lives.
class Shortcuts {
 public:
  static constexpr int SlotCount = 9;

  explicit Shortcuts(Main& main);
  ~Shortcuts();

  // Registers a shortcut. A later one replaces one with the same id.
  void Add(std::unique_ptr<IShortcut> shortcut);
  IShortcut* Get(const ShortcutId& id) const;  // null: not registered

  // The slots, 1 to 9.
  int UsableSlots() const;
  IShortcut* In(int slot) const;  // null: empty
  std::string SlotName(int slot) const;
  void Click(int slot);
  std::string WhyNot(int slot) const;  // only while it can't be clicked
  // Returns false and leaves the slot as it is if `id` can't be there; a story step must have been done once.
  bool Set(int slot, const ShortcutId& id);
  void Reset(int slot);

  // In the phone layout the player first chooses a slot, and then what to put into it.
  void SelectMode(int slot);
  bool IsSelecting() const { return _selectedSlot.has_value(); }
  void Assign(const ShortcutId& id);

  // Does a shortcut that needn't be in a slot: loads a template of the queues or of the party.
  void Click(const ShortcutId& id);

 private:
  void DropUnavailable();

  Main& _main;
  std::map<ShortcutId, std::unique_ptr<IShortcut>> _shortcuts;
  std::set<ShortcutId> _wereAvailable;  // while in a slot of this running game
  std::optional<int> _selectedSlot;
};
