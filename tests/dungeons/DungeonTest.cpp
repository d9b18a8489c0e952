// Dungeon runs, guardians, events, the bestiary, and extrapolated clears.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "engine/Files.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/clock/OfflineBonus.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Bestiary.h"
#include "game/dungeons/BestiaryPictures.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/EnemyPopUp.h"
#include "game/dungeons/Floors.h"
#include "game/dungeons/GameEvents.h"
#include "game/dungeons/Guardians.h"
#include "game/pages/Folders.h"
#include "game/party/Party.h"
#include "game/rebirth/Reincarnation.h"
#include "game/resources/Resources.h"
#include "game/Rewards.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/SacredRitual.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/stats/EffectDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/GuardianKeyKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/Game.h"
#include "support/player/AutoPlayer.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using enum DungeonKind;
namespace fs = std::filesystem;

namespace {

// A game with the first dungeon released. Each of its three floors has up to two slimes or birds.
class DungeonTest : public testing::Test {
 protected:
  // The option is set before any dungeon opens, so the enemies of a floor come only from its own
  // list and the counts in the tests stay predictable.
  DungeonTest() {
    game->S.valueOptions_value[static_cast<size_t>(ValueOptionKind::rareEnemyLimit)] = 0;  // no rare enemies
    Open(edge_of_town);
  }

  // Applies the release directly after setting the saved flag, so a test can use the dungeon
  // without letting the game run. Tests about the game noticing a release by itself set the flag
  // and call Play instead.
  void Open(DungeonKind kind) {
    game->SR.unlocked_Dungeon[kind] = true;
    Get(kind).ApplyReleaseComplete();
  }
  Dungeon& Get(DungeonKind kind) { return *(*game->dungeons)[kind]; }
  DungeonProcessor& Run() { return *game->dungeonProcessor; }
  const std::vector<BattleUnit*>& Allies() { return Run().unitsContainer.Allies(); }
  const std::vector<BattleUnit*>& Enemies() { return Run().unitsContainer.Enemies(); }
  // Only empties the hit points. The processor notices the deaths at its next step, so one must
  // follow before the floor or the run changes.
  static void Kill(const std::vector<BattleUnit*>& side) {
    for (BattleUnit* const unit : side) unit->SetCurrentHp(0);
  }

  // Defeats all enemies, up to the last floor.
  void Win() {
    // Each floor but the last takes two steps: a short one to notice that all enemies are dead,
    // then a full second to sit out the pause before the next floor. With three floors the loop
    // runs twice. A run must be in progress, because the current dungeon is looked up and
    // dereferenced.
    while (Run().currentFloor < (*game->dungeons)[Run().CurrentDungeon()]->MaxFloor()) {
      Kill(Enemies());
      Run().ExecuteOnceAutoRestart(0.01f);
      Run().ExecuteOnceAutoRestart(1);
    }
    // The last floor has no successor to wait for. The first short step notices the last blow and
    // the second gives the reward. Both are short, so nearly the whole wait before a repeated run
    // is left to the caller.
    Kill(Enemies());
    Run().ExecuteOnceAutoRestart(0.01f);
    Run().ExecuteOnceAutoRestart(0.01f);
  }

  std::string BattleNotes() {
    std::string text;
    for (const std::string& line : game->battleLog->Lines()) text += line + '\n';
    return text;
  }

  // Google Test builds a new fixture for each test, so nothing written to S or SR carries over.
  // The tests use the counts in SR as those of the current life and the counts in S as lifetime
  // totals.
  Game game;
};

}  // namespace

TEST_F(DungeonTest, ARunAdvancesFloorByFloorAndRestartsAfterADefeat) {
  // The button shows the canvas as well. Tests that call Enter directly open it themselves when
  // they need it.
  Get(edge_of_town).EnterButtonOnClick(false);
  EXPECT_TRUE(Run().DungeonCanvasIsActive());
  EXPECT_THAT(BattleNotes(), HasSubstr(Name(DungeonId(edge_of_town))));
  EXPECT_EQ(Run().GetFloorString(), "1 / 3");
  EXPECT_EQ(Allies().size(), 1u);

  Kill(Enemies());
  Run().ExecuteOnceAutoRestart(0.5f);  // detects that the floor is cleared
  // The half second that noticed the victory doesn't count towards the pause, otherwise 0.5 + 0.9
  // would already have passed one second. The next 0.2 brings the pause to 1.1 and floor 2 begins.
  Run().ExecuteOnceAutoRestart(0.9f);
  EXPECT_EQ(Run().currentFloor, 1);  // there is a pause between floors
  Run().ExecuteOnceAutoRestart(0.2f);
  EXPECT_EQ(Run().GetFloorString(), "2 / 3");
  EXPECT_EQ(Enemies().size(), 2u);

  Kill(Enemies());
  // With both sides dead in the same step, the defeat takes precedence: the party doesn't advance
  // and no clear is counted. The wait lasts ten seconds, so after five the progress is one half,
  // and after five more the run is back on floor 1.
  Kill(Allies());
  Run().ExecuteOnceAutoRestart(0.01f);
  Run().ExecuteOnceAutoRestart(5);
  EXPECT_EQ(Run().currentFloor, 2);
  EXPECT_FLOAT_EQ(Run().GetProgress(), 0.5f);  // waiting after the defeat
  Run().ExecuteOnceAutoRestart(5);
  EXPECT_EQ(Run().currentFloor, 1);
  EXPECT_TRUE(Run().unitsContainer.AnyAllyIsAlive());
  EXPECT_EQ(game->SR.clearNum_Dungeon[edge_of_town], 0);
}

