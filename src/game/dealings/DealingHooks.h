#pragma once

#include <functional>
#include <string>

#include "kinds/generated/Ids.h"

enum class UniqueEquipmentDraw;

// What some rewards need of features that stand above them: to summon a friend one must know how friends are
// summoned. Each feature fills in its own when it is made. Until then such a reward can't be given, and so
// nobody can pay for it.
struct DealingHooks {
  std::function<void(AllyId)> summon;           // once
  std::function<void()> removeInvalidUnits;     // from the party, after somebody has left
  std::function<void(VarnelId)> clearHardmode;  // the scenario has been cleared
  std::function<void(VarnelId)> showEndingIllustration;
  std::function<void(int tier)> updateTier;  // of the record of progress
  std::function<void(PlatformAchievementId)> clearAchievement;

  struct Guardians {
    std::function<bool(EnemyId)> canKillAll;
    std::function<void(EnemyId)> killAll;
    std::function<std::string(EnemyId)> killAllExplanation;
  } guardians;

  struct UniqueEquipments {
    std::function<bool()> isMaxed;  // there is no place for another
    std::function<void(UniqueEquipmentDraw)> draw;
    std::function<void(UniqueEquipmentNameId)> make;
  } uniqueEquipments;
};
