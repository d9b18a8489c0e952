#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "game/numbers/BigNumber.h"

// Growth curves: what the next level costs, and what it gives. Content holds its curve without knowing the
// kind, as a `std::shared_ptr<const ICalculateMethod>`; several may share one. `factor` scales the whole
// curve: a discount, a bonus, or 1.
//
// Sums and affordable levels are closed formulas, so a billion levels take no longer than ten. Not every
// curve has them: one that can only tell its value throws when it is asked for more.
struct ICalculateMethod {
  using Number = double;
  virtual ~ICalculateMethod() = default;

  virtual double Value(int64_t level, double factor) const = 0;
  // The sum over the levels from `start_level` up to, but without, `end_level`.
  virtual double Value_Range(int64_t start_level, int64_t end_level, double factor) const;
  // The level, with its fraction, that has this value.
  virtual double Inverse(double Value, double factor) const;
  // How many levels beyond `start_level` this much pays for.
  virtual int64_t HowMuchIncreaseLevel(int64_t start_level, double Value, double factor) const;
};

// The same for values that outgrow a double.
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
  // The sum of the levels from 1 to `end_level`, or A0 when there are none.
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
  double Value_Range(int64_t start_level, int64_t end_level, double factor) const override;

 private:
  Curve _firstMethod, _secondMethod;
  int64_t _threshold;
};

// One curve up to the threshold; above it a second one that starts anew, on top of what the first reached.
class ChangeAdditiveMethod final : public ICalculateMethod {
 public:
  using Curve = std::shared_ptr<const ICalculateMethod>;
  ChangeAdditiveMethod(Curve firstMethod, Curve secondMethod, int64_t threshold)
      : ChangeAdditiveMethod(std::move(firstMethod), std::move(secondMethod),
                             [threshold] { return threshold; }) {}
  // For a threshold that moves with the game, as the rank of this life does.
  ChangeAdditiveMethod(Curve firstMethod, Curve secondMethod, std::function<int64_t()> threshold)
      : _firstMethod(std::move(firstMethod)),
        _secondMethod(std::move(secondMethod)),
        _threshold(std::move(threshold)) {}
  double Value(int64_t level, double factor) const override;

 private:
  Curve _firstMethod, _secondMethod;
  std::function<int64_t()> _threshold;
};

// Any other growth, written where it is needed.
class FreeMethod final : public ICalculateMethod {
 public:
  using ValueFunc = std::function<double(int64_t level, double factor)>;
  explicit FreeMethod(ValueFunc valueFunc) : _valueFunc(std::move(valueFunc)) {}
  double Value(int64_t level, double factor) const override { return _valueFunc(level, factor); }

 private:
  ValueFunc _valueFunc;
};