TEST_F(DungeonTest, TheFirstVictoryEndsTheRunAndLaterOnesRestartIt) {
  Run().Enter(edge_of_town);
  Win();
  // A default id stands for no run.
  EXPECT_EQ(Run().CurrentDungeon(), DungeonId());
  EXPECT_THAT(game.LogText(), HasSubstr("Dungeon Clear!!!"));
  EXPECT_GE(game->S.current_resource[ResourceKind::physicalpoint], 3);
  EXPECT_EQ(game->S.clearNum_dungeon[edge_of_town], 1);

  // Without this reset the message of the first victory would still be in the log, and the check
  // after the second would fail.
  game->log->ResetText();
  Run().Enter(edge_of_town);
  Win();
  EXPECT_THAT(game.LogText(), Not(HasSubstr("Dungeon Clear!!!")));
  EXPECT_FALSE(Run().ExecuteOnceAutoRestart(2.9f).Finished);
  // The wait before the repetition lasts three seconds. 2.9 + 1 is 3.9, so about 0.9 comes back
  // unused for the caller to spend on the next run. The tolerance covers the short steps in Win.
  const auto [isFinished, remaining] = Run().ExecuteOnceAutoRestart(1);
  EXPECT_TRUE(isFinished);
  EXPECT_NEAR(remaining, 0.9, 0.03);
  EXPECT_EQ(Run().CurrentDungeon(), edge_of_town);
  EXPECT_EQ(Run().currentFloor, 1);
  EXPECT_EQ(game->SR.clearNum_Dungeon[edge_of_town], 2);
}

TEST_F(DungeonTest, ARunEndsWhenItsDungeonIsCompleted) {
  game->S.options_isOn[static_cast<size_t>(OptionKind::announce_dungeon)] = true;
  Run().Enter(edge_of_town);
  Run().OpenBattleCanvas();
  // The flag changes in the middle of a run without any call to the processor, which has to
  // discover it during its next steps.
  game->SR.completed_Dungeon[edge_of_town] = true;
  Run().ExecuteOnceAutoRestart(0.1f);
  Run().ExecuteOnceAutoRestart(0.1f);
  EXPECT_EQ(Run().CurrentDungeon(), DungeonId());
  EXPECT_FALSE(Run().DungeonCanvasIsActive());
  EXPECT_THAT(game.LogText(), HasSubstr(Name(DungeonId(edge_of_town))));
  // Without a run a step consumes nothing, so the whole second is returned.
  EXPECT_FLOAT_EQ(Run().ExecuteOnceAutoRestart(1).RemainingTime, 1);
}

TEST_F(DungeonTest, ARunResumesAfterALoad) {
  // The short play after the reload gives the run time to resume before it is read. The second
  // call, after Exit, shows that having no run is remembered as well.
  const auto whereNext = [this] {
    game.Reload();
    game.Play(0.1);
    return Run().CurrentDungeon();
  };
  Run().Enter(edge_of_town);
  EXPECT_EQ(whereNext(), edge_of_town);
  Run().Exit();
  EXPECT_EQ(whereNext(), DungeonId());
}

TEST_F(DungeonTest, AChangeOfThePartyRestartsTheRun) {
  game->S.obtained_ally[AllyKind::slime] = true;
  Run().Enter(edge_of_town);
  Kill(Enemies());
  Run().ExecuteOnceAutoRestart(0.01f);
  Run().ExecuteOnceAutoRestart(1);
  ASSERT_EQ(Run().currentFloor, 2);

  // Adding a member only asks for a restart. The floor stays 2 until the next step, which goes
  // back to floor 1 and puts both allies on the field.
  game->party->Add(AllyKind::slime);
  EXPECT_EQ(Run().currentFloor, 2);
  Run().ExecuteOnceAutoRestart(0.01f);
  EXPECT_EQ(Run().currentFloor, 1);
  EXPECT_EQ(Allies().size(), 2u);

  while (Run().currentFloor < 3) {
    Kill(Enemies());
    Run().ExecuteOnceAutoRestart(0.01f);
    Run().ExecuteOnceAutoRestart(1);
  }
  Kill(Enemies());
  Run().ExecuteOnceAutoRestart(0.01f);
  game->party->RemoveAt(1);  // between the last blow and the reward
  Run().ExecuteOnceAutoRestart(0.01f);
  // The run was already won when the party changed, so the win still counts. A restart that came
  // before the reward would leave this at zero.
  EXPECT_EQ(game->SR.clearNum_Dungeon[edge_of_town], 1);

  game->party->Add(AllyKind::slime);
  Open(training_roomA);  // only for the hero
  // The party has two members here, but only one of them enters.
  Run().Enter(training_roomA);
  EXPECT_EQ(Allies().size(), 1u);
}

