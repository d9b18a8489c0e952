#pragma once

#include <cmath>
#include <compare>
#include <cstdint>
#include <string>

// A number that may be larger than a double can be, such as the experience of a routine. Its value is head *
// 10^digit; the absolute value of head is from 1 up to 10, or 0. Both are stored in the save.
struct BigNumber {
  double head = 0;
  int64_t digit = 0;

  BigNumber() = default;
  BigNumber(double value) : BigNumber(value, 0) {}
  BigNumber(double a_head, int64_t a_digit) : head(a_head), digit(a_digit) {
    const double size = std::abs(head);
    if (!(size >= 1 && size < 10 && digit <= MaxDigit && digit >= -MaxDigit)) Normalize();
  }

  // Infinite above the range of a double, 0 below it.
  double GetValue() const;
  // 1.500E+012
  std::string ToString() const;

  static BigNumber Pow(double x, int64_t y);
  static BigNumber Pow(const BigNumber& x, double y);
  static double Log(const BigNumber& x, double newBase);

  BigNumber operator-() const { return {-head, digit}; }

  friend BigNumber operator+(const BigNumber& a, const BigNumber& b) {
    return a.digit == b.digit ? BigNumber(a.head + b.head, a.digit) : SumOfUnlike(a, b);
  }
  friend BigNumber operator-(const BigNumber& a, const BigNumber& b) { return a + -b; }
  friend BigNumber operator*(const BigNumber& a, const BigNumber& b) {
    return {a.head * b.head, a.digit + b.digit};
  }
  friend BigNumber operator/(const BigNumber& a, const BigNumber& b) {
    return {a.head / b.head, a.digit - b.digit};
  }
  friend BigNumber operator*(const BigNumber& a, double v) { return {a.head * v, a.digit}; }
  friend BigNumber operator/(const BigNumber& a, double v) { return {a.head / v, a.digit}; }

  friend bool operator==(const BigNumber&, const BigNumber&) = default;
  friend std::partial_ordering operator<=>(const BigNumber& a, const BigNumber& b) {
    if (a.head > 0 && b.head > 0 && a.digit != b.digit) return a.digit <=> b.digit;
    if (a.head < 0 && b.head < 0 && a.digit != b.digit) return b.digit <=> a.digit;
    return a.head <=> b.head;
  }

 private:
  // Limits exponents so that the sum of two fits into 64 bits. Infinite values get this exponent, so that
  // they can be saved.
  static constexpr int64_t MaxDigit = 1'000'000'000'000'000'000;

  static BigNumber SumOfUnlike(const BigNumber& a, const BigNumber& b);  // their exponents differ
  void Normalize();
};
