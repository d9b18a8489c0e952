#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "kinds/generated/Ids.h"

class Screen;
enum class PageKind;
struct Main;

// A tab, and the page that it opens.
struct TabEntry {
  ElementId element;
  ElementId parent;       // the tab above it; `nothing` for the main tabs
  const char* icon = "";  // only for main tabs
  const char* page = "";  // its QML file; empty if it only has tabs below it
  std::function<std::unique_ptr<Screen>(Main&)> make;
  // In the phone layout, a tap on a row shows its commands, and the page's description says so.
  bool hasCommands = false;
};

// A screen that no tab opens.
struct ScreenEntry {
  const char* name;
  const char* page;
  std::function<std::unique_ptr<Screen>(Main&)> make;
};

// What is there beside every page.
const std::vector<ScreenEntry>& FixedScreens();

// The large pages over the game: help, statistics, news and so on.
const std::map<PageKind, ScreenEntry>& OverlayPages();

// In the order in which they are shown.
const std::vector<TabEntry>& AllTabs();
const TabEntry* FindTab(ElementId element);  // null if it has none
