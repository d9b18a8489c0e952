/*
 * Checks the rules of alchemy on the game's own objects, without a window. Ingredients give the
 * pot a mix score, the score decides the rank of an orb, and the new orb waits in the save until
 * it is placed or smashed. More orbs may then be offered for rubies, and at the end the pot is
 * empty and cools for twenty hours. Smashed orbs become dust, which pays for tarot cards. Many
 * tests write to the save directly and then reload or recalculate, so that the effects follow what
 * was written. The last test covers the table of orb effects.
 */
#include "game/alchemy/Alchemy.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>

#include "engine/Files.h"
#include "game/alchemy/TarotCards.h"
#include "game/clock/OfflineBonus.h"
#include "game/content/ContentWords.h"
#include "game/content/LoadContent.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/GameWords.h"
#include "game/pages/ReadElement.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Reincarnation.h"
#include "game/resources/Resources.h"
#include "game/save/SaveString.h"
#include "game/settings/Options.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/TarotKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Folders.h"
#include "support/Game.h"

namespace {

using AlchemyConfig::MinimumMixScore;
using testing::HasSubstr;
using enum OrbType;

// A factor on attack, measured in many tests because colours, orb effects and cards all raise it:
// a red orb by 50%, an effect of rank 1 by 8% and a card level by 0.4%.
constexpr EffectId Attack = {EffectKind::Multiple(MultipleEffectKind::m_status, int(StatusKind::attack)),
                             StatsType::Multiplicative};

// Releases the element in both saves before a test begins. The accessors go through main at each
// call, so a test can reload and go on without keeping an old reference.
struct Alchemist : Game {
  Alchemist() {
    main->S.released_element[ElementKind::alchemy] = main->SR.released_element[ElementKind::alchemy] = true;
  }

  Pot& pot() { return main->alchemy->pot; }
  OrbTransmutation& transmutation() { return main->alchemy->transmutation; }
  OrbTemplates& templates() { return main->alchemy->templates; }
  TarotSelection& tarot() { return main->alchemy->tarot; }
  AlchemySave& saved() { return main->S.alchemySave; }
  Resource& stock(ResourceKind kind) { return (*main->resources)[kind]; }
  auto& rubies() { return main->S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency]; }
  double& dust(OrbTypeId colour) { return saved().dustContainer.dusts[colour].value; }

  // Puts in as much of an ingredient that amount times weight is `score`.
  void Put(ResourceKind kind, double score) {
    // The kind has to be one of the pot's ingredients, as the result is dereferenced. The amount
    // replaces an earlier one and isn't taken from the stock.
    const auto found = std::ranges::find(pot().Ingredients(), ResourceId(kind), &Pot::Ingredient::resource);
    saved().pot.ingredients[kind].AddedQuantity = score / found->weight;
  }
  // Answers the newest window. The assertion returns from this helper only, so the test itself
  // goes on after a missing window, though it is marked as failed.
  void Answer(bool yes) {
    ASSERT_FALSE(main->windows.Open().empty());
    const int id = main->windows.Open().back().id;
    yes ? main->windows.Confirm(id) : main->windows.Cancel(id);
  }
  double Factor(const EffectKind& kind) {
    // Calculates first, so that an orb or card changed just before is counted.
    main->effectCalculator->Calculate();
    return main->stats->MulValue(kind);
  }
  void GiveDust(double amount) {
    for (const OrbTypeId colour : OrbColours) dust(colour) = amount;
  }
};

// Tests compare this text from before and after a reload to tell whether it is the same orb.
std::string Told(Alchemist& game) { return OrbNameUtility::GetAll(*game, game.transmutation().NewOrb()); }

}  // namespace

