/*
 * Exercises secondary equipment on a whole running Game: drawing, wearing, levelling, dismantling,
 * favourites, shards, chests, tooltips and names. Tests mostly write into the save and then call
 * Reload, so that the live items behind All() take in what was written. Effects on stats are read
 * only after a fresh calculation. Results are checked both on the live items and, after another
 * Reload, on what the save has kept.
 */
#include "game/equipment/UniqueEquipment.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "game/battle/Enemy.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/EffectRanges.h"
#include "game/equipment/UniqueEquipmentDealings.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/notices/PopUp.h"
#include "game/party/Party.h"
#include "game/shop/ConsumeItems.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatsKind.h"
#include "kinds/generated/UniqueEquipmentNameKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class UniqueEquipmentTest : public testing::Test {
 protected:
  // Members are built before this body runs, so game already exists here, and each fixture test
  // starts with secondary equipment open.
  UniqueEquipmentTest() { Release(); }

  // Both flags are set because the shard test clears both and opens them again with this method.
  // Clearing the one in SR alone is enough to stop shard drops, as a later test shows.
  void Release() {
    game->SR.released_element[ElementKind::uniqueEquipment] = true;
    game->S.released_element[ElementKind::uniqueEquipment] = true;
  }
  UniqueEquipments& All() { return *game->uniqueEquipments; }
  // The newest item has the number just below nextID. With a full inventory nextID can still move
  // on, so the returned id names an item in the list only while there is room.
  int Draw(UniqueEquipmentDraw draw = UniqueEquipmentDraw::Base) {
    game->uniqueEquipments->Draw(draw);
    return game->S.uniqueEquipmentSave.nextID - 1;
  }
  // An item with one passive effect of quality 0.5.
  int Give(SingleEffectKind effect = SingleEffectKind::habit_effi, int64_t innerLevel = 0) {
    // The item is written straight into the save, past any limit on room. Taking the id from
    // nextID and moving it on keeps later items from getting the same one.
    UniqueEquipmentSave& save = game->S.uniqueEquipmentSave;
    const int id = save.nextID++;
    save.dic[id] = {.id = id,
                    .name = "C+. Shawl " + std::to_string(id),
                    .effects = {{EffectKind::Single(effect), StatsKind::Multiplicative, 0.5f, innerLevel}}};
    // Until this call the item exists only as saved data, and All()[id] can't be relied on to find
    // it.
    game.Reload();
    return id;
  }
  // Calculates first, as tests put items on and take them off between two readings and would
  // otherwise compare old sums.
  double HabitPower() {
    game->effectCalculator->Calculate();
    return game->stats->MulValue(SingleEffectKind::habit_effi);
  }
  // Returns a reference, so the same helper sets the stock of powder and reads it after an upgrade
  // or a dismantling.
  double& Powder(const EffectKind& kind) {
    return game->S.uniqueEquipmentSave.effectPowderSave.mul_dic[kind];
  }
  // Confirms the window at the end of the open list, so with two questions open, two calls answer
  // both, the last one first. A window must be open, as back() on an empty list is undefined.
  void Agree() { game->windows.Confirm(game->windows.Open().back().id); }

  Game game;
};

}  // namespace

