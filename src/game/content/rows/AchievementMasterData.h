#pragma once

#include "game/conditions/Condition.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

enum class AchievementType {
  Nothing,
  MaxRank,
  RankUpNumber,
  DarkRitualNumber,
  BronzeChestNumber,
  SilverChestNumber,
  GoldChestNumber,
  LuckMaxNumber,
  ReincarnationNumber,
  HabitPower,
  Talent,
  Gluttony,
  Greed,
  QuestClearNumber,
  QuestRefreshNumber,
  OrbTransmutationNumber
};

// An award: a number to reach, and the reward for it.
struct AchievementMasterData {
  ::AchievementId AchievementId;
  ::AchievementId PreviousAchievementId;  // must be reached first
  ::AchievementType AchievementType = ::AchievementType::Nothing;
  double Number = 0;
  DealingList Rewards;
  ConditionList Condition;
};
