/*
 * Feeds chosen dates into the change of month, the report of a new day and the conditions that
 * depend on time, so no test has to wait for the clock. CurrentDate holds the last answer, and the
 * event and Date_SetActive read it, so it must be updated before they are asked. An empty answer
 * stands for an unknown time.
 */
#include "game/clock/Calendar.h"

#include <gtest/gtest.h>

#include "kinds/generated/PermanentResourceKind.h"
#include "support/Game.h"

namespace {

TEST(Calendar, ANewMonthPaysTheMonthlyPointsOfTheLastOne) {
  Save S;
  double& points = S.value_PermanentResource_act[PermanentResourceKind::monthlyPoint];
  const double& rubies = S.value_PermanentResource_act[PermanentResourceKind::premiumCurrency];
  // Sets the current month before there are points, so that nothing is paid yet.
  StartMonth(S, DateTime(2024, 3, 15));

  points = 25;
  S.paidMonthlyReward[4] = true;
  StartMonth(S, DateTime(2024, 3, 31, 23, 59, 59));
  EXPECT_EQ(points, 25);
  EXPECT_TRUE(S.paidMonthlyReward[4]);

  // The month is March again, so the year has to be compared too. The 25 points become 2.5 rubies.
  StartMonth(S, DateTime(2025, 3, 1));  // a whole year away
  EXPECT_EQ(points, 0);
  EXPECT_EQ(rubies, 2.5);
  EXPECT_FALSE(S.paidMonthlyReward[4]);
}

TEST(Calendar, EachNewDayIsReportedOnceAndNeverAnEarlierOne) {
  int lastDay = 0;
  std::vector<int> told;
  CurrentDate date;
  DateChangeEvent event(lastDay);
  event.DateAction.ConnectForever([&](int difference) { told.push_back(difference); });
  const auto update = [&](const std::optional<DateTime>& answer) {
    date.Update(answer);
    event.Update(date);
  };

  update(std::nullopt);
  EXPECT_EQ(lastDay, 0);
  update(DateTime(2023, 12, 31, 22));
  EXPECT_EQ(date.TomorrowTime(), DateTime(2024, 1, 1));
  EXPECT_TRUE(told.empty());
  update(DateTime(2024, 1, 1));
  update(DateTime(2024, 1, 1, 5));
  update(DateTime(2023, 6, 1));
  // The difference is between dates written as numbers, not in days: 20240101 - 20231231 = 8870.
  // The first known date is stored silently, and the same day or an earlier one reports nothing.
  EXPECT_EQ(told, std::vector{8870});
  EXPECT_EQ(lastDay, 20240101);
}

TEST(Calendar, DateConditionsHoldWithinTheirPeriod) {
  Game game;
  const DateTime christmas(2024, 12, 24, 18);
  CurrentDate date;
  Date_SetActive moment(date, christmas, christmas);
  date.Update(christmas);
  EXPECT_TRUE(moment.IsMet(*game));
  date.Update(christmas.AddSeconds(1));
  EXPECT_FALSE(moment.IsMet(*game));

  date.Update(std::nullopt);
  EXPECT_FALSE(moment.IsMet(*game));
  moment.ShowIfInvalid = true;
  EXPECT_TRUE(moment.IsMet(*game));
  // With both flags set, hiding wins.
  moment.HideIfInvalid = true;
  EXPECT_FALSE(moment.IsMet(*game));

  const GameClock now = [&](const Main&) { return christmas; };
  EXPECT_TRUE(DateTimeMonth_SetActive(now, {1, 12})->IsMet(*game));
  EXPECT_FALSE(DateTimeMonth_SetActive(now, {11})->IsMet(*game));
  EXPECT_TRUE(DateTimeHour_SetActive(now, {18})->IsMet(*game));
  EXPECT_FALSE(DateTimeHour_SetActive(now, {6})->IsMet(*game));
}

}  // namespace