// Effect counts are random, so 300 draws of both grades collect them in sets. The sets are
// compared whole: a count that never comes up fails the test just as one that should not exist.
TEST_F(UniqueEquipmentTest, EachGradeHasItsNumberOfEffects) {
  const auto draw = [&](UniqueEquipmentDraw grade) { return DrawUniqueEquipment(*game, grade); };
  std::set<size_t> common, rare;
  std::set<std::string> names;
  for (int i = 0; i < 300; ++i) {
    const UniqueEquipmentData item = draw(UniqueEquipmentDraw::Common);
    common.insert(item.effects.size());
    EXPECT_THAT(item.name, testing::Not(HasSubstr("++")));
    rare.insert(draw(UniqueEquipmentDraw::Rare).effects.size());
    // The projection turns each effect into its index in the EffectRanges table by subtracting the
    // table's start, so effects must stand in table order whatever order they were rolled in.
    // FindRange has to return a pointer into that same table for this to hold.
    EXPECT_TRUE(std::ranges::is_sorted(item.effects, {}, [](const EffectData& effect) {
      return FindRange(effect.effectKind) - EffectRanges().data();
    }));
    for (const EffectData& effect : item.effects) EXPECT_TRUE(effect.quality >= 0 && effect.quality <= 1);
  }
  EXPECT_THAT(common, ElementsAre(1, 2, 3));
  EXPECT_THAT(rare, ElementsAre(3, 4, 5));
  EXPECT_EQ(EffectRanges().size(), 46u);

  // The 600 draws above have filled the list of names already given, so it is emptied to let the
  // next 40 start afresh.
  game->S.uniqueEquipmentSave.obtainedNames.clear();
  for (int i = 0; i < 40; ++i) names.insert(draw(UniqueEquipmentDraw::Base).name.substr(3));
  EXPECT_GT(names.size(), 35u);  // no name comes twice before all have been given
}

// Builds its own Game because the fixture would have opened the equipment beforehand. The four sin
// are spent to the last, and the save then holds exactly one item.
TEST(UniqueEquipment, TheStepThatOpensItGivesTheFirst) {
  Game game;
  game->SR.released_upgrade[UpgradeKind::unlockSecondaryEquipment_sin] = true;
  game->S.current_resource[ResourceKind::sin] = 4;
  game->upgradeActions->Get(UpgradeKind::unlockSecondaryEquipment_sin)->OnClick();
  game.Play(1.1);
  EXPECT_EQ(game->S.current_resource[ResourceKind::sin], 0);
  EXPECT_EQ(game->S.uniqueEquipmentSave.dic.size(), 1u);
}

TEST_F(UniqueEquipmentTest, AnOlderSaveDrawsTheSameItem) {
  // This has to be a copy: the draw below changes the equipment save, and the old state is needed
  // to go back to.
  const Save before = game->S;
  const int id = Draw(UniqueEquipmentDraw::Rare);
  const std::string name = All()[id]->data.name;
  EXPECT_THAT(game.LogText(), HasSubstr(name));
  game->S.uniqueEquipmentSave = before.uniqueEquipmentSave;
  game.Reload();
  // Reseeding the general random source must make no difference: the item has to follow from the
  // restored equipment save alone. The draw after that gives another name, since the first one has
  // moved the saved state on.
  game->process.random.Seed(17);
  EXPECT_EQ(All()[Draw(UniqueEquipmentDraw::Rare)]->data.name, name);
  EXPECT_NE(All()[Draw(UniqueEquipmentDraw::Rare)]->data.name, name);
}

TEST_F(UniqueEquipmentTest, HasEffectsAndGainsExperienceWhileItIsWorn) {
  const double before = HabitPower();
  const int id = Give();
  // Owning the item is not enough, the power changes only once it is in the party.
  EXPECT_DOUBLE_EQ(HabitPower(), before);
  All().party.Add(id);
  // 0.3 and 0.2 are the size and the inner multiplier at level 0, as checked in
  // SizesGrowWithBothLevels. With 2.1 for this effect the bonus is 2.1 * 0.3 * 0.2 = 0.126, so the
  // power becomes 1.126 times what it was.
  EXPECT_NEAR(HabitPower(), before * (1 + 2.1 * 0.3 * 0.2), 1e-6);
  game->dungeonProcessor->unitsContainer.defeated.Emit(EnemyId(1), 1);
  EXPECT_EQ(All()[id]->data.exp, 1);
  // With the 1 from the defeated enemy this makes 1250. At level 2 there are 250 left, so the
  // levels below it took 1000 together, and one call can pass more than one level's worth.
  All()[id]->AddExp(1249);
  EXPECT_EQ(All()[id]->data.level, 2);
  EXPECT_EQ(All()[id]->data.exp, 250);
  EXPECT_EQ(All()[id]->RequiredExp(), 1000);
  game.Reload();
  EXPECT_EQ(All()[id]->data.level, 2);
  All().party.Remove(id);
  EXPECT_DOUBLE_EQ(HabitPower(), before);
  // Subtracting a few thousand from 1e300 leaves a double unchanged, so levelling by repeated
  // subtraction alone would never get below RequiredExp. The call must return and still leave exp
  // under the limit.
  All()[id]->AddExp(1e300);
  EXPECT_LT(All()[id]->data.exp, All()[id]->RequiredExp()) << "a strange number comes to an end too";
}

