#pragma once

#include <deque>
#include <string>

#include "kinds/ContainerId.h"

struct Main;

// A multiplier that quest rewards raise, for this life or for good. It starts at 1; above its threshold it
// grows with the square root.
class QuestMulEffect {
 public:
  QuestMulEffect(const Main& main, QuestCompleteEffectId a_kind, double& rawValue, double threshold,
                 int decimal_point)
      : kind(a_kind),
        _main(main),
        _rawValue(rawValue),
        _threshold(threshold),
        _decimal_point(decimal_point) {}

  const QuestCompleteEffectId kind;

  double Value() const { return DecayMethod(_rawValue); }
  void Add(double amount) { _rawValue += amount; }

  bool ToShowInList() const { return _rawValue > 1; }
  std::string ValueToString() const;
  // The change that a reward would bring: "+0.35%".
  std::string DeltaToString(double increase_amount, double factor) const;

 private:
  double DecayMethod(double value) const;

  const Main& _main;
  double& _rawValue;  // in the save
  const double _threshold;
  const int _decimal_point;
};

// All of them, registered as terms of the stats.
class QuestEffectContainer {
 public:
  explicit QuestEffectContainer(Main& main);

  // Null: this kind of reward is no multiplier.
  QuestMulEffect* operator[](QuestCompleteEffectId kind) const { return _container[kind]; }
  std::string GetSummary() const;  // a line each; empty while all are 1

 private:
  void Define(Main& main);
  void Register(Main& main);

  std::deque<QuestMulEffect> _effects;
  ContainerId<QuestMulEffect, QuestCompleteEffectId> _container;
};
