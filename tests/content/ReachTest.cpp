// Everything that the tables describe and the code offers can be reached, and paid for.
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <set>
#include <sstream>

#include "content/Discoveries.h"
#include "content/Explorer.h"
#include "engine/Files.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Dungeon.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/GameEvents.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/BulkResourceDealings.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/story/FlagContainer.h"
#include "support/Folders.h"
#include "support/Game.h"

using testing::Contains;

namespace {

using Lines = std::vector<std::string>;

// Splits at whitespace, so each joined piece of a literal except the last has to end with a space.
// The empty braces become the end-of-stream iterator.
Lines Words(const std::string& text) {
  std::istringstream stream(text);
  return {std::istream_iterator<std::string>(stream), {}};
}

// Enemies whose skills are chosen by scripts in the code.
const Lines ScriptedEnemies = Words(
    "wolf orc mimic treant flowerFairy purificationSlime rockGolem stoneWall stoneBomb elderTreant treantB "
    "forestFairy scarletDragon fireVeil demonKingA kingCobra paralyticPoisonScale griffon hellButterfly "
    "mythrilBird memoryEater corruptedGreatBird fireDrake A13_boss_GeniusGolem A14_boss_JunkOrc "
    "A14_boss_token_fire A14_boss_token_water A14_boss_token_wind A14_boss_token_earth guardian1 guardian2 "
    "guardian3 guardian4 guardian5 demonKingB demonKingE thirstDemon goddessPossessedNorn goddessRightWing "
    "goddessLeftWing WaterMonster avatarStrife");

// Events of past dates, which have their own test.
const Lines PastEvents = {"Dungeon mhf3:", "Dungeon mhf4:", "Dungeon mhf5:", "Enemy mimicForEvent:"};

TEST(ShippedContent, EverythingCanBeReached) {
  // Steps that exist only once for all lives need a new game for each branch of a choice.
  constexpr unsigned MostGames = 16;
  // Shared by the games, so that a branch which one game has closed for good can be seen in the
  // next. Declared inside the loop, it would make each game find everything alone.
  Discoveries discoveries;
  Lines gaps;
  for (unsigned seed = 0; seed < MostGames; ++seed) {
    Game game;
    // An ending that can't be reached stops the whole test here, even if a later seed would manage
    // it. The gaps known so far are printed as a hint to the cause.
    ASSERT_THAT(Explorer(game, discoveries, seed).LiveAllLives(), testing::IsEmpty())
        << fmt::format("{}", fmt::join(discoveries.Gaps(*game), "\n"));
    // Replaces the list of the game before, because a gap that a later game closes no longer
    // counts.
    gaps = discoveries.Gaps(*game);
    // The excuses are compared with the beginnings of the lines, and their colon ends the name:
    // "Dungeon mhf3:" doesn't excuse a dungeon whose name merely starts with mhf3.
    for (const std::string& excused : PastEvents)
      std::erase_if(gaps, [&](const std::string& gap) { return gap.starts_with(excused); });
    // A name that is not in the id table is a gap too. The test for an empty id has to come first,
    // because *enemy needs a value.
    for (const std::string& name : ScriptedEnemies) {
      const auto enemy = game.process->masterData->ids.Find<EnemyKind>(name);
      if (!enemy || !discoveries.Has(*enemy)) gaps.push_back("Nobody meets the scripted enemy " + name);
    }
    if (gaps.empty()) break;
  }
  EXPECT_TRUE(gaps.empty()) << fmt::format("{}", fmt::join(gaps, "\n"));
}

// After a step, a queue continues with the next one of the story, but never with one that excludes others.
TEST(ShippedContent, AQueueContinuesOnlyWithStepsThatNeedNoChoice) {
  // Each step is marked as cleared, and its successor must then lack fewer things than before. If
  // the successor needs two steps, the number falls from 2 to 1: that is enough, though it isn't
  // open yet.
  Game game;
  const MasterData& data = *game.process->masterData;
  const auto countLacks = [&](const ConditionList& ways) {
    std::vector<Lack> lacks;
    for (const ConditionPtr& way : ways.GetContents()) {
      if (!way->IsMet(*game)) way->AddLacks(*game, lacks);
    }
    return lacks.size();
  };
  Lines wrong;
  for (const UpgradeActionMasterData& step : data.upgrades) {
    if (step.nextResearvedIdOnSloth == UpgradeId()) continue;
    const UpgradeActionMasterData* const next = data.upgrades[step.nextResearvedIdOnSloth];
    const size_t before = countLacks(next->requireCondition);
    // The highest number of clears also meets a condition that asks for several. The reset to 0
    // below lets the next step be judged alone; otherwise its lack could already be gone from the
    // first count.
    game->SR.clearNum_upgrade[step.kind] = step.MaxClearNum;
    const bool follows = countLacks(next->requireCondition) < before;
    game->SR.clearNum_upgrade[step.kind] = 0;
    if (!follows || !game->flags->EventsToLock(next->kind).empty())
      wrong.push_back(WritersName(*game, step.kind) + " > " + WritersName(*game, next->kind));
  }
  EXPECT_TRUE(wrong.empty()) << fmt::format("{}", fmt::join(wrong, "\n"));
}

// A stat that nothing raises would never be met by a player.
TEST(ShippedContent, EveryStatIsRaisedBySomething) {
  std::set<std::string> words = {"nothing", "routine_effect_energy", "formation_cooldown"};  // envy, quests
  for (const char* const folder : {"Chapters", "MasterData"}) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(ShippedContent() / folder)) {
      if (!file.is_regular_file()) continue;
      std::string word;
      // The added line break ends the last word of a file that has none at its end. Without it,
      // that word would never get into the set.
      for (const char letter : ReadFile(file.path()).value_or("") + "\n") {
        // A text like "some_stat:5" gives some_stat and 5, so a stat has to be mentioned by its
        // whole name. The cast is needed because isalnum is undefined for the negative values that
        // non-ASCII bytes can have as char.
        if (std::isalnum(static_cast<unsigned char>(letter)) || letter == '_')
          word += letter;
        else
          words.insert(std::exchange(word, {}));
      }
    }
  }
  for (const SingleEffectId stat : SingleEffectId::All())
    EXPECT_TRUE(words.contains(std::string(stat.Name()))) << stat.Name();
}