TEST_F(DungeonTest, TheFirstRewardIsGivenInFullThoughItsStoresAreFull) {
  Resource& ink = (*game->resources)[ResourceKind::inspiration];
  // Half a unit of room is left. The first reward of 2 ignores the limit, so the store ends at 1.5
  // above its maximum.
  ink.SetValue(ink.Max() - 0.5);
  Get(A2Dungeon1).WonAction();  // 2 the first time
  EXPECT_EQ(ink.GetValue(), ink.Max() + 1.5);
  Get(A2Dungeon1).WonAction();
  // The second win adds nothing to a store that is over its limit, and the following second
  // doesn't cut the surplus either.
  game.Play(1.1);
  EXPECT_EQ(ink.GetValue(), ink.Max() + 1.5);
}

// They would come within a second, but until then the hint under "Next" would name something else.
TEST_F(DungeonTest, AWinOpensStoryStepsAtOnce) {
  Open(A2Dungeon1);
  game->SR.clearNum_upgrade[UpgradeKind::A2EventH8] = 1;
  // A reference, so each check below reads the current state.
  const bool& isOpen = game->SR.released_upgrade[UpgradeKind::A2EventG1];  // needs three wins
  // Two wins and more than a second of play show that time alone doesn't open the step. After the
  // third win only 0.05 seconds pass, far less than a second, so the win itself must have caused
  // the check.
  for (int win = 0; win < 2; ++win) Get(A2Dungeon1).WonAction();
  game.Play(1.2);
  EXPECT_FALSE(isOpen);
  Get(A2Dungeon1).WonAction();
  game.Play(0.05);
  EXPECT_TRUE(isOpen);
}

// Lasting effects of the first reward aren't saved, but derived from the number of clears.
TEST_F(DungeonTest, TheFirstRewardIsTheSameBeforeAndAfterAReload) {
  // A copy of real data under another kind, so that its clears are counted for lakeside and the
  // dungeon of the game stays as it is.
  DungeonMasterData data = Get(edge_of_town).data;
  data.kind = lakeside;
  data.ToResetFirstClearBonus = true;
  const auto luck = [](double value, bool isPermanent) {
    return std::make_shared<LevelEffect_Dealing>(SingleEffectKind::luck, StatsType::Additive, value,
                                                 isPermanent);
  };
  // The two amounts differ so that a total shows which of them are in force: 11 is both, 1 only
  // the permanent one.
  data.firstReward = DealingList({luck(1, true), luck(10, false)});
  const auto luckNow = [&] {
    // The effects are added up anew before each reading, so that the value reflects the latest
    // change.
    game->effectCalculator->Calculate();
    return game->stats->AddValue(SingleEffectKind::luck);
  };
  // Other sources may give luck too, so the checks compare with this value instead of zero.
  const double before = luckNow();
  // The dungeon is a temporary that is destroyed right after the win, so its effect has to outlive
  // it.
  const auto win = [&] { Dungeon(*game, data).WonAction(); };

  win();
  EXPECT_DOUBLE_EQ(luckNow(), before + 11);
  game.Reload();
  // The reloaded game doesn't know the altered data, so a dungeon is built from it again. That
  // brings back the effect according to the saved clears.
  Dungeon(*game, data).IsShown();
  EXPECT_DOUBLE_EQ(luckNow(), before + 11);

  game->SR.clearNum_Dungeon[lakeside] = 0;  // a new life
  game.Reload();
  Dungeon again(*game, data);
  // Only the count of this life is zero. The lifetime total still records the win, so the
  // permanent part stays and the other one is gone.
  EXPECT_DOUBLE_EQ(luckNow(), before + 1);
  again.WonAction();
  // The second win in the same life must not give the bonus again, or the total would be 21
  // instead of 11.
  again.WonAction();
  EXPECT_DOUBLE_EQ(luckNow(), before + 11);
}

TEST_F(DungeonTest, ALockedDungeonMustBeUnlockedFirst) {
  Open(A2Dungeon2);
  Dungeon& forest = Get(A2Dungeon2);
  forest.Sneak();
  EXPECT_EQ(Run().CurrentDungeon(), DungeonId());
  // This title hides the name while the way is unknown. It changes as soon as the story step is
  // done, although the dungeon stays locked until Unlock is called.
  const std::string unknownWay = forest.Title();
  EXPECT_NE(unknownWay, Name(forest.kind));
  forest.Unlock();
  EXPECT_TRUE(forest.Locked());  // needs a story step

  // Fetched once while the dungeon is locked. The later checks use the same object, so it must
  // read the state at each call rather than keep the one it began with.
  const IShortcut& shortcut = *game->shortcuts->Get({ShortcutKind::dungeon, forest.kind.Order});
  EXPECT_EQ(shortcut.Name(), "Locked");
  EXPECT_FALSE(shortcut.CanClick());

  game->SR.clearNum_upgrade[UpgradeKind::leaveTheTownB] = 100;
  EXPECT_NE(forest.Title(), unknownWay);
  forest.Unlock();
  EXPECT_FALSE(forest.Locked());
  EXPECT_EQ(shortcut.Name(), Name(forest.kind));
  EXPECT_TRUE(shortcut.CanClick());
}

