/*
 * Runs the registered benchmarks with a console reporter that also remembers failures, and turns a
 * failed run, an empty selection or an exception into exit status 1.
 */
#include "RunBenchmarks.h"

#include <benchmark/benchmark.h>

#include <exception>
#include <iostream>

namespace {

// The library calls it `error_occurred` before version 1.8, and `skipped` since.
bool HasFailed(const auto& run) {
  if constexpr (requires { run.skipped; })
    return run.skipped;
  else
    return run.error_occurred;
}

struct FailureReporter : benchmark::ConsoleReporter {
  FailureReporter() : ConsoleReporter(OO_None) {}
  void ReportRuns(const std::vector<Run>& runs) override {
    // Runs arrive in batches, so `|=` keeps a failure from an earlier batch when later ones
    // succeed.
    for (const Run& run : runs) hasFailed |= HasFailed(run);
    ConsoleReporter::ReportRuns(runs);
  }
  bool hasFailed = false;
};

}  // namespace

int RunBenchmarks(int argc, char** argv) try {
  benchmark::Initialize(&argc, argv);
  FailureReporter reporter;
  return benchmark::RunSpecifiedBenchmarks(&reporter) == 0 || reporter.hasFailed;
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
