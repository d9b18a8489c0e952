/*
 * Keeps the open overlay pages as a stack and owns the sections behind the help, the statistics
 * and the news.
 */
#include "game/pages/Pages.h"

#include <algorithm>

#include "game/Main.h"
#include "game/pages/AnnounceSection.h"
#include "game/pages/GeneralSection.h"
#include "game/pages/HelpSection.h"
#include "game/pages/ReadElement.h"
#include "game/pages/StatsSection.h"
#include "game/start/MobileUI.h"
#include "kinds/generated/ElementKind.h"

namespace {

constexpr double SecondsOfAnIntroduction = 10;  // a new player reads the introduction first

// The two layouts have separate flags, so the help counts as unseen again after a change of
// layout.
bool& HelpSeenFlag(Main& main) {
  return IsMobile(main.process) ? main.S.watched_helpSectionMobile : main.S.watched_helpSectionIcon;
}

}  // namespace

Pages::Pages(Main& main) : _main(main), _news(std::make_unique<GeneralSection>(MakeAnnounceSection(main))) {
  main.readContainer->Add(
      ElementKind::other, [this] { return _news->AnyIsNew(); }, ReadContainer::Reason::News);
  // With 4 seconds played the news stay closed; from 10 on, unread ones open at the start.
  if (_news->AnyIsNew() && main.S.allTime >= SecondsOfAnIntroduction) Open(PageKind::news);
}

Pages::~Pages() = default;

void Pages::Open(PageKind page) {
  // A page is in the stack at most once: opening news over [news, help] gives [help, news].
  std::erase(_open, page);
  _open.push_back(page);
  // This also marks the selected entry as read.
  if (page == PageKind::news) _news->SelectNew();
}

void Pages::Close() {
  if (!_open.empty()) _open.pop_back();
}

void Pages::OpenHelp(std::string_view section) {
  // Checked first, so an unknown id opens no page.
  if (!Help().IsValidID(section)) return;
  Help().Select(section);
  Open(PageKind::help);
}

void Pages::OpenHelp(ElementId place) { OpenHelp(HelpSectionOf(place)); }

bool Pages::HasSeenHelp() const { return HelpSeenFlag(_main); }

void Pages::MarkHelpSeen() { HelpSeenFlag(_main) = true; }

GeneralSection& Pages::Help() {
  // The language's columns are chosen here, once, and kept with the section.
  if (!_help) _help = std::make_unique<GeneralSection>(MakeHelpSection(_main));
  return *_help;
}

GeneralSection& Pages::Statistics() {
  if (!_statistics) _statistics = std::make_unique<GeneralSection>(MakeStatsSection(_main));
  return *_statistics;
}
