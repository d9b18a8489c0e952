#pragma once

#include "game/alchemy/Dusts.h"
#include "game/alchemy/OrbSelection.h"
#include "game/alchemy/OrbTemplates.h"
#include "game/alchemy/OrbTransmutation.h"
#include "game/alchemy/PickedCardEffects.h"
#include "game/alchemy/Pot.h"
#include "game/alchemy/TarotSelection.h"

// Resources go into the pot, the pot makes an orb, the orb goes on the plate or is smashed to dust, and dust
// buys tarot cards. All of it lasts through every life.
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
