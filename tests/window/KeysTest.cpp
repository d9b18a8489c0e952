// The hotkeys: each works where it should, and none while the player types.

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/party/Formations.h"
#include "game/party/Party.h"
#include "game/party/PartyTemplates.h"
#include "game/Process.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/save/Option.h"
#include "game/settings/LowCpuMode.h"
#include "game/settings/Options.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/sloth/SlothTemplates.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderInstantKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/window/Tour.h"

namespace {

using enum ElementKind;

// A shortcut names its target by a kind and by the Order of the target within that kind.
const ShortcutId Rest{ShortcutKind::loop, LoopId(LoopKind::rest).Order},
    Sell{ShortcutKind::instant, InstantId(InstantKind::sellWeed).Order};

// The object name of the habit's row: with an Order of 3 it would be "habit3". Slime() below
// builds its name in the same way.
QString Habit() { return "habit" + QString::number(RoutineId(RoutineKind::basicSacredRitual1).Order); }
QString Slime() { return "raise" + QString::number(AllyId(AllyKind::slime).Order); }

// A player whose game has every feature with a hotkey.
struct Experienced : Player {
  explicit Experienced(bool mobile = false) : Player(mobile ? QSize(1280, 661) : QSize(1280, 814)) {
    StartLife(mobile);
    Save& S = game().S;
    SaveR& SR = game().SR;
    for (const RubyItemKind places :
         {RubyItemKind::shortcutSlot, RubyItemKind::shortcutTemplate, RubyItemKind::partyTemplateSlot,
          RubyItemKind::slothTemplateSlot, RubyItemKind::autoHabitAllocationSlot})
      S.purchasedNum_RubyItem[places] = 5;
    for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::darkMagicCircle,
                                   UpgradeKind::awakeningOfGluttony, UpgradeKind::awakenSloth_sin})
      S.clearNum_upgrade[step] = SR.clearNum_upgrade[step] = 1;
    // The count and the list go together: done three times, with one entry in the list for each
    // time.
    S.clearNum_upgrade[UpgradeKind::talk_fatherB] = 3;
    S.clearNumOrdinal_upgrade[UpgradeKind::talk_fatherB].list = {1, 1, 1};
    SR.released_upgrade[UpgradeKind::talk_fatherB] = true;
    SR.released_loop[LoopKind::rest] = SR.released_instant[InstantKind::sellWeed] = true;
    SR.unlocked_Dungeon[DungeonKind::edge_of_town] = true;
    SR.unlocked_element[autoHabitAllocation] = SR.unlocked_element[formation] = true;
    SR.rank = 50;
    S.obtained_ally[AllyKind::slime] = S.releasedLvUp_ally[AllyKind::slime] = true;
    // The effects are computed from the save, so this has to follow the changes above. The
    // resources are filled only after the wait, during which the game runs.
    game().effectCalculator->Calculate();
    Wait(1.2);
    Refill();
  }
  // The test of the hotkeys calls this before each key, so that keys which sell or spend find
  // something to use, whatever the keys before them have consumed.
  void Refill() {
    Save& S = game().S;
    for (const ResourceKind kind : {ResourceKind::weed, ResourceKind::bread, ResourceKind::physicalpoint})
      S.current_resource[kind] = 30;
    S.research_ally[AllyKind::slime] = 1000;
  }
  // Clicks the tabs from the outside in, since an inner tab can be clicked only once its page is
  // open.
  void Open(std::initializer_list<QString> way) {
    for (const QString& tab : way) Click(tab);
    Wait(0.1);
  }
};

}  // namespace