// A resource is useful if it pays for something, is part of a condition, or has an effect. The alchemy pot
// doesn't count, because it accepts nearly all resources.
TEST(ShippedContent, EveryResourceHasAUse) {
  // Collects what the tables spend or ask for, then reports resources that are neither in this set
  // nor have an effect. A new sort of price has to be added here too, or a resource that only it
  // takes is reported.
  Game game;
  const MasterData& data = *game.process->masterData;
  std::set<ResourceId> used;
  // The type is compared because an order number identifies a stock only within its kind: an ally
  // with order 5 must not mark the resource with order 5 as used.
  const auto pays = [&](const DealingList& cost) {
    for (const DealingPtr& dealing : cost.GetContents()) {
      const auto stock = dealing->GetStock(*game, 1);
      if (stock && stock->id.Type == &ResourceId::Type()) used.emplace(stock->id.Order);
    }
  };
  // Only prices in an ordinary resource name one. For other bulk prices, such as research of
  // allies, the cast gives null and they are skipped.
  const auto paysInBulk = [&](const std::vector<BulkDealingPtr>& costs) {
    for (const BulkDealingPtr& cost : costs) {
      if (const auto* const own = dynamic_cast<const CurrentResource_BulkDealing*>(cost.get()))
        used.insert(own->ResourceId);
    }
  };
  const auto opens = [&](const ConditionList& conditions) {
    std::vector<Lack> lacks;
    for (const ConditionPtr& condition : conditions.GetContents()) condition->AddLacks(*game, lacks);
    for (const Lack& lack : lacks) {
      if (lack.kind == Lack::Kind::Stock) used.emplace(lack.order);
    }
  };
  for (const UpgradeActionMasterData& step : data.upgrades) {
    pays(step.initCost);
    for (const auto& [clear, cost] : step.specificCost) pays(cost);
    opens(step.requireCondition);
    opens(step.restrictions);
  }
  for (const DungeonMasterData& dungeon : data.dungeons) {
    for (const DungeonUnlockInfo& obstacle : dungeon.unlockInfoList) pays(obstacle.cost);
    opens(dungeon.requireConditions);
    opens(dungeon.restrictions);
  }
  for (const InstantActionMasterData& errand : data.instants) pays(errand.cost);
  for (const LoopActionMasterData& job : data.loops) pays(job.initCost), pays(job.progressCost);
  for (const SkillMasterData& skill : data.skills) pays(skill.cost);
  for (const EatRoutineMasterData& dish : data.gluttony) paysInBulk(dish.costs);
  for (const EatRoutineMasterData& coin : data.greed) paysInBulk(coin.costs);
  for (const AllyMasterData& ally : data.allies) {
    for (const auto* costs :
         {&ally.summonCost, &ally.physicalLvCost, &ally.magicalLvCost, &ally.specialLvCost})
      paysInBulk(*costs);
  }
  for (const EquipmentMasterData& piece : data.equipments) {
    for (const auto& cost : piece.initResourceCost) used.insert(cost.resource);
    paysInBulk(piece.additionalLevel_costs);
    paysInBulk(piece.bonusAdditionalLevel_costs);
    pays(piece.ReLotteryCost);
  }
  for (const Habit_Routine* routine : game->routines->HabitRoutines()) {
    for (const auto& cost : routine->Data().cost) used.insert(cost.ResourceId);
  }
  // These are spent or counted by the code.
  for (const std::string& name :
       Words("exp habit will warriorPoint sorcererPoint tamerPoint envyUpgradePoint "
             "ePoint3 fate"))
    used.insert(data.ids.Find<ResourceKind>(name).value());

  Lines useless;
  for (const ResourceMasterData& resource : data.resources) {
    const bool hasEffect =
        !resource.effects.empty() || !resource.allyEffects.empty() || !resource.varnelEffects.empty();
    if (resource.ResourceId.Order != 0 && !hasEffect && !used.contains(resource.ResourceId))
      useless.push_back(WritersName(*game, resource.ResourceId));
  }
  EXPECT_TRUE(useless.empty()) << fmt::format("{}", fmt::join(useless, " "));
}

