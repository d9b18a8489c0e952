#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/DateTime.h"
#include "engine/Signal.h"
#include "game/conditions/Condition.h"

struct Save;

// What depends on the date: monthly rewards, the signal for a new day, and conditions for content that is
// available only on some days, in some months or at some hours.

// Called every second. In a new month the monthly rewards can be earned again, and the points of the last
// month are exchanged for rubies, ten for one.
void StartMonth(Save& S, const DateTime& now);

// The date according to a time server, since players can change the device's clock.
class CurrentDate {
 public:
  Signal<const DateTime&> DateAction;  // a new answer

  // nullopt if no server has answered: the last date stays, but Valid() is false.
  void Update(const std::optional<DateTime>& answer);

  bool Valid() const { return _isValid; }
  const DateTime& LastUpdatedTime() const { return _lastUpdatedTime; }
  DateTime TomorrowTime() const;  // the next midnight

 private:
  bool _isValid = false;
  DateTime _lastUpdatedTime;
};

// Emits a signal when a new day has begun since the last update, which may have been in an earlier life.
// Dates before the last one are ignored.
class DateChangeEvent {
 public:
  // `IntDate` is the field of the save that holds the last day, as ToInt returns it; 0: none yet.
  explicit DateChangeEvent(int& IntDate) : _intDate(IntDate) {}

  Signal<int> DateAction;  // the difference of the ToInt values

  void Update(const CurrentDate& date);
  // 20240315
  static int ToInt(const DateTime& date);

 private:
  int& _intDate;
};

// Between two moments, both included.
struct Date_SetActive : ICondition {
  Date_SetActive(const CurrentDate& date, const DateTime& a_startDate, const DateTime& a_endDate)
      : startDate(a_startDate), endDate(a_endDate), _date(date) {}
  bool IsMet(const Main& main) const override;

  DateTime startDate, endDate;
  // What counts while `date` isn't valid: HideIfInvalid before ShowIfInvalid, and else the last date.
  bool HideIfInvalid = false;
  bool ShowIfInvalid = false;

 private:
  const CurrentDate& _date;
};

// True in these months (1 to 12) or at these hours (0 to 23) of the game's clock.
using GameClock = std::function<DateTime(const Main&)>;
ConditionPtr DateTimeMonth_SetActive(GameClock now, std::vector<int> months);
ConditionPtr DateTimeHour_SetActive(GameClock now, std::vector<int> hours);