// Goes through a table of keys. For each it notes a number from the game, presses the key while a
// text field has the focus and expects the same number, then leaves the field, presses the key
// again and expects another number.
TEST(Keys, DoWhatTheHelpSaysExceptWhileThePlayerTypesLong) {
  Experienced player;
  Main& game = player.game();
  const auto& processor = game.loopActions->processor;
  const auto habits = [&] { return (*game.routines)[RoutineKind::basicSacredRitual1]->AgentNum(); };
  const auto weed = [&] { return game.S.current_resource[ResourceKind::weed]; };
  const auto queue = [&] { return game.S.slothSave.selectedQueue.Order; };
  const auto errands = [&] { return (*game.sloth)[DomainQueue::OtherQueue].Cells().size(); };
  const FolderInstantId folder = FolderInstantKind::sell;
  const auto isOpen = [&] { return game.S.isOpen_instantFolder[folder]; };
  const auto isOn = [&](OptionKind option) { return [&game, option] { return IsOn(game, option); }; };

  // Preconditions for some keys.
  game.shortcuts->Set(1, Rest);
  // Slot 1 is for the key that calls it, slot 2 is emptied by X, and slot 4 sells weed by A. Slot
  // 3 stays empty here, because a row of the table fills it.
  game.shortcuts->Set(2, Rest);
  game.shortcuts->Set(4, Sell);
  game.party->Add(AllyKind::slime);
  game.partyTemplates->OverrideTemplate(1);
  // The party with the slime is kept as a template first and then replaced by You alone. So
  // loading the template changes the number of members, which is what the table measures.
  game.party->Override(std::vector<AllyId>{AllyKind::You});
  SwitchOption(game, OptionKind::enableDisablingTooltip, true);
  SwitchOption(game, OptionKind::enableShortcutToAutoPutIn, true);
  // Without a dungeon to leave, the key for going home would change nothing.
  game.dungeonProcessor->Enter(DungeonKind::edge_of_town);
  // Gives the list a cell. The number in that cell is the field "often0", in which the player
  // types below.
  game.slothEditor->Add({SlothKind::loopAction, Rest.Index});
  game.slothTemplates->Register(2);

  constexpr Qt::KeyboardModifier Shift = Qt::ShiftModifier, Control = Qt::ControlModifier;
  // An initializer_list doesn't own its strings. The rows of the table hold copies that point to
  // the strings of these lists, so the lists must live as long as the table.
  const std::initializer_list<QString> land = {MainTab(main)},
                                       habitPage = {MainTab(routine), Tab(sacredRitual_routine)},
                                       larder = {MainTab(routine), Tab(gluttony_routine)},
                                       friends = {MainTab(party), Tab(levelUp_party)};
  // The title of the page is a neutral place for the pointer, for keys that don't depend on what
  // is under it.
  const QString sell = Text(InstantKind::sellWeed), nothing = "pageTitle";
  struct Row {
    const char* what;
    std::initializer_list<QString> page;
    QString over;
    Qt::Key key;
    Qt::KeyboardModifiers with;
    // Truth values, sizes, orders and amounts all become a double, so that one comparison serves
    // for the whole table. It is called anew for each reading.
    std::function<double()> changes;
  };
  // The order matters, as a row builds on what earlier ones have left. Key 1 takes Selected() from
  // 0 to 1, and L then takes it back to 0; the folder closes before it opens; the habit goes up
  // before it goes down. Low-CPU mode comes last, because it stays on and other keys do nothing in
  // it.
  const Row rows[] = {
      {"home", land, nothing, Qt::Key_D, {}, [&] { return game.dungeonProcessor->CurrentDungeon().Order; }},
      {"a shortcut", land, nothing, Qt::Key_1, {}, [&] { return processor.Selected() != nullptr; }},
      {"no more work", land, nothing, Qt::Key_L, {}, [&] { return processor.Selected() != nullptr; }},
      {"kept lists", land, nothing, Qt::Key_2, Control, [&] { return game.slothTemplates->LastLoaded(); }},
      {"a kept party", land, nothing, Qt::Key_2, Qt::AltModifier,
       [&] { return game.party->Members().size(); }},
      {"to a slot", land, sell, Qt::Key_3, Shift, [&] { return !game.shortcuts->In(3); }},
      {"out of a slot", land, "slot2", Qt::Key_X, {}, [&] { return !game.shortcuts->In(2); }},
      {"all from a slot", land, "slot4", Qt::Key_A, {}, weed},
      {"the converter", land, nothing, Qt::Key_P, {}, isOn(OptionKind::equipmentAutoConvert)},
      {"a list", land, nothing, Qt::Key_Space, {}, [&] { return game.sloth->SelectedQueue().Enabled(); }},
      {"all lists", land, nothing, Qt::Key_Space, Shift, [&] { return game.sloth->ShouldStartNext(); }},
      {"the last list", land, nothing, Qt::Key_Comma, {}, queue},
      {"the next list", land, nothing, Qt::Key_Period, {}, queue},
      {"the last list", land, nothing, Qt::Key_Left, {}, queue},
      {"the next list", land, nothing, Qt::Key_Right, {}, queue},
      {"on a list", land, sell, Qt::Key_Q, {}, errands},
      {"all, on a list", land, sell, Qt::Key_Q, Control, errands},
      {"off a list", land, sell, Qt::Key_Q, Shift, errands},
      {"as often as possible", land, sell, Qt::Key_A, {}, weed},
      {"a folder closes", land, Text(folder), Qt::Key_Minus, {}, isOpen},
      {"a folder opens", land, Text(folder), Qt::Key_Equal, {}, isOpen},
      {"all folders close", land, Text(folder), Qt::Key_Underscore, Shift, isOpen},
      {"all folders open", land, Text(folder), Qt::Key_Plus, Shift, isOpen},
      {"a habit more", habitPage, Habit(), Qt::Key_S, {}, habits},
      {"all habits", habitPage, Habit(), Qt::Key_A, {}, habits},
      {"a habit less", habitPage, Habit(), Qt::Key_X, {}, habits},
      {"no habits", habitPage, Habit(), Qt::Key_Z, {}, habits},
      {"a meal", larder, nothing, Qt::Key_E, {}, [&] { return game.windows.Open().size(); }},
      {"a friend's next step",
       friends,
       Slime(),
       Qt::Key_S,
       {},
       [&] { return game.S.research_ally[AllyKind::slime] + game.S.levels_ally[AllyKind::slime]; }},
      {"all of a friend's steps",
       friends,
       Slime(),
       Qt::Key_A,
       {},
       [&] { return game.S.levels_ally[AllyKind::slime]; }},
      {"tooltips", land, nothing, Qt::Key_T, {}, [&] { return game.popUp.IsOn(); }},
      {"the overlay", land, nothing, Qt::Key_O, {}, [&] { return game.slothEditor->isOpen; }},
      {"a covered page", land, nothing, Qt::Key_L, Shift, [&] { return game.lowCpuMode->IsOn(); }},
  };
  for (const Row& row : rows) {
    SCOPED_TRACE(row.what);
    // Undoes what earlier rows may have changed: O closes the editor, and the comma, period and
    // arrow keys select another list. Without the editor there would be no field to type in.
    game.slothEditor->isOpen = true;
    game.S.slothSave.selectedQueue = DomainQueue::LoopActionQueue;
    player.Refill();
    player.Open(row.page);
    // Read after the resets and the change of page, so that only the keys can make a difference.
    const double before = row.changes();
    player.Click("often0");
    // The click into the field has moved the pointer away, and some keys act on what is under it.
    player.Hover(row.over);
    player.Key(row.key, row.with);
    EXPECT_EQ(row.changes(), before) << "the player is typing";
    // Leaves the field. As the first press changed nothing, `before` still holds for the second.
    player.Key(Qt::Key_Escape);
    player.Hover(row.over);
    player.Key(row.key, row.with);
    EXPECT_NE(row.changes(), before);
    while (!game.windows.Open().empty()) game.windows.Cancel(game.windows.Open().back().id);
  }
}

