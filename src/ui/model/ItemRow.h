#pragma once

#include "ui/model/Field.h"

class Screen;

// A row of a list of actions, upgrades or dungeons, or the folder over some of them. ItemList.qml shows a
// Rows<ItemRow> and passes clicks to the screen.
struct ItemRow {
  ROW(ItemRow);
  FIELD(int, id);  // a folder has FolderId(its number), which no item has
  FIELD(QString, name);
  FIELD(bool, folder);
  FIELD(bool, common);       // a folder of everyday actions
  FIELD(bool, open, true);   // only for a folder
  FIELD(bool, fresh);        // new since the player last looked
  FIELD(bool, blocked);      // its cost or requirement isn't met
  FIELD(QString, obstacle);  // what is missing or full, if that can be said in a word
  FIELD(bool, full);         // the obstacle is that something is full
  FIELD(bool, locked);       // shows what unlocks it instead of its name
  FIELD(bool, running);
  FIELD(bool, waiting);         // selected, but it can't run at the moment
  FIELD(double, progress, -1);  // 0 to 1; below 0 none is shown
  FIELD(bool, pinned);
  FIELD(bool, cleared);

  static constexpr int FolderId(int number) { return -2 - number; }
};

// Opens or closes the folder `id` if the key is plus or minus. Returns false for another key, or if `id`
// isn't a folder.
bool FoldByKey(Screen& screen, int id, Qt::Key key, Qt::KeyboardModifiers with);
