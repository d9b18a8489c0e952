#include "ui/window/LogFoot.h"

#include <ranges>
#include <utility>

#include "game/Main.h"
#include "game/notices/FoldedLog.h"
#include "game/notices/Log.h"
#include "game/pages/Pages.h"
#include "ui/model/Markup.h"

void LogFoot::Refresh() {
  if (main.log->Count() == _seen) return;
  _seen = main.log->Count();
  constexpr qsizetype LinesShown = 3;
  constexpr size_t LinesRead = 40;
  _lines.clear();
  // Of the unlock notes only the newest is shown, or they would push out what people say.
  bool hasUnlockNote = false;
  int laterLines = -1;  // than the one that stands out
  for (const FoldedLine& line : FoldedLines(*main.log, LinesRead) | std::views::reverse) {
    if (_lines.size() == LinesShown) break;
    const bool isUnlockNote = IsUnlockNote(line.text);
    if (isUnlockNote && std::exchange(hasUnlockNote, true)) continue;
    if (!isUnlockNote && laterLines < 0) laterLines = int(_lines.size());
    _lines.prepend(LabelText(WithCount(FirstParagraph(line.text), line.times)).replace("<br>", " "));
  }
  _latest = laterLines < 0 ? -1 : int(_lines.size()) - 1 - laterLines;
  emit changed();
}

void LogFoot::open() { main.pages->Open(PageKind::log); }
