/*
 * Draws a new orb from a mix score, and turns a stored orb into effects and texts. The score gives
 * an expected rank, a random draw around it gives the orb's total rank, and this is split into up
 * to three parts that each get a random effect. An orb stores only which effects it has and their
 * ranks. EffectsOf looks the values up in the master data on each call, so a changed table also
 * changes orbs that already exist.
 */
#include "game/alchemy/Orb.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/Cast.h"
#include "engine/Log.h"
#include "game/alchemy/AlchemyConfig.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/numbers/MathUtility.h"
#include "game/numbers/SerializedRandom.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

using namespace AlchemyConfig;

bool HasValidRank(const OrbEffectSave& effect) {
  return effect.rank >= MIN_ORB_EFFECT_RANK && effect.rank <= MAX_ORB_EFFECT_RANK;
}

LevelEffect FixedEffect(const EffectId& effect, double value) {
  return LevelEffect({effect, std::make_shared<LinearMethod>(0, value, 0)});
}

LevelEffect GetLevelEffect(const MasterData& content, const OrbEffectSave& effect) {
  const auto row = std::ranges::find(content.orbEffects, effect.effectId, &OrbEffectMasterData::effectId);
  if (row == content.orbEffects.end())
    return FixedEffect({EffectKind::Single(SingleEffectKind::luck), StatsType::Additive}, 1);
  // Ranks count from 1 and values from 0, so rank 3 reads values[2]. The caller must check the
  // rank first, since rank 0 would become a huge index. The row's `available` is not asked here:
  // it limits only new orbs, and old ones keep their effect.
  return FixedEffect(effect.effectId, row->values[static_cast<size_t>(effect.rank - 1)]);
}

struct ColourBonus {
  OrbType colour;
  SingleEffectKind kind;
  float values[MAX_ORB_COUNT];  // for one to five orbs
};
// The count of a colour picks one value and nothing is summed: three red orbs give 1, not 0.5 +
// 0.5 + 1. A colour can have several rows, as blue has, and each row gives an effect of its own.
constexpr ColourBonus ColourBonuses[] = {
    {OrbType::red, SingleEffectKind::status, {0.5f, 0.5f, 1, 1, 2}},
    {OrbType::blue, SingleEffectKind::instant_effect, {0.05f, 0.1f, 0.15f, 0.15f, 0.15f}},
    {OrbType::blue, SingleEffectKind::loop_effect, {0.05f, 0.1f, 0.15f, 0.15f, 0.15f}},
    {OrbType::blue, SingleEffectKind::dungeon_reward, {0.05f, 0.1f, 0.15f, 0.15f, 0.15f}},
    {OrbType::yellow, SingleEffectKind::status, {0.3f, 0.3f, 1.2f, 1.2f, 1.2f}},
    {OrbType::green, SingleEffectKind::drop_chance, {0.2f, 0.2f, 0.2f, 0.2f, 0.2f}},
};

template <class Options>
const auto& AnyOf(Random& random, const Options& options) {
  // An empty list makes at() throw. The result refers into the list, so the list must outlive it.
  return options.at(static_cast<size_t>(random.Range(0, static_cast<int>(options.size()))));
}

// Every ordered way to write the total as three ranks from 0 to 10 is equally likely. Highest first.
std::array<int, 3> CreateEachRanksBy(Random& random, int total) {
  // The total must lie between 0 and 30, or there is no triple to draw from. A total of 29 has
  // three: the 9 comes first, second or third, beside two 10s. The order of the loops decides
  // which triple a drawn index means, so it is part of what a saved stream gives.
  std::vector<std::array<int, 3>> triples;
  for (int a = 0; a <= MAX_ORB_EFFECT_RANK; ++a) {
    for (int b = 0; b <= MAX_ORB_EFFECT_RANK; ++b) {
      if (const int c = total - a - b; c >= 0 && c <= MAX_ORB_EFFECT_RANK) triples.push_back({a, b, c});
    }
  }
  std::array<int, 3> ranks = AnyOf(random, triples);
  std::ranges::sort(ranks, std::greater());
  return ranks;
}

}  // namespace

std::vector<OrbEffect> EffectsOf(const Main& main, const Orb& orb) {
  std::vector<OrbEffect> effects;
  for (const OrbEffectSave& effect : orb._orbEffectSaves) {
    if (HasValidRank(effect)) {
      effects.push_back({effect.rank, GetLevelEffect(*main.process.masterData, effect)});
    } else {
      Debug::Log("Alchemy", "An orb effect of rank " + std::to_string(effect.rank) + " is passed over.");
    }
  }
  return effects;
}