TEST_F(DungeonTest, AQueueRepeatsADungeonAsOftenAsItsCount) {
  game->SR.released_element[ElementKind::parent_sloth] = true;
  // With a clear in the lifetime total, none of the wins below is the first ever, which would end
  // the run by itself.
  game->S.clearNum_dungeon[edge_of_town] = 1;
  Queue& queue = (*game->sloth)[DomainQueue::DungeonQueue];
  CellSetting cell = NewCell({SlothKind::dungeon, DungeonId(edge_of_town).Order});
  cell.Count.Count = 2;
  queue.Add(cell);
  // Without the loop the queue switches itself off once its only cell is used up.
  queue.SetEnableLoop(false);
  queue.SetEnabled(true);

  // From here on the queue alone drives the dungeon: it starts the runs and passes the time on to
  // them, so the test never calls the processor's step itself.
  const auto pass = [&](float seconds) { game->sloth->GetProgress(seconds); };
  for (int run = 1; run <= 2; ++run) {
    pass(0.01f);
    ASSERT_EQ(Run().CurrentDungeon(), edge_of_town);
    // Opened in the first run only. It must still be open in the second, since the queue goes on
    // with the same dungeon.
    if (run == 1) Run().OpenBattleCanvas();
    EXPECT_TRUE(Run().DungeonCanvasIsActive());
    // The end is recognized by the count of clears rather than by the floor. Each round kills the
    // enemies, lets the run notice it, and waits for the next floor or the reward.
    while (game->SR.clearNum_Dungeon[edge_of_town] < run) {
      Kill(Enemies());
      pass(0.01f);
      pass(1);
    }
    pass(0.1f);  // one second later the next run begins, or it is over
  }
  EXPECT_FALSE(queue.Enabled());
  EXPECT_EQ(Run().CurrentDungeon(), DungeonId());
  game.Play(0.2);
  EXPECT_FALSE(Run().DungeonCanvasIsActive());  // it would stay empty
  // Opening has no effect while there is no run.
  Run().OpenBattleCanvas();
  EXPECT_FALSE(Run().DungeonCanvasIsActive());
}

TEST_F(DungeonTest, FloorsHaveListedRandomAndRareEnemies) {
  // The enemies drawn use up the total of 11 exactly: 5 + 5 + 1.
  const FloorData drawn{true, 11, 5, 0, {EnemyKind::fatherA, EnemyKind::slime}};  // 5 and 1
  EXPECT_THAT(NextEnemy(*game, drawn), ElementsAre(EnemyKind::fatherA, EnemyKind::fatherA, EnemyKind::slime));

  DungeonMasterData data = Get(edge_of_town).data;
  // Chances of 0 and 100 make the draw certain, so no seed is needed.
  data.rare_enemies = {{EnemyKind::mimic, 0}, {EnemyKind::red_slime, 100}};
  Dungeon dungeon(*game, data);
  EXPECT_THAT(dungeon.NextEnemy(0), ElementsAre(EnemyKind::slime));  // the option excludes rare enemies
  game->S.valueOptions_value[static_cast<size_t>(ValueOptionKind::rareEnemyLimit)] = 100;
  EXPECT_THAT(dungeon.NextEnemy(0), ElementsAre(EnemyKind::red_slime));
  // While the absence is still being made up for, rare enemies don't appear, even though the
  // option now allows them.
  game->executedOfflineBonus = false;
  EXPECT_THAT(dungeon.NextEnemy(0), ElementsAre(EnemyKind::slime));
}

// ---- Guardians

namespace {

class GuardianTest : public DungeonTest {
 protected:
  // Rank 2, and one clear of the guardian.
  GuardianTest() {
    Open(guardianDungeon1);
    game->SR.rank = 2;
    // The clear matters for the keys: without it they don't accumulate, as the first test below
    // shows.
    game->S.clearNum_dungeon[guardianDungeon1] = game->S.defeated_enemy[EnemyKind::guardian1] = 1;
    // Takes away more keys than this rank can hold. The count stops at zero, so every test starts
    // without any.
    key.Add(-9);
  }

  // Must be declared before the key, which is a reference into it. Both are initialized before the
  // body of the constructor uses them.
  Guardian& guardian = *(*game->guardians)[GuardianKeyId(GuardianKeyKind::key1_destroyer)];
  Guardian::Key& key = guardian.key;
};

}  // namespace

