#pragma once

#include <string>

struct BigNumber;
struct Save;

// How one number wants to be written. Say only what differs: `tDigit(gold, {.removeZero = true})`.
struct DigitStyle {
  int decimal_point = 0;       // decimals below a thousand, at most 3
  bool removeZero = false;     // 1.50K becomes 1.5K
  bool toShowSign = false;     // + in front of what isn't negative
  bool toRoundDown = false;    // cut the decimals below a thousand instead of rounding
  bool allowSmallExp = false;  // 5.00e-4 instead of 0
};

// Nearly every number the player reads is written here: 999, 1.23K, 45.6M. From a thousand on it has three
// digits, cut and never rounded up, so nobody reads a price as reached before it is.
//
// The running game owns one, `main.numbers`: its player may have asked for scientific notation. Before a game
// runs, `NumberFormat()` does.
class NumberFormat {
 public:
  explicit NumberFormat(const Save* S = nullptr) : _S(S) {}

  std::string tDigit(double value, const DigitStyle& style = {}) const;
  std::string tDigit(const BigNumber& value, const DigitStyle& style = {}) const;

 private:
  bool IsScientific(double size) const;

  const Save* _S;
};

// Cuts toward zero, keeping so many decimals.
double RoundDown(double number, int digit);

// Seconds as 1d 3h 20m 5s, in the words of the player's language.
std::string DoubleTimeToDate(double Time, int decimalPoint = 0);
// Seconds as one sentence in the largest whole unit: "3 hours ago".
std::string StringifyTimeDiff(double time);
