#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "game/save/AlchemySave.h"
#include "game/save/Cells.h"
#include "game/save/EquipmentSave.h"
#include "game/save/LevelEffectData.h"
#include "game/save/OnlineSave.h"
#include "game/save/ShortcutSave.h"
#include "game/save/SlothSave.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/TitleKind.h"

// The version of the game that last ran a save.
struct VersionSave {
  uint32_t _first = 0;
  uint32_t _second = 0;
  uint32_t _third = 0;
  uint32_t _fourth = 0;
  uint32_t _generation = 0;
  VersionId _versionKind;
  bool _initialized = false;
};

// Which repairs have been made to this save.
struct FixSave {
  bool fixedV222 = false;
  bool fixedAlchemyTemplate = false;
  bool fixedV261 = false;
  bool fixedV262 = false;
};

// How often each clear of an upgrade action has been made, over all lives: entry 0 counts the first clear.
struct ClearNumInThePast {
  std::vector<int> list;
};

struct PinSave {
  std::vector<std::string> PinnedIds;
};

struct MimicHarvestFestivalSave {
  int64_t LastClearedDate = 0;  // dates: see Save
  int64_t LastEnteredDate = 0;
  int TotalClearCount = 0;
};

struct EventSave {
  MimicHarvestFestivalSave mhfTest;
  MimicHarvestFestivalSave mhf3;
  MimicHarvestFestivalSave mhf4;
  MimicHarvestFestivalSave mhf5;
};

struct HardmodeSave {
  HardmodeId currentHardmode;   // nothing: none is running
  HardmodeId reservedHardmode;  // begins with the next life
  PerKind<HardmodeKind, int> clearNum;
  MultipleSaveData reward_add_levelEffect{Cells<double>(SingleEffectId::Length, 0)};
  MultipleSaveData reward_mul_levelEffect{Cells<double>(SingleEffectId::Length, 1)};
};

struct PartyTemplateSave {
  Cells<AllyId> AllyKinds{20};
  Cells<SkillId> SkillKinds{20};
  Cells<EquipmentId> EquipmentKind{20};
  Cells<int> UniqueEquipmentIDs{20};
  TitleId _Title;
  std::string _Name;
};

// The save document that lasts through all lives. Features read and write these fields directly and keep no
// copies. The names are those in the save file, including misspelt ones.
//
// A date is a count of 100-nanosecond ticks since the year 1; its two highest bits tell what time it is
// (1 UTC, 2 local, stored as UTC all the same).
struct Save {
  // Time and first start
  int64_t lastTime = 0;              // date
  int64_t birthDate = 0;             // date
  bool isContinuePlay = false;       // until the first start
  double allTime = 0;                // seconds played
  int64_t lastRealTimeOnServer = 0;  // date
  int64_t lastLocalTime = 0;         // date
  int64_t dateTimeWhenLastSync = 0;  // date
  bool initialized_server_time = false;
  std::string noteOfTimeServer;
  int intLastDate = 0;
  bool toSkipOfflineBonusAfterReincarnation = false;
  bool toSkipDiffOfflineBonusAfterReincarnation = false;

  // The player
  std::string PlayerName = "You";
  LanguageId languageKind;
  float SEVolume = 0;   // unused
  float BGMVolume = 0;  // unused

  // Version, and repairs that have been made
  bool initializedDecideParameter = false;
  VersionSave versionSave;
  int version_int = 0;
  VersionId lastVersionKind;
  int generation_version_int = 1;  // 0 only in saves of another product's beta
  bool fixedEquipmentSeeds = false;
  bool fixedRandomSerializedData = false;
  bool fixedAtV210 = false;
  bool fixedAtV214 = false;
  bool fixedAtV215 = false;
  bool fixedAtV217 = false;
  bool gotTicketForv210test = false;
  bool gotThankYouTicketForTest = false;
  bool gotThankYouTicketForTest2 = false;
  bool gotPaybackOfChangeOfRubyItemPrice = false;
  bool gotSteamBenefits = false;
  bool gotMobileBenefits = false;
  bool fixedEffectData2 = false;
  bool fixedEffectData = false;  // unused
  FixSave fixSave;
  float remainTime_localSaveBonus = 0;

