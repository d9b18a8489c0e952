#pragma once

#include <string>

struct Main;
struct SerializableShortcutTemplate;

// All nine shortcut slots at once, kept under a name: one set for the fields, one for the dungeons. There are
// up to nine such sets, numbered from 1; each can stand in a slot itself. What doesn't exist is passed over.
class ShortcutTemplates {
 public:
  static constexpr int MaxCount = 9;

  explicit ShortcutTemplates(Main& main);

  int UsableCount() const;
  const SerializableShortcutTemplate& operator[](int index) const;
  std::string Summary(int index) const;  // what is in it, line by line

  void Load(int index);
  void Register(int index);  // the slots as they are now
  void ChangeName(int index, const std::string& name);

 private:
  bool IsUsable(int index) const { return index >= 1 && index <= UsableCount(); }

  Main& _main;
};