// Without the ring, Return does nothing.
TEST(Keys, ARowToWhichTheArrowsComeBackIsRingedAgain) {
  Experienced player;
  // The text lies inside its row, so the parent gets the focus. The reason counts too: Qt Quick
  // Controls show the ring for focus by Tab, but not for focus by mouse.
  player.Find(Text(LoopKind::rest))->parentItem()->forceActiveFocus(Qt::TabFocusReason);
  player.Key(Qt::Key_Down);
  const QQuickItem* const row = player.view.activeFocusItem();
  player.Key(Qt::Key_Up);
  // Makes sure that the focus has really left the row. Otherwise the second Down wouldn't be a
  // return.
  EXPECT_NE(player.view.activeFocusItem(), row);
  player.Key(Qt::Key_Down);
  EXPECT_EQ(player.view.activeFocusItem(), row);
  EXPECT_TRUE(row->property("visualFocus").toBool());
}

TEST(Keys, WhatIsTypedGoesOnAfterALookAtAnotherWindow) {
  Player player;
  player.StartLife();
  std::string name;
  // The function gets the text when the field is confirmed, so `name` stays empty until Return is
  // pressed below. It is captured by reference and must outlive the field.
  player.game().windows.CreateInputField([&](const std::string& typed) { name = typed; }, "A name?", "Yes");
  player.Wait(0.1);
  player.Type("An");
  {
    QWindow other;  // takes the focus and is gone, so that no window here has it
    other.show();
    other.requestActivate();
  }
  player.Wait(0.1);
  player.view.requestActivate();
  // Typing makes sense only once the window has the focus again, so the test stops here if it
  // doesn't get it.
  ASSERT_TRUE(QTest::qWaitForWindowActive(&player.view));
  player.Wait(0.1);
  player.Type("na");
  player.Key(Qt::Key_Return);
  // "An" and "na" make "Anna" only if the field has kept both its text and its focus. If it had
  // lost the text, the name would be "na".
  EXPECT_EQ(name, "Anna");
}

