/*
 * Turns a press into one tenfold step of the amount kept for this setter's purpose.
 */
#include "ui/widgets/AmountSetter.h"

#include "ui/model/Explain.h"

void AmountSetter::Click(Spot at) {
  at.part == Less ? DecreaseBy10Times(main, _purpose) : IncreaseBy10Times(main, _purpose);
  emit changed();
}

std::shared_ptr<const IPopUpInfo> AmountSetter::Info(Spot) { return _words ? Explain(*_words) : nullptr; }
