#pragma once

#include "game/notices/PopUp.h"
#include "game/texts/Texts.h"

// The tooltip of a button or a number whose explanation is in Popup.csv.
inline std::shared_ptr<const IPopUpInfo> Explain(PopupKindId thing) {
  return MakePopUpInfo([thing](PopUp& popUp) {
    popUp.title = Name(thing);
    popUp.words = Description(thing);
  });
}
