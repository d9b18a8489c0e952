/*
 * Holds a table that ties each achievement to a condition on the game's state and to what is
 * submitted for it. A repeating check walks the table and reports the entries whose condition
 * holds, while game events can report one entry directly by its id. Both ways end in the same
 * method, which chooses the call by the build's platform. Nothing here remembers what was
 * reported, so the platform gets the same report again and again.
 */
#include "game/platform/PlatformAchievements.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/PlatformAchievementKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

// One row of the table. Rows that leave out the last two fields submit 1 under the achievement's
// own name, as engagement_ring does.
struct PlatformAchievement {
  using Earned = std::function<bool(const Main&)>;

  PlatformAchievementId kind;
  Earned isEarned;             // empty: only an event clears it
  std::string_view statistic;  // on Kongregate; empty: the achievement's own name
  int number = 1;              // submitted for that statistic

  // Steam gets just the name; the statistic and its number matter on Kongregate alone, and other
  // platforms get no call. With rank50 Kongregate receives "Rank" 40, while Steam receives the
  // achievement's name.
  void Clear(const Process& process) const {
    const PlatformKind platform = process.buildSettings.platformKind;
    if (platform == PlatformKind::steam) process.platform->ClearAchievement(kind.Name());
    if (platform == PlatformKind::kongregate)
      process.platform->Submit(statistic.empty() ? kind.Name() : statistic, number);
  }
};
using Earned = PlatformAchievement::Earned;

// Like the makers below, this returns a function that keeps its arguments by value, because the
// table outlives the call that builds it. A max_rank of 50 meets the first four rank rows, so one
// check submits 10, 20, 30 and 40 for "Rank".
Earned RankReached(int rank) {
  return [=](const Main& main) { return main.S.max_rank >= rank; };
}
Earned Reincarnated(int times) {
  return [=](const Main& main) { return main.S.reincarnation_num >= times; };
}
// Looks at the amount held at the moment of the check, so the reports stop once the resource falls
// below it. Holding 120 stench meets stench50 and stench100, which submit 20 and 100 for
// "Mystery".
Earned Holding(ResourceId resource, double amount) {
  return [=](const Main& main) { return (*main.resources)[resource].GetValue() >= amount; };
}
// One recorded clear of the dungeon is enough.
Earned Defeated(DungeonId dungeon) {
  return [=](const Main& main) { return main.S.clearNum_dungeon[dungeon] >= 1; };
}
// Every step needs at least one clear, in whatever order they came. An empty list would count as
// met at once, so give at least one step.
Earned ClearedAll(std::vector<UpgradeId> steps) {
  return [=](const Main& main) {
    return std::ranges::all_of(steps, [&](UpgradeId step) { return main.S.clearNum_upgrade[step] >= 1; });
  };
}
// For outcomes where one of two steps is enough, as with save_girl.
Earned ClearedEither(UpgradeId one, UpgradeId other) {
  return [=](const Main& main) {
    return main.S.clearNum_upgrade[one] >= 1 || main.S.clearNum_upgrade[other] >= 1;
  };
}
// For a step that is called so in the content.
Earned ClearedByName(std::string_view name) {
  // The id is looked up at each check and not when the table is built, since the table may be made
  // before the content is there. Without content, or without a step of that name, the condition is
  // simply not met. The name is kept as a view, so pass a literal or other text that lives as long
  // as the table.
  return [=](const Main& main) {
    const auto& content = main.process.masterData;
    const auto step = content ? content->ids.Find<UpgradeKind>(name) : std::nullopt;
    return step && main.S.clearNum_upgrade[*step] >= 1;
  };
}