// Up to level 100 the points lie on straight lines, 0.003 a level for the size and 0.004 for the
// inner multiplier. From 100 to 400 both gain just 0.3 over 300 levels, so growth is slower there.
TEST(EffectRanges, SizesGrowWithBothLevels) {
  const struct {
    int64_t level;
    double size, inner;
  } cases[] = {{0, 0.3, 0.2}, {50, 0.45, 0.4}, {100, 0.6, 0.6}, {400, 0.9, 0.9}};
  for (const auto& each : cases) {
    EXPECT_DOUBLE_EQ(SizeAtLevel(each.level), each.size) << each.level;
    EXPECT_DOUBLE_EQ(InnerLevelMultiplier(each.level), each.inner) << each.level;
  }
}

TEST_F(UniqueEquipmentTest, PowderUpgradesOnePassiveEffect) {
  const int id = Give();
  const EffectKind kind = EffectKind::Single(SingleEffectKind::habit_effi);
  // No powder is owned yet, so the call must leave the level at 0 instead of failing or going into
  // debt.
  All().UpgradeLevel(id, 0);
  EXPECT_EQ(All()[id]->data.effects[0].level, 0);
  // Powder is given before the wrong indices and the unknown id are tried, so that the refusal
  // comes from them and not from an empty stock.
  Powder(kind) = 1;
  EXPECT_FALSE(All().CanUpgrade(id, 1) || All().CanUpgrade(id, -1) || All().CanUpgrade(id + 1, 0));
  All().UpgradeLevel(id, 0);
  // The second upgrade finds the single powder spent: the level stays at 1 and the stock at 0, not
  // at -1.
  All().UpgradeLevel(id, 0);
  EXPECT_EQ(All()[id]->data.effects[0].level, 1);
  EXPECT_EQ(Powder(kind), 0);
}

TEST_F(UniqueEquipmentTest, DismantlingGivesPowder) {
  const EffectKind kind = EffectKind::Single(SingleEffectKind::habit_effi);
  const int id = Give(SingleEffectKind::habit_effi, 4), other = Give(SingleEffectKind::habit_effi, 3);
  double& plus = game->S.value_PermanentResource_act[PermanentResourceKind::powderAmountUp];
  All().SetFavorite(id, true);
  // A favourite can't be dismantled: no question is even opened.
  All().DeleteWithWindow(id);
  EXPECT_TRUE(game->windows.Open().empty());
  All().SetFavorite(id, false);

  // A place in a template does not forbid dismantling, it only adds a warning to the question.
  game->S.partyTemplate[1].UniqueEquipmentIDs[2] = id;
  All().DeleteWithWindow(id);
  EXPECT_THAT(game->windows.Open().back().explainText, HasSubstr("A party template uses it."));
  // Whether the item is worn has to be checked again on confirming, not just on opening. The item
  // stays and no powder is paid.
  All().party.Add(id);  // put on while the question is open
  Agree();
  EXPECT_NE(All()[id], nullptr);
  EXPECT_EQ(Powder(kind), 0);
  All().party.Remove(id);

  game->S.options_isOn[OptionId(OptionKind::usePowerPlus).Order] = true;
  // Both questions are opened while one Powder Plus is there, so its use must be settled on
  // confirming. The first one confirmed gets 2 doubled to 4, the second a plain 3, which makes 7,
  // and the stock ends at 0 rather than -1.
  plus = 1;
  All().DeleteWithWindow(id);
  All().DeleteWithWindow(other);  // one Powder Plus for two
  Agree();
  EXPECT_EQ(Powder(kind), 2 * 2);
  EXPECT_EQ(plus, 0);
  Agree();
  EXPECT_EQ(Powder(kind), 2 * 2 + 3);
  EXPECT_EQ(plus, 0);
  EXPECT_EQ(All().Count(), 0);
  // The items must be gone from the save as well, or loading would bring them back after their
  // powder was paid.
  game.Reload();
  EXPECT_EQ(All().Count(), 0);
}

