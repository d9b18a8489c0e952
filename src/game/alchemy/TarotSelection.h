#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/alchemy/AlchemyConfig.h"
#include "game/alchemy/Dusts.h"

class PickedCardEffects;

// The tier of the dealt cards, from 1 to 10. A pick adds as many levels as the tier's number; the cost rises
// more steeply.
struct Tier {
  explicit Tier(int value)
      : Value(value >= AlchemyConfig::MIN_TAROT_TIER && value <= AlchemyConfig::MAX_TAROT_TIER ? value : 1) {}

  double GetMultiplierToCost() const { return 10.0 * Value / (11 - Value); }
  int GetLevelsToIncrease() const { return Value; }

  int Value;
};

// A dealt card. The effect of its opposite position costs double.
using DealtCard = DealtCardSave;
inline bool ToUsePositive(const DealtCard& card, bool isOpposite) { return card.isPositive != isOpposite; }
const EffectId& GetEffect(const DealtCard& card, bool isOpposite);
std::vector<Dust> GetCostToPay(const DealtCard& card, bool isOpposite);

// Deals three tarot cards, which stay until the player picks one and pays for it with dust. Ten picks at a
// tier unlock the next. Each tier has a random stream in the save, so that loading an older save deals the
// same cards.
class TarotSelection {
 public:
  static constexpr int COUNT_TO_FLIP = 3;

  TarotSelection(Main& main, PickedCardEffects& deck, DustContainer& dusts);

  bool Available(Tier tier) const;
  bool CanDeal() const;  // no cards are dealt, and a pick is left in this life
  void Flip(Tier tier);

  std::span<const DealtCard> FlippedCards() const { return _save.tarotSelection.dealtCards; }
  Tier CurrentTier() const { return Tier(_save.tarotSelection.tier); }
  bool CanPick(int index, bool isOpposite) const;
  void Pick(int index, bool isOpposite);

  static const std::string& GetPosition(const DealtCard& card, bool isOpposite);   // "upright"
  std::string GetEffectText(const DealtCard& card, bool isOpposite) const;         // "Attack : +2% => +2.4%"
  static std::string GetNameWithPosition(const DealtCard& card, bool isOpposite);  // "XIX. The Sun (upright)"
  std::string GetDetail(const DealtCard& card, bool isOpposite) const;             // the effect and the cost

 private:
  Main& _main;
  TarotSave& _save;
  PickedCardEffects& _deck;
  DustContainer& _dusts;
};