TEST(Keys, TheTabKeyBeginsAtTheStepsAndTheRingStaysWhenOneGoes) {
  Player player;
  player.StartLife();
  SaveR& SR = player.game().SR;
  // Two steps, so that one is left for the focus when the other is withdrawn.
  for (const UpgradeKind step : {UpgradeKind::study_in_church, UpgradeKind::createPlantPouch})
    SR.released_upgrade[step] = true;
  player.Wait(0.2);
  const auto here = [&] { return player.view.activeFocusItem()->property("text").toString(); };
  player.Key(Qt::Key_Tab);
  // Where the first Tab lands in the list isn't prescribed: up to five presses of Down may follow
  // before the search fails.
  for (int steps = 0; here() != Text(UpgradeKind::study_in_church); ++steps) {
    ASSERT_LT(steps, 5);
    player.Key(Qt::Key_Down);
  }
  // Withdraws the very step that has the ring. The focus must then pass to something that has a
  // text, with the ring on it.
  SR.released_upgrade[UpgradeKind::study_in_church] = false;
  player.Wait(0.2);
  EXPECT_NE(here(), "");
  EXPECT_TRUE(player.view.activeFocusItem()->property("visualFocus").toBool());
}

// Friends at their highest level are hidden, so the next one comes under the pointer.
TEST(Keys, PressedTwiceActOnlyOnWhatWasPointedAt) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-08.txt");
  Save& S = player.game().S;
  // Hides the slime as soon as it reaches its highest level, which moves the bird up to its place.
  S.options_isOn[OptionId(OptionKind::allylevelUp_maxed_filter).Order] = true;
  S.summon_amount = S.levelUpAlly_amount = 1000;
  for (auto* const levels : {&S.levels_ally, &S.luckLevels_ally, &S.physicalLevels_ally,
                             &S.magicalLevels_ally, &S.specialLevels_ally})
    (*levels)[AllyKind::slime] = (*levels)[AllyKind::bird] = 3;
  // So much that a single press of A brings the slime to its highest level.
  for (const AllyKind friendly : {AllyKind::slime, AllyKind::bird}) S.research_ally[friendly] = 1e30;
  player.Click(MainTab(party));
  player.Click(Tab(levelUp_party));
  // Measured once, while the slime is there. The later presses go to the same spot, where another
  // friend lies by then.
  const QPoint at = player.Middle(Slime());
  for (int presses = 0; presses < 3; ++presses) {
    QTest::mouseMove(&player.view, at + QPoint(presses, 0));  // a hand is never still, and Qt looks again
    player.Look();
    QTest::keyClick(&player.view, Qt::Key_A);
    player.Look();
  }
  EXPECT_FALSE(player.Sees(Slime()));
  // The second and third press came too soon after the list had moved, so the bird has kept its 3
  // levels.
  EXPECT_EQ(S.levels_ally[AllyKind::bird], 3);
  // After a pause the same key at the same place is meant for the bird and must work.
  player.Wait(0.5);
  QTest::keyClick(&player.view, Qt::Key_A);
  EXPECT_GT(S.levels_ally[AllyKind::bird], 3);
}

