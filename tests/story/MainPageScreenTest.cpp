/*
 * Plays the game's pages through a simulated player and checks both what the window shows and what
 * the save then holds. A test makes its own Player, starts a life or loads a save, and often
 * writes counts or resources straight into the game to reach the situation it needs. Such writes
 * don't pass through the page, so a wait comes before the page is read again. Results are then
 * read from items found by name or text, and from player.game(). Many tests run once for the wide
 * window and once for the phone, because a tap on a phone row first selects it and a click on a
 * wide one acts at once.
 */
#include <gtest/gtest.h>

#include <QQuickItem>
#include <QTest>

#include "engine/StoredSettings.h"
#include "game/actions/Doppelganger.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/content/rows/InstantActionMasterData.h"
#include "game/content/rows/LoopActionMasterData.h"
#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/hints/Sources.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/settings/Options.h"
#include "game/story/Areas.h"
#include "game/story/TutorialContainer.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderDungeonKind.h"
#include "kinds/generated/FolderInstantKind.h"
#include "kinds/generated/FolderResourceKind.h"
#include "kinds/generated/FolderUpgradeKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/TutorialKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "support/window/Player.h"
#include "ui/model/Markup.h"

namespace {

// The window size alone doesn't make the phone layout. StartLife and Load take a separate flag for
// it, and the tests that use this size pass both.
constexpr QSize Phone{1520, 784};

// Releases most rows of the area Eaves.
void LiveOn(Player& player) {
  Main& game = player.game();
  for (const UpgradeKind step :
       {UpgradeKind::talk_fatherA, UpgradeKind::talk_fatherB, UpgradeKind::talk_fatherC,
        UpgradeKind::talk_fatherD, UpgradeKind::go_to_the_town}) {
    // These steps get a count of 3 and those of the next loop a count of 1. The counts are written
    // directly, so nothing is paid and no click is needed.
    game.SR.clearNum_upgrade[step] = 3;
  }
  for (const UpgradeKind step :
       {UpgradeKind::girl_is_crying, UpgradeKind::A1EventA1, UpgradeKind::A1EventA2, UpgradeKind::A1EventA3,
        UpgradeKind::A1EventA4, UpgradeKind::motivation1_ar}) {
    game.SR.clearNum_upgrade[step] = 1;
  }
  game.SR.rank = 1;
  for (Resource* resource : game.resources->List()) {
    // A resource with room for 10 gets 7. That leaves something to pay with and also room to gain,
    // so tests can do both without further setup. Resources with a maximum of a million or more
    // keep their value.
    if (resource->Max() < 1e6) resource->SetValue(resource->Max() * 0.7);
  }
  // The counts above bypass the page, so the game must run for a while before the released rows
  // can be looked for.
  player.Wait(1.3);
}

// Whether a list has this row. (Player::Sees would also find the text in the log.)
bool HasRow(const QQuickItem* item, const QString& text) {
  // A hidden item ends the search for its whole branch, so a row inside a closed part doesn't
  // count as listed.
  if (!item->isVisible()) return false;
  // The value of "striped" doesn't matter here, only that the item declares it. That tells a list
  // row from other items which show the same text.
  if (item->property("striped").isValid() && item->property("text").toString() == text) return true;
  return std::ranges::any_of(item->childItems(), [&](QQuickItem* child) { return HasRow(child, text); });
}

// The property of the row, of a resource or an action, with this text.
QVariant OfRow(const QQuickItem* item, const char* property, const QString& text) {
  // Qt returns an invalid variant for a property that the item doesn't have. An item with the
  // right text but without this property is therefore passed over, and the search goes on below
  // it.
  const QVariant value = item->property(property);
  if (value.isValid() && item->isVisible() && item->property("text").toString() == text) return value;
  for (const QQuickItem* child : item->childItems()) {
    // Validity decides, not the value: a row whose property is false or 0 is still a find and ends
    // the search.
    if (const QVariant inside = OfRow(child, property, text); inside.isValid()) return inside;
  }
  // Invalid means that no visible row matched. Callers that convert it get false from toBool and 0
  // from toInt.
  return {};
}

// The amount replaces the old value and isn't added to it, so 0 empties the resource. The short
// wait lets the page follow before the caller looks at it.
void Give(Player& player, ResourceKind kind, double amount) {
  (*player.game().resources)[kind].SetValue(amount);
  player.Wait(0.2);
}

}  // namespace

TEST(Page, ANewPlayerSeesTheIntroductionAndTheFirstAction) {
  Player player(Phone);
  // A new player goes through a confirmation before the story begins. StartLife isn't used here,
  // because the way in is what this test is about.
  player.Click("start1");
  player.Click("confirm");
  player.Wait(2.8);
  player.Picture("page-cover");
  player.Click("continueStory");
  // The cover took one click and these three pages take one each. The pictures are numbered from
  // 1, so page 0 is saved as page-story1.
  for (int page = 0; page < 3; ++page) {
    player.Wait(1.3);
    player.Picture("page-story" + QString::number(page + 1));
    player.Click("continueStory");
  }
  player.Picture("page-hint");
  EXPECT_TRUE(player.Sees(Text(TutorialKind::introduction_instant)));
  player.Click("confirm");
  // On the phone the first tap selects, and the second executes.
  player.Click(Text(InstantKind::get_motivated));
  // The first tap has only brought up the commands. The count is checked after the second tap,
  // which is the one that executes.
  EXPECT_TRUE(player.Sees("commands"));
  player.Picture("page-first-tap");
  player.Click(Text(InstantKind::get_motivated));
  EXPECT_EQ(player.game().S.clearNum_instant[InstantKind::get_motivated], 1);
  player.Picture("page-first-click");
}

