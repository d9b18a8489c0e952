/*
 * Checks that shortcuts can be put into numbered slots, clicked, saved and taken out again. A slot
 * stores a ShortcutId, a kind with a number, and Shortcuts finds the object for it when the slot
 * is read or clicked. Whether a slot may be filled depends on the slots that were earned, and for
 * steps also on whether they were done before. While the game runs, a shortcut that stops being
 * available is removed. Templates store the ids of the slots under a name and can stand in a slot
 * themselves.
 */
#include <gtest/gtest.h>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/party/PartyTemplates.h"
#include "game/routines/HabitAllocation.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/sloth/SlothTemplates.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

const ShortcutId Rest{ShortcutKind::loop, LoopId(LoopKind::rest).Order};
const ShortcutId FirstTemplate{ShortcutKind::shortcutTemplate, 1};

// A game with three slots, two templates and a released action.
struct Player {
  // Purchases count as slots only after Calculate has worked them into the stats, so it comes
  // last.
  Player() {
    game->S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 3;
    game->S.purchasedNum_RubyItem[RubyItemKind::shortcutTemplate] = 2;
    game->SR.released_loop[LoopKind::rest] = true;
    game->effectCalculator->Calculate();
  }
  // Looks the slots up anew at each call, so it can still be used after a Reload.
  Shortcuts& slots() { return *game->shortcuts; }

  Game game;
};

// A shortcut under the control of the test. Shortcuts takes ownership of the object, so it holds
// references to variables of the test, which can then count the clicks and change the availability
// from outside.
struct Counted : IShortcut {
  Counted(int& a_clicks, bool& a_available) : clicks(a_clicks), available(a_available) {}
  // The tests write the same id into slots and into the save, so it has to match theirs.
  ShortcutId Id() const override { return {ShortcutKind::dungeon, 150}; }
  std::string Name() const override { return "The mill"; }
  std::string Description() const override { return ""; }
  bool Available() const override { return available; }
  void OnClick() override { ++clicks; }
  int& clicks;
  bool& available;
};

}  // namespace

TEST(Shortcuts, ASlotExecutesItsShortcut) {
  Player player;
  ASSERT_EQ(player.slots().UsableSlots(), 3);
  player.slots().Set(4, Rest);
  EXPECT_FALSE(player.slots().In(4)) << "not earned yet";
  player.slots().Set(3, Rest);
  EXPECT_NE(player.game.LogText().find("the 3rd shortcut slot"), std::string::npos);
  // Clears the current action, so that a selection found afterwards can only come from the click.
  player.game->loopActions->processor.Unselect();
  player.slots().Click(3);
  ASSERT_TRUE(player.game->loopActions->processor.Selected());
  EXPECT_EQ(player.game->loopActions->processor.Selected()->kind, LoopKind::rest);

  // The slot is part of the save and must be filled again after a load.
  player.game.Reload();
  EXPECT_TRUE(player.slots().In(3));
  player.slots().Reset(3);
  EXPECT_FALSE(player.slots().In(3));
}

