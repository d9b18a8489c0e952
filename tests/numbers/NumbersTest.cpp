/*
 * Checks the numeric foundations of the game: number and time texts, BigNumber arithmetic, random
 * draws, cooldowns, conditional lists and a few formulas. Many expectations sit at the borders
 * where rounding, overflow or cancellation would show, such as powers of ten, infinity and NaN.
 * Number texts are tested in both directions, since ReadNumber has to understand what NumberFormat
 * writes. Random tests use fixed seeds, so they repeat exactly, and the stream tests also pin the
 * numbers that a saved state must continue with.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <numeric>

#include "engine/Random.h"
#include "game/conditions/ConditionalList.h"
#include "game/numbers/BigNumber.h"
#include "game/numbers/Cooldown.h"
#include "game/numbers/GameFormulas.h"
#include "game/numbers/MathUtility.h"
#include "game/numbers/SerializedRandom.h"
#include "game/save/Save.h"
#include "game/texts/NumberText.h"
#include "game/texts/RichText.h"
#include "game/texts/TextTables.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ValueOptionKind.h"
#include "support/Game.h"

namespace {

constexpr double Infinity = std::numeric_limits<double>::infinity();
constexpr double NaN = std::numeric_limits<double>::quiet_NaN();

struct NumberCase {
  double value;
  DigitStyle style;
  const char* text;
};

TEST(NumberText, FollowsItsOptions) {
  // Zero has neither decimals nor a sign, even when both are asked for. Values such as 4.35, 0.29
  // and 1.005 are stored slightly off their decimal form, so plain multiplying and cutting or
  // rounding could give 4.34, 0.28 or 1.00.
  const NumberCase cases[] = {
      {0, {.decimal_point = 2, .toShowSign = true}, "0"},
      {-0.0, {}, "0"},
      {5, {.decimal_point = 2}, "5.00"},
      {5, {.decimal_point = 2, .removeZero = true}, "5"},
      {10, {.decimal_point = 1, .removeZero = true}, "10"},
      {1.5, {.decimal_point = 3, .removeZero = true}, "1.5"},
      {1.05, {.decimal_point = 3, .removeZero = true}, "1.05"},
      {0.05, {.decimal_point = 2}, "0.05"},
      {5, {.decimal_point = 4}, "5"},
      // Below a thousand decimals are rounded, from there on they are cut.
      {999.99, {}, "1000"},
      {999.99, {.toRoundDown = true}, "999"},
      {2.345, {.decimal_point = 2, .toRoundDown = true}, "2.34"},
      {4.35, {.decimal_point = 2, .toRoundDown = true}, "4.35"},
      {0.29, {.decimal_point = 2, .toRoundDown = true}, "0.29"},
      {2.5, {}, "3"},
      {1.005, {.decimal_point = 2}, "1.01"},
      {1000, {}, "1.00K"},
      {1000, {.removeZero = true}, "1K"},
      {1239, {}, "1.23K"},
      {4100, {}, "4.10K"},
      {999999, {}, "999K"},
      {999999.9999, {}, "999K"},
      {1000000, {.toShowSign = true}, "+1.00M"},
      {12345678, {}, "12.3M"},
      {-1500, {.removeZero = true}, "-1.5K"},
      {-0.5, {.decimal_point = 1}, "-0.5"},
      {1e15, {}, "1.00Qa"},
      {999999999999999, {}, "999T"},
      {1e24, {}, "1.00Sp"},
      {1e57, {}, "1.00Ods"},
      {1e159, {}, "1.00 DQig"},
      {std::numeric_limits<double>::max(), {}, "179UC"},
      {0.0005, {.allowSmallExp = true}, "5.00e-4"},
      {-0.0005, {.allowSmallExp = true}, "-5.00e-4"},
      {0.0005, {}, "0"},
      {Infinity, {}, "Infinity"},
      {-Infinity, {.toShowSign = true}, "-Infinity"},
      {NaN, {}, "NaN"},
  };
  // A NumberFormat without a save has no options to read and uses the letter units.
  for (const NumberCase& each : cases) {
    EXPECT_EQ(NumberFormat().tDigit(each.value, each.style), each.text) << each.value;
  }
}

TEST(NumberText, RoundingNeverCrossesAPowerOfTen) {
  for (int exponent = 3; exponent <= 308; ++exponent) {
    // Parsing the text gives the double nearest to the power of ten, whereas multiplying by ten
    // repeatedly would gather errors.
    const double value = std::strtod(("1e" + std::to_string(exponent)).c_str(), nullptr);
    const std::string text = NumberFormat().tDigit(value);
    // Units step by three digits, so the remainder of the exponent tells how many digits stand
    // before the point.
    constexpr const char* starts[] = {"1.00", "10.0", "100"};
    EXPECT_TRUE(text.starts_with(starts[exponent % 3])) << exponent << ": " << text;
    // Matters for 10^3, where the value just below would otherwise be rounded up to 1000. Larger
    // values are cut anyway.
    const std::string below = NumberFormat().tDigit(std::nextafter(value, 0), {.toRoundDown = true});
    EXPECT_TRUE(below.starts_with("9")) << exponent << ": " << below;
  }
}

TEST(NumberText, ScientificNotationBeginsAtTheDigitOfTheOption) {
  Save S;
  // The format keeps a pointer to the save and reads the options when it writes, so the changes
  // made by use take effect without a new format.
  const NumberFormat numbers(&S);
  // The arrays must have their full length before use writes to them by index.
  S.options_isOn.assign(OptionId::Length, false);
  S.valueOptions_value.assign(ValueOptionId::Length, 0);
  const auto use = [&](bool isOn, double digit) {
    S.options_isOn[static_cast<size_t>(OptionKind::scientificNotation)] = isOn;
    S.valueOptions_value[static_cast<size_t>(ValueOptionKind::sentificNotationDigit)] = digit;
  };

  use(false, 6);
  EXPECT_EQ(numbers.tDigit(1e6), "1.00M");
  use(true, 6);
  // 999999 has the digit 5 and keeps its unit, while a million reaches the digit 6. The sign plays
  // no part in this.
  EXPECT_EQ(numbers.tDigit(999999), "999K");
  EXPECT_EQ(numbers.tDigit(1e6), "1.00e6");
  EXPECT_EQ(numbers.tDigit(-1e6), "-1.00e6");
  EXPECT_EQ(numbers.tDigit(BigNumber(1.5, 200)), "1.50e200");
  use(true, -1);
  EXPECT_EQ(numbers.tDigit(1), "1.00e0");
  // 0.5 is 5e-1 and would reach the digit -1, yet values below one stay ordinary.
  EXPECT_EQ(numbers.tDigit(0.5, {.decimal_point = 1}), "0.5");
}

TEST(NumberText, BigNumbersLookLikeOrdinaryOnesWithinTheirRange) {
  for (int number = 1; number < 1'000'000; number += 7) {
    // An ASSERT, because a systematic difference would otherwise print a failure for many
    // thousands of numbers.
    ASSERT_EQ(NumberFormat().tDigit(BigNumber(number)), NumberFormat().tDigit(number));
  }
  EXPECT_EQ(NumberFormat().tDigit(BigNumber(1.5, 307)), "15.0UC");
  // From this exponent on a BigNumber is written in its own notation, although the value would
  // still fit into a double.
  EXPECT_EQ(NumberFormat().tDigit(BigNumber(1.5, 308)), "1.500E+308");
  EXPECT_EQ(NumberFormat().tDigit(BigNumber(), {.decimal_point = 2}), "0");
}

TEST(ReadNumber, ReadsWhatTheGameWrites) {
  // Numbers too large for a double become the largest finite one, so that no infinity can be typed
  // in.
  constexpr double Most = std::numeric_limits<double>::max();
  const std::pair<const char*, double> numbers[] = {{"0", 0},
                                                    {"007", 7},
                                                    {" 12 ", 12},
                                                    {"2.5", 2.5},
                                                    {"-3", -3},
                                                    {"9,000", 9000},
                                                    {"1,234,567", 1234567},
                                                    {"-1,000.5", -1000.5},
                                                    {"205K", 205000},
                                                    {"5.2M", 5'200'000},
                                                    {"5.20 M", 5.2e6},
                                                    {"1.13M", 1'130'000},
                                                    {"+1.5K", 1500},
                                                    {"4.16e17", 4.16e17},
                                                    {"1e12", 1e12},
                                                    {"1.00 DQig", 1e159},
                                                    {"1.500E+309", Most},
                                                    {"-1e999", -Most},
                                                    {"1e-999", 0},
                                                    {"999UC", Most}};
  for (const auto& [typed, number] : numbers) EXPECT_EQ(ReadNumber(typed), number) << typed;
  // Units are case-sensitive, and commas must separate groups of three digits. Notations that the
  // standard parsing functions accept, such as 0x10, inf and nan, are refused, as are full-width
  // digits. The result is empty rather than zero, so a typing error can be told from a typed 0.
  for (const char* wrong :
       {"",     " ",   ".",      "-",    "1q",       "5.2m", "3b",          "K",    "all",
        "5,2M", "1,5", "1,0000", ",000", "1.2.3",    "1 2",  "1e",          "1e3K", "0x10",
        "--1",  "inf", "-inf",   "nan",  "Infinity", "NaN",  "\uff15\uff10"})
    EXPECT_EQ(ReadNumber(wrong), std::nullopt) << wrong;
}

TEST(NumberText, FitsIntoAField) {
  // Up to nine digits are written in full for editing, and larger values use a unit to keep the
  // field short.
  const std::pair<double, const char*> cases[] = {
      {0, "0"}, {-3, "-3"}, {5.2e6, "5200000"}, {999'999'999, "999999999"}, {4.16e17, "416Qa"}};
  for (const auto& [value, text] : cases) EXPECT_EQ(NumberFormat().InField(value), text);
}

TEST(ReadNumber, ReadsEachUnitAndNotation) {
  Save S;
  const NumberFormat numbers(&S);
  S.options_isOn.assign(OptionId::Length, false);
  // Scientific notation then starts at a thousand, where the units also start.
  S.valueOptions_value.assign(ValueOptionId::Length, 3);
  for (const bool isScientific : {false, true}) {
    S.options_isOn[static_cast<size_t>(OptionKind::scientificNotation)] = isScientific;
    for (int exponent = 0; exponent <= 308; ++exponent) {
      const double value = std::strtod(("1.25e" + std::to_string(exponent)).c_str(), nullptr);
      const std::string text = numbers.tDigit(value, {.decimal_point = 2});
      // The texts are compared and not the numbers, as writing drops digits. Large values are cut,
      // so reading 125K as slightly less than 125000 would turn it into 124K. A text that can't be
      // read counts as 0 and differs too.
      EXPECT_EQ(numbers.tDigit(ReadNumber(text).value_or(0), {.decimal_point = 2}), text);
    }
  }
}

TEST(NumberText, RoundDownTruncatesDecimals) {
  // Cutting goes towards zero on both sides, unlike floor, which would give -2.35 for the negative
  // value.
  EXPECT_EQ(RoundDown(2.349, 2), 2.34);
  EXPECT_EQ(RoundDown(-2.349, 2), -2.34);
  // The double for 1.15 is slightly smaller than 1.15, so multiplying by 100 and cutting alone
  // would give 1.14.
  EXPECT_EQ(RoundDown(1.15, 2), 1.15);
  EXPECT_EQ(RoundDown(-2.5, 0), -2);
  // At this size a double has no decimals left, and the value must not pass through an integer
  // type.
  EXPECT_EQ(RoundDown(1e300, 3), 1e300);
  EXPECT_EQ(RoundDown(Infinity, 1), Infinity);
}

TEST(TimeText, ListsUnitsFromTheLargestDown) {
  // The list starts at the largest unit that isn't zero and keeps the zeros below it. A year has
  // 365 days, which is 31536000 seconds. Negative times and NaN count as zero.
  const std::pair<double, const char*> cases[] = {{-5, "0s"},
                                                  {0.5, "0.5s"},
                                                  {59.9, "59s"},
                                                  {3661, "1h 1m 1s"},
                                                  {90061, "1d 1h 1m 1s"},
                                                  {31536000, "1y 0d 0h 0m 0s"},
                                                  {1e14, "3170979y 72d 9h 46m 40s"},
                                                  {2e14, "so long;("},
                                                  {NaN, "0s"}};
  for (const auto& [seconds, text] : cases) EXPECT_EQ(DoubleTimeToDate(seconds), text);
}

TEST(TimeText, RoundsToItsDecimalsBeforeItIsSplitIntoUnits) {
  // 59.96 rounds to 60.0 with one decimal and must then become 1m 0s, not 60.0s. With no decimals
  // it is cut to 59s instead. From a minute on decimals are no longer shown, so 61.4 becomes 1m
  // 1s.
  struct {
    double seconds;
    int decimals;
    const char* text;
  } const cases[] = {{1.4, 1, "1.4s"},        {1.4F, 1, "1.4s"}, {12.75, 1, "12.8s"},
                     {12.75, 2, "12.75s"},    {0.97, 1, "1.0s"}, {59.94, 1, "59.9s"},
                     {59.96, 1, "1m 0s"},     {59.96, 0, "59s"}, {3599.99, 1, "1h 0m 0s"},
                     {3599.99, 0, "59m 59s"}, {61.4, 1, "1m 1s"}};
  for (const auto& [seconds, decimals, text] : cases)
    EXPECT_EQ(DoubleTimeToDate(seconds, decimals), text) << seconds << ", " << decimals;
}

TEST(TimeText, UsesThePlayersLanguage) {
  const auto tables = std::make_shared<TextTables>();
  tables->Add(SentenceId::Type(), TextTables::Form::One);
  const std::pair<SentenceKind, const char*> sentences[] = {{SentenceKind::RemainingTimeHour, "{0}:{1}:{2}"},
                                                            {SentenceKind::minute, "a minute"},
                                                            {SentenceKind::hours, "{0} hours"},
                                                            {SentenceKind::days, "{0} days"},
                                                            {SentenceKind::seconds, "{0} seconds"}};
  for (const auto& [sentence, text] : sentences) {
    tables->SetMissing(SentenceId(sentence), 0, TextTables::Name, text);
  }
  // The installed tables are shared by the whole program, so the earlier ones are kept to be put
  // back at the end.
  const auto before = TextTables::Installed();
  TextTables::Install(tables);
  // 7384 seconds are 2 * 3600 + 3 * 60 + 4.
  EXPECT_EQ(DoubleTimeToDate(7384), "2:3:4");
  EXPECT_EQ(StringifyTimeDiff(0.4), "0 seconds");
  // The time difference names one unit and cuts the rest: 119 seconds are one whole minute, and
  // 86399 seconds fall one short of 24 hours. Days are the largest unit, so 400 of them don't
  // become a year.
  EXPECT_EQ(StringifyTimeDiff(119), "a minute");
  EXPECT_EQ(StringifyTimeDiff(86399), "23 hours");
  EXPECT_EQ(StringifyTimeDiff(400 * 86400.), "400 days");
  // The checks above use EXPECT, so a failure still reaches this line and later tests get their
  // usual texts.
  TextTables::Install(before);
}

TEST(BigNumber, IsNormalisedToAHeadFromOneToTen) {
  // The parameter is a BigNumber, so plain numbers are converted on the way in, and this
  // conversion is part of what is tested.
  const auto expect = [](const BigNumber& number, double head, int64_t digit) {
    EXPECT_DOUBLE_EQ(number.head, head);
    EXPECT_EQ(number.digit, digit);
  };
  expect(12345, 1.2345000000000002, 4);
  expect(-12345, -1.2345000000000002, 4);
  expect(0.05, 5, -2);
  // Zero has a single form with the digit 0, whatever digit it was given.
  expect(BigNumber(0, 7), 0, 0);
  // 5 * 4 is 20, so the head is divided by ten and the digit rises from 3 to 4.
  expect(BigNumber(5, 3) * 4, 2, 4);
  expect(BigNumber(5, 3) / 0.5, 1, 4);
  // The heads are brought to the same digit first: 0.005 + 3 at the digit 5.
  expect(BigNumber(5, 2) + BigNumber(3, 5), 3.005, 5);
  expect(BigNumber() - BigNumber(3, 7), -3, 7);
  expect(BigNumber(3, 7) - BigNumber(3, 7), 0, 0);
  // A hundred digits apart, the smaller number is below the precision of a double and disappears,
  // in either order.
  expect(BigNumber(1, 150) + BigNumber(9, 50), 1, 150);
  expect(BigNumber(9, 50) + BigNumber(1, 150), 1, 150);
  // Zero has the larger digit here, 0 against -200, so comparing digits alone would drop the 5.
  expect(BigNumber(5, -200) + BigNumber(), 5, -200);
  expect(BigNumber::Pow(2, 10), 1.024, 3);
  // The digit 9 is odd and can't simply be halved: the root of 4e9 is about 63245.55.
  expect(BigNumber::Pow(BigNumber(4, 9), 0.5), 6.324555320336759, 4);
  // Unlike std::pow, which gives 1 for this case.
  expect(BigNumber::Pow(BigNumber(), 0.), 0, 0);
  EXPECT_NEAR(BigNumber::Log(BigNumber(1, 1000), 10), 1000, 1e-4);
}

TEST(BigNumber, OrdersByValue) {
  // Below zero a larger digit means a smaller number, so -2e5 comes before -9e4. Zero has the
  // digit 0 but is still less than 0.5, whose digit is -1.
  const BigNumber ascending[] = {-Infinity, {-2, 5}, {-9, 4}, -2.5, -1.5,     0,
                                 {5, -1},   1,       9,       10,   {1, 300}, Infinity};
  for (size_t i = 1; i < std::size(ascending); ++i) {
    EXPECT_LT(ascending[i - 1], ascending[i]) << i;
    EXPECT_GT(ascending[i], ascending[i - 1]) << i;
  }
  // NaN is neither less than a number nor equal to itself, as with ordinary doubles.
  EXPECT_FALSE(BigNumber(NaN) < BigNumber(1));
  EXPECT_FALSE(BigNumber(NaN) == BigNumber(NaN));
  EXPECT_EQ(NumberFormat().tDigit(BigNumber(NaN)), "NaN");
}

TEST(BigNumber, InfinityKeepsAFiniteHeadThatCanBeSaved) {
  BigNumber number = Infinity;
  // Squaring doubles the digit, so without a limit a hundred rounds would overflow an int64_t.
  for (int i = 0; i < 100; ++i) number = number * number;
  EXPECT_TRUE(std::isfinite(number.head));
  EXPECT_EQ(number.GetValue(), Infinity);
  EXPECT_EQ((BigNumber(1) / number).GetValue(), 0);
  EXPECT_EQ((BigNumber(-1) / 0.).GetValue(), -Infinity);
}

TEST(BigNumber, Text) {
  // The exponent is padded to three digits, and a negative one keeps the plus sign in front of it.
  EXPECT_EQ(BigNumber(1.5, 12).ToString(), "1.500E+012");
  EXPECT_EQ(BigNumber(5, -3).ToString(), "5.000E+-003");
  EXPECT_EQ(BigNumber(1, 1234).ToString(), "1.000E+1234");
}

TEST(MathUtility, QuadraticFormulaGivesTheLargerRoot) {
  EXPECT_EQ(QuadractiFormulaPlus(1, -3, 2), 2);
  EXPECT_EQ(QuadractiFormulaPlus(1, 3, 2), -1);
  // With a leading coefficient of 0 the equation is linear, and the usual formula would divide by
  // zero.
  EXPECT_EQ(QuadractiFormulaPlus(0, 2, -4), 2);
  EXPECT_EQ(QuadractiFormulaPlus(0, -2, 4), 2);
  // The term 4ac is about 2e-17 and vanishes next to b² = 1, so the usual formula would subtract
  // two equal numbers and give 0 instead of 5.
  EXPECT_DOUBLE_EQ(QuadractiFormulaPlus(1e-18, 1, -5), 5);
  // x² + 1 = 0 has no real root, which must not come back as NaN.
  EXPECT_THROW(QuadractiFormulaPlus(1, 0, 1), std::invalid_argument);

  EXPECT_NEAR(QuadractiFormulaPlus(BigNumber(1), BigNumber(-3), BigNumber(2)).GetValue(), 2, 1e-12);
  EXPECT_THROW(QuadractiFormulaPlus(BigNumber(5, 6), BigNumber(), BigNumber(5, 5)), std::invalid_argument);
}

TEST(MathUtility, DomainValueStaysBetweenItsBounds) {
  // The upper bound is the second argument and the lower bound the third.
  EXPECT_EQ(DomainValue(7, 5, 1), 5);
  EXPECT_EQ(DomainValue(-3, 5, 1), 1);
  EXPECT_EQ(DomainValue(3, 5, 1), 3);
  EXPECT_EQ(DomainValue(3, 1, 5), 1);  // the upper bound wins
  EXPECT_EQ(DomainValue(Infinity, 5, 1), 5);
  // NaN gives the lower bound, so it can't spread into later calculations.
  EXPECT_EQ(DomainValue(NaN, 1, 0), 0);
}

TEST(MathUtility, DrawsFollowTheirDistribution) {
  Random random(7);
  constexpr int Draws = 20000;

  double sum = 0, squares = 0;
  for (int i = 0; i < Draws; ++i) {
    const double draw = BoxMullerWithEngineRandom(random, 3, 2);
    sum += draw;
    squares += draw * draw;
  }
  const double mean = sum / Draws;
  // The mean of 20000 draws with a deviation of 2 has a standard error of about 0.014, so 0.05
  // leaves enough room.
  EXPECT_NEAR(mean, 3, 0.05);
  EXPECT_NEAR(std::sqrt(squares / Draws - mean * mean), 2, 0.05);

  const float weights[] = {1, 0, 3};
  int picks[3] = {};
  for (int i = 0; i < Draws; ++i) ++picks[WeightedPick(random, weights)];
  EXPECT_EQ(picks[1], 0);
  // The third weight is 3 of a total of 4.
  EXPECT_NEAR(picks[2] / double{Draws}, 0.75, 0.02);
  // Without any weight there is nothing to choose by, and the first index is returned.
  EXPECT_EQ(WeightedPick(random, std::array{0.f, 0.f}), 0);

  sum = 0;
  for (int i = 0; i < Draws; ++i) {
    const int successes = SimulateBinomialDistributionSum(random, 0.5f, 100);
    // The deviation for 100 tries at 0.5 is 5, so five of them make 25, and one more allows for
    // the cut.
    ASSERT_NEAR(successes, 50, 26) << "five standard deviations";
    sum += successes;
  }
  EXPECT_NEAR(sum / Draws, 49.5, 1);  // cut, not rounded
  // A chance above one can't give more successes than tries.
  EXPECT_EQ(SimulateBinomialDistributionSum(random, 1.5f, 10), 10);
  EXPECT_EQ(SimulateBinomialDistributionSum(random, 0, 10), 0);
}

// A cooldown works on a float that belongs to the caller, so the tests can watch the remaining
// time from outside.
struct HourlyCooldown : ICooldown {
  using ICooldown::ICooldown;
  float MaxTime() const override { return 3600; }
};

TEST(ConditionalList, ReturnsTheFirstValueWhoseConditionIsMet) {
  Game game;
  bool isRaining = false;
  ConditionalList<std::string> clothes;
  // The condition reads isRaining when it is asked, so the change below takes effect without
  // adding it again.
  clothes.Add("raincoat", std::make_shared<DelegateCondition>([&](const Main&) { return isRaining; }));
  clothes.Add("crown", std::make_shared<FalseCondition>());
  // No condition is met yet, which gives a default-constructed value.
  EXPECT_EQ(clothes.GetFirstOrDefault(*game), "");
  clothes.Add("shirt", std::make_shared<TrueCondition>());
  EXPECT_EQ(clothes.GetFirstOrDefault(*game), "shirt");
  isRaining = true;
  clothes[0] = "umbrella";  // its condition stays
  EXPECT_EQ(clothes.GetFirstOrDefault(*game), "umbrella");
  EXPECT_THAT(clothes.GetValidList(*game), testing::ElementsAre("umbrella", "shirt"));
  // Iterating passes over the values in order without asking their conditions.
  EXPECT_EQ(std::vector(clothes.begin(), clothes.end()),
            (std::vector<std::string>{"umbrella", "crown", "shirt"}));
  EXPECT_FALSE(clothes.AllAreValid(*game));
  // An empty list has no condition that could fail.
  EXPECT_TRUE(ConditionalList<int>().AllAreValid(*game));
}

TEST(Cooldown, RunsDownAndStartsAgain) {
  float remain = 0;
  HourlyCooldown cooldown(remain);
  EXPECT_TRUE(cooldown.Available());
  cooldown.ResetTime();
  cooldown.ElapseTime(3597);
  EXPECT_FALSE(cooldown.Available());
  // Three seconds are left, and the two surplus ones are dropped: the time stops at 0 and doesn't
  // turn negative.
  cooldown.ElapseTime(5);
  EXPECT_EQ(remain, 0);
  EXPECT_TRUE(cooldown.Available());
}

TEST(Cooldown, LosesNoTimeBetweenWholePeriods) {
  float remain = 600;
  HourlyCooldown cooldown(remain);
  // The first 600 seconds end one period, and 3600 of the other 6900 end a second. The last 3300
  // already count towards the third, which leaves 300.
  EXPECT_EQ(cooldown.ElapseTimeOverflow(7500), 2);
  EXPECT_EQ(remain, 300);
  EXPECT_EQ(cooldown.ElapseTimeOverflow(100), 0);
  EXPECT_EQ(remain, 200);
}

TEST(StreamRandom, DrawsTheKnownSequence) {
  const auto first = [](int32_t seed) {
    StreamRandom random(seed);
    // The elements of a braced list are evaluated from left to right, so the array holds the draws
    // in their order.
    return std::array{random.Next(), random.Next(), random.Next()};
  };
  EXPECT_THAT(first(0), testing::ElementsAre(1559595546, 1755192844, 1649316166));
  EXPECT_THAT(first(5), testing::ElementsAre(726643700, 610783965, 564707973));
  // The sign of a seed is ignored.
  EXPECT_EQ(first(-5), first(5));
  EXPECT_THAT(first(2147483647), testing::ElementsAre(1559595546, 1755192844, 1649316172));
  // The smallest int32_t has no positive counterpart, so it is treated like the largest one.
  EXPECT_EQ(first(std::numeric_limits<int32_t>::min()), first(2147483647));
}

TEST(SerializedRandom, AnOlderSaveDrawsTheSameNumbersAgain) {
  Random random(1);
  std::string saved;
  const auto draw = [&] {
    // While this object lives, the shared random draws from the saved stream. Its destructor runs
    // after the result is computed, stores the advanced stream in saved and gives random its own
    // state back.
    SerializedRandom luck(random, saved, 42);
    return random.Range(0, 1'000'000'000);
  };
  const int first = draw();
  const std::string older = saved;
  const int second = draw();
  EXPECT_NE(first, second);

  // A new seed for the game's own random shows that the repeated draw depends on the saved text
  // alone.
  random.Seed(99);
  saved = older;
  EXPECT_EQ(draw(), second);
  EXPECT_EQ(random, Random(99)) << "the draw must leave no trace in the game's own luck";
  saved.clear();
  // With no saved stream the draws begin again from the seed 42.
  EXPECT_EQ(draw(), first);
}

TEST(SerializedRandom, ReadsStreamsOfOtherBuildsAndReplacesDamagedOnes) {
  // As saves hold it: another library's name, and zeros behind the end.
  StreamRandom stream = StreamRandom::LoadRandomSafe(
      "AAEAAAD/////AQAAAAAAAAAMAgAAABpTb21lLkdhbWUsIFZlcnNpb249MC4wLjAuMAUBAAAAD015U3lzdGVtLlJhbmRvbQM"
      "AAAAFaW5leHQGaW5leHRwCVNlZWRBcnJheQAABwgICAIAAAABAAAAFgAAAAkDAAAADwMAAAA4AAAACAAAAABLXg0xCZ2+e8"
      "jPxhfoCTcq4Lx9R+ZTQic569RjKAXMfXBukkvaN+tqTtH1KKVK4X2HgOd5UYNtSkmt5mjUNyZy2iobAaLvMB/NLco8Vkwle"
      "UKBTC4HCDhEpk45DMMsLUPyhoYjS3OWGIObtVBYxWZewF+wA3BwmF+Y0Xt9tFR8b7sqiwZowfdAn3kuPEfMAngkDLE+eL0U"
      "GvBvRHSUAttNST/xdQXBrk5euNh7pvbUdUyN/AVvqx5y5WzuFFg8zlZUojdblrE1Rod3nANmm78aoIBySS/aM3i5jfgrCwA"
      "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
      "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
      "AAAAAAAAAAAAAAAAAA=",
      1);
  EXPECT_EQ(stream.Next(), 1871007331);

  const std::string good = StreamRandom(3).Serialize();
  const int32_t next = StreamRandom(3).Next();
  // The seed 1 is just for a replacement. Getting the number of seed 3 shows that the stream
  // itself was read.
  EXPECT_EQ(StreamRandom::LoadRandomSafe(good, 1).Next(), next);
  EXPECT_EQ(StreamRandom::LoadRandomSafe("", 3).Next(), next);
  EXPECT_EQ(StreamRandom::LoadRandomSafe("no stream!", 3).Next(), next);
  // A truncated stream is damaged, and replaced by a new one with the next seed.
  for (size_t length = 4; length < good.size(); length += 4) {
    ASSERT_EQ(StreamRandom::LoadRandomSafe(good.substr(0, length), 2).Next(), next) << length;
  }
}

TEST(SerializedRandom, EveryStreamOfASaveHasItsOwnSeed) {
  EXPECT_EQ(InitialSeed(0, 0), 0);
  // Ten million ticks a second, the upper half folded onto the lower one.
  EXPECT_EQ(InitialSeed(0, 1000), static_cast<int32_t>(10'000'000'000 ^ 2));
  // Eight seconds' worth of ticks fits into the lower half, so folding changes nothing.
  EXPECT_EQ(InitialSeed(0, InitialSeeds::Quest), 80'000'000);
}

TEST(GameFormulas, DamageStaysNearItsBase) {
  Random random(3);
  double least = Infinity, most = 0;
  for (int i = 0; i < 1000; ++i) {
    const double damage = DefaultDamageCalculate(random, 100, 40);
    least = std::min(least, damage);
    most = std::max(most, damage);
  }
  // The base is 40 and the spread 3 to either side. A thousand draws are enough to meet both ends
  // exactly.
  EXPECT_EQ(least, 37);
  EXPECT_EQ(most, 43);
  // A defence far above the attack still lets one point of damage through.
  EXPECT_EQ(DefaultDamageCalculate(random, 10, 100), 1);
  // The spread must not be computed in an integer type, which couldn't hold such a number.
  EXPECT_GT(DefaultDamageCalculate(random, 1e300, 0), 1e299);
}

TEST(GameFormulas, RandomWeightsAddUpToTheirTotal) {
  Random random(11);
  for (int i = 0; i < 200; ++i) {
    const std::vector<int> sizes = GetWeightsFromND(random, 17, {2, 3, 7}, 5, 3, 2);
    ASSERT_LE(sizes.size(), 5u);
    // Taking 7, 7 and 2 would leave 1, which no weight can fill, so a choice like that must not
    // end up in the result.
    ASSERT_EQ(std::accumulate(sizes.begin(), sizes.end(), 0), 17);
  }
  // With a mean far outside, no draw fits, so the nearest weight that fits is taken.
  EXPECT_THAT(GetWeightsFromND(random, 5, {2, 3}, 2, 1000, 0.1f), testing::ElementsAre(3, 2));
  EXPECT_THAT(GetWeightsFromND(random, 0, {2, 3}, 2, 2, 1), testing::IsEmpty());
  EXPECT_THROW(GetWeightsFromND(random, 5, {}, 2, 2, 1), std::invalid_argument);
  // A sum of 5 can't be made from twos, and this is reported instead of returning a list with a
  // wrong total.
  EXPECT_THROW(GetWeightsFromND(random, 5, {2}, 3, 2, 1), std::runtime_error);
}

TEST(GameFormulas, AlliesGrowByTierAndOrder) {
  EXPECT_EQ(GetDefaultAllyMaxLevel(1, 1), 10);
  EXPECT_EQ(GetDefaultAllyMaxLevel(3, 6), 270);
  EXPECT_EQ(GetDefaultAllyInitLevel(10), 3);
  EXPECT_EQ(GetDefaultAllyLuckLevel(10), 6);
}

TEST(RichText, ManyStarsAreWrittenAsANumber) {
  EXPECT_EQ(StarFromRarity(0), "");
  EXPECT_EQ(StarFromRarity(3), "<sprite=0><sprite=0><sprite=0>");
  // Beyond a few stars, one symbol and a number stand for the row. The short form does so for two
  // already.
  EXPECT_EQ(StarFromRarity(8), "<sprite=0>8");
  EXPECT_EQ(StarFromRarityInShort(2), "<sprite=0>2");
}

TEST(RichText, EmptyParagraphsAreSkipped) {
  // A single remaining paragraph needs no line, so neither separators nor blank lines are left
  // around it.
  EXPECT_EQ(CombineWithHorizontalLine({"", "alone", ""}), "alone");
}

}  // namespace
