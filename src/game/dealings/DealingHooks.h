#pragma once

#include <functional>
#include <string>

#include "kinds/generated/Ids.h"

enum class UniqueEquipmentDraw;

// The functions that rewards need of other features, such as summoning an ally. This folder may not include
// those of the features, so each feature sets its functions when it is made. CanPurchase is false for rewards
// whose function is missing.
struct DealingHooks {
  std::function<void(AllyId)> summon;           // once
  std::function<void()> removeInvalidUnits;     // from the party, after an ally has left
  std::function<void(VarnelId)> clearHardmode;  // the scenario has been cleared
  std::function<void(VarnelId)> showEndingIllustration;
  std::function<void(int tier)> updateTier;  // see SaveTierDealing
  std::function<void(PlatformAchievementId)> clearAchievement;

  struct Guardians {
    std::function<bool(EnemyId)> canKillAll;
    std::function<void(EnemyId)> killAll;
    std::function<std::string(EnemyId)> killAllExplanation;
  } guardians;

  struct UniqueEquipments {
    std::function<bool()> isMaxed;  // no place for another one
    std::function<void(UniqueEquipmentDraw)> draw;
    std::function<void(UniqueEquipmentNameId)> make;
  } uniqueEquipments;
};
