#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"

class GeneralSection;
struct Main;

// The overlay pages: large pages over the game.
enum class PageKind { help, statistics, news, log, shortcuts, titles, ending, credits };

class Pages {
 public:
  // Opens the news if some are unread.
  explicit Pages(Main& main);
  ~Pages();

  // The topmost page, or null. Several can be open, one over the other.
  const PageKind* Shown() const { return _open.empty() ? nullptr : &_open.back(); }
  void Open(PageKind page);
  void Close();  // the topmost one

  // Opens a section of the help. Does nothing for an unknown id.
  void OpenHelp(std::string_view section);
  // Opens the help at the section about this tab.
  void OpenHelp(ElementId place);
  // Whether the help was ever opened in the current layout.
  bool HasSeenHelp() const;
  void MarkHelpSeen();

  GeneralSection& Help();
  GeneralSection& Statistics();
  GeneralSection& News() { return *_news; }

 private:
  Main& _main;
  std::vector<PageKind> _open;
  std::unique_ptr<GeneralSection> _help, _statistics;  // created when they are first used
  std::unique_ptr<GeneralSection> _news;
};
