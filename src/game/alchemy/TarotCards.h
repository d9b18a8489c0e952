#pragma once

#include <span>

#include "game/stats/EffectKind.h"

// The twenty-two cards. Each side, upright and reversed, raises the level of one multiplying effect; both are
// bonuses.
struct TarotCard {
  TarotId Id;
  EffectId PositivePositionEffect, NegativePositionEffect;

  const EffectId& Effect(bool isPositive) const {
    return isPositive ? PositivePositionEffect : NegativePositionEffect;
  }
};
std::span<const TarotCard> TarotCards();  // The Fool first
const TarotCard* FindTarotCard(TarotId id);

// An effect that cards give. It grows evenly up to `atLevel100`, and by its logarithm from there.
struct TarotEffect {
  EffectId effectId;
  double atLevel100;
};
std::span<const TarotEffect> TarotEffects();
