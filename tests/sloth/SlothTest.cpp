/*
 * Drives the action queues with artificial time and compares which actions ran, how often and in
 * which order. A Household puts three Chore objects into a queue; they hand back the time they
 * didn't need, so that one GetProgress call can carry seconds from line to line. The tests with a
 * plain Game queue the game's own actions and mostly advance it with Play. A queue knows its
 * actions by the ids in its cells, so an action has to be registered with Sloth as well as listed
 * in a queue.
 */
#include "game/sloth/Sloth.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Log.h"
#include "game/actions/Doppelganger.h"
#include "game/actions/LoopActions.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

// An action that takes a second, and counts its executions.
struct Chore : ISlothable {
  explicit Chore(int index) : id{SlothKind::eatRoutine, index} {}

  SlothId id, next;
  bool available = true, canExecute = true, worksOffline = true;
  int done = 0, allDone = 0;
  float elapsed = 0;
  // When set, it replaces the whole execution. `done` and `elapsed` then stay as they are, so a
  // test that uses it needs other evidence that the action ran.
  std::function<ExecuteOnceResult(float)> instead;

  SlothId Id() const override { return id; }
  ExecuteOnceResult ExecuteOnce(float seconds) override {
    if (instead) return instead(seconds);
    // Too little for a full second: the time offered is kept in `elapsed` and nothing is handed
    // back. With 0.5 elapsed, 0.4 more makes 0.9 and still no execution.
    if (elapsed + seconds < 1) return elapsed += seconds, ExecuteOnceResult{false, 0};
    // Completes the second and returns the rest. With 0.25 elapsed and 2 s offered, 0.75 s are
    // used and 1.25 s go back. One call executes at most once, so repeating is left to the queue.
    seconds -= 1 - elapsed;
    elapsed = 0;
    ++done;
    return {true, seconds};
  }
  // Counted apart from `done`: a line with a count of two raises `done` twice but this once.
  void OnAllFinished() override { ++allDone; }
  bool Available() const override { return available; }
  bool CanExecute() const override { return available && canExecute; }
  bool CanWorkInOffline() const override { return worksOffline; }
  SlothId NextReservedId() const override { return next; }
  float ProgressItSelf() const override { return elapsed; }
  std::string Name() const override { return "chore " + std::to_string(id.Index); }
  std::string Description() const override { return {}; }
  std::string Info() const override { return {}; }
};

// A game with three of them in the queue for other actions.
struct Household : Game {
  Household() {
    for (int i = 0; i < 3; ++i) {
      auto chore = std::make_unique<Chore>(i);
      // The plain pointer has to be taken before the move, because Sloth owns the chore
      // afterwards.
      chores[i] = chore.get();
      (*this)->sloth->Add(std::move(chore));
      List().Add(NewCell({SlothKind::eatRoutine, i}));
    }
    List().SetEnabled(true);
  }
  Queue& List() { return (*(*this)->sloth)[DomainQueue::OtherQueue]; }
  std::vector<int> Done() const { return {chores[0]->done, chores[1]->done, chores[2]->done}; }

  Chore* chores[3];
};

using testing::ElementsAre;

}  // namespace

TEST(Sloth, AQueueExecutesItsLinesAndRepeats) {
  Household game;
  CellSetting twice = game.List().Cells()[1];
  twice.Count.Count = 2;
  game.List().Update(twice.CellId, twice);

  // A round is now chore 0, 1, 1, 2 and takes 4 s. In 6.5 s the queue finishes one round, then
  // chores 0 and 1 once more, and stands half a second into the next execution of chore 1. That
  // makes 2, 3 and 1.
  game->sloth->GetProgress(6.5);
  EXPECT_THAT(game.Done(), ElementsAre(2, 3, 1));
  // Chore 1 has reached its count of two in the first round. The unfinished second round doesn't
  // count yet.
  EXPECT_EQ(game.chores[1]->allDone, 1);
  const auto now = game.List().GetCurrentCellInformation();
  ASSERT_TRUE(now);
  EXPECT_EQ(now->Cell->SlothId.Index, 1);
  // Progress is measured over the whole line: one execution done and half of the next, so 1.5 of
  // 2.
  EXPECT_FLOAT_EQ(now->GetProgressPercent(), 0.75f);

  game.List().Add(NewCell({SlothKind::eatRoutine, 0}));  // an edit restarts the queue
  game->sloth->GetProgress(0.5);
  EXPECT_EQ(game.List().GetCurrentCellInformation()->Cell->SlothId.Index, 0);
}

