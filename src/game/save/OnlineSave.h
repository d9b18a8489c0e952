/*
 * Plain records that hold data and starting values but no logic of their own. Arrays over a kind
 * take their length from the game's content, while the reward codes have a fixed number of slots.
 * ReadJson leaves a field that the text lacks at the starting value given here.
 */
#pragma once

#include <string>

#include "game/save/Cells.h"

// The online part of the save: cooldowns of rewarded videos, claimed reward codes, the last published tables,
// and the highest values reached, for statistics.

struct Advertisement_Save {
  PerKind<RewardedVideoKind, float> ad_remainingTime;  // seconds until the video can be watched again
};

struct RewardCodeSave {
  // Valid slots are 0 to 35. A claim written to slot 36 would be lost, and that slot reads as
  // false.
  Cells<bool> claimedCodes{36};  // by the code's slot
};

struct SerializableCloudData {
  int version = 0;  // 0: nothing received yet
  std::string text;
};

// Two separate sets with a text and version for each kind, so filling one leaves the other
// untouched.
struct CloudDataSave {
  PerKind<CloudKind, SerializableCloudData> test;
  PerKind<CloudKind, SerializableCloudData> product;
};

struct Progress {
  double pro_tier = 0;
  double pro_totalHabitEffi = 0;
  double pro_totalSacredRitual = 0;
  double pro_totalDarkRitual = 0;
  double pro_totalInstantAction = 0;
  double pro_totalLoopAction = 0;
  PerKind<ResourceKind, double> pro_resourceRegenMuls;
  PerKind<ResourceKind, double> pro_resourceRegenAdds;
  double pro_loopActionSpeed = 0;
  // Here the braces give the value of each cell, not the count as in claimedCodes. An invalid
  // index therefore also reads as 1.
  PerKind<LoopKind, double> pro_loopActionEffects{1};
  PerKind<LoopKind, double> pro_loopActionSpeeds{1};
  PerKind<InstantKind, double> pro_instantActionEffects{1};
  double pro_dungeonReward = 0;
  double pro_dungeonResetSpeed = 0;
  double pro_dungeonFloorInterval = 0;
  double pro_weaponSkillInterval = 0;
  double pro_globalDropChance = 0;
  double pro_resourceDropChance = 0;
  double pro_researchDropChance = 0;
  double pro_researchDropAmountAdd = 0;
  double pro_researchDropAmountMul = 0;
  double pro_seedDropChance = 0;
  double pro_seedDropAmountAdd = 0;
  double pro_seedDropAmountMul = 0;
  PerKind<ResourceKind, double> pro_resourceDropChances{1};
  PerKind<ResourceKind, double> pro_resourceDropAmountMuls{1};
  double pro_totalHp = 0;
  double pro_totalAtk = 0;
  double pro_totalMAtk = 0;
  double pro_totalDef = 0;
  double pro_totalMDef = 0;
  PerKind<StatsFactorKind, double> pro_hpAddFactor;
  PerKind<StatsFactorKind, double> pro_atkAddFactor;
  PerKind<StatsFactorKind, double> pro_mAtkAddFactor;
  PerKind<StatsFactorKind, double> pro_defAddFactor;
  PerKind<StatsFactorKind, double> pro_mDefAddFactor;
  // Unlike the arrays above that start at 1, these start at 0, as the additive ones do.
  PerKind<StatsFactorKind, double> pro_hpMulFactor;
  PerKind<StatsFactorKind, double> pro_atkMulFactor;
  PerKind<StatsFactorKind, double> pro_mAtkMulFactor;
  PerKind<StatsFactorKind, double> pro_defMulFactor;
  PerKind<StatsFactorKind, double> pro_mDefMulFactor;
};
