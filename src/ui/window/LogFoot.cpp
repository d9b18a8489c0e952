#include "ui/window/LogFoot.h"

#include "game/Main.h"
#include "game/notices/FoldedLog.h"
#include "game/notices/Log.h"
#include "game/pages/Pages.h"
#include "ui/model/Markup.h"

void LogFoot::Refresh() {
  if (main.log->Count() == _seen) return;
  _seen = main.log->Count();
  constexpr size_t LinesShown = 3;
  _lines.clear();
  for (const FoldedLine& line : FoldedLines(*main.log, LinesShown))
    _lines += LabelText(WithCount(FirstParagraph(line.text), line.times)).replace("<br>", " ");
  emit changed();
}

void LogFoot::open() { main.pages->Open(PageKind::log); }
