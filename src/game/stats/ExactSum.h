#pragma once

#include <cmath>

// A sum that also keeps the rounding errors, so that ten times 0.1 is exactly 1. Bonuses that are added one
// by one in play and all at once after a load therefore have the same sum.
class ExactSum {
 public:
  double Value() const {
    const double sum = _sum + _lost;
    return std::isfinite(sum) ? sum : _sum;  // _lost means nothing when _sum is infinite
  }

  void Add(double value) {
    const double sum = _sum + value;
    const double part = sum - _sum;
    _lost += (_sum - (sum - part)) + (value - part);
    _sum = sum;
  }
  // Adds the exact product.
  void Add(double value, double times) {
    const double product = value * times;
    Add(product);
    if (std::isfinite(product)) _lost += std::fma(value, times, -product);
  }

 private:
  double _sum = 0;   // rounded at each step
  double _lost = 0;  // by that
};