TEST(Page, OnThePhoneACompletedRowIsDeselected) {
  Player player(Phone);
  player.StartLife(true);
  // The pouch is paid for with weeds, and without them the step couldn't be completed.
  Give(player, ResourceKind::weed, 3);
  player.Wait(1.1);
  const UpgradeId pocket(UpgradeKind::createPlantPouch);
  player.Click(QString::fromStdString(Name(pocket, 0)));
  // An assertion, because the next click needs the button that comes with the commands.
  ASSERT_TRUE(player.Sees("commands"));
  // Here the button among the commands executes the selected row, in place of a second tap on the
  // row itself.
  player.Click(Text(SelectionWordKind::button_default));
  player.Wait(0.3);
  EXPECT_EQ(player.game().SR.clearNum_upgrade[pocket], 1);
  // The step is done, so the commands for it must go too. Otherwise they would still offer a row
  // that is complete.
  EXPECT_FALSE(player.Sees("commands"));
}

TEST(Page, TheFirstStepsCanBeClicked) {
  Player player;
  player.StartLife();
  player.Picture("page-new-life");
  const QString getUp = Text(InstantKind::get_motivated);
  // In the wide window the pointer alone brings up the tooltip, and a single click then executes.
  player.Hover(getUp);
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("page-price");
  player.Click(getUp);
  EXPECT_EQ(player.game().S.clearNum_instant[InstantKind::get_motivated], 1);
  while (player.Sees("confirm")) player.Click("confirm");

  // The talk with Father is the next step. The resources are set directly, so the test doesn't
  // have to earn them, and the longer wait gives the row time to appear.
  Give(player, ResourceKind::exp, 4);
  Give(player, ResourceKind::action, 4);
  player.Wait(1.1);
  player.Click(QString::fromStdString(Name(UpgradeId(UpgradeKind::talk_fatherA), 0)));
  player.Picture("page-first-step");
  EXPECT_EQ(player.game().SR.clearNum_upgrade[UpgradeKind::talk_fatherA], 1);
}

TEST(Page, AClickShowsForAMomentWhatItDid) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? Phone : QSize(1280, 814));
    player.StartLife(isPhone);
    LiveOn(player);
    const QString weeding = Text(InstantKind::weeding);
    // The row is looked up again at each call, so the answer doesn't depend on an item from before
    // the click.
    const auto isDone = [&] { return OfRow(player.view.contentItem(), "lit", weeding).toBool(); };
    const auto change = [&](ResourceKind resource) {
      return OfRow(player.view.contentItem(), "change", Text(resource)).toInt();
    };
    const auto act = [&] {
      // Weeds start from 0 each time, so one weeding is a change of exactly 1 and can't be cut off
      // by a full store.
      Give(player, ResourceKind::weed, 0);
      player.Click(weeding);
      // On the phone the click above only selects the row, and the first command then does the
      // work.
      if (isPhone) player.Click("command0");
    };
    act();
    EXPECT_TRUE(isDone());
    EXPECT_EQ(change(ResourceKind::weed), 1);
    // A resource that the action doesn't touch must show no change. This catches a mark that
    // lights up on every row.
    EXPECT_EQ(change(ResourceKind::gold), 0);
    // The mark and the number are gone after a second. The row itself stays, only its "lit" and
    // "change" fall back.
    player.Wait(1);
    EXPECT_FALSE(isDone());
    EXPECT_EQ(change(ResourceKind::weed), 0);

    // The same action is repeated with animations switched off. Now neither the mark nor the
    // number may appear, even right after the click.
    SwitchOption(player.game(), OptionKind::animation, false);
    act();
    EXPECT_FALSE(isDone());
    EXPECT_EQ(change(ResourceKind::weed), 0);
  }
}

TEST(LogFoot, UnlockNotesDontPushOutWhatPeopleSay) {
  Player player;
  player.StartLife();
  Log& log = *player.game().log;
  // The spoken line is the oldest of the five added here, so a foot that simply showed the latest
  // lines would lose it.
  log.Add("\"Four,\" says Father.");
  for (const char* name : {"Barn 1", "Barn 2", "Barn 3", "Barn 4"})
    log.Add(Sentence(DomainSentence::UnlockAnnounce, name, "Work"));
  player.Wait(0.2);
  // Of the four unlock notes only the newest keeps a place beside the speech. Sees also accepts a
  // part of a text, so the names are enough.
  EXPECT_TRUE(player.Sees("says Father"));
  EXPECT_TRUE(player.Sees("Barn 4"));
  EXPECT_FALSE(player.Sees("Barn 3"));
}

