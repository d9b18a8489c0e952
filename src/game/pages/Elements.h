#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;

// The parts of the user interface: main tabs, the tabs below them and a few sections. Most are released
// during the story, some at the start of every later life. A released tab can still be locked; its tooltip
// then says what unlocks it.
class Elements {
 public:
  explicit Elements(Main& main);
  ~Elements();

  bool IsShown(ElementId kind) const;
  bool CanOpen(ElementId kind) const;  // not locked
  bool IsNew(ElementId kind) const;    // not opened in this life
  void Watch(ElementId kind);          // call it when the player opens the tab

  std::string Label(ElementId kind) const;
  std::shared_ptr<const IPopUpInfo> Info(ElementId kind) const;  // null: no tooltip at the moment

  // An additional condition for showing a released part, set by its feature.
  void SetIsActive(ElementId kind, std::function<bool()> isActive);

 private:
  class Element;

  Element* Find(ElementId kind) const;

  Main& _main;
  const bool _hadDarkRitual;  // when the game was started: the ritual's tab then tells the time since
  std::vector<std::unique_ptr<Element>> _elements;
  std::vector<Element*> _unreleased;
};