TEST(Alchemy, MarkedResourcesFillThePotExceptDuringATransmutation) {
  Alchemist game;
  game.stock(ResourceKind::weed).SetValue(9);
  game.stock(ResourceKind::herb).SetValue(4);
  game.pot().SetAutoAdd(ResourceKind::weed, true);
  game.pot().SetQuantityNotToAdd(ResourceKind::weed, 2);
  // The negative limit is refused and the 2 stays, so seven of the nine weed go in. Herb isn't
  // marked and stays in stock.
  game.pot().SetQuantityNotToAdd(ResourceKind::weed, -1);
  game.Play(2.1);
  EXPECT_EQ(game.pot().GetIngredient(ResourceKind::weed), 7);
  EXPECT_EQ(game.stock(ResourceKind::weed).GetValue(), 2);
  EXPECT_EQ(game.stock(ResourceKind::herb).GetValue(), 4);

  // The flower alone brings enough score for a transmutation. While the new orb waits, the pot
  // takes nothing, so the second nine weed stay in stock.
  game.Put(ResourceKind::flower, 1e7);
  game.transmutation().FirstTransmute();
  game.stock(ResourceKind::weed).SetValue(9);
  game.Play(2.1);
  EXPECT_EQ(game.stock(ResourceKind::weed).GetValue(), 9);
}

TEST(Alchemy, ThePotCoolsAsFastAsTimePassesWithAndWithoutThePlayer) {
  for (const float remaining : {72000.f, 30000.f}) {
    Alchemist played, missed;
    for (Alchemist* const game : {&played, &missed}) game->pot().SetRemainTime(remaining);
    // One game plays ten minutes in steps of a quarter second, the other is absent as long.
    // Cooling counts the absence in full, unlike production, which goes by NerfedSeconds.
    played.Play(600, 0.25);
    GrantOfflineBonus(*missed, 600);
    EXPECT_NEAR(played.pot().RemainTime(), remaining - 600, 1);
    EXPECT_NEAR(missed.pot().RemainTime(), remaining - 600, 1);
  }
}

TEST(Alchemy, LargeAmountsOfOneIngredientCountLess) {
  Alchemist game;
  game.Put(ResourceKind::weed, 20 * MinimumMixScore);
  EXPECT_NEAR(game.pot().CreateMixScore() / MinimumMixScore, 16.76, 0.01);
  // Replaces the twenty from above. Each ingredient is reduced by itself before the sum: ten
  // minimum scores count 8.73, so two ingredients reach 17.46, where twenty of weed alone gave
  // 16.76.
  game.Put(ResourceKind::weed, 10 * MinimumMixScore);
  game.Put(ResourceKind::herb, 10 * MinimumMixScore);
  EXPECT_NEAR(game.pot().CreateMixScore() / MinimumMixScore, 17.46, 1e-9);

  // The range goes two ranks to each side and is cut to 1 and 30, so 1e9 gives 8, 10 and 12. A
  // score of zero counts like the lowest one, which leaves its most at 3, while an infinite score
  // gives 30 three times.
  const struct {
    double score;
    int min, average, max;
  } cases[] = {{0, 1, 1, 3}, {5e6, 1, 1, 3}, {1e9, 8, 10, 12}, {1e14, 29, 30, 30}, {INFINITY, 30, 30, 30}};
  for (const auto& c : cases) {
    const ExpectedRank rank(c.score);
    // The parentheses around the arrays are needed: the preprocessor would otherwise split the
    // macro's arguments at the commas within the braces.
    EXPECT_EQ((std::array{rank.Min(), rank.Average(), rank.Max()}), (std::array{c.min, c.average, c.max}))
        << c.score;
  }
}

TEST(Alchemy, OrbsScatterAroundTheExpectedRank) {
  Alchemist game;
  std::map<int, int> ranks;
  std::set<int> colours;
  for (int i = 0; i < 1000; ++i) {
    const Orb orb = CreateFromMix(*game, 1e9);
    ++ranks[TotalRank(orb)];
    colours.insert(orb.type.Order);
    // The highest rank comes first in an orb. EffectsOf leaves out invalid entries, so equal sizes
    // show that the draw made none.
    ASSERT_TRUE(std::ranges::is_sorted(orb._orbEffectSaves, std::greater(), &OrbEffectSave::rank));
    ASSERT_EQ(EffectsOf(*game, orb).size(), orb._orbEffectSaves.size());
  }
  // A normal draw rounds to 10 while it is within half a rank of the mean. That is 0.5 / 0.7921 =
  // 0.63 deviations, which holds 47.2% of the draws, or 472 of 1000. Ranks 9 and 11 get about 235
  // each.
  EXPECT_NEAR(ranks[10], 472, 50);  // a spread of 0.7921
  EXPECT_NEAR(ranks[9], ranks[11], 70);
  EXPECT_THAT(colours, testing::ElementsAre(1, 2, 3, 4));
  // The score is so far beyond what rank 30 needs that the scatter doesn't bring the orb below the
  // cap.
  EXPECT_EQ(TotalRank(CreateFromMix(*game, 1e20)), 30);
}

