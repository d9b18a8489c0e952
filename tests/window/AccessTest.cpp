// Accessibility: every button has a name for screen readers, and can be reached by keyboard.
#include <gtest/gtest.h>

#include <QAccessible>
#include <QQuickItem>
#include <QTest>

#include <optional>
#include <set>

#include "game/actions/LoopActions.h"
#include "game/Main.h"
#include "game/pages/Pages.h"
#include "game/settings/LowCpuMode.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/TutorialKind.h"
#include "support/Folders.h"
#include "support/window/Tour.h"
#include "ui/model/Screen.h"
#include "ui/window/GameView.h"
#include "ui/window/PageTable.h"
#include "ui/window/Window.h"

namespace {

bool IsButton(const QQuickItem* item) { return item->inherits("QQuickAbstractButton"); }

// The accessible name, or else the button's text.
QString NameOf(QQuickItem* item) {
  QAccessibleInterface* const heard = QAccessible::queryAccessibleInterface(item);
  QString name = heard ? heard->text(QAccessible::Name) : QString();
  if (name.isEmpty() && IsButton(item)) name = item->property("text").toString();
  return name.simplified();
}

bool IsTab(const QQuickItem* item) { return IsButton(item) && item->property("current").isValid(); }

QQuickItem* ListOf(QQuickItem* item) {
  while (item && !item->inherits("QQuickItemView")) item = item->parentItem();
  return item;
}

QString TextsIn(QQuickItem* list) {
  QString all;
  Visit(list, [&](QQuickItem* item) {
    if (IsButton(item)) all += item->property("text").toString() + '\n';
    return true;
  });
  return all;
}

// Moves through the window by keyboard, and records the names of all items that get the focus.
class Walker {
 public:
  explicit Walker(Player& player) : _player(player), _view(player.view) {}

  // Expects that every control on the page has a name and can be reached.
  void Explore(QQuickItem* page, const std::string& where) {
    _page = page;
    _where = where;
    const auto controls = Shown(page, [](const QQuickItem* item) {
      const bool isForPointers = item->objectName() == "turn";  // the focus scrolls too
      return IsControl(item) && !isForPointers;
    });
    GoRound();
    for (const auto& control : controls) {
      if (!control || !control->isEnabled()) continue;
      const QString name = NameOf(control);
      const QString text = IsButton(control) ? control->property("text").toString() : QString();
      EXPECT_FALSE(name.isEmpty()) << where << ": a control without a name, "
                                   << control->metaObject()->className();
      // A row may pass the focus on to a button in it.
      EXPECT_TRUE(Knows(name) || (!text.isEmpty() && Knows(text)))
          << where << ": no key leads to \"" << name.toStdString() << '"';
    }
  }

 private:
  // By the Tab key, and with the arrows through each list and each row of tabs
  void GoRound() {
    Press(Qt::Key_Tab);
    const QPointer<QQuickItem> first = Here();
    for (int stops = 0; stops == 0 || (stops < 300 && Here() != first); ++stops) {
      if (IsTab(Here())) {
        GoOn(Qt::Key_Left);
        GoOn(Qt::Key_Right);
      }
      QQuickItem* const list = ListOf(Here());
      if (list && _lists.insert(TextsIn(list) + WhereIn(list)).second) {
        GoOn(Qt::Key_Up);
        GoOn(Qt::Key_Down);
        if (GoOn(Qt::Key_Right)) GoOn(Qt::Key_Up);  // the rows have several buttons
        GoOn(Qt::Key_Up);                           // the first row has all that the others may have
      }
      Press(Qt::Key_Tab);
    }
  }

  bool Knows(const QString& name) const {
    return std::ranges::any_of(_names, [&](const QString& known) { return known.contains(name); });
  }

  QQuickItem* Here() const { return _view.activeFocusItem(); }

  // Presses the key until the focus no longer moves. Returns false if it never moved.
  bool GoOn(Qt::Key key) {
    const QQuickItem *const start = Here(), *before = nullptr;
    for (int steps = 0; Here() != before && steps < 1000; ++steps) {
      before = Here();
      Press(key);
    }
    return Here() != start;
  }

  // The position in the row, because each of its buttons can have the focus.
  QString WhereIn(QQuickItem* list) const { return QString::number(Here()->mapToItem(list, QPointF()).x()); }

  void Press(Qt::Key key) {
    QTest::keyClick(&_view, key);
    // A row that has gone passes the focus on with the next frame.
    if (Here() && NameOf(Here()).isEmpty()) _player.Look();
    QQuickItem* const here = Here();
    if (!here) return ADD_FAILURE() << _where << ": nothing has the focus", void();
    const QString name = NameOf(here);
    _names.insert(name);
    EXPECT_FALSE(name.contains('<')) << _where << ": \"" << name.toStdString()
                                     << "\" is read out with its tags";
    EXPECT_FALSE(name.isEmpty()) << _where << ": the focus is on something without a name, "
                                 << here->metaObject()->className() << " \""
                                 << here->objectName().toStdString() << '"';
    EXPECT_TRUE(_page->isAncestorOf(here))
        << _where << ": the focus has gone astray to " << name.toStdString();
    const QPoint middle = here->mapToScene({here->width() / 2, here->height() / 2}).toPoint();
    EXPECT_TRUE(QRect({}, _view.size()).contains(middle))
        << _where << ": \"" << name.toStdString() << "\" has the focus out of sight";
  }

