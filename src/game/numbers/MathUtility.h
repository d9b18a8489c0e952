#pragma once

#include <span>

struct BigNumber;
class Random;

// Mathematical functions for prices, drops and draws.

// The larger solution of A * x^2 + B * x + C = 0. Throws if there is none.
double QuadractiFormulaPlus(double A, double B, double C);
BigNumber QuadractiFormulaPlus(const BigNumber& A, const BigNumber& B, const BigNumber& C);

// A draw from the normal distribution.
double BoxMullerWithEngineRandom(Random& random, double ave = 0, double sigma = 1);
// A draw from the log-normal distribution; the parameters are those of the normal distribution behind it.
double GetAtRandomByLogNormalDistribution(Random& random, double ave_nd, double sigma_nd);

// Draws whether something with a chance of `percent` happens.
bool Happens(Random& random, float percent);

// Draws an index. `probability` holds the weights, whose sum may be any number.
int WeightedPick(Random& random, std::span<const float> probability);

// Draws how often something with a chance of `p` happens in `n` trials, without a draw for each trial. After
// `buffer` draws outside 0 to `n` it returns the average.
int SimulateBinomialDistributionSum(Random& random, float p, int n, int buffer = 10);

// The value limited to `Min` and `Max`; NaN becomes `Min`.
double DomainValue(double Value, double Max, double Min);
