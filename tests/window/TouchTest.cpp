// The phone layout with touch events, which differ from the mouse: no buttons, no hovering, and they scroll
// lists.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>

#include "game/allies/Allies.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Party.h"
#include "game/party/PartyScreenInfo.h"
#include "game/settings/LowCpuMode.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "support/window/Tour.h"
#include "ui/window/Window.h"

namespace {

// Plays the English phone layout with a simulated finger and checks what taps, long presses and
// swipes do to the selection, the tooltip, the strip of commands and the pins. Each test gets its
// own tour, opens a page with it, touches items by object name or shown text, and then reads the
// scene or the state of the game. A selection outlasts the touch that made it, so most tests end
// it with a tap on the page title before the next step.
class Touch : public testing::Test {
 protected:
  // Scrolls the page until the row can be tapped.
  void SwipeTo(const QString& row) {
    // Taken once and from the page, because the row itself may not be in sight yet and moves with
    // every swipe.
    const QPoint middle = player.Middle("page");
    // The row's middle is asked for only once the row is seen. It must lie at least 40 above the
    // lower edge: in a view 800 high, a row at 770 is swiped on until it is at 760 or higher.
    for (int swipes = 0; !player.Sees(row) || player.Middle(row).y() > player.view.height() - 40; ++swipes) {
      // Gives up after twenty swipes. The assertion leaves only this helper, so the calling test
      // still runs on.
      ASSERT_LT(swipes, 20);
      player.Swipe(middle, {0, -80});
      EXPECT_FALSE(player.Sees("commands")) << "a swipe chooses nothing";
    }
  }

  // Must stay above the two references, which are bound to it in the order of declaration.
  Tour tour{{LanguageKind::english, true}};
  Player& player = tour.player;
  Main& game = player.game();
};

}  // namespace

TEST_F(Touch, TheFirstTapSelectsTheSecondExecutesAndALongOnePins) {
  const QString work = Text(LoopKind::pray);
  player.Tap(work);
  EXPECT_TRUE(player.Sees("commands"));
  EXPECT_THAT(game.S.pinSave.PinnedIds, testing::IsEmpty());
  player.Tap("pageTitle");
  EXPECT_FALSE(player.Sees("commands"));

  // Held long enough, the touch pins the row instead of selecting it, so no commands may appear
  // afterwards.
  player.Tap(work, 1000);
  EXPECT_THAT(game.S.pinSave.PinnedIds, testing::ElementsAre("LoopKind.pray"));
  EXPECT_FALSE(player.Sees("commands"));

  player.Wait(0.1);
  // A swipe over no distance is a tap at a fixed point. Both taps land on the same spot, whatever
  // selecting the row does to the layout: the first selects, the second starts the loop.
  const QPoint row = player.Middle(work);
  player.Swipe(row, {});
  player.Swipe(row, {});
  player.Wait(0.1);
  EXPECT_EQ(player.Find("running")->property("text"), work);
}

TEST_F(Touch, ASecondTapOnABlockedRowSaysWhyItIs) {
  const std::string notEnough = Sentence(DomainSentence::Resource_Lack_Announce);
  // Builds object names from a prefix and the number of the kind, so a kind with the value 3 gives
  // "friend3".
  const auto numbered = [](const char* name, auto kind) { return name + QString::number(int(kind)); };
  const auto openGear = [&] { player.Tap(numbered("mode", PartyScreenInfo::equipment)); };
  // The next two lines create the blocks the table expects: nothing to pay with in the ruby shop,
  // and a sword that the party already uses.
  game.S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] = 0;
  game.equipments->party.Add(EquipmentId(EquipmentKind::woodenSword).Order);
  const struct {
    ElementKind page;
    QString row;
    std::string reason;
    // Runs after the page is open. Only the gear case needs it, to switch the party page from
    // allies to equipment.
    std::function<void()> prepare = [] {};
  } cases[] = {
      {ElementKind::main_party, numbered("friend", AllyKind::slime),
       (*game.allies)[AllyKind::slime]->ConditionDetail()},
      {ElementKind::main_party, numbered("gear", EquipmentKind::woodenSword), Name(Word("inUse")), openGear},
      {ElementKind::ruby_shop, numbered("goods", RubyItemKind::expAmountUp), notEnough},
      {ElementKind::consumeItem_shop, numbered("goods", PermanentResourceKind::expAmountUp),
       Name(Word("noneLeft"))},
  };
  for (const auto& each : cases) {
    tour.Open(each.page);
    each.prepare();
    player.Wait(0.5);
    SwipeTo(each.row);
    player.Tap(each.row);
    player.Wait(0.5);
    // Counted after the first tap, so only what the second tap adds is measured.
    const size_t notes = game.log->Lines().size();
    player.Tap(each.row);
    // Must hold before the last line is compared, else that line could be an older one with the
    // same words.
    ASSERT_EQ(game.log->Lines().size(), notes + 1) << each.row.toStdString();
    EXPECT_EQ(game.log->Lines().back(), each.reason) << each.row.toStdString();
    player.Tap("pageTitle");
  }
}

