/*
 * Derives events and conditions from dates. CurrentDate stores each answer and then signals it,
 * DateChangeEvent compares such a date with the last day in the save, and StartMonth does likewise
 * with month and year. The conditions evaluate their date anew at each question.
 */
#include "game/clock/Calendar.h"

#include <algorithm>

#include "game/save/Save.h"
#include "kinds/generated/PermanentResourceKind.h"

void StartMonth(Save& S, const DateTime& now) {
  const DateTime::Fields today = now.GetFields();
  // The year counts too, so the same month a year later is a new one.
  if (S.lastMonth == today.month && S.lastYear == today.year) return;
  S.lastMonth = today.month;
  S.lastYear = today.year;

  std::ranges::fill(S.paidMonthlyReward, false);
  double& monthlyPoint = S.value_PermanentResource_act[PermanentResourceKind::monthlyPoint];
  // `monthlyPoint` refers to the save itself, so it must be exchanged before it is cleared: 250
  // points give 25.
  S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency] += monthlyPoint / 10;
  monthlyPoint = 0;
}

void CurrentDate::Update(const std::optional<DateTime>& answer) {
  _isValid = answer.has_value();
  if (!answer) return;
  _lastUpdatedTime = *answer;
  DateAction.Emit(_lastUpdatedTime);
}

DateTime CurrentDate::TomorrowTime() const {
  constexpr int64_t TicksPerDay = 24 * 3600 * DateTime::TicksPerSecond;
  // The division drops the time of day. From 18:00 on 15 March this gives 0:00 on 16 March, and
  // from midnight exactly, the midnight after.
  return DateTime((_lastUpdatedTime.Ticks() / TicksPerDay + 1) * TicksPerDay, _lastUpdatedTime.GetKind());
}

void DateChangeEvent::Update(const CurrentDate& date) {
  if (!date.Valid()) return;
  const int today = ToInt(date.LastUpdatedTime());
  // With nothing stored, today counts as the day before, so the first update only records it.
  const int before = _intDate == 0 ? today : _intDate;
  // Never moves back, so a date that returns after a step back isn't signalled twice.
  _intDate = std::max(before, today);
  // Not a count of days: from 20240331 to 20240401 it is 70.
  if (today > before) DateAction.Emit(today - before);
}

int DateChangeEvent::ToInt(const DateTime& date) {
  const DateTime::Fields day = date.GetFields();
  return day.year * 10'000 + day.month * 100 + day.day;
}

bool Date_SetActive::IsMet(const Main&) const {
  if (!_date.Valid() && (HideIfInvalid || ShowIfInvalid)) return !HideIfInvalid;
  return startDate <= _date.LastUpdatedTime() && _date.LastUpdatedTime() <= endDate;
}

ConditionPtr DateTimeMonth_SetActive(GameClock now, std::vector<int> months) {
  return std::make_shared<DelegateCondition>(
      [now = std::move(now), months = std::move(months)](const Main& main) {
        return std::ranges::count(months, now(main).GetFields().month) > 0;
      });
}

ConditionPtr DateTimeHour_SetActive(GameClock now, std::vector<int> hours) {
  return std::make_shared<DelegateCondition>(
      [now = std::move(now), hours = std::move(hours)](const Main& main) {
        return std::ranges::count(hours, now(main).GetFields().hour) > 0;
      });
}
