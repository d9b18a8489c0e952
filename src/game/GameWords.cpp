/*
 * Fills one ContentWords with the functions that turn a word and the fields after it into a
 * condition, a dealing or a bulk dealing. A function's parameter types tell which fields its word
 * takes, and a std::optional one may be left out. The three kinds go into separate tables, so the
 * same word, such as "Research", can mean something else in each. GameWords runs the three Add
 * functions and then sets the remaining hooks and patches. Nothing here holds a running game: a
 * condition that depends on one is handed it when asked, as "Pride" shows.
 */
#include "game/GameWords.h"

#include "game/allies/AllySpecificSetting.h"
#include "game/battle/bosses/BossScripts.h"
#include "game/content/MasterData.h"
#include "game/dungeons/DungeonSpecificSetting.h"
#include "game/dungeons/Guardians.h"
#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/EffectRanges.h"
#include "game/equipment/UniqueEquipmentDealings.h"
#include "game/Main.h"
#include "game/platform/ProgressTargets.h"
#include "game/Process.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/resources/BulkResourceDealings.h"
#include "game/resources/ResourceDealings.h"
#include "game/Rewards.h"
#include "game/routines/Routines.h"
#include "game/stats/EffectDealings.h"
#include "game/story/ContentConditions.h"
#include "game/story/StoryFlow.h"
#include "game/story/UpgradeActionSpecificSetting.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// The word makes a `Thing` from its fields, just as they are.
template <class Thing, class... Fields, class Made>
void Add(CellWords<Made>& words, std::string_view word) {
  // Fields must be spelled out by the caller, since no argument reveals them, while Made follows
  // from `words`: Add<Exp_Dealing, double> registers a function of one double. The stated return
  // type turns the pointer to a Thing into the table's common type.
  words.Add(word, [](Fields... fields) -> Made { return std::make_shared<Thing>(std::move(fields)...); });
}

// The word is about a kind of content and a number of times, which may be left out.
template <class Kind, class Number>
void AddCounted(CellWords<ConditionPtr>& words, std::string_view word,
                ConditionPtr (*condition)(Id<Kind>, Number), int countOtherwise) {
  // Only a missing count is replaced: "Dungeon" without one asks for 1, but a written 0 stays 0.
  // The lambda captures by value because it is called long after this function has returned.
  words.Add(word, [=](Id<Kind> id, std::optional<int> count) {
    return condition(id, count.value_or(countOtherwise));
  });
}

// Words with and without a star are separate entries. The starred ones use the conditions that
// also look into the past.
void AddConditions(CellWords<ConditionPtr>& words) {
  constexpr int AllClears = 0;
  words.Add("Sin", SinRestriction);
  // What a missing count means depends on the word: both "UpgradeAction" words pass on 0,
  // "ResourceMax" and both "Dungeon" words pass on 1.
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
  // The amount may be a fraction such as 0.5, unlike the whole counts of AddCounted.
  words.Add("Research", [](AllyId ally, std::optional<double> amount) {
    return ResearchCondition(ally, amount.value_or(1));
  });
  words.Add("Reincarnation", ReincarnationNumCondition);
  words.Add("Element", Element_Restriction);
  words.Add("DarkRitual", DarkRitualNumCondition);
  words.Add("Varnel", VarnelClearNumberRestriction);
  words.Add("SelectedVarnel", SelectedVarnelCondition);
  // Met while no hard mode runs, or while the running one is of this varnel; any other mode fails
  // it. Both functions ask for the mode at each call instead of remembering it, so the condition
  // follows a change of mode and can serve one Main after another.
  words.Add("Pride", [](VarnelId varnel) -> ConditionPtr {
    return std::make_shared<DelegateCondition>(
        [varnel](const Main& main) {
          const Mode* const mode = main.hardModeRoot->CurrentMode();
          return !mode || mode->data.varnelKind == varnel;
        },
        [](const Main& main) {
          // Without a mode the condition is met anyway, so there is no name to show and the text
          // stays empty.
          const Mode* const mode = main.hardModeRoot->CurrentMode();
          return mode ? Sentence(DomainSentence::SelectedRestriction_Hardmode, mode->NameToString()) : "";
        },
        DelegateCondition::Lacks(), ToHide::IfAvailable);
  });
}

