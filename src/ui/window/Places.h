#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "kinds/generated/Ids.h"

class Screen;
enum class PageKind;
struct Main;

// Where in the book a screen is found: the ribbon or tab that opens it, and what is in it.
struct Place {
  ElementId element;
  ElementId parent;       // the tab it is under; `nothing` for the ribbons
  const char* icon = "";  // ribbons have one
  const char* page = "";  // its QML file; none if it only has tabs under it
  std::function<std::unique_ptr<Screen>(Main&)> make;
  bool hasCommands = false;  // on the phone a tap on a row brings its buttons; the page's line says so
};

// What is always in sight: the resources beside the page, what goes on, the shortcuts.
struct Fixture {
  const char* name;
  const char* page;
  std::function<std::unique_ptr<Screen>(Main&)> make;
};
const std::vector<Fixture>& Fixtures();

// What is laid over the book when the player asks for it.
const std::map<PageKind, Fixture>& Leaves();

// All of them, in the order in which the tabs stand.
const std::vector<Place>& Places();
