/*
 * Plays the online parts of the game through its window, with clicks, keys and pasted text, and
 * reads the outcome from the screen. Fill types into a form and submits it, and ComesToSee draws
 * frames until a text appears or goes. The account tests talk to a local server, while the tour
 * through the editions uses scripted advertisements, the device's clock and tables put in by hand,
 * so that each page can be reached without a network.
 */
#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <QClipboard>
#include <QGuiApplication>
#include <QQuickItem>

#include "game/clock/TimeSources.h"
#include "game/Main.h"
#include "game/online/BackerList.h"
#include "game/pages/Pages.h"
#include "game/Process.h"
#include "game/start/MobileUI.h"
#include "game/start/SaveManager.h"
#include "kinds/generated/BackerTextKind.h"
#include "kinds/generated/CloudKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/RewardCodeTextKind.h"
#include "kinds/generated/RewardedVideoKind.h"
#include "support/AccountServer.h"
#include "support/BackersTable.h"
#include "support/OnlineFakes.h"
#include "support/window/Tour.h"
#include "ui/window/Window.h"

namespace {

QString Said(Word word) { return QString::fromStdString(Name(word)); }

// Replaces the texts of the form's fields, and submits with the Return key.
void Fill(Player& player, const QStringList& texts) {
  player.Click("field0");
  for (const QString& text : texts) {
    // Selecting everything makes the typing replace what the field holds. Return moves on to the
    // next field and submits from the last one, so the texts have to match the fields in number
    // and order.
    player.Key(Qt::Key_A, Qt::ControlModifier);
    player.Type(text);
    player.Key(Qt::Key_Return);
  }
}

// Draws frames until the text is seen, or with isSeen false until it is gone, and gives false when
// that takes too long.
bool ComesToSee(Player& player, const QString& text, bool isSeen = true) {
  const bool isInTime =
      RunUntil([&] { player.window->Frame(0.001); }, [&] { return player.Sees(text) == isSeen; });
  player.Look();
  return isInTime;
}

// Scrolls to the row first if necessary.
void ClickOnOtherPage(Player& player, const QString& name) {
  player.Click(MainTab(ElementKind::other));
  if (IsMobile(*player.process))
    player.Swipe(player.Middle(Text(OtherKind::Cloud_Save)), {0, -320});
  else
    player.Wheel(Text(OtherKind::Cloud_Save), -20);
  player.Click(name);
}

TEST(AccountScreens, ASaveCanBeUploadedAndLoadedElsewhere) {
  AccountServer server;
  const QString ann = "ann@example.org";
  {
    Player home;
    home.process->buildSettings.addresses = server.Addresses();
    home.StartLife();
    home.game().S.allTime = 3600;  // otherwise the introduction is shown again
    home.game().S.PlayerName = "Ann";
    home.Click(MainTab(ElementKind::other));
    home.Click(Text(OtherKind::Cloud_Save));
    EXPECT_TRUE(home.Find("field0")->hasActiveFocus());
    home.Click("switchForm");
    Fill(home, {ann, "first password"});
    ASSERT_TRUE(ComesToSee(home, "We've sent an email for verification."));
    EXPECT_FALSE(home.Find("field1")->property("displayText").toString().contains("first"));
    server.Verify(ann.toStdString());
    home.Click("switchForm");
    home.Click("confirm");  // what was typed is still there
    ASSERT_TRUE(ComesToSee(home, "Saved to the cloud."));

    // The title describes the save that was read last.
    home.game().S.PlayerName = "Ben";
    // The automatic save is now Ben's and the cloud's is Ann's, so the name on the screen tells
    // which of the two is described.
    home.game().saveManager->AutoSave();
    home.process->LoadScene(SceneKind::Start, {});
    home.Wait(0.3);
    home.Hover(Text(OtherKind::Load_from_online));
    // Nothing has been read from the cloud yet, so the button only has its general text.
    EXPECT_TRUE(home.Sees("Log in and load your cloud save."));
    home.Click(Text(OtherKind::Load_from_online));
    Fill(home, {ann, "first password"});
    ASSERT_TRUE(ComesToSee(home, "Ann"));  // whether she replaces Ben
    // Escape declines the replacement, yet the downloaded save has been read and stays described
    // at the online button.
    home.Key(Qt::Key_Escape);
    home.Hover(Text(OtherKind::Load_from_file));
    EXPECT_FALSE(home.Sees("Ann"));
    home.Hover(Text(OtherKind::Load_from_online));
    EXPECT_TRUE(home.Sees("Ann"));
    home.Picture("title-cloud");
  }
  Player away;
  away.process->buildSettings.addresses = server.Addresses();
  away.process->LoadScene(SceneKind::Start, {});
  away.Wait(0.3);
  away.Click(Text(OtherKind::Load_from_online));
  EXPECT_FALSE(away.Sees("switchForm"));
  Fill(away, {ann, "forgotten password"});
  ASSERT_TRUE(ComesToSee(away, "wrong"));
  away.Key(Qt::Key_Escape);

  away.Click("resetPassword");
  Fill(away, {ann});
  ASSERT_TRUE(ComesToSee(away, "An email has been sent"));
  server.SetPassword(ann.toStdString(), "second password");
  away.Wait(5.1);

  away.Click(Text(OtherKind::Load_from_online));
  Fill(away, {ann, "second password"});
  // No question comes up here, as this player has no save that could be lost: the form closes and
  // the game loads.
  ASSERT_TRUE(ComesToSee(away, "field0", false));
  away.Wait(3);
  EXPECT_EQ(away.game().S.PlayerName, "Ann");

  away.Key(Qt::Key_Return);    // leaves the cover page
  away.game().pages->Close();  // unread news
  away.Wait(0.2);
  ClickOnOtherPage(away, "Delete account");
  ASSERT_TRUE(away.Sees("field0"));
  Fill(away, {ann, "second password"});
  ASSERT_TRUE(ComesToSee(away, "field0", false));
  away.Click("Send verification email");
  Fill(away, {ann, "second password"});
  // The account is gone, so the email and password that have just deleted it are now called wrong.
  EXPECT_TRUE(ComesToSee(away, "wrong"));
}

TEST(AccountScreens, APastedPasswordArrivesAsItIs) {
  const AccountServer server;
  // Each of the 256 signs takes two UTF-16 units and four bytes in UTF-8, so the password has 512
  // units and 1024 bytes. If the field cut it short, the log-in would fail.
  const QString ann = "ann@example.org", password = QString("🧂").repeated(256);
  const nlohmann::json login{{"email", ann.toStdString()}, {"password", password.toStdString()}};
  ASSERT_EQ((WebCall{server.Url() + "/account/sign-up", "POST", login.dump()}.Make().status), 200);

  Player player;
  player.process->buildSettings.addresses = server.Addresses();
  player.process->LoadScene(SceneKind::Start, {});
  player.Wait(0.3);
  player.Click("verifyEmail");
  Fill(player, {ann});
  QGuiApplication::clipboard()->setText(password + '\n');  // with the end of its line
  player.Key(Qt::Key_V, Qt::ControlModifier);
  player.Key(Qt::Key_Return);
  // The address hasn't been verified, so the email is the sign that the password was accepted.
  EXPECT_TRUE(ComesToSee(player, "We've sent an email for verification."));
}

TEST(AccountScreens, AreHiddenWithoutAService) {
  Player player;
  for (const QString& name :
       {Text(OtherKind::Load_from_online), QString("verifyEmail"), QString("resetPassword")})
    EXPECT_FALSE(player.Sees(name)) << name.toStdString();
  player.StartLife();
  player.Click(MainTab(ElementKind::other));
  for (const QString& name :
       {Text(RewardCodeTextKind::textOnButton), Said(Word("deleteAccount")), Said(Word("online"))})
    EXPECT_FALSE(player.Sees(name)) << name.toStdString();
}

TEST(Windows, EscapeDoesNotConfirmOneThatCannotBeClosed) {
  Player player;
  player.StartLife();
  bool isConfirmed = false;
  // With closing disabled, Escape must not count as an answer, neither as a refusal nor as the
  // only choice left, while Return still confirms.
  player.game().windows.CreateDefault([&] { isConfirmed = true; }, "Sure?", "Yes").DisableClose();
  player.Look();
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(isConfirmed);
  player.Key(Qt::Key_Return);
  EXPECT_TRUE(isConfirmed);
}

// Answers at once from the device's clock, so that the reward codes, which need a time source,
// work without a network.
struct DeviceTime : IGetTime {
  Task<std::optional<GetTimeResult>> GetTimeTask() override {
    co_return GetTimeResult{DateTime::UtcNow(), "Test"};
  }
};

class OnlineScreens : public testing::TestWithParam<Edition> {};

TEST_P(OnlineScreens, CanBeReadAndUsed) {
  const Edition& edition = GetParam();
  Player player(edition.Size());
  // Keeps a picture of the page under the edition's name and expects no cut-off texts; joined,
  // they are named in the failure message.
  const auto look = [&](const QString& where) {
    player.Picture("online/" + where + "-" + QString::fromStdString(edition.Name()));
    EXPECT_EQ(player.CutOff().join(" | ").toStdString(), "") << where.toStdString();
  };
  auto* const ads = new ScriptedAds;
  Process& process = *player.process;
  process.platform.reset(ads);
  process.getTime = std::make_unique<DeviceTime>();
  process.buildSettings.platformKind = PlatformKind::android;
  // The account address isn't encrypted, so the sign-up below is refused on the spot. The address
  // for reward codes is there to make their button appear; the table itself is put into the save.
  process.buildSettings.addresses = {{"account", "http://not-secure.invalid"}, {"rewardCode", "unused"}};
  // The names try the layout: markup characters, a character outside the Latin script, 60 wide
  // letters, and rows that keep the defaults.
  process.backers = std::make_unique<BackerList>(BackersTable(1, {{.name = "<b>Pia</b> & Jo"},
                                                                  {.name = "楓"},
                                                                  {.name = std::string(60, 'W')},
                                                                  {},
                                                                  {.tier = "2"},
                                                                  {.tier = "1"}}));
  edition.Choose(player);
  process.LoadScene(SceneKind::Start, {});
  player.Wait(0.3);
  look("title");
  player.Click("resetPassword");
  look("reset");

  player.StartLife(edition.isPhone);
  player.Theme("dark", edition.isDark);
  Main& game = player.game();
  // Version 1 of the table lies in the save as if downloaded earlier. Its row has an empty first
  // cell, id 1, no beginning or ending, and pays 3 chests.
  game.S.cloudDataSave.product[CloudKind::rewardCode] = {
      1, "1,id,code,beginning,ending,rewardKind,rewardAmount\n,1,SPRING,,,bronzeChest,3"};
  player.Click(MainTab(ElementKind::other));
  player.Click(Text(OtherKind::Cloud_Save));
  player.Click("switchForm");
  Fill(player, {"ann@example.org", "password"});
  EXPECT_TRUE(player.Sees(Said(Word("connectionIsNotSecure"))));
  look("signup");
  player.Click("cancel");

  player.Click(Text(BackerTextKind::textOnButton));
  look("credits");
  player.Click("closeOverlayPage");

  ClickOnOtherPage(player, Said(Word("deleteAccount")));
  look("delete");
  player.Click("close");
  look("other");
  player.Click(Text(RewardCodeTextKind::textOnButton));
  player.Type("SPRING");
  look("code");
  player.Key(Qt::Key_Return);
  look("redeemed");
  player.Click("confirm");
  // A reference, so the same name gives 3 after the code and 4 after the video.
  const double& chests = game.S.value_PermanentResource_act[PermanentResourceKind::bronzeChest];
  EXPECT_EQ(chests, 3);

  player.Click(MainTab(ElementKind::shop_parent));
  player.Click(Tab(ElementKind::ads_shop));
  const QString chest = "goods" + QString::number(int(RewardedVideoKind::bronzeChest));
  player.Click(chest);
  if (edition.isPhone) player.Click(chest);  // the first tap only chooses
  player.Wait(0.1);
  // The listener is there once the game has asked for the video; the chest is paid when it reports
  // completion.
  ASSERT_TRUE(ads->listener);
  ads->listener->onComplete(true);
  player.Wait(0.3);
  EXPECT_EQ(chests, 4);
  look("videos");
}

// GoogleTest needs a different name for each value, and the edition's name provides it.
INSTANTIATE_TEST_SUITE_P(, OnlineScreens, testing::ValuesIn(Edition::All(true)),
                         [](const auto& each) { return each.param.Name(); });

}  // namespace
