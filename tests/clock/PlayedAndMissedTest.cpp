// The same time played and missed, side by side, on games that were played to a chapter of the story.

#include <gtest/gtest.h>

#include <cmath>
#include <numeric>

#include "game/actions/Doppelganger.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/alchemy/Alchemy.h"
#include "game/battle/Drops.h"
#include "game/battle/Enemy.h"
#include "game/clock/OfflineBonus.h"
#include "game/clock/TimeManager.h"
#include "game/content/MasterData.h"
#include "game/content/rows/Drop.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitAllocation.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/routines/WillRoutines.h"
#include "game/sins/EatingSins.h"
#include "game/sins/EatRoutine.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothTemplates.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AHA_Slot_Kind.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

constexpr float Minute = 60, Hour = 3600, Day = 24 * Hour;

// One entry of a queue, and how often it runs before the next entry has its turn.
struct Line {
  SlothId what;
  uint32_t count = 1;
};
Line Errand(InstantKind kind, uint32_t count = 1) {
  return {{SlothKind::instantAction, InstantId(kind).Order}, count};
}
Line Job(LoopKind kind, uint32_t count = 1) { return {{SlothKind::loopAction, LoopId(kind).Order}, count}; }
Line Fight(DungeonKind kind, uint32_t count = 1) {
  return {{SlothKind::dungeon, DungeonId(kind).Order}, count};
}

// Bits that can be joined: Loop | Skip is 3. Skip alone makes a single pass that leaves out lines
// which can't run; Once is neither.
enum Switches { Once = 0, Loop = 1, Skip = 2 };

// The first line decides which queue is filled, so the list must not be empty and the others must
// belong in the same queue. Both switches are set in each call, so nothing of the save's settings
// remains. The queue goes on last, when its content is complete.
void Enqueue(Main& main, int switches, const std::vector<Line>& lines) {
  Queue& queue = main.sloth->ProperQueue(lines[0].what);
  std::vector<CellSetting> cells;
  for (const Line& line : lines) {
    cells.push_back(NewCell(line.what));
    cells.back().Count.Count = line.count;
  }
  queue.SetEnableLoop(switches & Loop);
  queue.SetEnableSkip(switches & Skip);
  queue.OverrideAll(cells);
  queue.SetEnabled(true);
}

// Two templates that load each other after `count` errands.
void TakeTurns(Main& main, const Line& first, const Line& second) {
  // Two templates are registered below, so a further slot is bought first.
  main.S.purchasedNum_RubyItem[RubyItemKind::slothTemplateSlot] = 1;
  // Each queue ends with the entry that loads the other template. What the caller has put into
  // another queue before this call becomes part of both templates.
  Enqueue(main, Loop | Skip, {first, {{SlothKind::slothTemplate, 2}}});
  main.slothTemplates->Register(1);
  // Overwrites the queue that the first template was made from, so that one has to be registered
  // before. In the end the second content is in place and runs first.
  Enqueue(main, Loop | Skip, {second, {{SlothKind::slothTemplate, 1}}});
  main.slothTemplates->Register(2);
}

void Undertake(Main& main, VarnelKind scenario, HardmodeKind hardMode) {
  main.S.currentVarnel = scenario;
  main.S.hardmodeSave_true.currentHardmode = hardMode;
  // Scenario and mode are written directly into the save, so the restrictions derived from them
  // have to be worked out anew.
  main.hardmodeRestrictions->UpdateCache();
}

// Nearly the whole absence counts, so that habits, which get all of it, have the same time as the work.
void CountAllTime(Main& main) {
  // The share that counts is bounded, so the huge factor gives 0.95 of an absence and not more: an
  // hour counts as 3420 seconds. The 1e4 hours added below keep that share from falling in
  // absences of several days.
  main.stats->Register(SingleEffectKind::offline_factor_m,
                       {"a test", StatsType::Multiplicative, [](const Main&) { return 1e9; }});
  main.stats->Register(SingleEffectKind::offline_factor_a,
                       {"a test", StatsType::Additive, [](const Main&) { return 1e4; }});
}

// Raises the maximum first, then writes the stock directly. An amount of 0 makes an empty store
// with a huge maximum, for proceeds that must not be held up by a full store.
void Own(Main& main, ResourceKind kind, double amount) {
  main.stats->Register(MultipleEffectKind::m_resource_max, ResourceId(kind).Order,
                       {"a test", StatsType::Additive, [](const Main&) { return 1e9; }});
  main.S.current_resource[ResourceId(kind)] = amount;
}

void DevoteWill(Main& main) {
  main.habits->ResetAll();
  // After the reset above, the remaining number covers the points that were freed, and the whole
  // of it goes into this habit.
  main.habits->Plus(*(*main.routines)[RoutineKind::willGain], main.habits->RemainNum());
  main.S.activated_autoDevote = true;
  // The cast to a reference throws if the routine is of another type, so a wrong kind ends the
  // test at once.
  main.willRoutines->Switch(dynamic_cast<Will_Routine&>(*(*main.routines)[RoutineKind::willSacredRitual]),
                            true);
}

