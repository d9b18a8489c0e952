#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "game/content/rows/SkillData.h"
#include "game/dealings/BulkDealing.h"
#include "game/stats/LevelEffect.h"

enum class CandidatePresenterKind { none, normal };
enum class LevelUpPresenterKind { none, normal, infinity };

// One resource, and the effects that someone gives to it.
struct AddResourceEffectData {
  ::ResourceId ResourceId;
  std::vector<EffectGrowth> LevelEffects;
};

// How strong a friend is compared with the hero.
struct MagStatsData {
  double maxHp = 1, attack = 1, defense = 1, magicalAttack = 1, magicalDefense = 1;
};

// Whoever can fight beside the hero: companions, and enemies that have made friends.
struct AllyMasterData {
  AllyId kind;
  ::EnemyId EnemyId;  // what it is when it is a tamed enemy; what is missing below is that enemy's
  ::EnemyId ToSummonEnemyKind;
  int rank = 0;
  int64_t InitLevel = 0;
  std::optional<int64_t> MaxLevel;
  int64_t MaxLuckLevel = 0;
  std::shared_ptr<const ICalculateMethod> levelFactor, luckMethod;
  std::optional<MagStatsData> magStats;
  std::vector<AttributeId> attributes;
  float PassiveSkillPercentage_UnlessJoining = 0;  // share of the passive skills that works from home
  std::vector<BulkDealingPtr> summonCost, physicalLvCost, magicalLvCost, specialLvCost;
  std::vector<EffectGrowth> passiveSkill;
  std::vector<AddResourceEffectData> resourcePassiveSkill;
  std::optional<SkillData> defaultSkill;
  CandidatePresenterKind candidatePresenterKind = CandidatePresenterKind::none;
  LevelUpPresenterKind levelUpPresenterKind = LevelUpPresenterKind::none;
  bool ShouldHaveBonusToDropChance = false;  // the more of its kind are beaten, the easier to find
  bool ShouldUseAverageStats = false;
  bool ToAddAverageStates = false;
  bool ToAddLuckBonus = false;
  bool CanRemove = false;
  bool CanEquipAllSkill = false;
  bool IsNpc = false;  // leaves at a rebirth
  bool CanJoinQuest = false;
};