  // Resources, permanent resources, shop and lasting effects
  PerKind<ResourceKind, double> current_resource;
  PerKind<ResourceKind, bool> discover_resource;
  LevelEffectData levelEffectData;  // of old saves
  LevelEffectData levelEffectDataNew;
  PerKind<ResourceKind, double> max_resource;  // of old saves, as are the next four
  PerKind<StatusKind, double> add_status;
  double autoSummonAmount_add = 0;
  double autoLevelUpAmount_add = 0;
  double habit_power_add = 0;
  PerKind<PermanentResourceKind, double> value_PermanentResource_act;
  PerKind<PermanentResourceKind, double> value_PermanentResource;  // of old saves
  PerKind<PermanentResourceKind, float> remainTime_PemanentResource;
  PerKind<PermanentResourceKind, bool> used_PemanentResource;
  PerKind<RubyItemKind, int> purchasedNum_RubyItem;
  PerKind<RubyItemKind, bool> released_RubyItem;
  PerKind<RubyItemKind, bool> completed_RubyItem;
  Cells<bool> paidReward_luckBonus{100};
  Cells<bool> paidMonthlyReward{100};
  int lastMonth = 0;
  int lastYear = 0;
  std::string bronzeChestSeed;
  std::string silverChestSeed;
  std::string goldChestSeed;
  MultipleSaveData sin_upgrade_mul{Cells<double>(SingleEffectId::Length, 1)};
  double dark_ritual_mul_sin = 1;
  double gain_inspiration_mul_sin = 1;

  // Actions and story
  bool enableIndependentLoopAction = false;
  PerKind<UpgradeKind, int> clearNum_upgrade;
  PerKind<UpgradeKind, ClearNumInThePast> clearNumOrdinal_upgrade;
  PerKind<UpgradeKind, int> number_receivedCappedEffect_upgrade;  // unused
  PerKind<UpgradeKind, bool> sent_completeAnalytics_upgrade;
  PerKind<UpgradeKind, double> effectMul_upgrade;  // unused
  bool freshRunC4A10CompleteAction_upgrade = false;
  bool enabled_easy_fly_away = false;
  bool unlockEquipmentLevelTo200 = false;
  bool unlockClassRoutineFaster = false;
  bool unlockFateSummoning = false;
  PerKind<AreaKind, bool> released_area;
  std::string releasables;  // identifiers of new content, joined by ","
  PerKind<InstantKind, int64_t> clearNum_instant;
  PerKind<LoopKind, int> clearNum_loop;
  double titanPoint = 0;

  // Routines, habits and sins
  PerKind<RoutineKind, bool> unlocked_ability;
  PerKind<RoutineKind, int64_t> levels_ability;
  PerKind<RoutineKind, int64_t> subLevels_ability;
  PerKind<RoutineKind, bool> isOn_ability;
  int64_t will_ability_sum_level = 0;
  double currentExp_gluttony = 0;
  double additieCap_gluttony = 0;
  double currentExp_greed = 0;
  double baseCap_greed = 100;
  bool activated_autoDevote = false;
  bool enabled_inheritance_of_classRoutine = false;
  int current_strategy_index_envy = 0;
  int next_strategy_index_envy = 0;
  double sum_level_in_this_run_envy = 0;
  bool done_gold_use_routine = false;

