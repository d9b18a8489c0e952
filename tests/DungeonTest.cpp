// Runs through dungeons, from the door to the reward, and what they leave behind.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "Game.h"
#include "game/actions/LoopActions.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/clock/OfflineBonus.h"
#include "game/content/MasterData.h"
#include "game/dealings/EffectDealings.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/Floors.h"
#include "game/dungeons/GameEvents.h"
#include "game/dungeons/Guardians.h"
#include "game/party/Party.h"
#include "game/rebirth/DarkRitual.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/AllyKind.h"
#include "kinds/DungeonKind.h"
#include "kinds/ElementKind.h"
#include "kinds/EnemyKind.h"
#include "kinds/GuardianKeyKind.h"
#include "kinds/LoopKind.h"
#include "kinds/OptionKind.h"
#include "kinds/QueueKind.h"
#include "kinds/ResourceKind.h"
#include "kinds/ShortcutKind.h"
#include "kinds/SingleEffectKind.h"
#include "kinds/SlothKind.h"
#include "kinds/StatusKind.h"
#include "kinds/UpgradeKind.h"
#include "kinds/ValueOptionKind.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using enum DungeonKind;

namespace {

// A hero before the first dungeon, whose three floors hold up to two slimes or birds each.
class DungeonTest : public testing::Test {
 protected:
  DungeonTest() {
    game->S.valueOptions_value[static_cast<size_t>(ValueOptionKind::rareEnemyLimit)] = 0;  // no surprises
    Open(edge_of_town);
  }

  void Open(DungeonKind kind) {
    // The flag goes in first, so that the release check after it already sees the dungeon as
    // unlocked.
    game->SR.unlocked_Dungeon[kind] = true;
    Get(kind).ApplyReleaseComplete();
  }
  Dungeon& Get(DungeonKind kind) { return *(*game->dungeons)[kind]; }
  DungeonProcessor& Run() { return *game->dungeonProcessor; }
  const std::vector<BattleUnit*>& Allies() { return Run().unitsContainer.Allies(); }
  const std::vector<BattleUnit*>& Enemies() { return Run().unitsContainer.Enemies(); }
  // Takes the hit points and nothing more. The processor notices the deaths in its next
  // ExecuteOnceAutoRestart, so a step has to follow before floor or progress can change.
  static void Kill(const std::vector<BattleUnit*>& side) {
    for (BattleUnit* const unit : side) unit->SetCurrentHp(0);
  }

  // The hero wins without a blow, up to the last floor.
  void Win() {
    while (Run().currentFloor < Get(edge_of_town).MaxFloor()) {
      Kill(Enemies());
      Run().ExecuteOnceAutoRestart(0.01f);
      Run().ExecuteOnceAutoRestart(1);
    }
    Kill(Enemies());
    Run().ExecuteOnceAutoRestart(0.01f);
  }

  // Joins the log into one text, so that a matcher can look for words without knowing their line.
  std::string BattleNotes() {
    std::string text;
    for (const std::string& line : game->battleLog->Lines()) text += line + '\n';
    return text;
  }

  Game game;
};

}  // namespace

// Two floors end differently here: the first is cleared by a living hero, who moves up, the second
// while he lies dead as well, which sends him back to the start.
TEST_F(DungeonTest, AFloorFollowsWhenTheLastIsClearAndSomebodyStands) {
  Get(edge_of_town).EnterButtonOnClick(false);
  EXPECT_TRUE(Run().DungeonCanvasIsActive());
  EXPECT_THAT(BattleNotes(), HasSubstr(Name(DungeonId(edge_of_town))));
  EXPECT_EQ(Run().GetFloorString(), "1 / 3");
  EXPECT_EQ(Allies().size(), 1u);

  Kill(Enemies());
  Run().ExecuteOnceAutoRestart(0.5f);  // the moment in which the floor is found to be clear
  // The stairs take time: these 0.9 s must not change the floor yet, and the 0.2 s after them
  // must.
  Run().ExecuteOnceAutoRestart(0.9f);
  EXPECT_EQ(Run().currentFloor, 1);  // one has to climb the stairs
  Run().ExecuteOnceAutoRestart(0.2f);
  EXPECT_EQ(Run().GetFloorString(), "2 / 3");
  EXPECT_EQ(Enemies().size(), 2u);

  // Both sides fall before the same step, so the processor finds an empty floor and a dead party
  // at once. The defeat has to win over the clear floor.
  Kill(Enemies());
  Kill(Allies());
  Run().ExecuteOnceAutoRestart(0.01f);
  // Five seconds are half of a ten-second recovery, 5 / 10 = 0.5. The 0.01 s step that found the
  // defeat doesn't count, or the progress would be 0.501.
  Run().ExecuteOnceAutoRestart(5);
  EXPECT_EQ(Run().currentFloor, 2);
  EXPECT_FLOAT_EQ(Run().GetProgress(), 0.5f);  // he is getting up
  Run().ExecuteOnceAutoRestart(5);
  // The second half ends the recovery: the run begins again at the first floor with the hero
  // alive, without another click on the entrance.
  EXPECT_EQ(Run().currentFloor, 1);
  EXPECT_TRUE(Run().unitsContainer.AnyAllyIsAlive());
  // A cleared floor is no cleared dungeon; the last of the three was never reached.
  EXPECT_EQ(game->SR.clearNum_Dungeon[edge_of_town], 0);
}
