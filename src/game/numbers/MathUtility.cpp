/*
 * Solves quadratic equations for double and BigNumber with one template, and turns uniform draws
 * into normal, log-normal, weighted and binomial ones. The log-normal draw and the binomial draw
 * with a large mean both build on BoxMullerWithEngineRandom.
 */
#include "game/numbers/MathUtility.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>
#include <stdexcept>

#include "engine/Cast.h"
#include "engine/Random.h"
#include "game/numbers/BigNumber.h"

namespace {

double SquareRoot(double x) { return std::sqrt(x); }
BigNumber SquareRoot(const BigNumber& x) { return BigNumber::Pow(x, 0.5); }

template <class Number>
Number Solve(const Number& A, const Number& B, const Number& C) {
  // For x^2 + 3x - 4 the discriminant is 25, and the form for a positive B gives 8 / (3 + 5) = 1.
  const Number discriminant = B * B - A * C * 4.0;
  if (discriminant < Number(0)) throw std::invalid_argument("The answer will be null.");
  // Written so that no nearly equal numbers are subtracted; it also covers A = 0.
  if (B > Number(0)) return C * -2.0 / (B + SquareRoot(discriminant));
  if (A == Number(0)) return -C / B;
  return (SquareRoot(discriminant) - B) / (A * 2.0);
}

}  // namespace

double QuadractiFormulaPlus(double A, double B, double C) { return Solve(A, B, C); }
BigNumber QuadractiFormulaPlus(const BigNumber& A, const BigNumber& B, const BigNumber& C) {
  return Solve(A, B, C);
}

double BoxMullerWithEngineRandom(Random& random, double ave, double sigma) {
  // 0 has no logarithm and is replaced by the smallest possible draw above it.
  const double u1 = std::max<double>(random.Value(), 0x1p-24);
  const double u2 = random.Value();
  // The lower limit of `u1` also bounds the result: it stays within about 5.77 sigma of the
  // average.
  return std::sqrt(-2 * std::log(u1)) * sigma * std::cos(2 * std::numbers::pi * u2) + ave;
}

double GetAtRandomByLogNormalDistribution(Random& random, double ave_nd, double sigma_nd) {
  return std::exp(BoxMullerWithEngineRandom(random, ave_nd, sigma_nd));
}

bool Happens(Random& random, float percent) { return random.Range(0.f, 100.f) < percent; }

int WeightedPick(Random& random, std::span<const float> probability) {
  float rest = random.Range(0.f, std::accumulate(probability.begin(), probability.end(), 0.f));
  int last = 0;
  for (size_t i = 0; i < probability.size(); ++i) {
    // Skipped, so that a draw of exactly 0 can't pick a weight of 0. With the weights 2, 0, 3 and
    // a draw of 4, the first leaves 2, which is below 3, so the index is 2.
    if (probability[i] <= 0) continue;
    last = static_cast<int>(i);
    if (rest < probability[i]) break;
    rest -= probability[i];
  }
  return last;  // also for a draw that rounding puts beyond the last weight
}

int SimulateBinomialDistributionSum(Random& random, float p, int n, int buffer) {
  if (p > 1) return n;
  p = std::max(p, 0.f);
  const float mean = p * static_cast<float>(n);
  // The normal distribution is a bad approximation for small numbers. Draw the distances between hits
  // instead.
  if (mean < 50) {
    if (!(mean > 0)) return 0;
    // For a `p` of 1 this is minus infinity, which makes every distance 1, so all `n` trials hit.
    const double logOfMiss = std::log1p(-static_cast<double>(p));
    int hits = 0;
    for (double trials = 0;; ++hits) {
      // The distance to the next hit, at least 1. With a `p` of 0.5, a draw of 0.2 gives
      // floor(2.32) + 1 = 3: two misses, then a hit. The limit of 1e-12 keeps the logarithm
      // finite.
      trials += std::floor(std::log(std::max(random.Value(), 1e-12f)) / logOfMiss) + 1;
      if (trials > n) return hits;
    }
  }
  const double spread = std::sqrt(p * (1 - p) * static_cast<float>(n));
  for (int i = 0; i < std::max(buffer, 1); ++i) {
    // The normal curve has no ends, so a draw can fall outside 0 to `n`; it is repeated rather
    // than clamped, which would pile up results at the ends.
    const double draw = std::trunc(BoxMullerWithEngineRandom(random, mean, spread));
    if (draw >= 0 && draw <= n) return static_cast<int>(draw);
  }
  return Saturate<int>(mean);
}

double DomainValue(double Value, double Max, double Min) {
  // Negated so that NaN, which fails every comparison, is caught too. If `Min` is above `Max`, the
  // result is `Max`.
  if (!(Value > Min)) Value = Min;
  return Value >= Max ? Max : Value;
}
