// What every visible number costs, fifty times a second.
#include <benchmark/benchmark.h>

#include "game/numbers/CalculateMethod.h"
#include "game/numbers/SerializedRandom.h"
#include "game/texts/NumberText.h"

namespace {

// The value changes before each call: from 12 the first numbers written are 12.75 and 13.25, which
// need both decimals.
void WriteNumber(benchmark::State& state) {
  const NumberFormat numbers;
  double value = static_cast<double>(state.range(0)) + 0.25;
  for (auto _ : state) benchmark::DoNotOptimize(numbers.tDigit(value += 0.5, {.decimal_point = 2}));
}
BENCHMARK(WriteNumber)->Arg(12)->Arg(123'456)->Arg(1'000'000'000'000'000'000);

// Here the number stays the same, so the time is that of the formatting alone.
void WriteBigNumber(benchmark::State& state) {
  const NumberFormat numbers;
  const BigNumber value(1.2345, 200);
  for (auto _ : state) benchmark::DoNotOptimize(numbers.tDigit(value));
}
BENCHMARK(WriteBigNumber);

void WriteTime(benchmark::State& state) {
  // One day, one hour, one minute and one second: 86400 + 3600 + 60 + 1.
  double seconds = 90061;
  for (auto _ : state) benchmark::DoNotOptimize(DoubleTimeToDate(seconds += 1));
}
BENCHMARK(WriteTime);

// The gold grows by 1000 each time, so that each question is a new one.
void AffordableLevels(benchmark::State& state) {
  const ExponentialMethod curve(0, 10, 1.07);
  double gold = 1e6;
  for (auto _ : state) benchmark::DoNotOptimize(curve.HowMuchIncreaseLevel(100, gold += 1000, 0.9));
}
BENCHMARK(AffordableLevels);

void AffordableBigLevels(benchmark::State& state) {
  const BigExponentialMethod curve(0, 10, 1.07);
  BigNumber exp(1, 200);
  // The amount grows by one percent a turn, and that multiplication is timed as well.
  for (auto _ : state) benchmark::DoNotOptimize(curve.HowMuchIncreaseLevel(6000, exp = exp * 1.01, 0.9));
}
BENCHMARK(AffordableBigLevels);

void SeededDraw(benchmark::State& state) {
  Random random;
  std::string saved;
  for (auto _ : state) {
    // Made anew each turn and alive until the turn ends, so the draw below falls within its
    // lifetime. The saved text is carried over to the next turn.
    SerializedRandom luck(random, saved, 1);
    benchmark::DoNotOptimize(random.Value());
  }
}
BENCHMARK(SeededDraw);

}  // namespace