// A higher place is nearer the top, and -1 means no favourite. Marked in the order newest, oldest,
// the oldest stands higher. After a Reload this order is not kept, and the item with the higher id
// stands above.
TEST_F(UniqueEquipmentTest, TheLastFavouriteIsAtTheTop) {
  const int oldest = Give(), middle = Give(), newest = Give();
  for (const int id : {newest, oldest, middle}) All().SetFavorite(id, true);
  All().SetFavorite(middle, false);
  EXPECT_GT(All().FavoritePlace(oldest), All().FavoritePlace(newest));
  EXPECT_EQ(All().FavoritePlace(middle), -1);
  game.Reload();
  EXPECT_GT(All().FavoritePlace(newest), All().FavoritePlace(oldest));
}

TEST_F(UniqueEquipmentTest, ShardsBecomeAnItemWhenThereIsRoom) {
  double& shards = game->S.current_resource[ResourceKind::ePoint3];
  shards = 2999;
  game->SR.released_element[ElementKind::uniqueEquipment] = false;
  game->S.released_element[ElementKind::uniqueEquipment] = false;
  game.Play(1.2);
  EXPECT_EQ(shards, 2999);
  Release();
  game.Play(1.2);
  // An item costs 1000 shards and all full thousands are changed: 2999 gives two items and leaves
  // 999. While the equipment was closed, the same stock stayed untouched.
  EXPECT_EQ(shards, 999);
  EXPECT_EQ(All().Count(), 2);

  while (!All().IsMaxed()) Draw();
  EXPECT_EQ(All().Count(), 100);
  EXPECT_FALSE(UniqueEquipmentGetDealing(UniqueEquipmentDraw::Base, true)->CanPurchase(*game, 1));
  // This would pay for an item, but with 100 owned there is no room, so the shards must be kept
  // and not spent on nothing.
  shards = 1500;
  game.Play(1.2);
  EXPECT_EQ(shards, 1500);
  // One bought extension makes room again, and the waiting shards are changed without any further
  // action: 1500 - 1000 = 500.
  game->S.purchasedNum_RubyItem[RubyItemKind::uniqueEquipmentInventory] = 1;
  game.Play(1.2);
  EXPECT_EQ(shards, 500);
  EXPECT_EQ(All().Count(), 101);
}

TEST_F(UniqueEquipmentTest, TheLogTellsOfEachPieceThatAChestHasNoPlaceFor) {
  while (!All().IsMaxed()) Draw();
  // The inventory is full from here on, so every id handed out later belongs to a piece that was
  // lost, and the difference in nextID counts them.
  const int drawn = game->S.uniqueEquipmentSave.nextID;
  const int64_t lines = game->log->Count();
  for (int i = 0; i < 1000; ++i) {
    // The stock is set back to one chest each round. A chest gives a piece only by chance, hence
    // the 1000 rounds.
    game->S.value_PermanentResource_act[PermanentResourceKind::goldChest] = 1;
    (*game->consumeItems)[PermanentResourceKind::goldChest].Use();
  }
  const int lost = game->S.uniqueEquipmentSave.nextID - drawn;
  EXPECT_GT(lost, 0);
  EXPECT_EQ(game->log->Count() - lines, 1000 + lost);  // each chest has a line of its own
  EXPECT_THAT(game.LogText(), HasSubstr("Secondary equipment is full"));
}

TEST_F(UniqueEquipmentTest, EveryEnemyCanDropAShard) {
  double& shards = game->S.current_resource[ResourceKind::ePoint3];
  const DropList& drops = game->enemies->List().front().dropList;
  // Shards drop by chance, so a million defeats at once make it practically certain that some come
  // from this list, which is that of the first enemy.
  drops.GetDropInBulk(*game, 1'000'000);
  EXPECT_GT(shards, 0);
  shards = 0;
  game->SR.released_element[ElementKind::uniqueEquipment] = false;
  drops.GetDropInBulk(*game, 1'000'000);
  EXPECT_EQ(shards, 0);
}

