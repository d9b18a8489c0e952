/*
 * Checks the tables that the game downloads, which hold reward codes and supporters, and the
 * videos that pay rewards on phones. A table comes from an AccountServer or from a Publisher with
 * a fixed answer, and Restart repeats the download with the same save. The table is kept in the
 * save with its version, so that a later start can do without the server. Phone puts in
 * ScriptedAds, whose listener the tests call themselves to report that a video has started, ended
 * or failed.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Web.h"
#include "game/equipment/DrawUniqueEquipment.h"
#include "game/online/BackerList.h"
#include "game/online/CloudData.h"
#include "game/online/RewardCodes.h"
#include "game/pages/Elements.h"
#include "game/pages/ReadElement.h"
#include "game/save/SaveString.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/RewardedAds.h"
#include "game/start/SaveManager.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/CloudKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/RewardedVideoKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/AccountServer.h"
#include "support/BackersTable.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "support/OnlineFakes.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Answers every request with one text; without one it is offline.
struct Publisher : IHttpSender {
  std::optional<std::string> text;
  int requests = 0;
  Task<std::string> Send(HttpRequest) override {
    ++requests;
    if (!text) throw HttpFailure(0, "offline");
    co_return *text;
  }
};

// Restarts the program with the same save, before any download.
void Restart(Game& game) {
  // The new container knows of no download. It has to be in place before the services start,
  // because they work with it, while the save in the running game stays as it is.
  game.process->cloudData = std::make_unique<CloudDataContainer>(*game.process);
  game.process->StartServices(game.loop.tasks);
}

// Only the named table gets an address, so the Publisher's one text can't be taken for another
// table. Without a text the download fails.
void RestartWith(Game& game, const char* table, std::optional<std::string> text) {
  auto publisher = std::make_unique<Publisher>();
  publisher->text = std::move(text);
  game.process->web = std::move(publisher);
  game.process->buildSettings.addresses = {{table, "https://tables.invalid"}};
  Restart(game);
}

void Download(Game& game, const AccountServer& server, CloudId table) {
  game.process->buildSettings.addresses = server.Addresses();
  Restart(game);
  ASSERT_TRUE(
      RunUntil([&] { game.Play(0.001); }, [&] { return game.process->cloudData->HasDownloaded(table); }));
}

double Chests(Game& game) { return game->S.value_PermanentResource_act[PermanentResourceKind::bronzeChest]; }

TEST(CloudTables, WithoutAddressesNothingIsRequested) {
  Game game;
  auto* publisher = new Publisher;
  game.process->web.reset(publisher);
  game.process->StartServices(game.loop.tasks);
  game.Play(1);
  EXPECT_EQ(publisher->requests, 0);
  EXPECT_FALSE(OffersRewardCodes(*game));
  EXPECT_FALSE(game.process->buildSettings.OffersCloudSave());
  EXPECT_EQ(game.process->backers->GetBackerNames(3).size(), 1u);
}

TEST(CloudTables, TheNewestVersionIsUsedAndStoredInTheSave) {
  struct Start {
    std::optional<std::string> published;
    std::string used;
  };
  // The steps build on one another, as the save is kept between them. Version 5 is taken and then
  // stays when offline, against version 4 and against a text that isn't a table. Another version 5
  // replaces it, and version 6 follows with its invalid byte turned into U+FFFD. Spaces around the
  // number are allowed.
  const Start starts[] = {{" 5 ,first", " 5 ,first"}, {std::nullopt, " 5 ,first"}, {"4,older", " 5 ,first"},
                          {"<html>", " 5 ,first"},    {"5,same", "5,same"},        {"6,\xff", "6,\uFFFD"}};
  Game game;
  for (const Start& start : starts) {
    RestartWith(game, "rewardCode", start.published);
    EXPECT_EQ(game.process->cloudData->TryGet(CloudKind::rewardCode, game->S.cloudDataSave).value().Text,
              start.used);
    game.Reload();
    SaveDocuments read;
    // Writing the save as text and reading it back shows that the table is really stored and not
    // just held in memory. An empty return means no error.
    ASSERT_EQ(FromSaveString(ToSaveString(game->SR, game->S), read), "");
    EXPECT_EQ(read.save->cloudDataSave.product[CloudKind::rewardCode].text, start.used);
  }
}

// The first cell is the table's version and shares its line with the column names, so the rows
// start with an empty cell.
const std::string CodeHeader = "1,id,code,beginning,ending,rewardKind,rewardAmount\n";

TEST(RewardCodes, APublishedCodePaysOnce) {
  AccountServer server;
  server.Publish("rewardCode", CodeHeader + ",1,SPRING,,,bronzeChest,3\n");
  Game game;
  game.Play(1);
  Download(game, server, CloudKind::rewardCode);
  const auto enter = [&](const std::string& typed) {
    OpenRewardCodeInput(*game);
    game->windows.Confirm(game->windows.Open().back().id, typed);
    return game->windows.Open().back().explainText;
  };
  EXPECT_THAT(enter("<b>"), HasSubstr("\"<\u2060b>\" is not a valid code."));
  EXPECT_THAT(enter("SPRING"), HasSubstr("Code \"SPRING\" redeemed.\n"));
  EXPECT_EQ(Chests(game), 3);

  game.Reload();
  server.Kill();
  Restart(game);  // from here on the table is the saved one
  EXPECT_EQ(ClaimRewardCode(*game, "SPRING").Kind, ClaimResultKind::ClaimedAlready);
  // The reset must not forget the claim, or the code would pay a second time.
  game->saveManager->DeepAscend();
  game.Play(0.1);
  EXPECT_EQ(ClaimRewardCode(*game, "SPRING").Kind, ClaimResultKind::ClaimedAlready);
  EXPECT_EQ(Chests(game), 3);
}

TEST(RewardCodes, AnInvalidRowDoesntAffectTheOthers) {
  Game game;  // on 1 March 2026
  game.Play(1);
  // The three chests come one each from today, vague and twice. The code twice stands in rows 9
  // and 7, and its single chest shows that row 7 is used and not the 100 of row 9. An ending is
  // the first day that no longer counts, so over has expired on 1 March while today still runs.
  // Dates that can't be read set no limit, as vague shows. The ids 0 and 36 are refused.
  RestartWith(game, "rewardCode",
              CodeHeader +
                  ",9,twice,,,bronzeChest,100\n"
                  ",1,today,2026-03-01,2026-03-02,bronzeChest,1\n"
                  ",2,tomorrow,2026-03-02,,bronzeChest,100\n"
                  ",3,over,,2026-03-01,bronzeChest,100\n"
                  ",4,vague,2099-1-1,soon,bronzeChest,1\n"
                  ",5,fraction,,,bronzeChest,1.5\n"
                  ",6,unknown,,,gold,1\n"
                  ",7,twice,,,bronzeChest,1\n"
                  ",8,short\n"
                  ",10,nowhere,,,5000,1\n"
                  ",0,zero,,,bronzeChest,100\n"
                  ",36,beyond,,,bronzeChest,100\n");
  using enum ClaimResultKind;
  // The order matters: twice succeeds at the first claim and is refused at the second. Case and
  // spaces count, so "Today" and "today " are wrong.
  const std::pair<const char*, ClaimResultKind> claims[] = {
      {"Today", WrongCode},  {"today ", WrongCode},     {"today", Success},      {"tomorrow", NotStarted},
      {"over", Expired},     {"vague", Success},        {"fraction", WrongCode}, {"unknown", WrongCode},
      {"twice", Success},    {"twice", ClaimedAlready}, {"short", WrongCode},    {"zero", WrongCode},
      {"beyond", WrongCode}, {"nowhere", WrongCode}};
  for (const auto& [code, kind] : claims) EXPECT_EQ(ClaimRewardCode(*game, code).Kind, kind) << code;
  EXPECT_EQ(Chests(game), 3);
}

TEST(RewardCodes, NeedATimeServer) {
  Game game;
  game.isOnline = false;
  game.Reload();
  game.Play(1);
  const size_t windows = game->windows.Open().size();
  OpenRewardCodeInput(*game);
  EXPECT_EQ(game->windows.Open().size(), windows);
}

TEST(Supporters, APublishedTableAddsAStepAndAnEquipmentName) {
  AccountServer server;
  server.Publish("backers", BackersTable(2, {{.step = "backer7",
                                              .effect = "Habit Efficiency:2\nhabitefficiency",
                                              .stepName = "Pia's bench",
                                              .equipmentName = "Pia's shawl"}}));
  Game game;
  Download(game, server, CloudKind::backers);
  // The built-in list gets version 1, so the downloaded version 2 replaces it at the Reload.
  game.process->backers = std::make_unique<BackerList>(BackersTable(1, {{}}));
  game.Reload();
  EXPECT_EQ(game->upgradeActions->Get(UpgradeKind::backer8), nullptr);
  UpgradeAction* step = game->upgradeActions->Get(UpgradeKind::backer7);
  ASSERT_NE(step, nullptr);
  EXPECT_EQ(step->Name(), "Pia's bench");
  game.Play(1);
  EXPECT_FALSE(step->IsActive());
  // The step waits for this other upgrade. The count is written directly into the save's data, so
  // the flag has to make the game look at its steps again.
  game->SR.clearNum_upgrade[UpgradeKind::timeBentOldMan] = 1;
  game->isDirty_upgradeAction = true;
  game.Play(1);
  ASSERT_TRUE(step->IsActive());
  step->OnClick();
  game.Reload();
  EXPECT_DOUBLE_EQ((*game->effectDealings)[EffectDealingSummaryKind::patronBonus].GetValue(
                       EffectKind::Single(SingleEffectKind::habit_effi), StatsType::Multiplicative),
                   1.06);

  // Each draw has a chance of a third, until the name is taken.
  int shawls = 0;
  // The chance of 30 draws without a shawl is (2/3) to the power of 30, about 5 in a million.
  // Exactly 1 also means that the name isn't given out twice.
  for (int i = 0; i < 30; ++i)
    shawls += DrawUniqueEquipment(*game, UniqueEquipmentDraw::Common).name.ends_with("Pia's shawl");
  EXPECT_EQ(shawls, 1);
}

// The list is returned after its Game is gone, so SetUp has to leave it with everything that it
// needs.
BackerList ListOf(const std::string& builtIn, std::optional<std::string> published = std::nullopt) {
  Game game;
  RestartWith(game, "backers", std::move(published));
  BackerList list(builtIn);
  list.SetUp(*game.process->cloudData, game->S.cloudDataSave);
  return list;
}

TEST(Supporters, APublishedTableMustBeNewerAndValid) {
  // Unlike the stored tables above, an equal version doesn't win: 10 against 10 keeps the old
  // list. One bad row turns down the whole table. In the last case the name is cut after 40
  // characters, 10 for the tag and 30 of the 99 letters, without counting the word joiner.
  const std::pair<std::string, std::string> cases[] = {
      {BackersTable(11, {{.name = "New"}}), "New"},
      {BackersTable(10, {{.name = "New"}}), "Old"},
      {BackersTable(11, {}), "Old"},
      {BackersTable(11, {{.name = "New"}, {.tier = ""}}), "Old"},
      {BackersTable(11, {{.name = "New", .effect = "Max Seeds:4"}}), "Old"},
      {BackersTable(11, {{.name = "New", .effect = "Max Seeds\n"}}), "Old"},
      {BackersTable(11, {{.name = "New"}}) + ",2,Short,3\n", "Old"},
      {BackersTable(11, {{.name = "<size=900>" + std::string(99, 'x')}}),
       "<\u2060size=900>" + std::string(30, 'x') + "…"}};
  for (const auto& [published, name] : cases)
    EXPECT_THAT(ListOf(BackersTable(10, {{.name = "Old"}}), published).GetBackerNames(3), ElementsAre(name))
        << published;
}

TEST(Supporters, TheRewardsDependOnTierAndSubscription) {
  const BackerList list = ListOf(
      BackersTable(1, {{.name = "Lapsed", .subscribed = "true", .step = "backer1", .equipmentName = "no"},
                       {.name = "Eternal",
                        .subscribed = "",
                        .eternal = "TRUE",
                        .step = "backer2",
                        .effect = "All stats",
                        .equipmentName = "a"},
                       {.name = "Running", .step = "backer2", .effect = "All stats"},
                       {.tier = "2", .step = "backer3", .equipmentName = "b"},
                       {.tier = "1", .equipmentName = "no"},
                       {.tier = "0", .step = "backer4", .effect = "All stats", .equipmentName = "c"},
                       {.name = "Nameless", .step = "backer5", .stepName = ""}}));
  EXPECT_THAT(list.GetUniqueEquipmentNames(), ElementsAre("a", "b", "c"));
  for (const UpgradeKind closed : {UpgradeKind::backer1, UpgradeKind::backer3, UpgradeKind::backer5})
    EXPECT_EQ(list.TryGetUpgradeSetting(closed), nullptr);
  // Two rows share backer2, and the step exists without effects although both name one. In backer4
  // the same effect text does count.
  EXPECT_TRUE(list.TryGetUpgradeSetting(UpgradeKind::backer2)->Effects.Empty());
  EXPECT_FALSE(list.TryGetUpgradeSetting(UpgradeKind::backer4)->Effects.Empty());
  // Running subscriptions come first, then the eternal one, then the lapsed one, which isn't the
  // order of the table. Three names share a line, at 0, 33 and 66 percent of its width.
  EXPECT_THAT(list.Credits(),
              HasSubstr(" - Running<indent=33%> - Nameless<indent=66%> - Eternal<indent=0%>\n - Lapsed"));
}

TEST(Supporters, AnInvalidShippedTableIsAContentError) {
  const TemporaryFolder data;
  Process process({ShippedContent(), data.path, {}});
  // A published table with such a tier would be passed over in favour of the shipped one; here
  // there is nothing to fall back on, so the error is reported.
  process.backers = std::make_unique<BackerList>(BackersTable(1, {{.tier = "gold"}}));
  EXPECT_THAT(process.ReadContent().errors, ElementsAre("Backers.csv: Can't parse tier."));
}

struct Phone : Game {
  // The platform is replaced before the Reload, so that the new game is built with the scripted
  // one. Finishing the windows that open at the start leaves WindowTexts with those of the videos.
  Phone() {
    process->buildSettings.platformKind = PlatformKind::android;
    process->platform.reset(ads = new ScriptedAds);
    Reload();
    Play(1);
    while (!main->windows.Open().empty()) main->windows.Finish(main->windows.Open().back().id);
  }
  void Watch(RewardedVideoId kind) {
    main->rewardedAds->Watch(kind);
    Play(0.1);
  }
  float Cooldown(RewardedVideoId kind) { return main->rewardedAds->Get(kind)->RemainTime(); }
  std::vector<std::string> WindowTexts() {
    std::vector<std::string> texts;
    for (const auto& window : main->windows.Open()) texts.push_back(window.explainText);
    return texts;
  }
  ScriptedAds* ads = nullptr;
};

TEST(RewardedVideos, PayOnceAndCoolDownAlsoWhileAway) {
  constexpr auto tea = RewardedVideoKind::habitPowerUp, chest = RewardedVideoKind::bronzeChest;
  Phone phone;
  phone.Watch(tea);
  // This request comes while the first is still being processed and is dropped, so only one video
  // is shown.
  phone.Watch(tea);
  EXPECT_EQ(phone.ads->shown, 1);
  EXPECT_THAT(phone.WindowTexts(), ElementsAre(Name(OtherId(OtherKind::Ads_processing))));
  phone.ads->listener->onStart();
  phone.Play(0.1);
  EXPECT_THAT(phone.WindowTexts(), ElementsAre());
  // A completion reported twice pays once: the effect lasts 3600 seconds, not 7200.
  for (int twice = 0; twice < 2; ++twice) {
    phone.ads->listener->onComplete(true);
    phone.Play(0.1);
  }
  EXPECT_NEAR((*phone->consumeItems)[PermanentResourceKind::habitPowerUp].RemainTime(), 3600, 1);
  phone.Watch(tea);
  EXPECT_EQ(phone.ads->shown, 1);

  phone.Watch(chest);
  phone.ads->listener->onComplete(true);
  phone.Play(100, 0.25);
  EXPECT_EQ(Chests(phone), 1);
  // The full wait is 72,000 seconds: 100 played seconds leave 71,900, 30,000 seconds away leave
  // 41,900, and 50,000 more use up the rest.
  EXPECT_NEAR(phone.Cooldown(tea), 71'900, 2);
  EXPECT_TRUE(phone->readContainer->ToShow(ElementKind::ads_shop));

  phone.Leave(30'000);
  phone.Play(3);
  EXPECT_NEAR(phone.Cooldown(tea), 41'900, 10);
  phone.Leave(50'000);
  phone.Play(3);
  EXPECT_TRUE(phone->rewardedAds->CanWatch(tea));
}

TEST(RewardedVideos, AreGoneWhenAPhonesSaveIsLoadedOnAComputer) {
  Phone phone;
  phone.Play(11, 0.1);
  EXPECT_TRUE(phone->elements->IsShown(ElementKind::ads_shop));
  EXPECT_TRUE(phone->readContainer->ToShow(ElementKind::shop_parent));

  // The same save continues on another platform. Without the videos' page, the shop tab above it
  // must not ask for attention either.
  phone.process->buildSettings.platformKind = PlatformKind::itch_io;
  phone.Reload();
  phone.Play(11, 0.1);
  EXPECT_FALSE(phone->elements->IsShown(ElementKind::ads_shop));
  EXPECT_FALSE(phone->readContainer->ToShow(ElementKind::shop_parent));
}

TEST(RewardedVideos, EveryResultClosesTheProcessingWindow) {
  struct Way {
    // The first prepares the advertisements ahead of the request, the second reports through the
    // listener once it has been made. Either may be empty.
    std::function<void(ScriptedAds&)> before, after;
    std::optional<OtherKind> told;
  };
  const Way ways[] = {{[](ScriptedAds& ads) { ads.loads = false; }, {}, OtherKind::Ads_error_timeout},
                      {[](ScriptedAds& ads) { ads.throwsOnShow = true; }, {}, OtherKind::Ads_error},
                      {{}, {}, OtherKind::Ads_error_timeout},  // it never starts
                      {{}, [](ScriptedAds& ads) { ads.listener->onFailure("gone"); }, OtherKind::Ads_error},
                      {{}, [](ScriptedAds& ads) { ads.listener->onComplete(false); }, std::nullopt}};
  for (const Way& way : ways) {
    SCOPED_TRACE(&way - ways);
    Phone phone;
    if (way.before) way.before(*phone.ads);
    phone.Watch(RewardedVideoKind::bronzeChest);
    if (way.after) way.after(*phone.ads);
    phone.Play(10.5, 0.1);
    EXPECT_EQ(phone.WindowTexts(),
              way.told ? std::vector{Name(OtherId(*way.told))} : std::vector<std::string>());
    EXPECT_EQ(Chests(phone), 0);
    EXPECT_TRUE(phone->rewardedAds->CanWatch(RewardedVideoKind::bronzeChest));

    phone.Reload();
    // A listener from the game that was left can still be called and must not pay into the new
    // one. It may be null where no video was shown.
    if (phone.ads->listener) phone.ads->listener->onComplete(true);  // after the game has been left
    phone.Play(0.1);
    EXPECT_EQ(Chests(phone), 0);
  }
}

}  // namespace
