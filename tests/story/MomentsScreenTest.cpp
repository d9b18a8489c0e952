/*
 * Plays the game in a window, once in each of two layouts, and checks how a moment appears in the
 * tooltip item: what its figures read, how long it stays, and that it takes neither clicks nor the
 * keyboard focus. A moment comes either from Open(), which uses a chest by clicks, or straight
 * from moments.Show(). The figures are read back from the tooltip's property, so the player must
 * wait for the screen to catch up before each reading.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "game/Main.h"
#include "game/settings/LowCpuMode.h"
#include "game/story/TutorialContainer.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "support/Folders.h"
#include "support/window/Player.h"
#include "ui/window/SceneView.h"

namespace {

// Before a shelf of chests, in both layouts.
struct MomentsOnScreen : testing::TestWithParam<bool> {
  // The parameter chooses window size and layout together, and true is the phone. The chests are
  // set after loading, so their number doesn't depend on the save.
  MomentsOnScreen() : player(GetParam() ? QSize(1520, 784) : QSize(1280, 814)) {
    player.Load(SourceFolder() / "tests/saves/ninth-life.txt", GetParam());
    Chests() = 50;
    player.Click(MainTab(ElementKind::shop_parent));
    player.Click(Tab(ElementKind::consumeItem_shop));
  }
  double& Chests() { return player.game().S.value_PermanentResource_act[PermanentResourceKind::bronzeChest]; }
  void Open() {
    player.Click("goods" + QString::number(int(PermanentResourceKind::bronzeChest)));
    // On the phone, the first click only selects the goods.
    if (GetParam()) player.Click("command0");
  }
  // Needs a tooltip to exist, which is why IsShown() asks Sees() first.
  Tip Shown() { return player.Find("tooltip")->property("about").value<Tip>(); }
  bool IsShown() { return player.Sees("tooltip") && Shown().passing; }
  // Without figures, this is an empty string.
  QString Figure() { return Shown().figures.value(0).toMap()["value"].toString(); }

  Player player;
};

}  // namespace

TEST_P(MomentsOnScreen, AChestShowsWhatItHeld) {
  Open();
  player.Wait(0.1);
  ASSERT_TRUE(Shown().passing);
  const QString early = Figure();
  player.Wait(0.8);
  EXPECT_NE(Figure(), early);
  player.Picture(GetParam() ? "moment-chest-phone" : "moment-chest");
  // By now 2.1 seconds have passed since the click, and the moment has ended by itself.
  player.Wait(1.2);
  EXPECT_FALSE(IsShown());
}

// A stock stands there as in its column, where 0.96 ink is none.
TEST_P(MomentsOnScreen, ResourcesAreRoundedDown) {
  const ResourceId ink(ResourceKind::inspiration);
  // Rounding to the nearest number would show 1 → 5.
  player.game().tutorials->moments.Show({OtherId(OtherKind::Sacred_Ritual), {{ink, 0.96, 4.96}}});
  player.Wait(1);
  EXPECT_EQ(Figure(), "0 → 4");
}

// Slime is also a resource.
TEST_P(MomentsOnScreen, ResearchIsCalledThat) {
  player.game().tutorials->moments.Show(
      {DungeonId(DungeonKind::A1Dungeon1), {{AllyId(AllyKind::slime), 0, 10}}});
  player.Wait(1);
  EXPECT_EQ(Shown().figures.value(0).toMap()["name"].toString(), "Slime research");
}

// A tap on it selects the row below.
TEST_P(MomentsOnScreen, TakeNoClicks) {
  Open();
  const QQuickItem* const tip = player.Find("tooltip");
  const QPoint middle = tip->mapToScene({tip->width() / 2, tip->height() / 2}).toPoint();
  player.Wait(0.5);
  ASSERT_TRUE(IsShown());
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, middle);
  player.Look();
  EXPECT_FALSE(IsShown());
  // Only the chest from Open() is gone from the 50. The tap hasn't used another one.
  EXPECT_EQ(Chests(), 49);
  EXPECT_EQ(player.Sees("commands"), GetParam());

  // Nor the keyboard focus
  const QQuickItem* const focus = player.view.activeFocusItem();
  Open();
  EXPECT_TRUE(IsShown());
  EXPECT_EQ(player.view.activeFocusItem(), focus);
}

TEST_P(MomentsOnScreen, NothingMovesWithoutAnimations) {
  player.game().S.options_isOn[OptionId(OptionKind::animation).Order] = false;
  Open();
  // Without counting, the first figure is already the last one.
  const QString first = Figure();
  player.Wait(1);
  EXPECT_EQ(Figure(), first);
}

TEST_P(MomentsOnScreen, NoneIsMadeUpForAfterLowCpuMode) {
  player.game().lowCpuMode->StartMode();
  player.Wait(0.1);
  player.game().tutorials->moments.Show({PermanentResourceId(PermanentResourceKind::bronzeChest)});
  // This is longer than a moment lasts, so leaving the mode must not bring it back.
  player.Wait(2.1);
  player.game().lowCpuMode->ExitMode();
  player.Wait(0.1);
  EXPECT_FALSE(IsShown());
}

INSTANTIATE_TEST_SUITE_P(, MomentsOnScreen, testing::Bool(),
                         [](const auto& test) { return test.param ? "Phone" : "Computer"; });