TEST(LogFoot, ANewPageIsAnnouncedBeforeTheRestOfItsBatch) {
  for (const bool phone : {false, true}) {
    Player player(phone ? Phone : QSize{1280, 814});
    player.Load(SourceFolder() / "tests/saves/chapter-02.txt", phone);
    // Loading a save can bring lines of its own. The wait lets them pass before the batch that is
    // to be tested.
    player.Wait(8.5);
    Main& game = player.game();
    // The clear count is kept in both S and SR, and a real victory would show in both. Setting
    // them together unlocks several things at once.
    game.S.clearNum_dungeon[DungeonKind::A1Dungeon3] = game.SR.clearNum_Dungeon[DungeonKind::A1Dungeon3] = 1;
    player.Wait(2);  // now the shop has seen it too
    // This makes sure that the page's note isn't simply the last line of the log. It is seen
    // although another note came after it.
    ASSERT_EQ(game.log->Lines().back(), "[ Unlock ] Quest rewards (Rubies)");
    EXPECT_TRUE(player.Sees("[ Unlock ] Quests (Page)"));
    player.Picture(phone ? "new-page-phone" : "new-page");

    // The note about the page goes first only for a while. After five seconds a later and ordinary
    // note must be able to take its place.
    player.Wait(5);
    game.log->Add(Sentence(DomainSentence::UnlockAnnounce, "Barn", "Work"));
    player.Wait(0.2);
    EXPECT_TRUE(player.Sees("[ Unlock ] Barn (Work)"));
  }
}

// On the phone the log isn't in sight, so new lines appear over the title, where there is room for two.
TEST(Toasts, UnlockNotesAreOneAndStandBack) {
  Player player(Phone);
  player.StartLife(true);
  // Toasts last four seconds, so after five those from the start of the life are gone and can't be
  // counted below.
  player.Wait(5);
  Log& log = *player.game().log;
  const auto unlock = [&](const char* name) {
    log.Add(Sentence(DomainSentence::UnlockAnnounce, name, "Work"));
  };
  unlock("Barn 1");
  player.Wait(0.1);
  const auto foot = [&](const char* name) {
    const QQuickItem* const item = player.Find(name);
    // The lower edge in window coordinates. The two items may have different parents, so their own
    // y values couldn't be compared.
    return item->mapToScene({0, item->height()}).y();
  };
  EXPECT_GE(foot("toasts"), foot("pageTitle"));  // no half of the title sticks out
  // The speech comes between the first unlock and the next two. The three unlocks must still end
  // up in one toast, below the speech and with the newest first: Barn 3, Barn 2, Barn 1.
  log.Add("\"Four,\" says Father.");
  for (const char* name : {"Barn 2", "Barn 3"}) unlock(name);
  player.Wait(0.2);
  EXPECT_EQ(player.Find("toasts")->childItems().size(), 2 + 1);  // and the Repeater
  const auto height = [&](const QString& text) { return player.Middle(text).y(); };
  EXPECT_LT(height("\"Four,\" says Father."),
            height("[ Unlock ] Barn 3 (Work), Barn 2 (Work), Barn 1 (Work)"));
  player.Picture("toasts-phone");
  player.Wait(2);
  // Barn 4 arrives when the others are already two seconds old. It is still seen three seconds
  // later and gone after five, so its four seconds count from its own arrival.
  unlock("Barn 4");
  player.Wait(3);
  EXPECT_TRUE(player.Sees("Barn 4"));  // each is shown for four seconds
  player.Wait(2);
  EXPECT_FALSE(player.Sees("Barn"));
}

TEST(Page, WorkCanBeEndedFromAnyPage) {
  Player player;
  player.StartLife();
  LiveOn(player);
  player.Click(Text(LoopKind::farmwork));
  player.Wait(1);
  // Takes the pointer off the row that was clicked, so that its tooltip isn't in the way.
  player.Hover("pageTitle");
  ASSERT_EQ(player.game().loopActions->processor.Executing()->kind, LoopKind::farmwork);
  QQuickItem* row = player.Find("running");
  EXPECT_EQ(row->property("text").toString(), Text(LoopKind::farmwork));
  // The same item is read twice, half a second apart. A greater value shows that the bar moves
  // while the work goes on, and not just that there is a bar.
  const double progress = row->property("progress").toDouble();
  player.Wait(0.5);
  EXPECT_GT(row->property("progress").toDouble(), progress);
  player.Picture("page-work");
  // The button that shows the work also ends it. With nothing executing, the button itself has to
  // disappear.
  player.Click("activity");
  EXPECT_FALSE(player.game().loopActions->processor.Executing());
  EXPECT_FALSE(player.Sees("activity"));
}

