#include "ui/window/LogFoot.h"

#include <algorithm>
#include <utility>

#include "game/Main.h"
#include "game/notices/FoldedLog.h"
#include "game/notices/Log.h"
#include "game/pages/Pages.h"
#include "ui/model/Markup.h"

namespace {

constexpr double LongestPause = 4;  // seconds between lines of one batch

}  // namespace

void LogFoot::Refresh() {
  if (main.log->Count() == _seen) return;
  if (main.secondsSinceStart - _changedAt > LongestPause) _batch = _seen;
  _changedAt = main.secondsSinceStart;
  _seen = main.log->Count();
  constexpr qsizetype LinesShown = 3;
  constexpr size_t LinesRead = 40;
  _lines.clear();
  // Of the unlock notes only one is shown, or they would push out what people say: of the newest batch, the
  // one about a new page, or else the last.
  bool hasUnlockNote = false;
  int laterLines = -1;  // than the one that stands out
  const std::vector<FoldedLine> log = FoldedLines(*main.log, LinesRead);
  for (auto line = log.rbegin(); line != log.rend() && _lines.size() < LinesShown; ++line) {
    const bool isUnlockNote = IsUnlockNote(line->text);
    if (isUnlockNote && std::exchange(hasUnlockNote, true)) continue;
    if (isUnlockNote) {
      const auto end = std::find_if(line, log.rend(), [this](const FoldedLine& each) {
        return !IsUnlockNote(each.text) || each.id < _batch;
      });
      const auto page = std::ranges::find_if(line, end, IsPageNote, &FoldedLine::text);
      if (page != end) line = page;
    } else if (laterLines < 0) {
      laterLines = int(_lines.size());
    }
    _lines.prepend(LabelText(WithCount(FirstParagraph(line->text), line->times)).replace("<br>", " "));
  }
  _latest = laterLines < 0 ? -1 : int(_lines.size()) - 1 - laterLines;
  emit changed();
}

void LogFoot::open() { main.pages->Open(PageKind::log); }
