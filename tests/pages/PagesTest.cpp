/*
 * Checks trees of readable sections, first small ones built by hand, then the help, statistics and
 * news pages of a test Game, and at the end the marks for matters not read yet. The tree tests act
 * through calls such as Select, Click and Step and compare the whole visible state as one line of
 * text from Tree. The game tests write straight into S and SR, then reload or recalculate where
 * the pages have to catch up.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "game/pages/GeneralSection.h"
#include "game/pages/HelpSection.h"
#include "game/pages/Pages.h"
#include "game/pages/ReadElement.h"
#include "game/settings/Options.h"
#include "game/shop/LocalSaveBonus.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ReadKind.h"
#include "support/Game.h"

namespace {

// The tree as the player sees it: "A+ .B" is A, open, with B below it.
std::string Tree(const GeneralSection& page) {
  std::string text;
  // What lies in a closed section has no label, so the text tells which sections can be seen as
  // well as which are open.
  for (const GeneralSection::Label& label : page.Labels()) {
    if (!text.empty()) text += ' ';
    text += std::string(label.depth, '.') + page[label.part].ThisId;
    if (label.hasChildren) text += label.isOpen ? '+' : '-';
  }
  return text;
}

// Click takes the position in this list, not the visible row: D is 3 even while B and C are
// hidden. D and E have no words, which changes what the first click on D does.
GeneralSection ABCD() {
  const auto words = [] { return std::string("words"); };
  return GeneralSection(
      {{"A", "", "", words}, {"B", "A", "", words}, {"C", "B", "", words}, {"D", ""}, {"E", "D"}});
}

}  // namespace

TEST(Sections, SelectOpensTheSectionsAboveIt) {
  GeneralSection page = ABCD();
  EXPECT_EQ(Tree(page), "A- D-");
  page.Select("C");
  EXPECT_EQ(Tree(page), "A+ .B+ ..C D-");
  EXPECT_EQ(page[page.Selected()].ThisId, "C");
  // Selecting in another branch closes the one that was left, so A shuts again.
  page.Select("E");
  EXPECT_EQ(Tree(page), "A- D+ .E");
  // An unknown or empty name leaves the selection where it was.
  page.Select("X");
  page.Select("");
  EXPECT_EQ(page[page.Selected()].ThisId, "E");
}

TEST(Sections, TheFirstClickSelectsAndTheNextOpens) {
  GeneralSection page = ABCD();
  page.Click(0, false);
  EXPECT_EQ(Tree(page), "A- D-");
  page.Click(0, false);
  EXPECT_EQ(Tree(page), "A+ .B- D-");
  page.Click(3, false);  // there is nothing to read
  EXPECT_EQ(Tree(page), "A+ .B- D+ .E");
  page.Click(3, false);
  page.Click(3, true);  // Shift: all that stands beside and below
  // B was closed inside A until now, so Shift reaches through the neighbour's branch down to C,
  // not just into D.
  EXPECT_EQ(Tree(page), "A+ .B+ ..C D+ .E");
  page.Click(3, true);
  EXPECT_EQ(Tree(page), "A- D-");
}

TEST(Sections, CanBeUsedByKeyboard) {
  GeneralSection page = ABCD();
  // With nothing selected yet, the first step takes A. One GoIn opens it, the next moves on to B.
  page.Step(1);
  page.GoIn();
  page.GoIn();
  EXPECT_EQ(page[page.Selected()].ThisId, "B");
  // B is closed, so the row after it is D and not C.
  page.Step(1);
  EXPECT_EQ(page[page.Selected()].ThisId, "D");
  page.Step(-1);
  page.GoOut();
  EXPECT_EQ(page[page.Selected()].ThisId, "A");
  page.GoOut();
  EXPECT_EQ(Tree(page), "A- D-");
  // A step beyond the end stops at the last visible row.
  page.Step(100);
  EXPECT_EQ(page[page.Selected()].ThisId, "D");
}

TEST(Sections, InvalidParentsLoseNoText) {
  // A and B name each other as parent, A comes twice, C is its own parent and the parent of D
  // doesn't exist. The circle is cut at A, which keeps B below it, and C and D move to the top.
  GeneralSection page({{"A", "B", "first"}, {"B", "A"}, {"A", "", "second"}, {"C", "C"}, {"D", "nowhere"}});
  page.SetOpenForMany(0, true);
  EXPECT_EQ(Tree(page), "A+ .B C D");
  EXPECT_EQ(page[0].Title, "first");
}

TEST(Sections, HideUnreleasedParts) {
  bool isKnown = false;
  // The condition holds isKnown by reference and is asked again later, so the same page changes
  // when the flag does. C has no condition but is hidden along with B.
  GeneralSection page({{"A", ""}, {"B", "A", "", {}, [&] { return isKnown; }}, {"C", "B"}});
  // This opens A although its only child can't be seen yet, which is why A has its plus as soon as
  // B appears.
  page.SetOpenForMany(0, true);
  EXPECT_EQ(Tree(page), "A");
  isKnown = true;
  EXPECT_EQ(Tree(page), "A+ .B-");  // what nobody saw wasn't opened
}

TEST(Help, HasASectionForEveryPageAndQuestionMark) {
  Game game;
  const GeneralSection& help = game->pages->Help();
  for (const ElementId place : ElementId::All())
    EXPECT_TRUE(help.IsValidID(HelpSectionOf(place))) << place.Name();
  for (const HelpSectionLabelListId mark : HelpSectionLabelListId::All())
    EXPECT_TRUE(help.IsValidID(mark.Name()));
}

TEST(Help, IsInThePlayersLanguageAndHidesUnreleasedFeatures) {
  Game game;
  const auto sees = [&](std::string_view section) {
    game->pages->OpenHelp(section);
    // OpenHelp opens what stands above the section, so if the section is missing from the tree, it
    // is hidden and not just folded away. The dot demands that it stands below another one.
    return (' ' + Tree(game->pages->Help())).find('.' + std::string(section)) != std::string::npos;
  };
  EXPECT_FALSE(sees("dark_ritual"));
  game->S.released_element[ElementKind::ritual] = true;
  game->S.released_element[ElementKind::darkRitual] = true;
  EXPECT_TRUE(sees("dark_ritual"));
  EXPECT_TRUE(sees("main_party"));
  game->S.released_element[ElementKind::routine] = true;
  EXPECT_FALSE(sees("alchemy"));
  game->S.released_element[ElementKind::alchemy] = true;
  EXPECT_TRUE(sees("alchemy"));

  const std::string english = game->pages->Help()[0].Title;
  // The language is switched back before the explanations are compared, so the Japanese page must
  // settle its language while it is built. It also keeps Japanese out of the tests that follow.
  SetLanguage(LanguageKind::japanese);
  const GeneralSection japanese = MakeHelpSection(*game);
  SetLanguage(LanguageKind::english);
  EXPECT_NE(japanese[0].Title, english);
  EXPECT_NE(japanese[0].Explanation(), game->pages->Help()[0].Explanation());
}

TEST(Statistics, ListEveryTermOfAStat) {
  Game game;
  GeneralSection& numbers = game->pages->Statistics();
  EXPECT_EQ(Tree(numbers), "statistics resource- action- dungeon- party- routine- ritual- other-");
  EXPECT_NE(numbers[numbers.Selected()].Explanation(), "");

  // A text with a number of its own for each that differs from everybody's.
  game->SR.rank = 5;
  game->effectCalculator->Calculate();
  numbers.Select("dark_ritual");
  EXPECT_NE(numbers[numbers.Selected()].Explanation(), "");
  // Nothing is compared here: it is enough that each text in sight can be built, including those
  // in the branch that Select has just opened.
  for (const GeneralSection::Label& label : numbers.Labels()) {
    if (numbers[label.part].Explanation) numbers[label.part].Explanation();
  }
}

TEST(News, OpenAtTheStartUntilTheyAreRead) {
  Game game;
  EXPECT_FALSE(game->pages->Shown());  // a new player reads the introduction first
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::other));

  // Time already played makes this an old player, who gets the news after a load instead of the
  // introduction.
  game->S.allTime = 100;
  game.Reload();
  ASSERT_TRUE(game->pages->Shown());
  // The loop below ends only because SelectNew also marks the entry as read.
  EXPECT_EQ(*game->pages->Shown(), PageKind::news);
  while (game->pages->News().AnyIsNew()) game->pages->News().SelectNew();
  game->pages->Close();
  EXPECT_FALSE(game->pages->Shown());
  EXPECT_FALSE(game->readContainer->ToShow(ElementKind::other));

  game.Reload();
  EXPECT_FALSE(game->pages->Shown());
}

TEST(News, DropTheMarksOfRemovedEntries) {
  Game game;
  game->S.watched_announce.assign(50, true);
  game.Reload();
  EXPECT_EQ(game->S.watched_announce.size(), game->pages->News().Labels().size());
}

TEST(ReadMarks, ShowOnceUntilReset) {
  Game game;
  game->SR.rank = 28;  // releases will; the dot depends on an option
  SwitchOption(*game, OptionKind::willNotification, true);
  ReadElement& will = game->readContainer->At(ReadKind::will);
  EXPECT_FALSE(will.ToShowNotRead());
  will.Unread();
  EXPECT_TRUE(will.ToShowNotRead());
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::routine));
  EXPECT_FALSE(game->readContainer->ToShow(ElementKind::party));
  will.Read();
  will.Unread();  // still the same matter
  EXPECT_FALSE(will.ToShowNotRead());
  // Read alone doesn't let the same matter raise the dot again; only after this reset does Unread
  // count once more.
  will.ResetUnread();
  will.Unread();
  EXPECT_TRUE(will.ToShowNotRead());

  bool isDismissed = true;
  // Dismissing hides the dot but keeps the mark, so the dot returns when the condition turns
  // false.
  will.ToDismissNotRead = [&] { return isDismissed; };
  EXPECT_FALSE(will.ToShowNotRead());
  isDismissed = false;
  EXPECT_TRUE(will.ToShowNotRead());
  game.Reload();
  // The element is fetched again instead of using will, which was taken before the reload.
  EXPECT_TRUE(game->readContainer->At(ReadKind::will).ToShowNotRead());
}
