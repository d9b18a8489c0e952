#pragma once

#include <string>

#include "game/save/SlothSave.h"

struct Main;

// Templates: saved sets of all three queues, with a name. There are up to ten, numbered from 1. They can be
// loaded from a shortcut slot and also from a queue, which is then replaced itself.
class SlothTemplates {
 public:
  static constexpr int MaxCount = 10;

  explicit SlothTemplates(Main& main);

  int UsableCount() const;
  const std::string& Name(int index) const { return Get(index).name; }
  bool IsEmpty(int index) const;
  std::string CellsOf(int index, QueueId queue) const;     // the names of the lines
  std::string SwitchesOf(int index, QueueId queue) const;  // whether it skips and repeats
  std::string Description(int index) const;                // the lines of all queues
  int LastLoaded() const { return _lastLoaded; }           // 0: none since the game was loaded

  void Use(int index);       // Load, with a question first if the template is empty
  void Load(int index);      // queues that are on stay on
  void Register(int index);  // saves the current queues
  void ChangeName(int index, const std::string& name);

 private:
  bool IsUsable(int index) const { return index >= 1 && index <= UsableCount(); }
  const SerializableSlothTemplate& Get(int index) const;

  Main& _main;
  int _lastLoaded = 0;
};
