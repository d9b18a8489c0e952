#pragma once

#include <optional>
#include <string>
#include <string_view>

struct BigNumber;
struct Save;

// The format of a number: `tDigit(gold, {.removeZero = true})`.
struct DigitStyle {
  int decimal_point = 0;       // decimals below a thousand, at most 3
  bool removeZero = false;     // 1.50K becomes 1.5K
  bool toShowSign = false;     // + before positive numbers
  bool toRoundDown = false;    // cut the decimals below a thousand instead of rounding
  bool allowSmallExp = false;  // 5.00e-4 instead of 0
};

// Formats the numbers that the player sees: 999, 1.23K, 45.6M. From a thousand on they have three digits and
// are rounded down, so that an amount never looks as large as a price that it doesn't reach.
//
// The running game has one, `main.numbers`, which follows the player's option for scientific notation. Use
// `NumberFormat()` where no game runs.
class NumberFormat {
 public:
  explicit NumberFormat(const Save* S = nullptr) : _S(S) {}

  std::string tDigit(double value, const DigitStyle& style = {}) const;
  std::string tDigit(const BigNumber& value, const DigitStyle& style = {}) const;
  // In a field that it was typed into: 5200000, but from a billion on as above, since it wouldn't fit.
  std::string InField(double value) const;

 private:
  bool IsScientific(double size) const;

  const Save* _S;
};

// What the player types into a field for numbers: 9,000 or any number as the game writes it, such as
// 205K, 5.2M and 4.16e17. nullopt if it is anything else. A number beyond the range of a double becomes the
// largest one.
std::optional<double> ReadNumber(std::string_view typed);

// Rounds toward zero to `digit` decimals.
double RoundDown(double number, int digit);

// "3rd" in English, "3" in the other languages.
std::string PlaceNumber(int index);

// Seconds as "1d 3h 20m 5s", in the player's language.
std::string DoubleTimeToDate(double Time, int decimalPoint = 0);
// Seconds in the largest whole unit, in the player's language: "3 hours".
std::string StringifyTimeDiff(double time);
