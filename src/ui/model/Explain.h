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

// A row's own tooltip, and below it where to get what is missing for it. `sources` tells that.
template <class Sources>
std::shared_ptr<const IPopUpInfo> WithSources(std::shared_ptr<const IPopUpInfo> info, Sources sources) {
  return MakePopUpInfo(
      [info, sources](PopUp& popUp) {
        info->ApplyPopUp(popUp);
        popUp.AddSection(Name(Word("whereToGetMore")), sources());
      },
      [info](Highlights& highlights) { info->Highlight(highlights); });
}
