#pragma once

#include <QPointer>
#include <QQuickItem>

#include <functional>
#include <string>
#include <vector>

#include "kinds/LanguageKind.h"
#include "Player.h"

class Book;

// A tour of the whole game, for tests that look at everything there is. All that any chapter has to offer is
// on offer, and so is what nobody has thought of yet: whatever a save calls released is released, and
// whatever page has a place in the book is visited. With QUELLMAR_PICTURES set, it leaves a picture of each
// page.
class Tour {
 public:
  using Look = std::function<void(const std::string& where)>;

  Tour(LanguageKind language, bool isPhone);
  static QSize SizeOf(bool isPhone) { return isPhone ? QSize(1520, 784) : QSize(1280, 814); }

  // Each page of the book, and there each area. A list that is longer than its place is seen part by part.
  void Pages(const Look& look);
  // What can be laid over the book.
  void Leaves(const Look& look);
  // Whatever can be pressed on any page is pressed. He reads what he is asked, and says no.
  void Buttons(const Look& look);
  // What the hero remembers when he has done everything.
  void Memories(const Look& look);

  Player player;

 private:
  Book& TheBook();
  void Open(ElementId page);
  void Areas(const std::string& page, const Look& look);
  void Lists(const std::string& page, const Look& look);
  void Press(QQuickItem& button, const std::string& where, const Look& look);

  const bool _takesPictures = qEnvironmentVariableIsSet("QUELLMAR_PICTURES");
  int _pictures = 0;
};

// All that is shown in the item, itself included, as far as `visit` wants to go down: false stops there.
void Visit(QQuickItem* item, const std::function<bool(QQuickItem*)>& visit);
// Those of them that are so. Some may be gone when the others have been tried.
std::vector<QPointer<QQuickItem>> Shown(QQuickItem* in, const std::function<bool(const QQuickItem*)>& is);