// Takes the whole ContentWords and not just its table of dealings, because the last two functions
// are members beside that table. Where a lambda stands in place of a feature's function, it fixes
// arguments that a cell can't choose.
void AddDealings(ContentWords& content) {
  auto& words = content.dealings;
  words.Add("Dungeon", DungeonUnlock_Dealing);
  words.Add("Skill", SkillUnlock_Dealing);
  words.Add("Equipment", EquipmentUnlock_Dealing);
  words.Add("Element", [](ElementId element) { return ElementUnlock_Dealing(element, true, true); });
  words.Add("InstantAction", InstantActionUnlock_Dealing);
  words.Add("LoopAction", LoopActionUnlock_Dealing);
  words.Add("UpgradeAction", UpgradeActionUnlock_Dealing);
  words.Add("Routine", UnlockRoutine_Dealing);
  // Joining and leaving share one function, and its first argument tells them apart.
  words.Add("JoinParty", [](AllyId ally) { return Accompany_Dealing(true, ally); });
  words.Add("LeaveParty", [](AllyId ally) { return Accompany_Dealing(false, ally); });
  words.Add("Research", [](AllyId ally, double amount) -> ContentWords::Dealing {
    return std::make_shared<Research_Dealing>(ally, amount, true, true);
  });
  words.Add("KillAll", KillATitanAll_Dealing);
  words.Add("PlatformAchievement", PlatformAchievement_Dealing);
  words.Add("Title", Title_Dealing);
  words.Add("ClearVarnel", ClearVarnel_Dealing);
  words.Add("UpdateStats", UpdateStats_Dealing);
  words.Add("Summon", Summon_Dealing);
  Add<Exp_Dealing, double>(words, "Exp");
  Add<ExpNotStopDealing, double>(words, "Exp*");
  words.Add("SecondaryEquipment", [](std::string_view draw) {
    const bool isBase = draw == "base", isCommon = draw == "common";
    // Must come before the choice below, whose last branch takes whatever is left: without this
    // check a misspelt "comon" would quietly become a rare draw. The comparison is exact, so
    // "Base" is refused too.
    if (!isBase && !isCommon && draw != "rare") throw CellError("should end in base, common or rare");
    return UniqueEquipmentGetDealing(isBase     ? UniqueEquipmentDraw::Base
                                     : isCommon ? UniqueEquipmentDraw::Common
                                                : UniqueEquipmentDraw::Rare,
                                     true);
  });
  words.Add("CustomSecondaryEquipment", UniqueEquipmentCustomGetDealing);
  words.Add("Announcement", AnnouncementDealing);
  words.Add("SaveTier", SaveTierDealing);
  words.Add("HeroMaxLevel", HeroMaxLevel_Dealing);
  words.Add("BypassNornTraining", BypassNornTrainingDealing);
  // Two words share one function and differ only in the flag, which is captured by value because
  // the loop is over when the function is called.
  for (const bool showsStock : {false, true}) {
    words.Add(showsStock ? "PermanentResource*" : "PermanentResource",
              [showsStock](PermanentResourceId resource, double amount) {
                ContentWords::Dealing dealing =
                    std::make_shared<PermanentRsc_Dealing>(resource, amount, showsStock);
                // Holds for both words. A PermanentRsc_Dealing made elsewhere keeps what its
                // constructor has set.
                dealing->MultiplierWorks = false;
                return dealing;
              });
  }
  words.Add("GuardianKey", GuardianKey_Dealing);

  // This function and the next are not looked up by a word. They are called with values that have
  // already been read.
  content.resourceDealing = [](ResourceId resource, double amount) {
    return std::make_shared<CurrentResource_Dealing>(resource, amount);
  };
  content.effectDealing = [](const EffectId& effect, double value, bool permanent) {
    return std::make_shared<LevelEffect_Dealing>(effect.EffectType, effect.Stats, value, permanent);
  };
}

// The amounts are required here, whereas the conditions "Resource" and "Research" fall back to 1.
void AddBulkDealings(CellWords<BulkDealingPtr>& words) {
  words.Add("Resource", [](ResourceId resource, double amount) -> BulkDealingPtr {
    return std::make_shared<CurrentResource_BulkDealing>(resource, amount, true, true);
  });
  words.Add("Research", [](AllyId ally, double amount) -> BulkDealingPtr {
    return std::make_shared<Research_BulkDealing>(ally, amount, true, true);
  });
  // The whole list of allies is one field and is moved into the dealing.
  Add<AnyResearchCost_BulkDealing, std::vector<AllyId>>(words, "AnyResearch");
}

}  // namespace

// The three calls fill different members, so their order is free.
ContentWords GameWords() {
  ContentWords words;
  AddConditions(words.conditions);
  AddDealings(words);
  AddBulkDealings(words.bulkDealings);
  words.isBuiltInRoutine = Routines::IsBuiltIn;
  // There is no separate list of such effects: a kind counts as one exactly when it has a range.
  words.isUniqueEquipmentEffect = [](const EffectKind& kind) { return FindRange(kind) != nullptr; };
  // The patches are only stored here and don't touch the master data yet. The list keeps this
  // order, with the dungeons set up ahead of the check of their enemies.
  words.patches.emplace_back(SetUpDungeons);
  words.patches.emplace_back(CheckEnemiesOfDungeons);
  words.patches.emplace_back(SetUpUpgradeActions);
  words.patches.emplace_back(SetUpAllies);
  // Only reports unknown names in the drawing of the story map.
  words.patches.emplace_back(
      [](MasterData& data, ContentReport& report) { StoryFlow(data.storyFlow, data.ids, report); });
  return words;
}
