/*
 * Checks that loading a save gives back the same game, although much of its state is calculated
 * anew. The main test changes a game at random, takes all effect values as one list of numbers,
 * reloads, and compares the list with a new one. Its helpers work in that order: DoRandomThings
 * and Dress change the game, some played time lets the changes take effect, and Numbers
 * recalculates and reads. The other tests cover rewards that must not be paid twice and a quest
 * whose difficulty is worked out from a stat.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <random>

#include "game/actions/InstantActions.h"
#include "game/alchemy/Alchemy.h"
#include "game/allies/Allies.h"
#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/Equipments.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/party/Party.h"
#include "game/quests/Quests.h"
#include "game/resources/Resources.h"
#include "game/routines/Habits.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/shop/ConsumeItems.h"
#include "game/shop/RubyShop.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/QuestCompleteEffectKind.h"
#include "kinds/generated/QuestIntervalKind.h"
#include "kinds/generated/QuestProgressEffectKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

// Uses random features, in a game in which everything is released and affordable.
void DoRandomThings(Game& game, std::mt19937& dice) {
  // Fills the resources before anything is bought, up to 1e6 or to the maximum where that is
  // lower.
  for (Resource* resource : game->resources->List()) resource->SetValue(std::min(resource->Max(), 1e6));
  for (UpgradeAction* step : game->upgradeActions->List())
    if (dice() % 2) step->OnClick();
  for (InstantAction& work : game->instantActions->List())
    if (dice() % 3 == 0) work.UseAll();
  for (RubyItem& item : game->rubyShop->List())
    if (dice() % 30 == 0) item.Purchase();
  for (ConsumeItem& item : game->consumeItems->List())
    if (dice() % 5 == 0) item.Use();
  // The dice come before CanAllocateAgent, so each routine uses up one roll whatever the answer
  // is, and the later rolls don't shift.
  for (Routine* routine : game->routines->List())
    if (dice() % 20 == 0 && routine->CanAllocateAgent()) game->habits->Plus(*routine, 1);
}

// Changes the party, what it wears, the plate, and the multipliers from quests.
void Dress(Game& game, std::mt19937& dice) {
  for (Ally& ally : game->allies->List()) {
    // Skips nine in ten, so each round changes a few allies only.
    if (dice() % 10) continue;
    ally.ExecuteSummon(7);
    ally.Purchase(AllyCostKind::special, 3);
    game->party->Add(ally.kind);
  }
  for (Equipment& piece : game->equipments->List()) {
    if (dice() % 10) continue;
    game->S.made_equipment[piece.kind] = true;
    // Added to the level and not assigned, so a piece chosen in several rounds keeps growing.
    game->S.bonusLevel_equipment[piece.kind] += 15;
    game->equipments->party.Add(piece.kind.Order);
  }
  game->uniqueEquipments->Draw(UniqueEquipmentDraw::Rare);
  // The piece just drawn has the last id given out, one below nextID, so the draw has to come
  // first.
  game->uniqueEquipments->party.Add(game->S.uniqueEquipmentSave.nextID - 1);
  game->alchemy->templates.SetOrb(static_cast<int>(dice() % 5), CreateFromMix(*game, 1e9));
  // Rewards without a multiplier have a null entry and are passed over.
  for (const QuestCompleteEffectId reward : QuestCompleteEffectId::All())
    if (QuestMulEffect* multiplier = game->quests->effects[reward]) multiplier->Add(0.1);
}

// Returns two numbers for each effect kind, the added part at 2n and the multiplied part at 2n +
// 1. Calculate has to run first, or the stats would still lack the latest changes.
std::vector<double> Numbers(Game& game) {
  game->S.timeFromLastAscend = 0;  // depends on time
  game->effectCalculator->Calculate();
  std::vector<double> numbers;
  for (int number = 0; number < EffectKindCount; ++number) {
    const EffectKind kind = EffectKindOf(number);
    for (const double part : {game->stats->AddValue(kind), game->stats->MulValue(kind)})
      numbers.push_back(part);
  }
  return numbers;
}

}  // namespace

// Most effects aren't in the save, and are derived again at each start.
TEST(Reload, ChangesNoNumber) {
  Game game;
  // A fixed seed makes each run take the same choices.
  std::mt19937 dice(1);
  game->S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] = 200'000;
  game->SR.rank = 10;
  game->SR.released_element[ElementKind::uniqueEquipment] = true;
  for (const UpgradeId id : UpgradeId::All()) game->SR.unlocked_upgrade[id] = true;
  for (const InstantId id : InstantId::All()) game->SR.unlocked_instant[id] = true;
  // Raises each resource's maximum through an effect that is itself saved, so that the room for
  // spending is still there after a reload.
  for (const ResourceId id : ResourceId::All()) {
    (*game->effectDealings)[EffectDealingSummaryKind::saved].ApplyEffect(
        EffectKind::Multiple(MultipleEffectKind::m_resource_max, id.Order), StatsType::Additive, true, 1e5);
  }

  // Counts the values that a round has moved. If the random actions did nothing, the comparisons
  // would pass without meaning anything, so the test asks for more than 50 at the end.
  int changed = 0;
  std::vector<double> last = Numbers(game);
  // The second round starts from a game that has been loaded, so errors that only show after a
  // load are caught too.
  for (int load = 0; load < 2; ++load) {
    for (int i = 0; i < 5; ++i) {
      DoRandomThings(game, dice);
      Dress(game, dice);
      game.Play(1.1, 0.1);
    }
    const std::vector<double> before = Numbers(game);
    for (size_t i = 0; i < before.size(); ++i) changed += before[i] != last[i];
    game.Reload();
    last = Numbers(game);
    for (size_t i = 0; i < before.size(); ++i) {
      // The tolerance is relative for big values and absolute for small ones: 1e6 may differ by
      // 0.001, and 0 by 1e-9. Halving the index leads back to the effect kind.
      EXPECT_NEAR(last[i], before[i], 1e-9 * std::max(std::abs(before[i]), 1.0))
          << EffectKindOf(static_cast<int>(i) / 2).ID() << (i % 2 ? " multiplied" : " added");
    }
  }
  EXPECT_GT(changed, 50);
}

TEST(Reload, PaysNoTitanPointAgain) {
  for (const char* const save : {"chapter-11.txt", "chapter-14.txt", "ninth-life.txt"}) {
    Game game;
    game.Load(SourceFolder() / "tests/saves" / save);
    game.Play(1.1, 0.1);
    // Read only after some play, so that points which are due on the first load are already
    // included.
    const double points = game->S.titanPoint;
    for (int load = 0; load < 3; ++load) {
      game.Reload();
      game.Play(1.1, 0.1);
    }
    EXPECT_EQ(game->S.titanPoint, points) << save;
  }
}

// The difficulty of a quest for inspiration depends on a stat, which tarot cards raise.
TEST(Reload, KeepsTheDifficultyOfAQuest) {
  Game game;
  const EffectId raised{EffectKind::Single(SingleEffectKind::inspiration), StatsType::Multiplicative};
  game->alchemy->deck.AddEffect(raised, 100);
  game->effectCalculator->Calculate();
  const double stat = game->stats->MulValue(SingleEffectKind::inspiration);
  // With a stat close to 1, a difficulty worked out without it would look right as well.
  ASSERT_GT(stat, 1.05);
  game->S.intervals_quest[3] = QuestIntervalKind::m5;
  game->S.progressEffects_quest[3] = QuestProgressEffectKind::weed;
  game->S.completeEffects_quest[3] = QuestCompleteEffectKind::inspiration;
  // The stored reward already contains the stat, so the difficulty must be worked out with the
  // stat in force. If the board were read before the card's effect is back, the same reward would
  // pass for a harder quest than 4.
  game->S.value_completeEffect_quest[3] = 12 * stat;
  game.Reload();
  EXPECT_NEAR(game->quests->board[3].Difficulty(), 4, 0.01);
}
