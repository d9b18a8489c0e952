/*
 * Drives the real window in tests as a person would, with mouse, touch and keys, and reports what
 * can be seen on it. Items are looked up by object name or shown text, and input goes to the
 * middle of the item found, not to the item itself, so whatever lies on top receives it. Game time
 * advances only by the frames that Wait and Look request, and nearly each action ends with Look,
 * so that the next search finds an updated screen. StartLife or Load has to come before anything
 * that needs game().
 */
#include "support/window/Player.h"

#include <gtest/gtest.h>
#include <stdlib.h>

#include <QDir>
#include <QQmlEngine>
#include <QQmlError>
#include <QQuickItem>
#include <QTest>

#include "engine/Files.h"
#include "engine/StoredSettings.h"
#include "game/clock/TimeSources.h"
#include "game/Main.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/save/SaveString.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "ui/window/Window.h"

namespace {

// Without time servers, so that no test uses the network.
std::unique_ptr<Process> NewProcess(const std::filesystem::path& folder) {
  auto process = std::make_unique<Process>(Process::Options{ShippedContent(), folder, {}});
  // A fixed seed gives each test the same random numbers.
  process->random.Seed(0);
  process->getTime =
      std::make_unique<GetTime_Multiple>(process->GetDateTimeNow, std::vector<std::unique_ptr<IGetTime>>());
  ReadContentOnce(*process);
  return process;
}

// Searches the visible items, the topmost first.
template <class Is>
QQuickItem* Search(QQuickItem* item, const Is& is) {
  if (!item->isVisible()) return nullptr;
  QList<QQuickItem*> children = item->childItems();
  // Stable, because siblings with equal z are drawn in their order. Walking backwards then meets
  // the one drawn last first.
  std::stable_sort(children.begin(), children.end(), [](auto* a, auto* b) { return a->z() < b->z(); });
  for (auto child = children.rbegin(); child != children.rend(); ++child) {
    if (QQuickItem* found = Search(*child, is)) return found;
  }
  return is(item) ? item : nullptr;
}

}  // namespace

// The members are initialized in the order of their declaration in the class, not of this list:
// folder, process, window and view each need the one before.
Player::Player(QSize size)
    : process(NewProcess(folder)),
      window(std::make_unique<Window>(*process)),
      view(window->view),
      finger(QTest::createTouchDevice()) {
  const auto complain = [](const QList<QQmlError>& errors) {
    for (const QQmlError& error : errors) ADD_FAILURE() << error.toString().toStdString();
  };
  window->Open();
  complain(view.errors());
  // From here on any QML warning fails the running test; errors from loading were reported just
  // above.
  QObject::connect(view.engine(), &QQmlEngine::warnings, complain);
  view.engine()->setIncubationController(nullptr);  // creates list rows at once, not over several frames
  view.resize(size);
  view.show();
  view.requestActivate();
  EXPECT_TRUE(QTest::qWaitForWindowActive(&view));
  Theme("still", true);
  Wait(0.2);
}

Player::~Player() {
  // The window holds a reference to the process, so it has to go first.
  window = nullptr;
  process = nullptr;
}

void Player::StartLife(bool mobile, const SaveDocuments& from) {
  process->settings->SetInt("isMobile", mobile ? 1 : 2);
  process->LoadScene(SceneKind::Generated, from);
  Wait(1.1);
  // Fetched after LoadScene, because game() returns the scene that is current at the time of the
  // call.
  TutorialContainer& story = *game().tutorials;
  story.Start();
  for (Monologues& pages = story.monologues; pages.Shown(); pages.Continue()) pages.SkipFadeIn();
  while (!game().windows.Open().empty()) game().windows.Confirm(game().windows.Open().back().id);
  Wait(0.1);
}

void Player::Load(const std::filesystem::path& file, bool mobile) {
  SaveDocuments saved;
  // FromSaveString returns a message, which is empty on success.
  EXPECT_EQ(FromSaveString(*ReadFile(file), saved), "") << file;
  StartLife(mobile, saved);
  while (game().pages->Shown()) game().pages->Close();  // the news
  Wait(0.1);
}

// Throws std::bad_cast if the current scene isn't the main one.
Main& Player::game() { return dynamic_cast<Main&>(*window->loop.Current()); }

void Player::Wait(double seconds) {
  // Counts game time, not real time: 0.2 seconds are about ten frames, drawn as fast as possible.
  // Look adds one more.
  for (; seconds > 0; seconds -= 0.02) window->Frame(0.02);
  Look();
}

void Player::Theme(const char* property, const QVariant& value) {
  ThemeOf(*view.engine())->setProperty(property, value);
  Look();
}

void Player::Look() {
  window->Frame(0.02);
  QTest::qWait(0);
  view.grabWindow();  // forces layout and drawing, which the offscreen window doesn't do by itself
  // Emitted by hand for whatever is connected to it; the second qWait then handles the events that
  // this and the drawing have posted.
  emit view.afterAnimating();
  QTest::qWait(0);
}

QQuickItem* Player::Find(const QString& name) {
  QQuickItem* root = view.contentItem();
  // An object name anywhere on the screen wins over a text, which has to match as a whole. If
  // neither exists, the test fails and the result is null.
  QQuickItem* found = Search(root, [&](QQuickItem* item) { return item->objectName() == name; });
  if (!found)
    found = Search(root, [&](QQuickItem* item) { return item->property("text").toString() == name; });
  if (!found) ADD_FAILURE() << "The player sees no \"" << name.toStdString() << '"';
  return found;
}

