/*
 * Plays the game with random input in a desktop and a phone run, each with a new Player and the
 * same save. Once picks an action and aims it through SomePlace, which searches the item tree anew
 * for whatever is usable at that moment. After each input the test looks at the window, and from
 * time to time it writes the running game to a string, reads it back and writes it again. Every
 * choice comes from the one generator, so the order of draws is part of what makes a run
 * repeatable.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include <map>
#include <random>

#include "engine/Log.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/save/SaveString.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "ui/window/Window.h"

namespace {

using Sorts = std::map<QString, std::vector<const QQuickItem*>>;

// All that can be used, sorted by its name without numbers, so that long lists get no more input than single
// buttons.
void FindControls(const QQuickItem* item, Sorts& sorts) {
  // Returning here leaves out the children too, so nothing inside a hidden or disabled parent is a
  // target.
  if (!item->isVisible() || !item->isEnabled()) return;
  // "habit12" and "habit3" both end up under "habit". A name made only of digits becomes empty and
  // is not listed, though its children still are.
  QString name = item->objectName();
  while (!name.isEmpty() && name.back().isDigit()) name.chop(1);
  if (!name.isEmpty()) sorts[name].push_back(item);
  for (const QQuickItem* child : item->childItems()) FindControls(child, sorts);
}

// Clicks, taps, drags, scrolls and presses keys at random. The same seed does the same.
class RandomInput {
 public:
  RandomInput(Player& player, unsigned seed) : _player(player), _view(player.view), _dice(seed) {}

  void Once() {
    constexpr Qt::KeyboardModifier modifiers[] = {Qt::ShiftModifier, Qt::ControlModifier, Qt::AltModifier};
    constexpr Qt::Key keys[] = {Qt::Key_Escape, Qt::Key_Return, Qt::Key_Space, Qt::Key_Tab,    Qt::Key_Up,
                                Qt::Key_Down,   Qt::Key_Left,   Qt::Key_Right, Qt::Key_Delete, Qt::Key_Home,
                                Qt::Key_End,    Qt::Key_Comma,  Qt::Key_Plus,  Qt::Key_Minus,  Qt::Key_0,
                                Qt::Key_1,      Qt::Key_2,      Qt::Key_A,     Qt::Key_B,      Qt::Key_D,
                                Qt::Key_E,      Qt::Key_F,      Qt::Key_L,     Qt::Key_M,      Qt::Key_O,
                                Qt::Key_P,      Qt::Key_Q,      Qt::Key_R,     Qt::Key_S,      Qt::Key_T,
                                Qt::Key_W,      Qt::Key_X};
    // Seven draws in eight give no modifier, as only a 0 picks one of the three.
    const Qt::KeyboardModifiers with = Draw(8) ? Qt::NoModifier : modifiers[Draw(3)];
    const QPoint at = SomePlace(), to = SomePlace();
    switch (Draw(10)) {
      case 0:
      case 1:
        return QTest::keyClick(&_view, keys[Draw(static_cast<int>(std::size(keys)))], with);
      case 2:
        QTest::mousePress(&_view, Qt::LeftButton, with, at);
        // The move is cut into quarters: from (0, 0) to (100, 40) the pointer passes (25, 10),
        // (50, 20) and (75, 30) before it reaches the end.
        for (int i = 1; i <= 4; ++i) QTest::mouseMove(&_view, at + (to - at) * i / 4);
        return QTest::mouseRelease(&_view, Qt::LeftButton, with, to);
      case 3:
        QTest::touchEvent(&_view, _player.finger.get()).press(0, at);
        QTest::touchEvent(&_view, _player.finger.get()).move(0, to);
        QTest::touchEvent(&_view, _player.finger.get()).release(0, to);
        return;
      case 4:
        for (int i = Draw(60); i > 0; --i) _player.window->Frame(0.25);
        return;
      default:
        QTest::mouseMove(&_view, at);
        return QTest::mouseClick(&_view, Draw(12) ? Qt::LeftButton : Qt::RightButton, with, at);
    }
  }

 private:
  int Draw(int sides) { return static_cast<int>(_dice() % static_cast<unsigned>(sides)); }

  // Draws the name first and then an item of that name, so a single button is as likely as a whole
  // list of fifty rows. With nothing usable the result is the top left corner.
  QPoint SomePlace() {
    Sorts sorts;
    FindControls(_view.contentItem(), sorts);
    if (sorts.empty()) return {};
    const auto& sort = std::next(sorts.begin(), Draw(static_cast<int>(sorts.size())))->second;
    const QQuickItem* const item = sort[static_cast<size_t>(Draw(static_cast<int>(sort.size())))];
    // One to nine tenths of the width, so an item 200 wide is hit between 20 and 180 and never on
    // its edge.
    const QPointF inside(item->width() * (1 + Draw(9)) / 10, item->height() / 2);
    const QPoint place = item->mapToScene(inside).toPoint();
    // An item can be visible and yet lie outside the window, for example when scrolled away.
    return QRect(QPoint(), _view.size()).contains(place) ? place : QPoint();
  }

  Player& _player;
  QQuickView& _view;
  std::mt19937 _dice;
};

}  // namespace

// Besides crashes, a QML warning, a logged error or a save that can't be read back unchanged is a failure.
TEST(RandomInput, LongDoesNoHarm) {
  const auto before = Debug::SetSink([](std::string_view line) { ADD_FAILURE() << line; });
  for (const bool phone : {false, true}) {
    Player player;
    player.Load(SourceFolder() / "tests" / "saves" / "ninth-life.txt", phone);
    // A click may reach the button that quits, which must not end the test.
    player.process->CloseGame = [] {};
    RandomInput input(player, phone);
    // Stops at the first failure, so the trace names the input that caused it. A failure in the
    // desktop run also leaves the phone run without input.
    for (int i = 0; i < 120 && !testing::Test::HasFailure(); ++i) {
      SCOPED_TRACE(i);
      input.Once();
      player.Look();
      const auto* const main = dynamic_cast<Main*>(player.window->loop.Current());
      if (!main) {  // at the start screen
        player.process->LoadScene(SceneKind::Generated, {});
        continue;
      }
      // Saves are compared at inputs 0, 20, 40 and so on up to 100.
      if (i % 20) continue;
      const SaveStringForm plain{.toEncrypt = false, .toCompress = false};
      const std::string saved = ToSaveString(main->SR, main->S, plain);
      SaveDocuments read;
      ASSERT_EQ(FromSaveString(saved, read), "");
      EXPECT_EQ(ToSaveString(*read.saveR, *read.save, plain), saved);
    }
  }
  Debug::SetSink(before);
}
