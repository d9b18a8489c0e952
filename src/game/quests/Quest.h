#pragma once

#include <string>

#include "kinds/generated/Ids.h"

struct Main;

// What a squad brings home when its quest is done: rubies, a chest, a key, or one of the hero's numbers made
// better. Two quests of one kind differ in how much.
class CompleteEffect {
 public:
  CompleteEffect() = default;  // of an empty place on the board
  CompleteEffect(const Main& main, QuestCompleteEffectId a_kind, double value);
  // The longer the quest, the more there is in it.
  static CompleteEffect CreateRandomly(Main& main, float interval);

  QuestCompleteEffectId kind;
  double Value = 0;
  double Multiplier = 1;  // how much harder it makes the quest, 1 to 10,
  int Rank = 1;           // and how good it is, 1 to 5; both as it was when the quest was hung up

  bool Valid() const;
  std::string Title() const;
  std::string Detail(const Main& main, double multiplier) const;
  void GetEffect(Main& main, double multiplier) const;

 private:
  void Randamize(Main& main, float interval);
  void SetInfo(const Main& main);
};

// An errand for those who stay at home: so long, something to gather on the way, and a reward at the end.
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
  std::string QuestSummary(const Main& main) const;  // all of it, a line each
};
