/*
 * Hands the command line to RunBenchmarks and returns its result.
 */
#include "RunBenchmarks.h"

int main(int argc, char** argv) { return RunBenchmarks(argc, argv); }