TEST_F(GuardianTest, AKeyIsGainedPerHourUpToTheLimitOfTheRank) {
  EXPECT_FALSE(Get(guardianDungeon1).CanChoose());
  // The hour is nearly over, so half a second of play completes it. The gain starts a new hour.
  key.SetRemainTime(0.05f);
  game.Play(0.5);
  EXPECT_EQ(key.Value(), 1);
  EXPECT_TRUE(Get(guardianDungeon1).CanChoose());
  EXPECT_NEAR(key.RemainTime(), 3600, 1);
  const TickList& keys = game->timing.Called50psList;
  // Passes one and a half hours in a single step. The first hour yields the second key, and the
  // other half is kept as progress towards the next one, which leaves 1800 seconds.
  keys.GoOn(3600 * 1.5f);
  EXPECT_EQ(key.Value(), 2);
  EXPECT_NEAR(key.RemainTime(), 1800, 1);
  // Ten hours would be enough for ten keys, but the limit at rank 2 is three.
  keys.GoOn(3600 * 10);
  EXPECT_EQ(key.Value(), 3);
  // At the limit, the hour goes on only while the player is away.
  const float left = key.RemainTime();
  game.Play(1);
  EXPECT_EQ(key.RemainTime(), left);
  // Marks the time that follows as part of an absence. It is set back afterwards so that the rest
  // of the test runs as ordinary play.
  game->executedOfflineBonus = false;
  keys.GoOn(600);
  EXPECT_NEAR(key.RemainTime(), left - 600, 1);
  game->executedOfflineBonus = true;

  // Once the guardian has no clear to its name, the three keys shrink to one.
  game->S.clearNum_dungeon[guardianDungeon1] = 0;
  game.Play(0.1);
  EXPECT_EQ(key.Value(), 1);
}

TEST_F(GuardianTest, AMissingKeyIsNamed) {
  const auto namesKey = HasSubstr(Name(guardian.data.key));
  // There are no keys, and the dungeon and the action that kills all must both give that as the
  // reason.
  EXPECT_THAT(ReasonOf(*game, Get(guardianDungeon1).WhyNot()), namesKey);
  EXPECT_THAT(ReasonOf(*game, (*game->instantActions)[guardian.data.killAll]->WhyNot()), namesKey);
}

TEST_F(GuardianTest, AVictoryCostsOneKeyAndTheActionUsesAll) {
  key.Add(3);
  Get(guardianDungeon1).WonAction();
  EXPECT_EQ(key.Value(), 2);

  const DealingPtr killAll = KillATitanAll_Dealing(EnemyKind::guardian1);
  EXPECT_TRUE(killAll->CanPurchase(*game, 1));
  // A slime isn't a guardian and has no keys to use.
  EXPECT_FALSE(KillATitanAll_Dealing(EnemyKind::slime)->CanPurchase(*game, 1));
  killAll->Calculate(*game, (*game->effectDealings)[EffectDealingSummaryKind::saved], 1);
  EXPECT_EQ(key.Value(), 0);
  // One defeat comes from the fixture and two from the keys just used. WonAction adds none, as no
  // enemy was fought.
  EXPECT_EQ(game->S.defeated_enemy[EnemyKind::guardian1], 3);
  EXPECT_FALSE(killAll->CanPurchase(*game, 1));
}

TEST_F(GuardianTest, AnOptionUsesAllKeysBeforeARitual) {
  key.Add(2);
  key.ResetTime();
  game.Play(0.3);
  const auto remindsOfKeys = HasSubstr(Name(guardian.data.key));
  EXPECT_THAT(game->darkRitual->GetConfirmWindowMessage(), testing::Not(remindsOfKeys));  // too far away
  game->SR.clearNum_upgrade[UpgradeKind::lakeIsFrozen] = 1;
  game.Play(0.3);  // releases the action that uses all keys
  EXPECT_THAT(game->darkRitual->GetConfirmWindowMessage(), remindsOfKeys);
  // Binds to a plain bool as well as to a proxy object, and writing to it changes the option
  // itself.
  auto&& isOn = game->S.options_isOn[static_cast<size_t>(OptionKind::killGuardianBeforeRitual)];
  isOn = true;
  // The keys are used only if the option is both bought and switched on. First it is on but not
  // bought, then bought but off, and both times the two keys remain.
  game->darkRitual->beforeAscendActionList.DoAll();
  EXPECT_EQ(key.Value(), 2);  // the option has to be bought
  game->S.purchasedNum_RubyItem[RubyItemKind::killAllGuariansBeforeRitual] = 1;
  isOn = false;
  game->darkRitual->beforeAscendActionList.DoAll();
  EXPECT_EQ(key.Value(), 2);
  // The window reminds of keys that would go unused. With the option in force they are used
  // anyway, so the reminder disappears below.
  EXPECT_THAT(game->darkRitual->GetConfirmWindowMessage(), remindsOfKeys);
  isOn = true;
  EXPECT_THAT(game->darkRitual->GetConfirmWindowMessage(), testing::Not(remindsOfKeys));
  game->darkRitual->beforeAscendActionList.DoAll();
  EXPECT_EQ(key.Value(), 0);
  EXPECT_EQ(game->S.defeated_enemy[EnemyKind::guardian1], 3);
}

