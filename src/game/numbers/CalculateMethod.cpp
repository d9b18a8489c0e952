/*
 * Evaluates curves over levels, for prices and other amounts that depend on a level. Linear and
 * Exponential also have closed forms for sums, for the level that belongs to a value and for the
 * number of levels a stock pays; the last solves the sum for that number and lets WholeLevels
 * correct the rounding. Both are templates over double and BigNumber, and overloaded helpers hide
 * the difference. The remaining curves work in double, and two of them combine other methods
 * around a threshold.
 */
#include "game/numbers/CalculateMethod.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "engine/Cast.h"
#include "game/numbers/MathUtility.h"

namespace {

[[noreturn]] void NotImplemented() { throw std::logic_error("The method or operation is not implemented."); }

template <class Number>
Number Power(double x, int64_t y) {
  // Chosen at compile time, since a BigNumber doesn't convert to the double that the other
  // instance returns.
  if constexpr (std::is_same_v<Number, double>) {
    return std::pow(x, static_cast<double>(y));
  } else {
    return BigNumber::Pow(x, y);
  }
}

double Logarithm(double x, double base) { return std::log(x) / std::log(base); }
double Logarithm(const BigNumber& x, double base) { return BigNumber::Log(x, base); }

double ToDouble(double x) { return x; }
double ToDouble(const BigNumber& x) { return x.GetValue(); }

// Rounds a calculated number of levels down. A root or a logarithm can be slightly off a whole number, so the
// price of that level decides: a stock that is exactly enough buys it.
template <class Number, class Price>
int64_t WholeLevels(double solved, const Number& stock, Price price) {
  const int64_t levels = std::max<int64_t>(Saturate<int64_t>(solved), 0);
  // Without this, levels + 1 below would overflow.
  if (levels == std::numeric_limits<int64_t>::max()) return levels;
  const auto canPay = [&](int64_t count) { return price(count) <= stock * (1 + 1e-12); };
  // Corrects by one level at most: if 3 was solved as 2.9999999 and cut to 2, the price of 3
  // levels is tried and accepted.
  if (canPay(levels + 1)) return levels + 1;
  return levels > 0 && !canPay(levels) ? levels - 1 : levels;
}

}  // namespace

// A method that doesn't override these can still be created and used for Value; calling one of
// them throws.
double ICalculateMethod::Value_Range(int64_t, int64_t, double) const { NotImplemented(); }
double ICalculateMethod::Inverse(double, double) const { NotImplemented(); }
int64_t ICalculateMethod::HowMuchIncreaseLevel(int64_t, double, double) const { NotImplemented(); }

double ValueOrDefault(const ICalculateMethod* method, double default_value, int64_t level, double factor) {
  // The default is returned as it is, without `factor`.
  return method ? method->Value(level, factor) : default_value;
}

// Linear

template <class Interface>
auto Linear<Interface>::Value(int64_t level, double factor) const -> Number {
  return level < 1 ? A0 * factor : (A + R * static_cast<double>(level)) * factor;
}

template <class Interface>
auto Linear<Interface>::Value_Sum(int64_t end_level, double factor) const -> Number {
  const auto n = static_cast<double>(end_level);
  // The sum of A + R * k for k from 1 to n. With A = 10, R = 2 and n = 3 it is 9 + 33 = 42, which
  // is 12 + 14 + 16.
  return end_level < 1 ? A0 * factor : (R / 2 * n * n + (R / 2 + A) * n) * factor;
}

template <class Interface>
auto Linear<Interface>::Value_Range(int64_t start_level, int64_t end_level, double factor) const -> Number {
  // Exact also at levels where the sums are not.
  const auto first = static_cast<double>(start_level), end = static_cast<double>(end_level);
  // The mean of the first and last value times their number; end_level itself is excluded. With A
  // = 10 and R = 2, the range from 3 to 6 gives 18 * 3 = 54, which is 16 + 18 + 20.
  if (start_level > 1) return (A + R / 2 * (first + end - 1)) * (end - first) * factor;
  return Value_Sum(end_level - 1, factor) - Value_Sum(start_level - 1, factor);
}

template <class Interface>
double Linear<Interface>::Inverse(Number Value, double factor) const {
  // With a constant value all levels or none are reached.
  if (R == 0) return Value < Number(A * factor) ? 0 : std::numeric_limits<double>::infinity();
  // Value solved for the level, not rounded: with A = 10, R = 2 and factor 1, a value of 16 gives
  // 8 - 5 = 3.
  return ToDouble(Value / (R * factor) - Number(A / R));
}

template <class Interface>
int64_t Linear<Interface>::HowMuchIncreaseLevel(int64_t start_level, Number Value, double factor) const {
  // From level 1 on A0 is subtracted from the stock.
  const Number stock = start_level < 1 ? Value : Value - Number(A0 * factor);
  // Negated so that NaN also buys nothing.
  if (!(stock > Number(0))) return 0;
  // The next n levels cost (R/2 * n^2 + (next - R/2) * n) * factor.
  const double next = A + R * static_cast<double>(std::max<int64_t>(start_level, 0) + 1);
  const double a = R / 2 * factor, b = (next - R / 2) * factor;
  // Solves a * n^2 + b * n = stock. With A0 = 0, A = 10, R = 2 and factor 1 at level 2, next is
  // 16, a is 1 and b is 15, so a stock of 54 pays for 3 levels.
  return WholeLevels(ToDouble(QuadractiFormulaPlus(Number(a), Number(b), -stock)), stock,
                     [&](int64_t levels) {
                       const auto n = static_cast<double>(levels);
                       return Number((a * n + b) * n);
                     });
}