TEST(Sloth, WithoutRepetitionAQueueStopsAfterItsLastLine) {
  Household game;
  game.List().SetEnableLoop(false);
  // Three seconds are enough for the three lines. The other seven must not start a second round.
  game->sloth->GetProgress(10);
  EXPECT_THAT(game.Done(), ElementsAre(1, 1, 1));
  EXPECT_FALSE(game.List().Enabled());
  EXPECT_TRUE(game->sloth->ShouldStartNext());
}

TEST(Sloth, ImpossibleLinesAreSkippedOrWaitedFor) {
  Household game;
  game.chores[0]->canExecute = false;
  // The impossible chore is passed over without using time, so the 4 s go to chores 1, 2, 1, 2.
  game->sloth->GetProgress(4);
  EXPECT_THAT(game.Done(), ElementsAre(0, 2, 2));

  // Switching the queue off and on takes it back to its first line. With skipping off it then
  // waits there for chore 0, and the counts stay as they were.
  game.List().SetEnabled(false);
  game.List().SetEnabled(true);
  game.List().SetEnableSkip(false);
  game->sloth->GetProgress(4);
  EXPECT_THAT(game.Done(), ElementsAre(0, 2, 2));

  // If no line can be executed, the search ends.
  game.List().SetEnableSkip(true);
  for (Chore* chore : game.chores) chore->canExecute = false;
  game->sloth->GetProgress(4);
  // Finding nothing to do doesn't switch the queue off.
  EXPECT_TRUE(game.List().Enabled());
}

TEST(Sloth, SomeActionsAreSkippedDuringAnAbsence) {
  Household game;
  game.chores[1]->worksOffline = false;
  game->executedOfflineBonus = false;
  // With chore 1 left out, the four seconds go to chores 0, 2, 0, 2.
  for (int second = 0; second < 4; ++second) game->sloth->GetProgress(1);
  EXPECT_THAT(game.Done(), ElementsAre(2, 0, 2));
  game.Play(5);  // the queue doesn't run before the absence has been granted
  EXPECT_THAT(game.Done(), ElementsAre(2, 0, 2));
}

TEST(Sloth, ALineContinuesWithTheNextStep) {
  Household game;
  game.List().Remove(game.List().Cells()[1].CellId);
  // The line of chore 1 was just removed, so it can only come back as the successor that chore 0
  // names.
  game.chores[0]->next = game.chores[1]->id;
  game.chores[0]->instead = [&](float seconds) {
    game.chores[0]->available = false;  // completed
    return ExecuteOnceResult{true, seconds - 1};
  };
  const std::string before = game.List().Cells()[0].CellId;
  game->sloth->GetProgress(2.5);
  EXPECT_EQ(game.List().Cells()[0].SlothId, game.chores[1]->id);
  // The line keeps its place but gets a new id, so an id remembered from before no longer names
  // it.
  EXPECT_NE(game.List().Cells()[0].CellId, before);
  // Chore 0 uses 1 s, uncounted because of `instead`, and chore 1 uses 1 s of the remaining 1.5.
  // Had the queue gone to its second line first, chore 2 would have been counted.
  EXPECT_THAT(game.Done(), ElementsAre(0, 1, 0));
}

TEST(Sloth, AnExceptionIsLoggedOnceAndOtherQueuesContinue) {
  Household game;
  std::vector<std::string> lines;
  // SetSink hands back the former sink. It has to be restored before the test ends, because the
  // new one writes to a local variable.
  const auto sink = Debug::SetSink([&](std::string_view line) { lines.emplace_back(line); });
  game.chores[0]->instead = [](float) -> ExecuteOnceResult { throw std::runtime_error("the pot is broken"); };
  // An action that succeeds without using time would loop forever, so it is a failure too.
  Queue& dungeons = (*game->sloth)[DomainQueue::DungeonQueue];
  auto stuck = std::make_unique<Chore>(7);
  stuck->id.Kind = SlothKind::dungeon;
  stuck->instead = [](float seconds) { return ExecuteOnceResult{false, seconds}; };
  // The id is read here because `stuck` is moved away on the next line.
  dungeons.Add(NewCell(stuck->id));
  game->sloth->Add(std::move(stuck));
  dungeons.SetEnabled(true);

  game->SR.released_loop[LoopKind::energyRecovery] = true;
  (*game->loopActions)[LoopKind::energyRecovery]->ExecuteClick();
  game.Play(0.1);
  Debug::SetSink(sink);
  EXPECT_THAT(lines, ElementsAre("DungeonQueue at chore 7: Sloth has got stuck.",
                                 "OtherQueue at chore 0: the pot is broken"));
  EXPECT_GT(game->S.current_resource[ResourceKind::action], 1.04);  // the other queue continues
}