  // Screens, lists and options
  PerKind<ElementKind, bool> released_element;
  PerKind<ReadKind, bool> isRead_read{true};
  PerKind<ReadKind, bool> executedUnread_read;
  bool watched_helpSectionIcon = false;
  bool watched_helpSectionMobile = false;
  std::vector<bool> watched_announce = {false};
  PerKind<FolderInstantKind, bool> isOpen_instantFolder{true};
  PerKind<FolderLoopKind, bool> isOpen_loopFolder{true};
  PerKind<FolderUpgradeKind, bool> isOpen_upgradeFolder{true};
  PerKind<FolderDungeonKind, bool> isOpen_dungeonFolder{true};
  PerKind<FolderDungeonKind, bool> isCleared_dungeonFolder;  // all its dungeons are, so it has closed
  PerKind<FolderResourceKind, bool> isOpen_resourceFolder{true};
  PinSave pinSave;
  ShortcutSave shortcutSave;
  int colorMode = 0;
  std::vector<bool> options_isOn;          // as long as the options were when they were last seen:
  std::vector<double> valueOptions_value;  // the options add new ones with their first values
  bool isOn_ResourceHighLight = true;      // options of old saves from here on
  bool doAnnounce_resourceMaxOrLack = true;
  bool isOn_Animation = true;
  bool isOn_CacheSave = true;  // unused
  bool isOn_AllyLevelUpMaxedFilter = false;
  bool isOn_AutoSacredRitual = false;
  bool isOn_will_notification = false;
  bool isOn_ResetAutoDevote = false;
  bool isOn_ScientificNotation = false;
  bool isOn_EnableDisablingTooltip = false;
  bool isOn_DisablePreferredSkill = false;
  bool isOn_EnableDarkRitualConfirmWindow = false;
  bool isOn_ButtonHighLight = false;         // unused
  bool isOn_PercentNotationInStats = false;  // unused
  bool applyFilterToLevelUpUnit = false;     // unused
  int64_t summon_amount = 1;                 // how many a click buys
  int64_t levelUpAlly_amount = 1;
  int64_t level_up_amount_equipment = 1;
  int64_t habit_amount_inRoutine = 1;
  int64_t buy_amount_gluttony = 1;
  int64_t buy_amount_greed = 1;
  int64_t buy_amount_envy = 1;

  // Dungeons, enemies and events
  PerKind<DungeonKind, int> clearNum_dungeon;
  PerKind<DungeonKind, bool> sent_enterAnalytics_Dungeon;
  PerKind<DungeonKind, bool> sent_completeAnalytics_Dungeon;
  PerKind<DungeonKind, bool> got_firstReward_Dungeon;
  PerKind<EnemyKind, bool> watched_enemy;
  PerKind<EnemyKind, int> defeated_enemy;
  PerKind<GuardianKeyKind, int64_t> currentValue_hourlyResource;
  PerKind<GuardianKeyKind, float> remainTime_hourlyResource;
  PerKind<AllyKind, double> research_ally;
  PerKind<AllyKind, double> total_research_drop_amount;
  PerKind<AllyKind, int64_t> research_drop_count;
  std::string anyChestSeed;
  EventSave eventSave;
  bool cleared_mhf1 = false;  // unused
  bool cleared_mhf2 = false;  // unused

  // Party, skills and formations
  std::vector<AllyId> currentPartyAllyKinds = {AllyKind::You};
  PerKind<AllyKind, SkillId> preferredSkills_ally;
  std::array<PartyTemplateSave, 9> partyTemplate =
      NewPartyTemplates();  // partyTemplate1AllyKinds ... in the file
  Cells<bool> unlocked_partyTemplate{9};
  Cells<bool> released_partyTemplate{9};
  Cells<bool> completed_partyTemplate{9};
  PerKind<SkillKind, bool> unlocked_skill;
  PerKind<SkillKind, bool> released_Skill;
  PerKind<SkillKind, bool> completed_Skill;
  FormationId currentFormation;
  PerKind<FormationKind, float> remainingInterval_formation;
  PerKind<FormationKind, float> remainingCooltime_formation;
  PerKind<FormationKind, bool> isOn_autoToggle_formation;

  // Allies, squads and quests
  int64_t heroMaxLevel = 10;
  PerKind<AllyKind, int64_t> levels_ally;
  PerKind<AllyKind, int64_t> luckLevels_ally;
  PerKind<AllyKind, int64_t> physicalLevels_ally;
  PerKind<AllyKind, int64_t> magicalLevels_ally;
  PerKind<AllyKind, int64_t> specialLevels_ally;
  PerKind<AllyKind, bool> isAutoSummon_ally;
  PerKind<AllyKind, bool> isAutoLevelUp_ally;
  float remainTime_autoSummon = 0;
  float remainTime_autoLevelUp = 0;
  PerKind<AllyKind, bool> releasedLvUp_ally;
  PerKind<AllyKind, bool> completedLvUp_ally;
  PerKind<AllyKind, bool> obtained_ally;
  PerKind<AllyKind, bool> watched_summon_ally;
  PerKind<AllyKind, bool> enabledManualFilterCandidate_ally;
  Cells<QuestProgressEffectId> progressEffects_quest{12};  // the 12 places of the quest board
  Cells<QuestCompleteEffectId> completeEffects_quest{12};
  Cells<QuestIntervalId> intervals_quest{12};
  Cells<double> value_completeEffect_quest{12};
  Cells<int> quest_index_squad{6};
  Cells<double> remain_stamina_squad{6};
  Cells<float> remain_time_squad{6};
  Cells<float> sum_time_squad{6};
  Cells<bool> auto_recover_squad{6};
  Cells<bool> used_auto_recover_squad{6};
  Cells<std::string> names_squad{6};
  std::array<std::vector<AllyId>, 6> members_squad;  // members_squad1 ... in the file
  float RemainingTime_QuestRefleshing = 0;
  std::string questSeed;
  double sacred_ritual_mul_quest = 1;
  double dark_ritual_mul_quest = 1;
  double habit_efficiency_mul_quest = 1;
  double status_mul_quest = 1;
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
  double floor_interval_mul_quest = 1;
  double dungeon_interval_mul_quest = 1;
  double quest_complete_effect_mul_quest = 1;

