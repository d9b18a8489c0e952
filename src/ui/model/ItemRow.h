#pragma once

#include <QObject>

class Screen;

// A row of the book's lists: an action, an errand, an expedition, or the folder over some of them.
// ItemList.qml shows a Rows<ItemRow> and tells the screen what the player does with it.
struct ItemRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(bool folder MEMBER folder)
  Q_PROPERTY(bool common MEMBER common)
  Q_PROPERTY(bool open MEMBER open)
  Q_PROPERTY(bool striped MEMBER striped)
  Q_PROPERTY(bool fresh MEMBER fresh)
  Q_PROPERTY(bool blocked MEMBER blocked)
  Q_PROPERTY(bool locked MEMBER locked)
  Q_PROPERTY(bool running MEMBER running)
  Q_PROPERTY(bool waiting MEMBER waiting)
  Q_PROPERTY(double progress MEMBER progress)
  Q_PROPERTY(bool pinned MEMBER pinned)
  Q_PROPERTY(bool cleared MEMBER cleared)

 public:
  int id = 0;  // of a folder: FolderId(its number), so that it meets no item's
  QString name;
  bool folder = false;
  bool common = false;   // a folder of everyday actions
  bool open = true;      // a folder's
  bool striped = false;  // see Stripe
  bool fresh = false;    // new since the player last looked
  bool blocked = false;  // cost or need not met
  bool locked = false;   // named after what opens it
  bool running = false;
  bool waiting = false;  // chosen, and standing still
  double progress = -1;  // 0 to 1, or none
  bool pinned = false;
  bool cleared = false;

  static constexpr int FolderId(int number) { return -1 - number; }
  bool operator==(const ItemRow&) const = default;
};

// The plus key opens a folder that is pointed at, the minus key closes it. False: it was another key, or no
// folder.
bool FoldByKey(Screen& screen, int id, Qt::Key key, Qt::KeyboardModifiers with);
