/*
 * Plays the battle screen as a user would, by clicking, hovering and pressing keys, and compares
 * what is seen with the state of the dungeon processor. The helper starts a life with three
 * dungeons unlocked and gives short ways to the fight and its units. Whether a dungeon is running
 * and whether its fight is being watched are separate matters, so the tests check both after a
 * step.
 */
#include <gtest/gtest.h>

#include <QQuickItem>

#include "engine/StoredSettings.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/core/Log.h"
#include "game/core/Main.h"
#include "game/core/Process.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/party/Party.h"
#include "game/texts/Texts.h"
#include "kinds/AllyKind.h"
#include "kinds/DungeonKind.h"
#include "kinds/ElementKind.h"
#include "kinds/EnemyKind.h"
#include "kinds/LanguageKind.h"
#include "kinds/OptionKind.h"
#include "kinds/OtherKind.h"
#include "kinds/RubyItemKind.h"
#include "kinds/SelectionWordKind.h"
#include "kinds/ValueOptionKind.h"
#include "Player.h"

namespace {

using enum DungeonKind;

// A life in which the gate is open, and nobody is surprised.
struct Adventurer : Player {
  explicit Adventurer(bool mobile = false, LanguageKind language = LanguageKind::english)
      : Player(mobile ? QSize(1280, 661) : QSize(1280, 814)) {
    // Stored before StartLife, so that the setting is there when the life begins.
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    game().S.valueOptions_value[size_t(ValueOptionKind::rareEnemyLimit)] = 0;
    for (const DungeonKind kind : {edge_of_town, training_roomA, A1Dungeon1})
      game().SR.unlocked_Dungeon[kind] = true;
    Wait(0.3);
  }

  void Go(DungeonKind kind, Qt::KeyboardModifiers keys = {}) {
    Hover("place");  // or its tooltip would be meant
    Click(Text(kind), Qt::LeftButton, keys);
  }
  DungeonProcessor& Fight() { return *game().dungeonProcessor; }
  bool SeesTheFight() { return Sees("voyage"); }
  // front() needs a unit in the container, so these two are for use during a fight.
  BattleUnit& Ally() { return *Fight().unitsContainer.Allies().front(); }
  BattleUnit& Enemy() { return *Fight().unitsContainer.Enemies().front(); }
};

}  // namespace

TEST(BattleScreen, TheListLeadsToTheFightAndTheFightGoesOnWithoutAnAudience) {
  Adventurer player;
  player.Picture("dungeon-list");
  player.Hover(Text(edge_of_town));
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Go(edge_of_town);
  EXPECT_TRUE(player.SeesTheFight());
  EXPECT_TRUE(player.Sees("Floor 1 / 3"));
  EXPECT_TRUE(player.Sees(Text(EnemyKind::slime)));
  player.Wait(0.4);
  player.Picture("battle-first");

  // Leaving the view doesn't leave the dungeon: it stays the current one while the list is shown
  // again.
  player.Click("backToList");
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), edge_of_town);
  EXPECT_TRUE(player.Find(Text(edge_of_town)));
  player.Picture("dungeon-list-running");

  // From anywhere in the book the line over the page leads back.
  player.Click(Ribbon(ElementKind::option));
  player.Click("fight");
  EXPECT_TRUE(player.SeesTheFight());
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.SeesTheFight());
  player.Key(Qt::Key_F);
  EXPECT_TRUE(player.SeesTheFight());

  // Fleeing, unlike going back to the list, ends the run: the current dungeon becomes the default
  // id, and the line that leads back disappears.
  player.Click("flee");
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), DungeonId());
  EXPECT_FALSE(player.Sees("fight"));
}

TEST(BattleScreen, ShiftGoesInWithoutLookingOrTheOtherWayRound) {
  Adventurer player;
  player.Go(edge_of_town, Qt::ShiftModifier);
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), edge_of_town);

  // With this option the roles are swapped: a plain click enters unseen, and Shift opens the view.
  player.game().S.options_isOn[size_t(OptionKind::reverseDungeonHotkey)] = true;
  player.Go(A1Dungeon1);
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), A1Dungeon1);
  // The same dungeon is already running, so this also checks that choosing it again can still open
  // its view.
  player.Go(A1Dungeon1, Qt::ShiftModifier);
  EXPECT_TRUE(player.SeesTheFight());
}

// Five against five, and the numbers fly.
TEST(BattleScreen, WhoIsHitShowsIt) {
  Adventurer player;
  player.game().S.obtained_ally[AllyKind::slime] = true;
  player.game().S.obtained_ally[AllyKind::bird] = true;
  for (const AllyKind kind : {AllyKind::slime, AllyKind::bird}) player.game().party->Add(kind);
  player.Go(A1Dungeon1);
  BattleUnitContainer& battle = player.Fight().unitsContainer;
  // Fills the free places; the loop ends when SummonEnemy returns nothing more.
  while (battle.SummonEnemy(EnemyKind::bird)) {
  }
  // Lets the screen take in the new enemies before anything happens to them.
  player.Look();
  battle.Enemies()[1]->SetCurrentHp(battle.Enemies()[1]->MaxHp() * 0.3);
  // The signals are emitted by hand, so the amounts are known. Damage of 1234.5 is shown as
  // "-1.23K", and negative damage counts as healing, so -3 becomes "+3.0".
  battle.damaged.Emit(*battle.Enemies()[1], 1234.5);
  battle.damaged.Emit(player.Ally(), -3);
  battle.attacked.Emit(player.Ally(), 1.5);
  // Index 3 exists only because the loop above has filled the enemy side.
  battle.Enemies()[3]->SetCurrentHp(0);
  player.Look();
  EXPECT_TRUE(player.Sees("-1.23K"));
  EXPECT_TRUE(player.Sees("+3.0"));
  EXPECT_TRUE(player.Sees("×1.50"));
  EXPECT_TRUE(player.Sees("Fallen"));
  player.Picture("battle-full");

  player.game().S.options_isOn[size_t(OptionKind::animation)] = false;
  player.Wait(0.2);
  battle.damaged.Emit(player.Ally(), 7);
  player.Look();
  // In the format seen above, 7 would be "-7.0"; with the animation switched off it must not
  // appear.
  EXPECT_FALSE(player.Sees("-7.0"));
}
