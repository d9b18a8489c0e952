// The first twenty minutes of a new game, played from the title screen by keyboard only and by finger only.
// The players go by what is on the screen: which rows can be clicked, and what their tooltips say.

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include <algorithm>
#include <map>
#include <numeric>

#include "game/Main.h"
#include "game/save/Save.h"
#include "support/window/Player.h"
#include "support/window/Tour.h"
#include "ui/window/Window.h"

namespace {

constexpr double Minute = 60;
constexpr auto NewGame = "start1";
// Both tests compare this with StepsDone(), a sum over counters, so a step done twice counts
// twice.
constexpr int UsualSteps = 40;  // in twenty minutes

// Plays by one strategy and leaves the input to the subclasses. In a turn LeaveMessage() clears
// the screen, then Press() acts on a row, and Explain() fetches a tooltip when a blocked step has
// to be understood. Rows are held as QPointers, because a press, or even a look at a tooltip, lets
// the game run and may destroy them.
class Beginner {
 public:
  explicit Beginner(QSize size) : player(size) {}
  virtual ~Beginner() = default;

  void PlayFor(double seconds) {
    // Twenty minutes are 1200 seconds and thus 200 turns. The time that the presses themselves
    // take isn't subtracted.
    for (; seconds > 0; seconds -= Turn) {
      TakeTurn();
      player.Wait(Turn);
    }
  }
  int StepsDone() {
    const auto& done = player.game().SR.clearNum_upgrade;
    return std::accumulate(done.begin(), done.end(), 0);
  }

  Player player;

 protected:
  using Row = QPointer<QQuickItem>;

  virtual void Press(QQuickItem* thing) = 0;       // a click
  virtual QString Explain(QQuickItem* thing) = 0;  // its tooltip
  virtual bool LeaveMessage() = 0;                 // false if there is none

  bool Has(const char* objectName) {
    return !Shown(player.view.contentItem(), [=](const QQuickItem* item) {
              return item->objectName() == objectName;
            }).empty();
  }
  // The words of the tooltip, line by line.
  QString Tip() {
    QString words;
    if (!Has("tooltip")) return words;
    Visit(player.Find("tooltip"), [&](const QQuickItem* item) {
      // The line break keeps neighbouring texts apart, since WorkFor() searches the result for the
      // names of rows.
      if (item->inherits("QQuickText")) words += item->property("text").toString() + '\n';
      return true;
    });
    return words;
  }

 private:
  static constexpr double Turn = 6;  // seconds

  // Climbs to the nearest ancestor with a "rows" property and names the list by that ancestor's
  // icon, such as "upgrade". A row outside such a list gets an empty name.
  static QString ListOf(const QQuickItem* row) {
    while (row && !row->property("rows").isValid()) row = row->parentItem();
    return row ? row->property("icon").toString() : QString();
  }
  // From the top, as one reads.
  std::vector<Row> Rows(const QString& list = {}) {
    std::vector<Row> rows = Shown(player.view.contentItem(), [&](const QQuickItem* item) {
      return item->isEnabled() && item->property("obstacle").isValid() && item->property("rowId").isValid() &&
             (list.isEmpty() || ListOf(item) == list);
    });
    std::ranges::stable_sort(rows, {}, [](const Row& row) { return row->mapToScene({}).y(); });
    return rows;
  }
  static QString Name(const QQuickItem* row) { return row->property("text").toString(); }
  static bool Is(const QQuickItem* row, const char* state) { return row->property(state).toBool(); }

  // Takes the first of these that is possible: the topmost step that isn't blocked, work towards a
  // blocked step, or the least used action. It presses one row at most.
  void TakeTurn() {
    // Leaving one message may bring up the next, hence the loop. The 21st in a row fails the test,
    // but ends only this turn, as ASSERT returns from the function it stands in.
    for (int messages = 0; LeaveMessage(); ++messages) ASSERT_LT(messages, 20) << "a message that stays";
    const std::vector<Row> steps = Rows("upgrade");
    for (const Row& step : steps) {
      if (!Is(step, "blocked")) return Press(step);
    }
    for (const Row& step : steps) {
      // To read a tooltip WorkFor() moves the focus or taps, so later steps in this copy may be
      // gone by now.
      if (step && WorkFor(step, 0)) return;
    }
    // Otherwise tries what is new, or what was done least.
    const bool isBusy = Has("running");
    // A fresh row gets -1 and so comes before one that was merely never tried, which has 0. Among
    // equals min_element takes the first, and the instant actions stand before the loops.
    const auto times = [&](const Row& row) { return Is(row, "fresh") ? -1 : _done[Name(row)]; };
    std::vector<Row> others = Rows("instant");
    if (!isBusy) std::ranges::copy(Rows("loop"), std::back_inserter(others));
    std::erase_if(others, [](const Row& row) { return !row || Is(row, "blocked") || Is(row, "waiting"); });
    if (others.empty()) return;
    const Row& next = *std::ranges::min_element(others, {}, times);
    // Counted before the press, because the press may remove the row and its name with it.
    ++_done[Name(next)];
    Press(next);
  }