// Else a click on one of them hits the other when the first has just ended.
TEST(Page, WorkAndFightKeepTheirPlacesWhenTheOtherEnds) {
  for (const bool phone : {false, true}) {
    Player player(phone ? Phone : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/chapter-12.txt", phone);
    Main& game = player.game();
    // Starts both through the game instead of by clicks, so the places on the page are the only
    // thing tested. It is called twice, since each half of the test ends one of the two.
    const auto start = [&] {
      game.loopActions->processor.Select((*game.loopActions)[LoopKind::pray]);
      game.dungeonProcessor->Enter(DungeonKind::edge_of_town);
      player.Wait(0.2);
    };
    start();
    // Both places are noted while both buttons are shown. Later each must stand at exactly the
    // same point alone.
    const QPoint work = player.Middle("activity"), fight = player.Middle("fight");
    game.dungeonProcessor->Exit();
    player.Wait(0.2);
    EXPECT_FALSE(player.Sees("fight"));
    EXPECT_EQ(player.Middle("activity"), work);
    start();
    // This time the work ends first and the fight goes on, the reverse of the case above.
    game.doppelganger->StopLoopAction();
    player.Wait(0.2);
    EXPECT_FALSE(player.Sees("activity"));
    EXPECT_EQ(player.Middle("fight"), fight);
  }
}

TEST(Page, AnAreaWithoutStepsSaysWhereTheStoryGoesOn) {
  Player player;
  player.StartLife();
  LiveOn(player);
  // The town has open steps of its own, so there is nothing to point to.
  EXPECT_FALSE(player.Sees("elsewhere"));
  player.game().areas->Choose(AreaKind::academicCity);
  player.Wait(0.2);
  // Found afresh at each call, since the text changes with the chosen area.
  const auto hint = [&] { return player.Find("elsewhere")->property("text").toString(); };
  // The hint has to name the place where the story goes on, and not only say that this area has
  // nothing.
  EXPECT_TRUE(hint().contains(Text(AreaKind::firstTown)));
  EXPECT_TRUE(hint().contains("No story steps here"));

  // So does one with nothing but side steps.
  player.game().areas->Choose(AreaKind::akashicRecord);
  player.Wait(0.2);
  EXPECT_TRUE(hint().contains(Text(AreaKind::firstTown)));
  // This area does have steps, though none of the main story. The hint still names the town but
  // must not claim that there are no steps.
  EXPECT_FALSE(hint().contains("No story steps here"));
  player.Picture("elsewhere");
}

// Steps elsewhere are no reason to leave then.
TEST(Page, AFightHereThatOpensTheNextStepIsNamed) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Main& game = player.game();
  game.areas->Choose(AreaKind::academicCity);
  const auto hint = [&] {
    // The wait is part of the lambda because the test changes counts between its calls, and the
    // hint needs time to follow them.
    player.Wait(1.2);
    return player.Find("elsewhere")->property("text").toString();
  };
  EXPECT_TRUE(hint().contains(Text(AreaKind::firstTown)));
  // With this step done and the dungeon released, the next step of this area depends on a fight
  // right here. The hint then names the dungeon, and the town is no longer mentioned.
  game.SR.clearNum_upgrade[UpgradeKind::A3EventC3] = 1;
  game.SR.released_Dungeon[DungeonKind::A3Dungeon2] = true;
  EXPECT_TRUE(hint().contains(Text(DungeonKind::A3Dungeon2)));
  EXPECT_FALSE(hint().contains(Text(AreaKind::firstTown)));
}

TEST(Page, ChoosingAnAreaMovesNoTab) {
  for (const bool isPhone : {false, true}) {
    Player player;
    player.Load(SourceFolder() / "tests" / "saves" / "ninth-life.txt", isPhone);
    // Collects the places of the visible tabs in the order of the areas. A tab that appears or
    // disappears changes the length of the list, so it is noticed as well as one that moves.
    const auto places = [&] {
      std::vector<QPointF> found;
      for (const AreaId area : AreaId::All()) {
        const QString tab = "area" + QString::number(area.Order);
        if (player.Sees(tab)) found.push_back(player.Find(tab)->position());
      }
      return found;
    };
    const std::vector<QPointF> before = places();
    // Guards against an empty comparison: two empty lists would also be equal.
    EXPECT_GT(before.size(), 9u);
    for (const AreaKind area : {AreaKind::firstTown, AreaKind::academicCity, AreaKind::akashicRecord}) {
      player.game().areas->Choose(area);
      player.Wait(0.2);
      EXPECT_EQ(places(), before);
    }
  }
}

// When the main story is told, the side stories are named.
TEST(Page, AfterTheStoryAnAreaWithoutStepsNamesAnother) {
  Player player;
  player.Load(SourceFolder() / "tests" / "saves" / "ninth-life.txt", false);
  Main& game = player.game();
  // Clearing a step can release the next one, so a single pass wouldn't reach the end of the
  // story. Each round clears what is active and belongs to the main story, then waits for the
  // following steps to turn up.
  for (int round = 0; round < 5; ++round) {
    for (const UpgradeAction* step : game.upgradeActions->List())
      if (step->IsActive() && step->data.isOnNext) game.SR.clearNum_upgrade[step->Kind()] = 1;
    player.Wait(1.2);
  }
  game.areas->Choose(AreaKind::frozenLake);
  player.Wait(0.2);
  // The bare sentence that there are no steps here is what appears when no other area can be
  // named. The text must therefore say more than that.
  EXPECT_NE(player.Find("elsewhere")->property("text").toString(), LabelOf(Word("noStepsHere")));
}

TEST(Page, WorkShowsWhichResourceItWaitsFor) {
  Player player;
  player.StartLife();
  LiveOn(player);
  // A reference into the save, so assigning to it below changes the stock at once without a call
  // of Give.
  double& weeds = player.game().S.current_resource[ResourceKind::weed];
  player.game().SR.unlocked_loop[LoopKind::appraisalHerb] = true;
  weeds = 3;  // for one lap
  player.Wait(1.2);
  player.Click(Text(LoopKind::appraisalHerb));
  player.Hover("pageTitle");
  // Long enough for the one lap that the weeds allow. After it the work stays selected but can't
  // go on.
  player.Wait(12);
  EXPECT_FALSE(player.Sees("running"));
  EXPECT_EQ(player.Find("waiting")->property("text").toString(), Text(LoopKind::appraisalHerb));
  // The button names the missing resource as well as the work that waits for it.
  EXPECT_TRUE(player.Find("activity")->property("text").toString().contains(Text(ResourceKind::weed)));
  player.Picture("page-waiting");
  // The pointer rests on the button before its text changes, as with a player who is just about to
  // click.
  player.Hover("activity");
  player.Wait(1);
  // The work goes on by itself as soon as the goods are there. Nobody has to select it again.
  weeds = 3;
  player.Wait(0.3);
  EXPECT_TRUE(player.Sees("running"));
  EXPECT_FALSE(player.Sees("waiting"));
  // The button has just got another name. That is no reason to ignore a click.
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, player.Middle("activity"));
  // Nothing is selected any more, so the click has ended the work and wasn't taken for a mistake.
  EXPECT_FALSE(player.game().loopActions->processor.Selected());
}

