#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Remembered.h"
#include "game/content/rows/EffectGrowth.h"
#include "kinds/EffectKind.h"

struct Main;
class EffectSum;
class Highlights;
class LevelEffectSummary;
template <class T>
class ConditionalList;

// An effect in the running game: a routine, an ally or equipment changes a stat, depending on its level. Its
// owner calls Calculate at each recalculation, which adds the value to the sums that the effect is bound to.
class LevelEffect {
 public:
  explicit LevelEffect(EffectGrowth growth);
  LevelEffect(LevelEffect&&) noexcept = default;
  LevelEffect& operator=(LevelEffect&&) noexcept = default;

  // Effects that are added to the list of another owner: by an ally while it is in the party, by a scenario
  // once it has been cleared. The texts name the giver.
  static LevelEffect AddedByAlly(AllyId ally, std::shared_ptr<const ICalculateMethod> levelMethod,
                                 EffectGrowth growth);
  static LevelEffect AddedByVarnel(VarnelId varnel, EffectGrowth growth);
  // A line in the giver's list that names the effects it adds to a resource. It changes nothing by itself.
  static LevelEffect AddResourceEffectFake(ResourceId resource, const std::vector<EffectGrowth>& effects);

  const EffectId& Effect() const { return _growth.effect; }
  double Value() const { return _value; }  // as last calculated; 0 after a reset

  void Calculate(const Main& main, int64_t level, double factor);
  void Reset() { _value = 0; }  // for a recalculation, which also clears the sums
  void BindEffect(LevelEffectSummary& summary);
  void UnbindEffect(LevelEffectSummary& summary);

  // The value at a level, whether the effect applies now or not.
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

  // Together, since they are read at each recalculation.
  double _value = 0;
  bool _isPlain;                              // its value depends on nothing but level and factor
  Remembered<double, int64_t, double> _kept;  // the value of a plain one, by level and factor
  EffectSum* _sum = nullptr;                  // most effects have only this one
  std::vector<EffectSum*> _moreSums;

  EffectGrowth _growth;
  std::optional<AnyId> _giver;
  std::shared_ptr<const Gift> _gift;
};

// The same functions for all effects of an owner.
void Calculate(std::span<LevelEffect> effects, const Main& main, int64_t level, double factor);
void Reset(std::span<LevelEffect> effects);
void BindEffect(std::span<LevelEffect> effects, LevelEffectSummary& summary);
void UnbindEffect(std::span<LevelEffect> effects, LevelEffectSummary& summary);
// The effects that may be shown, and a hint if there are others.
std::string Detail(std::span<const LevelEffect> effects, const Main& main, int64_t level, double factor,
                   std::string_view separator);
std::string NextDetail(std::span<const LevelEffect> effects, const Main& main, int64_t currentLevel,
                       int64_t nextLevel, double factor);
// `separator` and Detail in the colour of bonuses, to be appended to a text; empty without effects.
std::string DetailAdditive(std::span<const LevelEffect> effects, const Main& main, int64_t level,
                           double factor, std::string_view separator);

// For lists whose effects have conditions, such as a level of the owner. Only effects whose condition is met
// are calculated and described.
void Calculate(ConditionalList<LevelEffect>& effects, const Main& main, int64_t level, double factor);
void Reset(ConditionalList<LevelEffect>& effects);
void BindEffect(ConditionalList<LevelEffect>& effects, LevelEffectSummary& summary);
void UnbindEffect(ConditionalList<LevelEffect>& effects, LevelEffectSummary& summary);
std::string Detail(const ConditionalList<LevelEffect>& effects, const Main& main, int64_t level,
                   double factor, std::string_view separator);
std::string NextDetail(const ConditionalList<LevelEffect>& effects, const Main& main, int64_t currentLevel,
                       int64_t nextLevel, double factor);

// An owner of level effects. It is added once to LevelEffectCalculator, which then calls these functions at
// each recalculation.
struct ILevelEffectClient {
  virtual ~ILevelEffectClient() = default;
  virtual void AddEffectsToContainer(LevelEffectSummary& summary) = 0;
  virtual void RemoveEffectsFromContainer(LevelEffectSummary& summary) = 0;
  virtual void ResetEffects() = 0;
  virtual void CalculateEffects() = 0;
};
