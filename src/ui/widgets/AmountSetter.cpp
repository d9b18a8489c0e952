#include "ui/widgets/AmountSetter.h"

void AmountSetter::increase() {
  IncreaseBy10Times(main, _purpose);
  emit changed();
}

void AmountSetter::decrease() {
  DecreaseBy10Times(main, _purpose);
  emit changed();
}