TEST(Page, ABlockedRowNamesWhatIsMissing) {
  Player player;
  player.StartLife();
  LiveOn(player);
  const QString pouch = QString::fromStdString(Name(UpgradeId(UpgradeKind::createPlantPouch), 0));
  // The obstacle belongs to the row, while Find gives the item with the text inside it, hence the
  // step to the parent.
  const auto obstacle = [&] { return player.Find(pouch)->parentItem()->property("obstacle").toString(); };
  Give(player, ResourceKind::weed, 0);
  player.Picture("page-missing");
  // LiveOn has filled the other resources, so weeds are the only thing missing. With 3 of them the
  // text becomes empty, which means that nothing blocks the row.
  EXPECT_EQ(obstacle(), Text(ResourceKind::weed));
  Give(player, ResourceKind::weed, 3);
  EXPECT_EQ(obstacle(), "");
}

TEST(Page, UseAllIsGreyedWhileItWouldDoNothing) {
  for (const bool isPhone : {false, true}) {
    SCOPED_TRACE(isPhone);
    Player player(isPhone ? Phone : QSize(1280, 814));
    player.StartLife(isPhone);
    LiveOn(player);
    Give(player, ResourceKind::herb, 2);
    // Full to the maximum, so another tea would have nothing to give. The two herbs are there to
    // show later that none was spent.
    Give(player, ResourceKind::action, (*player.game().resources)[ResourceKind::action].Max());
    const QString tea = Text(InstantKind::drink_herb_tea);
    if (isPhone) {
      player.Click(tea);
      // Only the second command is grey. A single cup can still be chosen.
      EXPECT_FALSE(player.Find("command0")->property("blocked").toBool());
      EXPECT_TRUE(player.Find("command1")->property("blocked").toBool());
      player.Picture("use-all-grey");
      // A grey button still takes the click and answers with a line in the log. In the wide window
      // the key A over the row has to give the same answer.
      player.Click("command1");
    } else {
      player.Hover(tea);
      player.Key(Qt::Key_A);
    }
    EXPECT_EQ(player.game().log->Lines().back(), Sentence(DomainSentence::Resource_Max_Announce));
    EXPECT_EQ(player.game().S.current_resource[ResourceKind::herb], 2);
  }
}

TEST(Page, TooltipsShowWhereToGetAMissingResource) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Give(player, ResourceKind::herb, 0);  // herb tea would come before a rest
  const struct {
    QString row;
    ResourceKind paid;
    std::string source;
  } cases[] = {{QString::fromStdString(Name(UpgradeId(UpgradeKind::createPlantPouch), 0)), ResourceKind::weed,
                Name(InstantId(InstantKind::weeding))},
               {Text(LoopKind::farmwork), ResourceKind::stamina, Name(LoopId(LoopKind::rest))}};
  for (const auto& [row, paid, source] : cases) {
    // The closing bracket is left out, so the tooltip may add something after the name of the
    // area.
    const std::string told = source + " (" + Name(AreaId(AreaKind::firstTown));
    const auto isTold = [&] {
      // The pointer leaves the row first. Otherwise the second call would find it already there,
      // and no new tooltip would be opened for the changed amount.
      player.Hover("pageTitle");
      player.Hover(row);
      // There may be no tooltip at all, which counts as not told.
      const PopUp* tip = player.game().popUp.Shown();
      return tip && AllTexts(*tip).find(told) != std::string::npos;
    };
    EXPECT_FALSE(isTold()) << source;  // there is enough
    Give(player, paid, 0);
    EXPECT_TRUE(isTold()) << source;
  }
  // Of two kinds of work, the one whose own goods are there
  Main& game = player.game();
  for (const LoopKind kind : {LoopKind::appraisalHerb, LoopKind::growHerb})
    game.SR.unlocked_loop[kind] = true;
  // The costs of another kind of work, which needs herbs. Both kinds unlocked above can supply
  // them, so the answer has to choose between the two.
  const DealingList& herbs = (*game.loopActions)[LoopKind::appraisalMandragora]->data.initCost;
  // With weeds but no manure the answer is appraisalHerb, and with manure but no weeds it is
  // growHerb. Running both ways shows that the choice follows the stock and not the order of a
  // list.
  for (const auto& [there, missing, source] :
       {std::tuple(ResourceKind::weed, ResourceKind::manure, LoopKind::appraisalHerb),
        std::tuple(ResourceKind::manure, ResourceKind::weed, LoopKind::growHerb)}) {
    Give(player, missing, 0);
    Give(player, there, 10);
    Give(player, ResourceKind::herb, 0);
    player.Wait(1.1);
    const std::string told = WhereToGetMore(game, herbs, 1);
    EXPECT_NE(told.find(Name(LoopId(source))), told.npos) << told;
  }
}