TEST(Alchemy, ExtraOrbsCostMoreEachTimeUntilRubiesOrOrbsRunOut) {
  // Rubies at the start, extra orbs bought, rubies left. The first extra costs 100, and the 150
  // left of 250 don't pay for the second. Five cost 1500 together, as 100, 200, 300, 400 and 500
  // do; then the offers end, although 1000 rubies are left.
  for (const auto& [rubies, extras, left] : {std::tuple{0, 0, 0}, {250, 1, 150}, {2500, 5, 1000}}) {
    Alchemist game;
    game.Put(ResourceKind::weed, 1e8);
    game.rubies() = rubies;
    game.transmutation().FirstTransmute();
    game.transmutation().FirstTransmute();  // refused
    for (int i = 0; i < extras; ++i) {
      game.transmutation().SmashNewOrb();
      game.transmutation().FirstTransmute();  // refused also while the offer is open
      EXPECT_THAT(game->windows.Open().back().explainText, HasSubstr("\"No\" empties the pot"));
      game.Answer(true);
    }
    // No offer follows this last orb, so the pot is emptied and the cooldown set without an
    // answer. No time is played, which is why the 72000 can be compared exactly.
    game.transmutation().SetNewOrbToPlate(4);
    EXPECT_TRUE(game->windows.Open().empty());
    EXPECT_EQ(game.saved().transmutatedNum, extras + 1);
    EXPECT_EQ(game.rubies(), left);
    EXPECT_EQ(game.pot().CreateMixScore(), 0);
    EXPECT_EQ(game.pot().RemainTime(), 72000);
  }
}

TEST(Alchemy, AReloadKeepsTheNewOrbAndAnOlderSaveDrawsTheSame) {
  Alchemist game;
  game.Put(ResourceKind::weed, 1e10);
  game.rubies() = 1000;
  const AlchemySave before = game.saved();
  game.transmutation().FirstTransmute();
  const std::string orb = Told(game);

  // Putting back the alchemy data alone is enough to draw the same orb again, so going back to an
  // older save doesn't give another one.
  game.saved() = before;
  game.Reload();
  game.transmutation().FirstTransmute();
  EXPECT_EQ(Told(game), orb);
  game.transmutation().SmashNewOrb();
  game.Answer(true);
  const std::string paidFor = Told(game);
  EXPECT_NE(paidFor, orb);

  // The orb that was paid for has to outlast both the reload and the absence. The loop then
  // declines whatever windows the absence has opened.
  game.Reload();
  GrantOfflineBonus(*game, 30000);
  while (!game->windows.Open().empty()) game.Answer(false);
  EXPECT_EQ(Told(game), paidFor);
  EXPECT_EQ(game.pot().CreateMixScore(), 0);
  game.transmutation().SetNewOrbToPlate(0);
  EXPECT_EQ(OrbNameUtility::GetAll(*game, game.templates().Plate()[0]), paidFor);
  // By now the extra orbs are over: placing this one opens no offer, although 900 rubies would pay
  // for it. The absence of 30000 seconds has run off the cooldown, 72000 - 30000 = 42000.
  EXPECT_TRUE(game->windows.Open().empty());
  EXPECT_NEAR(game.pot().RemainTime(), 42000, 10);
  EXPECT_EQ(game.rubies(), 900);
}

