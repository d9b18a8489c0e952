/*
 * Tries shortcut slots and templates in a whole game. Player earns three slots and two templates,
 * and the tests fill, click, empty and reload them, then read the result from the slots, the notes
 * or the selected loop action. Counted takes the place of a dungeon shortcut, so that a test
 * decides whether it is available and sees each click.
 */
#include <gtest/gtest.h>

#include "Game.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/LoopKind.h"
#include "kinds/RubyItemKind.h"
#include "kinds/ShortcutKind.h"

namespace {

const ShortcutId Rest{ShortcutKind::loop, LoopId(LoopKind::rest).Order};
const ShortcutId FirstTemplate{ShortcutKind::shortcutTemplate, 1};

// A player who has earned three slots and two templates, and who can rest.
struct Player {
  Player() {
    game->S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 3;
    game->S.purchasedNum_RubyItem[RubyItemKind::shortcutTemplate] = 2;
    game->SR.released_loop[LoopKind::rest] = true;
    // Purchases turn into usable slots and templates through this calculation, so it follows the
    // assignments.
    game->effectCalculator->Calculate();
  }
  Shortcuts& slots() { return *game->shortcuts; }

  Game game;
};

// Shortcuts takes ownership of the object, so it keeps references to the test's own variables,
// which must exist as long as it is used.
struct Counted : IShortcut {
  Counted(int& a_clicks, bool& a_available) : clicks(a_clicks), available(a_available) {}
  // The same id that the tests put into slot 1; through it the slot finds this object.
  ShortcutId Id() const override { return {ShortcutKind::dungeon, 150}; }
  std::string Name() const override { return "The mill"; }
  std::string Description() const override { return ""; }
  bool Available() const override { return available; }
  void OnClick() override { ++clicks; }
  int& clicks;
  bool& available;
};

}  // namespace

TEST(Shortcuts, ASlotDoesWhatIsInIt) {
  Player player;
  ASSERT_EQ(player.slots().UsableSlots(), 3);
  player.slots().Set(4, Rest);
  EXPECT_FALSE(player.slots().In(4)) << "not earned yet";
  player.slots().Set(3, Rest);
  EXPECT_NE(player.game.Notes().find("slot 3"), std::string::npos);
  // Clears the selection, so that the one checked next can come from the click alone.
  player.game->loopActions->processor.Unselect();
  player.slots().Click(3);
  ASSERT_TRUE(player.game->loopActions->processor.Selected());
  EXPECT_EQ(player.game->loopActions->processor.Selected()->kind, LoopKind::rest);

  player.game.Reload();
  EXPECT_TRUE(player.slots().In(3));
  player.slots().Reset(3);
  EXPECT_FALSE(player.slots().In(3));
}

TEST(Shortcuts, LeaveWhenTheyCanNoLongerBeUsed) {
  Player player;
  int clicks = 0;
  bool available = true;
  player.slots().Add(std::make_unique<Counted>(clicks, available));
  player.slots().Set(1, {ShortcutKind::dungeon, 150});
  // The game looks over its slots while it plays. An available shortcut has to survive this, and
  // the same 0.1 s below removes it once it isn't.
  player.game.Play(0.1);
  player.slots().Click(1);
  EXPECT_EQ(clicks, 1);
  available = false;
  player.game.Play(0.1);
  EXPECT_FALSE(player.slots().In(1));
  EXPECT_NE(player.game.Notes().find("The mill was taken off"), std::string::npos);
}

TEST(Shortcuts, WhatNobodyOffersYetKeepsItsSlot) {
  Player player;
  // Slots are numbered from 1 but stored from 0, so this is slot 1. Its id has no shortcut behind
  // it yet: In gives nothing and a click does nothing, but the id stays and works as soon as Add
  // brings the match.
  player.game->S.shortcutSave.currentShortcutIds[0] = {ShortcutKind::dungeon, 150};
  player.game.Play(1);
  player.slots().Click(1);
  EXPECT_FALSE(player.slots().In(1));
  int clicks = 0;
  bool available = true;
  player.slots().Add(std::make_unique<Counted>(clicks, available));
  player.slots().Click(1);
  EXPECT_EQ(clicks, 1);
}

TEST(Shortcuts, OnThePhoneTheSlotIsChosenFirst) {
  Player player;
  // No slot is chosen yet, so this must place nothing. Choosing 2 after 1 replaces the choice, and
  // the next Assign fills slot 2 and ends the selection.
  player.slots().Assign(Rest);
  player.slots().SelectMode(1);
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
  EXPECT_EQ((*templates)[9].Name, "Template 9");
  player.slots().Set(2, Rest);
  templates->ChangeName(1, "Fields");
  // Copies the slots as they are now: slot 1 empty, Rest in slot 2. What happens to the slots
  // afterwards doesn't touch the template.
  templates->Register(1);
  templates->Register(3);  // not earned yet
  EXPECT_EQ((*templates)[3].Ids[1].Kind, ShortcutKind::nothing);
  EXPECT_NE(templates->Summary(1).find("2 ... " + Name(LoopId(LoopKind::rest)) + '\n'), std::string::npos);

  player.slots().Reset(2);
  player.slots().Set(1, FirstTemplate);
  player.game.Reload();
  // Fetched again, as the pointer taken before Reload must not be used after it.
  templates = player.game->shortcutTemplates.get();
  EXPECT_EQ((*templates)[1].Name, "Fields");
  player.slots().Click(1);  // a template can stand in a slot
  EXPECT_TRUE(player.slots().In(2));
  // The template replaced the content of its own slot too, since slot 1 was empty when it was
  // registered.
  EXPECT_FALSE(player.slots().In(1));
}
