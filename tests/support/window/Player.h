#pragma once

#include <QQuickView>

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "game/texts/Word.h"
#include "kinds/generated/Ids.h"
#include "support/TemporaryFolder.h"

struct Main;
struct Process;
class Window;

// The player of the window's tests: looks at the real window, points, clicks and types. Things are found by
// their objectName; where a list has many rows of one kind, the words on them tell which is meant.
//
//   TEST(Shop, ABowlCanBeBought) {
//     Player player;
//     player.StartLife();                   // in the large layout; player.game() is the running Main
//     player.game().SR.resource[...] = 10;
//     player.Click("shop");                 // an item called so,
//     player.Click("Clay bowl");            // or one that says so
//     EXPECT_TRUE(player.Sees("Sold out"));
//     player.Picture("shop");               // kept when QUELLMAR_PICTURES names a folder
//   }
class Player {
 public:
  // Opens the game at the title, on a machine on which nobody has played.
  explicit Player(QSize size = {1280, 814});
  ~Player();

  void StartLife(bool mobile = false);  // past the introduction
  // Goes on with the life in this file.
  void Load(const std::filesystem::path& file, bool mobile = false);
  Main& game();
  void Wait(double seconds);  // the game goes on

  void Theme(const char* property, const QVariant& value);  // "dark", true; "phone", true; "language", "ja"

  // The shown item of this objectName, or the one whose `text` this is. Fails the test if there is none.
  QQuickItem* Find(const QString& name);
  bool Sees(const QString& name);  // whether there is one, or a text that contains this
  QPoint Middle(const QString& name);
  // What he can't read to its end, in the whole window or in one item of it.
  QStringList CutOff(const QString& in = "canvas");

  void Click(const QString& name, Qt::MouseButton button = Qt::LeftButton, Qt::KeyboardModifiers keys = {});
  // With a finger. Who has the small layout on a computer clicks it with the mouse.
  void Tap(const QString& name, int milliseconds = 0);
  void Swipe(QPoint from, QPoint by);
  void Press(const QString& name, int milliseconds);  // holds the button down
  void Hover(const QString& name);
  void Wheel(const QString& name, int notches);  // below 0: down the page
  void Drag(const QString& from, const QString& to);
  void Key(Qt::Key key, Qt::KeyboardModifiers keys = {});
  void Type(const QString& text);

  // Lets the window take in what has happened, as it does between two frames.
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

// What things are called in the window: the parts of the book, and whatever has a name in the game.
QString Ribbon(ElementKind part);
QString Tab(ElementKind part);
QString Text(AnyId thing);
QString Text(Word word);
template <class Kind>
requires std::is_enum_v<Kind> QString Text(Kind kind) { return Text(Id<Kind>(kind)); }