TEST(Alchemy, OnlyTheCurrentPlateAndItsColoursCount) {
  Alchemist game;
  game->S.purchasedNum_RubyItem[RubyItemKind::orbTemplate] = 2;
  const double before = game.Factor(Attack.EffectType);
  const OrbType colours[] = {red, red, yellow, yellow, yellow};
  // Two red and three yellow orbs, each with attack at rank 1. The colours add 0.5 and 1.2 and the
  // five effects 0.08 each, 3.1 in all; within a plate the bonuses are summed, not multiplied.
  for (int place = 0; place < 5; ++place) game.templates().SetOrb(place, {colours[place], {{Attack, 1}}});
  EXPECT_NEAR(game.Factor(Attack.EffectType) / before, 1 + 0.5 + 1.2 + 5 * 0.08, 1e-6);

  // Two plates are bought on top of the first, so the step back from 0 wraps to 2, and the index 3
  // below wraps to 0. Plate 2 is empty, which leaves the plain factor.
  game.templates().DecrementIndex();
  EXPECT_EQ(game.templates().CurrentIndex(), 2);
  EXPECT_EQ(game.Factor(Attack.EffectType), before);
  game.templates().ChangeIndex(3);
  EXPECT_EQ(game.templates().CurrentIndex(), 0);

  // Placed over a yellow orb of rank 1, which becomes 10 * 1 + 20 = 30 yellow dust.
  game.saved().plate.newOrb = {green, {{Attack, 10}}};
  game.transmutation().SetNewOrbToPlate(2);
  EXPECT_EQ(game.dust(yellow), 30);
  // After the reload the first plate counts instead. With one yellow fewer, the colours add 0.8
  // rather than 1.7; four effects of rank 1 and one of rank 10 add 0.32 and 0.96.
  game.saved().plate.selectedTemplateIndex = 7;  // never earned
  game.Reload();
  EXPECT_NEAR(game.Factor(Attack.EffectType) / before, 1 + 0.5 + 0.3 + 4 * 0.08 + 0.96, 1e-6);
}

TEST(Alchemy, ChangingThePlateOrAnOrbRestartsTheDungeon) {
  Alchemist game;
  game->S.purchasedNum_RubyItem[RubyItemKind::orbTemplate] = 1;
  for (const StatusKind status : {StatusKind::maxHp, StatusKind::attack}) {
    // So much health and attack that the hero gets past the first floor within the time the helper
    // below allows.
    game->stats->Register(MultipleEffectKind::m_status, int(status),
                          {"a test", StatsType::Additive, [](const Main&) { return 1e5; }});
  }
  game->SR.released_Dungeon[DungeonKind::A1Dungeon1] = game->SR.unlocked_Dungeon[DungeonKind::A1Dungeon1] =
      true;
  game->effectCalculator->Calculate();
  DungeonProcessor& dungeon = *game->dungeonProcessor;
  // Enters the dungeon, plays up to sixty seconds to reach floor 2 and then makes the change. The
  // short play after it lets a restart happen but is too brief to climb again, so 1 means
  // restarted and 2 means undisturbed.
  const auto floorAfter = [&](const std::function<void()>& change) {
    dungeon.Enter(DungeonKind::A1Dungeon1);
    for (int frame = 0; frame < 600 && dungeon.currentFloor < 2; ++frame) game.Play(0.1);
    EXPECT_EQ(dungeon.currentFloor, 2);
    change();
    game.Play(0.05);
    return dungeon.currentFloor;
  };
  EXPECT_EQ(floorAfter([&] { game.templates().ChangeIndex(0); }), 2);  // the current one
  EXPECT_EQ(floorAfter([&] { game.templates().ChangeIndex(1); }), 1);
  EXPECT_EQ(floorAfter([&] { game.templates().SetOrb(0, {red, {{Attack, 1}}}); }), 1);
}

