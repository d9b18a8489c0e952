#include "game/numbers/BigNumber.h"

#include <cmath>

#include "engine/Cast.h"
#include "engine/Text.h"

namespace {

// Nothing in the game comes near it. Stopping here keeps sums of two exponents within 64 bits, and a value
// that has become infinite stays one that can be saved and read back.
constexpr int64_t MaxDigit = 1'000'000'000'000'000'000;

// From this difference of exponents on the smaller number disappears beside the larger.
constexpr int64_t dismiss_threshold = 100;

// ln 10 in single precision; the levels of stored habits were reckoned with it.
constexpr double ln_10 = 2.3025851249694824;

BigNumber Pow10(double exponent) {
  const double whole = std::trunc(exponent);
  return {std::pow(10, exponent - whole), Saturate<int64_t>(whole)};
}

}  // namespace

BigNumber::BigNumber(double a_head, int64_t a_digit) : head(a_head), digit(a_digit) {
  if (std::isinf(head)) {
    head = std::copysign(1, head);
    digit = MaxDigit;
  } else if (head == 0 || std::isnan(head)) {
    digit = 0;
  } else {
    while (std::abs(head) >= 10) head /= 10, ++digit;
    while (std::abs(head) < 1) head *= 10, --digit;
  }
  if (digit > MaxDigit) digit = MaxDigit;
  if (digit < -MaxDigit) head = 0, digit = 0;
}

double BigNumber::GetValue() const { return head * std::pow(10, static_cast<double>(digit)); }

std::string BigNumber::ToString() const {
  return FormatNumber(head, "F3") + "E+" + FormatNumber(digit, "D3");
}

BigNumber BigNumber::Pow(double x, int64_t y) {
  const double exponent = std::log10(x) * static_cast<double>(y);
  const double whole = std::floor(exponent);
  return {std::pow(10, exponent - whole), Saturate<int64_t>(whole)};
}

BigNumber BigNumber::Pow(const BigNumber& x, double y) {
  if (x.head == 0) return {};
  return BigNumber(std::pow(x.head, y)) * Pow10(static_cast<double>(x.digit) * y);
}

double BigNumber::Log(const BigNumber& x, double newBase) {
  return (std::log(x.head) + ln_10 * static_cast<double>(x.digit)) / std::log(newBase);
}

BigNumber operator+(const BigNumber& a, const BigNumber& b) {
  if (a.head == 0) return b;
  if (b.head == 0) return a;
  if (a.digit - b.digit >= dismiss_threshold) return a;
  if (b.digit - a.digit >= dismiss_threshold) return b;
  return {a.head + b.head / std::pow(10, static_cast<double>(a.digit - b.digit)), a.digit};
}

std::partial_ordering operator<=>(const BigNumber& a, const BigNumber& b) {
  if (a.head > 0 && b.head > 0 && a.digit != b.digit) return a.digit <=> b.digit;
  if (a.head < 0 && b.head < 0 && a.digit != b.digit) return b.digit <=> a.digit;
  return a.head <=> b.head;
}