using Measure = std::function<double(const Main&)>;
// Measures are made while the table is built and used later, on both games. They therefore copy
// the kind and are handed the game in each call.
Measure Stock(ResourceKind kind) {
  return [=](const Main& main) { return main.S.current_resource[ResourceId(kind)]; };
}
Measure Runs(LoopKind kind) {
  return [=](const Main& main) { return main.S.clearNum_loop[LoopId(kind)]; };
}
Measure Uses(InstantKind kind) {
  return [=](const Main& main) { return static_cast<double>(main.S.clearNum_instant[InstantId(kind)]); };
}
Measure Wins(DungeonKind kind) {
  return [=](const Main& main) { return main.S.clearNum_dungeon[DungeonId(kind)]; };
}
Measure Level(RoutineKind kind) {
  return [=](const Main& main) { return static_cast<double>(main.SR.levels_ability[RoutineId(kind)]); };
}
// What has already gone from the store into the pot, whereas Stock() sees what is still in the
// store.
Measure InThePot(ResourceKind kind) {
  return [=](const Main& main) { return main.alchemy->pot.GetIngredient(kind); };
}
// The experience that the gear has gained in battle.
double GearExp(const Main& main) {
  double sum = 0;
  for (const EquipmentId gear : EquipmentId::All()) {
    const auto level = static_cast<double>(main.S.passiveSkillLevel_equipment[gear]);
    // Levels are turned back into experience, so that the sum doesn't drop when a level is reached
    // and the progress starts again. Level 3 stands for 50 * 3 * 4 = 600, as levels costing 100,
    // 200 and 300 would. Gear that is marked as automatic is left out.
    if (!main.S.isAuto_equipment[gear]) sum += 50 * level * (level + 1) + main.S.exp_equipment[gear];
  }
  return sum;
}
// Of the routines that will is devoted to.
double DevotedWill(const Main& main) { return static_cast<double>(main.willRoutines->CurrentSumLevel()); }
double GoldInTheConverter(const Main& main) { return main.S.goldBank_equipment.value; }
double GreedExp(const Main& main) { return main.S.currentExp_greed; }
double Rank(const Main& main) { return static_cast<double>(main.SR.rank); }
double Victories(const Main& main) {
  // Adds up the victories over enemies of each kind; the start value 0.0 makes the sum a double.
  return std::accumulate(main.S.defeated_enemy.begin(), main.S.defeated_enemy.end(), 0.0);
}
double RareEnemies(const Main& main) {
  double sum = 0;
  // Takes the kinds from the dungeon's own list of rare enemies, so the situation that uses this
  // measure has to fight in the same dungeon.
  for (const RareEnemyData& rare : (*main.dungeons)[DungeonKind::A1Dungeon3]->data.rare_enemies)
    sum += main.S.defeated_enemy[rare.Enemy];
  return sum;
}

void SwitchOn(Main& main, OptionKind option) { main.S.options_isOn[OptionId(option).Order] = true; }

// Asleep, the game stays in memory and the world clock jumps. Closed, the game is left and has to
// start again. TwiceAsleep has two absences with about a second of play between them.
enum class Way { Asleep, Closed, TwiceAsleep };

// One row of the comparison. The beginning is applied to two games, one of which plays while the
// other is away, and then each measure is compared separately.
struct Situation {
  const char* name;
  const char* save;
  std::function<void(Main&)> begin;
  std::vector<Measure> measures;
  // The length of one absence in seconds, before it is reduced to what counts.
  float away;
  Way way = Way::Asleep;
  double margin = 0.05;      // of the change in play
  double playedUntil = Day;  // seconds, for what has come to its end by then
  double frame = 0.25;       // short ones take longer, and show what happens within a moment
};

