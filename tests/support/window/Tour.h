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

class Book;

// The book as one player has it.
struct Edition {
  LanguageKind language;
  bool isPhone;
  bool isDark = false;

  static std::vector<Edition> All(bool byNightToo);
  std::string Name() const;  // "JapaneseOnThePhoneByNight"
  QSize Size() const { return isPhone ? QSize(1520, 784) : QSize(1280, 814); }
  void Choose(Player& player) const;  // from the next scene on
};
inline void PrintTo(const Edition& edition, std::ostream* out) { *out << edition.Name(); }

// A tour of the whole game, for tests that look at everything there is. It has been played for months: every
// place that can be bought is bought and taken, and the numbers are long. All that any chapter has to offer
// is on offer, and so is what nobody has thought of yet: whatever a save calls released is released, and
// whatever page has a place in the book is visited.
class Tour {
 public:
  using Look = std::function<void(const std::string& where)>;

  // Two thousand steps look alike but for their words. Tests of the layout take a sample of the long lists;
  // the one that reads every text takes them whole.
  enum class LongLists { sampled, whole };
  explicit Tour(const Edition& edition, LongLists lists = LongLists::sampled);
  // A tour of a game that was really played, from its save: the pages that are open in it, and a few parts of
  // each long list.
  Tour(const Edition& edition, const std::filesystem::path& save);

  // Each page of the book, and there each area. A list that is longer than its place is seen part by part.
  void Pages(const Look& look);
  // What a page shows only when it is asked to: what the party wears, who is in a squad.
  void Insides(const Look& look);
  // What can be laid over the book.
  void Leaves(const Look& look);
  // Whatever can be pressed on any page is pressed. He reads what he is asked, and says no.
  void Buttons(const Look& look);
  // What the hero remembers when he has done everything.
  void Memories(const Look& look);

  // Each thing that has something to tell, in the same places: he points at it, or taps it on the phone.
  void Tooltips(const Look& look);

  void Open(ElementId page);

  Player player;

 private:
  bool IsInTheSample(int order) const { return _lists == LongLists::whole || order % 12 == 0; }
  Book& TheBook();
  void Fight(const std::function<void()>& meanwhile);
  void Areas(const std::string& page, const Look& look);
  void Lists(const std::string& page, const Look& look);
  void Press(QQuickItem& button, const std::string& where, const Look& look);

  const LongLists _lists;
  const bool _wasPlayed = false;
};

// All that is shown in the item, itself included, as far as `visit` wants to go down: false stops there.
void Visit(QQuickItem* item, const std::function<bool(QQuickItem*)>& visit);
// Those of them that are so. Some may be gone when the others have been tried.
std::vector<QPointer<QQuickItem>> Shown(QQuickItem* in, const std::function<bool(const QQuickItem*)>& is);

// The title and the way into a first life, for a player who has just opened the game.
void TourTheBeginning(Player& player, const Edition& edition, const Tour::Look& look);
