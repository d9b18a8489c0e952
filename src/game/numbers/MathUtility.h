#pragma once

#include <span>

struct BigNumber;
class Random;

// The arithmetic behind prices, drops and draws.

// The larger x with A * x^2 + B * x + C = 0. Throws when there is none.
double QuadractiFormulaPlus(double A, double B, double C);
BigNumber QuadractiFormulaPlus(const BigNumber& A, const BigNumber& B, const BigNumber& C);

// A draw from the normal distribution.
double BoxMullerWithEngineRandom(Random& random, double ave = 0, double sigma = 1);
// e raised to a normal draw with these two.
double GetAtRandomByLogNormalDistribution(Random& random, double ave_nd, double sigma_nd);

// Whether something happens that does so this often, in percent.
bool Happens(Random& random, float percent);

// An index, each as likely as its weight. The weights may add up to anything.
int WeightedPick(Random& random, std::span<const float> probability);

// How often something of chance `p` happened in `n` trials, without trying them one by one. After `buffer`
// impossible draws it is the average.
int SimulateBinomialDistributionSum(Random& random, float p, int n, int buffer = 10);

// The value, kept between `Min` and `Max`; not-a-number becomes `Min`.
double DomainValue(double Value, double Max, double Min);
