#pragma once

#include <string>
#include <string_view>

#include "game/stats/EffectKind.h"

// Where rewards write down the lasting effects they grant ("ten percent more from every loop"). Each
// destination stands as one named term in every number it has ever changed. Permanent grants outlast this
// life.
struct IEffectDealingSummary {
  virtual ~IEffectDealingSummary() = default;
  virtual const std::string& ContentsName() const = 0;
  virtual void ApplyEffect(const EffectKind& effectKind, StatsType statsKind, bool permanent,
                           double value) = 0;
  virtual double GetValue(const EffectKind& effectKind, StatsType statsKind) const = 0;
  virtual std::string GetSummary(std::string_view separator) const = 0;
};
