/*
 * Turns a key into folding a folder row; only an id below 0 gets as far as FoldKey().
 */
#include "ui/model/ItemRow.h"

#include "ui/model/Screen.h"
#include "ui/window/Hotkeys.h"

bool FoldByKey(Screen& screen, int id, Qt::Key key, Qt::KeyboardModifiers with) {
  const std::optional<bool> toOpen = id < 0 ? FoldKey(key, with) : std::nullopt;
  if (!toOpen) return false;
  screen.fold(id, *toOpen);
  return true;
}