TEST_F(UniqueEquipmentTest, ARewardCanGiveAFixedItem) {
  game->uniqueEquipments->Make(UniqueEquipmentNameKind::silverRosary);
  // Stops the test if the item is absent, because begin() of an empty list must not be
  // dereferenced below.
  ASSERT_EQ(All().Count(), 1);
  const UniqueEquipment& item = *All().List().begin()->second;
  EXPECT_EQ(item.data.name, "Silver rosary");
  EXPECT_EQ(item.PassiveSkills().size(), 2u);
  EXPECT_EQ(item.data.additionalEffects.size(), 2u);
}

TEST_F(UniqueEquipmentTest, AnUnknownEffectIsKeptWithoutBreakingTheItem) {
  const int id = Give();
  // The item gets a second effect that yields no passive skill. It is left out of PassiveSkills
  // but stays in data.effects, so loading and saving do not drop it.
  game->S.uniqueEquipmentSave.dic[id].effects.push_back(
      {EffectKind::Single(SingleEffectKind::luck), StatsKind::Multiplicative, 0.5f, 7});
  game.Reload();
  EXPECT_EQ(All()[id]->PassiveSkills().size(), 1u);
  EXPECT_EQ(All()[id]->data.effects.size(), 2u);  // a newer version may know it
}

TEST_F(UniqueEquipmentTest, ItsTooltipTellsThatThereAreEffectsOnWhatIsLocked) {
  const int id = Give();
  const RoutineId locked = RoutineKind::willGain;
  game->S.uniqueEquipmentSave.dic[id].effects.push_back(
      {EffectKind::Multiple(MultipleEffectKind::m_ability_effect, locked.Order), StatsKind::Multiplicative,
       0.5f, 0});
  game.Reload();
  // The hint has to be the very end of the first section, on a line of its own.
  const std::string hint = "\n" + Name(SentenceId(SentenceKind::ThisHasEffectsAboutLockedContents));
  // Both states are tried on the same item, so the hint is shown to follow the lock and not the
  // mere presence of such an effect. The info is built anew each round to read the current flag.
  for (const bool isLocked : {true, false}) {
    game->SR.released_ability[locked] = !isLocked;
    PopUp popUp;
    UniqueEquipmentInfo(*game, id, {})->ApplyPopUp(popUp);
    EXPECT_EQ(popUp.sections[0].text.ends_with(hint), isLocked) << popUp.sections[0].text;
  }
}

TEST_F(UniqueEquipmentTest, KeepsItsNameInEveryLanguage) {
  game->uniqueEquipments->Make(UniqueEquipmentNameKind::silverRosary);
  const int id = game->S.uniqueEquipmentSave.nextID - 1;
  SetLanguage(LanguageKind::japanese);
  // Loading under another language must not translate the name, neither in the data nor in the
  // tooltip's title.
  game.Reload();
  EXPECT_EQ(All()[id]->data.name, "Silver rosary");
  PopUp popUp;
  UniqueEquipmentInfo(*game, id, {})->ApplyPopUp(popUp);
  EXPECT_THAT(popUp.title, HasSubstr("Silver rosary"));
  // The language is set without reference to a Game, so it would outlast this test and change the
  // texts that later ones expect.
  SetLanguage(LanguageKind::english);
}

TEST_F(UniqueEquipmentTest, CanBeRenamed) {
  const int id = Give();
  UniqueEquipment& item = *All()[id];
  // An empty name is ignored and the old one stays. In the next one only the angle brackets are
  // removed, the letters between them remain.
  item.ChangeName("");
  EXPECT_THAT(item.data.name, HasSubstr("Shawl"));
  item.ChangeName("<b>Warm</b> one");
  EXPECT_EQ(item.data.name, "bWarm/b one");
  std::string letters;
  // Each letter takes three bytes in UTF-8, so 50 make 150 bytes. substr counts bytes, and the
  // first 60 are exactly 20 whole letters.
  for (int i = 0; i < 50; ++i) letters += "外";
  item.ChangeName(letters);
  EXPECT_EQ(item.data.name, letters.substr(0, 60));
}
