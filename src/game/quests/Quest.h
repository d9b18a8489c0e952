#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// The reward of a quest: rubies, a chest, keys, or a lasting multiplier of one of the hero's stats. Its value
// is drawn with the quest.
class CompleteEffect {
 public:
  CompleteEffect() = default;  // of an empty slot on the board
  CompleteEffect(const Main& main, QuestCompleteEffectId a_kind, double value);
  // The value grows with the quest's length, in seconds.
  static CompleteEffect CreateRandomly(Main& main, float interval);

  QuestCompleteEffectId kind;
  double Value = 0;
  double Multiplier = 1;  // of the quest's difficulty, 1 to 10
  int Rank = 1;           // in stars, 1 to 5; both are fixed when the quest is drawn or loaded

  bool Valid() const;
  std::string Title() const;
  std::string Detail(const Main& main, double multiplier) const;
  void GetEffect(Main& main, double multiplier) const;

 private:
  void Randamize(Main& main, float interval);
  void SetInfo(const Main& main);
};

// A task for a squad: its length, an item that is found every minute, and a reward at the end.
struct Quest {
  QuestIntervalId interval;
  QuestProgressEffectId progressEffect;
  CompleteEffect completeEffect;

  static Quest CreateRandomly(Main& main);

  bool IsEmpty() const;
  float Interval() const;  // in seconds
  double Difficulty() const;
  double StaminaPerOneJudgement() const;
  void GetProgressEffect(Main& main) const;  // each minute

  std::string Name(const Main& main) const;
  std::string IntervalStr() const;
  std::string StaminaDetail(const Main& main) const;
  std::string ProgressDetail() const;
  std::string QuestSummary(const Main& main) const;  // all of the above, a line each
};