TEST(Page, AFastSecondClickDoesntCloseTheFolderThatTookTheRowsPlace) {
  Player player;
  player.StartLife();
  LiveOn(player);
  // A reference, so later reads see the current state of the folders.
  const auto& isOpen = player.game().S.isOpen_upgradeFolder;
  const QString pouch = QString::fromStdString(Name(UpgradeId(UpgradeKind::createPlantPouch), 0));
  // Noted before the first click, because the completed row disappears and the folder moves up to
  // this point.
  const QPoint at = player.Middle(pouch);
  player.Click(pouch);
  ASSERT_EQ(player.game().SR.clearNum_upgrade[UpgradeKind::createPlantPouch], 1);
  // The second click comes soon after the first, at a place whose content has just changed. It
  // must have no effect.
  player.Wait(0.2);
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
  EXPECT_TRUE(isOpen[FolderUpgradeKind::home]);
  player.Wait(1);
  // The pointer goes away and comes back, and a second has passed. The same click at the same
  // point is now meant for the folder and closes it.
  QTest::mouseMove(&player.view, {2, 2});
  QTest::mouseClick(&player.view, Qt::LeftButton, {}, at);
  EXPECT_FALSE(isOpen[FolderUpgradeKind::home]);
}

TEST(Page, FoldersCloseAndPinnedRowsComeFirst) {
  Player player;
  player.StartLife();
  LiveOn(player);
  const QString folder = Text(FolderInstantKind::sell), inIt = Text(InstantKind::sellWeed);
  ASSERT_TRUE(HasRow(player.view.contentItem(), inIt));
  player.Click(folder);
  EXPECT_FALSE(HasRow(player.view.contentItem(), inIt));
  EXPECT_FALSE(player.game().S.isOpen_instantFolder[FolderInstantKind::sell]);
  player.Hover(folder);
  // Plus works on the folder under the pointer, so it has to be hovered first.
  player.Key(Qt::Key_Plus);
  EXPECT_TRUE(HasRow(player.view.contentItem(), inIt));

  auto& options = player.game().S.options_isOn;
  // The list of options in a save can be shorter than the number of kinds. It is lengthened before
  // it is indexed, and the max keeps it from being cut.
  options.resize(std::max<size_t>(options.size(), OptionId::Length));
  options[static_cast<size_t>(OptionKind::enable_pin)] = true;
  player.Click(inIt, Qt::RightButton);
  // Pins are saved by the name of the kind and not by its number.
  EXPECT_EQ(player.game().S.pinSave.PinnedIds, std::vector<std::string>{"InstantKind.sellWeed"});
  // Both are measured in window coordinates. The pinned row stands above the very folder it
  // belongs to.
  EXPECT_LT(player.Find(inIt)->mapToScene({0, 0}).y(), player.Find(folder)->mapToScene({0, 0}).y());
  player.Picture("page-pinned");
  // A pinned row stays visible when its folder is closed.
  player.Click(folder, Qt::LeftButton, Qt::ShiftModifier);
  EXPECT_TRUE(HasRow(player.view.contentItem(), inIt));
  // The click with Shift went to the selling folder, yet weeding has disappeared too, so it closes
  // more than the folder clicked.
  EXPECT_FALSE(HasRow(player.view.contentItem(), Text(InstantKind::weeding)));
  player.Click(inIt, Qt::RightButton);
  // Without the pin the row goes back to its folder, which is still closed.
  EXPECT_FALSE(HasRow(player.view.contentItem(), inIt));
}

// The group closes only while nobody is looking: when the area is opened, or after a fight.
TEST(Page, AGroupOfClearedDungeonsTakesOneLineUntilItIsOpenedAgain) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? Phone : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/chapter-04.txt", isPhone);
    const QString group = Text(FolderDungeonKind::training_room), inIt = Text(DungeonKind::training_roomA);
    const auto isListed = [&] { return HasRow(player.view.contentItem(), inIt); };
    // Leaves the area and opens it again, which is one of the moments when the group may close.
    const auto lookAway = [&] {
      player.Click(Text(AreaKind::academicCity));
      player.Click(Text(AreaKind::firstTown));
    };
    // In this save the dungeons of the group have been cleared, so it starts as one line.
    EXPECT_FALSE(isListed());
    player.Click(group);
    EXPECT_TRUE(isListed());
    lookAway();
    EXPECT_TRUE(isListed()) << "the player has opened it";
    // The life starts again from copies of the current save, so what the player has opened must be
    // remembered there.
    player.StartLife(isPhone,
                     {std::make_shared<Save>(player.game().S), std::make_shared<SaveR>(player.game().SR)});
    EXPECT_TRUE(isListed()) << "also before the start";

    player.Click(inIt);
    if (isPhone) player.Click("command0");
    player.Wait(0.2);
    DungeonProcessor& fight = *player.game().dungeonProcessor;
    EXPECT_EQ(fight.CurrentDungeon(), DungeonKind::training_roomA);
    // During the fight the list isn't shown. This says nothing yet about the group, which is
    // checked after the exit.
    EXPECT_FALSE(isListed());
    fight.Exit();
    player.Wait(0.2);
    EXPECT_TRUE(isListed());

    int& clears = player.game().SR.clearNum_Dungeon[DungeonKind::training_roomA];
    // With an uncleared dungeon the group has a reason to be open, and looking away now settles
    // that. When the count returns to 1 the group is free to close again, but it waits until the
    // player has looked away once more.
    clears = 0;
    lookAway();
    clears = 1;
    player.Wait(0.2);
    EXPECT_TRUE(isListed()) << "somebody may be about to click there";
    lookAway();
    EXPECT_FALSE(isListed());
    // The keys for opening and closing need a pointer over the row, so they are tried in the wide
    // window only.
    if (isPhone) continue;
    player.Hover(group);
    player.Key(Qt::Key_Plus);
    EXPECT_TRUE(isListed());
    player.Key(Qt::Key_Minus);
    EXPECT_FALSE(isListed());
  }
}

