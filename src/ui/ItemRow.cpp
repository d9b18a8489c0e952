#include "ui/ItemRow.h"

#include "ui/Screen.h"

bool FoldByKey(Screen& screen, int id, Qt::Key key, Qt::KeyboardModifiers with) {
  // Some keyboards have no plus of their own.
  const bool isPlus = key == Qt::Key_Plus || (key == Qt::Key_Semicolon && with & Qt::MetaModifier);
  if (id >= 0 || (!isPlus && key != Qt::Key_Minus)) return false;
  screen.Fold(id, isPlus);
  return true;
}
