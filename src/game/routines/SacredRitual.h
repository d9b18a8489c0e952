#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/dealings/Dealing.h"
#include "game/numbers/CalculateMethod.h"

struct Main;

// The sacred ritual: sets the rank by the experience of this life, multiplied by talent and other bonuses.
// Each new rank gives inspiration and a habit. The rank also falls if the multiplied experience has fallen.
class SacredRitual {
 public:
  explicit SacredRitual(Main& main);

  double ExpSum() const;  // the experience with all multipliers
  int64_t GetNextRank(double wholeValue) const;
  double GetRemainExp(double wholeValue, int64_t currentRank) const;
  double NextExp() const;

  bool CanJudge() const;  // it is unlocked and would raise the rank
  void JudgeRank();
  void Perform();  // by the player's hand: if it raises the rank, the screen shows the moment

  double WastedInspiration() const;  // what it would give above the limit now

  // Called with both ranks before the rank rises.
  std::vector<std::function<void(int64_t currentRank, int64_t nextRank)>> rankUpFuncs;

  // The values that the page shows.
  struct DisplayInformation {
    double TotalExp, CurrentExp, NextExp;
    int64_t CurrentRank, NextRank;
    std::string StatsBreakdown;
  };
  DisplayInformation GetDisplayInformation() const;
  std::string CompareRankToString() const;  // Rank 3 => 4
  std::string DueRank() const;              // the rank that it would give; empty if that is no higher
  std::string DueInspiration() const;       // the same, with the Ink that is lost if the life ends first

 private:
  const ICalculateMethod& NeedExp() const;
  void AutoExecute();
  void ApplyMark();
  double InspirationFor(int64_t currentRank, int64_t nextRank) const;
  void PayInspiration(int64_t currentRank, int64_t nextRank);

  Main& _main;
  mutable std::optional<ExponentialMethod> _needExp;  // made at the first use, and then constant
  DealingList _insEffect;
  bool _appliedMark = false;
};
