/*
 * Drives the queue editor and the queue templates through the game's own objects, without a
 * window, and checks the queues' lines and the log. Idler starts a game in which the queues and a
 * few actions are released. The tests add actions through hand(), which picks a queue for them,
 * read the result back in order through On(), and store or load whole sets of queues through
 * kept(). A line is followed by its CellId, since its position changes when lines are moved.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/sloth/SlothTemplates.h"
#include "game/texts/Texts.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;

// SellAllWeed reads SellWeed.Index, so it has to be declared after SellWeed. The two name the same
// action and differ in their kind.
const SlothId Pray{SlothKind::loopAction, LoopId(LoopKind::pray).Order},
    Rest{SlothKind::loopAction, LoopId(LoopKind::rest).Order},
    SellWeed{SlothKind::instantAction, InstantId(InstantKind::sellWeed).Order},
    SellAllWeed{SlothKind::instantActionUseAll, SellWeed.Index};

// A game with queues and some released actions.
struct Idler : Game {
  Idler() {
    (*this)->S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
    for (const LoopKind kind : {LoopKind::pray, LoopKind::rest}) (*this)->SR.released_loop[kind] = true;
    (*this)->SR.released_instant[InstantKind::sellWeed] = true;
    // The flags are written straight into the game's data, and this short play lets the game take
    // them in before the first Add.
    Play(0.2);
  }
  // The accessors look their object up at every call, so a test can go on using them after Reload.
  SlothEditor& hand() { return *(*this)->slothEditor; }
  SlothTemplates& kept() { return *(*this)->slothTemplates; }
  Queue& queue(QueueId kind) { return (*(*this)->sloth)[kind]; }
  Queue& work() { return queue(DomainQueue::LoopActionQueue); }
  // Gives the ids in queue order without counts or cell ids, so that ElementsAre checks both the
  // content and the order.
  std::vector<SlothId> On(QueueId kind) {
    std::vector<SlothId> ids;
    for (const CellSetting& cell : queue(kind).Cells()) ids.push_back(cell.SlothId);
    return ids;
  }
  // The log must hold a line by now, as back() needs one.
  std::string LastNote() { return (*this)->log->Lines().back(); }
};

}  // namespace

TEST(QueueEditing, AnAddedActionOpensItsQueue) {
  Idler game;
  EXPECT_FALSE(game.hand().isOpen);
  game.hand().Add(Pray);
  EXPECT_TRUE(game.hand().isOpen);
  EXPECT_EQ(game->S.slothSave.selectedQueue, DomainQueue::LoopActionQueue);
  // One of five places is taken. The places are shared by all queues.
  EXPECT_THAT(game.LastNote(), HasSubstr("(1/5)"));
  // With this switch off, an instant action joins the selected work queue instead of going to the
  // other queue. The same action may stand in a queue more than once.
  game->S.slothSave.toAssignOtherQueueAlways = false;
  game.hand().Add(SellWeed);
  game.hand().Add(Pray);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Pray, SellWeed, Pray));

  // Removing an action also removes its use-all form. If neither is queued, the log says so.
  game.hand().Add(SellAllWeed);
  // The use-all form is added last, and its count is shown as "A" instead of a number.
  EXPECT_EQ(ToString(game.work().Cells().back().Count), "A");
  // The queue is now Pray, SellWeed, Pray, SellAllWeed. Removing SellWeed takes out both of its
  // forms and leaves two Prays, and removing Pray takes out one of them.
  game.hand().Remove(SellWeed);
  game.hand().Remove(Pray);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Pray));
  EXPECT_THAT(game.LastNote(), HasSubstr("Removed"));
  // The editor is closed first, to show that a removal that finds nothing doesn't open it, as Add
  // would.
  game.hand().isOpen = false;
  game.hand().Remove(SellWeed);
  EXPECT_THAT(game.LastNote(), EndsWith("is not in any queue."));
  EXPECT_FALSE(game.hand().isOpen);
}

TEST(QueueEditing, ARefusedActionIsExplainedInTheLog) {
  Idler game;
  // Rest is now completed rather than released, so it can no longer be chosen and the queue
  // refuses it.
  game->SR.released_loop[LoopKind::rest] = false;
  game->SR.completed_loop[LoopKind::rest] = true;
  game.hand().Add(Rest);
  EXPECT_THAT(game.LastNote(), EndsWith("cannot be added to the work queue."));
  // Wraps an upgrade as a queue line, so that the two refusals below differ in the upgrade alone.
  const auto addStep = [&](UpgradeId step) { game.hand().Add({SlothKind::upgradeAction, step.Order}); };
  addStep(UpgradeKind::talk_fatherB);
  EXPECT_THAT(game.LastNote(), EndsWith("once before you queue it."));
  addStep(UpgradeKind::awakenSloth_sin);  // done once for all lives
  EXPECT_THAT(game.LastNote(), EndsWith("cannot be queued."));
  // Five Prays take all five places, so the next two additions fail for lack of room.
  for (int i = 0; i < 5; ++i) game.hand().Add(Pray);
  game.hand().Add(Rest);  // the full queue is reported first
  EXPECT_THAT(game.LastNote(), HasSubstr("was not added"));
  game.hand().Add(SellWeed);  // its own queue is empty, but all queues share the slots
  EXPECT_THAT(game.On(DomainQueue::OtherQueue), IsEmpty());
  // Still the five Prays: neither Rest nor SellWeed has pushed a line out.
  EXPECT_EQ(game.work().Cells().size(), 5u);
}

TEST(QueueEditing, LinesCanBeMovedAndTheirCountsChanged) {
  Idler game;
  for (const SlothId& id : {Pray, Rest}) game.hand().Add(id);
  // The id is copied now because the index won't do: after the moves below, this line is at index
  // 1 instead of 0.
  const std::string first = game.work().Cells()[0].CellId;
  // The first line can't go higher, so this changes nothing. Of the two moves down below, the
  // first swaps the lines and the second finds the line at the end already.
  game.hand().Move(first, -1);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Pray, Rest));
  game.hand().Move(first, +1);
  game.hand().Move(first, +1);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Rest, Pray));
  // ReadCellCount may give no count, so it is dereferenced here just for texts that it can read,
  // such as "12" and "all".
  game.hand().ChangeCount(first, *ReadCellCount("12"));
  EXPECT_EQ(game.work().Cells()[1].Count.Count, 12u);
  EXPECT_EQ(game.work().Cells()[1].CellId, first);

  game.hand().Add(SellWeed);
  Queue& other = game.queue(DomainQueue::OtherQueue);
  // A count of "all" changes the line's kind as well: SellWeed becomes SellAllWeed.
  game.hand().ChangeCount(other.Cells()[0].CellId, *ReadCellCount("all"));
  EXPECT_THAT(game.On(DomainQueue::OtherQueue), ElementsAre(SellAllWeed));
  // The id is read after that change, so it belongs to the line that is in the queue now.
  const std::string line = other.Cells()[0].CellId;
  game.hand().Remove(line);
  game.hand().Remove(line);  // it is removed already
  // An id that is in no queue is ignored, and no new line is made for it.
  game.hand().ChangeCount(line, {3, false});
  EXPECT_THAT(game.On(DomainQueue::OtherQueue), IsEmpty());
}

TEST(QueueEditing, ReportsWhenAQueueRestarts) {
  Idler game;
  int times = 0;
  // The callback counts in a local variable by reference, so it must not be called after this test
  // has ended.
  game.work().OnBegunAnew = [&] { ++times; };
  game.hand().Add(Pray);
  EXPECT_EQ(times, 0);  // the queue is off
  game.work().SetEnabled(true);
  game.hand().Add(Pray);
  // One restart came from switching the queue on and one from adding a line while it was on.
  // Switching it off doesn't count.
  EXPECT_EQ(times, 2);
  game.work().SetEnabled(false);
  EXPECT_EQ(times, 2);
}

TEST(QueueTemplates, KeepAllThreeQueuesWithTheirSwitches) {
  Idler game;
  // One template can be used without a purchase, so the two bought next make templates 1 to 3
  // usable, and 4 is out of reach.
  ASSERT_EQ(game.kept().UsableCount(), 1);
  game->S.purchasedNum_RubyItem[RubyItemKind::slothTemplateSlot] = 2;
  game.hand().Add(Pray);
  game.hand().Add(SellWeed);
  game.work().SetEnableSkip(false);
  game.kept().Register(3);
  // The name holds a "<" to show that such a character survives saving and loading the game. The
  // empty name of template 2 must come back empty too.
  game.kept().ChangeName(3, "For the night <3");
  game.kept().ChangeName(2, "");
  // Loading brings the line back with the id it had when it was saved, so the id is kept here to
  // compare.
  const std::string prayer = game.work().Cells()[0].CellId;

  // The queue and its switches are changed after saving, so that what the template restores can be
  // told from what was there anyway.
  game.hand().Remove(Pray);
  game.hand().Add(Rest);
  game.work().SetEnableSkip(true);
  game.work().SetEnabled(true);
  game.Reload();
  EXPECT_EQ(game.kept().Name(3), "For the night <3");
  EXPECT_EQ(game.kept().Name(2), "");
  // Saving into a template doesn't make it the last loaded one, and 0 means that none has been
  // loaded.
  EXPECT_EQ(game.kept().LastLoaded(), 0);
  game.kept().Load(4);  // not bought
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Rest));
  game.kept().Load(3);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Pray));
  EXPECT_THAT(game.On(DomainQueue::OtherQueue), ElementsAre(SellWeed));
  EXPECT_EQ(game.work().Cells()[0].CellId, prayer);
  EXPECT_FALSE(game.work().EnableSkip());
  // The template was saved while the queue was off, yet the queue stays on: loading restores the
  // skip switch but not whether the queue runs.
  EXPECT_TRUE(game.work().Enabled());
  EXPECT_EQ(game.kept().LastLoaded(), 3);
}

// Loading an empty template by mistake would clear the queues.
TEST(QueueTemplates, LoadingAnEmptyOneAsksFirst) {
  Idler game;
  const ShortcutId first{ShortcutKind::slothTemplate, 1};
  game->shortcuts->Click(first);
  EXPECT_EQ(game.kept().LastLoaded(), 1);  // there was nothing to lose
  game.hand().Add(Pray);
  game->shortcuts->Click(first);
  // The test must stop here if no window is open, since the last one is confirmed below. Until
  // then the queue keeps its Pray.
  ASSERT_EQ(game->windows.Open().size(), 1u);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), ElementsAre(Pray));
  game->windows.Confirm(game->windows.Open().back().id);
  EXPECT_THAT(game.On(DomainQueue::LoopActionQueue), IsEmpty());
}

TEST(QueueTemplates, AQueueCanLoadATemplate) {
  Idler game;
  game.hand().Add(SellWeed);
  game.kept().Register(1);
  Queue& other = game.queue(DomainQueue::OtherQueue);
  // The first line loads a template that replaces the very queue it stands in. Template 1 holds
  // SellWeed in this queue, so SellAllWeed is gone before its turn, and the queue stays on.
  other.OverrideAll({NewCell({SlothKind::slothTemplate, 1}), NewCell(SellAllWeed)});
  other.SetEnabled(true);
  game.Play(0.15);
  EXPECT_THAT(game.On(DomainQueue::OtherQueue), ElementsAre(SellWeed));
  EXPECT_TRUE(other.Enabled());
}

TEST(QueueTemplates, DescribeTheirContents) {
  Idler game;
  std::vector<CellSetting> many;
  for (int i = 0; i < 20; ++i) many.push_back(NewCell(Pray));
  const std::string pray = "-" + Name(LoopId(LoopKind::pray)), text = game->sloth->Describe(many);
  // A line begins with "-", so 16 of the 20 lines are listed. The other four are replaced by the
  // "..." at the end.
  EXPECT_EQ(std::ranges::count(text, '-'), 16);
  EXPECT_THAT(text, EndsWith(pray + "\n\n..."));

  game.hand().Add(SellWeed);
  game.kept().Register(1);
  // The queues are described in the order dungeon, work, other. An empty queue keeps its heading,
  // followed by blank lines.
  EXPECT_EQ(game.kept().Description(1), "- " + Sloth::FullName(DomainQueue::DungeonQueue) + " -\n\n\n- " +
                                            Sloth::FullName(DomainQueue::LoopActionQueue) + " -\n\n\n- " +
                                            Sloth::FullName(DomainQueue::OtherQueue) + " -\n-" +
                                            Name(InstantId(InstantKind::sellWeed)));
  EXPECT_EQ(game.kept().SwitchesOf(1, DomainQueue::OtherQueue), "Skip : On\nRepeat : On");
}
