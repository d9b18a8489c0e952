/*
 * Folds runs of equal neighbouring log lines into one entry with a count, walking back from the
 * newest line until `most` entries exist, then restoring the order.
 */
#include "ui/model/FoldedLog.h"

#include <algorithm>

#include "game/notices/Log.h"

std::vector<FoldedLine> FoldedLines(const Log& log, size_t most) {
  const auto& lines = log.Lines();
  std::vector<FoldedLine> folded;
  for (size_t end = lines.size(); end > 0 && folded.size() < most;) {
    const size_t times = Repeats(log, end - 1);
    end -= times;
    // `end` is now the first line of the run: with Count() 100 and 10 lines held, index 7 gives
    // 97.
    folded.push_back({log.Count() - int64_t(lines.size() - end), lines[end], times});
  }
  std::ranges::reverse(folded);
  return folded;
}

size_t Repeats(const Log& log, size_t place) {
  const auto& lines = log.Lines();
  size_t times = 1;
  while (times <= place && lines[place - times] == lines[place]) ++times;
  return times;
}

std::string WithCount(std::string_view text, size_t times) {
  return std::string(text) + (times > 1 ? " ×" + std::to_string(times) : "");
}

std::string_view FirstParagraph(std::string_view text) { return text.substr(0, text.find("\n\n")); }
