/*
 * Checks the curves that give a value or price for a level, their sums, and how many levels a
 * stock can buy. Expected numbers are either worked out by hand or summed level by level, and the
 * Big variants are compared with the ordinary ones. Value gives one level, Value_Sum and
 * Value_Range add up levels, and HowMuchIncreaseLevel goes the other way, from an amount to a
 * number of levels. Combined curves then join two shapes at a threshold.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "game/numbers/CalculateMethod.h"

namespace {

// The answer when the stock has no limit that an int64_t could express.
constexpr int64_t AllLevels = std::numeric_limits<int64_t>::max();

template <class... Arguments>
auto Line(Arguments... arguments) {
  return std::make_shared<LinearMethod>(arguments...);
}

// Level 0 has the value 5, and level n from 1 on has 1 + 2n, each times the factor. Level 3
// therefore gives 7, and levels 1 to 3 add up to 3 + 5 + 7 = 15.
TEST(GrowthCurves, LinearValuesAndSums) {
  const LinearMethod curve(5, 1, 2);
  EXPECT_EQ(curve.Value(0, 2), 10);
  EXPECT_EQ(curve.Value(3, 1), 7);
  EXPECT_EQ(curve.Value_Sum(3, 1), 15);
  // The upper level is excluded: levels 2 and 3 give 5 + 7 = 12.
  EXPECT_EQ(curve.Value_Range(2, 4, 1), 12);
  EXPECT_EQ(curve.Value_Range(1, 4, 1), 10);  // without the costs of the first level
  EXPECT_EQ(curve.Inverse(7, 1), 3);
}

TEST(GrowthCurves, ExponentialValuesAndSums) {
  // Level n from 1 on has 2 * 3^n, so level 2 gives 18 and levels 1 and 2 add up to 6 + 18 = 24.
  const ExponentialMethod curve(0, 2, 3);
  EXPECT_EQ(curve.Value(2, 1), 18);
  EXPECT_EQ(curve.Value_Sum(2, 1), 24);
  EXPECT_DOUBLE_EQ(curve.Inverse(18, 1), 2);
  EXPECT_THROW(ExponentialMethod(0, 0, 2), std::invalid_argument);
  EXPECT_THROW(ExponentialMethod(0, 1, -1), std::invalid_argument);
}

// Compares with the sum of the single levels' prices.
template <class Curve>
void ExpectExactPurchases(const Curve& curve, int64_t start, double factor) {
  // A purchase from level 0 also pays A0. With A0 = 3, a base of 10 and a step of 2.5, the first
  // level costs 3 + 12.5 = 15.5.
  double price = start < 1 ? 0 : curve.A0 * factor;
  for (int64_t levels = 1; levels <= 40; ++levels) {
    price += curve.Value(start + levels, factor);
    EXPECT_EQ(curve.HowMuchIncreaseLevel(start, price, factor), levels) << start << " x" << factor;
    // The sum built above carries rounding errors, so an amount that is exact must buy the level
    // in spite of them. A billionth less must not, which keeps the tolerance small.
    EXPECT_EQ(curve.HowMuchIncreaseLevel(start, price * (1 - 1e-9), factor), levels - 1) << start;
  }
}

TEST(GrowthCurves, AnExactAmountBuysTheLevel) {
  for (int64_t start : {0, 1, 10, 300}) {
    // 0.1 and 0.93 have no exact binary form, so they bring in the rounding errors that could cost
    // the player a level.
    for (double factor : {1., 0.1, 0.93}) {
      ExpectExactPurchases(LinearMethod(0, 1, 0), start, factor);
      ExpectExactPurchases(LinearMethod(3, 10, 2.5), start, factor);
      ExpectExactPurchases(ExponentialMethod(0, 2, 3), start, factor);
      ExpectExactPurchases(ExponentialMethod(7, 100, 1.01), start, factor);
      // A base below one makes prices fall from level to level.
      ExpectExactPurchases(ExponentialMethod(0, 50, 0.9), start, factor);
    }
  }
  EXPECT_EQ(LinearMethod(0, 1, 0).HowMuchIncreaseLevel(10, 3.5, 1), 3);
}

TEST(GrowthCurves, BigCurvesBuyAsManyLevelsAsOrdinaryOnes) {
  for (int64_t start : {0, 1, 50}) {
    for (double stock = 0.5; stock < 1e9; stock *= 1.7) {
      EXPECT_EQ(BigLinearMethod(3, 10, 2.5).HowMuchIncreaseLevel(start, stock, 0.7),
                LinearMethod(3, 10, 2.5).HowMuchIncreaseLevel(start, stock, 0.7));
      EXPECT_EQ(BigExponentialMethod(3, 10, 1.2).HowMuchIncreaseLevel(start, stock, 0.7),
                ExponentialMethod(3, 10, 1.2).HowMuchIncreaseLevel(start, stock, 0.7));
    }
  }
}

TEST(GrowthCurves, BigCurvesExceedTheRangeOfADouble) {
  const BigExponentialMethod curve(0, 2, 10);
  const BigNumber value = curve.Value(5000, 1);
  // 2 * 10^5000 has a head of 2 and a digit of 5000, far beyond the largest double of about
  // 1.8e308.
  EXPECT_NEAR(value.head, 2, 1e-9);
  EXPECT_EQ(value.digit, 5000);
  EXPECT_NEAR(curve.Inverse(value, 1), 5000, 1e-3);
  EXPECT_EQ(curve.HowMuchIncreaseLevel(4999, value, 1), 1);
  EXPECT_EQ(curve.HowMuchIncreaseLevel(4998, value, 1), 1);  // 1.1 times that would buy two
  EXPECT_EQ(curve.HowMuchIncreaseLevel(5000, value, 1), 0);
  // Level 4999 costs a tenth of level 5000, so the two cost 0.2 + 2 = 2.2 times 10^5000.
  EXPECT_NEAR(curve.Value_Range(4999, 5001, 1).head, 2.2, 1e-9);
}

TEST(GrowthCurves, AffordableLevelsAreLimitedAtExtremes) {
  EXPECT_EQ(LinearMethod(5, 1, 2).HowMuchIncreaseLevel(3, 0, 1), 0);
  EXPECT_EQ(LinearMethod(5, 1, 2).HowMuchIncreaseLevel(3, -10, 1), 0);
  // The number of levels grows with the root of the stock, here to about 1e150, which has to be
  // limited before it is converted to an integer.
  EXPECT_EQ(LinearMethod(0, 1, 2).HowMuchIncreaseLevel(3, 1e300, 1), AllLevels);
  EXPECT_EQ(LinearMethod(0, 1, 2).HowMuchIncreaseLevel(3, 1, 0), AllLevels);  // free
  EXPECT_EQ(ExponentialMethod(0, 1, 2).HowMuchIncreaseLevel(3, std::nan(""), 1), 0);
  // The price exceeds the range of a double, so it can't be paid.
  EXPECT_EQ(ExponentialMethod(0, 1, 2).HowMuchIncreaseLevel(2000, 1e300, 1), 0);
  // Falling prices whose infinite sum is below the stock.
  EXPECT_EQ(ExponentialMethod(0, 1, 0.5).HowMuchIncreaseLevel(0, 2, 1), AllLevels);
  // The base is so close to one that even 10^1000000 buys about 2e21 levels, more than an int64_t
  // can hold.
  EXPECT_EQ(BigExponentialMethod(0, 1, 1 + 1e-15).HowMuchIncreaseLevel(0, {1, 1'000'000}, 1), AllLevels);
}

TEST(GrowthCurves, LogarithmAndPowerBeginAtLevelOne) {
  EXPECT_EQ(LogMethod(2, 10, 5).Value(0, 1), 0);
  // 2 * log10(100) + 5 is 9, times the factor 3.
  EXPECT_DOUBLE_EQ(LogMethod(2, 10, 5).Value(100, 3), 27);
  EXPECT_EQ(PowerMethod(2, 3, 5).Value(-1, 1), 0);
  // 2 * 2^3 + 5 is 21, times the factor 3.
  EXPECT_DOUBLE_EQ(PowerMethod(2, 3, 5).Value(2, 3), 63);
  // These curves have no sums, and asking for one is an error in the program rather than a price
  // of zero.
  EXPECT_THROW(PowerMethod(2, 3, 5).Value_Range(1, 2, 1), std::logic_error);
  EXPECT_THROW(LogMethod(2, 3, 5).HowMuchIncreaseLevel(1, 2, 1), std::logic_error);
}

TEST(GrowthCurves, CurvesChangeTheirShapeAtTheirThreshold) {
  const LinearToPower_CalculateMethod power(2, 2, 10);
  EXPECT_DOUBLE_EQ(power.Value(5, 3), 3);
  EXPECT_DOUBLE_EQ(power.Value(10, 1), 2);
  // At twice the threshold, the exponent 2 gives 2 * 2^2 = 8. Both shapes give 2 at the threshold
  // itself, so there is no jump.
  EXPECT_DOUBLE_EQ(power.Value(20, 1), 8);

  const LinearToLog_CalculateMethod log(4, 2, 100);
  EXPECT_DOUBLE_EQ(log.Value(50, 1), 2);
  EXPECT_DOUBLE_EQ(log.Value(100, 1), 4);
  // 4 * log2(1 + 300 / 100) is 8, times the factor 0.5. At 100 the same expression gives 4, which
  // joins the linear part.
  EXPECT_DOUBLE_EQ(log.Value(300, 0.5), 4);
}

TEST(GrowthCurves, ChangeMethodUsesOneCurveAfterTheOther) {
  const auto first = Line(0, 1, 0), second = Line(0, 10, 0);
  const ChangeMethod curve(first, second, 10);
  EXPECT_EQ(curve.Value(10, 1), 1);
  EXPECT_EQ(curve.Value(11, 1), 10);
  EXPECT_EQ(curve.Value_Range(5, 10, 1), 5);
  EXPECT_EQ(curve.Value_Range(5, 11, 1), 6);
  // The threshold belongs to the first curve: levels 5 to 10 cost 1 each and levels 11 to 14 cost
  // 10 each, so 6 + 40 = 46.
  EXPECT_EQ(curve.Value_Range(5, 15, 1), 46);
  EXPECT_EQ(curve.Value_Range(12, 15, 1), 30);
}

TEST(GrowthCurves, ChangeAdditiveMethodStartsAnewAboveItsThreshold) {
  int64_t rank = 10;
  const auto first = Line(0, 0, 1), second = Line(0, 100, 1);
  // A threshold can also be a function. It is asked again for each value, so the curve follows
  // rank after it was built.
  const ChangeAdditiveMethod fixed(first, second, 10), moving(first, second, [&] { return rank; });
  for (const ChangeAdditiveMethod* curve : {&fixed, &moving}) {
    EXPECT_EQ(curve->Value(10, 2), 20);
    // The first curve stops at level 10 with 20, and the second counts from there: its level 2
    // gives (100 + 2) * 2 = 204.
    EXPECT_EQ(curve->Value(12, 2), 20 + 204);
  }
  rank = 12;
  EXPECT_EQ(moving.Value(12, 2), 24);
}

TEST(GrowthCurves, ValueOrDefault) {
  // Without a curve the default is returned as it is, not multiplied by the factor 2.
  EXPECT_EQ(ValueOrDefault(nullptr, 7, 3, 2), 7);
  EXPECT_EQ(ValueOrDefault(Line(5, 1, 2).get(), 7, 3, 2), 14);
}

}  // namespace
