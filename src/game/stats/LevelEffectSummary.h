#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "game/stats/ExactSum.h"
#include "game/stats/Stats.h"

// The sum of the effects that one group has on one stat.
class EffectSum {
 public:
  EffectSum(StatsType type, bool works) : _neutral(Neutral(type)) { Clear(works); }

  double Value() const { return _works ? _sum.Value() : 0; }
  // The group's term of the stat: the sum, or the factor 1 + sum.
  const double& Term() const { return _term; }

  void Add(double value) {
    _sum.Add(value);
    _term = _neutral + Value();
  }
  // With `works` = false the group has no effect.
  void Clear(bool works) {
    _sum = {};
    _works = works;
    _term = _neutral;
  }

 private:
  ExactSum _sum;
  double _term;
  double _neutral;
  bool _works;
};

// The effects of a group of content, added up for each stat: of all allies, of all titles, of each family of
// routines.
class LevelEffectSummary {
 public:
  using ValueFormat = std::function<std::string(const Main&, double)>;

  // While a hard mode has this restriction, the whole group has no effect.
  LevelEffectSummary(Main& main, StatsSource source, std::optional<HardmodeRestrictionId> restriction = {});
  LevelEffectSummary(const LevelEffectSummary&) = delete;

  std::string Name() const { return _source.name.ToString(_main); }
  // The sum of the effects; for a factor the increase over 1.
  double Value(const EffectId& effect) const;
  // The restriction that switches the group off now, for tooltips; or empty.
  std::string Notice() const;
  // A line for each stat that the group changes, or the notice.
  std::string Detail() const;
  // Changes how Detail writes the value of a stat.
  void OverrideValueFormat(const EffectId& effect, ValueFormat format);

  // The sum that an effect adds to. The reference is valid as long as this object.
  EffectSum& GetElement(const EffectId& effect);
  // Resets all sums for a recalculation.
  void Clear();

 private:
  struct Place {
    EffectSum* sum = nullptr;
    ValueFormat valueFormat;
  };
  struct InOrderOfNumbers {
    bool operator()(const EffectId& a, const EffectId& b) const;
  };

  Main& _main;
  StatsSource _source;
  std::optional<HardmodeRestrictionId> _restriction;
  bool _works = true;
  std::deque<EffectSum> _sums;  // in one row for the recalculation
  std::map<EffectId, Place, InOrderOfNumbers> _places;
};
