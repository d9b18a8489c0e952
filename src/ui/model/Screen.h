#pragma once

#include <QObject>
#include <QVariantMap>

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
struct SerializableSlothId;
struct ShortcutId;

// Something that the player can do with the selected row in the phone layout: start it, queue it, rename it.
struct Command {
  std::string name;
  std::function<void()> action;
  bool toSelectAgain = false;               // the row stays selected afterwards
  std::function<bool()> interactable = {};  // whether it is possible now; empty: always
  bool repeats = false;                     // while its button is held
};

// The command "Help", which opens this section of the help.
Command HelpCommand(Main& main, HelpSectionLabelListId section);

// The model behind one part of the user interface: a list of actions, the shop, the party. Refresh() turns
// the game's state into plain rows, a QML file lays them out, and a click calls the game's rules directly. A
// screen keeps no copy of what the game knows.
//
//   // InstantActions.h
//   class InstantActions : public ListScreen<ItemRow> {
//    public:
//     using ListScreen::ListScreen;
//     void Refresh() override;                                  // _rows.Set(...) from main.S and main.SR
//     void Click(int id) override { main.instantActions->Click(id); }
//     std::shared_ptr<const IPopUpInfo> Info(int id) override;  // its tooltip
//   };
//
//   // InstantActions.qml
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
// A line in PageTable.cpp says which tab opens it. A screen with several lists has a child screen (QObject
// child) for each. Texts of the game go to QML through LabelText and ProseText (Markup.h).
class Screen : public QObject {
  Q_OBJECT
  Q_PROPERTY(int selected READ Selected NOTIFY selectedChanged)
  // The values of the screen's Q_ENUMs, by name: screen.point(screen.ids.Converter, hovered).
  Q_PROPERTY(QVariantMap ids READ Ids CONSTANT)

 public:
  enum Single { Whole };  // the only id of a screen that isn't a list
  Q_ENUM(Single)

  explicit Screen(Main& shown) : main(shown) {}

  // Called ten times a second while the screen is visible, and once before.
  virtual void Refresh() {}
  // Called each frame while it is visible: only for what must move smoothly, like a running action's gauge.
  virtual void Frame() {}

  // The following take the id of a row, or of another part of the screen.

  // Its main action.
  virtual void Click(int /*id*/) {}
  // Its tooltip; null if it has none.
  virtual std::shared_ptr<const IPopUpInfo> Info(int /*id*/) { return nullptr; }
  // In the phone layout the first tap selects a row and shows these commands in a strip at the bottom. A
  // second tap executes the first of them.
  virtual std::vector<Command> Commands(int id);
  // False when the selected row no longer exists, which ends the selection.
  virtual bool Shows(int /*id*/) const { return true; }

  // The game object that it shows, if any. Pinning, queueing and shortcuts then work without further code.
  virtual std::optional<AnyId> Thing(int /*id*/) const { return std::nullopt; }

  // What Shift and a digit assign to a shortcut slot.
  virtual std::optional<ShortcutId> Shortcut(int id) const;
  // What the key Q, or a command in the phone layout, adds to a queue.
  virtual std::optional<SerializableSlothId> Queueable(int id) const;

  virtual void Fold(int /*id*/, bool /*toOpen*/) {}  // opens or closes a folder
  // For a right click or a long press: pins it to the top of its list, or unpins it.
  virtual void Pin(int id);
  // For a key while the pointer or the focus is on it: "A" uses all of an instant action. Returns false if
  // the key does nothing here; it may then do something for the whole page or game.
  virtual bool Press(int /*id*/, Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }
  // For a key while the page is open, wherever the pointer is: "R" takes back all habits.
  virtual bool PressAnywhere(Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }

  // For QML. On the PC a tap is a click.
  Q_INVOKABLE void tap(int id);
  Q_INVOKABLE void point(int id, bool isPointedAt);
  Q_INVOKABLE void fold(int id, bool toOpen);
  Q_INVOKABLE void pin(int id);
  // For HelpMark.qml: open this section of the help, and show it as a tooltip.
  Q_INVOKABLE void help(const QString& section);
  Q_INVOKABLE void pointHelp(const QString& section, bool isPointedAt);
  int Selected() const { return _selected; }
  void SetSelected(int id);                                // -1: nothing
  std::optional<int> Pointed() const { return _pointed; }  // the id below the pointer, or with the focus

 signals:
  void changed();  // whatever it shows beside its lists
  void selectedChanged();
  void acted();  // after a click, or a change of what is pointed at: other screens may have to refresh
  void pageWanted(int element);  // to open the page of another tab
  void chosen(int id);           // by a tap in the phone layout
  void unselected();             // the player has turned to something else: nothing is chosen any more

 protected:
  // Makes a screen that is a part of this one, and lives as long.
  template <class Part, class... Args>
  Part* MakePart(Args&&... args) {
    auto* const part = new Part(main, std::forward<Args>(args)...);
    part->setParent(this);
    return part;
  }

  Main& main;

 private:
  QVariantMap Ids() const;
  void ShowTip(std::shared_ptr<const IPopUpInfo> info);  // null hides it

  int _selected = -1;
  std::optional<int> _pointed;
  QString _pointedHelp;                   // the section of the HelpMark below the pointer
  std::weak_ptr<const IPopUpInfo> _info;  // the tooltip that this screen showed last
};