// One game per event passes through four moments, all at noon: the day before the start, the first
// day, the seventh and the eighth. The waits add up to 0, 1, 7 and 8 days, so the order of the
// checks matters.
TEST(ShippedContent, EventDungeonsAreOpenOnlyInTheirWeek) {
  for (const GameEvent& event : GameEvents()) {
    SCOPED_TRACE(event.dungeon);
    Game game;
    game.worldSeconds = event.StartDate - DateTime(2026, 3, 1) - 12 * 3600;
    game.process->LoadScene(SceneKind::Generated, {});  // a new game, at noon of the day before
    game.Play(0.1);
    const DungeonId kind = game.process->masterData->ids.Find<DungeonKind>(event.dungeon).value();
    // The discoveries are new in each call. If they were kept, a victory from the second check
    // would still count in the fourth.
    const auto isWonAfter = [&](int days) {
      game.Leave(days * 86'400.0);
      game.Play(0.1);
      Discoveries discoveries;
      Explorer(game, discoveries).Live();
      return discoveries.Has(kind);
    };
    EXPECT_FALSE(isWonAfter(0));
    EXPECT_TRUE(isWonAfter(1));
    EXPECT_TRUE(isWonAfter(6));
    EXPECT_FALSE(isWonAfter(1));
  }
}

TEST(Explorer, ReportsWhatCannotBeReached) {
  const TemporaryFolder content(ShippedContent());
  // The last field is the expected start of the report, or nullptr for a step that must not be
  // reported. The hen and the chick wait for each other, "twice" needs a second clear of "sound",
  // and "both" needs two ways of leaving the town in one life.
  const struct {
    const char *id, *condition, *cost, *lockedBy, *gap;
  } steps[] = {
      {"sound", "UpgradeAction:talk_fatherA", "gold:-5", "", nullptr},
      {"hen", "UpgradeAction:chick", "", "", "never turns up"},
      {"chick", "UpgradeAction:hen", "", "", "never turns up"},
      {"dear", "true", "action:-1e9", "", "costs 1000000000 action, limit"},
      {"fated", "true", "fate:-1", "", "costs 1 fate, no source"},
      {"twice", "UpgradeAction:sound:2", "", "", "never turns up"},
      {"both", "UpgradeAction:leaveTheTownA && UpgradeAction:leaveTheTownB", "", "", "never turns up"},
      {"late", "UpgradeAction:graduate", "", "UpgradeAction:goThroughTheForest", "never turns up"},
  };
  {
    // This block ends before the game is loaded, which closes both files. With the streams still
    // open, rows could be left in their buffers and the game would miss them.
    std::filesystem::create_directories(content.path / "Chapters/Zoo/MasterData");
    std::ofstream names(content.path / "Chapters/Zoo/IdReplacement.csv");
    std::ofstream rows(content.path / "Chapters/Zoo/MasterData/Upgrade_Zoo.csv");
    names << "UpgradeActionIdReplaced,UpgradeActionId\n";
    rows << "Id,Requires,Cost,EventsLockThis,Area,FolderId,Name,Description,MaxClearNum,NextId,HistoryId,"
            "CostMethod,IsOnNext,ToInheritPreviousLoop,HasConfirmationWindow,ToSubmit,IsBacker,"
            "CompleteCondition,EventsToLock,Amplifier,Effect,Restriction\n";
    // The last ids that no content uses.
    const Game shipped;
    // The search goes down from the end and decreases the order before each look, so an id that
    // was just given to one step can't be found again for the next.
    int order = UpgradeId::Length;
    for (const auto& step : steps) {
      const auto isFree = [&](UpgradeId id) {
        return id.Name().starts_with("placeholder") && WritersName(*shipped.main, id) == id.Name() &&
               !shipped.process->masterData->upgrades[id];
      };
      while (!isFree(UpgradeId(--order))) {
      }
      names << UpgradeId(order).Name() << ',' << step.id << '\n';
      // Each step is put into firstTown, where a life begins, so that the way to its area is no
      // obstacle. The other columns stay empty.
      rows << fmt::format("{},{},{},{},firstTown,home,{},,,,,,,,,,,,,,,\n", step.id, step.condition,
                          step.cost, step.lockedBy, step.id);
    }
  }
  Game game(content.path);
  Discoveries discoveries;
  Explorer(game, discoveries).Live();
  const Lines gaps = discoveries.Gaps(*game);
  // For "sound" nothing follows the colon, so any line about it would match, and none may. For the
  // others the reason has to be right too, not just the name.
  for (const auto& step : steps) {
    const auto isTold =
        Contains(testing::StartsWith(fmt::format("Upgrade {}: {}", step.id, step.gap ? step.gap : "")));
    EXPECT_EQ(testing::Value(gaps, isTold), step.gap != nullptr) << step.id;
  }
}

}  // namespace