// Every kind of shortcut can be executed from a slot, and stays there after a load.
TEST(Shortcuts, OfEveryKindWorkInASlot) {
  Game game;
  const ShortcutId talk{ShortcutKind::upgrade, UpgradeId(UpgradeKind::talk_fatherB).Order},
      bread{ShortcutKind::routine, RoutineId(RoutineKind::eatBread).Order},
      sell{ShortcutKind::instant, InstantId(InstantKind::sellWeed).Order},
      goOut{ShortcutKind::dungeon, DungeonId(DungeonKind::edge_of_town).Order};
  // Get finds an object for each of these ids in a new game, so being known and being available
  // are two different things.
  for (const ShortcutId& early : {Rest, talk, bread, sell, goOut})
    EXPECT_FALSE(game->shortcuts->Get(early)->Available()) << early.Kind.Name();

  Save& S = game->S;
  for (const RubyItemKind slots : {RubyItemKind::shortcutSlot, RubyItemKind::shortcutTemplate,
                                   RubyItemKind::partyTemplateSlot, RubyItemKind::autoHabitAllocationSlot})
    S.purchasedNum_RubyItem[slots] = 2;
  for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle,
                                 UpgradeKind::awakeningOfGluttony, UpgradeKind::awakenSloth_sin})
    S.clearNum_upgrade[step] = game->SR.clearNum_upgrade[step] = 1;
  // The count and the list of single completions belong together: three times done, three entries.
  S.clearNum_upgrade[UpgradeKind::talk_fatherB] = 3;
  S.clearNumOrdinal_upgrade[UpgradeKind::talk_fatherB].list = {1, 1, 1};
  game->SR.released_upgrade[UpgradeKind::talk_fatherB] = true;
  game->SR.released_loop[LoopKind::rest] = game->SR.released_instant[InstantKind::sellWeed] = true;
  game->SR.unlocked_Dungeon[DungeonKind::edge_of_town] = true;
  S.obtained_ally[AllyKind::slime] = true;
  S.current_resource[ResourceKind::bread] = 1;
  game.Play(1.2);
  game->party->Add(AllyKind::slime);
  // Template 1 is stored while the slime is in the party. The party is then cut down to You, so
  // that loading the template can be seen by the party growing to two members.
  game->partyTemplates->OverrideTemplate(1);
  game->party->Override(std::vector<AllyId>{AllyKind::You});
  // Template 1 is registered with slot 2 filled and slot 1 empty. Loading it therefore empties
  // slot 1, which is what the last entry of the table looks for.
  game->shortcuts->Set(2, Rest);
  game->shortcutTemplates->Register(1);

  // Reads through game at each call and not through S, since the checks run after further reloads.
  const auto has = [&](ResourceKind what) { return game->S.current_resource[what]; };
  // Each entry pairs a shortcut with a sign that its click had an effect. The entries run one
  // after another in the same game and what one changes can remain for the next, so their order
  // matters. The shortcut template is last because it also replaces the contents of the slots.
  struct {
    ShortcutId id;
    std::function<bool()> isDone;
  } const things[] = {
      {{ShortcutKind::sacredRitual}, [&] { return game->SR.rank > 0; }},
      {sell, [&] { return has(ResourceKind::weed) < 30; }},
      {Rest, [&] { return game->loopActions->processor.Selected()->kind == LoopKind::rest; }},
      {talk, [&] { return game->SR.clearNum_upgrade[UpgradeKind::talk_fatherB] > 0; }},
      {goOut, [&] { return game->dungeonProcessor->CurrentDungeon() == DungeonKind::edge_of_town; }},
      {bread, [&] { return has(ResourceKind::bread) < 5; }},
      {{ShortcutKind::slothTemplate, 1}, [&] { return game->slothTemplates->LastLoaded() == 1; }},
      {{ShortcutKind::partyTemplate, 1}, [&] { return game->party->Members().size() == 2; }},
      {{ShortcutKind::formation, FormationId(FormationKind::magical).Order},
       [&] { return game->formations->Current() == FormationKind::magical; }},
      {{ShortcutKind::ahaSlot, 1}, [&] { return game->habitAllocation->CurrentSlot().Order == 1; }},
      {{ShortcutKind::darkRitual}, [&] { return !game->windows.Open().empty(); }},
      {FirstTemplate, [&] { return !game->shortcuts->In(1); }},
  };
  for (const auto& [id, isDone] : things) {
    SCOPED_TRACE(id.Kind.Name());
    // Set comes before Reload, so each kind also has to survive being saved and loaded before it
    // is clicked.
    game->shortcuts->Set(1, id);
    game.Reload();
    // Clicks spend resources and reloads may change them, so each round starts from the same
    // amounts. The checks rely on these: selling must bring weed below 30, and eating must bring
    // bread below 5.
    game->S.timeFromLastAscend = 1e5;
    game->S.current_resource[ResourceKind::exp] = 110'000;
    game->S.current_resource[ResourceKind::weed] = 30;
    game->S.current_resource[ResourceKind::action] = 10;
    game->S.current_resource[ResourceKind::bread] = 5;
    game->effectCalculator->Calculate();
    game.Play(0.1);
    ASSERT_TRUE(game->shortcuts->In(1));
    EXPECT_EQ(game->shortcuts->In(1)->Id(), id);
    game->shortcuts->Click(1);
    EXPECT_TRUE(isDone());
  }
}

