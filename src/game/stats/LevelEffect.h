#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/stats/EffectKind.h"

struct ICalculateMethod;
struct Main;
class Highlights;
class LevelEffectSummary;

// What content says about one of its effects: which number, and how it grows with the level of its owner.
// Made once, when the content is read.
struct EffectGrowth {
  EffectId effect;
  std::shared_ptr<const ICalculateMethod> method;
};

// An effect at work in the running game: a routine, a friend or a sword changes a number, the more the
// higher its level. Its owner sets the value at each recalculation; the summary it is bound to adds it up.
struct ILevelEffect {
  virtual ~ILevelEffect() = default;

  virtual const EffectId& Effect() const = 0;
  virtual double Value() const = 0;
  virtual void Calculate(const Main& main, int64_t level, double factor) = 0;
  virtual void Reset() = 0;
  virtual void BindEffect(LevelEffectSummary& summary) = 0;
  virtual void UnbindEffect(LevelEffectSummary& summary) = 0;

  virtual std::string LabelToString(const Main& main) const = 0;
  virtual std::string Detail(const Main& main, int64_t level, double factor) const = 0;
  virtual std::string NextDetail(const Main& main, int64_t currentLevel, int64_t nextLevel,
                                 double factor) const = 0;
  virtual std::string Keyword(const Main& main) const = 0;
  virtual bool ToShowInList(const Main& main) const = 0;
  virtual void Highlight(Highlights&, bool /*positive*/) const {}
};

// Whoever owns level effects. Registered once with the summary of its group; from then on the
// recalculation, once a second and whenever asked, keeps its numbers right.
struct ILevelEffectClient {
  virtual ~ILevelEffectClient() = default;
  virtual void AddEffectsToContainer(LevelEffectSummary& summary) = 0;
  virtual void RemoveEffectsFromContainer(LevelEffectSummary& summary) = 0;
  virtual void ResetEffects() = 0;
  virtual void CalculateEffects() = 0;
};
