#pragma once

#include <string>

#include "game/save/SlothSave.h"

struct Main;

// All three queues at once, kept under a name: one set for the night, one for a new life. There are up to
// ten, numbered from 1. One can stand in a shortcut slot, and in a queue itself: then that queue makes way
// for it.
class SlothTemplates {
 public:
  static constexpr int MaxCount = 10;

  explicit SlothTemplates(Main& main);

  int UsableCount() const;
  const std::string& Name(int index) const { return Get(index).name; }
  bool IsEmpty(int index) const;
  std::string CellsOf(int index, QueueId queue) const;     // line by line
  std::string SwitchesOf(int index, QueueId queue) const;  // does it skip, does it begin anew
  std::string Description(int index) const;                // all of them
  int LastLoaded() const { return _lastLoaded; }           // 0: none in this running game

  void Use(int index);       // the player's click: he is asked first if nothing would be left
  void Load(int index);      // what runs goes on running, with its new first line
  void Register(int index);  // the queues as they are now
  void ChangeName(int index, const std::string& name);

 private:
  bool IsUsable(int index) const { return index >= 1 && index <= UsableCount(); }
  const SerializableSlothTemplate& Get(int index) const;

  Main& _main;
  int _lastLoaded = 0;
};
