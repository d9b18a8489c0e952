#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"

class GeneralSection;
struct Main;

// What can be laid over the book: the help, every number with what it is made of, the news of the game's
// makers, all the story's notes, the kept sets of shortcuts, what people call the hero, an ending's picture,
// the supporters.
enum class PageKind { help, statistics, news, notes, shortcuts, titles, ending, credits };

class Pages {
 public:
  // Unread news lie open when the player comes back.
  explicit Pages(Main& main);
  ~Pages();

  // The one on top, or null. One that is opened while others lie there is laid on them.
  const PageKind* Shown() const { return _open.empty() ? nullptr : &_open.back(); }
  void Open(PageKind page);
  void Close();  // the one on top

  // The help at one of its sections. What names none opens nothing.
  void OpenHelp(std::string_view section);
  // The help at what it says about a part of the book: "Where am I?"
  void OpenHelp(ElementId place);
  // Whether the player has ever pressed the help's button; the phone has a help of its own.
  bool HasSeenHelp() const;
  void MarkHelpSeen();

  GeneralSection& Help();
  GeneralSection& Statistics();
  GeneralSection& News() { return *_news; }

 private:
  Main& _main;
  std::vector<PageKind> _open;
  std::unique_ptr<GeneralSection> _help, _statistics;  // made when somebody looks at them first
  std::unique_ptr<GeneralSection> _news;
};
