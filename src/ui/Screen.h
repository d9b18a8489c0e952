#pragma once

#include <QObject>

#include <memory>

struct IPopUpInfo;
struct Main;

// A screen shows one part of the running game: a list of errands, the shop, the party. It is a function of
// the game's state. Its model turns the state into plain rows; its QML file says how they look; a click goes
// straight to the rule. It keeps nothing that the game knows.
//
//   // Errands.h
//   class Errands : public Screen {
//     Q_OBJECT
//     Q_PROPERTY(RowList* rows READ GetRows CONSTANT)
//    public:
//     using Screen::Screen;
//     void Refresh() override;                        // _rows.Set(...) from main.S and main.SR
//     Q_INVOKABLE void click(int id) { main.errands->Click(id); }
//     std::shared_ptr<const IPopUpInfo> Info(int id) override { return main.errands->Info(id); }
//     RowList* GetRows() { return &_rows; }
//    private:
//     Rows<ErrandRow> _rows;
//   };
//
//   // Errands.qml
//   ScrollArea {
//     required property var screen
//     Column {
//       width: parent.width
//       Repeater {
//         model: screen.rows
//         ListRow {
//           required property var row
//           width: parent.width
//           text: row.name
//           onClicked: screen.click(row.id)
//           onHoveredChanged: screen.point(row.id, hovered)   // its tooltip
//         }
//       }
//     }
//   }
//
// and a line in Places.cpp, which says under which tab it is found.
class Screen : public QObject {
  Q_OBJECT

 public:
  explicit Screen(Main& shown) : main(shown) {}

  // Ten times a second while the player sees the screen, and before it first shows.
  virtual void Refresh() {}
  // Each frame while it is seen: only for what must run smoothly, like the gauge of a running action.
  virtual void Frame() {}

  // What a thing of the screen says when it is pointed at; nothing if it has nothing to say.
  virtual std::shared_ptr<const IPopUpInfo> Info(int /*id*/) { return nullptr; }
  Q_INVOKABLE void point(int id, bool isPointedAt);

 protected:
  Main& main;
};
