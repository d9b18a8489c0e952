#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class Log;

// The log as it is shown: equal lines in a row become one line with a count, where it was written last.
// A line repeats if it equals one of the newest `FoldsAmong`, so that two kinds of chests found by turns
// don't push everything else out of sight.
constexpr ptrdiff_t FoldsAmong = 3;
struct FoldedLine {
  int64_t id;  // the number of its first occurrence among all lines ever written
  std::string_view text;
  size_t times;
};

// The last `most` lines, the oldest first. They are valid until the log changes.
std::vector<FoldedLine> FoldedLines(const Log& log, size_t most);
// How many equal lines in a row end at this index of `log.Lines()`; at least 1.
size_t Repeats(const Log& log, size_t place);
// One of the dozen lines before this place is the same. A failure to save or to read is news each time.
bool IsOldNews(const Log& log, size_t place);
bool IsUnlockNote(std::string_view line);  // "[ Unlock ] Farm work (Work)"
bool IsPageNote(std::string_view line);    // "[ Unlock ] Quests (Page)"
// Several as one line, as far as there is room: "[ Unlock ] Farm work (Work), Sin (Resource) +3"
std::string JoinUnlockNotes(const std::vector<std::string>& notes);
std::string WithCount(std::string_view text, size_t times);  // "No room. ×3"
std::string_view FirstParagraph(std::string_view text);
