/*
 * Checks which tabs are shown, marked as new or can be opened as the save data changes. Each test
 * starts a Game, writes values straight into S or SR and asks elements again. A written clear
 * count is followed by Play or Reload before the next question, while a new rank counts at once.
 */
#include "game/pages/Elements.h"

#include <gtest/gtest.h>

#include "game/notices/PopUp.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

using enum ElementKind;

TEST(Elements, AreReleasedWithTheStory) {
  Game game;
  EXPECT_TRUE(game->elements->IsShown(main));
  EXPECT_FALSE(game->elements->IsShown(ritual));

  game->SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
  game->SR.rank = 1;
  game.Play(0.2);
  EXPECT_TRUE(game->elements->IsShown(ritual));
  EXPECT_TRUE(game->elements->IsNew(ritual));
  game->elements->Watch(ritual);
  EXPECT_FALSE(game->elements->IsNew(ritual));
}

TEST(Elements, SomeAreReleasedAtOnceInTheNextLife) {
  Game game;
  game->SR.rank = 1;
  game->SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
  game.Play(0.2);
  // SR starts afresh as in a new life while S stays, so the rank and the step that released ritual
  // are gone.
  game->SR = SaveR();
  game.Reload();
  EXPECT_TRUE(game->elements->IsShown(routine));
  EXPECT_FALSE(game->elements->IsShown(ritual));
}

TEST(Elements, NothingIsNewAtTheStartOfALife) {
  Game game;
  game->S.toInitialize_reincarnation = game->S.enabled_inheritance_of_classRoutine = true;
  game->S.clearNum_upgrade[UpgradeKind::warrior_school] = 1;
  game->SR = SaveR();
  game.Reload();
  EXPECT_TRUE(game->elements->IsShown(warrior_routine));
  for (const ElementId tab : {main, party, warrior_routine}) EXPECT_FALSE(game->elements->IsNew(tab));
}

// Not while it can't be opened yet.
TEST(Elements, ALockedTabIsNewWhenItsRankIsReached) {
  Game game;
  game->SR.rank = 2;
  EXPECT_TRUE(game->elements->IsShown(energy_routine));
  EXPECT_FALSE(game->elements->IsNew(energy_routine));
  // Ranks 2 and 3 are the two sides of the border: the tab is shown at both, but turns new at 3,
  // without Play.
  game->SR.rank = 3;
  EXPECT_TRUE(game->elements->IsNew(energy_routine));
}

TEST(Elements, ALockedTabShowsItsCondition) {
  Game game;
  EXPECT_FALSE(game->elements->CanOpen(will_routine));
  const auto info = game->elements->Info(will_routine);
  ASSERT_TRUE(info);
  PopUp popUp;
  info->ApplyPopUp(popUp);
  // The text ends with the rank that opens the tab below.
  EXPECT_TRUE(popUp.words.ends_with(" : 28")) << popUp.words;

  game->SR.rank = 28;
  EXPECT_TRUE(game->elements->CanOpen(will_routine));
  EXPECT_FALSE(game->elements->Info(will_routine));
}

TEST(Elements, TheRitualTellsTheTimeFromTheStartAfterADarkRitual) {
  Game game;
  game->SR.clearNum_upgrade[UpgradeKind::study_in_church] = 1;
  game.Play(0.2);
  game->S.darkritual_num = 1;
  EXPECT_FALSE(game->elements->Info(ritual));
  // The written count has no effect on Info until the reload.
  game.Reload();
  EXPECT_TRUE(game->elements->Info(ritual));
}
