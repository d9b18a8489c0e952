/*
 * Plays through the quest screen in a window, by clicking items by name or label, and checks both
 * what the window shows and what the game's model holds. Each test starts from a new life in which
 * three allies are free and the quest tab is open. Some tests write to the save or call the quest
 * classes directly to reach a situation quickly; they then wait, so that the window can catch up
 * before it is read. Pictures are taken on the way.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QQuickItem>

#include "engine/StoredSettings.h"
#include "game/allies/Allies.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/quests/Quests.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "support/window/Player.h"
#include "ui/model/Markup.h"

namespace {

using enum AllyKind;
using testing::ElementsAre;

// The screen names an ally's button by a prefix and the ally's number, so the same ally has a
// "change" button on the desktop and an "ally" button on the phone.
QString Of(const char* what, AllyKind who) { return what + QString::number(AllyId(who).Order); }

// A player with free allies.
struct Sender : Player {
  // Language and layout are fixed when the life starts, so a test that needs others creates a new
  // player.
  explicit Sender(bool mobile = false, LanguageKind language = LanguageKind::english) {
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Save& S = game().S;
    for (const AllyKind each : {slime, bird, goblin}) {
      S.obtained_ally[each] = true;
      S.levels_ally[each] = 9;
    }
    S.clearNum_dungeon[DungeonKind::A1Dungeon3] = 1;
    S.purchasedNum_RubyItem[RubyItemKind::questSlot] = 5;
    S.purchasedNum_RubyItem[RubyItemKind::squadSlot] = 2;
    // The save was changed behind the window's back, so it gets time to follow before the tabs are
    // clicked.
    Wait(2.2);
    Click(MainTab(ElementKind::party));
    Click(Tab(ElementKind::quest_party));
  }
  Squad& First() { return game().quests->squads.Squads().front(); }
};

}  // namespace

TEST(QuestScreen, AnEmptyBoardTellsWhenThereAreNewQuests) {
  Sender player;
  player.Click("refreshQuests");
  QuestEditor& board = player.game().quests->board;
  // The quests are gone, but the time until the next refresh still runs. The hint must therefore
  // name that time and not ask for quests that can't be had yet.
  for (int quest = 0; quest < board.Count(); ++quest) board.CreateEmptyQuest(quest);
  player.Wait(0.2);
  EXPECT_FALSE(player.Sees(Text(Word("getQuestsFirst"))));
  EXPECT_TRUE(player.Sees("New quests are available in 20h"));
}

// New quests would only take the places of others.
TEST(QuestScreen, WithAllQuestsTakenNobodyIsSentForNewOnes) {
  Sender player;
  player.game().S.purchasedNum_RubyItem[RubyItemKind::questSlot] = 0;
  player.Wait(1.1);
  Quests& quests = *player.game().quests;
  quests.board.Refresh();
  // New quests could be fetched right now, so only the taken places can keep the hint quiet.
  quests.board.refreshList.SetRemainTime(0);
  for (int index = 0; index < quests.board.QuestSlotNum(); ++index) {
    Squad& squad = quests.squads.Squads()[index];
    squad.Members() = {index ? bird : slime};
    // Start takes just the number of the quest and sends the selected squad, so selecting has to
    // come first.
    quests.squads.Select(squad);
    quests.squads.Start(index);
  }
  const auto hint = [&] {
    player.Wait(1.1);
    return player.Find("questHint")->property("text").toString();
  };
  EXPECT_EQ(hint(), "") << "a third squad is at home";
  // With one squad slot fewer there is no third squad, and the same situation now reads as
  // everybody being out.
  player.game().S.purchasedNum_RubyItem[RubyItemKind::squadSlot] = 1;
  EXPECT_EQ(hint(), Text(Word("allSquadsAreOut")));
}

// Follows one squad through its whole life on the desktop: filling, emptying, renaming, sending,
// calling back and collecting. The steps build on each other, so their order can't be changed.
TEST(QuestScreen, ASquadCanBeFilledSentAndRewarded) {
  Sender player;
  EXPECT_TRUE(player.Sees(Text(Word("getQuestsFirst"))));
  player.Click("refreshQuests");
  EXPECT_TRUE(player.Sees(Text(Word("fillSquadFirst"))));
  player.Picture("quests-new");
  player.Click("send0");  // no squad is selected
  player.Click("act0");   // the squad is empty
  EXPECT_EQ(player.game().quests->squads.GetSelectedSquad(), nullptr);

  player.Click("edit0");
  player.Click(Of("change", slime));
  player.Click(Of("change", bird));
  // The button toggles: slime joins, bird joins, slime leaves, and only bird remains.
  player.Click(Of("change", slime));
  EXPECT_THAT(player.First().Members(), ElementsAre(bird));
  player.Picture("quests-edit");
  player.Click("addAllSquad");
  EXPECT_EQ(player.First().Members().size(), 3u);
  player.Click("resetSquad");
  // Reset only asks at first; the three leave when it is confirmed.
  EXPECT_EQ(player.First().Members().size(), 3u);
  player.Click("confirm");
  EXPECT_EQ(player.First().Members().size(), 0u);
  // With an empty squad there is nothing to ask about.
  player.Click("resetSquad");
  EXPECT_FALSE(player.Sees("confirm")) << "nobody is left";
  player.Click("addAllSquad");
  player.Click("renameSquad");
  player.Type("Geese");
  player.Click("confirm");
  player.Wait(0.2);
  EXPECT_TRUE(player.Sees("Geese"));
  player.Key(Qt::Key_Escape);
  EXPECT_FALSE(player.Sees("closeSquad"));

  // The squad now has members, so the hint moves on from filling to selecting.
  EXPECT_TRUE(player.Sees(Text(Word("selectSquadFirst"))));
  player.Click("act0");
  player.Wait(0.2);
  player.Hover("send0");
  player.Picture("quests-chosen");
  player.Click("send0");
  EXPECT_TRUE(player.First().IsProgressing());
  player.Wait(0.2);
  const QString quest = LabelText(player.First().GetQuest()->Name(player.game()));
  EXPECT_EQ(player.Find("questOfSquad0")->property("text"), quest);
  player.Hover("squad0");
  player.Picture("quests-out");

  // Nobody can be added on the way, so "Reset" asks before all but one leave.
  player.Click("edit0");
  // Editing a squad that is on its way has to be confirmed first.
  player.Click("confirm");
  const size_t members = player.First().Members().size();
  player.Click("resetSquad");
  EXPECT_EQ(player.First().Members().size(), members);
  player.Click("cancel");
  player.Click("resetSquad");
  player.Click("confirm");
  EXPECT_EQ(player.First().Members().size(), 1);
  player.Click("closeSquad");
  // The same button does what the squad's state allows: it selects a squad at home, calls back one
  // that is out, and further down collects the reward.
  player.Click("act0");
  player.Click("confirm");
  EXPECT_FALSE(player.First().IsProgressing());

  player.Click("act0");
  player.Click("send1");
  // Setting the squad's time in the save completes the quest without waiting for it.
  player.game().S.sum_time_squad[0] = 43200;
  player.Wait(0.2);
  player.Picture("quests-done");
  player.Click("act0");
  EXPECT_EQ(player.game().S.quest_clear_num, 1);
}

// The phone has no room for all the buttons, so a tap on a squad opens its commands and the quest
// or ally is picked afterwards.
TEST(QuestScreen, OnThePhoneASquadHasCommands) {
  Sender player(true);
  player.Click("refreshQuests");  // tells what it does
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Click("refreshQuests");
  player.Click("refreshQuests");
  player.Click("refreshQuests");
  // Once the quests have been refreshed, another tap can only log how long the next ones will
  // take.
  EXPECT_THAT(player.game().log->Lines().back(), testing::HasSubstr("New quests are available in"));
  player.First().Members() = {slime};
  player.Wait(0.2);
  player.Click("squad0");
  player.Picture("quests-phone");
  player.Click(Text(OtherKind::Select_quest));
  player.Click("quest0");
  player.Click(Text(Word("sendThem")));
  EXPECT_TRUE(player.First().IsProgressing());
  player.Click("squad1");
  player.Click(Text(OtherKind::Edit_quest));
  player.Click(Of("ally", bird));
  player.Picture("quests-phone-edit");
  player.Click(Text(OtherKind::Add_quest));
  // The second squad is edited while the first is out with slime, and bird must end up in the
  // second.
  EXPECT_THAT(player.game().quests->squads.Squads()[1].Members(), ElementsAre(bird));
}

// Six runs, three languages on the desktop and on the phone, each with one squad out. The
// picture's name tells which run failed, with a "p" at the end for the phone.
TEST(QuestScreen, FitsInAllLanguagesLong) {
  for (const LanguageKind language :
       {LanguageKind::english, LanguageKind::japanese, LanguageKind::s_chinese}) {
    for (const bool isPhone : {false, true}) {
      Sender player(isPhone, language);
      const QString name = QString("quests-%1%2").arg(int(language)).arg(isPhone ? "p" : "");
      player.game().quests->board.Refresh();
      player.First().Members() = {slime};
      player.game().quests->squads.Select(player.First());
      player.game().quests->squads.Start(0);
      player.Wait(0.2);
      player.Picture(name);
      EXPECT_EQ(player.CutOff("quests"), QStringList()) << name.toStdString();
      player.game().quests->squads.Squads()[1].Members() = {bird};
    }
  }
}
