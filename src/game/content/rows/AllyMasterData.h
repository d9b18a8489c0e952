#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "game/content/rows/EffectGrowth.h"
#include "game/content/rows/SkillData.h"
#include "game/dealings/BulkDealing.h"

enum class CandidatePresenterKind { none, normal };
enum class LevelUpPresenterKind { none, normal, infinity };

// Effects that an ally or a scenario adds to a resource.
struct AddResourceEffectData {
  ::ResourceId ResourceId;
  std::vector<EffectGrowth> LevelEffects;
};

// The status of an ally as a multiple of the hero's.
struct MagStatsData {
  double maxHp = 1, attack = 1, defense = 1, magicalAttack = 1, magicalDefense = 1;
};

// An ally: a companion or a tamed enemy.
struct AllyMasterData {
  AllyId kind;
  ::EnemyId EnemyId;  // of a tamed enemy; missing values below are taken from its row
  ::EnemyId ToSummonEnemyKind;
  int rank = 0;
  int64_t InitLevel = 0;
  std::optional<int64_t> MaxLevel;
  int64_t MaxLuckLevel = 0;
  std::shared_ptr<const ICalculateMethod> levelFactor, luckMethod;
  std::optional<MagStatsData> magStats;
  std::vector<AttributeId> attributes;
  float PassiveSkillPercentage_UnlessJoining = 0;  // share of the passive skills while not in the party
  std::vector<BulkDealingPtr> summonCost, physicalLvCost, magicalLvCost, specialLvCost;
  std::vector<EffectGrowth> passiveSkill;
  std::vector<AddResourceEffectData> resourcePassiveSkill;
  std::optional<SkillData> defaultSkill;
  CandidatePresenterKind candidatePresenterKind = CandidatePresenterKind::none;
  LevelUpPresenterKind levelUpPresenterKind = LevelUpPresenterKind::none;
  bool ShouldHaveBonusToDropChance = false;  // victories over its enemy raise the chance to get research
  bool ShouldUseAverageStats = false;
  bool ToAddAverageStates = false;
  bool ToAddLuckBonus = false;
  bool CanRemove = false;
  bool CanEquipAllSkill = false;
  bool IsNpc = false;  // leaves at a reincarnation
  bool CanJoinQuest = false;
};
