#pragma once

#include <cstdint>

#include "game/numbers/BigNumber.h"
#include "game/save/Cells.h"
#include "game/save/LevelEffectData.h"
#include "kinds/generated/AreaKind.h"

// The save document of this life, which a reincarnation replaces by a new one. Fields that `Save` has too
// count only this life here. The names are those in the save file, including misspelt ones.
struct SaveR {
  // Start and rank
  bool firstPlay = true;  // until the first start of this life
  int64_t rank = 0;
  double remainExp = 0;  // towards the next rank
  int64_t HabitRemainNum = 0;
  int darkritual_num = 0;
  double gainedInspirations = 0;

  // Resources
  PerKind<ResourceKind, bool> released_resource;
  PerKind<ResourceKind, bool> completed_resource;
  PerKind<ResourceKind, bool> discover_resource;

  // Actions and story
  PerKind<InstantKind, bool> released_instant;
  PerKind<InstantKind, bool> completed_instant;
  PerKind<InstantKind, bool> unlocked_instant;
  PerKind<LoopKind, bool> released_loop;
  PerKind<LoopKind, bool> completed_loop;
  PerKind<LoopKind, bool> unlocked_loop;
  PerKind<LoopKind, double> currentValue_loop;
  PerKind<LoopKind, bool> paid_loop;
  LoopId lastPlayedLoopAction;
  PerKind<UpgradeKind, bool> released_upgrade;
  PerKind<UpgradeKind, bool> completed_upgrade;
  PerKind<UpgradeKind, bool> unlocked_upgrade;
  PerKind<UpgradeKind, int> clearNum_upgrade;
  PerKind<AreaKind, bool> watched_area;
  AreaId currentArea = AreaKind::firstTown;
  PerKind<HistoryKind, bool> toShowName_history;
  int num_npcA_attackedToWolf = 0;
  PerKind<LoopKind, bool> isOnOfflineBonus_loop;      // unused
  PerKind<UpgradeKind, double> currentValue_upgrade;  // unused
  PerKind<UpgradeKind, double> effectMul_upgrade;     // unused
  PerKind<UpgradeKind, bool> paid_upgrade;            // unused

  // Routines and habits
  PerKind<RoutineKind, bool> released_ability;
  PerKind<RoutineKind, bool> completed_ability;
  PerKind<RoutineKind, bool> paid_ability;
  PerKind<RoutineKind, double> currentValue_ability;
  PerKind<RoutineKind, BigNumber> currentBigValue_ability;
  PerKind<RoutineKind, int64_t> levels_ability;
  PerKind<RoutineKind, int64_t> subLevels_ability;
  PerKind<RoutineKind, int64_t> habitNum_ability;
  PerKind<RoutineKind, int64_t> habitNumManually_ability;
  float will_remainCooltime = 0;
  double warrior_ability_sum = 0;
  double sorcerer_ability_sum = 0;
  double tamer_ability_sum = 0;
  PerKind<RoutineKind, int64_t> maxLevels_ability;  // unused
  int ability_quest_index = 0;                      // unused
  int abiltiy_quest_difficulty = 0;                 // unused

  // Dungeons and enemies
  PerKind<DungeonKind, bool> unlocked_Dungeon;
  PerKind<DungeonKind, bool> released_Dungeon;
  PerKind<DungeonKind, bool> completed_Dungeon;
  PerKind<DungeonKind, int> clearNum_Dungeon;
  PerKind<DungeonKind, bool> removedObstacle_Dungeon;
  PerKind<DungeonKind, bool> clearedInThisLoop_Dungeon;
  DungeonId lastPlayedDungeon;
  PerKind<EnemyKind, int> defeated_enemy;
  PerKind<DungeonKind, float> remainCoolTime_Dungeon;   // unused
  PerKind<DungeonKind, bool> isOnOfflineBonus_Dungeon;  // unused

  // Screens and tabs
  PerKind<ElementKind, bool> unlocked_element;
  PerKind<ElementKind, bool> released_element;
  PerKind<ElementKind, bool> completed_element;
  PerKind<ElementKind, bool> watched_element;

  // Multipliers from quests
  double sacred_ritual_mul_quest = 1;
  double dark_ritual_mul_quest = 1;
  double research_drop_amount_mul_quest = 1;
  double resource_drop_amount_mul_quest = 1;
  double exp_drop_amount_mul_quest = 1;
  double seed_drop_amount_mul_quest = 1;
  double equipment_gold_mul_quest = 1;
  double dungeon_reward_mul_quest = 1;
  double instant_action_effect_mul_quest = 1;
  double loop_action_effect_mul_quest = 1;
  double formation_interval_mul_quest = 1;
  double formation_cooldown_mul_quest = 1;

  // Effects granted by rewards
  LevelEffectData levelEffectData;  // of old saves
  LevelEffectData levelEffectDataNew;
};
