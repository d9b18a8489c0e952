#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "game/save/Dictionary.h"
#include "kinds/EffectKind.h"
#include "kinds/generated/Ids.h"

// The equipment part of the save: resources deposited for forging, the extra effects that were drawn for each
// equipment, and unique equipment with its powders.

struct ResourceBank {
  double value = 0;
  ResourceId resourceKind;
};

struct ResearchBank {
  double value = 0;
  AllyId allyKind;
};

struct EquipmentInitCost {
  std::vector<ResourceBank> list;
  std::vector<ResearchBank> researchList;
};

struct Lottery_EquipmentSave {
  std::string seed;
  std::vector<AdditionalEffectId> _additionalEffects;
};

struct EffectData {
  EffectKind effectKind;
  StatsId stats;
  float quality = 0;
  int64_t level = 0;
};

struct UniqueEquipmentData {
  int id = 0;
  std::string name;
  double exp = 0;
  int64_t level = 0;
  bool isFavorite = false;
  std::vector<AdditionalEffectId> additionalEffects;
  std::vector<EffectData> effects;
};

struct EffectPowderSave {
  Dictionary<EffectKind, double> add_dic;
  Dictionary<EffectKind, double> mul_dic;
};

struct UniqueEquipmentSave {
  int nextID = 1;
  std::string normal_seed;
  std::string common_seed;
  std::string rare_seed;
  std::map<int, UniqueEquipmentData> dic;  // by the item's identifier
  EffectPowderSave effectPowderSave;
  std::vector<std::string> obtainedNames;
};
