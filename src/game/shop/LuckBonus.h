#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/clock/DateWindow.h"
#include "game/dealings/Dealing.h"

struct Main;

// Luck makes research drops larger. Friends who are as lucky as they can ever be count for more than that:
// the more there are at once, the better the dark ritual works, and the first so many of them are rewarded.
// Each day of play brings points, and those gathered within a month are rewarded too, anew each month.
class LuckBonusCtrl {
 public:
  explicit LuckBonusCtrl(Main& main);

  int LuckMaxNum() const { return _luckMaxNum; }

  static double LuckEffectMethod(double luckNum);
  // What research drops are multiplied by.
  double LuckMulFactor() const;
  // +25 (+29%)
  static std::string SummaryText(const Main& main, double luckNum);

  struct Reward {
    double need;  // friends, or points
    DealingList rewards;
  };
  // The places in the lists are those of the save's marks: new rewards go to the end.
  const std::vector<Reward> luckBonuses, monthlyRewards;

 private:
  struct Candidate {
    const int64_t& luckLevel;  // in the save
    int64_t maxLuckLevel;
  };

  int CountLuckiest() const;
  void Update();
  void Pay(const DealingList& rewards);

  Main& _main;
  std::vector<Candidate> _candidates;  // who count
  int _luckMaxNum = 0;
  CurrentDate _today;
  DateChangeEvent _newDay;
};