  Player& _player;
  QQuickView& _view;
  QQuickItem* _page = nullptr;
  std::string _where;
  std::set<QString> _names;
  std::set<QString> _lists;  // those explored already, by their contents and the focused button
};

}  // namespace

TEST(Access, EverythingCanBeReachedByKeyboardLong) {
  for (const bool isPhone : {false, true}) {
    Tour tour({LanguageKind::japanese, isPhone});
    Walker walker(tour.player);
    const auto walk = [&, last = std::string()](const std::string& where) mutable {
      if (std::exchange(last, where) == where) return;  // further down the same page
      const bool isOverlayPage = tour.player.Sees("closeOverlayPage");
      walker.Explore(
          isOverlayPage ? tour.player.Find("closeOverlayPage")->parentItem() : tour.player.view.contentItem(),
          where);
    };
    tour.Pages(walk);
    tour.Insides(walk);
    tour.OverlayPages(walk);
  }
}

// What the pointer explains in the large layout, the keyboard focus explains too, and a finger in the phone
// layout: by a tap, or by resting on what acts at once.
class Explainer {
 public:
  Explainer(Player& player, bool isPhone) : _player(player), _isPhone(isPhone) {}

  // Tries everything that is in sight.
  void Look(const std::string& where, std::set<QString>& explained) {
    for (const auto& thing : Shown(_view.contentItem(), IsControl)) {
      if (!thing || !thing->isEnabled()) continue;
      // Other pages have things of the same name, and so does the field in a row.
      const QObject* const screen = thing->property("screen").value<QObject*>();
      const QString name = (screen ? screen->metaObject()->className() : "") + ('/' + NameOf(thing)) + '/' +
                           thing->property("part").toString();
      std::optional<QPoint> at = _seen.contains(name) ? std::nullopt : FreePlace(thing);
      if (at && _isPhone) {  // what was shown before may have covered or moved it
        _popUp.SetActiveFalse();
        _player.Look();
        at = thing ? FreePlace(Explaining(thing)) : std::nullopt;
      }
      if (!at) continue;
      _seen.insert(name);
      if (_isPhone) {
        EXPECT_TRUE(!explained.contains(name) || FingerTells(Explaining(thing), *at) ||
                    FingerTells(Explaining(thing), *at))  // the first tap may have stopped a moving list
            << where << ": \"" << name.toStdString() << "\" tells nothing to a finger";
      } else if (PointerTells(thing, *at)) {
        explained.insert(name);
        EXPECT_TRUE(FocusTells(thing))
            << where << ": \"" << name.toStdString() << "\" tells nothing without a mouse";
      }
    }
  }

 private:
  // Where the thing itself would be hit, not another one above it.
  std::optional<QPoint> FreePlace(QQuickItem* thing) const {
    for (const double x : {0.5, 0.25, 0.75, 0.1, 0.9}) {
      for (const double y : {0.5, 0.2, 0.8}) {
        const QPoint at = thing->mapToScene({thing->width() * x, thing->height() * y}).toPoint();
        if (QRect({}, _view.size()).contains(at) && TopControl(_view.contentItem(), at) == thing) return at;
      }
    }
    return std::nullopt;
  }

  bool PointerTells(const QPointer<QQuickItem>& thing, QPoint at) {
    QTest::mouseMove(&_view, {1, 1});
    _popUp.SetActiveFalse();
    QTest::mouseMove(&_view, at);
    const bool tells = _popUp.Shown() && thing;
    QTest::mouseMove(&_view, {1, 1});
    return tells;
  }
  bool FocusTells(QQuickItem* thing) {
    const auto parts = Shown(thing, IsControl);  // a row may pass the focus on to a button in it
    return std::ranges::any_of(parts, [&](const auto& part) {
      _popUp.SetActiveFalse();
      if (part) part->forceActiveFocus(Qt::TabFocusReason);
      return _popUp.Shown() != nullptr;
    });
  }
  // What has no part of its own in a row is explained by the row.
  static QQuickItem* Explaining(QQuickItem* thing) {
    for (QQuickItem* row = thing->parentItem(); row && thing->property("part").toInt() == 0;
         row = row->parentItem()) {
      if (IsButton(row)) thing = row;
    }
    return thing;
  }
  static bool ActsAtOnce(const QQuickItem* thing) {
    auto* const screen = qobject_cast<Touchable*>(thing->property("screen").value<QObject*>());
    if (thing->property("section").isValid()) return false;  // a HelpMark
    return screen && screen->ActsAtOnce({thing->property("rowId").toInt(), thing->property("part").toInt()});
  }
  bool FingerTells(QQuickItem* thing, QPoint at) {
    Pages& pages = *_player.game().pages;
    const bool wasOpen = pages.Shown();
    _player.window->view.ForgetPresses();
    QTest::touchEvent(&_view, _player.finger.get()).press(0, at);
    if (ActsAtOnce(thing)) QTest::qWait(450);
    const bool tellsAtRest = _popUp.Shown();
    QTest::touchEvent(&_view, _player.finger.get()).release(0, at);
    const bool opensHelp = pages.Shown() && !wasOpen;
    const bool tells = tellsAtRest || _popUp.Shown() || opensHelp;
    if (opensHelp) pages.Close();
    dynamic_cast<GameView&>(*_player.window->CurrentView()).unselect();
    return tells;
  }

