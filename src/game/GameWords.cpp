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
template <class Kind, class Number>
void AddCounted(CellWords<ConditionPtr>& words, std::string_view word,
                ConditionPtr (*condition)(Id<Kind>, Number), int countOtherwise) {
  words.Add(word, [=](Id<Kind> id, std::optional<int> count) {
    return condition(id, count.value_or(countOtherwise));
  });
}

void AddConditions(CellWords<ConditionPtr>& words) {
  constexpr int AllClears = 0;
  words.Add("Sin", SinRestriction);
  AddCounted(words, "UpgradeAction", UpgradeCondition, AllClears);
  AddCounted(words, "UpgradeAction*", UpgradeConditionInThePast, AllClears);
  words.Add("UpgradeActionReleased", UpgradeReleasedCondition);
  words.Add("UpgradeActionClear", UpgradeActionClearNumberCondition);
  words.Add("UpgradeActionClear*", UpgradeActionClearNumberInThePastCondition);
  words.Add("Stats", Status_Restriction);
  words.Add("Resource", [](ResourceId resource, std::optional<int> amount) {
    return ResourceCondition(resource, amount.value_or(1));
  });
  AddCounted(words, "ResourceMax", MaxResource_Restriction, 1);
  AddCounted(words, "Dungeon", DungeonCondition, 1);
  AddCounted(words, "Dungeon*", DungeonConditionInThePast, 1);
  words.Add("DungeonObstacle", DungeonRemovedObstacleCondition);
  words.Add("DungeonClear", DungeonClearNumberCondition);
  words.Add("EquipmentForged", EquipmentForgedCondition);
  words.Add("Rank", Rank_Restriction);
  words.Add("Slot", SlotCondition);
  words.Add("AllyMember", AllyMember_Restriction);
  words.Add("Research", [](AllyId ally, std::optional<double> amount) {
    return ResearchCondition(ally, amount.value_or(1));
  });
  words.Add("Reincarnation", ReincarnationNumCondition);
  words.Add("Element", Element_Restriction);
  words.Add("DarkRitual", DarkRitualNumCondition);
  words.Add("Varnel", VarnelClearNumberRestriction);
  words.Add("SelectedVarnel", SelectedVarnelCondition);
  words.Add("Pride", [](VarnelId varnel) -> ConditionPtr {
    return std::make_shared<DelegateCondition>(
        [varnel](const Main& main) {
          const Mode* const mode = main.hardModeRoot->CurrentMode();
          return !mode || mode->data.varnelKind == varnel;
        },
        [](const Main& main) {
          const Mode* const mode = main.hardModeRoot->CurrentMode();
          return mode ? Sentence(DomainSentence::SelectedRestriction_Hardmode, mode->NameToString()) : "";
        },
        DelegateCondition::Lacks(), ToHide::IfAvailable);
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
