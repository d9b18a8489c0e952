#pragma once

#include <span>

#include "kinds/EffectKind.h"

// The 22 tarot cards. Each raises the level of a multiplicative effect, one when it is upright and another
// when it is reversed. Both are bonuses.
struct TarotCard {
  TarotId Id;
  EffectId PositivePositionEffect, NegativePositionEffect;

  const EffectId& Effect(bool isPositive) const {
    return isPositive ? PositivePositionEffect : NegativePositionEffect;
  }
};
std::span<const TarotCard> TarotCards();  // The Fool first
const TarotCard* FindTarotCard(TarotId id);

// An effect of a card. It grows evenly up to level 100, where it has the value `atLevel100`, and then
// logarithmically.
struct TarotEffect {
  EffectId effectId;
  double atLevel100;
};
std::span<const TarotEffect> TarotEffects();
