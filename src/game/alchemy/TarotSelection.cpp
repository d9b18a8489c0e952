/*
 * Runs a deal of tarot cards from the draw to the paid pick. Flip writes the tier and the cards
 * into the save, the text methods and CanPick read them from there, and Pick pays, passes the
 * levels to the deck and clears the deal, which makes room for the next Flip. Costs are negative
 * amounts of dust throughout, so that paying means adding them to the container.
 */
#include "game/alchemy/TarotSelection.h"

#include <algorithm>

#include "engine/Cast.h"
#include "engine/Log.h"
#include "game/alchemy/PickedCardEffects.h"
#include "game/alchemy/TarotCards.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/numbers/MathUtility.h"
#include "game/numbers/SerializedRandom.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/AlchemyWordKind.h"
#include "kinds/generated/OtherKind.h"

namespace {

constexpr int PicksToOpenNextTier = 10;
constexpr double BASE_DUST_COUNT = 100;
// The weights add up to 100, so they read as percentages. WeightedPick returns an index from 0,
// hence the + 1 where it is used.
constexpr float ColourCountWeights[] = {35, 35, 20, 10};  // of a cost in one to four colours

// Draws without putting back, so one list can't yield the same entry twice. The list must not be
// empty. Erasing keeps the order of the rest, on which the result of later draws depends.
template <class T>
T TakeAny(Random& random, std::vector<T>& candidates) {
  const auto place = candidates.begin() + random.Range(0, static_cast<int>(candidates.size()));
  const T taken = *place;
  candidates.erase(place);
  return taken;
}

// Scatters the base cost of the tier by a random factor around 1. The base is 1 * 100 = 100 at
// tier 1 and 10 * 10 / 1 * 100 = 10000 at tier 10. If a very low factor brings the amount below 1,
// the base is used instead.
int GetTotalDustAmount(Random& random, Tier tier) {
  const double base = tier.GetMultiplierToCost() * BASE_DUST_COUNT;
  const double amount = base * BoxMullerWithEngineRandom(random, 1, 0.25);
  return Saturate<int>(amount >= 1 ? amount : base);
}

// The order of the draws must not change, or existing saves draw other costs: the number of colours, the
// colours, the total, its parts.
void GenerateCost(Random& random, Tier tier, DealtCard& card) {
  std::vector<OrbTypeId> candidates(OrbColours.begin(), OrbColours.end()), colours;
  for (int left = WeightedPick(random, ColourCountWeights) + 1; left > 0; --left)
    colours.push_back(TakeAny(random, candidates));
  // The parts are drawn in the order of the colours, not in the order in which the colours were
  // picked.
  std::ranges::sort(colours, {}, &OrbTypeId::Order);

  // Invariant: what remains leaves at least 1 for each later colour.
  int later = static_cast<int>(colours.size());
  // At least one unit for each colour, otherwise the range below could be empty.
  int remaining = std::max(GetTotalDustAmount(random, tier), later);
  for (const OrbTypeId colour : colours) {
    // The upper bound is exclusive. With 100 left and two later colours the range is 1 to 98; if
    // 40 is drawn, the next colour gets 1 to 59 of the remaining 60, and the last takes what is
    // left.
    const int part = --later > 0 ? random.Range(1, remaining - later + 1) : remaining;
    card.costs[colour].value = -part;
    remaining -= part;
  }
}

}  // namespace

// The id must be in the card table, as the result of the search is used without a test. The
// constructor of TarotSelection and Flip see to that for the dealt cards.
const EffectId& GetEffect(const DealtCard& card, bool isOpposite) {
  return FindTarotCard(card.id)->Effect(ToUsePositive(card, isOpposite));
}

std::vector<Dust> GetCostToPay(const DealtCard& card, bool isOpposite) {
  std::vector<Dust> cost;
  for (const OrbTypeId colour : OrbColours) {
    // Zero means that the colour isn't part of the cost. A cost of -40 becomes -80 for the
    // opposite position.
    if (const double value = card.costs[colour].value; value != 0)
      cost.push_back({colour, isOpposite ? 2 * value : value});
  }
  return cost;
}

