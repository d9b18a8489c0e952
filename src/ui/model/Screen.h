#pragma once

#include <QObject>
#include <QVariantMap>

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
struct SerializableSlothId;
struct ShortcutId;

// One thing the player can do with what he has chosen: begin it, queue it, rename it.
struct Command {
  std::string name;
  std::function<void()> action;
  bool toSelectAgain = false;               // it stays chosen afterwards
  std::function<bool()> interactable = {};  // can be done now; always, if left out
  bool repeats = false;                     // while its button is held
};

// "Help", which leads to a section of it.
Command HelpCommand(Main& main, HelpSectionLabelListId section);

// A screen shows one part of the running game: a list of errands, the shop, the party. It is a function of
// the game's state. Its model turns the state into plain rows; its QML file says how they look; a click goes
// straight to the rule. It keeps nothing that the game knows.
//
//   // Errands.h
//   class Errands : public ListScreen<ItemRow> {
//    public:
//     using ListScreen::ListScreen;
//     void Refresh() override;                                  // _rows.Set(...) from main.S and main.SR
//     void Click(int id) override { main.errands->Click(id); }
//     std::shared_ptr<const IPopUpInfo> Info(int id) override;  // its tooltip
//   };
//
//   // Errands.qml
//   Item {
//     id: page
//     required property var screen
//     ItemList {
//       anchors.fill: parent
//       icon: "instant"; title: page.screen.title
//       screen: page.screen; rows: page.screen.rows
//     }
//   }
//
// and a line in Places.cpp, which says under which tab it is found. A screen with several lists is made of
// one screen for each: its QObject children. Texts of the game go to QML through LabelText and ProseText
// (Markup.h).
class Screen : public QObject {
  Q_OBJECT
  Q_PROPERTY(int selected READ Selected NOTIFY selectedChanged)
  // The values of the screen's Q_ENUMs, by name: screen.point(screen.ids.Converter, hovered).
  Q_PROPERTY(QVariantMap ids READ Ids CONSTANT)

 public:
  enum Single { Whole };  // the id in a screen that is about one thing
  Q_ENUM(Single)

  explicit Screen(Main& shown) : main(shown) {}

  // Ten times a second while the player sees the screen, and before it first shows.
  virtual void Refresh() {}
  // Each frame while it is seen: only for what must run smoothly, like the gauge of a running action.
  virtual void Frame() {}

  // The main thing to do with what has this id.
  virtual void Click(int /*id*/) {}
  // What it says when it is pointed at; null if it has nothing to say.
  virtual std::shared_ptr<const IPopUpInfo> Info(int /*id*/) { return nullptr; }
  // On the phone the first tap only chooses a thing, and all that can be done with it is offered in a strip
  // at the foot of the page. A second tap does the first of them.
  virtual std::vector<Command> Commands(int id);
  // False when what was chosen has gone meanwhile: nothing is offered for it any more.
  virtual bool Shows(int /*id*/) const { return true; }

  // What of the game has this id here, if it is more than a line of text: so it can be pinned, queued, put on
  // a shortcut, whatever list shows it.
  virtual std::optional<AnyId> Thing(int /*id*/) const { return std::nullopt; }

  // What Shift and a digit put into a shortcut slot while the pointer rests on it: the thing, if it can be
  // there.
  virtual std::optional<ShortcutId> Shortcut(int id) const;
  // What the key Q puts on a queue while the pointer rests on it, and a command on the phone.
  virtual std::optional<SerializableSlothId> Queueable(int id) const;

  virtual void Fold(int /*id*/, bool /*toOpen*/) {}  // a folder
  // A right click, or a long press on the phone: keeps it at the top, or no more.
  virtual void Pin(int id);
  // A key, while the pointer or the focus rests on the thing: "A" uses up an errand. False: it means nothing
  // here, and may mean something to the whole book.
  virtual bool Press(int /*id*/, Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }
  // A key, wherever the pointer is, while the page is open: "R" calls all habits back.
  virtual bool PressAnywhere(Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }

  // For QML. On the PC a tap is a click.
  Q_INVOKABLE void tap(int id);
  Q_INVOKABLE void point(int id, bool isPointedAt);
  Q_INVOKABLE void fold(int id, bool toOpen);
  Q_INVOKABLE void pin(int id);
  // For a question mark (HelpMark.qml): what the help says in this section, and the way there.
  Q_INVOKABLE void help(const QString& section);
  Q_INVOKABLE void pointHelp(const QString& section, bool isPointedAt);
  int Selected() const { return _selected; }
  void SetSelected(int id);                                // -1: nothing
  std::optional<int> Pointed() const { return _pointed; }  // what the pointer or the focus rests on

 signals:
  void selectedChanged();
  void acted();  // the player has pointed at something or done something: other screens may show it too
  void placeWanted(int element);  // a button leads to another page of the book
  void chosen(int id);            // by a tap, in the phone's layout
  void unselected();              // the player has turned to something else: nothing is chosen any more

 protected:
  Main& main;

 private:
  QVariantMap Ids() const;
  void Tell(std::shared_ptr<const IPopUpInfo> info);  // null: no more

  int _selected = -1;
  std::optional<int> _pointed;
  QString _pointedHelp;                   // the section of the question mark that is pointed at instead
  std::weak_ptr<const IPopUpInfo> _info;  // what the tooltip was last told
};
