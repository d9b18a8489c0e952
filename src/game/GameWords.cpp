#include "game/GameWords.h"

#include "game/allies/AllySpecificSetting.h"
#include "game/battle/bosses/BossScripts.h"
#include "game/conditions/ContentConditions.h"
#include "game/content/MasterData.h"
#include "game/dealings/BulkDealing.h"
#include "game/dealings/EffectDealings.h"
#include "game/dealings/ResourceDealings.h"
#include "game/dealings/UnlockDealings.h"
#include "game/dungeons/DungeonSpecificSetting.h"
#include "game/equipment/EffectRanges.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/routines/Routines.h"
#include "game/story/StoryFlow.h"
#include "game/story/UpgradeActionSpecificSetting.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// The word makes a `Thing` from its fields, just as they are.
template <class Thing, class... Fields, class Made>
void Add(CellWords<Made>& words, std::string_view word) {
  words.Add(word, [](Fields... fields) -> Made { return std::make_shared<Thing>(std::move(fields)...); });
}

// The word is about a kind of content and a number of times, which may be left out.
template <class Condition, class Kind>
void AddCounted(CellWords<ConditionPtr>& words, std::string_view word, int countOtherwise) {
  words.Add(word, [countOtherwise](Id<Kind> id, std::optional<int> count) -> ConditionPtr {
    return std::make_shared<Condition>(id, count.value_or(countOtherwise));
  });
}

void AddConditions(CellWords<ConditionPtr>& words) {
  constexpr int AllClears = 0;
  Add<SinRestriction>(words, "Sin");
  AddCounted<UpgradeCondition, UpgradeKind>(words, "UpgradeAction", AllClears);
  AddCounted<UpgradeConditionInThePast, UpgradeKind>(words, "UpgradeAction*", AllClears);
  Add<UpgradeReleasedCondition, UpgradeId>(words, "UpgradeActionReleased");
  Add<UpgradeActionClearNumberCondition, UpgradeId, int>(words, "UpgradeActionClear");
  Add<UpgradeActionClearNumberInThePastCondition, UpgradeId, int>(words, "UpgradeActionClear*");
  Add<Status_Restriction, StatusId, int>(words, "Stats");
  AddCounted<ResourceCondition, ResourceKind>(words, "Resource", 1);
  AddCounted<MaxResource_Restriction, ResourceKind>(words, "ResourceMax", 1);
  AddCounted<DungeonCondition, DungeonKind>(words, "Dungeon", 1);
  AddCounted<DungeonConditionInThePast, DungeonKind>(words, "Dungeon*", 1);
  Add<DungeonRemovedObstacleCondition, DungeonId>(words, "DungeonObstacle");
  Add<DungeonClearNumberCondition, DungeonId, int>(words, "DungeonClear");
  Add<EquipmentForgedCondition, EquipmentId>(words, "EquipmentForged");
  Add<Rank_Restriction, int>(words, "Rank");
  Add<SlotCondition, SlotId, int>(words, "Slot");
  Add<AllyMember_Restriction, std::vector<AllyId>>(words, "AllyMember");
  words.Add("Research", [](AllyId ally, std::optional<double> amount) -> ConditionPtr {
    return std::make_shared<ResearchCondition>(ally, amount.value_or(1));
  });
  Add<ReincarnationNumCondition, int>(words, "Reincarnation");
  Add<Element_Restriction, ElementId>(words, "Element");
  Add<DarkRitualNumCondition, int>(words, "DarkRitual");
  Add<VarnelClearNumberRestriction, VarnelId, int>(words, "Varnel");
  Add<SelectedVarnelCondition, VarnelId>(words, "SelectedVarnel");
  words.Add("Pride", [](VarnelId varnel) -> ConditionPtr {
    const auto condition = std::make_shared<DelegateCondition>(
        [varnel](const Main& main) {
          const Mode* const mode = main.hardModeRoot->CurrentMode();
          return !mode || mode->data.varnelKind == varnel;
        },
        [](const Main& main) {
          const Mode* const mode = main.hardModeRoot->CurrentMode();
          return mode ? Sentence(DomainSentence::SelectedRestriction_Hardmode, mode->NameToString()) : "";
        });
    condition->ToHideIfAvailable = true;
    return condition;
  });
}

