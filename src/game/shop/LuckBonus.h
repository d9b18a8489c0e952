#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/clock/Calendar.h"
#include "game/dealings/Dealing.h"

struct Main;

// Bonuses for luck, and the monthly rewards. Luck multiplies research drops. The number of allies with the
// highest luck level multiplies the dark ritual, and certain numbers are rewarded once. Each day of play
// gives points, which are rewarded anew each month.
class LuckBonusCtrl {
 public:
  explicit LuckBonusCtrl(Main& main);

  int LuckMaxNum() const { return _luckMaxNum; }

  static double LuckEffectMethod(double luckNum);
  // The factor on research drops.
  double LuckMulFactor() const;
  // +25 (+29%)
  static std::string SummaryText(const Main& main, double luckNum);

  struct Reward {
    double need;  // number of allies, or points
    DealingList rewards;
  };
  // The save stores by index which rewards were paid: add new ones at the end.
  const std::vector<Reward> luckBonuses, monthlyRewards;

 private:
  struct Candidate {
    const int64_t& luckLevel;  // in the save
    int64_t maxLuckLevel;
  };

  int CountLuckiest();
  void Update();
  void Pay(const DealingList& rewards);

  Main& _main;
  std::vector<Candidate> _candidates;  // the allies that count
  int _luckMaxNum = 0;
  std::vector<int64_t> _counted;  // the luck levels of all allies at that count
  CurrentDate _today;
  DateChangeEvent _newDay;
};
