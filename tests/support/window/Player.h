#pragma once

#include <QQuickView>

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "game/Process.h"
#include "game/texts/Word.h"
#include "kinds/generated/Ids.h"
#include "support/TemporaryFolder.h"

struct Main;
class Window;

// Operates the real window in tests: finds items, points, clicks and types. Items are found by their
// objectName, or by their text, as for the rows of a list.
//
//   TEST(Shop, ABowlCanBeBought) {
//     Player player;
//     player.StartLife();                   // in the large layout; player.game() is the running Main
//     player.game().SR.resource[...] = 10;
//     player.Click("shop");                 // by objectName
//     player.Click("Clay bowl");            // by text
//     EXPECT_TRUE(player.Sees("Sold out"));
//     player.Picture("shop");               // saves a screenshot if QUELLMAR_PICTURES names a folder
//   }
class Player {
 public:
  // Opens the window at the title screen, with an empty data folder.
  explicit Player(QSize size = {1280, 814});
  ~Player();

  // Starts the game and skips the introduction.
  void StartLife(bool mobile = false, const SaveDocuments& from = {});
  // Goes on with the life in this file.
  void Load(const std::filesystem::path& file, bool mobile = false);
  Main& game();
  void Wait(double seconds);  // runs the game for this time

  void Theme(const char* property, const QVariant& value);  // "dark", true; "phone", true; "language", "ja"

  // The visible item with this objectName or `text`. Fails the test if there is none.
  QQuickItem* Find(const QString& name);
  bool Sees(const QString& name);  // whether there is such an item, or one whose text contains this
  QPoint Middle(const QString& name);
  // The texts that are cut off in this item, by default in the whole window.
  QStringList CutOff(const QString& in = "canvas");

  void Click(const QString& name, Qt::MouseButton button = Qt::LeftButton, Qt::KeyboardModifiers keys = {});
  // By touch. (In the phone layout on a computer, Click works too.)
  void Tap(const QString& name, int milliseconds = 0);
  void Swipe(QPoint from, QPoint by);
  void Press(const QString& name, int milliseconds);  // a long press with the mouse
  void Hover(const QString& name);
  void Wheel(const QString& name, int notches);  // negative: scrolls down
  void Drag(const QString& from, const QString& to);
  void Key(Qt::Key key, Qt::KeyboardModifiers keys = {});
  void Type(const QString& text);

  // Runs one frame, and delivers and draws everything that is pending.
  void Look();
  QImage Picture(const QString& file);

  const TemporaryFolder temporary;
  const std::filesystem::path& folder = temporary.path;
  std::unique_ptr<Process> process;
  std::unique_ptr<Window> window;
  QQuickView& view;
  const std::unique_ptr<QPointingDevice> finger;
};

// Whether the text has less room than it needs, and not just by rounding.
bool IsCutOff(const QQuickItem* text);

// The names by which Player finds tabs (objectName) and anything that has a name in the game (text).
QString MainTab(ElementKind part);
QString Tab(ElementKind part);
QString Text(AnyId thing);
QString Text(Word word);
template <class Kind>
requires std::is_enum_v<Kind> QString Text(Kind kind) { return Text(Id<Kind>(kind)); }
