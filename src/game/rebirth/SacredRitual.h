#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/dealings/Dealing.h"
#include "game/numbers/CalculateMethod.h"

struct Main;

// The Church counts how much the hero has lived, and gives him a number: his rank. Each new rank comes with a
// drop of ink and room for one more habit. When the count falls, the rank falls with it.
class SacredRitual {
 public:
  explicit SacredRitual(Main& main);

  double ExpSum() const;  // the count, bonuses included
  int64_t GetNextRank(double wholeValue) const;
  double GetRemainExp(double wholeValue, int64_t currentRank) const;
  double NextExp() const;

  bool CanJudge() const;  // the Church is known, and would give a higher rank
  void JudgeRank();

  // Called with both ranks whenever it rises, before it does.
  std::vector<std::function<void(int64_t currentRank, int64_t nextRank)>> rankUpFuncs;

  // What its page shows.
  struct DisplayInformation {
    double TotalExp, CurrentExp, NextExp;
    int64_t CurrentRank, NextRank;
    std::string StatsBreakdown;
  };
  DisplayInformation GetDisplayInformation() const;
  std::string CompareRankToString() const;  // Rank 3 => 4

 private:
  const ICalculateMethod& NeedExp() const;
  void AutoExecute();
  void ApplyMark();
  void PayInspiration(int64_t currentRank, int64_t nextRank);

  Main& _main;
  mutable std::optional<ExponentialMethod> _needExp;  // stands from the first count of a running game on
  DealingList _insEffect;
  bool _appliedMark = false;
};