  Player& _player;
  const bool _isPhone;
  QQuickView& _view = _player.view;
  PopUpCtrl& _popUp = _player.game().popUp;
  std::set<QString> _seen;
};

TEST(Access, WhatThePointerExplainsTheFocusAndAFingerExplainTooLong) {
  std::set<QString> explained;
  for (const bool isPhone : {false, true}) {
    Tour tour({LanguageKind::japanese, isPhone});
    Explainer explainer(tour.player, isPhone);
    const auto look = [&](const std::string& where) { explainer.Look(where, explained); };
    tour.Pages(look);
    tour.Insides(look);
    tour.OverlayPages(look);
    EXPECT_GT(explained.size(), 100u);
  }
}

TEST(Access, ANewGameCanBeStartedByKeyboard) {
  Player player;
  player.Key(Qt::Key_Escape);  // declines the phone layout
  while (player.view.activeFocusItem()->objectName() != "start1") player.Key(Qt::Key_Tab);
  player.Key(Qt::Key_Return);
  player.Key(Qt::Key_Return);  // yes
  player.Wait(2.8);
  player.Key(Qt::Key_Return);  // leaves the cover page
  QPointer<QQuickItem> last;
  for (int page = 0; page < 3; ++page) {
    player.Wait(1.3);
    QQuickItem* const here = player.view.activeFocusItem();
    EXPECT_NE(here, last) << "screen readers say nothing when the same item gets the focus again";
    EXPECT_EQ(NameOf(here), player.Find("introText")->property("text").toString().simplified());
    last = here;
    player.Key(Qt::Key_Space);
  }
  EXPECT_TRUE(player.Sees(Text(TutorialKind::introduction_instant)));
  player.Key(Qt::Key_Return);
  EXPECT_FALSE(player.Sees("confirm"));
}

TEST(Access, AQuestionIsReadOutWithItsWarning) {
  Player player;
  player.StartLife();
  player.game().windows.CreateDefault([] {}, "Sell it?\nThe <b>last</b> \"cow\" & the barn.", "Yes");
  player.Wait(0.1);
  EXPECT_EQ(NameOf(player.Find("confirm")->parentItem()->parentItem()->parentItem()),
            "Sell it? The last \"cow\" & the barn.");
}

// A screen reader says the name of what has the focus again whenever it changes.
TEST(Access, FiguresThatRunAreReadOutOnceAndAreRightTheNextTime) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-08.txt");
  player.Click(MainTab(ElementKind::main));
  (*player.game().loopActions)[LoopKind::farmwork]->ExecuteClick();
  player.Wait(0.3);
  QQuickItem* const work = player.Find("activity");
  const auto elsewhere = [&] {
    player.Find("openLog")->forceActiveFocus(Qt::TabFocusReason);
    player.Wait(0.2);
    return NameOf(work);
  };
  const QString before = elsewhere();
  work->forceActiveFocus(Qt::TabFocusReason);
  player.Wait(0.7);
  EXPECT_EQ(NameOf(work), before);
  EXPECT_NE(elsewhere(), before);
}

TEST(Access, EscapeClosesOverlayPagesAndWindows) {
  Player player;
  player.StartLife();
  Main& game = player.game();
  for (const auto& [page, entry] : OverlayPages()) {
    game.pages->Open(page);
    player.Wait(0.1);
    player.Key(Qt::Key_Escape);
    EXPECT_FALSE(game.pages->Shown()) << entry.name;
  }
  game.windows.CreateDefault([] { ADD_FAILURE() << "Nobody said yes"; }, "Go on?", "Yes");
  game.windows.CreateInputField([](const std::string&) { ADD_FAILURE() << "Nobody said yes"; }, "A name?",
                                "Yes");
  game.windows.ShowFitting("Rain.");
  player.Wait(0.1);
  for (int open = 3; open > 0; --open) {
    EXPECT_EQ(game.windows.Open().size(), open);
    player.Key(Qt::Key_Escape);
  }
  EXPECT_TRUE(game.windows.Open().empty());
  game.lowCpuMode->StartMode();
  player.Wait(0.1);
  player.Key(Qt::Key_L, Qt::ShiftModifier);
  EXPECT_FALSE(game.lowCpuMode->IsOn());
}
