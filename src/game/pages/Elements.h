#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;

// The parts of the book: its ribbons, the tabs under them and a few sections. A new life begins with hardly
// any of them; each appears when the story has come so far, and some are there from the start in every life
// after. A tab that is there may still be locked, and then tells what opens it.
class Elements {
 public:
  explicit Elements(Main& main);
  ~Elements();

  bool IsShown(ElementId kind) const;
  bool CanOpen(ElementId kind) const;  // nothing restricts it (any more)
  bool IsNew(ElementId kind) const;    // never opened in this life, or worth another visit
  void Watch(ElementId kind);          // the player opens it

  std::string Label(ElementId kind) const;
  std::shared_ptr<const IPopUpInfo> Info(ElementId kind) const;  // null if it has nothing to say now

  // Other features may have a say in whether a released part shows: envy hides, advertisements need a phone.
  void SetIsActive(ElementId kind, std::function<bool()> isActive);

 private:
  class Element;

  Element* Find(ElementId kind) const;

  Main& _main;
  std::vector<std::unique_ptr<Element>> _elements;
};
