#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

// How many decimals a resource shows: of its amount, its limit and its growth, and in prices on each.
struct DecimalPoint_Resource {
  int Current = 0, Max = 0, Regen = 3;
  int Current_deal = 3, Max_deal = 3, Regen_deal = 3;
};

// Gold, wood, stamina, courage: whatever one can have an amount of.
struct ResourceMasterData {
  // An effect of the resource that works only for those who have a certain friend with them, the more the
  // higher the friend's special level; or who have once come to the end of a certain scenario.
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
  int Index = 0;  // its place in the table, and so in the list
  bool ToShow = true;
  bool IsEnergy = false;
  bool HaveSlider = false;
  std::optional<float> FontSize;
  bool ToCarryOver = false;  // kept through a rebirth
  DecimalPoint_Resource DecimalPoint;
  FolderResourceId Folder;
  std::vector<EffectGrowth> effects;  // grow with the amount
  std::vector<AllyEffect> allyEffects;
  std::vector<VarnelEffect> varnelEffects;
  double InitialMax = 0;
  double AlchemyWeight = 0;
};
