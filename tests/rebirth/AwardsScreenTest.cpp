// The page of awards, and the overlay page of titles.

#include <gtest/gtest.h>

#include <QQuickItem>

#include "engine/StoredSettings.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/rebirth/Achievements.h"
#include "game/rebirth/Titles.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AchievementKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/TitleKind.h"
#include "support/window/Player.h"
#include "ui/rebirth/AwardsPage.h"

namespace {

// The object name of a claim button is "take" and the number of its kind. Awards and titles share
// this form, so a name is only clear together with the page that is open.
QString Take(int id) { return "take" + QString::number(id); }
QString Take(AchievementKind deed) { return Take(int(deed)); }
QString Take(TitleKind title) { return Take(int(title)); }

// A player with some awards and titles.
struct Veteran : Player {
  // The language has to be stored before the life starts, so that the first texts are already in
  // it. The numbers are chosen around the limits of the awards: rank 12 is enough for rank10 but
  // not for rank20, and three bronze chests are enough for bronzeNum1.
  explicit Veteran(bool mobile = false, LanguageKind language = LanguageKind::english)
      : Player(mobile ? QSize(1280, 661) : QSize(1280, 814)) {
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    game().S.max_rank = 12;
    game().S.max_habit_efficiency = 4;
    game().S.bronze_chest_opened_num = 3;
    for (const TitleKind each : {TitleKind::villager, TitleKind::lordOfTheCave})
      game().S.unlocked_title[each] = true;
    // The save was changed behind the game's back, so it needs a moment to notice the titles and
    // awards.
    Wait(0.3);
  }
  // Goes through both levels of tabs, so it works from whichever page is open.
  void OpenTitles() {
    Click(MainTab(ElementKind::party));
    Click(Tab(ElementKind::main_party));
    Click("titles");
  }
};

}  // namespace

TEST(AwardsScreen, GivesEachRewardOnce) {
  Veteran player;
  player.Click(MainTab(ElementKind::achievement));
  player.Picture("awards");
  // The Veteran sets no total of gained ranks, so this click must do nothing.
  player.Click(Take(AchievementKind::rankUpNum50));  // too early
  EXPECT_FALSE((*player.game().achievements)[AchievementKind::rankUpNum50].Cleared());
  // The heading of the cleared awards appears only once there is one.
  EXPECT_FALSE(player.Sees(Text(OtherKind::Cleared_Achievement)));
  player.Click(Take(AchievementKind::rank10));
  EXPECT_TRUE((*player.game().achievements)[AchievementKind::rank10].Cleared());
  // The page needs a moment to move the claimed award and to show rank20, which follows it.
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees(Take(AchievementKind::rank20)));
  EXPECT_TRUE(player.Sees(Text(OtherKind::Cleared_Achievement)));
  player.Hover(Take(AchievementKind::bronzeNum1));
  player.Picture("deeds-done");
  EXPECT_FALSE(AwardsPage(player.game()).Info({}));  // the page itself
}

TEST(TitlesScreen, ClosesWhenATitleIsChosen) {
  Veteran player;
  player.Click(MainTab(ElementKind::party));
  // The mark for new titles stays on the party page until the titles have been looked at, and must
  // be gone at the end.
  EXPECT_TRUE(player.Sees("newTitle"));
  player.Picture("party-new-title");
  player.OpenTitles();
  player.Hover(Take(TitleKind::lordOfTheCave));
  player.Picture("titles");
  player.Click(Take(TitleKind::lordOfTheCave));
  EXPECT_TRUE((*player.game().titles)[TitleKind::lordOfTheCave].IsCurrent());
  // Choosing closes the overlay without another click, so the buttons of the other titles must
  // have vanished as well.
  player.Wait(0.2);
  EXPECT_FALSE(player.Sees(Take(TitleKind::villager)));
  EXPECT_FALSE(player.Sees("newTitle"));
  // The button that opens the titles bears the name of the current one.
  EXPECT_EQ(player.Find("titles")->property("text"), "Lord of the Cave");
  player.Hover("titles");
  player.Picture("party-title");
}

TEST(TitlesScreen, IsHiddenUntilThereIsATitle) {
  // A plain player, since a Veteran has titles from the start. Seeing "effects" proves that the
  // right page is open, so the missing button can't come from a wrong tab.
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::main_party));
  EXPECT_TRUE(player.Sees("effects"));
  EXPECT_FALSE(player.Sees("titles"));
}

TEST(AwardsScreen, FitsInEveryLanguageLong) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool mobile : {false, true}) {
      // A new player for each of the six combinations, because language and layout are settled
      // when the life starts.
      Veteran player(mobile, language);
      player.Theme("dark", mobile);
      // Language and layout are part of the picture's name, so that the six runs don't overwrite
      // each other's pictures.
      const QString name = QString("-%1%2").arg(int(language)).arg(mobile ? "-phone" : "");
      player.Click(MainTab(ElementKind::achievement));
      player.Click(Take(AchievementKind::rank10));
      player.Wait(0.2);
      player.Picture("awards" + name);
      // CutOff lists the texts that don't fit, so an empty list is expected. Comparing with a list
      // makes a failure name them.
      EXPECT_EQ(player.CutOff(), QStringList());
      player.OpenTitles();
      player.Picture("titles" + name);
      EXPECT_EQ(player.CutOff(), QStringList());
      // Escape closes the overlay, and the party page below is checked on its own.
      player.Key(Qt::Key_Escape);
      player.Picture("party-title" + name);
      EXPECT_EQ(player.CutOff("party"), QStringList());
    }
  }
}