TEST(Alchemy, AHardModeWithoutAlchemySuspendsOrbsColoursAndCards) {
  Alchemist game;
  const double plain = game.Factor(Attack.EffectType);
  game->S.hardmodeSave_true.currentHardmode = HardmodeKind::noAlchemyA;
  // The reload makes the hard mode written to the save take effect, so the factor measured next
  // already includes whatever the mode itself does to attack.
  game.Reload();
  const double underPride = game.Factor(Attack.EffectType);
  game.templates().SetOrb(0, {red, {{Attack, 1}}});
  game->alchemy->deck.AddEffect(Attack, 100);
  EXPECT_EQ(game.Factor(Attack.EffectType), underPride);

  game->hardModeRoot->CancelSelect();
  // Once the mode has ended, what was added under it counts: the plate gives 1 + 0.5 + 0.08 = 1.58
  // and the hundred card levels 1 + 100 * 0.004 = 1.4. Plate and cards multiply each other.
  EXPECT_NEAR(game.Factor(Attack.EffectType) / plain, 1.58 * 1.4, 1e-6);
}

TEST(Alchemy, ClosingTheGameBeforeTheChoiceOrDuringTheOfferLosesNothing) {
  Alchemist game;
  game.Put(ResourceKind::weed, 1e8);
  game.rubies() = 1000;
  game.transmutation().FirstTransmute();
  const std::string orb = Told(game);
  game.CloseAndOpen(0);
  EXPECT_EQ(Told(game), orb);
  game.transmutation().SmashNewOrb();

  // The first transmutation has used up the pot, so it is cooled and filled again for the second
  // half.
  game.pot().SetRemainTime(0);
  game.Put(ResourceKind::weed, 1e8);
  game.transmutation().FirstTransmute();
  const std::string placed = Told(game);
  game.transmutation().SetNewOrbToPlate(1);
  ASSERT_FALSE(game->windows.Open().empty());
  // Closing while the offer is open counts as declining it: the placed orb stays, no rubies are
  // taken, the pot is empty and the full cooldown runs.
  game.CloseAndOpen(0);
  EXPECT_EQ(OrbNameUtility::GetAll(*game, game.templates().Plate()[1]), placed);
  EXPECT_FALSE(game.transmutation().HasNewOrb());
  EXPECT_EQ(game.rubies(), 1000);
  EXPECT_EQ(game.pot().CreateMixScore(), 0);
  EXPECT_NEAR(game.pot().RemainTime(), 72000, 10);
}

// Some saves kept the offer of more orbs: after a start, its window lay over the page.
TEST(Alchemy, ASaveWithAnOpenOfferLoadsWithoutIt) {
  // The flag decides what is left after loading. Without a transmutation under way the pot keeps
  // its ingredients and can be used at once; with one, the pot is emptied and can't be used yet.
  for (const bool isPotReleased : {false, true}) {
    Alchemist game;
    game.rubies() = 1000;
    game.Put(ResourceKind::weed, 1e8);
    // Plain text, so that the entries can be found and edited below.
    std::string text = ToSaveString(game->SR, game->S, {.toEncrypt = false, .toCompress = false});
    const std::string flag = R"("underTransmutation":)";
    const size_t at = text.find(flag + "false");
    ASSERT_NE(at, text.npos);
    // The 5 is the length of "false", the value that is replaced together with the flag. The two
    // entries of the offer are put in right behind it.
    text.replace(at, flag.size() + 5,
                 flag + (isPotReleased ? "false" : "true") + R"(,"createdMixScore":1E+8,"extraOrbs":2)");
    WriteFile(game.folder / "offer.txt", text);
    // Loading has to accept the additional entries without a message, so whatever goes to stderr
    // is collected and compared with nothing.
    testing::internal::CaptureStderr();
    game.Load(game.folder / "offer.txt");
    game.Play(0.2);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
    EXPECT_TRUE(game->windows.Open().empty());
    EXPECT_EQ(game.pot().CreateMixScore() > 0, isPotReleased);
    EXPECT_EQ(game.transmutation().CanFirstTransmute(), isPotReleased);
    EXPECT_EQ(game.rubies(), 1000);
  }
}

