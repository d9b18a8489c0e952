#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/stats/ExactSum.h"
#include "game/stats/Stats.h"

struct LevelEffectData;

// Collects the lasting effects that rewards grant ("ten percent more from all work"), one object for each
// sort of reward. It is one named term in each stat that it changes. Permanent effects last through all
// lives.
struct IEffectDealingSummary {
  virtual ~IEffectDealingSummary() = default;
  virtual std::string ContentsName() const = 0;
  // Grants `value`, `times` times; a multiplier is given as its increase over 1. Ten calls and one call with
  // `times` = 10 give exactly the same sum.
  virtual void ApplyEffect(const EffectKind& effectKind, StatsType statsKind, bool permanent, double value,
                           double times = 1) = 0;
  // All that was granted: the sum (0 if nothing) or the factor (1 if nothing).
  virtual double GetValue(const EffectKind& effectKind, StatsType statsKind) const = 0;
  virtual std::string GetSummary(std::string_view separator) const = 0;
};

// Keeps its effects only in memory. After a load the features grant them again, by what the save says has
// been done.
class OnMemoryEffectDataDestination final : public IEffectDealingSummary {
 public:
  OnMemoryEffectDataDestination(Main& main, StatsSource source);

  std::string ContentsName() const override { return _source.name.ToString(_main); }
  void ApplyEffect(const EffectKind& effectKind, StatsType statsKind, bool permanent, double value,
                   double times = 1) override;
  double GetValue(const EffectKind& effectKind, StatsType statsKind) const override;
  std::string GetSummary(std::string_view separator) const override;

 private:
  struct Grant {
    explicit Grant(const EffectId& id) : effect(id) {}
    EffectId effect;
    ExactSum permanent, life;
    double value = 0;  // both together: the term of the stat
  };

  Main& _main;
  StatsSource _source;
  std::deque<Grant> _grants;  // in the order in which they were first given
  std::map<EffectId, Grant*> _places;
};

// Keeps its effects in the two save documents.
class SavedEffectDataDestination final : public IEffectDealingSummary {
 public:
  SavedEffectDataDestination(Main& main, StatsSource source);

  std::string ContentsName() const override { return _source.name.ToString(_main); }
  void ApplyEffect(const EffectKind& effectKind, StatsType statsKind, bool permanent, double value,
                   double times = 1) override;
  double GetValue(const EffectKind& effectKind, StatsType statsKind) const override;
  std::string GetSummary(std::string_view separator) const override;

 private:
  static double& Cell(LevelEffectData& data, const EffectKind& kind, StatsType type);
  void Refresh(const EffectId& effect);

  Main& _main;
  StatsSource _source;
  std::map<EffectId, double> _terms;  // the terms of the stats
};

// One destination for each sort of reward.
//
//   dealings.Calculate(main, (*main.effectDealings)[EffectDealingSummaryKind::upgradeAction], 1);
class EffectDealingSummaryContainer {
 public:
  explicit EffectDealingSummaryContainer(Main& main);

  IEffectDealingSummary& operator[](EffectDealingSummaryId group) const {
    return *_destinations[group.Order];
  }

 private:
  std::vector<std::unique_ptr<IEffectDealingSummary>> _destinations;
};
