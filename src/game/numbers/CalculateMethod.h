#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "game/numbers/BigNumber.h"

// Growth curves: how the price or the effect of something depends on its level. `factor` scales the whole
// curve.
//
// Sums and the number of affordable levels are closed formulas, so a billion levels take no longer than ten.
// Curves without such formulas throw std::logic_error there.
struct ICalculateMethod {
  using Number = double;
  virtual ~ICalculateMethod() = default;

  virtual double Value(int64_t level, double factor) const = 0;
  // The value depends on nothing but the level and the factor, so it can be kept.
  virtual bool IsFixed() const { return true; }
  // The sum over the levels from `start_level` up to, but without, `end_level`.
  virtual double Value_Range(int64_t start_level, int64_t end_level, double factor) const;
  // The level that has this value, as a fraction.
  virtual double Inverse(double Value, double factor) const;
  // How many levels after `start_level` can be bought for `Value`.
  virtual int64_t HowMuchIncreaseLevel(int64_t start_level, double Value, double factor) const;
};

// The same for values that are too large for a double.
struct IBigCalculateMethod {
  using Number = BigNumber;
  virtual ~IBigCalculateMethod() = default;

  virtual BigNumber Value(int64_t level, double factor) const = 0;
  virtual BigNumber Value_Range(int64_t start_level, int64_t end_level, double factor) const = 0;
  virtual double Inverse(BigNumber Value, double factor) const = 0;
  virtual int64_t HowMuchIncreaseLevel(int64_t start_level, BigNumber Value, double factor) const = 0;
};

double ValueOrDefault(const ICalculateMethod* method, double default_value, int64_t level, double factor);

// A0 below level 1, then A + R * level.
template <class Interface>
class Linear final : public Interface {
 public:
  using Number = typename Interface::Number;
  Linear(double a_A0, double a_A, double a_R) : A0(a_A0), A(a_A), R(a_R) {}

  Number Value(int64_t level, double factor) const override;
  Number Value_Range(int64_t start_level, int64_t end_level, double factor) const override;
  double Inverse(Number Value, double factor) const override;
  int64_t HowMuchIncreaseLevel(int64_t start_level, Number Value, double factor) const override;
  // The sum over the levels from 1 to `end_level`; A0 if `end_level` is below 1.
  Number Value_Sum(int64_t end_level, double factor) const;

  const double A0, A, R;
};
using LinearMethod = Linear<ICalculateMethod>;
using BigLinearMethod = Linear<IBigCalculateMethod>;

// A0 below level 1, then A * R^level. Throws when A or R isn't above 0.
template <class Interface>
class Exponential final : public Interface {
 public:
  using Number = typename Interface::Number;
  Exponential(double a_A0, double a_A, double a_R);

  Number Value(int64_t level, double factor) const override;
  Number Value_Range(int64_t start_level, int64_t end_level, double factor) const override;
  double Inverse(Number Value, double factor) const override;
  int64_t HowMuchIncreaseLevel(int64_t start_level, Number Value, double factor) const override;
  Number Value_Sum(int64_t end_level, double factor) const;

  const double A0, A, R;
};
using ExponentialMethod = Exponential<ICalculateMethod>;
using BigExponentialMethod = Exponential<IBigCalculateMethod>;

// 0 below level 1, then A * log_B(level) + C.
class LogMethod final : public ICalculateMethod {
 public:
  LogMethod(double a_A, double a_B, double a_C) : A(a_A), B(a_B), C(a_C) {}
  double Value(int64_t level, double factor) const override;

  const double A, B, C;
};

// 0 below level 1, then A * level^B + C.
class PowerMethod final : public ICalculateMethod {
 public:
  PowerMethod(double a_A, double a_B, double a_C) : A(a_A), B(a_B), C(a_C) {}
  double Value(int64_t level, double factor) const override;

  const double A, B, C;
};

// A straight line from 0 to A at the threshold, a logarithm to base B above it.
class LinearToLog_CalculateMethod final : public ICalculateMethod {
 public:
  LinearToLog_CalculateMethod(double A, double B, int64_t a_Threshold)
      : Threshold(a_Threshold), _a(A), _b(B) {}
  double Value(int64_t level, double factor) const override;

  const int64_t Threshold;

 private:
  double _a, _b;
};

// A straight line from 0 to A at the threshold, a power with exponent B above it.
class LinearToPower_CalculateMethod final : public ICalculateMethod {
 public:
  LinearToPower_CalculateMethod(double A, double B, int64_t a_Threshold)
      : Threshold(a_Threshold), _a(A), _b(B) {}
  double Value(int64_t level, double factor) const override;

  const int64_t Threshold;

 private:
  double _a, _b;
};

// One curve up to the threshold, another above it.
class ChangeMethod final : public ICalculateMethod {
 public:
  using Curve = std::shared_ptr<const ICalculateMethod>;
  ChangeMethod(Curve firstMethod, Curve secondMethod, int64_t threshold)
      : _firstMethod(std::move(firstMethod)), _secondMethod(std::move(secondMethod)), _threshold(threshold) {}
  double Value(int64_t level, double factor) const override;
  bool IsFixed() const override { return _firstMethod->IsFixed() && _secondMethod->IsFixed(); }
  double Value_Range(int64_t start_level, int64_t end_level, double factor) const override;

 private:
  Curve _firstMethod, _secondMethod;
  int64_t _threshold;
};

// One curve up to the threshold. Above it a second one, which starts again at level 1, is added to the value
// at the threshold.
class ChangeAdditiveMethod final : public ICalculateMethod {
 public:
  using Curve = std::shared_ptr<const ICalculateMethod>;
  ChangeAdditiveMethod(Curve firstMethod, Curve secondMethod, int64_t threshold)
      : ChangeAdditiveMethod(std::move(firstMethod), std::move(secondMethod),
                             [threshold] { return threshold; }) {}
  // For a threshold that changes, such as the rank.
  ChangeAdditiveMethod(Curve firstMethod, Curve secondMethod, std::function<int64_t()> threshold)
      : _firstMethod(std::move(firstMethod)),
        _secondMethod(std::move(secondMethod)),
        _threshold(std::move(threshold)) {}
  double Value(int64_t level, double factor) const override;
  bool IsFixed() const override { return false; }  // nor is its threshold

 private:
  Curve _firstMethod, _secondMethod;
  std::function<int64_t()> _threshold;
};

// A curve made of a function.
class FreeMethod final : public ICalculateMethod {
 public:
  using ValueFunc = std::function<double(int64_t level, double factor)>;
  explicit FreeMethod(ValueFunc valueFunc) : _valueFunc(std::move(valueFunc)) {}
  double Value(int64_t level, double factor) const override { return _valueFunc(level, factor); }
  bool IsFixed() const override { return false; }  // the function may read anything

 private:
  ValueFunc _valueFunc;
};