TEST(Shortcuts, OfFoodRitualsAndFormationsSayWhyTheyWait) {
  Game game;
  game->S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 1;
  for (const UpgradeKind step :
       {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle, UpgradeKind::awakeningOfGluttony})
    game->S.clearNum_upgrade[step] = game->SR.clearNum_upgrade[step] = 1;
  game->S.current_resource[ResourceKind::bread] = 1;
  game->effectCalculator->Calculate();
  game.Play(1.2);
  // The bread was there while the game ran and is taken away only now. The click then fails for
  // lack of bread and not because the shortcut is unknown to the player.
  game->S.current_resource[ResourceKind::bread] = 0;
  // These lines cause the waiting times expected below: no time since the last ascension leaves
  // the full hour, and 90 seconds of cooldown read as 1m 30s. The magical formation is already the
  // current one, which is a reason of its own.
  game->S.timeFromLastAscend = 0;
  game->S.currentFormation = FormationKind::magical;
  game->S.remainingCooltime_formation[FormationKind::physical] = 90;
  const struct {
    ShortcutId id;
    const char* why;
  } cases[] = {{{ShortcutKind::routine, RoutineId(RoutineKind::eatBread).Order}, "Not enough resources."},
               {{ShortcutKind::sacredRitual}, "Not enough resources."},
               {{ShortcutKind::darkRitual}, "Ready in 1h 0m 0s."},
               {{ShortcutKind::formation, FormationId(FormationKind::physical).Order}, "Ready in 1m 30s."},
               {{ShortcutKind::formation, FormationId(FormationKind::magical).Order}, "Already in use."}};
  for (const auto& [id, why] : cases) {
    game->shortcuts->Set(1, id);
    game->shortcuts->Click(1);
    // A refused click leaves its reason as the last line of the log, after the name of the
    // shortcut.
    EXPECT_EQ(game->log->Lines().back(), game->shortcuts->Get(id)->Name() + ": " + why);
  }
}

// It would leave its slot at once, and what was there would be lost.
TEST(Shortcuts, AStepThatWasNeverDoneDoesntReplaceOne) {
  Player player;
  const ShortcutId talk{ShortcutKind::upgrade, UpgradeId(UpgradeKind::talk_fatherB).Order};
  // The step is released but its count is still 0, and that alone must keep it out of the slot.
  player.game->SR.released_upgrade[UpgradeKind::talk_fatherB] = true;
  player.slots().Set(1, Rest);
  player.slots().Set(1, talk);
  // Gives the game a moment to remove things, so that Rest is seen to stay and not merely to be
  // there right after Set.
  player.game.Play(0.1);
  ASSERT_TRUE(player.slots().In(1));
  EXPECT_EQ(player.slots().In(1)->Id(), Rest);
  EXPECT_NE(player.game.LogText().find("once before you put it into a slot"), std::string::npos);
  player.slots().Set(1, {ShortcutKind::upgrade, UpgradeId(UpgradeKind::awakenSloth_sin).Order});
  EXPECT_NE(player.game.LogText().find("cannot be put into a slot"), std::string::npos)
      << "done once for all lives";

  player.slots().SelectMode(1);
  player.slots().Assign(talk);
  // A refused Assign leaves the selection on. That is why the second Assign below reaches slot 1
  // without another SelectMode.
  EXPECT_TRUE(player.slots().IsSelecting()) << "the player can choose something else";
  // Now the step counts as done three times, so the same Assign is accepted and replaces Rest.
  player.game->S.clearNum_upgrade[UpgradeKind::talk_fatherB] = 3;
  player.game->S.clearNumOrdinal_upgrade[UpgradeKind::talk_fatherB].list = {1, 1, 1};
  player.slots().Assign(talk);
  EXPECT_EQ(player.slots().In(1)->Id(), talk);
}

TEST(Shortcuts, LeaveTheirSlotWhenTheyBecomeUnavailable) {
  Player player;
  int clicks = 0;
  bool available = true;
  player.slots().Add(std::make_unique<Counted>(clicks, available));
  player.slots().Set(1, {ShortcutKind::dungeon, 150});
  player.game.Play(0.1);
  player.slots().Click(1);
  EXPECT_EQ(clicks, 1);
  // The slot is emptied by the running game and not by a click, so some time has to pass before it
  // is checked.
  available = false;
  player.game.Play(0.1);
  EXPECT_FALSE(player.slots().In(1));
  EXPECT_NE(player.game.LogText().find("\"The mill\" was taken off"), std::string::npos);
}