// The member templates are defined in this source file, so other files depend on these instances
// when linking.
template class Linear<ICalculateMethod>;
template class Linear<IBigCalculateMethod>;

// Exponential

template <class Interface>
Exponential<Interface>::Exponential(double a_A0, double a_A, double a_R) : A0(a_A0), A(a_A), R(a_R) {
  // Negated comparisons reject NaN as well as 0 and negative numbers.
  if (!(A > 0)) throw std::invalid_argument("A can't be under zero.");
  if (!(R > 0)) throw std::invalid_argument("R can't be under zero.");
}

template <class Interface>
auto Exponential<Interface>::Value(int64_t level, double factor) const -> Number {
  return level < 1 ? Number(A0 * factor) : Power<Number>(R, level) * (A * factor);
}

template <class Interface>
auto Exponential<Interface>::Value_Sum(int64_t end_level, double factor) const -> Number {
  if (end_level < 1) return A0 * factor;
  // A geometric sum from level 1 on: with A = 5, R = 2 and end_level 3 it is 7 * 10 = 70, which is
  // 10 + 20 + 40.
  return (Power<Number>(R, end_level) - Number(1)) * (A * R / (R - 1) * factor);
}

template <class Interface>
auto Exponential<Interface>::Value_Range(int64_t start_level, int64_t end_level, double factor) const
    -> Number {
  return Value_Sum(end_level - 1, factor) - Value_Sum(start_level - 1, factor);
}

template <class Interface>
double Exponential<Interface>::Inverse(Number Value, double factor) const {
  return Logarithm(Value / (A * factor), R);
}

template <class Interface>
int64_t Exponential<Interface>::HowMuchIncreaseLevel(int64_t start_level, Number Value, double factor) const {
  const Number stock = start_level < 1 ? Value : Value - Number(A0 * factor);
  if (!(stock > Number(0))) return 0;
  // The next n levels cost next * (R^n - 1) / (R - 1).
  const Number next = Power<Number>(R, std::max<int64_t>(start_level, 0) + 1) * (A * factor);
  // With R < 1 the total price is limited; a larger stock makes this 0 and the number of levels infinite.
  const Number growth = std::max(stock / next * (R - 1) + Number(1), Number(0));
  // With A0 = 0, A = 5, R = 2 and factor 1 at level 1, next is 20. A stock of 60 makes growth 4,
  // hence 2 levels, which cost 20 + 40.
  return WholeLevels(Logarithm(growth, R), stock,
                     [&](int64_t levels) { return (Power<Number>(R, levels) - Number(1)) * next / (R - 1); });
}

template class Exponential<ICalculateMethod>;
template class Exponential<IBigCalculateMethod>;

// The others

double LogMethod::Value(int64_t level, double factor) const {
  // Level 1 gives C * factor, since its logarithm is 0. Lower levels have no usable logarithm.
  return level < 1 ? 0 : (A * Logarithm(static_cast<double>(level), B) + C) * factor;
}

double PowerMethod::Value(int64_t level, double factor) const {
  return level < 1 ? 0 : (A * std::pow(static_cast<double>(level), B) + C) * factor;
}

double LinearToLog_CalculateMethod::Value(int64_t level, double factor) const {
  const double share = static_cast<double>(level) / static_cast<double>(Threshold);
  // The share is 1 at Threshold. Just above it the logarithm starts from that of 2, so the two
  // parts meet if _b is 2.
  return (level <= Threshold ? share : Logarithm(share + 1, _b)) * _a * factor;
}

double LinearToPower_CalculateMethod::Value(int64_t level, double factor) const {
  const double share = static_cast<double>(level) / static_cast<double>(Threshold);
  // Both parts give 1 at Threshold, whatever _b is. With Threshold 100 and _b 0.5, level 400 has
  // share 4 and gives 2 * _a * factor.
  return (level <= Threshold ? share : std::pow(share, _b)) * _a * factor;
}

double ChangeMethod::Value(int64_t level, double factor) const {
  // The second method gets the full level, not the distance from the threshold.
  return (level <= _threshold ? _firstMethod : _secondMethod)->Value(level, factor);
}

double ChangeMethod::Value_Range(int64_t start_level, int64_t end_level, double factor) const {
  if (start_level > _threshold) return _secondMethod->Value_Range(start_level, end_level, factor);
  if (end_level <= _threshold) return _firstMethod->Value_Range(start_level, end_level, factor);
  // The end is excluded, hence the + 1. With threshold 10, the range from 8 to 13 takes levels 8
  // to 10 from the first method and 11 and 12 from the second.
  return _firstMethod->Value_Range(start_level, _threshold + 1, factor) +
         _secondMethod->Value_Range(_threshold + 1, end_level, factor);
}

double ChangeAdditiveMethod::Value(int64_t level, double factor) const {
  // Called once, so that the comparison and both terms use the same threshold.
  const int64_t threshold = _threshold();
  if (level <= threshold) return _firstMethod->Value(level, factor);
  // The second method starts again from level 1 on top of what the first reached: with threshold
  // 10, level 13 adds its value at 3.
  return _firstMethod->Value(threshold, factor) + _secondMethod->Value(level - threshold, factor);
}
