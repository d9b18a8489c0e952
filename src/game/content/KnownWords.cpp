/*
 * Registers words together with functions whose parameter types name the fields that belong to
 * each word. The functions ignore the values they are given: those for conditions return a
 * FalseCondition, those for dealings a null pointer. What distinguishes one word from another is
 * therefore its place in one of the two lists and its field types.
 */
#include "game/content/KnownWords.h"

#include "game/content/ContentWords.h"

namespace {

// Fields can't be deduced from the arguments and has to be written at the call; without it the
// word takes no fields, as with "Sin". The type of the first argument picks between the two
// overloads.
template <class... Fields>
void Know(CellWords<ConditionPtr>& conditions, std::string_view word) {
  conditions.Add(word, [](Fields...) -> ConditionPtr { return std::make_shared<FalseCondition>(); });
}

template <class... Fields>
void Know(CellWords<ContentWords::Dealing>& dealings, std::string_view word) {
  // The return type has to be spelled out, as the lambda would otherwise return nullptr_t and not
  // a Dealing. Whoever uses these dealings has to expect null.
  dealings.Add(word, [](Fields...) -> ContentWords::Dealing { return nullptr; });
}

}  // namespace

void AddKnownWords(ContentWords& words) {
  using Count = std::optional<int>;

  auto& conditions = words.conditions;
  Know(conditions, "Sin");
  // The forms with and without a star are separate words with the same fields. Count is an
  // optional number, whereas a plain int below is a required one.
  for (const char* word : {"UpgradeAction", "UpgradeAction*"}) Know<UpgradeId, Count>(conditions, word);
  for (const char* word : {"UpgradeActionClear", "UpgradeActionClear*"})
    Know<UpgradeId, int>(conditions, word);
  Know<UpgradeId>(conditions, "UpgradeActionReleased");
  Know<StatusId, int>(conditions, "Stats");
  for (const char* word : {"Resource", "ResourceMax"}) Know<ResourceId, Count>(conditions, word);
  for (const char* word : {"Dungeon", "Dungeon*"}) Know<DungeonId, Count>(conditions, word);
  Know<DungeonId>(conditions, "DungeonObstacle");
  Know<DungeonId, int>(conditions, "DungeonClear");
  Know<EquipmentId>(conditions, "EquipmentForged");
  for (const char* word : {"Rank", "Reincarnation", "DarkRitual"}) Know<int>(conditions, word);
  Know<SlotId, int>(conditions, "Slot");
  for (const char* word : {"Pride", "SelectedVarnel"}) Know<VarnelId>(conditions, word);
  Know<VarnelId, int>(conditions, "Varnel");
  Know<std::vector<AllyId>>(conditions, "AllyMember");
  Know<AllyId, std::optional<double>>(conditions, "Research");
  Know<ElementId>(conditions, "Element");

  auto& dealings = words.dealings;
  // Some words are in both lists, and their fields can differ: "Research" has an optional number
  // as a condition and a required one as a dealing.
  Know<DungeonId>(dealings, "Dungeon");
  Know<SkillId>(dealings, "Skill");
  Know<EquipmentId>(dealings, "Equipment");
  Know<ElementId>(dealings, "Element");
  Know<InstantId>(dealings, "InstantAction");
  Know<LoopId>(dealings, "LoopAction");
  Know<UpgradeId>(dealings, "UpgradeAction");
  Know<RoutineId>(dealings, "Routine");
  for (const char* word : {"JoinParty", "LeaveParty", "Summon"}) Know<AllyId>(dealings, word);
  Know<AllyId, double>(dealings, "Research");
  Know<EnemyId>(dealings, "KillAll");
  Know<PlatformAchievementId>(dealings, "PlatformAchievement");
  Know<TitleId>(dealings, "Title");
  Know<VarnelId>(dealings, "ClearVarnel");
  for (const char* word : {"UpdateStats", "BypassNornTraining"}) Know(dealings, word);
  for (const char* word : {"Exp", "Exp*"}) Know<double>(dealings, word);
  Know<std::string_view>(dealings, "SecondaryEquipment");  // base, common or rare
  Know<UniqueEquipmentNameId>(dealings, "CustomSecondaryEquipment");
  Know<AnnouncementId>(dealings, "Announcement");
  for (const char* word : {"SaveTier", "HeroMaxLevel"}) Know<int>(dealings, word);
  for (const char* word : {"PermanentResource", "PermanentResource*"}) {
    Know<PermanentResourceId, double>(dealings, word);
  }
  Know<GuardianKeyId, DungeonId>(dealings, "GuardianKey");
}