void AddDealings(ContentWords& content) {
  auto& words = content.dealings;
  Add<DungeonUnlock_Dealing, DungeonId>(words, "Dungeon");
  Add<SkillUnlock_Dealing, SkillId>(words, "Skill");
  Add<EquipmentUnlock_Dealing, EquipmentId>(words, "Equipment");
  words.Add("Element", [](ElementId element) -> ContentWords::Dealing {
    return std::make_shared<ElementUnlock_Dealing>(element, true, true);
  });
  Add<InstantActionUnlock_Dealing, InstantId>(words, "InstantAction");
  Add<LoopActionUnlock_Dealing, LoopId>(words, "LoopAction");
  Add<UpgradeActionUnlock_Dealing, UpgradeId>(words, "UpgradeAction");
  Add<UnlockRoutine_Dealing, RoutineId>(words, "Routine");
  for (const bool joins : {true, false}) {
    words.Add(joins ? "JoinParty" : "LeaveParty", [joins](AllyId ally) -> ContentWords::Dealing {
      return std::make_shared<Accompany_Dealing>(joins, ally);
    });
  }
  words.Add("Research", [](AllyId ally, double amount) -> ContentWords::Dealing {
    return std::make_shared<Research_Dealing>(ally, amount, true, true);
  });
  Add<KillATitanAll_Dealing, EnemyId>(words, "KillAll");
  Add<PlatformAchievement_Dealing, PlatformAchievementId>(words, "PlatformAchievement");
  Add<Title_Dealing, TitleId>(words, "Title");
  Add<ClearVarnel_Dealing, VarnelId>(words, "ClearVarnel");
  Add<UpdateStats_Dealing>(words, "UpdateStats");
  Add<Summon_Dealing, AllyId>(words, "Summon");
  Add<Exp_Dealing, double>(words, "Exp");
  Add<ExpNotStopDealing, double>(words, "Exp*");
  words.Add("SecondaryEquipment", [](std::string_view draw) -> ContentWords::Dealing {
    const bool isBase = draw == "base", isCommon = draw == "common";
    if (!isBase && !isCommon && draw != "rare") throw CellError("should end in base, common or rare");
    return std::make_shared<UniqueEquipmentGetDealing>(isBase     ? UniqueEquipmentDraw::Base
                                                       : isCommon ? UniqueEquipmentDraw::Common
                                                                  : UniqueEquipmentDraw::Rare,
                                                       true);
  });
  Add<UniqueEquipmentCustomGetDealing, UniqueEquipmentNameId>(words, "CustomSecondaryEquipment");
  Add<AnnouncementDealing, AnnouncementId>(words, "Announcement");
  Add<SaveTierDealing, int>(words, "SaveTier");
  Add<HeroMaxLevel_Dealing, int>(words, "HeroMaxLevel");
  Add<BypassNornTrainingDealing>(words, "BypassNornTraining");
  for (const bool showsStock : {false, true}) {
    words.Add(showsStock ? "PermanentResource*" : "PermanentResource",
              [showsStock](PermanentResourceId resource, double amount) {
                ContentWords::Dealing dealing =
                    std::make_shared<PermanentRsc_Dealing>(resource, amount, showsStock);
                dealing->MultiplierWorks = false;
                return dealing;
              });
  }
  Add<GuardianKey_Dealing, GuardianKeyId, DungeonId>(words, "GuardianKey");

  content.resourceDealing = [](ResourceId resource, double amount) {
    return std::make_shared<CurrentResource_Dealing>(resource, amount);
  };
  content.effectDealing = [](const EffectId& effect, double value, bool permanent) {
    return std::make_shared<LevelEffect_Dealing>(effect.EffectType, effect.Stats, value, permanent);
  };
}

void AddBulkDealings(CellWords<BulkDealingPtr>& words) {
  words.Add("Resource", [](ResourceId resource, double amount) -> BulkDealingPtr {
    return std::make_shared<CurrentResource_BulkDealing>(resource, amount, true, true);
  });
  words.Add("Research", [](AllyId ally, double amount) -> BulkDealingPtr {
    return std::make_shared<Research_BulkDealing>(ally, amount, true, true);
  });
  Add<AnyResearchCost_BulkDealing, std::vector<AllyId>>(words, "AnyResearch");
}

}  // namespace

ContentWords GameWords() {
  ContentWords words;
  AddConditions(words.conditions);
  AddDealings(words);
  AddBulkDealings(words.bulkDealings);
  words.isBuiltInRoutine = Routines::IsBuiltIn;
  words.isUniqueEquipmentEffect = [](const EffectKind& kind) { return FindRange(kind) != nullptr; };
  words.patches.emplace_back(SetUpDungeons);
  words.patches.emplace_back(CheckEnemiesOfDungeons);
  words.patches.emplace_back(SetUpUpgradeActions);
  words.patches.emplace_back(SetUpAllies);
  // Only reports unknown names in the drawing of the story map.
  words.patches.emplace_back(
      [](MasterData& data, ContentReport& report) { StoryFlow(data.storyFlow, data.ids, report); });
  return words;
}
