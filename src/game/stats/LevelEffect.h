#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "game/stats/EffectKind.h"

struct ICalculateMethod;
struct Main;
class EffectSum;
class Highlights;
class LevelEffectSummary;
template <class T>
class ConditionalList;

// What content says about one of its effects: which number, and how it grows with the level of its owner.
// Made once, when the content is read.
struct EffectGrowth {
  EffectId effect;
  std::shared_ptr<const ICalculateMethod> method;
  // Some effects only work now and then, or with a strength that comes from elsewhere.
  std::function<bool(const Main&)> condition;
  std::function<double(const Main&)> factor;
};

// An effect at work in the running game: a routine, a friend or a sword changes a number, the more the
// higher its level. Its owner calculates it at each recalculation, and its value goes straight into the sums
// that it is bound to.
class LevelEffect {
 public:
  explicit LevelEffect(EffectGrowth growth);
  LevelEffect(LevelEffect&&) noexcept = default;
  LevelEffect& operator=(LevelEffect&&) noexcept = default;

  // Granted to somebody's list by another: by a friend while he is in the party, by a scenario once it has
  // been cleared. The texts say by whom.
  static LevelEffect AddedByAlly(AllyId ally, std::shared_ptr<const ICalculateMethod> levelMethod,
                                 EffectGrowth growth);
  static LevelEffect AddedByVarnel(VarnelId varnel, EffectGrowth growth);
  // Tells in the giver's list what it gives to a resource; it has no effect of its own.
  static LevelEffect AddResourceEffectFake(ResourceId resource, const std::vector<EffectGrowth>& effects);

  const EffectId& Effect() const { return _growth.effect; }
  double Value() const { return _value; }  // as last calculated; 0 after a reset

  void Calculate(const Main& main, int64_t level, double factor);
  void Reset() { _value = 0; }  // for a recalculation, which clears the sums too
  void BindEffect(LevelEffectSummary& summary);
  void UnbindEffect(LevelEffectSummary& summary);

  // What it would be at a level, whether it works now or not.
  double ValueAt(const Main& main, int64_t level, double factor) const;

  std::string LabelToString() const;
  std::string ValueToString(const Main& main, double factor) const;
  std::string Detail(const Main& main, int64_t level, double factor) const;
  std::string NextDetail(const Main& main, int64_t currentLevel, int64_t nextLevel, double factor) const;
  std::string GetValue(const Main& main, int64_t level, double factor) const;
  std::string Keyword() const;
  bool ToShowInList(const Main& main) const;
  void Highlight(Highlights& highlights, bool positive) const;

 private:
  struct Gift {
    ResourceId resource;
    std::vector<EffectKind> kinds;
  };

  void Set(double value);
  std::string GiftText() const;
  bool Works(const Main& main) const { return !_growth.condition || _growth.condition(main); }

  EffectGrowth _growth;
  double _value = 0;
  std::vector<EffectSum*> _sums;
  std::optional<AnyId> _giver;
  std::shared_ptr<const Gift> _gift;
};

// What every owner does with its list.
void Calculate(std::span<LevelEffect> effects, const Main& main, int64_t level, double factor);
void Reset(std::span<LevelEffect> effects);
void BindEffect(std::span<LevelEffect> effects, LevelEffectSummary& summary);
void UnbindEffect(std::span<LevelEffect> effects, LevelEffectSummary& summary);
// The shown effects one after the other; a hint that there are more when some aren't shown yet.
std::string Detail(std::span<const LevelEffect> effects, const Main& main, int64_t level, double factor,
                   std::string_view separator);
std::string NextDetail(std::span<const LevelEffect> effects, const Main& main, int64_t currentLevel,
                       int64_t nextLevel, double factor);
// The same as Detail in the colour of bonuses, to be put behind a text.
std::string DetailAdditive(std::span<const LevelEffect> effects, const Main& main, int64_t level,
                           double factor, std::string_view separator);

// For lists whose effects wake up with the level of their owner. Only those that are awake are calculated
// and described.
void Calculate(ConditionalList<LevelEffect>& effects, const Main& main, int64_t level, double factor);
void Reset(ConditionalList<LevelEffect>& effects);
void BindEffect(ConditionalList<LevelEffect>& effects, LevelEffectSummary& summary);
void UnbindEffect(ConditionalList<LevelEffect>& effects, LevelEffectSummary& summary);
std::string Detail(const ConditionalList<LevelEffect>& effects, const Main& main, int64_t level,
                   double factor, std::string_view separator);
std::string NextDetail(const ConditionalList<LevelEffect>& effects, const Main& main, int64_t currentLevel,
                       int64_t nextLevel, double factor);

// Whoever owns level effects. Registered once with the summary of its group; from then on the
// recalculation, once a second and whenever asked, keeps its numbers right.
struct ILevelEffectClient {
  virtual ~ILevelEffectClient() = default;
  virtual void AddEffectsToContainer(LevelEffectSummary& summary) = 0;
  virtual void RemoveEffectsFromContainer(LevelEffectSummary& summary) = 0;
  virtual void ResetEffects() = 0;
  virtual void CalculateEffects() = 0;
};