// Whoever presses a key to see the page again can't see what it would do.
TEST(Keys, DoNothingInLowCpuModeButEndIt) {
  Experienced player;
  Main& game = player.game();
  const auto& work = game.loopActions->processor;
  game.shortcuts->Set(1, Rest);
  player.Click(Text(LoopKind::rest));
  // Puts the ring on a row, so that Return would have something to press if it got through.
  player.Find(Text(LoopKind::rest))->parentItem()->forceActiveFocus(Qt::TabFocusReason);
  // The second round has a dialog box open, which Return or Escape could answer.
  for (const bool isAsked : {false, true}) {
    if (isAsked) game.windows.CreateDefault([] {}, "Go home?", "Yes");
    player.Wait(0.5);
    game.lowCpuMode->StartMode();
    player.Wait(0.2);
    const bool wasOn = game.sloth->SelectedQueue().Enabled();
    // Outside this mode these keys would do something: Space switches the list, 1 starts the rest,
    // D goes home and L ends the work. The expectations below look for such traces.
    for (const Qt::Key key : {Qt::Key_Space, Qt::Key_Return, Qt::Key_1, Qt::Key_D, Qt::Key_L, Qt::Key_Escape})
      player.Key(key);
    EXPECT_TRUE(game.lowCpuMode->IsOn());
    EXPECT_TRUE(work.Selected());
    EXPECT_EQ(game.sloth->SelectedQueue().Enabled(), wasOn);
    // The truth value serves as the expected number of windows: 0 in the first round, 1 in the
    // second.
    EXPECT_EQ(game.windows.Open().size(), isAsked);
    player.Key(Qt::Key_L, Qt::ShiftModifier);
    EXPECT_FALSE(game.lowCpuMode->IsOn());
    // Makes sure that the second round starts with work that L could end.
    game.loopActions->processor.Select((*game.loopActions)[LoopKind::rest]);
  }
}

TEST(Keys, DoNothingBehindTheHelp) {
  Experienced player;
  Main& game = player.game();
  game.shortcuts->Set(1, Rest);
  player.Click(Text(LoopKind::rest));
  player.Click("help");
  player.Wait(0.2);
  for (const Qt::Key key : {Qt::Key_1, Qt::Key_L}) player.Key(key);
  // Key 1 and L have reached nothing behind the help, as L would have ended the work. The same L
  // ends it once Escape has closed the help, which shows that the key itself works.
  EXPECT_TRUE(game.loopActions->processor.Selected());
  player.Key(Qt::Key_Escape);
  player.Key(Qt::Key_L);
  EXPECT_FALSE(game.loopActions->processor.Selected());
}

TEST(Keys, EscapeRestoresANumberAndReturnEndsTyping) {
  Experienced player;
  Main& game = player.game();
  game.slothEditor->Add({SlothKind::loopAction, Rest.Index});
  player.Wait(0.1);
  const auto count = [&] { return game.sloth->SelectedQueue().Cells()[0].Count.Count; };
  // Selects the old number first, so that the typed one replaces it instead of being added to it.
  // The last key decides whether it is kept.
  const auto type = [&](const QString& number, Qt::Key last) {
    player.Click("often0");
    player.Key(Qt::Key_A, Qt::ControlModifier);
    player.Type(number);
    player.Key(last);
    player.Wait(0.1);
  };
  const auto before = count();
  type("7", Qt::Key_Escape);
  EXPECT_EQ(count(), before);
  type("7", Qt::Key_Return);
  EXPECT_EQ(count(), 7u);
  // Closes the editor only if Return has ended the typing; in the field it would be a letter. The
  // next press opens the editor again, because the field is needed once more.
  player.Key(Qt::Key_O);
  EXPECT_FALSE(game.slothEditor->isOpen) << "a hotkey again";
  player.Key(Qt::Key_O);
  type("8", Qt::Key_Return);
  // Return has taken the focus from the field, but Tab must go on from there and not from the
  // start of the page.
  player.Key(Qt::Key_Tab);
  EXPECT_EQ(player.view.activeFocusItem()->objectName(), "up0") << "beside the number";
}

TEST(Keys, ScrollLongMessages) {
  Experienced player;
  std::string lines;
  // Far more lines than fit into the window, so that there is something to scroll.
  for (int i = 0; i < 200; ++i) lines += "Reed number " + std::to_string(i) + "\n";
  player.game().windows.ShowScrollable(lines);
  // The message must be settled before the first picture, since a difference between pictures
  // counts as scrolling.
  player.Wait(0.2);
  const QImage top = player.view.grabWindow();
  player.Key(Qt::Key_End);
  const QImage bottom = player.view.grabWindow();
  EXPECT_NE(top, bottom);
  player.Key(Qt::Key_PageUp);
  EXPECT_NE(player.view.grabWindow(), bottom);
}

