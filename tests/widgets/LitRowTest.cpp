/*
 * Clicks rows in the shop and buttons among the habits, in both layouts, and checks whether they
 * light up. An item that is there must light its row and be dark again after a second; one that
 * has run out must not light it, nor may the first with the animation option off.
 */
#include <gtest/gtest.h>

#include <QQuickItem>

#include "game/Main.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"

// A row lights up for a moment when a click has done something, on whatever page it is.
TEST(LitRow, ShowsThatAClickDidSomething) {
  for (const bool isPhone : {false, true}) {
    SCOPED_TRACE(isPhone ? "phone" : "computer");
    Player player(isPhone ? QSize(1520, 784) : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/ninth-life.txt", isPhone);
    const auto isLit = [&](const QString& name) {
      // The named item need not have the light itself: the search goes up to the nearest ancestor
      // with a lit property, and the answer is false if there is none.
      const QQuickItem* item = player.Find(name);
      while (item && !item->property("lit").isValid()) item = item->parentItem();
      return item && item->property("lit").toBool();
    };
    const auto act = [&](const QString& name) {
      player.Click(name);
      // On the phone the click on the row selects it, and the first command then does the deed.
      if (isPhone) player.Click("command0");
    };
    Save& S = player.game().S;
    const QString chest = "goods" + QString::number(int(PermanentResourceKind::bronzeChest));
    const QString tea = "goods" + QString::number(int(PermanentResourceKind::habitPowerUp));
    S.value_PermanentResource_act[PermanentResourceKind::bronzeChest] = 9;
    S.value_PermanentResource_act[PermanentResourceKind::habitPowerUp] = 0;
    player.Click(MainTab(ElementKind::shop_parent));
    player.Click(Tab(ElementKind::consumeItem_shop));
    act(chest);
    EXPECT_TRUE(isLit(chest));
    player.Picture(isPhone ? "lit-phone" : "lit");
    player.Wait(1);
    EXPECT_FALSE(isLit(chest));
    act(tea);  // there is none
    EXPECT_FALSE(isLit(tea));

    // The chest has gone dark above, so light found after the next click could only come from that
    // click.
    S.options_isOn[OptionId(OptionKind::animation).Order] = false;
    act(chest);
    EXPECT_FALSE(isLit(chest));
    S.options_isOn[OptionId(OptionKind::animation).Order] = true;

    player.Click(MainTab(ElementKind::routine));
    const QString habit = "habit" + QString::number(int(RoutineKind::basicSacredRitual1));
    player.Click(habit + "-");
    // These buttons act directly in both layouts, so no command follows.
    player.Click(habit + "+");
    EXPECT_TRUE(isLit(habit + "+"));
  }
}