TEST(Sloth, QueuedWorkReplacesSelectedWork) {
  Game game;
  for (const LoopKind kind : {LoopKind::energyRecovery, LoopKind::pray}) game->SR.released_loop[kind] = true;
  game->S.current_resource[ResourceKind::stamina] = 10;
  LoopActionProcessor& hero = game->loopActions->processor;
  LoopAction& lyingDown = *(*game->loopActions)[LoopKind::energyRecovery];
  LoopAction& praying = *(*game->loopActions)[LoopKind::pray];
  lyingDown.ExecuteClick();

  Queue& work = (*game->sloth)[DomainQueue::LoopActionQueue];
  work.SetEnabled(true);
  // An instant action is no work for the hero: the queue doesn't start moving, and the action
  // selected by hand goes on.
  work.Add(NewCell({SlothKind::instantAction, InstantId(InstantKind::get_motivated).Order}));
  EXPECT_FALSE(work.Moving());  // the queue is empty
  game.Play(0.1);
  EXPECT_EQ(hero.Selected(), &lyingDown);

  work.OverrideAll({NewCell({SlothKind::loopAction, praying.kind.Order})});
  // Long enough for one prayer but not for two.
  game.Play(10.1);
  EXPECT_EQ(hero.Selected(), &praying);
  EXPECT_EQ(game->S.clearNum_loop[LoopKind::pray], 1);
  // A click on the action that the queue is already executing gives no notice. A click on another
  // one does, since that action has to wait.
  praying.ExecuteClick();
  EXPECT_THAT(game.LogText(), testing::Not(testing::HasSubstr(" starts when the work queue stops.")));
  lyingDown.ExecuteClick();
  EXPECT_THAT(game.LogText(), testing::HasSubstr(" starts when the work queue stops."));

  work.OverrideAll({});
  game.Play(0.1);
  EXPECT_EQ(hero.Selected(), &lyingDown);  // as before the queue
}

TEST(Sloth, InstantActionsAreExecutedTenTimesASecond) {
  Game game;
  game->SR.released_instant[InstantKind::sellWeed] = true;
  game->S.current_resource[ResourceKind::weed] = 30;
  Queue& list = (*game->sloth)[DomainQueue::OtherQueue];
  list.Add(NewCell({SlothKind::instantAction, InstantId(InstantKind::sellWeed).Order}));
  list.SetEnabled(true);
  // Five full tenths fit into 0.55 s, with half a tenth to spare against rounding. The 10 gold are
  // thus 2 for each execution.
  game.Play(0.55);
  EXPECT_EQ(game->S.current_resource[ResourceKind::gold], 10);
}

TEST(Sloth, QueuesAreSavedAndInvalidLinesRepaired) {
  Game game;
  Queue* list = &(*game->sloth)[DomainQueue::OtherQueue];
  CellSetting good = NewCell({SlothKind::instantAction, InstantId(InstantKind::sellWeed).Order});
  good.Count.Count = 7;
  // Each bad line has one fault: `twin` repeats the CellId of `good`, `empty` has a count of zero,
  // and `unknown` has an index without an action.
  CellSetting twin = good, empty = good, unknown = NewCell({SlothKind::instantAction, 9999});
  empty.CellId = "?";
  empty.Count.Count = 0;
  list->OverrideAll({good, twin, empty, unknown});
  list->SetEnabled(true);

  game.Reload();
  // The queue is looked up again, because the old pointer belongs to the game before the reload.
  list = &(*game->sloth)[DomainQueue::OtherQueue];
  // The unknown action is dropped. The other two keep their places and are repaired: the twin gets
  // a new id and the zero becomes one.
  ASSERT_EQ(list->Cells().size(), 3u);
  EXPECT_TRUE(list->Enabled());
  EXPECT_EQ(list->Cells()[0].CellId, good.CellId);
  EXPECT_EQ(list->Cells()[0].Count, good.Count);
  EXPECT_NE(list->Cells()[1].CellId, good.CellId);
  EXPECT_EQ(list->Cells()[2].Count, (CellCount{1, false}));
  game.Play(1);
}

