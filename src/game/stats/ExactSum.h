#pragma once

#include <cmath>

// A sum that also keeps the rounding errors, so that ten times 0.1 is exactly 1. Bonuses that are added one
// by one in play and all at once after a load therefore have the same sum.
class ExactSum {
 public:
  double Value() const { return _high; }

  void Add(double value) {
    const double sum = _high + value;
    const double part = sum - _high;
    const double lost = (_high - (sum - part)) + (value - part);
    Settle(sum, _low + lost);
  }
  // Adds the exact product.
  void Add(double value, double times) {
    const double product = value * times;
    Add(product);
    if (std::isfinite(product)) Settle(_high, _low + std::fma(value, times, -product));
  }

 private:
  void Settle(double high, double low) {
    _high = high + low;
    _low = low - (_high - high);
    if (!std::isfinite(_low)) _high = high, _low = 0;  // so is _low when _high isn't
  }

  double _high = 0;  // the sum, rounded once
  double _low = 0;   // the rounding error
};
