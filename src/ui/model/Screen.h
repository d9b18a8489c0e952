#pragma once

#include <QVariantMap>

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "kinds/generated/Ids.h"
#include "ui/model/Guarded.h"
#include "ui/model/Touchable.h"

struct Main;
struct SerializableSlothId;
struct ShortcutId;

// Something that the player can do with the selected row in the phone layout: start it, queue it, rename it.
struct Command {
  std::string name;
  std::function<void()> action;
  bool toSelectAgain = false;                // the row stays selected afterwards
  std::function<bool()> interactable = {};   // whether it is possible now; empty: always
  std::function<std::string()> whyNot = {};  // what the log says when it isn't; empty: just that
  bool repeats = false;                      // while its button is held
  bool byButtonOnly = false;                 // and not by a second tap on the row
};

// The command "Help", which opens this section of the help.
Command HelpCommand(Main& main, HelpSectionLabelListId section);

// The model behind one part of the user interface: a list of actions, the shop, the party. Refresh() turns
// the game's state into plain rows, a QML file lays them out, and a click calls the game's rules directly. A
// screen keeps no copy of what the game knows.
//
//   // src/ui/errands/ErrandPage.h
//   #pragma once
//
//   #include "game/actions/InstantActions.h"
//   #include "game/Main.h"
//   #include "game/texts/Texts.h"
//   #include "ui/model/ItemRow.h"
//   #include "ui/model/ListScreen.h"
//   #include "ui/model/Markup.h"
//
//   class ErrandPage : public ListScreen<ItemRow> {
//    public:
//     using ListScreen::ListScreen;
//     void Refresh() override {
//       std::vector<ItemRow> rows;
//       for (const InstantAction& errand : main.instantActions->List()) {
//         if (!errand.IsActive()) continue;
//         rows.push_back({.id = errand.kind.Order, .name = LabelText(Name(errand.kind))});
//       }
//       _rows.Set(std::move(rows));
//     }
//     void Click(Spot at) override { Errand(at).ExecuteClick(); }
//     // The tooltip. For a button of the page, outside the list, `at.row` is -1.
//     std::shared_ptr<const IPopUpInfo> Info(Spot at) override {
//       return at.row < 0 ? nullptr : Errand(at).Info();
//     }
//
//    private:
//     InstantAction& Errand(Spot at) { return *(*main.instantActions)[InstantId(at.row)]; }
//   };
//
//   // src/ui/errands/ErrandPage.qml
//   import QtQuick
//   import Quellmar
//
//   RowView {
//     id: page
//     required property var screen
//     model: page.screen.rows
//     delegate: ListRow {
//       required property var row
//       required property int index
//       width: page.width - 10
//       text: row.name
//       striped: index % 2 === 0
//       focusPolicy: page.focusPolicy(index)
//       screen: page.screen
//       rowId: row.id
//     }
//   }
//
// A line in PageTable.cpp says which tab opens it. A screen with several lists has a child screen (QObject
// child) for each. Texts of the game go to QML through LabelText and ProseText (Markup.h).
class Screen : public Touchable {
  Q_OBJECT
  Q_PROPERTY(int selected READ SelectedRow NOTIFY selectedChanged)       // its id, or -1
  Q_PROPERTY(int selectedPart READ SelectedPart NOTIFY selectedChanged)  // -1: nothing is selected
  Q_PROPERTY(
      int lit MEMBER _lit NOTIFY litChanged)  // the row that shows that a click did something; -1: none
  // The values of the screen's Q_ENUMs, by name: screen.tap(row.id, screen.ids.Cook).
  Q_PROPERTY(QVariantMap ids READ Ids CONSTANT)

 public:
  enum Itself { Whole };  // the part that is the row or the page itself
  Q_ENUM(Itself)

  explicit Screen(Main& shown);

  // The player has just turned to this page.
  virtual void OnOpened() {}

  // Called each frame while it is visible: only for what must move smoothly, like a running action's gauge.
  virtual void Frame() {}

  // In the phone layout the first tap selects it, which shows its tooltip, and these commands in a strip at
  // the bottom. A second tap executes the first of them, or ends the selection if there is none.
  virtual std::vector<Command> Commands(Spot at);
  // False when the selected row no longer exists, which ends the selection.
  virtual bool Shows(Spot /*at*/) const { return true; }

  // The game object that it shows, if any. Pinning, queueing and shortcuts then work without further code.
  virtual std::optional<AnyId> Thing(Spot /*at*/) const { return std::nullopt; }

  // What Shift and a digit assign to a shortcut slot.
  virtual std::optional<ShortcutId> Shortcut(Spot at) const;
  // What the key Q, or a command in the phone layout, adds to a queue.
  virtual std::optional<SerializableSlothId> Queueable(Spot at) const;

  Q_INVOKABLE virtual void fold(int /*row*/, bool /*toOpen*/) {}  // opens or closes a folder
  // For a right click or a long press: pins it to the top of its list, or unpins it.
  Q_INVOKABLE virtual void pin(int row);
  // For a key while the pointer or the focus is on it: "A" uses all of an instant action. Returns false if
  // the key does nothing here; it may then do something for the whole page or game.
  virtual bool Press(Spot /*at*/, Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }
  // For a key while the page is open, wherever the pointer is: "R" takes back all habits.
  virtual bool PressAnywhere(Qt::Key /*key*/, Qt::KeyboardModifiers /*with*/) { return false; }

  // For HelpMark.qml: open this section of the help, and show it as a tooltip.
  Q_INVOKABLE void help(const QString& section);
  Q_INVOKABLE void pointHelp(const QString& section, bool isPointedAt);
  void SetLit(int row);
  // The data of a row of its list; invalid if there is none.
  virtual QVariant Row(int /*id*/) const { return {}; }
  std::optional<Spot> Selected() const { return _selected; }
  void SetSelected(std::optional<Spot> at);

 signals:
  void changed();  // whatever it shows beside its lists
  void selectedChanged();
  void litChanged();
  void pageWanted(int element);          // to open the page of another tab
  void typingWanted(int row, int part);  // to put the focus into this NumberField
  void unselected();  // the player has turned to something else: nothing is chosen any more

 protected:
  // The only command of a number field with a tooltip of its own.
  Command Typing(Spot at);
  // Makes a screen that is a part of this one, and lives as long.
  template <class Part, class... Args>
  Part* MakePart(Args&&... args) {
    auto* const part = new Guarded<Part>(main, std::forward<Args>(args)...);
    part->setParent(this);
    return part;
  }

  Main& main;

 private:
  QVariantMap Ids() const;
  int SelectedRow() const { return _selected ? _selected->row : -1; }
  int SelectedPart() const { return _selected ? _selected->part : -1; }

  int _lit = -1;
  std::optional<Spot> _selected;
  QString _pointedHelp;  // the section of the HelpMark below the pointer
};
