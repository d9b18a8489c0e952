#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "game/Timing.h"

struct IPopUpInfo;
struct Main;

// The dark ritual: once an hour the player can reset experience, rank, habits and most routines, and gets
// talent for it, which multiplies experience at the sacred ritual.
class DarkRitual {
 public:
  static constexpr double TIME_CONDITION = 3600;  // seconds of play between two of them

  explicit DarkRitual(Main& main);

  // Features add here what they have to do at a ritual. The lists run in this order.
  TimingList beforeAscendActionList;  // nothing has been reset yet
  TimingList ascendActionList;        // the talent is set, experience and rank are reset
  TimingList afterAscendActionList;   // all habits are unassigned
  // Warnings for the confirmation window, for instance of unused will; empty texts are left out.
  std::vector<std::function<std::string()>> reminders;
  // What else is lost, with its amount; empty texts are left out.
  std::vector<std::function<std::string()>> losses;
  // The same for what doesn't come back: while there is any, the ritual always asks.
  std::vector<std::function<std::string()>> warnings;

  bool Available() const;
  double GetTalent() const;  // the talent after a ritual now
  // The same for the earliest possible ritual, or `later` seconds after that.
  double TalentSoonest(double later = 0) const;
  bool TalentFalls() const;  // the ritual is ready, and gives less than the hero has
  void DoShallowAscend();
  // Asks for a confirmation if this option is on, the first time, and while there are warnings.
  void DoShallowAscendWithWindow();

  static double GetTimeFactor(double time_sec);
  static double GetRankFactor(int64_t rank);

  // Texts for the page and the button.
  struct Prospect {
    std::string talentNow, talentAfter;  // as numbers
    std::string talentLater;             // what waiting would bring
    std::vector<std::string> gone, stays;
  };
  Prospect GetProspect() const;
  std::string Outlook() const;  // the same as one text
  std::string RemainingTimeToString() const;
  std::string FactorsText() const;  // of the talent, after their product
  std::string GetConfirmWindowMessage() const;
  std::shared_ptr<const IPopUpInfo> Info() const;

  // The mark on the ritual tab, for both rituals: shown when one becomes available, until the player looks.
  void ShowMark();
  void HideMark();

 private:
  void ApplyMark();
  std::string Reminders() const;

  Main& _main;
  bool _hasMark = false;
};