TEST(Sloth, EachActionHasItsQueueAndAllQueuesShareTheSlots) {
  Game game;
  Sloth& sloth = *game->sloth;
  const SlothId dungeon{SlothKind::dungeon, 1}, work{SlothKind::loopAction, 1},
      click{SlothKind::instantAction, 1};
  EXPECT_EQ(sloth.ProperQueue(dungeon).kind, DomainQueue::DungeonQueue);
  EXPECT_EQ(sloth.ProperQueue(work).kind, DomainQueue::LoopActionQueue);
  EXPECT_EQ(sloth.ProperQueue(click).kind, DomainQueue::OtherQueue);
  game->S.slothSave.toAssignOtherQueueAlways = false;
  EXPECT_EQ(sloth.ProperQueue(click).kind, DomainQueue::DungeonQueue);  // the selected one

  // The same action may be queued twice. These four lines leave one slot, and the click takes it
  // although it goes to a queue that holds just two lines: the limit counts the lines of the
  // queues together.
  for (const SlothId& id : {dungeon, dungeon, work, work}) sloth.ProperQueue(id).Add(NewCell(id));
  EXPECT_TRUE(sloth.CanAdd());
  sloth.ProperQueue(click).Add(NewCell(click));
  EXPECT_FALSE(sloth.CanAdd());
  const CellSetting* cell = sloth.FindCell(work);
  ASSERT_TRUE(cell);
  EXPECT_EQ(sloth.FindQueue(cell->CellId)->kind, DomainQueue::LoopActionQueue);
}

TEST(Sloth, ReadsTheCountOfALine) {
  for (const char* all : {"a", "A", "all", "All", "ALL"}) EXPECT_EQ(ReadCellCount(all), UseAllCount) << all;
  // Spaces around a number are ignored, and the number is held between 1 and the largest uint32_t.
  // One more than that largest value must not wrap around to 0.
  for (const auto& [text, count] : std::map<std::string, uint32_t>{
           {"0", 1}, {"-3", 1}, {" 12 ", 12}, {"4294967295", 4294967295u}, {"4294967296", 4294967295u}})
    EXPECT_EQ(ReadCellCount(text), (CellCount{count, false})) << text;
  for (const char* wrong : {"aLL", "", "1q"}) EXPECT_EQ(ReadCellCount(wrong), std::nullopt) << wrong;
  EXPECT_EQ(ToString(UseAllCount), "A");

  const CellSetting click = NewCell({SlothKind::instantAction, 3}),
                    work = NewCell({SlothKind::loopAction, 3});
  // For an instant action, using everything is a different kind of line rather than a count. The
  // index 3 stays, so it is still the same action.
  const CellSetting all = ChangeCount(click, UseAllCount);
  EXPECT_EQ(all.SlothId, (SlothId{SlothKind::instantActionUseAll, 3}));
  // A line of that kind keeps a count of one, whatever number is asked for.
  EXPECT_EQ(ChangeCount(all, {5, false}).Count, (CellCount{1, false}));
  // A loop action has no such variant, so the request leaves its count alone.
  EXPECT_EQ(ChangeCount(work, UseAllCount).Count, work.Count);
  EXPECT_EQ(ChangeCount(work, {5, false}).CellId, work.CellId);
}

TEST(Sloth, AStepOfAnEarlierLifeIsRepeatedUntilItIsCompleted) {
  Game game;
  const UpgradeId talk = UpgradeKind::talk_fatherB;  // has three clears, each of which costs pluck
  game->SR.released_upgrade[talk] = true;
  game->S.current_resource[ResourceKind::action] = 100;
  Queue& list = (*game->sloth)[DomainQueue::OtherQueue];
  const SlothId id{SlothKind::upgradeAction, talk.Order};
  list.Add(NewCell(id));
  list.SetEnabled(true);
  game.Play(1);
  EXPECT_EQ(game->SR.clearNum_upgrade[talk], 0);  // never taken in an earlier life
  EXPECT_FALSE(game->sloth->Get(id)->Available());

  // One clear for each of the three steps, and their sum in the total. With this record the queue
  // may take the steps again, and a second is enough for the three.
  game->S.clearNumOrdinal_upgrade[talk].list = {1, 1, 1};
  game->S.clearNum_upgrade[talk] = 3;
  game.Play(1);
  EXPECT_EQ(game->SR.clearNum_upgrade[talk], 3);
}
