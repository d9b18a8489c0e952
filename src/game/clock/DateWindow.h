#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/DateTime.h"
#include "engine/Signal.h"
#include "game/conditions/Condition.h"

struct Save;

// What the calendar does to the game: a new month, a new day, things that exist only at Christmas.

// To be told at every start. In a new month the monthly rewards can be earned again, and a tenth of last
// month's points turns into rubies.
void StartMonth(Save& S, const DateTime& now);

// The date as a time source has told it, for what must not follow the device's own clock.
class CurrentDate {
 public:
  Signal<const DateTime&> DateAction;  // a new answer

  // Nothing, when the source didn't answer: the last date stays, but counts as doubtful.
  void Update(const std::optional<DateTime>& answer);

  bool Valid() const { return _isValid; }
  const DateTime& LastUpdatedTime() const { return _lastUpdatedTime; }
  DateTime TomorrowTime() const;  // the next midnight

 private:
  bool _isValid = false;
  DateTime _lastUpdatedTime;
};

// Tells when the day has moved on since the last time, be it in an earlier life. A date that goes back tells
// nothing.
class DateChangeEvent {
 public:
  // `IntDate` is the last day told of, as a save keeps it; 0 for none yet.
  explicit DateChangeEvent(int& IntDate) : _intDate(IntDate) {}

  Signal<int> DateAction;  // by how much the day's number has grown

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
  // With a doubtful date: never, else always, else by the last date there was.
  bool HideIfInvalid = false;
  bool ShowIfInvalid = false;

 private:
  const CurrentDate& _date;
};

// In some months (1 to 12) or at some hours (0 to 23) of the game's own clock.
using GameClock = std::function<DateTime(const Main&)>;
ConditionPtr DateTimeMonth_SetActive(GameClock now, std::vector<int> months);
ConditionPtr DateTimeHour_SetActive(GameClock now, std::vector<int> hours);