bool Player::Sees(const QString& name) {
  // Unlike Find, accepts a part of a text and records no failure, so it also serves to check that
  // something is absent.
  return Search(view.contentItem(), [&](QQuickItem* item) {
    return item->objectName() == name || item->property("text").toString().contains(name);
  });
}

QStringList Player::CutOff(const QString& in) {
  QStringList texts;
  // The predicate never accepts an item, which makes Search visit every visible one.
  Search(Find(in), [&](const QQuickItem* item) {
    if (IsCutOff(item)) texts += item->property("text").toString();
    return false;
  });
  return texts;
}

QPoint Player::Middle(const QString& name) {
  const QQuickItem* item = Find(name);
  // The point outside the view keeps the input from hitting something else; Find has already
  // recorded the failure.
  return item ? item->mapToScene(QPointF(item->width() / 2, item->height() / 2)).toPoint() : QPoint(-1, -1);
}

void Player::Click(const QString& name, Qt::MouseButton button, Qt::KeyboardModifiers keys) {
  const QPoint at = Middle(name);  // first, because the tooltip may show the same text
  Hover(name);
  window->view.ForgetPresses();
  QTest::mouseClick(&view, button, keys, at);
  Look();
}

void Player::Tap(const QString& name, int milliseconds) {
  const QPoint at = Middle(name);
  window->view.ForgetPresses();
  // Each touchEvent sends its points at the end of the statement, so press and release arrive as
  // separate events.
  QTest::touchEvent(&view, finger.get()).press(0, at);
  if (milliseconds > 0) QTest::qWait(milliseconds);  // else a busy machine would make it a long press
  QTest::touchEvent(&view, finger.get()).release(0, at);
  Look();
}

void Player::Swipe(QPoint from, QPoint by) {
  QTest::touchEvent(&view, finger.get()).press(0, from);
  for (int i = 1; i <= 8; ++i) {
    // Multiplied before divided, because i / 8 alone would be 0 until the last step. A swipe by 80
    // moves 10 at a time and ends exactly at its target.
    QTest::touchEvent(&view, finger.get()).move(0, from + by * i / 8);
  }
  if (!by.isNull()) QTest::qWait(120);  // so that the list doesn't keep moving
  QTest::touchEvent(&view, finger.get()).release(0, from + by);
  Look();
}

// Holds the button in real time and, unlike Click, doesn't hover first.
void Player::Press(const QString& name, int milliseconds) {
  const QPoint at = Middle(name);
  window->view.ForgetPresses();
  QTest::mousePress(&view, Qt::LeftButton, {}, at);
  QTest::qWait(milliseconds);
  QTest::mouseRelease(&view, Qt::LeftButton, {}, at);
  Look();
}

void Player::Hover(const QString& name) {
  const QPoint at = Middle(name);
  QTest::mouseMove(&view, at + QPoint(10, 0));  // a move and no trembling, so that nothing is held in place
  // Without the detour, a pointer that already rests here wouldn't move at all.
  QTest::mouseMove(&view, at);
  Look();
}

void Player::Wheel(const QString& name, int notches) {
  const QPointF at = Middle(name);
  // Qt counts 120 units of angle for one notch; positive ones turn the wheel away from the user.
  QWheelEvent event(at, view.mapToGlobal(at), {}, {0, notches * 120}, Qt::NoButton, Qt::NoModifier,
                    Qt::NoScrollPhase, false);
  QCoreApplication::sendEvent(&view, &event);
  Look();
}

void Player::Drag(const QString& from, const QString& to) {
  // Both ends are looked up before the press, because dragging may move or cover the items.
  const QPoint start = Middle(from);
  const QPoint end = Middle(to);
  QTest::mousePress(&view, Qt::LeftButton, {}, start);
  for (int i = 1; i <= 8; ++i) QTest::mouseMove(&view, start + (end - start) * i / 8);
  QTest::mouseRelease(&view, Qt::LeftButton, {}, end);
  Look();
}

void Player::Key(Qt::Key key, Qt::KeyboardModifiers keys) {
  window->view.ForgetPresses();
  // Goes to the view, so the item that has the focus receives it.
  QTest::keyClick(&view, key, keys);
  Look();
}

void Player::Type(const QString& text) {
  // Only for Latin-1 text; toLatin1 turns other characters into 0.
  for (const QChar c : text) QTest::keyClick(&view, c.toLatin1());
  Look();
}

QImage Player::Picture(const QString& file) {
  Look();  // a second frame, because the last one may have moved something
  const QImage image = view.grabWindow();
  // Saved only if the variable names a folder. The file name may contain folders, as in
  // "shop/list", which are created.
  if (const QString album = qEnvironmentVariable("QUELLMAR_PICTURES"); !album.isEmpty()) {
    const QFileInfo picture(album + "/" + file + ".png");
    QDir().mkpath(picture.path());
    image.save(picture.filePath());
  }
  return image;
}

bool IsCutOff(const QQuickItem* text) {
  // One pixel of tolerance absorbs rounding: at a width of 100, a text of 100.5 passes and one of
  // 102 counts as cut off. Items without these properties yield false.
  return text->property("truncated").toBool() && text->implicitWidth() > text->width() + 1;
}

// Gives the names by which Find knows the tabs, such as "mainTab3" for the value 3.
QString MainTab(ElementKind part) { return "mainTab" + QString::number(int(part)); }
QString Tab(ElementKind part) { return "tab" + QString::number(int(part)); }
QString Text(AnyId thing) { return QString::fromStdString(Name(thing)); }
QString Text(Word word) { return QString::fromStdString(Name(word)); }
