#pragma once

#include <QPointer>
#include <QQuickItem>

#include <filesystem>
#include <functional>
#include <ostream>
#include <string>
#include <vector>

#include "kinds/generated/LanguageKind.h"
#include "support/window/Player.h"

class GameView;

// A combination of language, layout and theme.
struct Edition {
  LanguageKind language;
  bool isPhone;
  bool isDark = false;

  static std::vector<Edition> All(bool byNightToo);
  std::string Name() const;  // "JapaneseOnThePhoneByNight"
  QSize Size() const { return isPhone ? QSize(1520, 784) : QSize(1280, 814); }
  void Choose(Player& player) const;  // takes effect with the next scene
};
inline void PrintTo(const Edition& edition, std::ostream* out) { *out << edition.Name(); }

// Opens every page of the game, for tests that check everything that is shown. The game is in a late state:
// all slots are bought and in use, and numbers are long. Everything that a save can release is released, and
// all pages of PageTable.h are visited, so that new features are covered without further code.
class Tour {
 public:
  using Look = std::function<void(const std::string& where)>;

  // Whether lists of upgrades and actions are complete (2000 rows) or a sample, which is enough for layout
  // tests.
  enum class LongLists { sampled, whole };
  explicit Tour(const Edition& edition, LongLists lists = LongLists::sampled);
  // A tour of a game that was really played, from its save: the pages that are open in it, and a few parts of
  // each long list.
  Tour(const Edition& edition, const std::filesystem::path& save);

  // These call `look` for each state of the window.

  // All pages with all their areas. Longer lists are scrolled part by part.
  void Pages(const Look& look);
  // Parts of pages that a button opens: the party's equipment, a squad and so on.
  void Insides(const Look& look);
  // The large pages over the game: help, statistics and so on.
  void OverlayPages(const Look& look);
  // Presses every button on all pages, and declines the questions that follow.
  void Buttons(const Look& look);
  // The hero's memories after all steps.
  void Memories(const Look& look);

  // All tooltips on the pages and their inner parts: by pointing, in the phone layout by a tap.
  void Tooltips(const Look& look);

  void Open(ElementId page);

  Player player;

 private:
  bool IsInTheSample(int order) const { return _lists == LongLists::whole || order % 12 == 0; }
  GameView& TheGameView();
  void Fight(const std::function<void()>& meanwhile);
  void Areas(const std::string& page, const Look& look);
  void Lists(const std::string& page, const Look& look);
  void Press(QQuickItem& button, const std::string& where, const Look& look);

  const LongLists _lists;
  const bool _wasPlayed = false;
};

// Calls `visit` for the visible item and its descendants. If it returns false, the children are left out.
void Visit(QQuickItem* item, const std::function<bool(QQuickItem*)>& visit);
// The visible items for which `is` returns true. As QPointers, because a test may delete some while it uses
// others.
std::vector<QPointer<QQuickItem>> Shown(QQuickItem* in, const std::function<bool(const QQuickItem*)>& is);

bool IsControl(const QQuickItem* item);  // a button, a text field or a combo box
// The topmost control at this place, or a MouseArea that covers those below it; null if there is none.
QQuickItem* TopControl(QQuickItem* in, QPointF at);

// The title screen and the introduction of a new game.
void TourTheBeginning(Player& player, const Edition& edition, const Tour::Look& look);
