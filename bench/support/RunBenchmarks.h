#pragma once

// Runs the benchmarks that the arguments ask for. Returns the program's exit status: 1 when none ran, or when
// one ended with an error.
int RunBenchmarks(int argc, char** argv);