  // Equipment
  PerKind<EquipmentKind, EquipmentInitCost> initCost_equipment;
  PerKind<EquipmentKind, bool> made_equipment;
  PerKind<EquipmentKind, int64_t> bonusLevel_equipment;
  PerKind<EquipmentKind, bool> unlocked_equipment;
  PerKind<EquipmentKind, bool> released_equipment;
  PerKind<EquipmentKind, bool> completed_equipment;
  PerKind<EquipmentKind, double> exp_equipment;
  PerKind<EquipmentKind, int64_t> passiveSkillLevel_equipment;
  PerKind<EquipmentKind, bool> isAuto_equipment;
  PerKind<EquipmentKind, Lottery_EquipmentSave> lottery_equipment;
  ResourceBank goldBank_equipment;
  bool isOn_autoConvert_equipment = false;
  UniqueEquipmentSave uniqueEquipmentSave;
  std::vector<int> currentPartyEquipments;        // as long as the party
  std::vector<int> currentPartyUniqueEquipments;  // likewise
  double improved_putin_amount = 0;

  // Alchemy and automation
  AlchemySave alchemySave;
  SlothSave slothSave;
  Cells<AHA_Slot> aha_slots{6};
  AHA_Slot_Id aha_current_index{-1};

  // Rituals, reincarnation, scenarios, hard modes, titles and achievements
  double timeFromLastAscend = 0;
  double timeFromLastReincarnation = 0;
  int64_t lastReincarnatedDate = 0;  // date
  double talentFactor = 1;
  bool IsSeen_RitualNotification = false;
  double exp_sum_in_one__reincarnation = 0;
  double exp_sum_in_this_run = 0;
  bool toInitialize_reincarnation = false;
  VarnelId currentVarnel;
  PerKind<VarnelKind, int> clearNum_varnel;
  PerKind<VarnelKind, int> gotRewardNum_varnel;
  PerKind<VarnelKind, bool> metCondition_varnel;
  bool cleared_varnel_in_this_run = false;
  int cleared_varnel_kind_num = 0;
  HardmodeSave hardmodeSave_true;
  TitleId currentTitle = TitleKind::villager;
  PerKind<TitleKind, bool> unlocked_title;
  PerKind<TitleKind, bool> released_title;
  PerKind<TitleKind, bool> completed_title;
  PerKind<TitleKind, bool> watched_title;  // unused
  PerKind<AchievementKind, bool> unlocked_achievement;
  PerKind<AchievementKind, bool> released_achievement;
  PerKind<AchievementKind, bool> completed_achievement;
  PerKind<AchievementKind, bool> cleared_achievement;
  int64_t rankup_sum = 0;
  int64_t max_rank = 0;
  int darkritual_num = 0;
  int reincarnation_num = 0;
  double max_talent = 0;
  double max_habit_efficiency = 0;
  int luck_maxed_num = 0;
  int bronze_chest_opened_num = 0;
  int silver_chest_opened_num = 0;
  int gold_chest_opened_num = 0;
  int quest_clear_num = 0;
  int quest_update_num = 0;

  // Platform and online
  Advertisement_Save advertisementSave;
  RewardCodeSave rewardCodeSave;
  CloudDataSave cloudDataSave;
  Progress progress;

  static std::array<PartyTemplateSave, 9> NewPartyTemplates();  // "Template 1" to "Template 9"
};
