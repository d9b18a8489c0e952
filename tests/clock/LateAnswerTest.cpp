// A time server that answers when the player is long back, and has changed what goes on.

#include <gmock/gmock.h>

#include "game/actions/Doppelganger.h"
#include "game/actions/LoopActions.h"
#include "game/clock/TimeManager.h"
#include "game/clock/TimeSources.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/sloth/Sloth.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SlothKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

constexpr double Hour = 3600;

// Waits in real seconds before it looks at the game. The connection and the time are read after
// the wait, so the answer carries the moment at which it arrives, not that of the question, and a
// connection lost in the meantime gives no answer at all.
struct LateServer : IGetTime {
  LateServer(const Game& a_game, double a_seconds) : game(a_game), seconds(a_seconds) {}
  Task<std::optional<GetTimeResult>> GetTimeTask() override {
    co_await Scheduler::WaitReal(seconds);
    if (!game.isOnline) co_return std::nullopt;
    co_return GetTimeResult{game.Now(), "late"};
  }
  // Held by reference, as the time goes on while the answer is awaited. The game has to outlive
  // this object.
  const Game& game;
  const double seconds;
};

SlothId Errand(InstantKind kind) { return {SlothKind::instantAction, InstantId(kind).Order}; }
SlothId Fight(DungeonKind kind) { return {SlothKind::dungeon, DungeonId(kind).Order}; }

// Replaces the content of the queue that fits the errand or fight with this single line. The loop
// and skip switches stay as they were, which is why callers that want a single pass turn the loop
// off on the returned queue.
Queue& Enqueue(Main& main, const SlothId& what, uint32_t count = 1) {
  Queue& queue = main.sloth->ProperQueue(what);
  CellSetting line = NewCell(what);
  line.Count.Count = count;
  queue.OverrideAll({line});
  queue.SetEnabled(true);
  return queue;
}

// All that the player chooses, for a comparison. What queues run changes by itself.
std::string Chosen(Main& main) {
  std::string text;
  for (Queue& queue : main.sloth->Queues())
    text += main.sloth->Describe(queue.Cells()) + (queue.Enabled() ? " on" : " off") +
            (queue.EnableLoop() ? " again; " : " once; ");
  const LoopAction* const work = main.loopActions->processor.Selected();
  // Work and dungeon count as chosen only while no queue moves them. Otherwise two texts could
  // differ although the player did nothing. Without selected work the pointer is null.
  if (work && !main.doppelganger->workQueueIsMoving()) text += Name(work->kind) + "; ";
  if (!main.doppelganger->dungeonQueueIsMoving())
    text += Name(main.dungeonProcessor->CurrentDungeon()) + "; ";
  return text;
}

struct Hero : Game {
  // Fights, works and sells.
  Hero() {
    Load(SourceFolder() / "tests/saves/chapter-12.txt");
    StopAll();
    for (const ResourceKind kind : {ResourceKind::weed, ResourceKind::bread}) {
      // The maximum is raised before the stock is written, so that 1e8 fits below it and the sales
      // have plenty to draw on.
      main->stats->Register(MultipleEffectKind::m_resource_max, ResourceId(kind).Order,
                            {"a test", StatsType::Additive, [](const Main&) { return 1e9; }});
      main->S.current_resource[ResourceId(kind)] = 1e8;
    }
    Play(1.1);
  }

  // Starts one activity for each value that Done() returns: a fight and work by hand, sales by a
  // queue.
  void Begin() {
    (*main->dungeons)[DungeonKind::small_hill]->Sneak();
    (*main->loopActions)[LoopKind::farmwork]->ExecuteClick();
    Enqueue(*main, Errand(InstantKind::sellWeed));
    Play(1.1);
  }
  // Takes effect for questions asked from now on; the delay runs in real time from each of them.
  void AnswerAfter(double seconds) { process->getTime = std::make_unique<LateServer>(*this, seconds); }
  // Either the game is closed and opened again, or the same game stays in memory and finds that
  // the world clock has jumped.
  void Miss(double seconds, bool isClosed) {
    if (isClosed)
      CloseAndOpen(seconds);
    else
      worldSeconds += seconds;  // the computer sleeps
  }