// In the order in which they are checked.
std::vector<PlatformAchievement> DefinePlatformAchievements() {
  using A = PlatformAchievementKind;
  using D = DungeonKind;
  using R = ResourceKind;
  using enum UpgradeKind;
  // The numbers of rank50, rank100 and stench50 differ from their names: the portal's badges are set to them.
  return {
      {A::rank10, RankReached(10), "Rank", 10},
      {A::rank20, RankReached(20), "Rank", 20},
      {A::rank30, RankReached(30), "Rank", 30},
      {A::rank50, RankReached(50), "Rank", 40},
      {A::rank100, RankReached(100), "Rank", 50},

      {A::reincarnationNum1, Reincarnated(1), "Reincarnation", 1},
      {A::reincarnationNum3, Reincarnated(3), "Reincarnation", 3},
      {A::reincarnationNum5, Reincarnated(5), "Reincarnation", 5},
      {A::reincarnationNum10, Reincarnated(10), "Reincarnation", 10},
      {A::reincarnationNum50, Reincarnated(50), "Reincarnation", 50},
      {A::reincarnationNum100, Reincarnated(100), "Reincarnation", 100},

      {A::engagement_ring, Holding(R::engagementRing, 2)},
      {A::anchovy_sandwich20, Holding(R::anchovySandwich, 20), "Secret", 20},
      {A::anchovy_sandwich50, Holding(R::anchovySandwich, 50), "Secret", 50},
      {A::anchovy_sandwich100, Holding(R::anchovySandwich, 100), "Secret", 100},
      {A::stench50, Holding(R::stench, 50), "Mystery", 20},
      {A::stench100, Holding(R::stench, 100), "Mystery", 100},
      {A::stench200, Holding(R::stench, 200), "Mystery", 200},
      {A::stench500, Holding(R::stench, 500), "Mystery", 500},
      {A::stench1000, Holding(R::stench, 1000), "Mystery", 1000},

      {A::knight_event, ClearedAll({knightEventD4, knightEventF4})},
      {A::library_event, ClearedAll({historyBook20, magicBook8})},
      {A::monster_lab_event, ClearedAll({monsterEventA5, monsterEventB4, monsterEventC4, monsterEventD4,
                                         monsterEventE4, monsterEventF4})},
      {A::slums_event, ClearedAll({A3EventB6, bossEventC4, bossEventE4})},
      {A::orphanage_event, ClearedAll({talkSisterA, talkChildB, talkChildC, talkSisterB, frolickingChildren,
                                       talkSisterC, talkChildA})},
      {A::cooking_workshop_event,
       ClearedAll({grilledFishRecipe, beefSteakRecipe, porkSteakRecipe, chickenSteakRecipe,
                   meatFestivalRecipe, bakedAppleRecipe, honeyToastRecipe, honeyAppleRecipe, iceCreamRecipe,
                   dessertCarnivalRecipe, butterToastRecipe, mushroomSauteRecipe, baconEggRecipe,
                   creamStewRecipe, meunierRecipe})},
      {A::bishop_event, ClearedAll({bishopEventC18})},

      {A::clear_varnel1, ClearedAll({varnelA}), "Varnel", 1},
      {A::clear_varnel2, ClearedAll({varnelB}), "Varnel", 2},
      {A::clear_varnel3, ClearedAll({varnelC}), "Varnel", 3},
      {A::clear_varnel4, ClearedAll({varnelD}), "Varnel", 4},
      {A::clear_varnel5, ClearedAll({varnelE}), "Varnel", 5},
      {A::clear_varnel6, ClearedAll({varnelF}), "Varnel", 6},
      {A::clear_varnel7, ClearedByName("varnelG"), "Varnel", 7},
      {A::clear_varnel8, ClearedByName("varnelH"), "Varnel", 8},

      {A::defeat_orc, Defeated(D::A1Dungeon3)},
      {A::defeat_treant, Defeated(D::A2Dungeon3)},
      {A::defeat_prification_slime, Defeated(D::A3Dungeon3)},
      {A::defeat_rock_golem, Defeated(D::A4Dungeon3)},
      {A::defeat_elder_treant, Defeated(D::A5Dungeon3)},
      {A::defeat_scarlet_dragon, Defeated(D::A6Dungeon3)},
      {A::defeat_king_cobra, Defeated(D::A8Dungeon3)},
      {A::defeat_griffon, Defeated(D::A9Dungeon3)},
      {A::defeat_memory_eater, Defeated(D::A10Dungeon3)},
      {A::defeat_corrupted_great_bird, Defeated(D::A11Dungeon3)},
      {A::defeat_fire_drake, Defeated(D::A12Dungeon3)},
      {A::defeat_genius_golem, Defeated(D::A13Dungeon3)},
      {A::defeat_junk_orc, Defeated(D::A14Dungeon3)},
      {A::defeat_father, Defeated(D::training_roomA)},

      {A::save_girl, ClearedEither(thank_you, ill_get_you_for_this)},
      {A::unlock_dark_ritual, ClearedAll({darkMagicCircle})},
      {A::save_norn, ClearedAll({resucueAGirl})},
      {A::defend_smith_village, ClearedAll({destroyed})},
      {A::iari_friend, ClearedAll({talkIariB})},
      {A::leave_norn, ClearedAll({leaveTheTownB})},
      {A::defeat_serious_spearman, Defeated(D::hermitsHouseE)},
      {A::unlock_sloth, ClearedAll({awakenSloth_sin})},
      {A::unlock_greed, ClearedAll({awakenGreed_sin})},
      {A::unlock_gluttony, ClearedAll({awakeningOfGluttony})},
      {A::unlock_pride, ClearedAll({awakenPride_sin})},
      {A::unlock_envy, ClearedAll({awakenEnvy_sin})},
      {A::unlock_alchemy, ClearedAll({A13CreatePlate7})},

      {A::summon_first},
  };
}

// Built at the first use and then shared by the check and by direct reports. The conditions take
// Main as an argument and don't store it, so the table isn't tied to one game.
const std::vector<PlatformAchievement>& All() {
  static const std::vector<PlatformAchievement> achievements = DefinePlatformAchievements();
  return achievements;
}

}  // namespace

// Reports without testing the row's condition, so the caller decides that it is earned. A kind
// that has no row is ignored.
void ClearPlatformAchievement(const Main& main, PlatformAchievementId kind) {
  const auto found = std::ranges::find(All(), kind, &PlatformAchievement::kind);
  if (found != All().end()) found->Clear(main.process);
}

// The function holds a reference to main and is kept in main's own timing list, so call this once
// for a Main that stays at its address.
void StartPlatformAchievements(Main& main) {
  main.timing.Called1p10sList.Add("platform achievements", WhenAway::Waits, [&main] {
    for (const PlatformAchievement& achievement : All()) {
      // An empty std::function throws when called, so rows such as summon_first must be skipped
      // before the call.
      if (achievement.isEarned && achievement.isEarned(main)) achievement.Clear(main.process);
    }
  });
}
