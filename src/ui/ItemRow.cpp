#include "ui/ItemRow.h"

void Stripe(std::vector<ItemRow>& rows) {
  bool striped = true;
  for (ItemRow& row : rows) {
    row.striped = striped && !row.folder;
    striped = row.folder || !striped;
  }
}
