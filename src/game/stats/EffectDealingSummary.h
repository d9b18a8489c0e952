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

// Where rewards write down the lasting effects they grant ("ten percent more from every loop"). Each
// destination stands as one named term in every number it has ever changed. Permanent grants outlast this
// life.
struct IEffectDealingSummary {
  virtual ~IEffectDealingSummary() = default;
  virtual std::string ContentsName() const = 0;
  // Grants `value` as many times as told; a multiplier is granted as its increase over 1. What was granted
  // ten times in play and what is granted once, ten times, after a load make exactly the same number.
  virtual void ApplyEffect(const EffectKind& effectKind, StatsType statsKind, bool permanent, double value,
                           double times = 1) = 0;
  // All it has granted: 0 or the sum; 1 or the factor.
  virtual double GetValue(const EffectKind& effectKind, StatsType statsKind) const = 0;
  virtual std::string GetSummary(std::string_view separator) const = 0;
};

// Forgets everything when the running game ends: the features that own such effects know from the save what
// has been done, and grant it again at the next start.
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
    double value = 0;  // both together, as it stands in the number's breakdown
  };

  Main& _main;
  StatsSource _source;
  std::deque<Grant> _grants;  // in the order in which they were first given
  std::map<EffectId, Grant*> _places;
};

// Keeps its grants in the two documents.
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
  std::map<EffectId, double> _terms;  // as they stand in the numbers' breakdowns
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
