/*
 * Plays the party screen through its real window: the tests click, hover, type, drag and press
 * keys on items found by name, then check both what can be seen and what has changed in the game.
 * Most start from Friendly, a young player with a few allies whose numbers are written directly
 * into the save; others load a stored game with many allies. Changes made behind the window's back
 * mostly need a Wait before the screen is looked at. Many tests run in the mobile layout too,
 * where taps open commands instead of acting at once.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QClipboard>
#include <QGuiApplication>
#include <QQuickItem>
#include <QTest>

#include <algorithm>

#include "engine/StoredSettings.h"
#include "game/allies/Allies.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SkillKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/Folders.h"
#include "support/Game.h"
#include "support/window/Player.h"

namespace {

using enum AllyKind;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Items in the lists are named by a word and the ally's number, so a name stays with the ally when
// its row moves.
QString Of(const char* what, AllyKind who) { return what + QString::number(AllyId(who).Order); }

// A player with several allies.
struct Friendly : Player {
  explicit Friendly(bool mobile = false, LanguageKind language = LanguageKind::english) {
    // The language has to be set before StartLife, which brings up the game that reads it.
    process->settings->SetInt("language", int(language));
    StartLife(mobile);
    Main& main = game();
    // Only these are obtained, and of them npcA gets no release for levelling, which some tests
    // add themselves.
    for (const AllyKind each : {npcA, slime, bird, goblin}) main.S.obtained_ally[each] = true;
    for (const AllyKind each : {slime, bird, goblin}) {
      main.S.releasedLvUp_ally[each] = true;
      // Tests count on these numbers: 35 research pays for another summons, and the 20 seeds of
      // each sort show up in the prices, as in "19 / 20".
      main.S.research_ally[each] = 35;
      main.S.levels_ally[each] = 6;
    }
    for (const ResourceKind seeds :
         {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint})
      main.S.current_resource[seeds] = 20;
    main.S.clearNum_dungeon[DungeonKind::training_roomD] = 1;
    main.S.released_Skill[SkillKind::tackle] = main.S.released_Skill[SkillKind::guard] = true;
    // The hero is a member from the start, so the party begins as You, npcA.
    main.party->Add(npcA);
    Wait(10.2);
    Click(MainTab(ElementKind::party));
  }
  // This is the game's own list and not a copy, so each check sees the members as they are at that
  // moment.
  const std::vector<AllyId>& Members() { return game().party->Members(); }
  Ally& Get(AllyKind kind) { return *(*game().allies)[kind]; }
};

}  // namespace

TEST(PartyPages, AlliesCanJoinMoveAndLeave) {
  Friendly player;
  player.Click(Of("join", slime));
  player.Click(Of("join", bird));
  EXPECT_THAT(player.Members(), ElementsAre(You, npcA, slime, bird));
  EXPECT_TRUE(player.Sees("4/5"));
  player.Hover("effects");
  player.Picture("party-effects");
  const QString seeds = QString::fromStdString(player.Get(npcA).Keywords().front());
  EXPECT_TRUE(player.Sees(seeds));
  // The click keeps the effects open after the hover, until confirm closes them.
  player.Click("effects");
  EXPECT_TRUE(player.Sees(seeds));
  player.Click("confirm");
  player.Click(Of("join", slime));                                               // he is there already
  EXPECT_FALSE(player.Find(Of("friend", slime))->property("blocked").toBool());  // he has a tick instead
  // The hero is first already, so up changes nothing. Then down puts him behind npcA, and bird
  // passes slime.
  player.Click(Of("up", You));
  player.Click(Of("down", You));
  player.Click(Of("up", bird));
  EXPECT_THAT(player.Members(), ElementsAre(npcA, You, bird, slime));
  player.Hover(Of("member", bird));
  player.Picture("party-tip");
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Click(Of("home", You));  // the hero can't leave
  player.Click(Of("home", npcA));
  EXPECT_THAT(player.Members(), ElementsAre(You, bird, slime));

  // A point 8 pixels inside the item's corner, in the coordinates of the window that QTest needs.
  const auto middle = [&](const QString& name) { return player.Find(name)->mapToScene({8, 8}).toPoint(); };
  const QPoint to = middle(Of("member", slime));
  // The button stays down while the mouse moves and the screen gets time, so this is a drag and
  // not a click. The short waits let the window handle its events before the release.
  QTest::mousePress(&player.view, Qt::LeftButton, {}, middle(Of("grip", You)));
  QTest::mouseMove(&player.view, to);
  for (int i = 0; i < 6; ++i) {
    QTest::qWait(50);
    player.Look();
  }
  QTest::mouseRelease(&player.view, Qt::LeftButton, {}, to);
  // The hero takes the place of slime, where he was dropped, and the other two move up.
  EXPECT_THAT(player.Members(), ElementsAre(bird, slime, You));

  // Three members and these two make five, which fills the party before goblin is tried.
  player.game().S.obtained_ally[infinity1] = true;
  for (const AllyKind each : {npcA, infinity1}) player.game().party->Add(each);
  player.Click(Of("join", goblin));  // there is no more room
  EXPECT_EQ(player.Members().size(), 5u);
}

TEST(PartyPages, AHiddenAllyCanBeShownAgain) {
  Friendly player;
  player.Click("editFriends");
  player.Click(Of("list", bird));
  player.Click("editFriends");
  // With only the hero and npcA left to list, the search goes away. The switch for editing must
  // stay, or nobody could bring bird back.
  player.game().S.obtained_ally[goblin] = player.game().S.obtained_ally[slime] = false;
  player.Wait(0.2);
  ASSERT_FALSE(player.Sees("friendsSearch"));
  player.Click("editFriends");
  EXPECT_TRUE(player.Sees(Of("list", bird)));
}

// On the phone there is no room beside the numbers.
TEST(PartyPages, TheSwitchesOfTheListCoverNoNumber) {
  for (const bool mobile : {false, true}) {
    Friendly player(mobile);
    player.Click("editFriends");
    if (mobile) player.Click("editFriends");
    player.Wait(0.2);
    if (mobile) player.Picture("party-edited-phone");
    // All positions are measured within the row of slime, so the place of the row on the screen
    // doesn't matter.
    const QQuickItem* const line = player.Find(Of("friend", slime));
    const double left = player.Find(Of("list", slime))->mapToItem(line, {0, 0}).x();
    int shown = 0;
    // Walks through all items below the row, and has to be a std::function because it calls
    // itself. Each visible text must end to the left of the switch.
    const std::function<void(const QQuickItem*)> look = [&](const QQuickItem* item) {
      if (item->inherits("QQuickText") && item->isVisible() && !item->property("text").toString().isEmpty()) {
        EXPECT_LE(item->mapToItem(line, {item->width(), 0}).x(), left)
            << item->property("text").toString().toStdString();
        ++shown;
      }
      for (const QQuickItem* const part : item->childItems()) look(part);
    };
    look(line);
    // Without this count the test would also pass if the walk found no text at all. The phone
    // shows one number less.
    EXPECT_EQ(shown, mobile ? 6 : 7) << "the name and the numbers";
  }
}

TEST(PartyPages, TheHerosStatsHaveTooltips) {
  Friendly player;
  player.Hover("heroStat" + QString::number(StatusId(StatusKind::attack).Order));
  player.Picture("party-hero");
  const PopUp* tip = player.game().popUp.Shown();
  // The lines below read through the pointer, so the test must stop here if there is no tooltip.
  ASSERT_TRUE(tip);
  EXPECT_EQ(tip->title, Name(StatusId(StatusKind::attack)));
  EXPECT_NE(tip->words, "");
}

TEST(PartyPages, CandidatesCanBeFiltered) {
  Friendly player;
  const auto sees = [&](AllyKind who) { return player.Sees(Of("friend", who)); };
  player.Click("friendsSearch");
  player.Type("slIME");  // and no key does anything else
  player.Picture("party-search");
  EXPECT_TRUE(sees(slime) && !sees(bird) && !sees(npcA));
  // Outside the field the S key switches to the view with these buttons, so typing an s must not
  // get through to it.
  EXPECT_FALSE(player.Sees(Of("teach", slime)));
  // One for each of the five letters, which empties the search.
  for (int i = 0; i < 5; ++i) player.Key(Qt::Key_Backspace);
  EXPECT_TRUE(sees(slime) && sees(bird));
  player.Type("slime");
  EXPECT_FALSE(sees(bird));
  player.Click("friendsSearchAway");
  EXPECT_TRUE(sees(bird));
  QGuiApplication::clipboard()->setText("Slime\r\n");  // with the end of its line
  // The field still takes the keys after it was emptied by the button, so there is no click on it
  // first.
  player.Key(Qt::Key_V, Qt::ControlModifier);
  EXPECT_TRUE(sees(slime) && !sees(bird));
  player.Click("friendsSearchAway");

  player.Click("editFriends");
  player.Click(Of("list", bird));
  player.Picture("party-edited");
  // While the list is edited, a hidden ally stays in sight so that he can be switched on again; he
  // goes when editing ends.
  EXPECT_TRUE(sees(bird));
  player.Click("editFriends");
  EXPECT_FALSE(sees(bird));
  EXPECT_TRUE(sees(goblin));
  player.Click(Of("friend", goblin), Qt::RightButton);  // at the top from now on
  EXPECT_LT(player.Find(Of("friend", goblin))->y(), player.Find(Of("friend", You))->y());

  auto* words = player.Find("friendsFilter");
  const QStringList all = words->property("model").toStringList();
  const QString word = QString::fromStdString(player.Get(goblin).Keywords().back());
  // The word is clicked by its name below, so it has to be on offer; otherwise the message lists
  // all that are.
  ASSERT_TRUE(all.contains(word)) << all.join("|").toStdString();
  player.Click("friendsFilter");
  player.Picture("party-words");
  player.Click(word);
  EXPECT_TRUE(sees(goblin) && !sees(slime));
  player.Click("friendsFilter");
  player.Click(Text(StatusKind::maxHp));
  // Slime lacks the first word and still appears, so the second word doesn't narrow the first
  // choice further.
  EXPECT_TRUE(sees(slime));
}

TEST(PartyPages, ASkillCanBeAssignedToAnAlly) {
  Friendly player;
  // The names of the buttons are built from the skill's number, and those of the tags from a group
  // and a number in it; group 1 holds the elements.
  const auto learn = [](SkillKind skill) { return "learn" + QString::number(SkillId(skill).Order); };
  const auto tag = [](int group, int id) { return QString("tag%1-%2").arg(group).arg(id); };
  const QString weapon = tag(1, AttributeId(AttributeKind::weapon).Order);
  player.Key(Qt::Key_S);
  EXPECT_TRUE(player.Sees(Of("teach", npcA)));
  player.Click(Of("teach", slime));
  EXPECT_FALSE(player.Sees(learn(SkillKind::tackle)));
  EXPECT_FALSE(player.Sees(weapon));  // nothing that he could learn has it
  player.Picture("party-teach-nothing");
  player.Key(Qt::Key_Escape);

  player.Click(Of("teach", npcA));
  EXPECT_TRUE(player.Sees(learn(SkillKind::tackle)) && player.Sees(learn(SkillKind::guard)));
  player.Click(weapon);
  EXPECT_FALSE(player.Sees(learn(SkillKind::guard)));  // it has no element
  player.Picture("party-teach-filter");
  // The second click takes the tag away again, and an empty choice shows nothing instead of
  // everything. It takes allTags1 to get the full list back.
  player.Click(weapon);
  EXPECT_FALSE(player.Sees(learn(SkillKind::tackle)));
  player.Click("allTags1");
  EXPECT_TRUE(player.Sees(learn(SkillKind::guard)));
  player.Click(learn(SkillKind::guard));
  EXPECT_EQ(player.Get(npcA).PreferredSkill(), SkillKind::guard);
  EXPECT_EQ(player.Find(Of("teach", npcA))->property("text").toString(), Text(SkillKind::guard));

  // The choice still opens with the option on, but it must show the option's name, as chosen
  // skills are switched off by it.
  player.game().S.options_isOn[static_cast<size_t>(OptionKind::disablePreferredSkill)] = true;
  player.Click(Of("teach", npcA));
  player.Wait(0.2);
  player.Picture("party-teach-off");
  EXPECT_TRUE(player.Sees(Text(OptionKind::disablePreferredSkill)));
  player.Click("forget");
  EXPECT_EQ(player.Get(npcA).PreferredSkill(), SkillKind::nothing);
  // The same key leads back from the view of skills to the one before.
  player.Key(Qt::Key_S);
  EXPECT_FALSE(player.Sees(Of("teach", npcA)));
}

TEST(PartyPages, AlliesCanBeSummonedAndTrained) {
  Friendly player;
  // The first number is the column: 1 summons, 2 trains the physical, 3 the magical level. The
  // second is the ally.
  const auto step = [](int part, AllyKind who) {
    return QString("step%1-%2").arg(part).arg(AllyId(who).Order);
  };
  // Refers to the live save, so the checks below see each purchase.
  const Save& S = player.game().S;
  player.Click(Tab(ElementKind::levelUp_party));
  player.Click(step(1, slime));
  EXPECT_EQ(S.levels_ally[slime], 7);
  EXPECT_TRUE(player.Sees("You summoned 1 Slime."));
  player.Click(step(2, slime));
  EXPECT_EQ(S.physicalLevels_ally[slime], 1);
  player.Click("levelAmount");
  player.Picture("friends-tip");

  player.game().SR.unlocked_Dungeon[DungeonKind::edge_of_town] = true;
  player.game().S.defeated_enemy[EnemyKind::slime] = 1;
  player.Wait(1.1);
  player.Hover(step(1, slime));
  // Fetches the tooltip anew each time, since its words change while the mouse stays where it is.
  const auto told = [&] { return AllTexts(*player.game().popUp.Shown()); };
  const std::string place = Name(DungeonId(DungeonKind::edge_of_town));
  EXPECT_THAT(told(), Not(HasSubstr(place)));
  // The 35 research paid for the summons above and left enough, so no place was named. With 9.6
  // the next one can't be paid, and the tooltip tells where to find more.
  player.game().S.research_ally[slime] = 9.6;
  player.Wait(0.2);
  EXPECT_THAT(told(), HasSubstr(place)) << "where the missing research is found";
  player.Picture("friends-research");

  // The keys repeat the purchase that was pointed at last, or buy everything.
  player.Hover(step(3, bird));
  player.Key(Qt::Key_S);
  // Points at the row of goblin outside its purchases, so S repeats the kind bought last, magical,
  // for another ally.
  QTest::mouseMove(&player.view, player.Find(Of("raise", goblin))->mapToScene({60, 10}).toPoint());
  player.Key(Qt::Key_S);
  EXPECT_EQ(S.magicalLevels_ally[bird], 1);
  EXPECT_EQ(S.magicalLevels_ally[goblin], 1);
  player.Key(Qt::Key_A);
  // A buys one of each: the level goes from 6 to 7, physical and special from 0 to 1, and magical
  // from the 1 of before to 2.
  EXPECT_EQ(S.levels_ally[goblin], 7);
  EXPECT_EQ(S.physicalLevels_ally[goblin], 1);
  EXPECT_EQ(S.magicalLevels_ally[goblin], 2);
  EXPECT_EQ(S.specialLevels_ally[goblin], 1);

  EXPECT_FALSE(player.Sees("switch5-22"));  // until there is a place
  player.game().S.purchasedNum_RubyItem[RubyItemKind::autoSummonSlot] = 1;
  player.Wait(1.2);
  const auto automatic = [](AllyKind who) { return QString("switch5-%1").arg(AllyId(who).Order); };
  player.Click(automatic(slime));
  // The single place is taken by slime, so this click must do nothing.
  player.Click(automatic(bird));
  EXPECT_TRUE(S.isAutoSummon_ally[slime]);
  EXPECT_FALSE(S.isAutoSummon_ally[bird]);
  player.Picture("friends-automatic");
}

// On the phone the first tap shows the cost, and the second buys.
TEST(PartyPages, CanBeUsedByTouch) {
  Friendly player(true);
  player.Click(Of("friend", slime));
  player.Picture("party-commands-phone");
  player.Click(Text(OtherKind::Set_Party));
  EXPECT_THAT(player.Members(), ElementsAre(You, npcA, slime));
  player.Click(Of("member", slime));
  player.Picture("member-commands-phone");
  // The commands of the member stay open after the move and still mean slime, so Remove needs no
  // new tap on him.
  player.Click(Text(Word("moveUp")));
  EXPECT_THAT(player.Members(), ElementsAre(You, slime, npcA));
  player.Click(Text(OtherKind::Remove));
  EXPECT_THAT(player.Members(), ElementsAre(You, npcA));

  player.Click(Tab(ElementKind::levelUp_party));
  const QString body = QString("step2-%1").arg(AllyId(slime).Order);
  player.Click(body);
  player.Picture("friends-commands-phone");
  EXPECT_EQ(player.game().S.physicalLevels_ally[slime], 0);
  player.Click(body);
  EXPECT_EQ(player.game().S.physicalLevels_ally[slime], 1);

  // A tap on the name offers all four together, at the prices in the tooltip.
  player.Click("tooltip");
  player.Click(Text(slime));
  player.Picture("friends-raise-all");
  // One physical seed was spent above, so that price stands against 19 while the others still
  // stand against 20.
  EXPECT_TRUE(player.Sees("-1 (19 / 20)") && player.Sees("-1 (20 / 20)"));
  player.Click(Text(Word("raiseAll")));
  EXPECT_EQ(player.game().S.physicalLevels_ally[slime], 2);
  EXPECT_EQ(player.game().S.specialLevels_ally[slime], 1);
}

// The seeds would go into levels of somebody who doesn't come.
TEST(PartyPages, ANewAllyIsSummonedBeforeHeCanBeTrained) {
  for (const bool mobile : {false, true}) {
    Friendly player(mobile);
    Save& S = player.game().S;
    S.obtained_ally[bird] = S.obtained_ally[goblin] = false;
    // Too little for a summons, while goblin keeps the 35 of Friendly, which are enough. So one
    // attempt has to fail and the other to work.
    S.research_ally[bird] = 9;
    player.Click(Tab(ElementKind::levelUp_party));
    if (mobile) {
      player.Click(Text(bird));
      player.Picture("friends-new-phone");
      // The price of training must not be offered for an ally who isn't here yet.
      EXPECT_FALSE(player.Sees("-1 (20 / 20)"));
      EXPECT_EQ(player.Find("command0")->property("text"), Text(DomainOther::Summon));
      player.Click("command0");
      player.Click(Text(goblin));
      player.Click("command0");
      EXPECT_FALSE(player.Sees("tooltip")) << "with the price of the summons";

      // In its own column it can be repeated.
      S.research_ally[slime] = 100;
      player.Click(QString("step1-%1").arg(AllyId(slime).Order));
      player.Click("command0");
      EXPECT_LT(S.research_ally[slime], 100);
      EXPECT_TRUE(player.Sees("command0"));
    } else {
      // Makes training the purchase that S repeats. For goblin, who isn't here, it must become a
      // summons, and A over bird must not train him either.
      player.Hover(QString("step2-%1").arg(AllyId(slime).Order));
      for (const AllyKind each : {bird, goblin}) {
        QTest::mouseMove(&player.view, player.Find(Of("raise", each))->mapToScene({60, 10}).toPoint());
        player.Key(each == bird ? Qt::Key_A : Qt::Key_S);
      }
    }
    EXPECT_FALSE(S.obtained_ally[bird]) << "the research doesn't suffice";
    EXPECT_TRUE(S.obtained_ally[goblin]);
    for (const ResourceKind seeds :
         {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint})
      EXPECT_EQ(S.current_resource[seeds], 20);
  }
}

TEST(PartyPages, RaiseAllTellsWhyItCant) {
  Friendly player(true);
  Save& S = player.game().S;
  S.releasedLvUp_ally[npcA] = true;
  S.levels_ally[npcA] = 3;
  // Without research slime can't be summoned again, so the first case shows that seeds alone are
  // enough to raise him.
  S.research_ally[slime] = 0;
  player.Click(Tab(ElementKind::levelUp_party));
  const struct {
    AllyKind who;
    int64_t trained;
    double seeds;
    std::string reason;  // empty: he can be raised
  } cases[] = {{slime, 0, 20, ""},
               {slime, 0, 0, "Not enough resources."},
               {npcA, 0, 0, "Not enough resources."},
               {npcA, 3, 20, "This level rises with the story."}};
  for (const auto& [who, trained, seeds, reason] : cases) {
    SCOPED_TRACE(Text(who).toStdString() + " " + reason);
    // A fresh last line, so that a message of the case before can't be taken for this one.
    player.game().log->Add("-");
    // The first case really buys, so levels and seeds are set again in every round.
    for (auto* const levels : {&S.physicalLevels_ally, &S.magicalLevels_ally, &S.specialLevels_ally})
      (*levels)[who] = trained;
    for (const ResourceKind seed :
         {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint})
      S.current_resource[seed] = seeds;
    player.Wait(0.2);
    player.Click(Text(who));
    EXPECT_EQ(player.Find("command0")->property("blocked").toBool(), !reason.empty());
    player.Click("command0");
    // An empty reason is found in any line, so for the first case only the blocked state counts.
    EXPECT_THAT(player.game().log->Lines().back(), testing::HasSubstr(reason));
    player.Key(Qt::Key_Escape);
  }
}

TEST(PartyPages, ADotTellsOfANewAllyFurtherDown) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-08.txt");
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::levelUp_party));
  // Scrolls to the bottom, so that nothing lies further down.
  player.Wheel("allies", -100);
  EXPECT_FALSE(player.Sees("newBelow"));
  const auto isListed = [](const Ally& ally) { return ally.ToShowLevelUp(); };
  const auto& allies = player.game().allies->List();
  // Takes the last ally who is listed by searching from the end, since some in the list may not be
  // shown on this page.
  player.game().newMarks.Add(std::find_if(allies.rbegin(), allies.rend(), isListed)->kind);
  player.Wait(0.2);
  EXPECT_FALSE(player.Sees("newBelow")) << "it is in sight";
  player.Wheel("allies", 100);
  EXPECT_TRUE(player.Sees("newBelow"));
}

// Five of nine members and seven of a hundred allies are in sight.
TEST(PartyPages, AnAllyWhoJoinsOrMovesIsScrolledTo) {
  for (const bool mobile : {false, true}) {
    SCOPED_TRACE(mobile);
    Player player(mobile ? QSize(1280, 661) : QSize(1280, 814));
    player.Load(SourceFolder() / "tests/saves/chapter-14.txt", mobile);
    player.Click(MainTab(ElementKind::party));
    // An item can exist and be visible but be scrolled away. So the middle of the row has to lie
    // inside each item around it that clips its contents.
    const auto isInSight = [&](const QString& name) {
      const QQuickItem* const row = player.Find(name);
      const QPointF middle(row->width() / 2, row->height() / 2);
      for (const QQuickItem* around = row->parentItem(); around; around = around->parentItem())
        if (around->clip() && !around->contains(around->mapFromItem(row, middle))) return false;
      return true;
    };
    Party& party = *player.game().party;
    // Makes room in the full party for slime.
    party.RemoveAt(int(party.Members().size()) - 1);
    player.Wait(0.2);
    player.Look();
    if (mobile) {
      EXPECT_FALSE(isInSight(Of("friend", slime)));
      // On the phone this button switches between the members and the candidates, and it is used
      // again below to get back.
      player.Click("jump");
      EXPECT_TRUE(isInSight(Of("friend", slime)));
      player.Click(Of("friend", slime));
      player.Click(Text(OtherKind::Set_Party));
    } else {
      EXPECT_FALSE(isInSight("member" + QString::number(party.Members().back().Order)));
      player.Click(Of("join", slime));
    }
    EXPECT_EQ(party.Members().back(), slime);
    player.Look();
    EXPECT_TRUE(isInSight(Of("member", slime)));
    if (mobile) {
      player.Click("jump");
      EXPECT_TRUE(isInSight(Of("friend", slime))) << "back to where he was";
    } else {
      // Eight steps bring the last of nine to the top. Each click finds the button again in its
      // new row, as it is named after the ally.
      for (int i = 0; i < 8; ++i) player.Click(Of("up", slime));
      EXPECT_EQ(party.Members().front(), slime);
      player.Look();
      EXPECT_TRUE(isInSight(Of("member", slime)));
    }
  }
}

TEST(PartyPages, AlliesAtTheirHighestLevelCanBeHidden) {
  Player player;
  player.Load(SourceFolder() / "tests/saves/chapter-14.txt");
  player.Click(MainTab(ElementKind::party));
  player.Click(Tab(ElementKind::levelUp_party));
  Ally& ally = *(*player.game().allies)[slime];
  // The test says something only if the stored game has slime at the limit.
  ASSERT_TRUE(ally.IsMaxed());
  EXPECT_TRUE(player.Find(Of("raise", slime))->property("blocked").toBool());
  player.Click("option" + QString::number(OptionId(OptionKind::allylevelUp_maxed_filter).Order));
  player.Wait(0.2);
  EXPECT_FALSE(player.Sees(Of("raise", slime)));
  player.Picture("allies-hidden");
}

// It would stand where her level was.
TEST(PartyPages, AnAllyWhoHasLeftHasNoTick) {
  Friendly player(false);
  Save& S = player.game().S;
  S.releasedLvUp_ally[npcA] = true;
  // All four levels have to be at the limit, since one that could still rise would leave the
  // button free.
  for (auto* const levels :
       {&S.levels_ally, &S.physicalLevels_ally, &S.magicalLevels_ally, &S.specialLevels_ally})
    (*levels)[npcA] = player.Get(npcA).MaxLevel();
  player.Click(Tab(ElementKind::levelUp_party));
  for (const bool isHere : {true, false}) {
    S.obtained_ally[npcA] = isHere;
    player.Wait(0.2);
    // The levels are the same in both rounds, so the button is blocked by her being here and not
    // by them alone.
    EXPECT_EQ(player.Find(Of("raise", npcA))->property("blocked").toBool(), isHere);
    player.Picture(isHere ? "allies-norn" : "allies-norn-away");
  }
}

TEST(PartyPages, CanBeUsedByKeyboard) {
  Friendly player;
  // Gives up after 60 steps, so an item that can't be reached by Tab fails the check instead of
  // keeping the test running for good.
  const auto tabTo = [&](const QString& name) {
    const QQuickItem* wanted = player.Find(name);
    for (int i = 0; i < 60 && player.view.activeFocusItem() != wanted; ++i) player.Key(Qt::Key_Tab);
    EXPECT_EQ(player.view.activeFocusItem(), wanted) << name.toStdString();
  };
  tabTo(Of("down", You));
  player.Key(Qt::Key_Space);
  EXPECT_THAT(player.Members(), ElementsAre(npcA, You));
  EXPECT_EQ(player.view.activeFocusItem(), player.Find(Of("down", You)));  // it goes along
  // From the hero it takes two steps down to slime among the candidates, as npcA stands between
  // them; on the page for levels below, one is enough.
  tabTo(Of("join", You));
  player.Key(Qt::Key_Down);
  player.Key(Qt::Key_Down);
  EXPECT_EQ(player.view.activeFocusItem(), player.Find(Of("join", slime)));
  player.Key(Qt::Key_Space);
  EXPECT_THAT(player.Members(), ElementsAre(npcA, You, slime));
  player.Click(Tab(ElementKind::levelUp_party));
  tabTo(QString("step2-%1").arg(AllyId(You).Order));
  player.Key(Qt::Key_Down);
  // The tooltip must come with the focus too, since no mouse points at the item here.
  EXPECT_TRUE(player.Sees("tooltip"));
  player.Key(Qt::Key_Space);
  EXPECT_EQ(player.game().S.physicalLevels_ally[slime], 1);
}

TEST(PartyPages, FitInEveryLanguageAndLayout) {
  for (const auto& [language, mark] : {std::pair(LanguageKind::english, "en"),
                                       {LanguageKind::japanese, "ja"},
                                       {LanguageKind::s_chinese, "zh"}}) {
    for (const bool mobile : {false, true}) {
      // Six new players, one for each language and layout, as both are settled when the player is
      // made.
      Friendly player(mobile, language);
      // Without a bought place the automatic switches are missing, and the rows would have more
      // room than they can have later.
      player.game().S.purchasedNum_RubyItem[RubyItemKind::autoSummonSlot] = 1;
      player.game().S.purchasedNum_RubyItem[RubyItemKind::autoLevelUpSlot] = 1;
      player.Theme("dark", language != LanguageKind::english);
      player.Wait(1);
      const std::string where = std::string(mark) + (mobile ? "-phone" : "");
      // Names the picture after the page, the language and the layout, such as "party-ja-phone".
      // The cut off texts are joined to one string, so a failure prints the words that didn't fit.
      const auto look = [&](const char* what, const QString& in) {
        player.Picture(QString::fromStdString(what + ('-' + where)));
        EXPECT_EQ(player.CutOff(in).join("|").toStdString(), "") << what << ' ' << where;
      };
      look("party", "party");
      player.Click("mode1");
      look("party-skills", "party");
      player.Click(Of("teach", npcA));
      look("party-teach", "party");
      player.Click("closeSkills");
      player.Click(Tab(ElementKind::levelUp_party));
      look("allies", "allies");
      player.Click(Tab(ElementKind::skill_party));
      look("skills", "canvas");
    }
  }
}
