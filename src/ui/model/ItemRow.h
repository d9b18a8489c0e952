#pragma once

#include <QObject>

class Screen;

// A row of a list of actions, upgrades or dungeons, or the folder over some of them. ItemList.qml shows a
// Rows<ItemRow> and passes clicks to the screen.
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
  Q_PROPERTY(QString obstacle MEMBER obstacle)
  Q_PROPERTY(bool locked MEMBER locked)
  Q_PROPERTY(bool running MEMBER running)
  Q_PROPERTY(bool waiting MEMBER waiting)
  Q_PROPERTY(double progress MEMBER progress)
  Q_PROPERTY(bool pinned MEMBER pinned)
  Q_PROPERTY(bool cleared MEMBER cleared)

 public:
  int id = 0;  // a folder has FolderId(its number), which no item has
  QString name;
  bool folder = false;
  bool common = false;   // a folder of everyday actions
  bool open = true;      // only for a folder
  bool striped = false;  // see Stripe
  bool fresh = false;    // new since the player last looked
  bool blocked = false;  // its cost or requirement isn't met
  QString obstacle;      // what is missing or full, if that can be said in a word
  bool locked = false;   // shows what unlocks it instead of its name
  bool running = false;
  bool waiting = false;  // selected, but it can't run at the moment
  double progress = -1;  // 0 to 1; below 0 none is shown
  bool pinned = false;
  bool cleared = false;

  static constexpr int FolderId(int number) { return -1 - number; }
  bool operator==(const ItemRow&) const = default;
};

// Opens or closes the folder `id` if the key is plus or minus. Returns false for another key, or if `id`
// isn't a folder.
bool FoldByKey(Screen& screen, int id, Qt::Key key, Qt::KeyboardModifiers with);
