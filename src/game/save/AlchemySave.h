#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/save/Cells.h"
#include "game/save/Dictionary.h"
#include "kinds/EffectKind.h"

// The alchemy part of the save: the pot with its ingredients, the plates of orbs, the dusts of smashed orbs
// and the tarot.

struct IngredientSave {
  double AddedQuantity = 0;
  bool IsAuto = false;
  double QuantityNotToAdd = 0;  // the amount that automatic adding leaves in stock
};

struct PotSave {
  float remainingTime = 0;  // seconds until the pot has cooled down
  PerKind<ResourceKind, IngredientSave> ingredients;
};

struct OrbEffectSave {
  EffectId effectId;
  int rank = 0;
};

struct OrbSave {
  OrbTypeId type;  // nothing: an empty place
  std::vector<OrbEffectSave> _orbEffectSaves;
};

struct TemplateSave {
  std::string name;
  Cells<OrbSave> orbs{5};
};

struct PlateSave {
  Cells<OrbSave> orbs{5};  // the one plate of old saves, copied into the first template once
  Cells<TemplateSave> templates{11};
  int selectedTemplateIndex = 0;
  bool underTransmutation = false;
  OrbSave newOrb;  // the transmuted orb that the player has yet to place or smash
};

struct DustSave {
  double value = 0;
};

struct DustContianerSave {
  PerKind<OrbType, DustSave> dusts;
};

struct DealtCardSave {
  TarotId id;
  bool isPositive = false;  // the card lies upright
  PerKind<OrbType, DustSave> costs;
};

struct TarotSelectionSave {
  int tier = 1;
  std::vector<DealtCardSave> dealtCards;
};

struct TarotDeckSave {
  Dictionary<EffectId, int64_t> levels;
  int currentCount = 0;
};

struct TarotSave {
  TarotDeckSave deck;
  TarotSelectionSave tarotSelection;
  Cells<int64_t> flippedCounts{10};  // one per tier
};

struct AlchemySave {
  PotSave pot;
  PlateSave plate;
  DustContianerSave dustContainer;
  TarotSave tarotsave;
  Cells<std::string> seedsForOrb{30};    // state of the draw for each expected rank; empty: never drawn
  Cells<std::string> seedsForTarot{10};  // state of the deal for each tier
  int64_t transmutatedNum = 0;           // orbs ever made
};
