// Compares an absence of eight hours with four hours of play, which should yield the same, for the real
// features.

#include <gtest/gtest.h>

#include "game/actions/LoopActions.h"
#include "game/allies/Allies.h"
#include "game/clock/OfflineBonus.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/Guardians.h"
#include "game/resources/Resources.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/sloth/Sloth.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

using ResourceKind::action, ResourceKind::bread, ResourceKind::gold, ResourceKind::inspiration,
    ResourceKind::stamina, ResourceKind::weed;
// In seconds: 28,800 away against 14,400 of play. Cases that keep the default secondsToPlay depend
// on this ratio of two.
constexpr float Away = 8 * 3600, Worth = 4 * 3600;

// Adds a constant to one entry of a stat. The lambda keeps its own copy of value, so it can still
// be called after this function has returned.
void AddToStat(Main& main, MultipleEffectKind stat, int index, double value) {
  main.stats->Register(stat, index, {"a test", StatsType::Additive, [value](const Main&) { return value; }});
}

// Gives this amount of the resource, with a high limit.
void Own(Main& main, ResourceId resource, double amount) {
  // Only the limit is an effect. The amount goes straight into the save and isn't compared with
  // the limit here: the test over weeks passes 1e12, while one call raises the limit by 1e7.
  AddToStat(main, MultipleEffectKind::m_resource_max, resource.Order, 1e7);
  main.S.current_resource[resource] = amount;
}

void BeStrong(Main& main) {
  for (const StatusId status : {StatusId(StatusKind::maxHp), StatusId(StatusKind::attack)})
    AddToStat(main, MultipleEffectKind::m_status, status.Order, 1e5);
}

// Makes the dungeon available and sets how often it counts as cleared, in both S and SR. Measured
// clears start from this number: after a start with 2, a result of 5 means three new runs.
Dungeon& Open(Main& main, DungeonId kind, int clears) {
  main.SR.unlocked_Dungeon[kind] = main.SR.released_Dungeon[kind] = true;
  main.S.clearNum_dungeon[kind] = main.SR.clearNum_Dungeon[kind] = clears;
  return *(*main.dungeons)[kind];
}

// Enters a dungeon directly, without a queue. Calculate stands between the added strength and
// Enter so that the fight begins with the raised stats.
void Fight(Main& main, DungeonId kind, int clears) {
  BeStrong(main);
  Open(main, kind, clears);
  main.effectCalculator->Calculate();
  main.dungeonProcessor->Enter(kind);
}

// Releases the errand and returns its id without queueing it; the caller passes the id to Enqueue.
SlothId Errand(Main& main, InstantId kind) {
  main.SR.released_instant[kind] = true;
  return {SlothKind::instantAction, kind.Order};
}

// Releases rest along with the job and sets gold to 0, so that a case measures what the job has
// earned. Nothing starts here: the caller has to click, select or queue the job.
SlothId Job(Main& main, LoopId kind) {
  main.SR.released_loop[kind] = main.SR.released_loop[LoopKind::rest] = true;
  Own(main, gold, 0);
  return {SlothKind::loopAction, kind.Order};
}

// Appends one line that repeats the item count times, then switches the queue on. The returned
// reference lets a case turn off looping or skipping before any time passes.
Queue& Enqueue(Main& main, const SlothId& id, uint32_t count = 1) {
  Queue& queue = main.sloth->ProperQueue(id);
  CellSetting cell = NewCell(id);
  cell.Count.Count = count;
  queue.Add(std::move(cell));
  queue.SetEnabled(true);
  return queue;
}

// The test over weeks counts three weeds for each sale and ten errands a second. A stock of 12,002
// thus lasts for 4000 sales, or 400 seconds, and leaves 2 weeds, too few for another sale.
Queue& SellWeed(Main& main, double stock, uint32_t count) {
  Own(main, weed, stock);
  Own(main, gold, 0);
  return Enqueue(main, Errand(main, InstantKind::sellWeed), count);
}