// The rows fill the fields in order, and those left out at the end keep their defaults. A row that
// sets the last ones therefore has to write the way and the margin as well. Names become part of
// test names, so they must be unique and consist of letters, digits or underscores.
std::vector<Situation> Situations() {
  using InstantKind::sellWeed, InstantKind::sell_bread, LoopKind::farmwork, LoopKind::pickingFlowers,
      DungeonKind::edge_of_town, DungeonKind::small_hill;
  return {
      {"TemplatesInTurns",
       "chapter-06",
       [](Main& main) {
         Own(main, ResourceKind::weed, 1e6);
         Own(main, ResourceKind::bread, 1e6);
         Own(main, ResourceKind::gold, 0);
         // Each template sells a thousand times before it loads the other, so both sales and the
         // gold from them have to grow in step.
         TakeTurns(main, Errand(sellWeed, 1000), Errand(sell_bread, 1000));
       },
       {Uses(sellWeed), Uses(sell_bread), Stock(ResourceKind::gold)},
       2 * Hour,
       Way::Asleep,
       0.15},
      // Each load begins the dungeon anew, and it is never won.
      {"TemplatesInTurnsThatInterruptFights",
       "chapter-12",
       [](Main& main) {
         Own(main, ResourceKind::weed, 1e6);
         Own(main, ResourceKind::bread, 1e6);
         Own(main, ResourceKind::gold, 0);
         // Queued before the templates are made, so both contain this fight. Without a win in
         // play, the comparison still allows a difference of 1.5 wins, no more.
         Enqueue(main, Loop | Skip, {Fight(small_hill)});
         TakeTurns(main, Errand(sellWeed, 2), Errand(sell_bread));
       },
       {Uses(sellWeed), Wins(small_hill)},
       2 * Hour,
       Way::Asleep,
       0.15},
      // Only one of them fights, for a moment each time.
      {"ATemplateThatInterruptsTheFightsOfAnother",
       "chapter-15",
       [](Main& main) {
         Own(main, ResourceKind::weed, 1e6);
         Own(main, ResourceKind::bread, 1e6);
         TakeTurns(main, Errand(sellWeed, 2), Errand(sell_bread, 2));
         Enqueue(main, Loop | Skip, {Fight(edge_of_town)});
         // Registers the second template once more, now with the fight. The first was made before
         // the fight was queued and stays without it.
         main.slothTemplates->Register(2);
       },
       {Uses(sellWeed), Victories},
       2 * Hour,
       Way::Asleep,
       0.15},
      // The work queue is for work: with errands alone it stops.
      {"ATemplateWithoutWork",
       "chapter-06",
       [](Main& main) {
         Own(main, ResourceKind::bread, 1e6);
         // With the work queue selected, the errand lands there as well. The second template
         // starts with five jobs and then loads the first, which has no work, and the queue stops.
         // A margin of 0 leaves a difference of 1.5 runs, so an absence in which the work goes on
         // can't pass.
         main.sloth->SetAssignOtherQueueAlways(false);
         main.sloth->Select(DomainQueue::LoopActionQueue);
         TakeTurns(main, Errand(sell_bread), Job(farmwork, 5));
       },
       {Runs(farmwork)},
       2 * Hour,
       Way::Asleep,
       0},
      {"RoomForWood",
       "chapter-07",
       [](Main& main) {
         Own(main, ResourceKind::destiny, 1e6);
         Enqueue(main, Loop | Skip, {Errand(InstantKind::wood)});
       },
       {Uses(InstantKind::wood),
        [](const Main& main) { return (*main.resources)[ResourceKind::wood].Max(); }},
       Hour},
      {"WorkUntilItsProductIsFull",
       "chapter-12",
       [](Main& main) {
         // The work comes to its end within an hour, so play is cut there. Without bonuses, the
         // three days would count as 103680 seconds, which would be slow to play and bring nothing
         // new.
         main.S.current_resource[ResourceKind::pelt] = 1000;
         (*main.loopActions)[LoopKind::tanning]->ExecuteClick();
       },
       {Runs(LoopKind::tanning), Stock(ResourceKind::pelt), Stock(ResourceKind::leather)},
       3 * Day,
       Way::Closed,
       0.05,
       Hour},
      {"DungeonsOnce",
       "chapter-12",
       [](Main& main) { Enqueue(main, Skip, {Fight(edge_of_town, 20)}); },
       {Wins(edge_of_town), [](const Main& main) { return main.dungeonProcessor->CurrentDungeon().Order; },
        [](const Main& main) { return main.sloth->ShouldStartNext(); }},
       8 * Hour,
       Way::Asleep,
       0,
       20 * Minute},
      {"LongLinesInTurns",
       "chapter-06",
       [](Main& main) {
         Own(main, ResourceKind::weed, 1e6);
         Own(main, ResourceKind::bread, 1e6);
         Enqueue(main, Loop | Skip, {Errand(sellWeed, 4000), Errand(sell_bread, 4000)});
       },
       {Uses(sellWeed), Uses(sell_bread)},
       Hour},
      {"WorkWithAFullByProduct",
       "chapter-08",
       [](Main& main) {
         Own(main, ResourceKind::gold, 0);
         Resource& byProduct = (*main.resources)[ResourceKind::scrapMetal];
         // The by-product is full from the start, while the gold above has plenty of room. The
         // work has to go on in the absence as it does in play.
         byProduct.SetValue(byProduct.Max());
         // Released directly, so that the test doesn't depend on how far the save has come.
         main.SR.released_loop[LoopKind::pickpocket] = true;
         Enqueue(main, Loop | Skip, {Job(LoopKind::pickpocket)});
       },
       {Runs(LoopKind::pickpocket)},
       Hour},
      {"AQueueThatWaitsAtADryLine",
       "chapter-06",
       [](Main& main) {
         Own(main, ResourceKind::weed, 1e6);
         Own(main, ResourceKind::bread, 500);
         // Without Skip, the queue stays at the line that has run dry, so the sales of weed end
         // together with those of bread. Ten minutes of play are enough to get there, and a whole
         // day away must bring no more than they do.
         Enqueue(main, Loop, {Errand(sellWeed), Errand(sell_bread)});
       },
       {Uses(sellWeed), Uses(sell_bread)},
       Day,
       Way::Closed,
       0.01,
       10 * Minute},
      // Habits take gold many times a second, and each time the work goes on for a moment.
      {"WorkWhoseRewardIsFull",
       "chapter-17",
       [](Main& main) {
         CountAllTime(main);
         Resource& gold = (*main.resources)[ResourceKind::gold];
         // Full at the beginning, so the work gets on only in the moments after gold has been
         // taken. Play runs in frames of a fiftieth of a second here, or those moments would be
         // lost in a longer one.
         gold.SetValue(gold.Max());
         main.doppelganger->SelectLoopAction(*(*main.loopActions)[LoopKind::manualLabor]);
       },
       {Runs(LoopKind::manualLabor)},
       2 * Hour,
       Way::Asleep,
       0.25,
       Day,
       1.0 / 50},
      {"WorkWithMuchStamina",
       "chapter-04",
       [](Main& main) {
         Own(main, ResourceKind::gold, 0);
         // The maximum grows before the stock is set to 250, so that the work begins with a large
         // supply and must also be followed after that is used up.
         main.stats->Register(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::stamina).Order,
                              {"a test", StatsType::Additive, [](const Main&) { return 200.0; }});
         main.S.current_resource[ResourceKind::stamina] = 250;
         (*main.loopActions)[farmwork]->ExecuteClick();
       },
       {Runs(farmwork)},
       2 * Hour},
      // The pot takes the stamina every second, and habits need some of it too.
      {"HabitsAndThePotTakeStamina",
       "chapter-17",
       [](Main& main) {
         // The work is rest, yet the levels of two habits are compared. They show whether the
         // absence shares the stamina between the pot and the habits as play does.
         main.alchemy->pot.SetAutoAdd(ResourceKind::stamina, true);
         (*main.loopActions)[LoopKind::rest]->ExecuteClick();
       },
       {Level(RoutineKind::staminaRegen), Level(RoutineKind::staminaCap)},
       Hour,
       Way::Asleep,
       0.2},
      // A level of a habit brings more stamina than fits. The pot leaves the earth where it is.
      {"ThePotTakesWhatFitsIntoTheStores",
       "ninth-life",
       [](Main& main) {
         CountAllTime(main);
         main.alchemy->pot.SetAutoAdd(ResourceKind::stamina, true);
         main.alchemy->pot.SetAutoAdd(ResourceKind::earth, true);
         // Adding is switched on for earth too, but this reserve keeps it in the store. For the
         // second measure the allowance is therefore close to the fixed 1.5, while the stamina has
         // to grow.
         main.alchemy->pot.SetQuantityNotToAdd(ResourceKind::earth, 1000);
       },
       {InThePot(ResourceKind::stamina), InThePot(ResourceKind::earth)},
       Hour,
       Way::Asleep,
       0.1},
      // Of eight each second, which come in fifty steps, seven are whole.
      {"MealsLeaveThePotARestEachSecond",
       "chapter-17",
       [](Main& main) {
         // A further slot for meals, so that the routine below has a place when it is switched on.
         main.stats->Register(MultipleEffectKind::m_slot_num, SlotId(SlotKind::autoEatSlot).Order,
                              {"a test", StatsType::Additive, [](const Main&) { return 1.0; }});
         (*main.routines)[RoutineKind::eatMilk]->SetIsOn(true);
         main.alchemy->pot.SetAutoAdd(ResourceKind::milk, true);
       },
       {InThePot(ResourceKind::milk)},
       Hour},
      {"MealsComeBeforeThePot",
       "chapter-17",
       [](Main& main) {
         main.stats->Register(MultipleEffectKind::m_slot_num, SlotId(SlotKind::autoEatSlot).Order,
                              {"a test", StatsType::Additive, [](const Main&) { return 1.0; }});
         (*main.routines)[RoutineKind::eatOlive]->SetIsOn(true);
         // The meal and the pot want the same olives. The level of the meal is measured, as it
         // would lag behind if the pot were served first in an absence.
         main.alchemy->pot.SetAutoAdd(ResourceKind::olive, true);
       },
       {Level(RoutineKind::eatOlive)},
       Hour,
       Way::Asleep,
       0.1},
      {"DevotionOfWill",
       "chapter-17",
       [](Main& main) {
         CountAllTime(main);
         DevoteWill(main);
       },
       {DevotedWill},
       Hour},
      // Each rank has a habit more, which the plan sends to the next ranks.
      {"RitualsAndAHabitPlan",
       "chapter-12",
       [](Main& main) {
         CountAllTime(main);
         SwitchOn(main, OptionKind::autoSacredRitual);
         // The plan gives five points to the first entry, and what is left goes to the second,
         // whose 1000 leaves room for those that come with further ranks.
         main.S.aha_slots[0].cells = {{RoutineKind::basicSacredRitual1, 5},
                                      {RoutineKind::main_separate, 1000}};
         main.habitAllocation->ChangeSlot(AHA_Slot_Id(0));
         // Starts a new rank with the plan already chosen, so it must come after the slot is set.
         main.darkRitual->DoShallowAscend();
       },
       {Rank, Level(RoutineKind::main_separate)},
       Hour},
      {"DepositsOfGold",
       "chapter-08",
       [](Main& main) {
         SwitchOn(main, OptionKind::equipmentAutoConvert);
         // The work brings the gold that the converter takes. Its bank is measured, since the
         // stock would show nothing of what has been deposited.
         main.doppelganger->SelectLoopAction(*(*main.loopActions)[LoopKind::manualLabor]);
       },
       {GoldInTheConverter},
       2 * Hour},
      {"Examining",
       "chapter-13",
       [](Main& main) {
         SwitchOn(main, OptionKind::enableAutoEatGluttony);
         // A hundred further slots, so that each thing in the list below has a place when it is
         // switched on.
         main.stats->Register(MultipleEffectKind::m_slot_num, SlotId(SlotKind::autoExamineSlot).Order,
                              {"a test", StatsType::Additive, [](const Main&) { return 100.0; }});
         for (Eat_Routine* thing : main.greed->List()) thing->SetIsOn(true);
         (*main.dungeons)[small_hill]->Sneak();
       },
       {GreedExp},
       2 * Hour,
       Way::Asleep,
       0.05},
      // The chance grows with the time since the reincarnation.
      {"SinFromEnemies",
       "ninth-life",
       [](Main& main) {
         CountAllTime(main);
         Own(main, ResourceKind::sin, 0);
         // Puts the reincarnation at this moment in both games, so the chance begins low and has
         // to grow during the absence as it does in play.
         main.S.lastReincarnatedDate = main.timeManager->CurrentDateTime().ToStored();
         // A drop of sin is added for each enemy in the list, so the result doesn't depend on
         // which of them the dungeon holds.
         for (Enemy& enemy : main.enemies->List())
           enemy.dropList.Add(MakeDrop({.kind = DropData::Kind::EnvySin, .amount = 1, .probability = 20}));
         (*main.dungeons)[small_hill]->Sneak();
       },
       {Stock(ResourceKind::sin)},
       Hour,
       Way::Asleep,
       0.15},
      {"ALineThatAnEarlierLineOpens",
       "chapter-11",
       [](Main& main) {
         for (const DungeonId kind :
              {DungeonId(DungeonKind::swordClassBeginner), DungeonId(DungeonKind::swordClassIntermediate)}) {
           main.SR.clearNum_Dungeon[kind] = 0;
           // Traces of earlier wins are removed from both, so whether the second can be entered
           // has to be found out during the run.
           main.SR.released_Dungeon[kind] = main.SR.completed_Dungeon[kind] = false;
         }
         // Skip keeps the queue going while the second line is still closed. Only wins in that
         // second dungeon are measured: an absence that judged the lines once, at its start, would
         // bring none and fail.
         Enqueue(main, Loop | Skip,
                 {Fight(DungeonKind::swordClassBeginner), Fight(DungeonKind::swordClassIntermediate)});
       },
       {Wins(DungeonKind::swordClassIntermediate)},
       2 * Hour,
       Way::Closed,
       0.1},
      // It becomes faster with the time since the last ritual.
      {"AHabitOfAnotherStrategy",
       "chapter-12",
       [](Main& main) {
         CountAllTime(main);
         main.S.used_PemanentResource = {};  // an absence has no boosts
       },
       {[](const Main& main) {
         const auto& habit = dynamic_cast<Habit_Routine&>(*(*main.routines)[RoutineKind::dungeonEffect_envy]);
         // Level and progress are taken together, in hundredths of a level. The fixed allowance of
         // 1.5 is then 0.015 of a level, where whole levels would hide nearly any difference.
         return 100 * (static_cast<double>(habit.Level()) + habit.CurrentProgress());
       }},
       Hour,
       Way::Closed},
      {"SixMinutes",
       "chapter-05",
       [](Main& main) {
         // Without bonuses, six minutes count as three, so few turns of the queue are complete and
         // the margin is wide.
         Enqueue(main, Loop | Skip, {Job(farmwork), Job(pickingFlowers, 2)});
       },
       {Runs(farmwork), Runs(pickingFlowers)},
       6 * Minute,
       Way::Asleep,
       0.2},
      {"TwoAbsences",
       "chapter-05",
       [](Main& main) {
         // The long line of twenty makes it matter where the first absence leaves off: the second
         // has to go on from that place and not from the top of the queue.
         Enqueue(main, Loop | Skip, {Job(farmwork), Job(pickingFlowers, 20)});
       },
       {Runs(farmwork), Runs(pickingFlowers)},
       Hour,
       Way::TwiceAsleep,
       0.1},
      {"FightsInTurns",
       "chapter-12",
       [](Main& main) {
         // Three fights of one kind come to each of the other, so an absence has to keep the
         // proportion as well as the pace. Both counts are compared separately.
         Enqueue(main, Loop | Skip, {Fight(edge_of_town, 3), Fight(small_hill)});
       },
       {Wins(edge_of_town), Wins(small_hill)},
       2 * Hour,
       Way::Closed,
       0.1},
      {"AFightByHand",
       "chapter-12",
       [](Main& main) { (*main.dungeons)[small_hill]->Sneak(); },
       {Wins(small_hill), GearExp},
       2 * Hour,
       Way::Closed,
       0.1},
      {"WolvesThatNornDefeats",
       "chapter-03",
       [](Main& main) {
         const DungeonId lesson = DungeonKind::nornSpecialTraining;
         main.SR.clearNum_upgrade[UpgradeId(UpgradeKind::leaveTheTownB)] = 0;  // which ends it
         main.SR.released_Dungeon[lesson] = true;
         // The lesson has to be released and must not be completed, or it couldn't be fought
         // through again and again.
         main.SR.completed_Dungeon[lesson] = false;
         // The ally is made a companion first and then put into the party, since the measure
         // counts the attacks of this ally.
         main.party->Accompany(AllyKind::npcA, true);
         main.party->Add(AllyKind::npcA);
         (*main.dungeons)[lesson]->Sneak();
       },
       {[](const Main& main) { return main.SR.num_npcA_attackedToWolf; },
        Wins(DungeonKind::nornSpecialTraining)},
       2 * Hour,
       Way::Asleep,
       0.1},
      {"AFightOfAGrowingParty",
       "chapter-12",
       [](Main& main) {
         // Strength depends on the wins so far: 0.00102 of the usual at 2 wins, 0.0027 at 100 and
         // 0.02 at 300. The pace thus rises during the absence, and wins credited there have to
         // strengthen the party in turn. Taking the first minutes for the whole would yield too
         // little.
         for (const StatusKind status : {StatusKind::attack, StatusKind::m_attack})
           main.stats->Register(MultipleEffectKind::m_status, StatusId(status).Order,
                                {"a test", StatsType::Multiplicative, [](const Main& game) {
                                   return 1e-3 *
                                          std::exp(0.01 * game.SR.clearNum_Dungeon[DungeonId(small_hill)]);
                                 }});
         // Sets the start of that growth to the same low value, whatever the save has.
         main.SR.clearNum_Dungeon[DungeonId(small_hill)] = 2;
         (*main.dungeons)[small_hill]->Sneak();
       },
       {Wins(small_hill)},
       2 * Hour,
       Way::Closed,
       0.1},
      // Soon it needs a blow less for each enemy.
      {"AFightOfAPartyThatPractises",
       "chapter-17",
       [](Main& main) { (*main.dungeons)[DungeonKind::A13Dungeon2]->Sneak(); },
       {Wins(DungeonKind::A13Dungeon2)},
       Hour,
       Way::Asleep,
       0.15},
      {"RareEnemiesInAShortAbsence",
       "chapter-12",
       [](Main& main) {
         // A thousandfold chance, since eight minutes, of which about four count, would otherwise
         // show too few rare enemies to compare.
         main.stats->Register(SingleEffectKind::rare_enemy_spawn_chance,
                              {"a test", StatsType::Multiplicative, [](const Main&) { return 1e3; }});
         (*main.dungeons)[DungeonKind::A1Dungeon3]->Sneak();
       },
       {RareEnemies},
       8 * Minute,
       Way::Asleep,
       0.7},  // in play they take the place of others, which makes runs shorter
      {"WorkInAHardModeOfSlowSpeed",
       "chapter-05",
       [](Main& main) {
         // The scenario and its restrictions are in place before the work starts, so none of it
         // runs at normal speed.
         Undertake(main, VarnelKind::varnelB, HardmodeKind::slowSpeedB);
         Enqueue(main, Loop | Skip, {Job(farmwork), Job(pickingFlowers, 20)});
       },
       {Runs(farmwork), Runs(pickingFlowers)},
       2 * Hour,
       Way::Closed,
       0.1},
      {"FightsInAHardModeOfWeakParties",
       "chapter-12",
       [](Main& main) {
         Undertake(main, VarnelKind::varnelC, HardmodeKind::statsC);
         Enqueue(main, Loop | Skip, {Fight(edge_of_town, 3), Fight(small_hill)});
       },
       {Wins(edge_of_town), Wins(small_hill)},
       2 * Hour,
       Way::Closed,
       0.1},
      {"WorkAndFightsInTheNinthScenario",
       "ninth-life",
       [](Main& main) {
         Enqueue(main, Loop | Skip, {Job(farmwork)});
         (*main.dungeons)[small_hill]->Sneak();
       },
       {Runs(farmwork), Wins(small_hill)},
       2 * Hour,
       Way::Closed,
       0.1},
  };
}