TEST(Page, ALongListOfActionsGoesOnInTheOtherColumns) {
  Player player;
  player.StartLife();
  LiveOn(player);
  Main& game = player.game();
  // Columns are taken as 300 wide, and the division is one of whole numbers: a middle at 450 gives
  // column 1, one at 650 gives column 2.
  const auto columnOf = [&](const QString& text) { return player.Middle(text).x() / 300; };
  const QString cook = Text(FolderInstantKind::cook), bread = Text(InstantKind::baking);
  const int own = columnOf(Text(InstantKind::weeding));
  EXPECT_EQ(columnOf(cook), own);
  // Unlocking the whole cooking folder makes the list too long for its own column.
  for (const InstantAction& action : game.instantActions->List()) {
    if (action.data.folderId == FolderInstantKind::cook) game.SR.unlocked_instant[action.kind] = true;
  }
  player.Wait(1.2);
  EXPECT_EQ(columnOf(cook), own) << "nothing changes its column while somebody is reading";
  player.Click(Text(AreaKind::akashicRecord));
  player.Click(Text(AreaKind::firstTown));
  // After the area has been opened again the beginning of the list is where it was, and only the
  // cooking folder has moved over to the column of the steps.
  EXPECT_EQ(columnOf(Text(InstantKind::weeding)), own);
  EXPECT_EQ(columnOf(cook), columnOf(Text(FolderUpgradeKind::home)));

  // It is still one list: what is pinned comes to its top, and Shift closes all of its folders.
  SwitchOption(game, OptionKind::enable_pin, true);
  // Scrolls the column that now holds the cooking folder, so that the row for baking can be
  // clicked.
  player.Wheel(Text(FolderUpgradeKind::home), -4);
  player.Click(bread, Qt::RightButton);
  EXPECT_EQ(columnOf(bread), own);
  player.Click(bread, Qt::RightButton);
  // Without its pin the row returns to its folder, and so to the other column.
  EXPECT_NE(columnOf(bread), own);
  player.Click(Text(FolderInstantKind::sell), Qt::LeftButton, Qt::ShiftModifier);
  EXPECT_FALSE(HasRow(player.view.contentItem(), bread));
  // The click was on the selling folder in the first column, but the cooking folder in the other
  // one has closed as well.
  EXPECT_FALSE(game.S.isOpen_instantFolder[FolderInstantKind::cook]);
}

TEST(Page, EvenLateWhatIsDoneAllDayIsInSight) {
  for (const bool isPhone : {false, true}) {
    Player player(isPhone ? Phone : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/ninth-life.txt", isPhone);
    // The lower edge of the page in window coordinates, the same ones that Middle uses.
    const double end = player.Find("page")->mapRectToScene({0, 0, 1, player.Find("page")->height()}).bottom();
    for (const QString& row :
         {Text(InstantKind::get_motivated), Text(InstantKind::weeding), Text(LoopKind::rest),
          Text(FolderInstantKind::cook), Text(FolderDungeonKind::training_room)})
      EXPECT_LT(player.Middle(row).y(), end - 10) << row.toStdString();
  }
}

TEST(Page, AnAreaWithNewStepsHasADotUntilItIsOpened) {
  Player player;
  player.StartLife();
  LiveOn(player);
  const QString margin = Text(AreaKind::akashicRecord);
  // The tab is named by the order number of its area, and "fresh" is the property behind the dot.
  EXPECT_TRUE(player.Find("area16")->property("fresh").toBool());
  player.Picture("page-area");
  player.Click(margin);
  player.Wait(0.2);
  EXPECT_EQ(player.Find("pageTitle")->property("text").toString(), margin);
  EXPECT_FALSE(HasRow(player.view.contentItem(), Text(InstantKind::weeding)));
  player.Picture("page-margin");
  player.Click(Text(AreaKind::firstTown));
  // Opening the area was enough. None of its steps has been done, and the player is already back
  // in the town.
  EXPECT_FALSE(player.Find("area16")->property("fresh").toBool());
}

TEST(Page, EverythingCanBeReachedByKeyboard) {
  Player player;
  player.StartLife();
  Give(player, ResourceKind::action, 5);
  const auto focused = [&] {
    const QQuickItem* item = player.view.activeFocusItem();
    // Without a focused item the text is empty, which matches no row, so the loops below go on.
    return item ? item->property("text").toString() : QString();
  };
  // The limit of 40 ends the loop if the folder can't be reached. The expectation after it then
  // fails, where an endless loop would hang.
  for (int stops = 0; stops < 40 && focused() != Text(FolderResourceKind::energy); ++stops)
    player.Key(Qt::Key_Tab);
  player.Key(Qt::Key_Down);
  EXPECT_EQ(focused(), Text(ResourceKind::action));
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("page-keys-resource");
  // From stop to stop of the Tab key, and down each list
  for (int stops = 0; stops < 40 && focused() != Text(InstantKind::get_motivated); ++stops) {
    player.Key(Qt::Key_Tab);
    // Goes down until the focus stays where it is, which is the end of the list, or until the
    // wanted row is found. Then the outer loop moves on with Tab.
    for (QString before; before != focused() && focused() != Text(InstantKind::get_motivated);) {
      before = focused();
      player.Key(Qt::Key_Down);
    }
  }
  // An assertion, since Space would otherwise execute some other row.
  ASSERT_EQ(focused(), Text(InstantKind::get_motivated));
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Picture("page-keys");
  player.Key(Qt::Key_Space);
  EXPECT_EQ(player.game().S.clearNum_instant[InstantKind::get_motivated], 1);
}

TEST(Page, OnThePhoneNewLogLinesAreToasts) {
  Player player(Phone);
  player.StartLife(true);
  // Lets the toasts from the start pass, as each lasts four seconds.
  player.Wait(5);
  player.game().log->Add("The ferryman nods.");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("The ferryman nods."));
  player.Picture("page-passing-note");
  // A click removes the toast at once, without waiting for its time to run out.
  player.Click("The ferryman nods.");
  EXPECT_FALSE(player.Sees("The ferryman nods."));
  // The same text again must make a new toast. This one isn't clicked and has to go by itself.
  player.game().log->Add("The ferryman nods.");
  player.Wait(4.6);
  EXPECT_FALSE(player.Sees("The ferryman nods."));
}

