/*
 * Gives the player's own unit the name from the save, and a translated one as long as no name was
 * chosen.
 */
#include "game/texts/PlayerName.h"

#include "game/save/Save.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"

std::string PlayerName(const Save& save) {
  // A new save's name counts as not chosen, so it is compared as well as the empty one.
  static const std::string unnamed = Save().PlayerName;
  return save.PlayerName.empty() || save.PlayerName == unnamed ? Name(AllyId(AllyKind::You))
                                                               : save.PlayerName;
}

std::string AllyName(const Save& save, AllyId ally) {
  return ally == AllyKind::You ? PlayerName(save) : Name(ally);
}

void SetPlayerName(Save& save, const std::string& typed) { save.PlayerName = CleanName(typed); }