  int Wins(DungeonKind kind) const { return main->S.clearNum_dungeon[DungeonId(kind)]; }
  int64_t Uses(InstantKind kind) const { return main->S.clearNum_instant[InstantId(kind)]; }
  // The order is fights, work, sales. The tests subtract and compare these values by index, so it
  // must be the same in each call.
  std::vector<double> Done() const {
    return {static_cast<double>(Wins(DungeonKind::small_hill)),
            static_cast<double>(main->S.clearNum_loop[LoopId(LoopKind::farmwork)]),
            static_cast<double>(Uses(InstantKind::sellWeed))};
  }
};

}  // namespace

// What the player changes between the return and the answer must neither alter the payment nor be
// undone by it. For each case, an absence that is answered at once gives the yardstick for two
// late ones, asleep and closed.
TEST(ALateAnswer, IsPaidWithWhatRanInTheAbsence) {
  const struct {
    const char* name;
    void (*change)(Main&);
    void (*begin)(Main&) = [](Main&) {};
  } cases[] = {
      {"nothing", [](Main&) {}},
      {"all is stopped",
       [](Main& main) {
         // Nothing is left running when the answer comes, so the payment can't be taken from the
         // activities of that moment.
         main.doppelganger->LeaveDungeon();
         main.doppelganger->StopLoopAction();
         main.sloth->SwitchAll();
       }},
      {"another dungeon, other work, another queue",
       [](Main& main) {
         (*main.dungeons)[DungeonKind::edge_of_town]->Sneak();
         (*main.loopActions)[LoopKind::pickingFlowers]->ExecuteClick();
         Enqueue(main, Errand(InstantKind::sell_bread), 3).SetEnableLoop(false);
       }},
      {"queues in place of what was chosen by hand",
       [](Main& main) {
         Enqueue(main, Fight(DungeonKind::edge_of_town));
         Enqueue(main, {SlothKind::loopAction, LoopId(LoopKind::pickingFlowers).Order});
       }},
      {"by hand in place of queues",
       [](Main& main) {
         // The queues from this case's own beginning go off first, so that the dungeon entered by
         // hand is the choice that has to last.
         main.sloth->SwitchAll();
         (*main.dungeons)[DungeonKind::edge_of_town]->Sneak();
       },
       [](Main& main) {
         Enqueue(main, Fight(DungeonKind::small_hill));
         Enqueue(main, {SlothKind::loopAction, LoopId(LoopKind::farmwork).Order});
       }},
  };
  for (const auto& [name, change, begin] : cases) {
    const auto night = [&](bool isLate, bool isClosed) {
      Hero hero;
      hero.Begin();
      begin(*hero);
      hero.Play(1.1);
      // Installed just before the absence, so that loading and the first seconds of play don't
      // wait for it.
      if (isLate) hero.AnswerAfter(10);
      const std::vector<double> before = hero.Done();
      hero.Miss(Hour, isClosed);
      std::string chosen;
      if (isLate) {
        hero.Play(isClosed ? 1 : 5);  // after a start, the game's time stands still for some seconds
        change(*hero);
        // Both ways add up to 9.5 seconds since the return: 1 + 8.5 or 5 + 4.5. The answer takes
        // ten, so no report may be open yet; the 1.5 seconds below lead to 11, past the answer.
        hero.Play(isClosed ? 8.5 : 4.5);
        chosen = Chosen(*hero);
        EXPECT_TRUE(hero->windows.Open().empty());
      }
      hero.Play(1.5);
      EXPECT_EQ(hero->windows.Open().size(), 1u) << "no report";
      if (isLate) {
        // The payment must not bring back what was chosen before the absence.
        EXPECT_EQ(Chosen(*hero), chosen);
      }
      std::vector<double> done = hero.Done();
      // The save has counts of its own, so just the gain is compared.
      for (size_t i = 0; i < done.size(); ++i) done[i] -= before[i];
      return done;
    };
    const std::vector<double> atOnce = night(false, false);
    // With too few wins, the fixed allowance of 2 in the comparison below would hide a missing
    // payment. For 100 wins the allowance is 0.1 * 100 + 2 = 12.
    EXPECT_GT(atOnce[0], 20);
    for (const bool isClosed : {false, true}) {
      SCOPED_TRACE(std::string(name) + (isClosed ? ", closed" : ", asleep"));
      const std::vector<double> late = night(true, isClosed);
      for (size_t i = 0; i < atOnce.size(); ++i)
        EXPECT_NEAR(late[i], atOnce[i], 0.1 * atOnce[i] + 2) << "measure " << i;
    }
  }
}

