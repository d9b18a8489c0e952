#include "ui/ItemRow.h"

void Stripe(std::vector<ItemRow>& rows) {
  bool striped = true;
  for (ItemRow& row : rows) {
    row.striped = striped && !row.folder;
    striped = row.folder || !striped;
  }
}

bool IsPlus(Qt::Key key, Qt::KeyboardModifiers with) {
  return key == Qt::Key_Plus || (key == Qt::Key_Semicolon && with & Qt::MetaModifier);
}
