/*
 * Rolls a piece of unique equipment step by step: the number of passive effects, which ones, their
 * qualities, the additional effects and last the name. The kind of draw sets how many effects are
 * likely and, for Common, caps the average quality. The name's prefix is derived from the count
 * and that average. The numbers come from the game's generator in whatever state the caller has
 * put it, and the save keeps the names given and the next id.
 */
#include "game/equipment/DrawUniqueEquipment.h"

#include <algorithm>
#include <array>
#include <numeric>

#include "game/content/MasterData.h"
#include "game/equipment/EffectRanges.h"
#include "game/Main.h"
#include "game/numbers/MathUtility.h"
#include "game/online/BackerList.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/StatsKind.h"

namespace {

// The weights of one to five passive effects.
constexpr std::array<float, 5> Counts(UniqueEquipmentDraw draw) {
  // These are relative weights: Common's sum to 80, so one effect has 10/80 = 12.5%. Common gets
  // at most three effects and Rare at least three.
  switch (draw) {
    case UniqueEquipmentDraw::Common:
      return {10, 35, 35, 0, 0};
    case UniqueEquipmentDraw::Rare:
      return {0, 0, 35, 15, 5};
    default:
      return {10, 35, 35, 15, 5};
  }
}

constexpr float weak_threshold = 0.33f, strong_threshold = 0.67f;

float GetRand(Random& random) {
  constexpr double mean = -1.497866136777, sigma = 1.26863624117952;
  // A log-normal value can exceed 1. Such values are drawn again instead of cut, which would pile
  // them up at 1; the limit of 100 tries keeps the loop finite.
  for (int attempt = 0; attempt < 100; ++attempt) {
    const double quality = GetAtRandomByLogNormalDistribution(random, mean, sigma);
    if (quality >= 0 && quality <= 1) return static_cast<float>(quality);
  }
  return random.Value();
}

float Average(const std::vector<float>& qualities) {
  return std::accumulate(qualities.begin(), qualities.end(), 0.f) / static_cast<float>(qualities.size());
}

std::vector<float> GetQualities(Random& random, int count, UniqueEquipmentDraw draw) {
  // Aims to keep a Common item's average at 0.669 or less, just under the threshold for "++". The
  // whole set is redrawn until it fits, and after 100 tries the last set stays.
  const float most = draw == UniqueEquipmentDraw::Common ? strong_threshold - 0.001f : 1;
  std::vector<float> qualities(static_cast<size_t>(count));
  for (int attempt = 0; attempt < 100; ++attempt) {
    for (float& quality : qualities) quality = GetRand(random);
    if (Average(qualities) <= most) break;
  }
  return qualities;
}

std::vector<int> GetPlaces(Random& random, int count) {
  std::vector<int> places;
  // Ends only if the table has at least `count` entries, as places can't repeat.
  while (std::ssize(places) < count) {
    const int place = random.Range(0, static_cast<int>(EffectRanges().size()));
    if (std::ranges::find(places, place) == places.end()) places.push_back(place);
  }
  std::ranges::sort(places);
  return places;
}

std::vector<AdditionalEffectId> GetAdditionalEffects(Random& random) {
  constexpr std::array counts{60.f, 25.f, 10.f, 5.f};
  // The index picked is the number of effects: 60% for none, down to 5% for three. The same effect
  // can come up twice.
  std::vector<AdditionalEffectId> effects(static_cast<size_t>(WeightedPick(random, counts)));
  for (AdditionalEffectId& effect : effects)
    effect = AdditionalEffectId(random.Range(1, AdditionalEffectId::Length));
  std::ranges::sort(effects);
  return effects;
}

using Names = std::vector<std::string>;

Names GetAvailableNames(Names names, const Names& given) {
  for (const std::string& name : given) {
    // Removes one copy per given name, so a name listed twice can be given twice.
    if (const auto found = std::ranges::find(names, name); found != names.end()) names.erase(found);
  }
  return names;
}

// A supporter's name weighs twice as much as one of the table, and together they get at least a third.
const Names& ChooseBackerOrMaster(Random& random, const Names& backers, const Names& master) {
  if (backers.empty() || master.empty()) return backers.empty() ? master : backers;
  const float weight = 2.f * static_cast<float>(backers.size());
  // Example: 100 supporters against 1000 table names give 200 / 1200, about 0.17, which is raised
  // to 1/3. With 1000 of each it is 2/3.
  const double chance = std::max<double>(weight / (weight + static_cast<float>(master.size())), 1.0 / 3);
  return random.Value() <= chance ? backers : master;
}

const Names& TableNames(const Main& main) {
  // Order 1 is the first table. The max keeps an Order of 0 from turning into a huge index.
  const auto language = static_cast<size_t>(std::max(CurrentLanguage().Order - 1, 0));
  return main.process.masterData->uniqueEquipmentNames.at(language);
}

std::string DrawName(Main& main) {
  const Names& allMaster = TableNames(main);
  const Names allBackers = main.process.backers->GetUniqueEquipmentNames();
  Names& given = main.S.uniqueEquipmentSave.obtainedNames;
  Names master = GetAvailableNames(allMaster, given), backers = GetAvailableNames(allBackers, given);
  // Once both lists are used up, the record of given names is cleared and all of them are free
  // again.
  if (master.empty() && backers.empty()) {
    given.clear();
    master = allMaster;
    backers = allBackers;
  }
  const Names& left = ChooseBackerOrMaster(main.process.random, backers, master);
  const int place = main.process.random.Range(0, static_cast<int>(left.size()));
  return given.emplace_back(left[static_cast<size_t>(place)]);
}

// "B+": by the number of passive effects and their average quality.
std::string RankFrom(int count) {
  // The count is the index: 1 gives D and 5 gives S. Together with SignFrom, three effects that
  // average 0.5 become "B+".
  constexpr std::string_view ranks = "EDCBAS";
  return {count >= 0 && count < std::ssize(ranks) ? ranks[static_cast<size_t>(count)] : '?'};
}

std::string SignFrom(float averageQuality) {
  return averageQuality <= weak_threshold ? "" : averageQuality < strong_threshold ? "+" : "++";
}

}  // namespace

// Saves keep the generator's state: the order of the draws must not change.
UniqueEquipmentData DrawUniqueEquipment(Main& main, UniqueEquipmentDraw draw) {
  Random& random = main.process.random;
  const int count = 1 + WeightedPick(random, Counts(draw));
  const std::vector<int> places = GetPlaces(random, count);
  const std::vector<float> qualities = GetQualities(random, count, draw);

  UniqueEquipmentData item;
  for (size_t i = 0; i < places.size(); ++i) {
    const EffectRange& range = EffectRanges()[static_cast<size_t>(places[i])];
    item.effects.push_back({range.kind, StatsKind::Multiplicative, qualities[i], 0});
  }
  item.additionalEffects = GetAdditionalEffects(random);
  item.name = RankFrom(count) + SignFrom(Average(qualities)) + ". " + DrawName(main);
  item.id = main.S.uniqueEquipmentSave.nextID++;
  return item;
}