TEST(Alchemy, AReincarnationDuringATransmutationKeepsFillingThePot) {
  Alchemist game;
  game.Put(ResourceKind::flower, 1e7);
  game.transmutation().FirstTransmute();
  ASSERT_TRUE(game.transmutation().HasNewOrb());
  // The option puts the stock into the pot even though an orb is waiting, when marked resources
  // wouldn't be taken. The orb stays, and the flower it was made from is gone.
  game.stock(ResourceKind::weed).SetValue(6);
  SwitchOption(*game, OptionKind::addAllIngredientsWhenReincarnate, true);
  game->reincarnation->DoDeepAscend();
  game.Play(0.2);
  EXPECT_TRUE(game.transmutation().HasNewOrb());
  EXPECT_EQ(game.pot().GetIngredient(ResourceKind::flower), 0);
  EXPECT_EQ(game.pot().GetIngredient(ResourceKind::weed), 6);
}

TEST(Alchemy, AnAbsenceOfADayFillsThePotWithOwnedAndProducedResources) {
  Alchemist game;
  game.Play(11);
  game->stats->Register(MultipleEffectKind::m_resource_regen, int(ResourceKind::herb),
                        {"rain", StatsType::Additive, [](const Main&) { return 1.0; }});
  game.stock(ResourceKind::weed).SetValue(10);
  for (const auto kind : {ResourceKind::weed, ResourceKind::herb}) game.pot().SetAutoAdd(kind, true);
  game.pot().SetQuantityNotToAdd(ResourceKind::herb, 2);
  game.Put(ResourceKind::flower, 1e7);
  // Starts the cooldown, so the filled pot can't be used yet. The absence of 86400 seconds
  // outlasts the 72000 of the cooldown.
  game.pot().ResetTime();
  game->readContainer->At(ReadId(ReadKind::alchemy)).ResetUnread();
  EXPECT_FALSE(game.transmutation().CanFirstTransmute());

  GrantOfflineBonus(*game, 86400);
  EXPECT_EQ(game.pot().GetIngredient(ResourceKind::weed), 10);
  // Herb grows by one a second, but the absence counts only as its nerfed seconds. The limit of
  // two stays in stock and the rest is in the pot.
  EXPECT_NEAR(game.pot().GetIngredient(ResourceKind::herb), NerfedSeconds(86400, 0, 1) - 2, 0.5);
  EXPECT_EQ(game.stock(ResourceKind::herb).GetValue(), 2);
  EXPECT_TRUE(game.transmutation().CanFirstTransmute());
  game.Play(0.1);
  EXPECT_TRUE(game->readContainer->ToShow(ElementKind::alchemy));
}

// The limit of the medicine is two, but the pot takes it as it is bought, until the gold is used up.
TEST(Alchemy, AQueuedActionFillsThePotDuringAnAbsenceWhileItCanBePaid) {
  Alchemist game;
  game->S.clearNum_upgrade[UpgradeKind::awakenSloth_sin] = 1;
  game->SR.released_instant[InstantKind::buyMedicine] = true;
  game.Play(0.2);
  const SlothId errand{SlothKind::instantAction, InstantId(InstantKind::buyMedicine).Order};
  game->slothEditor->Add(errand);
  // The errand has to repeat, as all the purchases come from this one entry.
  game->sloth->ProperQueue(errand).SetEnableLoop(true);
  game->sloth->ProperQueue(errand).SetEnabled(true);
  game.pot().SetAutoAdd(ResourceKind::medicine, true);
  // Enough for 10000 purchases at 80 gold each.
  game.stock(ResourceKind::gold).SetValue(80 * 10000);
  GrantOfflineBonus(*game, 86400);
  EXPECT_NEAR(game.pot().GetIngredient(ResourceKind::medicine), 10000, 1);
}

TEST(Tarot, DealsAreThreeDifferentCardsAtAroundTheTiersPrice) {
  Alchemist game;
  // Ten picks of the second tier release the third.
  game.saved().tarotsave.flippedCounts[1] = 10;
  double sum = 0;
  std::set<int> seen;
  for (int deal = 0; deal < 300; ++deal) {
    // An open deal can't be replaced by another, so the table is cleared before each one.
    game.saved().tarotsave.tarotSelection = {};
    game.tarot().Flip(Tier(3));
    std::set<int> cards;
    for (const DealtCard& card : game.tarot().FlippedCards()) {
      cards.insert(card.id.Order);
      for (const bool isOpposite : {false, true})
        ASSERT_THAT(game.tarot().GetDetail(card, isOpposite), HasSubstr("=>"));
      for (const Dust& dust : GetCostToPay(card, false)) {
        // Costs are stored as negative amounts of dust, so subtracting them makes the sum
        // positive.
        ASSERT_LE(dust.Value, -1);
        sum -= dust.Value;
      }
    }
    // Has to come before the merge, which moves the entries out of the set.
    ASSERT_EQ(cards.size(), 3u);
    seen.merge(cards);
  }
  EXPECT_EQ(seen.size(), 22u);
  // 300 deals of three cards are 900 prices, which average about 375 dust in this tier.
  EXPECT_NEAR(sum / 900, 375, 15);
}

