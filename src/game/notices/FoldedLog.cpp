/*
 * Prepares log lines for display: it folds repeats, tells old news from new and shortens notes
 * about unlocked things. Kinds of lines are recognised by their text alone, by comparing their
 * start with the part of the sentence form before its first placeholder. Changing such a form
 * therefore changes what is recognised.
 */
#include "game/notices/FoldedLog.h"

#include <algorithm>

#include "game/notices/Log.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// What all lines of this form begin with.
std::string_view StartOf(SentenceId sentence) {
  const std::string_view form = Name(sentence);
  return form.substr(0, form.find('{'));
}
std::string_view StartOfUnlockNotes() { return StartOf(DomainSentence::UnlockAnnounce); }

bool IsFailure(std::string_view line) {
  using enum SentenceKind;
  constexpr SentenceKind failures[] = {AutoSaveFailure_Save,     ManualSaveFailure_Save,
                                       FileSaveFailure_Save,     CloudSaveFailure_Save,
                                       LoadFailureAnnounce_Save, CloudLoadFailure_Save};
  return std::ranges::any_of(failures,
                             [=](SentenceKind failure) { return line.starts_with(StartOf(failure)); });
}

}  // namespace

std::vector<FoldedLine> FoldedLines(const Log& log, size_t most) {
  const auto& lines = log.Lines();
  std::vector<FoldedLine> folded;
  for (size_t place = 0; place < lines.size(); ++place) {
    // Only the last FoldsAmong entries are searched; a line equal to an older one starts a new
    // entry.
    const auto newest = folded.end() - std::min<ptrdiff_t>(folded.size(), FoldsAmong);
    const auto same = std::ranges::find(newest, folded.end(), lines[place], &FoldedLine::text);
    if (same == folded.end()) {
      // Counted back from the log's total: with a Count() of 100 and 20 lines held, the first gets
      // 80 and the last 99. A later repeat keeps this number.
      folded.push_back({log.Count() - int64_t(lines.size() - place), lines[place], 1});
    } else {
      ++same->times;
      // Moves the repeated entry to the end and keeps the others in order: A, B, C and another A
      // become B, C, A.
      std::rotate(same, same + 1, folded.end());
    }
  }
  // Cut only now, since a later repeat can still bring an early entry to the end.
  if (folded.size() > most) folded.erase(folded.begin(), folded.end() - ptrdiff_t(most));
  return folded;
}

// Counts the unbroken run that ends at `place`, itself included: A, B, B gives 2 for the last.
size_t Repeats(const Log& log, size_t place) {
  const auto& lines = log.Lines();
  size_t times = 1;
  while (times <= place && lines[place - times] == lines[place]) ++times;
  return times;
}

// A repeated failure to save or load is never old news.
bool IsOldNews(const Log& log, size_t place) {
  constexpr size_t LinesBefore = 12;
  const auto here = log.Lines().begin() + ptrdiff_t(place);
  return !IsFailure(*here) && std::find(here - ptrdiff_t(std::min(place, LinesBefore)), here, *here) != here;
}

bool IsUnlockNote(std::string_view line) {
  const std::string_view start = StartOfUnlockNotes();
  // Every line starts with an empty text, so an empty start has to match none.
  return !start.empty() && line.starts_with(start);
}

bool IsPageNote(std::string_view line) {
  // With an empty name, what follows the start is the ending that page notes share.
  const std::string note = Sentence(DomainSentence::UnlockAnnounce, "", Name(OtherId(OtherKind::Tab)));
  return IsUnlockNote(line) && line.ends_with(note.substr(StartOfUnlockNotes().size()));
}

// Needs at least one note, and each has to begin with the unlock start, which is cut from all but
// the first.
std::string JoinUnlockNotes(const std::vector<std::string>& notes) {
  constexpr double Room = 68;  // letters; a Chinese or Japanese one has three bytes and is as wide as two
  const auto width = [](std::string_view text) {
    const auto wide = std::ranges::count_if(text, [](char byte) { return byte & 0x80; });
    return static_cast<double>(text.size()) - static_cast<double>(wide) / 3;
  };
  std::string line = notes.front();
  for (size_t i = 1; i < notes.size(); ++i) {
    const std::string next = Name(Word("comma")) + notes[i].substr(StartOfUnlockNotes().size());
    // If the fourth of five notes doesn't fit, the line ends in " +2".
    if (width(line + next) > Room) return line + " +" + std::to_string(notes.size() - i);
    line += next;
  }
  return line;
}

std::string WithCount(std::string_view text, size_t times) {
  return std::string(text) + (times > 1 ? " ×" + std::to_string(times) : "");
}

std::string_view FirstParagraph(std::string_view text) { return text.substr(0, text.find("\n\n")); }