// One queue runs once; it ends in the absence, or in play before the answer. The player changes another.
TEST(ALateAnswer, RepeatsNothing) {
  // After the absence, 1 + 12 = 13 seconds pass before the second queue is set. An answer after 2
  // seconds comes within them, one after 30 seconds comes during the 40 that follow.
  for (const double answer : {2.0, 30.0}) {
    Hero hero;
    hero.AnswerAfter(answer);
    const int64_t sold = hero.Uses(InstantKind::sellWeed), bread = hero.Uses(InstantKind::sell_bread);
    hero->sloth->SetAssignOtherQueueAlways(false);
    hero->sloth->Select(DomainQueue::OtherQueue);
    // A single pass of a hundred sales. Whatever is paid a second time shows as a count above 100.
    Enqueue(*hero, Errand(InstantKind::sellWeed), 100).SetEnableLoop(false);
    hero.Play(3);
    hero.Miss(Hour, false);
    hero.Play(1);
    (*hero->dungeons)[DungeonKind::edge_of_town]->Sneak();
    (*hero->sloth)[DomainQueue::OtherQueue].SetEnableSkip(false);
    hero.Play(12);
    // Exact, without a margin: a sale lost or repeated is an error, whether the queue ended in the
    // absence or in play.
    EXPECT_EQ(hero.Uses(InstantKind::sellWeed) - sold, 100) << answer;
    // Here the answer comes while the changed queue runs.
    Enqueue(*hero, Errand(InstantKind::sell_bread), 300).SetEnableLoop(false);
    hero.Play(40);
    EXPECT_EQ(hero.Uses(InstantKind::sellWeed) - sold, 100) << answer;
    EXPECT_EQ(hero.Uses(InstantKind::sell_bread) - bread, 300) << answer;
  }
}

TEST(ALateAnswer, PaysEachOfSeveralAbsencesWithWhatRanInIt) {
  // The yardstick: the same two hours with one dungeon, in a fresh game that is online.
  const auto winsOfANight = [](DungeonKind kind) {
    Hero hero;
    (*hero->dungeons)[kind]->Sneak();
    hero.Play(1.1);
    const int before = hero.Wins(kind);
    hero.Miss(2 * Hour, true);
    hero.Play(1);
    return hero.Wins(kind) - before;
  };
  Hero hero;
  const int hills = hero.Wins(DungeonKind::small_hill), edges = hero.Wins(DungeonKind::edge_of_town);
  (*hero->dungeons)[DungeonKind::small_hill]->Sneak();
  hero.Play(1.1);
  // Both absences stay unpaid until the connection is back, so what ran in each must be remembered
  // separately.
  hero.isOnline = false;
  hero.Miss(2 * Hour, true);
  hero.Play(5);
  (*hero->dungeons)[DungeonKind::edge_of_town]->Sneak();
  hero.Play(1);
  hero.Miss(2 * Hour, true);
  hero.Play(5);
  // With no dungeon running at the time of payment, the wins can come from nothing but the
  // remembered activities. The payment must not enter a dungeon again either.
  hero->doppelganger->LeaveDungeon();
  hero.Play(1);
  hero.isOnline = true;
  hero.CloseAndOpen(0);
  hero.Play(1);
  EXPECT_EQ(hero->dungeonProcessor->CurrentDungeon(), DungeonId());
  // Once paid, the record in the save has to be empty, or a later answer could pay it again.
  EXPECT_TRUE(hero->S.slothSave.formerActivities.empty());
  const int hill = winsOfANight(DungeonKind::small_hill), edge = winsOfANight(DungeonKind::edge_of_town);
  EXPECT_NEAR(hero.Wins(DungeonKind::small_hill) - hills, hill, 0.1 * hill);
  EXPECT_NEAR(hero.Wins(DungeonKind::edge_of_town) - edges, edge, 0.1 * edge);
}

TEST(ALateAnswer, IsAnnouncedAfterASleepToo) {
  const std::string message = Sentence(Word("nobodyKnowsTheTime"));
  Hero hero;
  // Answered at once, so the message must be missing here. This shows that its appearance below
  // comes from the delay.
  hero.Miss(Hour, false);
  hero.Play(5);
  EXPECT_THAT(hero.LogText(), testing::Not(testing::HasSubstr(message)));
  hero.AnswerAfter(10);
  hero.Miss(Hour, false);
  hero.Play(5);
  EXPECT_THAT(hero.LogText(), testing::HasSubstr(message));
  // Five of the ten seconds have passed, so the second answer is still on its way; the flag is
  // expected to be true nonetheless.
  EXPECT_TRUE(hero->executedOfflineBonus);
}