TEST(Tarot, ADealSurvivesAReloadAndItsOtherSideCostsDouble) {
  Alchemist game;
  // Puts names and details of the dealt cards into one text, so that two deals can be compared.
  const auto table = [&] {
    std::string text;
    for (const DealtCard& card : game.tarot().FlippedCards())
      text += TarotSelection::GetNameWithPosition(card, false) + game.tarot().GetDetail(card, false);
    return text;
  };
  const AlchemySave before = game.saved();
  game.tarot().Flip(Tier(1));
  const std::string dealt = table();
  game.tarot().Flip(Tier(1));  // a deal can't be discarded
  game.Reload();
  EXPECT_EQ(table(), dealt);
  // As with orbs, the older data gives the same deal again, so a reload doesn't help to get other
  // cards.
  game.saved() = before;
  game.Reload();
  game.tarot().Flip(Tier(1));
  EXPECT_EQ(table(), dealt);

  DealtCard& card = game.saved().tarotsave.tarotSelection.dealtCards[0];
  card = {TarotKind::TheChariot, false, {}};
  // The other side costs double, 90 red and 150 blue. With 149 blue the pick is refused as a whole
  // and the red dust stays; with 150 both colours end at zero.
  card.costs[red].value = -45;
  card.costs[blue].value = -75;
  game.dust(red) = 90;
  game.dust(blue) = 149;
  const double attack = game.Factor(Attack.EffectType);
  game.tarot().Pick(0, true);
  EXPECT_EQ(game.dust(red), 90);
  game.dust(blue) = 150;
  game.tarot().Pick(0, true);
  EXPECT_EQ(game.dust(red) + game.dust(blue), 0);
  // The card lies reversed, so its other side is the upright one, which gives one level of attack,
  // or 0.4%.
  EXPECT_NEAR(game.Factor(Attack.EffectType) / attack, 1.004, 1e-9);
  EXPECT_THAT(game.LogText(), HasSubstr("The Chariot (upright)"));
}

TEST(Tarot, AReincarnationKeepsCardsAndTenPicksReleaseTheNextTier) {
  Alchemist game;
  game.templates().SetOrb(3, {red, {{Attack, 7}}});
  game.GiveDust(1e6);
  for (int life = 0; life < 2; ++life) {
    game.tarot().Flip(Tier(2));
    EXPECT_TRUE(game.tarot().FlippedCards().empty());
    // Only five picks count in a life, so the sixth round changes nothing. The count reaches 5
    // after the first life and 10 after the second, and the second tier stays closed until then.
    for (int pick = 0; pick < 6; ++pick) {
      game.tarot().Flip(Tier(1));
      game.tarot().Pick(1, false);
    }
    EXPECT_EQ(game.saved().tarotsave.flippedCounts[0], 5 * (life + 1));
    game.stock(ResourceKind::weed).SetValue(6);
    // The option is on in the second life only, hence 6 * life weed in the pot: none after the
    // first reincarnation, six after the second.
    SwitchOption(*game, OptionKind::addAllIngredientsWhenReincarnate, life == 1);
    const double dust = game.dust(red);
    const std::string levels = game->alchemy->deck.GetSummary();
    game->SR.released_element[ElementKind::reincarnation] = true;
    game->reincarnation->DoDeepAscend();
    game.Play(0.2);
    ASSERT_EQ(game->S.reincarnation_num, life + 1);
    EXPECT_EQ(game.dust(red), dust);
    EXPECT_EQ(game->alchemy->deck.GetSummary(), levels);
    EXPECT_EQ(TotalRank(game.templates().Plate()[3]), 7);
    EXPECT_EQ(game.pot().GetIngredient(ResourceKind::weed), 6 * life);
  }
  game.tarot().Flip(Tier(2));
  ASSERT_EQ(game.tarot().FlippedCards().size(), 3u);
  // The effect is read before the pick, which takes the deal off the table. A pick in the second
  // tier raises its level by two.
  const EffectId effect = GetEffect(game.tarot().FlippedCards()[2], false);
  const int64_t level = game->alchemy->deck.GetLevel(effect);
  game.tarot().Pick(2, false);
  EXPECT_EQ(game->alchemy->deck.GetLevel(effect), level + 2);
  EXPECT_EQ(game.saved().tarotsave.flippedCounts[1], 1);
}

