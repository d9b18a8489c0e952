/*
 * Areas and the new mark are handled at each call, while the answer of Releasables::Add decides
 * whether the log gets a line.
 */
#include "game/story/Release.h"

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/story/Areas.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

void ReleaseAction(Main& main, AnyId kind, std::string_view name, const std::vector<AreaId>& areas,
                   AnyId sort) {
  main.areas->Release(areas);
  main.newMarks.Add(kind);
  if (main.releasables->Add(kind)) main.log->Add(Sentence(DomainSentence::UnlockAnnounce, name, Name(sort)));
}
