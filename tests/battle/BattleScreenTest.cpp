/*
 * Plays the battle and bestiary pages through the game's window: a Player clicks, hovers, turns
 * the wheel and presses keys, and the tests check both what is shown and the game state behind it.
 * Adventurer starts a life with a few dungeons unlocked, Go enters one from the list, and Fill
 * crowds both sides. Tests often write to the game state directly and then call Wait or Look, so
 * that the screen has caught up before it is checked. On the PC a click enters a dungeon at once,
 * with Shift choosing whether the battle opens; on the phone a tap offers commands first.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/battle/BattleUnitContainer.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/settings/Options.h"
#include "game/sloth/Sloth.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/window/Player.h"

namespace {

using enum DungeonKind;

// A player who can enter dungeons, without rare enemies.
struct Adventurer : Player {
  explicit Adventurer(bool mobile = false, LanguageKind language = LanguageKind::english)
      : Player(mobile ? QSize(1280, 661) : QSize(1280, 814)) {
    // The language is stored before StartLife, so that the game starts with it.
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    game().S.valueOptions_value[size_t(ValueOptionKind::rareEnemyLimit)] = 0;
    for (const DungeonKind kind : {edge_of_town, training_roomA, A1Dungeon1})
      game().SR.unlocked_Dungeon[kind] = true;
    // Gives the dungeon list time to show what was just unlocked before a test clicks on it.
    Wait(0.3);
  }

  // Finds the dungeon by its displayed name, so the dungeon list must be on screen. Whether the
  // battle opens depends on the Shift key and on the option reverseDungeonHotkey.
  void Go(DungeonKind kind, Qt::KeyboardModifiers keys = {}) {
    Hover("pageTitle");  // hides the tooltip, which has the same text
    Click(Text(kind), Qt::LeftButton, keys);
  }
  // Fills both sides.
  void Fill() {
    // Each ally is marked as obtained before it is added to the party.
    for (const AllyKind kind : {AllyKind::npcA, AllyKind::slime, AllyKind::bird, AllyKind::goblin}) {
      game().S.obtained_ally[kind] = true;
      game().party->Add(kind);
    }
    Wait(0.1);
    // SummonEnemy returns false once the side is full, which is what ends this loop. The tests
    // enter a dungeon before they call Fill.
    while (Fight().unitsContainer.SummonEnemy(EnemyKind::fatherA)) {
    }
    Look();
  }
  DungeonProcessor& Fight() { return *game().dungeonProcessor; }
  bool SeesTheFight() { return Sees("voyage"); }
  // front() needs a side that isn't empty, so call this only after a dungeon has been entered.
  BattleUnit& Ally() { return *Fight().unitsContainer.Allies().front(); }
  BattleUnit& Enemy() { return *Fight().unitsContainer.Enemies().front(); }
};

}  // namespace

TEST(BattleScreen, TheLogDoesntScrollWhileThePlayerReadsBack) {
  Adventurer player;
  player.Go(edge_of_town);
  QQuickItem* const log = player.Find("battleLog");
  // Waits after adding, so that the view has handled the new lines before its position is read.
  const auto tell = [&](int lines) {
    for (int i = 0; i < lines; ++i) player.game().battleLog->Add("A blow.");
    player.Wait(0.12);
    player.Look();
  };
  tell(500);  // more than it keeps
  tell(2);
  EXPECT_TRUE(log->property("atYEnd").toBool());
  // A positive turn scrolls up, away from the newest line, and a negative one scrolls down. One
  // new line must not pull the view back, but once the player returns to the end it follows again.
  player.Wheel("battleLog", 2);
  tell(1);
  EXPECT_FALSE(log->property("atYEnd").toBool());
  player.Wheel("battleLog", -5);
  tell(3);
  EXPECT_TRUE(log->property("atYEnd").toBool());
}

TEST(BattleScreen, AnEnemyWithTheNameOfAnAllyIsMarked) {
  Adventurer player;
  player.game().S.obtained_ally[AllyKind::slime] = true;
  player.game().party->Add(AllyKind::slime);
  player.Go(edge_of_town);
  // The party already has a slime, so the new enemy needs the prefix to be told apart. It is added
  // at the end of its side, where back() finds it.
  ASSERT_TRUE(player.Fight().unitsContainer.SummonEnemy(EnemyKind::slime));
  player.Look();
  EXPECT_EQ(player.Fight().unitsContainer.Enemies().back()->nameStr(), "Enemy Slime");
}

TEST(BattleScreen, AClickOpensTheBattleWhichContinuesInTheBackground) {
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

  // Leaving the view doesn't leave the dungeon: CurrentDungeon stays the same while the list is
  // shown.
  player.Click("backToList");
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), edge_of_town);
  EXPECT_TRUE(player.Find(Text(edge_of_town)));
  player.Picture("dungeon-list-running");

  // From any page, the line above the page leads back.
  player.Click(MainTab(ElementKind::option));
  player.Click("fight");
  EXPECT_TRUE(player.SeesTheFight());
  player.Key(Qt::Key_Escape);  // closes only windows
  EXPECT_TRUE(player.SeesTheFight());

  player.Click(MainTab(ElementKind::option));  // opening another tab closes the battle view
  player.Click("fight");
  EXPECT_TRUE(player.SeesTheFight());

  // Fleeing, unlike going back to the list, ends the fight. A default DungeonId stands for no
  // dungeon, and the line that leads back disappears with it.
  player.Click("flee");
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), DungeonId());
  EXPECT_FALSE(player.Sees("fight"));
}

// Dungeons can be assigned to shortcuts.
TEST(BattleScreen, ADigitKeyEntersADungeonFromAnyPage) {
  Adventurer player;
  player.game().S.purchasedNum_RubyItem[RubyItemKind::shortcutSlot] = 9;
  // Recalculates after the direct write to the purchases, so that the shortcut slots are there
  // before a key is assigned.
  player.game().effectCalculator->Calculate();
  player.Hover(Text(A1Dungeon1));
  // Shift with a digit assigns the dungeon under the mouse to that digit and doesn't enter it.
  player.Key(Qt::Key_3, Qt::ShiftModifier);
  EXPECT_EQ(player.Fight().CurrentDungeon(), DungeonId());
  // Moves the mouse off the entry to hide its tooltip, which repeats the name that is looked up
  // next.
  player.Hover("pageTitle");
  player.Click(Text(A1Dungeon1), Qt::RightButton);
  player.Hover("pageTitle");
  // Scene coordinates make the two entries comparable whatever their parents are. y grows
  // downwards, so the smaller value is higher in the list.
  const auto height = [&](DungeonKind kind) { return player.Find(Text(kind))->mapToScene({0, 0}).y(); };
  EXPECT_LT(height(A1Dungeon1), height(edge_of_town));

  player.Click(MainTab(ElementKind::option));
  // The right click has moved the dungeon up the list, yet the key still enters it, so the
  // shortcut belongs to the dungeon and not to its position.
  player.Key(Qt::Key_3);
  EXPECT_EQ(player.Fight().CurrentDungeon(), A1Dungeon1);
}

TEST(BattleScreen, ShiftEntersWithoutOpeningTheBattleOrTheReverse) {
  Adventurer player;
  player.Go(edge_of_town, Qt::ShiftModifier);
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), edge_of_town);

  // The option swaps the two clicks: a plain one now enters without opening the battle and Shift
  // opens it. The last click is on the dungeon already running and only has to bring up its view.
  player.game().S.options_isOn[size_t(OptionKind::reverseDungeonHotkey)] = true;
  player.Go(A1Dungeon1);
  EXPECT_FALSE(player.SeesTheFight());
  EXPECT_EQ(player.Fight().CurrentDungeon(), A1Dungeon1);
  player.Go(A1Dungeon1, Qt::ShiftModifier);
  EXPECT_TRUE(player.SeesTheFight());
}

TEST(BattleScreen, WhileTheQueueRunsEnteringWithoutOpeningTheBattleSaysSo) {
  for (const bool isPhone : {false, true}) {
    // A new player for each pass, so that neither the queue nor the switched option carries over.
    Adventurer player(isPhone);
    Queue& queue = (*player.game().sloth)[DomainQueue::DungeonQueue];
    // The queue gets another dungeon than the one the player then clicks, so the two requests
    // conflict.
    queue.Add(NewCell({SlothKind::dungeon, DungeonId(A1Dungeon1).Order}));
    queue.SetEnabled(true);
    player.Go(edge_of_town, isPhone ? Qt::NoModifier : Qt::ShiftModifier);
    // On the phone the tap has only opened the commands; Sneak is the one that enters without
    // opening the battle.
    if (isPhone) player.Click(Text(OtherKind::Sneak));
    EXPECT_EQ(player.game().log->Lines().back(), Name(DomainOther::cantOpenDungeonDueToDungeonQueue));
    if (!isPhone) continue;
    // From here on only the phone is checked: even the command that normally opens the battle must
    // leave it closed while the queue runs.
    SwitchOption(player.game(), OptionKind::reverseDungeonHotkey, true);
    player.Go(edge_of_town);
    player.Click(Text(SelectionWordKind::enter_dungeon));
    EXPECT_FALSE(player.Fight().DungeonCanvasIsActive()) << "the queue's fight is another one";
  }
}

TEST(BattleScreen, AfterADefeatUnusedSeedsAreMentioned) {
  Adventurer player;
  player.Go(training_roomA);
  // Setting the only fighter's HP to 0 brings about the defeat without waiting for an enemy to do
  // it.
  player.Ally().SetCurrentHp(0);
  player.Wait(0.3);
  EXPECT_TRUE(player.Sees("starts again at floor 1"));
  // One unspent point is enough to add the hint to the message of the same defeat.
  player.game().S.current_resource[ResourceKind::physicalpoint] = 1;
  player.Wait(0.3);
  EXPECT_TRUE(player.Sees("seeds to spend"));
}

// With full sides.
TEST(BattleScreen, DamageNumbersAreShown) {
  Adventurer player;
  player.Go(A1Dungeon1);
  player.Fill();
  BattleUnitContainer& battle = player.Fight().unitsContainer;
  // Index 3 is used further down, so the enemy side must hold at least four, which Fill takes care
  // of.
  battle.Enemies()[1]->SetCurrentHp(battle.Enemies()[1]->MaxHp() * 0.3);
  // Emitting the signals shows numbers without changing any HP. Damage gets a minus sign and is
  // shortened, 1234.5 to -1.23K; negative damage is healing, so -3 reads +3.0; attacked shows a
  // factor, 1.5 as x1.50.
  battle.damaged.Emit(*battle.Enemies()[1], 1234.5);
  battle.damaged.Emit(player.Ally(), -3);
  battle.attacked.Emit(player.Ally(), 1.5);
  battle.Enemies()[3]->SetCurrentHp(0);
  player.Look();
  EXPECT_TRUE(player.Sees("-1.23K"));
  EXPECT_TRUE(player.Sees("+3.0"));
  EXPECT_TRUE(player.Sees("x1.50"));
  EXPECT_TRUE(player.Sees("Fallen"));
  player.Picture("battle-full");
  player.Click("backToList");
  player.Click("fight");
  EXPECT_FALSE(player.Sees("-1.23K"));  // replaced by the next number

  player.game().S.options_isOn[size_t(OptionKind::animation)] = false;
  // Lets the view take note of the option before the next number is emitted.
  player.Wait(0.2);
  battle.damaged.Emit(player.Ally(), 7);
  player.Look();
  EXPECT_FALSE(player.Sees("-7.0"));
}

TEST(BattleScreen, OnThePhoneCommandsEnterADungeon) {
  Adventurer player(true);
  player.Click(Text(edge_of_town));
  EXPECT_TRUE(player.Sees("commands"));
  EXPECT_TRUE(player.Sees(Text(OtherKind::Sneak)));
  player.Picture("dungeon-phone-tap");
  // Enters the dungeon but leaves the list on screen, so the view has to be opened separately
  // below.
  player.Click(Text(OtherKind::Sneak));
  EXPECT_EQ(player.Fight().CurrentDungeon(), edge_of_town);
  EXPECT_FALSE(player.SeesTheFight());

  player.Click("fight");
  player.Picture("fight-phone-tap");
  // The dungeon is already running, so this command opens its view.
  player.Click(Text(SelectionWordKind::enter_dungeon));
  EXPECT_TRUE(player.SeesTheFight());
  player.Click("You");
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("battle-phone-tap");
  player.Click("backToList");
  // Tapping the running dungeon offers a command to stop it, after which no dungeon is current.
  player.Click(Text(edge_of_town));
  player.Click(Text(SelectionWordKind::s_stopDungeon));
  EXPECT_EQ(player.Fight().CurrentDungeon(), DungeonId());
}

TEST(BattleScreen, LongTheTextsFitInAllLanguages) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool isPhone : {false, true}) {
      Adventurer player(isPhone, language);
      // The language also decides the theme: Japanese is checked with the light one, the other two
      // with the dark one.
      player.Theme("dark", language != LanguageKind::japanese);
      // Enters and opens the battle by direct calls, which work alike for phone and PC, whereas
      // clicks would need different steps.
      player.Fight().Enter(A1Dungeon1);
      player.Fight().OpenBattleCanvas();
      player.Fill();
      player.Wait(5);  // until the toasts are gone
      const QString name = QString("%1-%2").arg(isPhone ? "phone" : "pc").arg(LanguageId(language).Order);
      player.Hover("pageTitle");
      player.Picture("battle-" + name);
      // CutOff returns the texts that don't fit. They are joined into one string, so a failure
      // names each of them.
      EXPECT_EQ(player.CutOff("battle").join(", ").toStdString(), "") << name.toStdString();
      // With every ally at 0 HP the view shows the defeat, whose texts have to fit as well.
      for (BattleUnit* const unit : player.Fight().unitsContainer.Allies()) unit->SetCurrentHp(0);
      player.Wait(3);
      // qWait lets real time pass while Qt goes on handling events.
      QTest::qWait(700);  // until the damage numbers are gone
      player.Picture("battle-lost-" + name);
      EXPECT_EQ(player.CutOff("battle").join(", ").toStdString(), "") << name.toStdString();
      player.Click("backToList");
      player.Picture("battle-list-" + name);

      // The same three fields as in the bestiary test below, so that the slime's page is filled
      // and not a row of question marks.
      player.game().S.research_drop_count[AllyKind::slime] = 1;
      player.game().S.defeated_enemy[EnemyKind::slime] = 1;
      player.game().S.obtained_ally[AllyKind::slime] = true;
      player.Wait(0.2);
      player.Click(MainTab(ElementKind::party));
      player.Click(Tab(ElementKind::bestiary_party));
      player.Wait(5);
      player.Hover("pageTitle");
      player.Picture("bestiary-" + name);
      EXPECT_EQ(player.CutOff("bestiary").join(", ").toStdString(), "") << name.toStdString();
    }
  }
}

TEST(Bestiary, APageIsShownAfterTheFirstDefeat) {
  Adventurer player;
  Main& game = player.game();
  game.S.research_drop_count[AllyKind::slime] = 1;
  game.S.defeated_enemy[EnemyKind::slime] = 12;
  game.S.obtained_ally[AllyKind::slime] = true;
  player.Wait(0.3);
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::bestiary_party));
  EXPECT_EQ(player.Find("creatureName")->property("text").toString(), Text(EnemyKind::slime));
  player.Picture("bestiary");
  EXPECT_FALSE(player.Sees("putPicturesIn"));  // only on the platform steam
  player.Click("pageAfter");
  // No field was set for the next creature, so its name stays hidden.
  EXPECT_EQ(player.Find("creatureName")->property("text").toString(), "????????");
  player.Picture("bestiary-unknown");
  player.Click("pageBefore");
  EXPECT_EQ(player.Find("creatureName")->property("text").toString(), Text(EnemyKind::slime));
  // The entries are named by number and the last one carries the count itself, so its name can be
  // built without knowing how many creatures there are.
  const auto* screen = player.Find("bestiary")->property("screen").value<QObject*>();
  const QString last = "creature" + screen->property("count").toString();
  // Scrolls until the last entry is seen, but at most 20 times, so that a missing entry fails the
  // test instead of hanging it.
  for (int turn = 0; turn < 20 && !player.Sees(last); ++turn) player.Wheel("creatures", -100);
  player.Wheel("creatures", -100);  // to the very end of the list
  player.Click(last);
  // There is no page after the last one, so the button is disabled and doesn't lead round to the
  // first.
  EXPECT_FALSE(player.Find("pageAfter")->isEnabled());
}

TEST(Bestiary, ThePlayersPicturesAreShownOnSteam) {
  Adventurer player;
  // Set before the bestiary is opened, since pictures can be added only on this platform.
  player.process->buildSettings.platformKind = PlatformKind::steam;
  // Points the content folder into the player's own folder, so that added pictures land there, and
  // keeps the old path for the last line of the test.
  const auto content = std::exchange(player.process->options.contentFolder, player.folder / "content");
  std::filesystem::create_directories(player.folder / "content");
  player.game().S.research_drop_count[AllyKind::slime] = 1;
  player.Wait(0.3);
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::bestiary_party));
  EXPECT_FALSE(player.Sees("creaturePicture"));

  // Lies outside the content folder, so the source can be told apart from what the game keeps.
  const auto file = player.folder / "1_mine.png";
  QObject* screen = player.Find("bestiary")->property("screen").value<QObject*>();
  // Writes a picture of the given width over the same file and hands it to the screen as a list of
  // URLs. invokeMethod finds putIn by name at run time, so renaming it would fail here and not in
  // the compiler.
  const auto putInOneOf = [&](int width) {
    QImage drawing(width, 150, QImage::Format_RGB32);
    drawing.fill(Qt::darkCyan);
    const QString name = QString::fromStdString(file.string());
    drawing.save(name);
    QMetaObject::invokeMethod(screen, "putIn", Q_ARG(QList<QUrl>, {QUrl::fromLocalFile(name)}));
    player.Wait(0.2);
  };
  putInOneOf(200);
  EXPECT_EQ(player.Find("creaturePicture")->width(), 200);
  putInOneOf(700);  // a file of the same name
  // Wide pictures are shrunk to 350, while the one of 200 kept its width. The new width also shows
  // that the second file replaced the first despite the same name.
  EXPECT_EQ(player.Find("creaturePicture")->width(), 350);
  player.Picture("bestiary-art");
  // Taking pictures down has to be confirmed. It removes them from the page but leaves the
  // player's source file in place.
  player.Click("takePicturesDown");
  player.Click("confirm");
  EXPECT_FALSE(player.Sees("creaturePicture"));
  EXPECT_TRUE(std::filesystem::exists(file));
  player.process->options.contentFolder = content;
}