TEST_F(GuardianTest, TheOptionNeedsNothingElseInALaterLife) {
  key.Add(2);
  key.ResetTime();
  game->S.purchasedNum_RubyItem[RubyItemKind::killAllGuariansBeforeRitual] = 1;
  game->S.options_isOn[static_cast<size_t>(OptionKind::killGuardianBeforeRitual)] = true;
  game.Play(0.3);
  // Makes sure that the action isn't available, so the keys below can only be used because of the
  // option.
  ASSERT_FALSE((*game->instantActions)[guardian.data.killAll]->IsActive());
  game->darkRitual->beforeAscendActionList.DoAll();
  EXPECT_EQ(key.Value(), 0);
  EXPECT_EQ(game->S.defeated_enemy[EnemyKind::guardian1], 3);
}

// Clears beyond the number of keys are taken back.
TEST_F(GuardianTest, ExtrapolatedClearsNeedKeys) {
  key.Add(2);
  // The clears are entered first and then reported, and the report corrects them. Two keys pay for
  // 2 of the 50, so 48 are taken back: the total becomes 1 + 50 - 48 = 3 and the count of this
  // life 0 + 50 - 48 = 2.
  game->S.clearNum_dungeon[guardianDungeon1] += 50;
  game->SR.clearNum_Dungeon[guardianDungeon1] += 50;
  game->whileAway.dungeonsCleared(guardianDungeon1, 50);
  EXPECT_EQ(key.Value(), 0);
  EXPECT_EQ(game->S.clearNum_dungeon[guardianDungeon1], 3);
  EXPECT_EQ(game->SR.clearNum_Dungeon[guardianDungeon1], 2);
}

// ---- Events