// What is only looked at has no command that a second tap could execute.
TEST_F(Touch, ASecondTapOrATapElsewhereEndsTheSelection) {
  const QString experience = Text(ResourceKind::exp);
  player.Tap(experience);
  player.Wait(0.1);
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Tap(experience);
  player.Wait(0.1);
  EXPECT_FALSE(player.Sees("tooltip"));
  player.Tap(experience);
  player.Wait(0.1);
  // Tapping the tooltip away also ends the selection. Otherwise the next tap on the row would
  // count as the second one and leave nothing shown.
  player.Tap("tooltip");
  player.Tap(experience);
  player.Wait(0.1);
  EXPECT_TRUE(player.Sees("tooltip")) << "selected anew";

  // One tap stays on the page and the other leaves it. Each round returns to the main tab first,
  // since the row is found only there.
  for (const QString& elsewhere : {QString("pageTitle"), MainTab(ElementKind::party)}) {
    player.Tap(MainTab(ElementKind::main));
    player.Tap(Text(LoopKind::pray));
    EXPECT_TRUE(player.Sees("commands"));
    player.Tap(elsewhere);
    EXPECT_FALSE(player.Sees("commands")) << elsewhere.toStdString();
  }
  player.Tap(MainTab(ElementKind::main));
  player.Tap(Text(LoopKind::pray));
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.Sees("commands"));
}

// If its tooltip is tapped away, commands stay only with the mark on what they are about.
TEST_F(Touch, WhatIsSelectedIsMarked) {
  // Counts the marked frames shown within an item. The class name is compared by its beginning
  // because QML appends a generated suffix to the names of its types.
  const auto marks = [&](const QString& in) {
    return Shown(player.Find(in),
                 [](const QQuickItem* item) {
                   return item->property("selected").toBool() &&
                          QByteArray(item->metaObject()->className()).startsWith("RowFrame");
                 })
        .size();
  };
  tour.Open(ElementKind::first_equipment);
  for (const char* const thing : {"putIn", "goldInside"}) {
    player.Tap(thing);
    player.Wait(0.1);
    // One mark in the thing and one in the whole canvas together mean that nothing else is marked.
    EXPECT_EQ(marks(thing), 1u) << thing;
    EXPECT_EQ(marks("canvas"), 1u) << thing;
    player.Tap("tooltip");
    // The truth value serves as the expected count: one mark if the commands are still there, none
    // if they went with the tooltip.
    EXPECT_EQ(marks(thing), player.Sees("commands")) << thing;
    player.Tap("pageTitle");
    EXPECT_EQ(marks("canvas"), 0u) << thing;
  }
}

