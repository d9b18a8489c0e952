/*
 * Rebuilds one row per kept log line, without folding, when the log's count has changed.
 */
#include "ui/window/Notes.h"

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/Markup.h"

void Notes::Refresh() {
  const Log& log = *main.log;
  if (log.Count() == _seen) return;
  _seen = log.Count();
  std::vector<ProseRow> rows;
  // With 250 lines written and 200 kept, the ids run from 50 to 249.
  int64_t id = log.Count() - std::ssize(log.Lines());
  for (const std::string& line : log.Lines()) rows.push_back({id++, ProseText(line)});
  _lines.Set(std::move(rows));
}

// Without the leading :: the member Name would hide the free function.
QString Notes::Name() const { return LabelText(::Name(OtherId(OtherKind::Log))); }
