/*
 * Rebuilds the rows of the whole log, with repeats folded into one counted line, but only when the
 * log's count has changed.
 */
#include "ui/window/LogPage.h"

#include "game/Main.h"
#include "game/notices/FoldedLog.h"
#include "game/notices/Log.h"
#include "ui/model/Markup.h"

void LogPage::Refresh() {
  const Log& log = *main.log;
  if (log.Count() == _seen) return;
  _seen = log.Count();
  std::vector<ProseRow> rows;
  for (const FoldedLine& line : FoldedLines(log, Log::LinesKept))
    rows.push_back({line.id, ProseText(WithCount(line.text, line.times))});
  _lines.Set(std::move(rows));
}
