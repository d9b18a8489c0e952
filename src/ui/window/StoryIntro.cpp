/*
 * Works out what covers the game: the cover until the tutorials have started, then the monologue
 * being shown. The constructor settles title and picture once, since both depend on how this life
 * began. Frame polls the tutorials and emits changed only when a value differs; goOn calls it as
 * well, so a step forward shows without waiting for the next frame.
 */
#include "ui/window/StoryIntro.h"

#include "game/Main.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/story/TutorialContainer.h"
#include "game/texts/Texts.h"
#include "kinds/generated/VarnelKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/rebirth/ScenariosPage.h"

namespace {

QString NameOfLife(const Main& main) {
  if (main.S.reincarnation_num == 0) return {};
  // The counter holds the rebirths so far: after 2 of them this is life 3.
  const int number = main.S.reincarnation_num + 1;
  const VarnelId scenario = main.selectNextVarnel->CurrentVarnel();
  return LabelText(scenario == VarnelKind::nothing
                       ? Sentence(Word("lifeNumber"), number)
                       : Sentence(Word("lifeOfScenario"), number, Name(scenario)));
}

}  // namespace

StoryIntro::StoryIntro(Main& shown) : Screen(shown), _life(NameOfLife(shown)) {
  constexpr double New = 1;  // seconds
  const Varnel* const scenario = main.scenarios->Find(main.selectNextVarnel->CurrentVarnel());
  // Later in a life, or without a scenario, _ending stays empty and _step 0.
  if (main.S.timeFromLastReincarnation >= New || !scenario) return;
  if (!VarnelHasIllustration(scenario->info.VarnelId)) return;
  const auto seen = scenario->Illustration();
  _ending = EndingPicture(scenario->info.VarnelId);
  _step = seen ? seen->Step() : -1;
}

void StoryIntro::Frame() {
  Monologues& monologues = main.tutorials->monologues;
  const Monologues::Monologue* shown = monologues.Shown();
  if (shown && IsShiftHeld()) monologues.SkipFadeIn();
  const bool isCover = !main.tutorials->HasStarted();
  const double opacity = monologues.Opacity();
  auto now = std::tuple(isCover, isCover ? main.tutorials->CanStart() : opacity == 1,
                        shown ? LabelText(shown->description) : QString(), opacity);
  // A tuple of references, so the assignment below writes all four members.
  auto last = std::tie(_isCover, _canGoOn, _text, _opacity);
  if (last == now) return;
  last = std::move(now);
  emit changed();
}

void StoryIntro::goOn() {
  _isCover ? main.tutorials->Start() : main.tutorials->monologues.Continue();
  Frame();
}

bool StoryIntro::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  if (key != Qt::Key_Space && key != Qt::Key_Return && key != Qt::Key_Enter) return false;
  goOn();
  return true;
}
