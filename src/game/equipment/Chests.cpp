/*
 * Opens chests: draws what is inside, pays it out, shows it as a moment and logs it. Chest_Dealing
 * wraps this as a dealing; when that is calculated, Open takes the chest's table entry, has
 * DrawLoot build a list of dealings from the chest's own random stream, and applies the list. Loot
 * that is itself a chest is paid as a resource and not opened here.
 */
#include "game/equipment/Chests.h"

#include <algorithm>
#include <array>
#include <limits>
#include <utility>
#include <vector>

#include "game/equipment/DrawUniqueEquipment.h"
#include "game/equipment/UniqueEquipmentDealings.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/numbers/MathUtility.h"
#include "game/numbers/SerializedRandom.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

using enum PermanentResourceKind;

DealingPtr Have(PermanentResourceId kind, double amount) {
  return std::make_shared<PermanentRsc_Dealing>(kind, amount, false);
}

// One to five chests, on average `mean`.
DealingPtr Chests(Random& random, PermanentResourceId chest, double mean, double deviation) {
  const double number = BoxMullerWithEngineRandom(random, mean, deviation);
  // Limited first, then cut to a whole number: 0.4 gives 1, 2.9 gives 2 and 7 gives 5.
  return Have(chest, static_cast<int>(DomainValue(number, 5, 1)));
}

DealingPtr Weed(double amount) {
  return std::make_shared<CurrentResource_Dealing>(ResourceKind::weed, amount);
}

DealingPtr RandomEquipment(UniqueEquipmentDraw draw) { return UniqueEquipmentGetDealing(draw, false); }

// `make` is called only for the entry that was picked, so the others use up no random numbers.
struct RareLoot {
  float weight;
  DealingPtr (*make)(Random&);
};

// Chances are fractions of 1, while the rare weights count only relative to each other. The member
// pointers select this chest's own random state and counter in the save.
struct Chest {
  PermanentResourceId kind;
  OtherId name;
  std::string Save::*seed;
  InitialSeeds initialSeed;
  int Save::*opened;
  float rareChance;
  std::vector<RareLoot> rare;
  float boostChance;  // of each of the five boosts
  int fewestRubies, mostRubies;
};

const Chest& Get(PermanentResourceId kind) {
  // Each chest's weights add up to 100, so an entry's overall chance is rareChance times its
  // weight in percent: a bronze chest yields silver ones in 0.1 * 10% = 1% of cases.
  static const std::array<Chest, 3> chests = {
      Chest{bronzeChest,
            OtherKind::Bronze_chest,
            &Save::bronzeChestSeed,
            InitialSeeds::BronzeChest,
            &Save::bronze_chest_opened_num,
            0.1f,
            {{2, [](Random&) { return Weed(10); }},
             {5, [](Random&) { return RandomEquipment(UniqueEquipmentDraw::Common); }},
             {10, [](Random& random) { return Chests(random, silverChest, 1, 0.16); }},
             {83, [](Random& random) { return Chests(random, bronzeChest, 1, 0.5); }}},
            0.05f,
            10,
            50},
      Chest{silverChest,
            OtherKind::Silver_chest,
            &Save::silverChestSeed,
            InitialSeeds::SilverChest,
            &Save::silver_chest_opened_num,
            0.08f,
            {{2, [](Random&) { return Weed(2000); }},
             {4, [](Random& random) { return Chests(random, goldChest, 1, 0.16); }},
             {4, [](Random&) { return RandomEquipment(UniqueEquipmentDraw::Base); }},
             {32, [](Random& random) { return Chests(random, bronzeChest, 2, 0.5); }},
             {58, [](Random& random) { return Chests(random, silverChest, 1, 0.5); }}},
            0.2f,
            100,
            500},
      Chest{goldChest,
            OtherKind::Gold_chest,
            &Save::goldChestSeed,
            InitialSeeds::GoldChest,
            &Save::gold_chest_opened_num,
            0.1f,
            {{10,
              [](Random&) -> DealingPtr {
                return std::make_shared<Research_Dealing>(AllyKind::mimic, 1, false, true);
              }},
             {10, [](Random& random) { return Chests(random, goldChest, 1, 0.5); }},
             {10, [](Random&) { return RandomEquipment(UniqueEquipmentDraw::Rare); }},
             {70, [](Random& random) { return Chests(random, silverChest, 1, 1); }}},
            0.4f,
            1000,
            5000}};
  // The search result isn't checked, so `kind` must be one of the three above.
  return *std::ranges::find(chests, kind, &Chest::kind);
}

// The order of the draws is part of the result: rare loot, the five boosts, then rubies. Swapping
// or adding one changes what a saved stream yields for this chest and those after it.
DealingList DrawLoot(const Chest& chest, Random& random) {
  DealingList loot;
  if (random.Value() < chest.rareChance) {
    std::vector<float> weights;
    for (const RareLoot& rare : chest.rare) weights.push_back(rare.weight);
    loot.Add(chest.rare[static_cast<size_t>(WeightedPick(random, weights))].make(random));
  }
  for (PermanentResourceId boost :
       {habitPowerUp, boostAmountUp, expAmountUp, researchAmountUp, dropProbabilityUp}) {
    if (random.Value() < chest.boostChance) loot.Add(Have(boost, 1));
  }
  // Range excludes its upper end, hence the + 1: a bronze chest gives 10 to 50. This line has no
  // condition, so the loot is never empty.
  loot.Add(Have(premiumCurrency, random.Range(chest.fewestRubies, chest.mostRubies + 1)));
  return loot;
}

void Open(Main& main, const Chest& chest) {
  Random& random = main.process.random;
  const DealingList loot = [&] {
    // `luck` lives only as long as this lambda, so the chest's stream covers the drawing alone and
    // ends before the loot is paid out below.
    const SerializedRandom luck(random, main.S.*chest.seed, InitialSeed(main.S.birthDate, chest.initialSeed));
    return DrawLoot(chest, random);
  }();
  Moment found{chest.name};
  found.Add(main, loot);
  // Counted before the payout, so that a line logged by it can be noticed. The chest's own
  // announcement must come after the check, or back() would return that instead.
  const int64_t lines = main.log->Count();
  loot.Calculate(main, (*main.effectDealings)[EffectDealingSummaryKind::saved], 1);
  if (main.log->Count() > lines) found.words = main.log->Lines().back();  // a piece of equipment
  main.tutorials->moments.Show(std::move(found));
  main.log->Add(Sentence(DomainSentence::OpenedChestAnnounce, Name(chest.name),
                         loot.ProgressDetail(main, 1, Name(Word("comma")))));
  int& opened = main.S.*chest.opened;
  if (opened < std::numeric_limits<int>::max()) ++opened;
}

}  // namespace

DealingPtr Chest_Dealing(PermanentResourceId kind) {
  // Opens one chest whatever amount is passed in, and looks up its entry only at that time.
  return std::make_shared<Free_Dealing>([kind](Main& main, double) { Open(main, Get(kind)); },
                                        [kind](const Main&, double) {
                                          return Sentence(DomainSentence::OpenChestSentence,
                                                          Name(Get(kind).name));
                                        },
                                        true);
}
