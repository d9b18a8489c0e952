/*
 * Pins starting values of a new game: some effects begin above zero, and an untouched multiplier
 * is 1.
 */
#include "game/stats/Stats.h"

#include <gtest/gtest.h>

#include "Game.h"
#include "kinds/SingleEffectKind.h"

TEST(Stats, ANewLifeStartsFromTheDefaults) {
  Game game;
  using enum SingleEffectKind;
  EXPECT_EQ(game->stats->Value(habit_effi), 1);
  EXPECT_EQ(game->stats->Value(sacred_ritual_exp_base), 4);
  EXPECT_EQ(game->stats->Value(luck), 0);
  EXPECT_EQ(game->stats->MulValue(loop_speed), 1);
}
