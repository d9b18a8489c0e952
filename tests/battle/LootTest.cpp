// The drops of defeated enemies.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/battle/Drops.h"
#include "game/resources/Resources.h"
#include "game/shop/LuckBonus.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "support/Game.h"

using testing::HasSubstr;
using testing::Not;

namespace {

// Each test fills an empty drop list of the slime, takes its loot one defeat at a time or in bulk,
// and compares the saved state with the log or the description.
class LootTest : public testing::Test {
 protected:
  // Empties the log, so that the tests can count lines from zero.
  LootTest() { game->battleLog->ResetText(); }

  DropPtr Research(float probability) {
    return MakeDrop(
        {.kind = DropData::Kind::Research, .ally = AllyKind::slime, .amount = 2, .probability = probability});
  }
  std::string LastWords() { return game->battleLog->Lines().empty() ? "" : game->battleLog->Lines().back(); }

  Game game;
  DropList loot{EnemyKind::slime};
};

}  // namespace

TEST_F(LootTest, EachDefeatLogsItsLootInOneLine) {
  loot.GetDrop(*game, nullptr);
  EXPECT_EQ(LastWords(),
            "<i><b>LOOT [" + Name(EnemyId(EnemyKind::slime)) + "] : " + Name(DomainOther::None) + "</b></i>");

  loot.Add(MakeResourceDrop(ResourceKind::leather, 1.25, 100));
  loot.Add(MakeResourceDrop(ResourceKind::gold, 100, 0));
  loot.Add(Research(100));
  loot.GetDrop(*game, nullptr);
  // The log shortens 1.25 to 1.2, while the full amount is credited below. The researched ally is
  // still unknown and appears as question marks.
  EXPECT_THAT(LastWords(), HasSubstr("] : " + Name(ResourceId(ResourceKind::leather)) + " x 1.2, ??? "));
  EXPECT_THAT(LastWords(), Not(HasSubstr(Name(DomainResource::gold))));
  EXPECT_DOUBLE_EQ(game->S.current_resource[ResourceKind::leather], 1.25);
  EXPECT_DOUBLE_EQ(game->S.research_ally[AllyKind::slime], 2 * game->luckBonus->LuckMulFactor());
  // Two defeats make two lines, no matter how many drops each of them had.
  EXPECT_EQ(game->battleLog->Lines().size(), 2u);

  game->executedOfflineBonus = false;  // nothing is logged during an absence
  loot.GetDrop(*game, nullptr);
  EXPECT_EQ(game->battleLog->Lines().size(), 2u);
}

TEST_F(LootTest, UnknownDropsHaveNoName) {
  loot.Add(MakeResourceDrop(ResourceKind::muddy_mucus, 3, 12.5));
  // A chance above 100 is shown as 100%.
  loot.Add(Research(250));
  EXPECT_THAT(loot.Detail(*game), HasSubstr("??? : 3 ... 12.5%\n??? "));
  EXPECT_THAT(loot.Detail(*game), HasSubstr("100%"));

  const std::string slime = Name(AllyId(AllyKind::slime));
  // Research progress alone doesn't reveal the name. Only obtaining the ally does.
  game->S.research_ally[AllyKind::slime] = 5;
  EXPECT_THAT(loot.Detail(*game), Not(HasSubstr(slime)));
  game->S.obtained_ally[AllyKind::slime] = true;
  EXPECT_THAT(loot.Detail(*game), HasSubstr(slime));
}

TEST_F(LootTest, SeedsComeInTheAmountThatIsShown) {
  game->stats->Register(SingleEffectKind::resource_drop_amount,
                        {"a test", StatsType::Multiplicative, [](const Main&) { return 2; }});
  // The new multiplier takes effect with this calculation and turns 10 seeds into 20.
  game->effectCalculator->Calculate();
  loot.Add(MakeSeedsDrop(10, 100));
  EXPECT_THAT(loot.Detail(*game), HasSubstr(" : 20 ... 100%"));
  loot.GetDrop(*game, nullptr);
  EXPECT_THAT(LastWords(), HasSubstr(" x 20"));
}

// An older save gives the same chests again.
TEST_F(LootTest, ChestsHaveTheirOwnSavedRandomStream) {
  const auto chests = [&] {
    const DropPtr chest = MakeDrop({.kind = DropData::Kind::AnyChest, .probability = 100});
    std::string found;
    for (int i = 0; i < 20; ++i) found += chest->GetDrop(*game);
    return found;
  };
  // Draws once, so that the saved seed is already in use before it is copied. Putting the copy
  // back later must repeat exactly the draws of the second call.
  chests();
  const std::string seed = game->S.anyChestSeed;
  const std::string first = chests();
  game->process.random.Seed(123);
  // A copy of the general generator after reseeding. It must be equal at the end, which shows that
  // chests take no numbers from it.
  const Random before = game->process.random;
  game->S.anyChestSeed = seed;
  EXPECT_EQ(chests(), first);
  EXPECT_EQ(game->process.random, before);
  EXPECT_THAT(first, HasSubstr(Name(DomainOther::Bronze_chest)));
  EXPECT_GT(game->S.value_PermanentResource_act[PermanentResourceKind::bronzeChest], 0);

  loot.Add(MakeDrop({.kind = DropData::Kind::AnyChest, .probability = 100}));
  const double owned = game->S.value_PermanentResource_act[PermanentResourceKind::bronzeChest];
  // Loot in bulk gives no chests, even at a chance of 100 percent.
  loot.GetDropInBulk(*game, 1000);
  EXPECT_EQ(game->S.value_PermanentResource_act[PermanentResourceKind::bronzeChest], owned);
}

TEST_F(LootTest, SinDropsOnlyAfterEnvyIsReleased) {
  loot.Add(MakeDrop({.kind = DropData::Kind::EnvySin, .amount = 2, .probability = 100}));
  ASSERT_TRUE(loot.EnvySin());
  // A reference, so the later checks see the current value.
  const double& sin = game->S.current_resource[ResourceKind::sin];
  loot.GetDrop(*game, nullptr);
  EXPECT_EQ(sin, 0);
  EXPECT_EQ(loot.Detail(*game), "");
  game->SR.released_element[ElementKind::envy_ability] = true;
  game->S.lastReincarnatedDate =
      game.Now().AddSeconds(-90'000).ToStored();  // a life that has just begun has none
  game.Play(1.01);
  loot.GetDrop(*game, nullptr);
  EXPECT_EQ(sin, 2);
}

TEST_F(LootTest, DropsInBulkMatchSingleDrops) {
  loot.Add(Research(50));
  loot.Add(MakeSeedsDrop(1, 100));
  const auto found = [&] { return game->S.research_drop_count[AllyKind::slime]; };
  loot.GetDropInBulk(*game, 10'000);
  // Half of 10000 tries is 5000. The standard deviation is 50, so 300 leaves six of them on either
  // side.
  EXPECT_NEAR(static_cast<double>(found()), 5000, 300);
  EXPECT_DOUBLE_EQ(game->S.research_ally[AllyKind::slime],
                   2 * game->luckBonus->LuckMulFactor() * static_cast<double>(found()));
  for (const ResourceKind seed :
       {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint}) {
    const Resource& seeds = (*game->resources)[seed];
    // The 10000 seeds are split evenly over three kinds, 3333 each with the remainder dropped, and
    // each kind stops at its own maximum.
    EXPECT_EQ(seeds.GetValue(), std::min(3333.0, seeds.Max()));
  }

  const auto before = found();
  // Zero defeats must leave everything as it was.
  loot.GetDropInBulk(*game, 0);
  EXPECT_EQ(found(), before);
}
