#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>

#include "game/stats/ExactSum.h"
#include "game/stats/Stats.h"

// All bonuses of one source to one number, added up.
class EffectSum {
 public:
  EffectSum(StatsType type, bool works) : _neutral(Neutral(type)) { Clear(works); }

  double Value() const { return _works ? _sum.Value() : 0; }
  // What stands in the number's breakdown: the sum, or the factor 1 + sum.
  const double& Term() const { return _term; }

  void Add(double value) {
    _sum.Add(value);
    _term = _neutral + Value();
  }
  // Without `works` the sum counts for nothing.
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

// The effects of one group of content, summed up number by number: of all friends, of all titles, of each
// family of routines.
class LevelEffectSummary {
 public:
  using Validity = std::function<bool(const Main&)>;
  using ValueFormat = std::function<std::string(const Main&, double)>;

  // While `isValid` answers false, the whole group has no effect.
  LevelEffectSummary(Main& main, StatsSource source, Validity isValid = {});
  LevelEffectSummary(const LevelEffectSummary&) = delete;

  std::string Name() const { return _source.name.ToString(_main); }
  // The group's share of a number: 0, or its increase over 1.
  double Value(const EffectId& effect) const;
  // What the group does for the hero, a line for each number.
  std::string Detail() const;
  // Writes one of its values in another way.
  void OverrideValueFormat(const EffectId& effect, ValueFormat format);

  // Where an effect puts its value. The place stays good as long as the summary.
  EffectSum& GetElement(const EffectId& effect);
  // A recalculation begins: all sums start anew.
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
  Validity _isValid;
  bool _works = true;
  std::deque<EffectSum> _sums;  // in one row for the recalculation
  std::map<EffectId, Place, InOrderOfNumbers> _places;
};
