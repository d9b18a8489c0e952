#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "game/content/rows/EffectGrowth.h"
#include "kinds/generated/Ids.h"

// How many decimals are shown for a resource: of its amount, limit and regeneration, and in costs and rewards
// that change these.
struct DecimalPoint_Resource {
  int Current = 0, Max = 0, Regen = 3;
  int Current_deal = 3, Max_deal = 3, Regen_deal = 3;
};

// A resource: gold, wood, stamina, courage.
struct ResourceMasterData {
  // An effect that the resource has only while an ally is in the party, depending on the ally's special
  // level, or only after a scenario has been cleared.
  struct AllyEffect {
    AllyId ally;
    std::shared_ptr<const ICalculateMethod> levelMethod;
    EffectGrowth effect;
  };
  struct VarnelEffect {
    VarnelId varnel;
    EffectGrowth effect;
  };

  ::ResourceId ResourceId;
  int Index = 0;  // of the row in the table; the order of the list
  bool ToShow = true;
  bool IsEnergy = false;
  bool HaveSlider = false;
  std::optional<float> FontSize;
  bool ToCarryOver = false;  // kept at a reincarnation
  DecimalPoint_Resource DecimalPoint;
  FolderResourceId Folder;
  std::vector<EffectGrowth> effects;  // grow with the amount
  std::vector<AllyEffect> allyEffects;
  std::vector<VarnelEffect> varnelEffects;
  double InitialMax = 0;
  double AlchemyWeight = 0;
};
