/*
 * Checks that a party starts with You alone, turns away an ally who isn't obtained, and takes an
 * obtained one just once even when added twice.
 */
#include "game/party/Party.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Game.h"
#include "game/allies/Allies.h"
#include "kinds/AllyKind.h"

using testing::ElementsAre;
using enum AllyKind;

TEST(PartyTest, OnlyWhoIsObtainedAndFreeJoins) {
  Game game;
  Party& party = *game->party;
  EXPECT_THAT(party.Members(), ElementsAre(You));
  party.Add(slime);
  EXPECT_THAT(party.Members(), ElementsAre(You));
  game->S.obtained_ally[slime] = true;
  party.Add(slime);
  party.Add(slime);
  EXPECT_THAT(party.Members(), ElementsAre(You, slime));
}