TEST(GameEvents, AnEventDungeonCanBeVisitedOnceADay) {
  Game game;
  // The offset of the clock must be set before the scene loads, so that the new game already
  // begins during the event.
  game.worldSeconds = DateTime(2025, 10, 3, 12) - DateTime(2026, 3, 1);
  game.process->LoadScene(SceneKind::Generated, {});  // a new game during the event
  game.Play(0.1);
  EXPECT_EQ(GetMimicSpawnChanceMultiplier(*game), 2);

  const DungeonId kind = *game.process->masterData->ids.Find<DungeonKind>("mhf5");
  // Looked up at each call instead of kept as a reference, so it also works if an absence rebuilds
  // the dungeons.
  const auto fair = [&]() -> Dungeon& { return *(*game->dungeons)[kind]; };
  game->SR.unlocked_Dungeon[kind] = true;
  game.Play(0.2);
  ASSERT_TRUE(fair().CanChoose());
  EXPECT_THAT(game.LogText(), HasSubstr(fair().Title()));
  game->dungeonProcessor->Enter(kind);
  game->dungeonProcessor->Reset();  // a restart of the run isn't another visit
  game.Play(0.1);
  EXPECT_TRUE(fair().CanChoose());
  // The visit is used up on leaving, not on entering. Afterwards the dungeon can't be chosen but
  // stays visible.
  game->dungeonProcessor->Exit();
  EXPECT_FALSE(fair().CanChoose());
  EXPECT_TRUE(fair().IsActiveSelf());

  // One day makes another visit possible. Seven more end the event, and with it both the dungeon
  // and the doubled chance of mimics.
  game.Leave(86'400);
  game.Play(0.1);
  EXPECT_TRUE(fair().CanChoose());
  game.Leave(7 * 86'400);
  game.Play(0.1);
  EXPECT_FALSE(fair().IsActiveSelf());
  EXPECT_EQ(GetMimicSpawnChanceMultiplier(*game), 1);

  // A new player isn't told of an event that is over.
  Game later;
  // This game keeps its usual clock, which is outside the event. The dungeon is released all the
  // same, but without a message.
  later->SR.unlocked_Dungeon[kind] = true;
  later.Play(0.2);
  EXPECT_TRUE((*later->dungeons)[kind]->IsReleased());
  EXPECT_THAT(later.LogText(), Not(HasSubstr(Name(kind))));
}

// ---- Tooltips and the bestiary

TEST_F(DungeonTest, AnEnemysTooltipDisappearsWithTheEnemy) {
  Run().Enter(edge_of_town);
  // Gives an empty tooltip when none is shown, so both cases can be compared in the same way.
  const auto read = [&] { return game->popUp.Shown() ? *game->popUp.Shown() : PopUp(); };
  // The cast is unchecked. It holds because the enemy side consists of enemy units, and entering
  // has already filled the first floor.
  game->popUp.SetActiveTrue(BattleInfo(*game, static_cast<EnemyBattleUnit&>(*Enemies()[0])));
  EXPECT_THAT(read().title, HasSubstr(Name(EnemyId(EnemyKind::slime))));
  Run().Exit();
  // The tooltip finds out that its enemy is gone only when it is updated.
  game->popUp.UpdatePopUp();
  EXPECT_EQ(read(), PopUp());
}

TEST_F(DungeonTest, ADungeonsTooltipHasItsEnemiesUnderAHeading) {
  PopUp popUp;
  Get(edge_of_town).Info()->ApplyPopUp(popUp);
  const auto enemies = std::ranges::find(popUp.sections, "Main enemies",
                                         &PopUp::Section::label);  // no colon, unlike in a line
  // Stops the test here if the heading is missing, because the next line dereferences the result.
  ASSERT_NE(enemies, popUp.sections.end());
  EXPECT_THAT(enemies->text, HasSubstr("???"));
}

TEST_F(DungeonTest, ADungeonsTooltipSaysIfThePartyLeavesAfterEachWin) {
  Open(training_roomA);
  for (const DungeonKind kind : {edge_of_town, training_roomA}) {
    // Earlier clears are needed because the first victory ever ends the run in any case and would
    // hide the difference between the two dungeons.
    game->S.clearNum_dungeon[kind] = 5;
    Run().Enter(kind);
    Win();
    const bool hasLeft = Run().CurrentDungeon() == DungeonId();
    EXPECT_EQ(hasLeft, kind == training_roomA);
    PopUp popUp;
    Get(kind).Info()->ApplyPopUp(popUp);
    // The text is compared with what the party has just done, not with a setting. The line breaks
    // around it make sure that it fills a line of its own.
    EXPECT_EQ(AllTexts(popUp).find("\nOnce: the party leaves after a win.\n") != std::string::npos, hasLeft);
  }
}

// Each page shows more with further defeats.
TEST_F(DungeonTest, ABestiaryPageFillsUpWithDefeats) {
  const Bestiary bestiary(*game);
  // Reads the page again at each call, so that it shows the defeats and allies entered in between.
  const auto page = [&] { return bestiary.Read(1); };  // the slime: an enemy, and a friend
  const std::string name = Name(EnemyId(EnemyKind::slime)), home = Name(DungeonId(edge_of_town));
  EXPECT_THAT(page().Name, Not(HasSubstr(name)));
  EXPECT_THAT(page().Habitat, Not(HasSubstr(home)));

  game->S.defeated_enemy[EnemyKind::slime] = 4;
  EXPECT_EQ(bestiary.Name(1), name);
  EXPECT_THAT(page().TotalDefeats, HasSubstr("4 (+20%)"));  // research gets easier to find
  EXPECT_THAT(page().Habitat, HasSubstr(home));
  EXPECT_THAT(page().Description, HasSubstr(Description(EnemyId(EnemyKind::slime))));
  EXPECT_THAT(page().DropList, HasSubstr("????????"));

  game->S.obtained_ally[AllyKind::slime] = true;
  EXPECT_THAT(page().DropList, HasSubstr("30%"));
  EXPECT_THAT(page().Description, HasSubstr(Description(AllyId(AllyKind::slime))));
  // The amount is rounded down, so 9.6 doesn't look like the 10 that a summons needs.
  game->S.research_ally[AllyKind::slime] = 9.6;  // a summons costs 10
  EXPECT_THAT(page().Research, HasSubstr("Research: 9 "));
}

// Between these moments it stays as the player has left it.
TEST_F(DungeonTest, AFolderClosesWhenItsLastDungeonIsClearedAndOpensForAnother) {
  const FolderDungeonId folder = Get(edge_of_town).data.FolderId;
  // Each check first lets the folders arrange themselves, so it also shows whether that changes
  // what was set before.
  const auto isOpen = [&] {
    game->dungeons->ArrangeFolders();
    return IsFolderOpen(*game, folder);
  };
  SetFolderOpen(*game, folder, false);
  EXPECT_FALSE(isOpen());
  SetFolderOpen(*game, folder, true);
  game->SR.clearNum_Dungeon[edge_of_town] = 1;
  EXPECT_FALSE(isOpen());
  // Opened by hand after everything in it was cleared. This choice has to survive closing and
  // reopening the game.
  SetFolderOpen(*game, folder, true);
  game.CloseAndOpen(0);
  EXPECT_TRUE(isOpen());

  SetFolderOpen(*game, folder, false);
  // Until now every released dungeon of the folder was cleared. The new one gives it something to
  // do again, so it opens.
  Open(small_hill);
  EXPECT_TRUE(isOpen());
  game->SR.clearNum_Dungeon[small_hill] = 1;
  EXPECT_FALSE(isOpen());
  game->reincarnation->DoDeepAscend();
  game.Play(0.2);
  EXPECT_TRUE(isOpen()) << "in the next life all are to be cleared again";
}

TEST_F(DungeonTest, ANewDungeonOpensAFolderThatHasClosedByItself) {
  const FolderDungeonId folder = Get(edge_of_town).data.FolderId;
  // Sets only the flag and lets the game play, so that the release and the opening of the folder
  // both come from the game itself.
  const auto open = [&](DungeonKind dungeon) {
    game->SR.unlocked_Dungeon[dungeon] = true;
    game.Play(0.2);
    return IsFolderOpen(*game, folder);
  };
  game->SR.clearNum_Dungeon[edge_of_town] = 1;
  game->dungeons->ArrangeFolders();
  ASSERT_FALSE(IsFolderOpen(*game, folder));
  EXPECT_TRUE(open(small_hill));
  // Small_hill is still uncleared, so the folder isn't one that closed for lack of dungeons. A
  // further dungeon therefore leaves it closed.
  SetFolderOpen(*game, folder, false);
  EXPECT_FALSE(open(A1Dungeon1)) << "the player has closed it";
}

// The player's own pictures are never overwritten or lost.
TEST_F(DungeonTest, BestiaryPicturesAreFoundByTheirFileNames) {
  const Bestiary bestiary(*game);  // 1 is the slime, 2 the bird
  const fs::path folder = game.folder / "UserFile", made = game.folder / "made", out = game.folder / "out";
  BestiaryPictures pictures(folder);
  EXPECT_TRUE(pictures.Find(bestiary, 1).empty());

  WriteFile(made / "2.png", "bird");
  WriteFile(made / "12_wolf.PNG", "wolf");
  WriteFile(made / "notes.txt", "no picture");
  // A file that isn't a picture and one that doesn't exist are passed over without stopping the
  // import of the others. The number at the start of the name decides, a name may follow it, and
  // the extension may be in capitals.
  pictures.Import({made / "2.png", made / "12_wolf.PNG", made / "notes.txt", made / "gone.png"});
  EXPECT_EQ(pictures.Find(bestiary, 2), folder / "2.png");
  EXPECT_TRUE(pictures.Find(bestiary, 1).empty());  // 12 isn't 1
  EXPECT_FALSE(fs::exists(folder / "notes.txt"));

  WriteFile(out / "2.png", "another");
  // Returns the files that were already there and are therefore left alone. The other pictures are
  // copied, and an enemy without one gets the given placeholder, named after its number and name.
  EXPECT_THAT(pictures.Export(bestiary, out, "empty"), ElementsAre("2.png"));
  EXPECT_EQ(ReadFile(out / "2.png"), "another");
  EXPECT_EQ(ReadFile(out / "12_wolf.PNG"), "wolf");
  EXPECT_EQ(ReadFile(out / "1_slime.png"), "empty");

  WriteFile(folder / "readme.txt", "the player's own");
  // Removes only the pictures and leaves other files in the folder alone.
  pictures.Delete();
  EXPECT_THAT(ListFiles(folder), ElementsAre(folder / "readme.txt"));
}

// ---- Absences

TEST_F(DungeonTest, ExtrapolatedVictoriesYieldAsMuchAsRealOnes) {
  // A reference, so it follows the current amount, while the variable below keeps a copy to
  // compare with.
  const auto& exp = game->S.current_resource[ResourceKind::exp];
  double before = exp;
  game->S.valueOptions_value[static_cast<size_t>(ValueOptionKind::rareEnemyLimit)] = 100;
  game->whileAway.dungeonsCleared(edge_of_town, 1000);
  // At least 50 points per clear. With rare enemies allowed, some of the thousand clears must also
  // have included a red slime.
  EXPECT_GE(exp - before, 1000 * 50);
  EXPECT_GT(game->S.defeated_enemy[EnemyKind::red_slime], 0);

  before = exp;
  // Twenty separate batches, since a single one may be unlucky. On average each slime must give at
  // least 20 points, and more than one in ten must drop something for research.
  for (int i = 0; i < 20; ++i) game->whileAway.enemiesDefeated(EnemyKind::slime, 1000);  // luck evens out
  EXPECT_GE(exp - before, 20 * 1000 * 20);
  EXPECT_GT(game->S.research_drop_count[AllyKind::slime], 20 * 100);
}

// Plays until the first dungeon is released, and then grants a night.
TEST(Dungeon, LongTheFirstRunContinuesDuringAnAbsence) {
  Game game;
  autoplay::AutoPlayer player(game, autoplay::PlayStyle::Beginner({autoplay::System::SacredRitual}));
  Dungeon* edge = (*game->dungeons)[edge_of_town];
  ASSERT_TRUE(player.PlayUntil([&] { return edge->CanChoose(); })) << player.Diagnosis();

  edge->EnterButtonOnClick(false);
  game.Play(60, 0.25);
  // The first victory ends the run, so the minute yields exactly one clear, and the dungeon has to
  // be entered again. From then on the runs repeat by themselves.
  ASSERT_EQ(game->SR.clearNum_Dungeon[edge_of_town], 1);
  EXPECT_GE(game->S.current_resource[ResourceKind::physicalpoint], 3);

  edge->EnterButtonOnClick(false);
  game.Play(600, 0.25);
  const int byDay = game->SR.clearNum_Dungeon[edge_of_town];
  EXPECT_GT(byDay, 3);

  game->log->ResetText();
  game.Leave(8 * 3600);
  game.Play(1);
  const int byNight = game->SR.clearNum_Dungeon[edge_of_town] - byDay;
  // Eight hours are 48 times the ten minutes played before, so a factor of ten leaves ample room
  // for differences between real and extrapolated runs.
  EXPECT_GT(byNight, byDay * 10);
  EXPECT_GT(game->SR.defeated_enemy[EnemyKind::slime], byNight * 3);  // there are four
  EXPECT_THAT(game.LogText(), HasSubstr(Name(DungeonId(edge_of_town))));
  EXPECT_EQ(game->dungeonProcessor->CurrentDungeon(), edge_of_town);
}