// Plays one game and sends its twin away, for each row of the table. Begin() brings both to the
// same state, and Measured() reads the row's measures in their order, so that results can be
// compared by index.
class PlayedAndMissed : public testing::TestWithParam<Situation> {
 protected:
  static void Begin(Game& game) {
    game.Load(SourceFolder() / (std::string("tests/saves/") + GetParam().save + ".txt"));
    // Whatever the save had running ends here, so that the measures see just what the row begins.
    game.StopAll();
    GetParam().begin(*game);
    // Slightly more than a second, so that what happens once a second has happened before the
    // first measurement.
    game.Play(1.1);
  }
  static std::vector<double> Measured(const Main& main) {
    std::vector<double> values;
    for (const Measure& measure : GetParam().measures) values.push_back(measure(main));
    return values;
  }
};

// Found by GoogleTest through the argument's namespace, so it has to stay beside Situation. It
// supplies the test names below.
void PrintTo(const Situation& each, std::ostream* out) { *out << each.name; }

}  // namespace

TEST_P(PlayedAndMissed, BringTheSame) {
  const Situation& now = GetParam();
  Game played, missed;
  Begin(played);
  Begin(missed);
  // Taken from the played game alone, as both have gone through the same beginning.
  const std::vector<double> before = Measured(*played);

  const int absences = now.way == Way::TwiceAsleep ? 2 : 1;
  // Computed after the beginning, so that bonuses registered there are included. Two hours count
  // as 3600 seconds without bonuses and as 6840 after CountAllTime().
  const float counts = NerfedSeconds(now.away, missed->stats->AddValue(SingleEffectKind::offline_factor_a),
                                     missed->stats->MulValue(SingleEffectKind::offline_factor_m));
  // Plays what the absences count for, or less if the row says that everything has come to its end
  // by then. Two absences of an hour make 2 * 1800 = 3600 seconds.
  played.Play(std::min<double>(absences * counts, now.playedUntil), now.frame);
  for (int i = 0; i < absences; ++i) {
    if (now.way == Way::Closed)
      missed.Leave(now.away);
    else
      missed.worldSeconds += now.away;  // the computer sleeps
    missed.Play(1.1);                   // the clock is asked first
    // The same time that the missed game has just played, or the two would drift apart with each
    // absence.
    played.Play(1.1);
  }
  const std::vector<double> withPlay = Measured(*played), without = Measured(*missed);
  // One changed value is enough here, as some rows contain a measure that is meant to stand still.
  EXPECT_NE(withPlay, before) << "nothing has happened";
  // The margin applies to the gain in play, not to the total in the save. With 0.05 and a gain of
  // 200, the allowance is 10 + 1.5 = 11.5; the fixed part covers a run that is just short of its
  // end.
  for (size_t i = 0; i < before.size(); ++i)
    EXPECT_NEAR(without[i], withPlay[i], now.margin * std::abs(withPlay[i] - before[i]) + 1.5)
        << "measure " << i;
}