int TotalRank(const Orb& orb) {
  int total = 0;
  for (const OrbEffectSave& effect : orb._orbEffectSaves) total += HasValidRank(effect) ? effect.rank : 0;
  return total;
}

std::vector<LevelEffect> OrbTypeBonus(std::span<const Orb> plate) {
  std::vector<LevelEffect> effects;
  for (const ColourBonus& bonus : ColourBonuses) {
    // Empty places have a colour without a row and so add nothing. The plate may hold at most
    // MAX_ORB_COUNT orbs, because the count is the index into the values.
    const auto count = std::ranges::count(plate, OrbTypeId(bonus.colour), &Orb::type);
    if (count == 0) continue;
    effects.push_back(
        FixedEffect({EffectKind::Single(bonus.kind), StatsType::Multiplicative}, bonus.values[count - 1]));
  }
  return effects;
}

ExpectedRank::ExpectedRank(double mixScore) {
  // Solves score = Modifier * BASE^rank for the rank. A score of about 5,000,000 gives 1, and
  // 10,000,000 gives about 2.25, which becomes rank 2.
  constexpr double BASE = 1.742598997, Modifier = 2869277.446;
  // Invariant: at least 1, also where the logarithm of the minimum score rounds to just below it.
  _genuineAverage = std::max<int>(Saturate<int16_t>(std::log(mixScore / Modifier) / std::log(BASE)), 1);
}

int ExpectedRank::Average() const { return std::min(_genuineAverage, MAX_ORB_RANK); }
// Both bounds are needed: an average of 1 would give -1, and one far above the highest rank would
// stay above it.
int ExpectedRank::Min() const { return std::clamp(_genuineAverage - 2, MIN_ORB_RANK, MAX_ORB_RANK); }
int ExpectedRank::Max() const { return std::min(_genuineAverage + 2, MAX_ORB_RANK); }

// The order of the draws must not change, or existing saves draw other orbs: the total rank, its parts, an
// effect for each part, the colour.
Orb CreateFromMix(Main& main, double mixScore) {
  std::vector<EffectId> options;
  for (const OrbEffectMasterData& row : main.process.masterData->orbEffects) {
    if (row.available) options.push_back(row.effectId);
  }

  const ExpectedRank expected(mixScore);
  Random& random = main.process.random;
  // The stream must stay in scope until the last draw below. Its index uses the capped average, so
  // all scores beyond the highest rank share the last stream.
  const SerializedRandom stream(random, main.S.alchemySave.seedsForOrb[expected.Average() - 1],
                                InitialSeed(main.S.birthDate, expected.Average()));
  constexpr double spread = 0.89 * 0.89;
  // The draw is centred on the uncapped average, so a score beyond the highest rank still helps:
  // fewer draws fall below the cap.
  const double draw = std::nearbyint(BoxMullerWithEngineRandom(random, expected.GenuineAverage(), spread));

  Orb orb;
  for (const int rank :
       CreateEachRanksBy(random, std::clamp(Saturate<int>(draw), MIN_ORB_RANK, MAX_ORB_RANK))) {
    // A part of rank 0 gets no effect and uses up no draw. Two parts may get the same effect, and
    // both are kept.
    if (rank > 0) orb._orbEffectSaves.push_back({AnyOf(random, options), rank});
  }
  orb.type = AnyOf(random, OrbColours);
  return orb;
}

std::string OrbNameUtility::GetName(const Orb& orb) {
  return IsEmpty(orb) ? Name(orb.type) : Sentence(DomainAlchemySentence::OrbName, Name(orb.type));
}

std::string OrbNameUtility::GetTotalRank(const Orb& orb) {
  const int rank = std::min(TotalRank(orb), MAX_ORB_RANK);
  return IsEmpty(orb) || rank == 0 ? std::string() : ToRoman(rank);
}

// Expects an orb that is not empty. Without a rank the text would begin with the full stop.
std::string OrbNameUtility::GetNameWithRank(const Orb& orb) {
  return GetTotalRank(orb) + ". " + GetName(orb);
}

std::string OrbNameUtility::GetEffect(const Main& main, const Orb& orb) {
  std::string text;
  for (const OrbEffect& effect : EffectsOf(main, orb))
    text = AddAfterEnter(text, ToRoman(effect.rank) + ". " + effect.levelEffect.Detail(main, 1, 1));
  return text;
}

std::string OrbNameUtility::GetAll(const Main& main, const Orb& orb) {
  if (IsEmpty(orb)) return GetName(orb);
  std::string text = GetNameWithRank(orb);
  for (const OrbEffect& effect : EffectsOf(main, orb))
    text += "\n - " + effect.levelEffect.Detail(main, 1, 1);
  return text;
}