TarotSelection::TarotSelection(Main& main, PickedCardEffects& deck, DustContainer& dusts)
    : _main(main), _save(main.S.alchemySave.tarotsave), _deck(deck), _dusts(dusts) {
  // Cards that the table doesn't know must go before anything asks for their effect, since
  // GetEffect relies on finding them.
  const auto isUnknown = [](const DealtCard& card) { return !FindTarotCard(card.id); };
  if (std::erase_if(_save.tarotSelection.dealtCards, isUnknown) > 0)
    Debug::Log("Alchemy", "An unknown tarot card is passed over.");
}

bool TarotSelection::Available(Tier tier) const {
  // The counts start at index 0 for tier 1, so the tier below is at Value - 2: tier 3 asks for the
  // picks at index 1, those of tier 2.
  return tier.Value == 1 || _save.flippedCounts[tier.Value - 2] >= PicksToOpenNextTier;
}

bool TarotSelection::CanDeal() const { return FlippedCards().empty() && !_deck.IsFull(); }

void TarotSelection::Flip(Tier tier) {
  // Without this test a second call would append three more cards to the open deal.
  if (!CanDeal() || !Available(tier)) return;
  _save.tarotSelection.tier = tier.Value;

  Random& random = _main.process.random;
  // Must live until the last draw: it ties the shared generator to the seed of this tier.
  const SerializedRandom stream(random, _main.S.alchemySave.seedsForTarot[tier.Value - 1],
                                InitialSeed(_main.S.birthDate, tier.Value));
  // A fresh copy for each deal, so the three cards differ from each other but may return in the
  // next deal.
  std::vector<TarotCard> candidates(TarotCards().begin(), TarotCards().end());
  for (int i = 0; i < COUNT_TO_FLIP; ++i) {
    DealtCard& card = _save.tarotSelection.dealtCards.emplace_back();
    card.id = TakeAny(random, candidates).Id;
    // Draws 0 or 1, so both positions are equally likely. Like the draws of the cost, this one has
    // a fixed place in the sequence.
    card.isPositive = random.Range(0, 2) == 0;
    GenerateCost(random, tier, card);
  }
}

bool TarotSelection::CanPick(int index, bool isOpposite) const {
  // The index is checked before the card is read, so callers may pass any number.
  if (index < 0 || index >= std::ssize(FlippedCards()) || _deck.IsFull()) return false;
  return std::ranges::all_of(GetCostToPay(FlippedCards()[static_cast<size_t>(index)], isOpposite),
                             [this](const Dust& dust) { return _dusts.CanAdd(dust); });
}

void TarotSelection::Pick(int index, bool isOpposite) {
  if (!CanPick(index, isOpposite)) return;
  // A reference into the dealt cards, so the deal may be cleared only after the last use of it.
  // CurrentTier also reads from the deal.
  const DealtCard& card = FlippedCards()[static_cast<size_t>(index)];
  const std::vector<Dust> cost = GetCostToPay(card, isOpposite);
  for (const Dust& dust : cost) _dusts.Add(dust);
  _deck.AddEffect(GetEffect(card, isOpposite), CurrentTier().GetLevelsToIncrease());
  ++_save.flippedCounts[CurrentTier().Value - 1];
  _main.log->Add(Sentence(DomainAlchemySentence::AfterPickingTarot, GetNameWithPosition(card, isOpposite),
                          _dusts.GetNameAndValues(cost, Name(Word("comma")))));
  _save.tarotSelection = {};
}

const std::string& TarotSelection::GetPosition(const DealtCard& card, bool isOpposite) {
  return Name(ToUsePositive(card, isOpposite) ? DomainAlchemyWord::Upright : DomainAlchemyWord::Reversed);
}

std::string TarotSelection::GetEffectText(const DealtCard& card, bool isOpposite) const {
  const EffectId& effect = GetEffect(card, isOpposite);
  // Shows the effect at its present level and at the level after the pick, without changing the
  // deck.
  const int64_t level = _deck.GetLevel(effect);
  return _deck.Get(effect).NextDetail(_main, level, level + CurrentTier().GetLevelsToIncrease(), 1);
}

std::string TarotSelection::GetNameWithPosition(const DealtCard& card, bool isOpposite) {
  return Name(card.id) + " (" + GetPosition(card, isOpposite) + ")";
}

std::string TarotSelection::GetDetail(const DealtCard& card, bool isOpposite) const {
  const std::string lines[] = {Name(DomainOther::effectLabel), GetEffectText(card, isOpposite),
                               Name(DomainOther::costLabel),
                               _dusts.GetNameAndValuesWithColor(GetCostToPay(card, isOpposite), "\n")};
  return Join(lines, "\n");
}