using Measure = std::function<double(Main&)>;
// The measure holds the kind but no game. It reads the Main it is given, so one measure serves
// before and after, for the played game as well as the absent one.
Measure Stock(ResourceId kind) {
  return [=](Main& main) { return main.S.current_resource[kind]; };
}
// Reads the counter in S; Open sets the one in SR to the same start, but it isn't measured.
Measure Clears(DungeonId kind) {
  return [=](Main& main) { return main.S.clearNum_dungeon[kind]; };
}
Measure LevelOf(RoutineId kind) {
  return [=](Main& main) { return static_cast<double>((*main.routines)[kind]->Level()); };
}

// One situation to compare. A case with a short secondsToPlay must have come to its end by then,
// because the other run is still away for eight hours: a queue that sells once yields the same
// after 10 seconds as after a night.
struct AbsenceCase {
  const char* name;
  std::function<void(Main&)> begin;
  std::vector<Measure> measures;
  double margin = 0;  // the allowed difference, relative to what play yields; 0 for what happens once
  // Shorter for what ends within minutes.
  float secondsToPlay = Worth;
};

std::vector<AbsenceCase> AbsenceCases() {
  using enum DungeonKind;
  return {
      {"DungeonThatCannotLoop",
       [](Main& main) { Fight(main, training_roomD, 0); },
       {Clears(training_roomD), Stock(ResourceKind::exp)},
       0,
       400},
      {"DungeonByHand",
       [](Main& main) {
         Own(main, gold, 0);
         Fight(main, edge_of_town, 2);
       },
       {Clears(edge_of_town), Stock(gold), Stock(ResourceKind::exp)},
       0.1},
      {"DungeonsInAQueue",
       [](Main& main) {
         // Strength is added once for both dungeons. Fight isn't used, because here the queue has
         // to enter them by itself.
         BeStrong(main);
         for (const DungeonId kind : {DungeonId(edge_of_town), DungeonId(small_hill)})
           Enqueue(main, {SlothKind::dungeon, Open(main, kind, 2).kind.Order});
       },
       {Clears(edge_of_town), Clears(small_hill), Stock(ResourceKind::exp)},
       0.1},
      {"DungeonQueueThatIsStuck",
       [](Main& main) {
         // Unlike the case above, this one adds no strength. Clears of the first dungeon must
         // still rise above 2, since Live rejects a run in which nothing has changed.
         for (const DungeonId kind : {DungeonId(edge_of_town), DungeonId(A1Dungeon2)})
           Enqueue(main, {SlothKind::dungeon, Open(main, kind, 2).kind.Order});
       },
       {Clears(edge_of_town)},
       0,
       400},
      {"TrainingOnLoot",
       [](Main& main) {
         // The level set here and the physical level that is measured are separate fields; the
         // second has to grow during the run.
         Fight(main, A1Dungeon1, 2);
         main.S.levels_ally[AllyKind::You] = 100'000;
         main.S.isAutoLevelUp_ally[AllyKind::You] = true;
       },
       {[](Main& main) { return static_cast<double>(main.S.physicalLevels_ally[AllyKind::You]); }},
       0.1},
      {"WorkByHand",
       [](Main& main) {
         Job(main, LoopKind::farmwork);
         // The click starts the work as a player would, so no queue is involved. Stamina is set
         // without raising its limit.
         main.S.current_resource[stamina] = 5;
         (*main.loopActions)[LoopKind::farmwork]->ExecuteClick();
       },
       {Stock(gold)},
       0.1},
      {"WorkInAQueue", [](Main& main) { Enqueue(main, Job(main, LoopKind::farmwork)); }, {Stock(gold)}, 0.1},
      {"ErrandsThatFeedEachOther",
       [](Main& main) {
         // No weed is given, so the second errand depends on what the first one brings, and the
         // first on the regeneration of actions.
         Own(main, gold, 0);
         AddToStat(main, MultipleEffectKind::m_resource_regen, ResourceId(action).Order, 0.2);
         Enqueue(main, Errand(main, InstantKind::weeding));
         Enqueue(main, Errand(main, InstantKind::sellWeed));
       },
       {Stock(gold)},
       0.15},
      {"ErrandUntilTheStockIsGone",
       [](Main& main) { SellWeed(main, 12'002, 1); },
       {Stock(gold), Stock(weed)},
       0,
       500},
      {"ErrandWithALastingEffect",
       [](Main& main) {
         // Both sides are compared without a margin: the habit power gained and the inspiration
         // that is left.
         Own(main, inspiration, 4000);
         Enqueue(main, Errand(main, InstantKind::habit_base_ar));
       },
       {[](Main& main) { return main.habits->Power(); }, Stock(inspiration)},
       0,
       500},
      {"QueueThatHasStopped",
       [](Main& main) { SellWeed(main, 1e6, 1).SetEnableLoop(false); },
       {Stock(gold)},
       0,
       10},
      {"QueueThatStopsLater",
       [](Main& main) { SellWeed(main, 1e6, 4000).SetEnableLoop(false); },
       {Stock(gold), [](Main& main) { return main.sloth->ShouldStartNext(); }},
       0,
       500},
      {"QueueOfSeveralLongLines",
       [](Main& main) {
         // Without looping, the queue ends after one lap of 7000 + 7000 + 20 = 14,020 errands. At
         // ten a second that takes 1402 seconds, just within the 1500 played. ShouldStartNext is
         // measured too, so both runs must agree on whether the queue goes on.
         SellWeed(main, 1e6, 7000).SetEnableLoop(false);
         Own(main, bread, 1e6);
         Enqueue(main, Errand(main, InstantKind::sell_bread), 7000);
         Enqueue(main, Errand(main, InstantKind::sellWeed), 20);
       },
       {Stock(gold), Stock(weed), Stock(bread), [](Main& main) { return main.sloth->ShouldStartNext(); }},
       0,
       1500},
      {"QueueThatWaitsForEver",
       [](Main& main) {
         // With skipping off and no bread given, the queue sells weed once and then stays at the
         // second line. The gold of that single sale is what both runs must show.
         SellWeed(main, 1e6, 1).SetEnableSkip(false);
         Enqueue(main, Errand(main, InstantKind::sell_bread));
       },
       {Stock(gold)},
       0,
       10},
      {"SacredRitual",
       [](Main& main) {
         // The rank is measured beside the inspiration, so a ritual that is performed too often or
         // not at all shows up even if one of the two happens to match.
         Own(main, inspiration, 0);
         main.S.current_resource[ResourceKind::exp] = 110'000;
         main.SR.released_element[ElementKind::ritual] = true;
         main.S.purchasedNum_RubyItem[RubyItemKind::autoSacredRitual] = 1;
         Enqueue(main, {SlothKind::sacredRitual, 0});
       },
       {Stock(inspiration), [](Main& main) { return static_cast<double>(main.SR.rank); }},
       0,
       10},
      {"Dish",
       [](Main& main) {
         // Eight hours must equal 30 seconds exactly, so the 5000 bread has to stop being enough
         // for the dish within those 30 seconds.
         Own(main, bread, 5000);
         main.S.clearNum_upgrade[UpgradeKind::awakeningOfGluttony] = 1;
         Enqueue(main, {SlothKind::eatRoutine, RoutineId(RoutineKind::eatBread).Order});
       },
       {LevelOf(RoutineKind::eatBread), Stock(bread)},
       0,
       30},
      // Habits count the full absence, but gold regenerates only for the shortened one, and limits the
      // levels.
      {"RoutineThatLivesOnRegeneration",
       [](Main& main) {
         Own(main, gold, 0);
         AddToStat(main, MultipleEffectKind::m_resource_regen, ResourceId(gold).Order, 1);
         main.SR.rank = 10'000;
         main.SR.released_ability[RoutineKind::advSacredRitual1] = true;
         main.habits->ApplyRemain();
         main.habits->Plus(*(*main.routines)[RoutineKind::advSacredRitual1], 10'000);
       },
       {LevelOf(RoutineKind::advSacredRitual1)},
       0.02},
  };
}

class LongAbsence : public testing::TestWithParam<AbsenceCase> {
 protected:
  // Values come in the order of the case's measures, so the same index means the same measure in
  // each vector.
  static std::vector<double> Measured(Main& main) {
    std::vector<double> values;
    for (const Measure& measure : GetParam().measures) values.push_back(measure(main));
    return values;
  }
  // Runs the case in a new game of its own, so the two runs can't influence each other, and
  // returns the measures at the end.
  static std::vector<double> Live(bool isAway) {
    Game game;
    GetParam().begin(*game);
    // Effects registered by begin must count before the first measurement; otherwise their arrival
    // alone could look like progress.
    game->effectCalculator->Calculate();
    const std::vector<double> before = Measured(*game);
    // Both runs share this short start, so that queues and actions have a moment to get going
    // before the absence or the long play begins.
    game.Play(0.2);
    // The bonus is granted directly, without closing the game or asking for the time, so clock
    // errors can't disturb the comparison.
    isAway ? GrantOfflineBonus(*game, Away) : game.Play(GetParam().secondsToPlay, 0.25);
    // Two runs that both do nothing would agree perfectly. At least one measure has to differ from
    // the start.
    EXPECT_NE(Measured(*game), before) << "nothing has happened";
    return Measured(*game);
  }
};

// GoogleTest finds this by the namespace of its argument and takes the test's name from it. Names
// must therefore be unique and consist of letters, digits and underscores.
void PrintTo(const AbsenceCase& each, std::ostream* out) { *out << each.name; }

}  // namespace

TEST_P(LongAbsence, YieldsAsMuchAsPlayingHalfAsLong) {
  const std::vector<double> played = Live(false), away = Live(true);
  // The margin is relative: if play yields 1000 and the margin is 0.1, an absence may yield 900 to
  // 1100. The extra 1e-6 absorbs rounding where the margin or the played value is 0.
  for (size_t i = 0; i < played.size(); ++i)
    EXPECT_NEAR(away[i], played[i], played[i] * GetParam().margin + 1e-6) << "measure " << i;
}

INSTANTIATE_TEST_SUITE_P(, LongAbsence, testing::ValuesIn(AbsenceCases()), testing::PrintToStringParamName());

// Over weeks, a queue does most of its laps by repeating what some of them have brought.
TEST(Absence, AQueueWithADishDoesTenErrandsASecondForWeeks) {
  constexpr float Weeks = 14 * 86'400;
  const Measure level = LevelOf(RoutineKind::eatBread);
  Game game;
  // One lap is one sale and one dish. The stocks can't run out: even 14 full days at five laps a
  // second are about 6 million laps, which need some 18 million weeds.
  SellWeed(*game, 1e9, 1);
  Own(*game, bread, 1e12);
  game->S.clearNum_upgrade[UpgradeKind::awakeningOfGluttony] = 1;
  Enqueue(*game, {SlothKind::eatRoutine, RoutineId(RoutineKind::eatBread).Order});
  // Gets the queue and the routine running first, so that the differences below cover the absence
  // alone.
  game.Play(20);
  const double weeds = Stock(weed)(*game), levels = level(*game);
  GrantOfflineBonus(*game, Weeks);
  // Ten errands a second in a queue of two lines make five laps a second, counted over the seconds
  // that the absence is worth.
  const double laps = 5 * NerfedSeconds(Weeks, 0, 1);
  // Each lap takes three weeds, so 0.3 * laps is a tolerance of ten percent, the same as for the
  // levels, which rise by one a lap.
  EXPECT_NEAR(weeds - Stock(weed)(*game), 3 * laps, 0.3 * laps);
  EXPECT_NEAR(level(*game) - levels, laps, 0.1 * laps);
}

TEST(Absence, ADungeonThatEndedBeforeTheAbsenceIsNotRepeated) {
  Game game;
  Fight(*game, DungeonKind::training_roomD, 0);
  game.Play(20, 0.25);
  // Stops the test unless the dungeon has ended, for otherwise the count after the absence would
  // prove nothing.
  ASSERT_EQ(game->S.clearNum_dungeon[DungeonKind::training_roomD], 1);
  // Goes through closing and reopening, unlike GrantOfflineBonus, because the saved state must
  // also remember that the dungeon is over.
  game.Leave(Away);
  game.Play(1);
  EXPECT_EQ(game->S.clearNum_dungeon[DungeonKind::training_roomD], 1);
}

TEST(Absence, ADungeonThatDoesntWorkOfflineWaitsForThePlayer) {
  const auto clearsAfter = [](float seconds) {
    Game game;
    Fight(*game, DungeonKind::edge_of_town, 2);
    // The content is shared with other tests: put back below.
    auto& data = const_cast<DungeonMasterData&>((*game->dungeons)[DungeonKind::edge_of_town]->data);
    data.WorkInOffline = false;
    GrantOfflineBonus(*game, seconds);
    data.WorkInOffline = true;
    return game->S.clearNum_dungeon[DungeonKind::edge_of_town];
  };
  // Ten minutes and eight hours give the same count, and it is the 2 that Fight has set, so no run
  // was added.
  EXPECT_EQ(clearsAfter(Away), clearsAfter(600));
  EXPECT_EQ(clearsAfter(Away), 2);
}

// The keys that the player has, and one that comes at once when the limit rises.
TEST(Absence, AGuardianIsFoughtOnceForEachKey) {
  const auto clears = [](bool isAway) {
    Game game;
    game->SR.rank = 2;
    game->S.defeated_enemy[EnemyKind::guardian1] = 2;
    Guardian::Key& key = (*game->guardians)[GuardianKeyId(GuardianKeyKind::key1_destroyer)]->key;
    key.Add(9);
    // Comes on top of the 1e5 that Fight adds, and must be registered before Fight, which
    // calculates the effects.
    for (const StatusId status : {StatusId(StatusKind::maxHp), StatusId(StatusKind::attack)})
      AddToStat(*game, MultipleEffectKind::m_status, status.Order, 1e15);
    Fight(*game, DungeonKind::guardianDungeon1, 2);
    // Ten minutes of play must match eight hours away, so the supply of keys has to set the number
    // of fights, not the time.
    isAway ? GrantOfflineBonus(*game, Away) : game.Play(600, 0.25);
    return game->S.clearNum_dungeon[DungeonKind::guardianDungeon1];
  };
  EXPECT_EQ(clears(true), clears(false));
  // Fight starts the count at 2. Without this check, two runs without a single fight would pass.
  EXPECT_GT(clears(true), 2);
}

// Only an edited save has such speeds.
TEST(Absence, ExtremeSpeedsDontCauseAnEndlessLoop) {
  Game game;
  Job(*game, LoopKind::farmwork);
  game->S.current_resource[stamina] = 5;
  // The extreme values are written into the saved effects, and Reload below makes the game start
  // with them.
  game->S.levelEffectDataNew.M_Mul[MultipleEffectKind::m_loop_speed][LoopId(LoopKind::farmwork).Order] = -1;
  for (const SingleEffectId haste : {SingleEffectId(SingleEffectKind::dungeon_interval),
                                     SingleEffectId(SingleEffectKind::dungeon_floor_interval)})
    game->S.levelEffectDataNew.Mul[haste.Order] = 1e30;
  game->S.levelEffectDataNew.M_Mul[MultipleEffectKind::m_status][StatusId(StatusKind::interval).Order] = 1e30;
  game.Reload();
  game->loopActions->processor.Select((*game->loopActions)[LoopKind::farmwork]);
  Fight(*game, DungeonKind::edge_of_town, 2);
  // Four seconds away are worth two, hence MostRunsIn(2) below; the 2 in front of it is the count
  // that Fight has set. The negative speed must leave the work without a single completion.
  GrantOfflineBonus(*game, 4);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::farmwork], 0);
  EXPECT_NEAR(game->S.clearNum_dungeon[DungeonKind::edge_of_town], 2 + MostRunsIn(2), 1);
}
