#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "game/Timing.h"

struct IPopUpInfo;
struct Main;

// A circle with a drain in it. Once an hour the hero may kneel there and pour out what he has learned: the
// count starts anew, but with more talent, and the way back takes a small part of the time.
class DarkRitual {
 public:
  static constexpr double TIME_CONDITION = 3600;  // seconds of play between two of them

  explicit DarkRitual(Main& main);

  // Who keeps something that is poured out, or has something to finish before or to begin anew after, joins
  // one of these lists when the game is made. They run in this order, each from its first to its last entry.
  TimingList beforeAscendActionList;  // everything is still as it was
  TimingList ascendActionList;        // the talent is settled, experience and rank are gone
  TimingList afterAscendActionList;   // all habits are free
  // What would be wasted: one more line of the question, or none.
  std::vector<std::function<std::string()>> reminders;
  // What else is poured out, with its amount; or nothing.
  std::vector<std::function<std::string()>> losses;

  bool Available() const;
  double GetTalent() const;  // that the hero would have from now on
  // The same as soon as he may kneel, or so many seconds later.
  double TalentSoonest(double later = 0) const;
  void DoShallowAscend();
  // Asks before, and tells afterwards, if the player wishes so. The first time it always does.
  void DoShallowAscendWithWindow();

  static double GetTimeFactor(double time_sec);
  static double GetRankFactor(int64_t rank);

  // What its page and its button say.
  struct Prospect {
    std::string goneLabel, gone, staysLabel, stays, talentByWaiting;
  };
  Prospect GetProspect() const;
  std::string Outlook() const;  // the same as one text
  std::string RemainingTimeToString() const;
  std::string FactorsText() const;
  std::string TalentText() const;
  std::string GetConfirmWindowMessage() const;
  std::shared_ptr<const IPopUpInfo> Info() const;

  // The ritual tab has a mark when one of the two rituals is worth a visit, until somebody looks.
  bool HasMark() const { return _hasMark; }
  void ShowMark();
  void HideMark();

 private:
  void ApplyMark();
  std::string Reminders() const;

  Main& _main;
  bool _hasMark = false;
};
