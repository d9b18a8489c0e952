/*
 * Checks the lines that tell which automatic activities use up a resource. A table holds one case
 * for each: the expected line, the resource and a function that switches the activity on. Each
 * case runs in a fresh Game, which is looked at before the switch, right after it and once time
 * has passed, so the text is compared with what really happens to the stock.
 */
#include "game/hints/Takers.h"

#include <gtest/gtest.h>

#include <functional>

#include "game/actions/LoopActions.h"
#include "game/alchemy/Alchemy.h"
#include "game/allies/Allies.h"
#include "game/equipment/Equipments.h"
#include "game/routines/Habits.h"
#include "game/routines/Routines.h"
#include "game/routines/WillRoutines.h"
#include "game/settings/Options.h"
#include "game/sins/EatRoutine.h"
#include "game/sloth/Sloth.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"
#include "support/Game.h"

namespace {

// Adds a fixed amount to a stat and recalculates, since the new entry counts only from then on.
// The lambda copies value because it is kept and called after this function has returned.
void Raise(Main& main, MultipleEffectKind stat, int index, double value) {
  main.stats->Register(stat, index, {"a test", StatsType::Additive, [value](const Main&) { return value; }});
  main.effectCalculator->Calculate();
}

// The extra place comes first, so that the food has one to go into when it is switched on. The
// cast is to a reference and throws std::bad_cast if the routine is of another type.
void EatByItself(Main& main, SlotKind places, RoutineKind food) {
  Raise(main, MultipleEffectKind::m_slot_num, SlotId(places).Order, 1);
  dynamic_cast<Eat_Routine&>(*(*main.routines)[food]).SwitchAutoEat();
}

// The queue is picked by the kind of the id, so work and other actions land in different ones. It
// also has to be enabled, adding a cell is not enough.
void Enqueue(Main& main, const SlothId& id) {
  Queue& queue = main.sloth->ProperQueue(id);
  queue.Add(NewCell(id));
  queue.SetEnabled(true);
}

void GetUpInAQueue(Main& main) {
  main.SR.released_instant[InstantKind::get_motivated] = true;
  Enqueue(main, {SlothKind::instantAction, InstantId(InstantKind::get_motivated).Order});
}

void ConvertGold(Main& main) { SwitchOption(main, OptionKind::equipmentAutoConvert, true); }

// The rank and the release are set before ApplyRemain, and that comes before Plus, so that there
// is something to put into the habit.
void GiveCoins(Main& main) {
  main.SR.rank = 100;
  main.SR.released_ability[RoutineKind::advSacredRitual1] = true;
  main.habits->ApplyRemain();
  main.habits->Plus(*(*main.routines)[RoutineKind::advSacredRitual1], 1);
}

// The line is compared as a whole, so it must hold the full text. The function must take effect at
// once, as the hint is read directly after it, before any time passes.
struct TakerCase {
  const char* line;
  ResourceKind taken;
  std::function<void(Main&)> begin;
};

const TakerCase TakerCases[] = {
    {"Alchemy pot (all of it, each second)", ResourceKind::weed,
     [](Main& main) { main.alchemy->pot.SetAutoAdd(ResourceKind::weed, true); }},
    {"Gold converter (all of it, every 10 seconds)", ResourceKind::gold, ConvertGold},
    {"Gold converter (all above 40, every 10 seconds)", ResourceKind::gold,
     [](Main& main) {
       // With this purchase an amount to keep can be typed in, and the line then says "all above
       // 40" instead of "all of it".
       main.S.purchasedNum_RubyItem[RubyItemKind::improvedPutIn] = 1;
       main.equipments->convertor.TypeAmountToKeep("40");
       ConvertGold(main);
     }},
    {"Bread (Gluttony)", ResourceKind::bread,
     [](Main& main) { EatByItself(main, SlotKind::autoEatSlot, RoutineKind::eatBread); }},
    {"Look at coins (Greed)", ResourceKind::gold,
     [](Main& main) { EatByItself(main, SlotKind::autoExamineSlot, RoutineKind::greed1); }},
    {"Get up (Other queue)", ResourceKind::action, GetUpInAQueue},
    {"Sort the weeds (Work queue)", ResourceKind::weed,
     [](Main& main) {
       main.SR.released_loop[LoopKind::appraisalHerb] = true;
       Enqueue(main, {SlothKind::loopAction, LoopId(LoopKind::appraisalHerb).Order});
     }},
    {"Sort the weeds (Work)", ResourceKind::weed,
     [](Main& main) {
       main.SR.released_loop[LoopKind::appraisalHerb] = true;
       // The work is started by a click here, not through a queue, so the stamina for it is
       // provided first.
       main.S.current_resource[ResourceKind::stamina] = 5;
       (*main.loopActions)[LoopKind::appraisalHerb]->ExecuteClick();
     }},
    {"Give a coin (Habits)", ResourceKind::gold, GiveCoins},
    {"A longer day (Will)", ResourceKind::will,
     [](Main& main) {
       main.SR.rank = 100;
       main.S.activated_autoDevote = true;
       main.willRoutines->Switch(dynamic_cast<Will_Routine&>(*(*main.routines)[RoutineKind::willCap]), true);
     }},
    {"Slime (Auto-level)", ResourceKind::physicalpoint,
     [](Main& main) {
       main.S.levels_ally[AllyKind::slime] = 5;
       main.S.isAutoLevelUp_ally[AllyKind::slime] = true;
     }},
    {"Leather shield (Equipment)", ResourceKind::leather,
     [](Main& main) { main.S.isAuto_equipment[EquipmentKind::leatherShield] = true; }},
};

}  // namespace

TEST(Takers, AreNamedWhileTheyTakeSomething) {
  for (const auto& [line, taken, begin] : TakerCases) {
    SCOPED_TRACE(line);
    Game game;
    // The maximum is raised before the stock is filled, so that 1000 fits under it.
    Raise(*game, MultipleEffectKind::m_resource_max, ResourceId(taken).Order, 1000);
    double& stock = game->S.current_resource[taken];
    stock = 1000;
    // A bit more than ten seconds, so that even the slowest taker in the table, the converter with
    // its 10 seconds, gets its turn.
    game.Play(10.1);
    // Without a taker the stock may grow but not shrink. This shows that the loss measured later
    // is caused by the case's own switch.
    EXPECT_GE(stock, 1000);
    EXPECT_EQ(Takers(*game, taken), "");
    begin(*game);
    EXPECT_EQ(Takers(*game, taken), line);
    game.Play(10.1);
    // What the hint promised must really have happened, and the line must still be there
    // afterwards.
    EXPECT_LT(stock, 1000);
    EXPECT_EQ(Takers(*game, taken), line);
  }
}

TEST(Takers, OfWhichThereAreManyAreCutOff) {
  Game game;
  Raise(*game, MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::leather).Order, 1000);
  for (const EquipmentId recipe : EquipmentId::All()) game->S.isAuto_equipment[recipe] = true;
  const std::string lines = Takers(*game, ResourceKind::leather);
  // Four line breaks with "..." at the end mean four takers and a fifth line for the rest, however
  // many recipes use leather.
  EXPECT_EQ(std::ranges::count(lines, '\n'), 4) << lines;
  EXPECT_TRUE(lines.ends_with("\n...")) << lines;
}
