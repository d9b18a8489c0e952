#pragma once

#include <functional>
#include <memory>

#include "kinds/EffectKind.h"

struct ICalculateMethod;
struct Main;

// An effect as the content describes it: which stat it changes, and how it grows with the level of its owner.
struct EffectGrowth {
  EffectId effect;
  std::shared_ptr<const ICalculateMethod> method;
  // Both may be empty: when the effect applies, and a factor on its value.
  std::function<bool(const Main&)> condition;
  std::function<double(const Main&)> factor;
};