// Else the second tap would hit a command.
TEST_F(Touch, TheStripOfCommandsNeverCoversTheSelectedRow) {
  // Takes only rows that can be chosen and that end more than 10 above the lower edge of the
  // window.
  const auto rowsInSight = [&] {
    return Shown(player.view.contentItem(), [&](const QQuickItem* item) {
      return item->property("striped").isValid() && item->isEnabled() && !item->property("locked").toBool() &&
             item->mapToScene({0, item->height()}).y() < player.view.height() - 10;
    });
  };
  for (const ElementKind page : {ElementKind::main, ElementKind::first_equipment}) {
    tour.Open(page);
    const std::vector<QPointer<QQuickItem>> rows = rowsInSight();
    // Gives the scene position of the upper edge, not a size, so the maximum is the row furthest
    // down.
    const auto height = [](const QPointer<QQuickItem>& row) { return row->mapToScene({}).y(); };
    const QPointer<QQuickItem> lowest = *std::ranges::max_element(rows, {}, height);
    player.window->view.ForgetPresses();
    player.Swipe(lowest->mapToScene({60, lowest->height() / 2}).toPoint(), {});
    ASSERT_TRUE(player.Sees("commands")) << int(page);
    // The guarded pointer turns null if selecting has rebuilt the row, so it is tested before it
    // is used.
    ASSERT_TRUE(lowest && lowest->property("selected").toBool()) << int(page);
    const QQuickItem* const strip = player.Find("commands");
    // Scene positions grow downwards: if the strip begins at 700, the row has to end at 700 or
    // above.
    EXPECT_LE(lowest->mapToScene({0, lowest->height()}).y(), strip->mapToScene({}).y()) << int(page);
    player.Tap("pageTitle");
  }
}

TEST_F(Touch, ANumberIsExplainedBeforeItIsTyped) {
  tour.Open(ElementKind::gluttony_routine);
  const auto isField = [](const QQuickItem* item) {
    return item->inherits("QQuickTextField") && item->objectName().startsWith("eat");
  };
  // Keeps the name rather than the item, so every later step looks the field up afresh.
  const QString field = Shown(player.view.contentItem(), isField).at(0)->objectName();
  player.Tap(field);
  EXPECT_TRUE(player.Sees(Text(Word("amountKept"))));
  // The first tap only explains the number. Focus, and with it typing, comes with the second.
  EXPECT_FALSE(player.Find(field)->hasActiveFocus());
  player.Tap(field);
  EXPECT_TRUE(player.Find(field)->hasActiveFocus());
  player.Type("7");
  player.Key(Qt::Key_Return);
  EXPECT_EQ(player.Find(field)->property("text"), "7");
}

TEST_F(Touch, TheTooltipNeverCoversTheSelectedRow) {
  tour.Open(ElementKind::gluttony_routine);
  // Tries eight heights, from 290 to 605 in steps of 45, whatever lies there.
  for (int y = 290; y < 640; y += 45) {
    const QPoint at(player.view.width() / 2, y);
    player.Swipe(at, {});
    const QQuickItem* const tip = player.Find("tooltip");
    ASSERT_TRUE(tip);
    // The point is converted first, because an item tests containment in its own coordinates.
    EXPECT_FALSE(tip->contains(tip->mapFromScene(at))) << y;
    player.Tap("pageTitle");
  }
}

TEST_F(Touch, AFullPartyLeavesRoomForAlliesAndEquipment) {
  // The party must start full, so that removing one member leaves exactly the one place the wolf
  // needs.
  ASSERT_EQ(std::ssize(game.party->Members()), game.party->MaxAllyNum());
  game.party->RemoveAt(1);
  tour.Open(ElementKind::main_party);
  const QString wolf = "friend" + QString::number(AllyId(AllyKind::wolf).Order);
  SwipeTo(wolf);
  player.Tap(wolf);
  player.Tap("command0");
  EXPECT_TRUE(game.party->Contains(AllyKind::wolf));

  player.Tap("pageTitle");
  player.Wait(5);
  player.Tap("mode" + QString::number(int(PartyScreenInfo::equipment)));
  player.Wait(0.1);
  const EquipmentId sword = EquipmentKind::woodenSword;
  SwipeTo("gear" + QString::number(sword.Order));
  player.Tap("gear" + QString::number(sword.Order));
  player.Tap(Text(OtherKind::Equip));
  EXPECT_THAT(game.S.currentPartyEquipments, testing::Contains(sword.Order));
}

TEST_F(Touch, ALongPressEndsLowCpuMode) {
  game.lowCpuMode->StartMode();
  player.Wait(0.1);
  // A short tap on the cover must leave the mode on. Only the longer press below ends it.
  player.Tap("lowCpuCover");
  EXPECT_TRUE(game.lowCpuMode->IsOn());
  player.Tap("lowCpuCover", 700);
  EXPECT_FALSE(game.lowCpuMode->IsOn());
}
