#pragma once

#include <string>

struct Main;
struct SerializableShortcutTemplate;

// Templates that keep the contents of all nine shortcut slots under a name. There are up to nine, numbered
// from 1; each can be in a slot itself. Calls with the number of a template that can't be used yet do
// nothing.
class ShortcutTemplates {
 public:
  static constexpr int MaxCount = 9;

  explicit ShortcutTemplates(Main& main);

  int UsableCount() const;
  const SerializableShortcutTemplate& operator[](int index) const;
  std::string Summary(int index) const;  // what is in it, line by line

  bool CanLoad(int index) const;  // false for an empty one, which would only clear the slots
  void Load(int index);
  void Register(int index);  // the slots as they are now
  void ChangeName(int index, const std::string& name);

 private:
  bool IsUsable(int index) const { return index >= 1 && index <= UsableCount(); }

  Main& _main;
};
