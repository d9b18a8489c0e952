/*
 * Counts equal lines and passes a line to the sink only when its count is a power of ten. The sink
 * and the counts are shared by the whole program and created at first use.
 */
#include "engine/Log.h"

#include <cstdio>
#include <string>
#include <unordered_map>
#include <utility>

namespace Debug {
namespace {

struct State {
  Sink sink;
  std::unordered_map<std::string, int> counts;
};

State& Notes() {
  static State state{.sink = [](std::string_view line) {
    std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
  }};
  return state;
}

}  // namespace

void Log(std::string_view source, std::string_view message) {
  State& state = Notes();
  if (!state.sink) return;
  std::string line;
  line.append(source).append(": ").append(message);
  if (state.counts.size() > 10'000) state.counts.clear();  // messages with numbers in them never repeat
  const int count = ++state.counts[line];
  int power = 1;
  while (power < count && power < 1'000'000'000) power *= 10;
  // For a count of 30 the loop stops at 100 and nothing is written; for 10 it stops at 10.
  if (power != count) return;
  if (count > 1) line += " (" + std::to_string(count) + " times)";
  state.sink(line);
}

Sink SetSink(Sink sink) {
  State& state = Notes();
  // A new sink gets each message from its first time on.
  state.counts.clear();
  return std::exchange(state.sink, std::move(sink));
}

}  // namespace Debug