// Saves pictures of the main page for a visual check.
TEST(Page, PicturesInEveryLanguageLayoutAndTheme) {
  for (const bool phone : {false, true}) {
    for (const LanguageKind language :
         {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
      Player player(phone ? Phone : QSize{1280, 814});
      // The language is set before the life starts, so the texts are in that language from the
      // beginning.
      player.process->settings->SetInt("language", int(language));
      player.StartLife(phone);
      LiveOn(player);
      player.game().instantActions->List().front().ExecuteClick();
      (*player.game().loopActions)[LoopKind::farmwork]->ExecuteClick();
      // The actions above may open windows, which would cover the page in the pictures. The last
      // one opened is confirmed first, until none is left.
      while (!player.game().windows.Open().empty())
        player.game().windows.Confirm(player.game().windows.Open().back().id);
      player.Wait(2);
      const QString bread = Text(InstantKind::baking);
      // The tooltip comes with the selection on the phone and with the pointer in the wide window.
      phone ? player.Click(bread) : player.Hover(bread);
      EXPECT_TRUE(player.Sees("tooltip"));
      const QString name = QString("day-%1-%2").arg(phone ? "phone" : "pc").arg(int(language));
      player.Picture(name);
      // The theme changes while the page stays as it is, so the two pictures differ in nothing
      // else. Two layouts, three languages and two themes make twelve pictures.
      player.Theme("dark", true);
      player.Picture(name + "-night");
    }
  }
}

TEST(Shop, RubiesBuyItemsAndItemsCanBeUsed) {
  for (const bool phone : {false, true}) {
    Player player(phone ? Phone : QSize{1280, 814});
    player.StartLife(phone);
    Save& S = player.game().S;
    // Enough rubies for the purchase, written straight into the save.
    S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] = 2300;
    player.Click(MainTab(ElementKind::shop_parent));
    player.Wait(0.2);
    player.Click(Tab(ElementKind::ruby_shop));
    player.Wait(0.2);
    player.Picture(phone ? "shop-phone" : "shop");
    // The items on sale are named by the number of their kind.
    const QString boost = "goods" + QString::number(int(RubyItemKind::expAmountUp));
    player.Click(boost);
    // On the phone the first tap selects the item and the second buys it.
    if (phone) player.Click(boost);
    player.Wait(0.2);
    EXPECT_EQ(S.purchasedNum_RubyItem[RubyItemKind::expAmountUp], 1);

    player.Click(Tab(ElementKind::consumeItem_shop));
    player.Wait(0.2);
    // In the bag the number comes from PermanentResourceKind and not from RubyItemKind, so the two
    // names mustn't be mixed up although the kinds are called the same.
    const QString use = "goods" + QString::number(int(PermanentResourceKind::expAmountUp));
    player.Click(use);
    if (phone) player.Click(use);
    player.Wait(0.2);
    // Using the item starts its remaining time. A lower bound is checked because the game runs on
    // during the waits.
    EXPECT_GT(S.remainTime_PemanentResource[PermanentResourceKind::expAmountUp], 3000);
    player.Picture(phone ? "bag-phone" : "bag");
  }
}

TEST(OtherPage, TheHeroCanBeRenamed) {
  Player player;
  player.StartLife();
  player.Click(MainTab(ElementKind::other));
  player.Wait(0.2);
  player.Click("way" + QString::number(int(OtherKind::Character_Name)));
  // No field is clicked before typing, so the window has to give the focus to its field by itself.
  player.Type("Ilse");
  player.Picture("name");
  player.Click("confirm");
  // The saved name is exactly what was typed, so the old name was replaced and not added to.
  EXPECT_EQ(player.game().S.PlayerName, "Ilse");
  player.Wait(0.2);
  // The new name must also reach the page, and not only the save.
  EXPECT_TRUE(player.Sees("Ilse"));
}