TEST(Keys, ScrollTheConsequencesOfBothRituals) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-12.txt");
  player.Click(MainTab(ritual));
  const auto depth = [&] {
    // Adds up the positions of the scrollable areas on the page, so the test needn't know which of
    // them belongs to which button.
    double sum = 0;
    for (const auto& column :
         Shown(player.Find("page"), [](const QQuickItem* item) { return item->inherits("QQuickFlickable"); }))
      sum += column->property("contentY").toDouble();
    return sum;
  };
  for (const char* const button : {"sacredRitual", "darkRitual"}) {
    player.Find(button)->forceActiveFocus(Qt::TabFocusReason);
    // Read anew for each button, because the first one leaves its column scrolled.
    const double before = depth();
    player.Key(Qt::Key_Down);
    EXPECT_GT(depth(), before) << button;
  }
}

// Assigns one thing of each kind to slot 1, with the pointer and Shift+1 in the desktop layout,
// and by taps in the mobile one.
TEST(Keys, EveryKindOfShortcutCanBeAssignedLong) {
  for (const bool mobile : {false, true}) {
    Experienced player(mobile);
    Main& game = player.game();
    const QString bread = "eat" + QString::number(RoutineId(RoutineKind::eatBread).Order);
    // The way is a row of clicks that leads to the thing; both are given by object name or by
    // visible text.
    const struct {
      ShortcutKind kind;
      std::vector<QString> way;
      QString thing;
    } things[] = {
        {ShortcutKind::sacredRitual, {MainTab(ritual)}, "sacredRitual"},
        {ShortcutKind::darkRitual, {MainTab(ritual)}, "darkRitual"},
        {ShortcutKind::instant, {MainTab(main)}, Text(InstantKind::sellWeed)},
        {ShortcutKind::loop, {MainTab(main)}, Text(LoopKind::rest)},
        {ShortcutKind::upgrade, {MainTab(main)}, Text(UpgradeKind::talk_fatherB)},
        {ShortcutKind::dungeon, {MainTab(main)}, Text(DungeonKind::edge_of_town)},
        {ShortcutKind::routine, {MainTab(routine), Tab(gluttony_routine)}, bread},
        {ShortcutKind::slothTemplate, {MainTab(routine), Tab(parent_sloth), Tab(sloth_action)}, "template1"},
        {ShortcutKind::ahaSlot, {MainTab(routine), Tab(parent_sloth), Tab(autoHabitAllocation)}, "plan0"},
        {ShortcutKind::partyTemplate, {MainTab(party), Tab(main_party)}, "template1"},
        {ShortcutKind::formation, {MainTab(main), "formation"}, "formation1"},
        {ShortcutKind::shortcutTemplate, {"shortcutTemplates"}, "1. Template 1"},
    };
    for (const auto& [kind, way, thing] : things) {
      SCOPED_TRACE(ShortcutKindId(kind).Name());
      if (kind == ShortcutKind::formation) {
        // The list of formations is reached from the battle, so there has to be one.
        game.dungeonProcessor->Enter(DungeonKind::edge_of_town);
        game.dungeonProcessor->OpenBattleCanvas();
      }
      if (mobile) {
        // By finger the slot comes first: it is told to wait for a shortcut, and only then does
        // the player go to look for the thing.
        player.Click("slot1");
        player.Click(Text(DomainSelectionWord::select_shortcut));
      }
      for (const QString& step : way) player.Click(step);
      player.Wait(0.1);
      if (!mobile) {
        player.Hover(thing);

        player.Key(Qt::Key_1, Qt::ShiftModifier);
      } else if (kind == ShortcutKind::shortcutTemplate) {
        // Templates of shortcuts have a button of their own for this, unlike the other things,
        // where a tap brings up the command.
        player.Click("assign1");
      } else {
        player.Click(thing);
        player.Click(Text(DomainSelectionWord::assign_shortcut));
      }
      // Index 0 is the slot of key 1. No kind occurs twice in the table, so a slot that still
      // holds the previous shortcut fails here.
      EXPECT_EQ(game.S.shortcutSave.currentShortcutIds[0].Kind, kind);
      game.formations->isOpen = false;  // or the next click would only close their list
      player.Wait(0.2);
    }
  }
}

// Habits can't be assigned to a shortcut.
TEST(Keys, ARowWithoutAShortcutDoesntOfferOne) {
  Experienced player(true);
  player.game().shortcuts->SelectMode(1);
  player.Open({MainTab(routine), Tab(sacredRitual_routine)});
  player.Click(Habit());
  // Shows that the tap has reached the habit. Without this the next expectation would also hold if
  // nothing had been tapped.
  EXPECT_TRUE(player.Sees("tooltip"));
  EXPECT_FALSE(player.Sees(Text(DomainSelectionWord::assign_shortcut)));
}
