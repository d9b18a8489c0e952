#pragma once

#include "game/alchemy/Dusts.h"
#include "game/alchemy/OrbSelection.h"
#include "game/alchemy/OrbTemplates.h"
#include "game/alchemy/OrbTransmutation.h"
#include "game/alchemy/PickedCardEffects.h"
#include "game/alchemy/Pot.h"
#include "game/alchemy/TarotSelection.h"

// Alchemy: resources go into the pot, the pot makes an orb, the orb is put on the plate or smashed to dust,
// and dust pays for tarot cards. All of it lasts through all lives.
struct Alchemy {
  explicit Alchemy(Main& main);

  Pot pot;
  DustContainer dusts;
  OrbTemplates templates;
  OrbTransmutation transmutation;
  OrbSelection selection;
  PickedCardEffects deck;
  TarotSelection tarot;
};