// At the start of a life, most shortcuts aren't released yet.
TEST(Shortcuts, StayInTheirSlotUntilTheNextLifeReleasesThem) {
  Player player;
  player.slots().Set(1, Rest);
  player.game.Play(0.1);
  // The release is taken back before the reload, so the new session starts with a shortcut that
  // hasn't been available in it yet. Such a shortcut keeps its slot but can't be clicked, and a
  // click only logs the reason.
  player.game->SR.released_loop[LoopKind::rest] = false;
  player.game.Reload();
  player.game.Play(1);
  ASSERT_TRUE(player.slots().In(1));
  EXPECT_FALSE(player.slots().In(1)->CanClick());
  player.slots().Click(1);
  EXPECT_NE(player.game.LogText().find(Name(LoopId(LoopKind::rest)) + ": " + Name(Word("notAvailable"))),
            std::string::npos);
  // The order matters: once the shortcut has been available in this session, losing the release
  // does empty the slot.
  for (const bool isThere : {true, false}) {
    player.game->SR.released_loop[LoopKind::rest] = isThere;
    player.game.Play(0.2);
    EXPECT_EQ(player.slots().In(1) != nullptr, isThere);
  }
}

TEST(Shortcuts, StayInTheirSlotWhileTheyAreUnknown) {
  Player player;
  // Written straight into the save, as Set isn't what is tested here. The list counts from 0, so
  // entry 0 is slot 1.
  player.game->S.shortcutSave.currentShortcutIds[0] = {ShortcutKind::dungeon, 150};
  player.game.Play(1);
  player.slots().Click(1);
  // In gives nothing for an id without an object, but the id itself stays in the save. As soon as
  // Add brings a matching object, the same slot works.
  EXPECT_FALSE(player.slots().In(1));
  int clicks = 0;
  bool available = true;
  player.slots().Add(std::make_unique<Counted>(clicks, available));
  player.slots().Click(1);
  EXPECT_EQ(clicks, 1);
}

TEST(Shortcuts, OnThePhoneASlotIsSelectedFirst) {
  Player player;
  // Without a selected slot this does nothing.
  player.slots().Assign(Rest);
  player.slots().SelectMode(1);
  // A second SelectMode moves the selection, so the next Assign fills slot 2 and leaves slot 1
  // empty.
  player.slots().SelectMode(2);
  EXPECT_TRUE(player.slots().IsSelecting());
  player.slots().Assign(Rest);
  EXPECT_FALSE(player.slots().IsSelecting());
  EXPECT_FALSE(player.slots().In(1));
  EXPECT_TRUE(player.slots().In(2));
}

TEST(ShortcutTemplates, KeepAllSlotsUnderAName) {
  Player player;
  ShortcutTemplates* templates = player.game->shortcutTemplates.get();
  EXPECT_EQ(templates->UsableCount(), 2);
  // Templates count from 1 and have a default name even beyond the two that are earned.
  EXPECT_EQ((*templates)[9].Name, "Template 9");
  player.slots().Set(2, Rest);
  templates->ChangeName(1, "Fields <3");
  templates->ChangeName(2, "");
  templates->Register(1);
  templates->Register(3);  // not earned yet
  EXPECT_FALSE(templates->CanLoad(2));
  templates->Load(2);  // it is empty, and would only clear the slots
  EXPECT_TRUE(player.slots().In(2));
  // Ids counts from 0, so Ids[1] belongs to slot 2, where Rest stands. Had the third template been
  // registered, Rest would be found here.
  EXPECT_EQ((*templates)[3].Ids[1].Kind, ShortcutKind::nothing);
  EXPECT_NE(templates->Summary(1).find("2 ... " + Name(LoopId(LoopKind::rest)) + '\n'), std::string::npos);

  player.slots().Reset(2);
  // Slot 2 is emptied and slot 1 gets the template, the reverse of what template 1 has stored. The
  // click must then bring Rest back to slot 2 and remove the template from slot 1.
  player.slots().Set(1, FirstTemplate);
  player.game.Reload();
  // The pointer belongs to the game before the reload and has to be fetched again.
  templates = player.game->shortcutTemplates.get();
  EXPECT_EQ((*templates)[1].Name, "Fields <3");
  // An empty name is kept as it is and doesn't turn back into the default one.
  EXPECT_EQ((*templates)[2].Name, "");
  player.slots().Click(1);  // a template can stand in a slot
  EXPECT_TRUE(player.slots().In(2));
  EXPECT_FALSE(player.slots().In(1));
}
