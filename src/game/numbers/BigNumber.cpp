#include "game/numbers/BigNumber.h"

#include <array>
#include <cmath>
#include <utility>

#include "engine/Cast.h"
#include "engine/Text.h"

namespace {

// From this difference of exponents on, the smaller number of a sum is ignored.
constexpr int64_t dismiss_threshold = 100;

// ln 10 in single precision, for the same routine levels as in existing saves.
constexpr double ln_10 = 2.3025851249694824;

// 10^exponent. Small exponents are in a table, since std::pow takes longer than the rest of a sum.
double PowerOf10(int64_t exponent) {
  static const auto powers = [] {
    std::array<double, 2 * dismiss_threshold> all{};
    for (int64_t i = 0; i < std::ssize(all); ++i)
      all[static_cast<size_t>(i)] = std::pow(10, static_cast<double>(i - dismiss_threshold));
    return all;
  }();
  const auto index = static_cast<uint64_t>(exponent + dismiss_threshold);
  return index < powers.size() ? powers[index] : std::pow(10, static_cast<double>(exponent));
}

BigNumber Pow10(double exponent) {
  const double whole = std::trunc(exponent);
  return {std::pow(10, exponent - whole), Saturate<int64_t>(whole)};
}

}  // namespace

void BigNumber::Normalize() {
  // Large ones first, since each takes a division.
  static constexpr std::pair<double, int> Steps[] = {{1e16, 16}, {1e8, 8}, {1e4, 4}, {1e2, 2}, {1e1, 1}};
  if (std::isinf(head)) {
    head = std::copysign(1, head);
    digit = MaxDigit;
  } else if (head == 0 || std::isnan(head)) {
    digit = 0;
  } else {
    for (const auto& [power, exponent] : Steps)
      while (std::abs(head) >= power) head /= power, digit += exponent;
    while (std::abs(head) < 1) head *= 10, --digit;
  }
  if (digit > MaxDigit) digit = MaxDigit;
  if (digit < -MaxDigit) head = 0, digit = 0;
}

double BigNumber::GetValue() const { return head * PowerOf10(digit); }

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

BigNumber BigNumber::SumOfUnlike(const BigNumber& a, const BigNumber& b) {
  if (a.head == 0) return b;
  if (b.head == 0) return a;
  const int64_t difference = a.digit - b.digit;
  if (difference >= dismiss_threshold) return a;
  if (difference <= -dismiss_threshold) return b;
  return {a.head + b.head / PowerOf10(difference), a.digit};
}