  // Does what the tooltip names as the way to get what is missing.
  bool WorkFor(QQuickItem* thing, int depth) {
    const QString words = Explain(thing), heading = Text(Word("whereToGetMore"));
    // Everything after the first heading counts. If "Sell weed" stands there, the row with that
    // name is a way. Without the heading there are no ways to search.
    const QString ways = words.contains(heading) ? words.section(heading, 1) : QString();
    for (const Row& row : Rows()) {
      if (!row || row == thing || !ways.contains(Name(row))) continue;
      // This way is being followed already, so the turn is spent by waiting for it.
      if (Is(row, "running")) return true;
      if (Is(row, "blocked") || Is(row, "waiting")) {
        // A blocked way is followed through its own tooltip, down to depth 3. The limit also ends
        // the search when two rows name each other.
        if (depth < 3 && WorkFor(row, depth + 1)) return true;
        continue;
      }
      Press(row);
      return true;
    }
    return false;
  }

  std::map<QString, int> _done;
};

class Typist : public Beginner {
 public:
  Typist() : Beginner({1280, 814}) {}

  // Public here, though protected in Beginner: the test itself presses the buttons of the title
  // screen before PlayFor() begins.
  void Press(QQuickItem* thing) override {
    GoTo(thing);
    player.Key(Qt::Key_Return);
  }

 private:
  QQuickItem* Here() { return player.view.activeFocusItem(); }
  // Needs an item with focus. GoTo() asks only once the focus is on the goal, which isn't null
  // there.
  bool IsRinged() { return Here()->property("visualFocus").toBool(); }
  // By the Tab key from list to list, and by the arrows in a list.
  void GoTo(QQuickItem* thing) {
    const QPointer<QQuickItem> goal = thing;
    const auto list = [](QQuickItem* item) {
      while (item && !item->inherits("QQuickItemView")) item = item->parentItem();
      return item;
    };
    // Focus without the ring isn't enough for Return. If a row in a list has only the focus, the
    // heights below are equal, so Up is pressed, and a later Down can come back with the ring. The
    // loop also ends when the goal is destroyed.
    for (int keys = 0; goal && !(Here() == goal && IsRinged()); ++keys) {
      ASSERT_LT(keys, 100) << "no key leads to " << goal->property("text").toString().toStdString();
      if (!Here() || !list(goal) || list(Here()) != list(goal)) {
        player.Key(Qt::Key_Tab);
      } else {
        player.Key(Here()->mapToScene({}).y() < goal->mapToScene({}).y() ? Qt::Key_Down : Qt::Key_Up);
      }
    }
  }
  QString Explain(QQuickItem* thing) override {
    GoTo(thing);
    return Tip();
  }
  bool LeaveMessage() override {
    if (Has("closeOverlayPage")) return player.Key(Qt::Key_Escape), true;
    const bool isThere = Has("confirm") || Has("continueStory");
    if (isThere) player.Key(Qt::Key_Return);
    return isThere;
  }
};

class Tapper : public Beginner {
 public:
  Tapper() : Beginner({1280, 661}) {}

  void Press(QQuickItem* thing) override {
    const QPointer<QQuickItem> row = thing;
    // The first tap selects the row, and the command button then acts on it. A row that is
    // selected already isn't tapped again.
    if (!IsSelected(row)) Tap(row);
    if (Has("command0")) player.Tap("command0");
  }

 private:
  static bool IsSelected(const QQuickItem* row) { return row && row->property("selected").toBool(); }
  void Tap(const QPointer<QQuickItem>& thing) {
    if (!IsSelected(thing) && Has("tooltip")) player.Tap("pageTitle");  // it may be in the way
    // The tap on the title may have destroyed the thing.
    if (!thing) return;
    SwipeTo(thing);
    const QPoint at = thing->mapToScene({thing->width() / 2, thing->height() / 2}).toPoint();
    player.window->view.ForgetPresses();
    QTest::touchEvent(&player.view, player.finger.get()).press(0, at);
    QTest::touchEvent(&player.view, player.finger.get()).release(0, at);
    player.Look();
  }
  // Scrolls the list until the row is in sight, clear of the buttons at the bottom.
  void SwipeTo(QQuickItem* thing) {
    const auto place = [&] { return thing->mapToScene({thing->width() / 2, thing->height() / 2}).toPoint(); };
    const int top = 190, bottom = player.view.height() - 40;
    for (int swipes = 0; swipes < 10 && (place().y() < top || place().y() > bottom); ++swipes) {
      // In a window 661 high, heights from 190 to 621 are in sight. A row above them is brought
      // down by a swipe that starts at 250, one below them is brought up by a swipe from 561.
      const int way = place().y() < top ? 200 : -200;
      player.Swipe({place().x(), way > 0 ? top + 60 : bottom - 60}, {0, way});
    }
  }
  QString Explain(QQuickItem* thing) override {
    if (!IsSelected(thing)) Tap(thing);
    return Tip();
  }
  bool LeaveMessage() override {
    for (const char* button : {"closeOverlayPage", "confirm", "continueStory"}) {
      if (Has(button)) return player.Tap(button), true;
    }
    return false;
  }
};

}  // namespace

TEST(FirstMinutes, CanBePlayedByKeyboardLong) {
  Typist typist;
  Player& player = typist.player;
  typist.Press(player.Find("layout"));
  player.Wait(0.5);
  player.Key(Qt::Key_Return);  // confirms the large layout
  player.Wait(1);
  typist.Press(player.Find(NewGame));
  player.Wait(2);
  typist.PlayFor(20 * Minute);
  EXPECT_GE(typist.StepsDone(), UsualSteps);
}

TEST(FirstMinutes, CanBePlayedByFingerLong) {
  Tapper tapper;
  Player& player = tapper.player;
  player.Tap(NewGame);
  player.Wait(2);
  tapper.PlayFor(20 * Minute);
  EXPECT_GE(tapper.StepsDone(), UsualSteps);
}
