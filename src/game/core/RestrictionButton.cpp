/*
 * Explains a blocked button in a popup.
 */
#include "game/core/RestrictionButton.h"

#include "game/core/PopUp.h"
#include "game/texts/Texts.h"
#include "kinds/OtherKind.h"

std::shared_ptr<const IPopUpInfo> RestrictionButton::Info(const Main& main) const {
  if (CanClick(main)) return nullptr;
  // The conditions are copied, so the popup may outlive the button; `main` is a reference and must
  // outlive the popup.
  return MakePopUpInfo([&main, conditions = restrictions](PopUp& popUp) {
    popUp.textPros[0] = Name(DomainOther::restriction_label);
    popUp.textPros[1] = conditions.Detail(main, "\n");
  });
}