// The prefix is empty, and the name of the row takes the place of a running number.
INSTANTIATE_TEST_SUITE_P(, PlayedAndMissed, testing::ValuesIn(Situations()),
                         testing::PrintToStringParamName());

// Its steps take minutes, where those of some hours take a second.
TEST(AnAbsenceOfDays, KeepsThePaceOfOneOfHours) {
  // While gold is full, this goes on for moments.
  const auto spring = [](const Main& main) {
    // Looked up by its name in the content, for want of a constant. If the name is missing,
    // value() throws and the test fails.
    return main.process.masterData->ids.Find<LoopKind>("mindSpring").value();
  };
  // Refers to the lambda above by reference, so it must not be used after this test's body has
  // ended.
  const Measure minded = [&](const Main& main) { return main.S.clearNum_loop[spring(main)]; };
  const auto fillGold = [](Main& main) {
    Resource& gold = (*main.resources)[ResourceKind::gold];
    gold.SetValue(gold.Max());
  };
  // Like a row of the table above, but with a single measure, whose gain is turned into a pace.
  struct Case {
    const char* save;
    std::function<void(Main&)> begin;
    Measure runs;
  };
  const Case cases[] = {
      {"ninth-life",
       [&](Main& main) {
         // The same work is chosen by hand here and by a queue in the next case, as the two ways
         // have to keep the same pace.
         fillGold(main);
         main.doppelganger->SelectLoopAction(*(*main.loopActions)[spring(main)]);
       },
       minded},
      {"ninth-life",
       [&](Main& main) {
         fillGold(main);
         Enqueue(main, Loop | Skip, {{{SlothKind::loopAction, spring(main).Order}}});
       },
       minded},
      // Ten seconds of regeneration fill the store that it uses.
      {"chapter-03", [](Main& main) { Enqueue(main, Loop | Skip, {Errand(InstantKind::get_motivated, 20)}); },
       Uses(InstantKind::get_motivated)},
      // Here most of that is lost during the work.
      {"chapter-05",
       [](Main& main) {
         Enqueue(main, Loop | Skip, {Job(LoopKind::farmwork, 30), Errand(InstantKind::get_motivated, 500)});
       },
       Uses(InstantKind::get_motivated)},
      // Habits bring nearly all of what it uses.
      {"chapter-05",
       [](Main& main) {
         CountAllTime(main);
         // Cuts the regeneration to a tenth, so that the habit chosen below supplies nearly
         // everything that the errand uses.
         main.stats->Register(MultipleEffectKind::m_resource_regen, ResourceId(ResourceKind::action).Order,
                              {"a test", StatsType::Multiplicative, [](const Main&) { return 0.1; }});
         // Frees the points and applies that before the remaining number is read, so the whole of
         // it goes to the one habit.
         main.habits->ResetAll();
         main.habits->ApplyRemain();
         main.habits->Plus(*(*main.routines)[RoutineKind::regularRoutine], main.habits->RemainNum());
         Enqueue(main, Loop | Skip, {Errand(InstantKind::get_motivated)});
       },
       Uses(InstantKind::get_motivated)},
      // One template interrupts the fights of the other.
      {"chapter-15",
       [](Main& main) {
         Own(main, ResourceKind::weed, 1e6);
         Own(main, ResourceKind::bread, 1e6);
         TakeTurns(main, Errand(InstantKind::sellWeed, 2), Errand(InstantKind::sell_bread, 2));
         Enqueue(main, Loop | Skip, {Fight(DungeonKind::edge_of_town)});
         // Replaces the second template, so that it alone contains the fight; the first still has
         // none.
         main.slothTemplates->Register(2);
       },
       Victories},
      // A minute's devotion leaves room for the next minute's will.
      {"chapter-17",
       [](Main& main) {
         CountAllTime(main);
         DevoteWill(main);
       },
       DevotedWill},
      // In a second, a habit fills the store that the pot empties.
      {"chapter-17",
       [](Main& main) {
         CountAllTime(main);
         main.alchemy->pot.SetAutoAdd(ResourceKind::stamina, true);
       },
       InThePot(ResourceKind::stamina)}};
  for (const Case& each : cases) {
    // Gain for each second that counts, measured in a new game each time so that both lengths
    // start alike. Without bonuses, eight hours count as 14400 seconds and eight days as 155520;
    // the division makes the two comparable.
    const auto pace = [&](float seconds) {
      Game game;
      game.Load(SourceFolder() / (std::string("tests/saves/") + each.save + ".txt"));
      game.StopAll();
      each.begin(*game);
      game.Play(1.1);
      const double before = each.runs(*game);
      // Granted directly, without a clock or a sleep, so the gain since the first measurement
      // comes from the absence alone.
      GrantOfflineBonus(*game, seconds);
      return (each.runs(*game) - before) /
             NerfedSeconds(seconds, game->stats->AddValue(SingleEffectKind::offline_factor_a),
                           game->stats->MulValue(SingleEffectKind::offline_factor_m));
    };
    const double ofHours = pace(8 * Hour), ofDays = pace(8 * Day);
    // Long steps may blur the pace but neither lose a third of it nor double it. If nothing
    // happens in either absence, both values are 0 and this comparison fails too, so an idle case
    // can't pass.
    EXPECT_GT(ofDays, 0.7 * ofHours) << each.save;
    EXPECT_LT(ofDays, 2 * ofHours) << each.save;
  }
}

// The pot takes each second what the next level of this habit would cost.
TEST(AnAbsenceOfDays, BringsNoLevelsThatCantBePaidInPlay) {
  Game game;
  game.Load(SourceFolder() / "tests/saves/chapter-17.txt");
  game.StopAll();
  // Makes the day count as 82080 seconds, which leaves much time in which unpaid levels could pile
  // up.
  CountAllTime(*game);
  game.Play(1.1);
  const Measure level = Level(RoutineKind::staminaRegen);
  const double before = level(*game);
  GrantOfflineBonus(*game, Day);
  // Two levels are allowed. Long steps must not let the stamina gather for a habit when the pot
  // would have taken it second by second.
  EXPECT_LE(level(*game), before + 2);
}