TEST(Alchemy, InvalidEntriesOfASaveAreIgnored) {
  Alchemist game;
  const EffectId luck = {EffectKind::Single(SingleEffectKind::luck), StatsType::Additive};
  const EffectId unknown = {EffectKind::Single(SingleEffectKind::habit_cap), StatsType::Multiplicative};
  // Ranks go from 1 to 10, so 0 and 11 are both outside, and the third entry names an effect that
  // orbs don't have. Attack has to stay as it was.
  game.saved().plate.templates[0].orbs[0] = {blue, {{Attack, 0}, {Attack, 11}, {unknown, 4}}};
  // This entry does count after the reload: level 50 is worth one point of luck.
  game.saved().tarotsave.deck.levels[luck] = 50;
  // Three cards that were only default-constructed don't make a deal, so a new one can still be
  // dealt.
  game.saved().tarotsave.tarotSelection.dealtCards.resize(3);
  const double luckBefore = game->stats->Value(luck.EffectType), attack = game.Factor(Attack.EffectType);
  game.Reload();
  EXPECT_EQ(game->stats->Value(luck.EffectType), luckBefore + 1);
  EXPECT_EQ(game.Factor(Attack.EffectType), attack);
  EXPECT_TRUE(game.tarot().CanDeal());
}

TEST(OrbEffectTable, InvalidRowsAreReportedWithTheirLine) {
  const std::string values = "1,2,3,4,5,6,7,8,9,10\n", good = "a,luck,,,TRUE,TRUE," + values;
  const std::pair<std::string, std::string> cases[] = {
      {good + "b,lack,,,TRUE,TRUE," + values, "line 3 (b), SingleEffect"},
      {good + "b,,m_status,ResourceKind.gold,TRUE,TRUE," + values, "line 3 (b), Index"},
      {good + "b,,m_status,attack,TRUE,TRUE," + values, "line 3 (b), Index"},
      {good + "b,status,,,TRUE,TRUE,1,2,x,4,5,6,7,8,9,10\n", "line 3 (b), Rank3"},
      {good + "b,luck,,,TRUE,FALSE," + values, "line 3 (b), Id"},
      {"a,luck,,,TRUE,FALSE," + values, "line 1, Available"},
  };
  const TemporaryFolder copy;
  // The rest of the content stays as shipped, so the only error can come from the replaced table.
  std::filesystem::copy(ShippedContent(), copy.path, std::filesystem::copy_options::recursive);
  for (const auto& [rows, place] : cases) {
    // The temporary stream closes at the end of the statement, so the table is fully written
    // before LoadContent reads it. Opening it again empties the file for the next case.
    std::ofstream(copy.path / "MasterData/OrbEffect_Quellmar.csv")
        << "Id,SingleEffect,MultipleEffect,Index,IsAdditive,Available,Rank1,Rank2,Rank3,Rank4,Rank5,Rank6,"
           "Rank7,Rank8,Rank9,Rank10\n"
        << rows;
    // Exactly one error is expected: a bad row must not cause further reports.
    EXPECT_THAT(LoadContent(copy.path, GameWords()).report.errors,
                testing::ElementsAre(HasSubstr("OrbEffect_Quellmar.csv, " + place)));
  }
}
