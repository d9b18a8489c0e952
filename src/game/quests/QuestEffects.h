#pragma once

#include <deque>
#include <string>

#include "kinds/ContainerId.h"

struct Main;

// One of the hero's numbers that quests make better, for this life or for good. It begins as a factor of 1
// and grows with every reward; past its threshold it grows ever more slowly.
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
  // What so much more would make of it: +0.35%.
  std::string DeltaToString(double increase_amount, double factor) const;

 private:
  double DecayMethod(double value) const;

  const Main& _main;
  double& _rawValue;  // lies in the save
  const double _threshold;
  const int _decimal_point;
};

// All of them, and their say in the hero's numbers.
class QuestEffectContainer {
 public:
  explicit QuestEffectContainer(Main& main);

  // Null: this reward is something else.
  QuestMulEffect* operator[](QuestCompleteEffectId kind) const { return _container[kind]; }
  std::string GetSummary() const;  // a line each; nothing as long as no quest has brought any

 private:
  void Define(Main& main);
  void Register(Main& main);

  std::deque<QuestMulEffect> _effects;
  ContainerId<QuestMulEffect, QuestCompleteEffectId> _container;
};
