/*
 * Runs the introduction and the later hints as chains: a text is shown, and closing it calls back
 * to show the next. Story pages wait in a stack with the last one on top, and Update ages them to
 * drive the fade-in and unlock Continue; hints go to the windows of Main instead. Start opens the
 * introduction at most once per object, and only for a save that was new when the object was
 * built.
 */
#include "game/story/TutorialContainer.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "game/Main.h"
#include "game/platform/Analytics.h"
#include "game/texts/Texts.h"
#include "kinds/generated/TutorialKind.h"

namespace {

constexpr double Pause = 0.1, FadeIn = 1;  // seconds
constexpr int FadeSteps = 20;
constexpr double SecondsOfBeginners = 10;

}  // namespace

void Monologues::Show(Monologue monologue) { _open.push_back({std::move(monologue)}); }

// Brightens in twenty steps after the pause: at 0.63 seconds, 0.53 * 20 = 10.6 is floored to 10,
// which gives 0.5. The clamp covers the pause, where the value is negative, and the infinity of
// SkipFadeIn.
float Monologues::Opacity() const {
  if (_open.empty()) return 0;
  const double steps = std::floor((_open.back().seconds - Pause) / FadeIn * FadeSteps);
  return static_cast<float>(std::clamp(steps / FadeSteps, 0.0, 1.0));
}

bool Monologues::CanContinue() const { return !_open.empty() && _open.back().seconds >= Pause + FadeIn; }

void Monologues::Continue() {
  if (!CanContinue()) return;
  // The page leaves the stack before its reward runs, since the reward may push the next page,
  // which a later pop would remove.
  const Page read = std::move(_open.back());
  _open.pop_back();
  if (read.monologue.reward) read.monologue.reward();
}

void Monologues::SkipFadeIn() {
  if (!_open.empty()) _open.back().seconds = std::numeric_limits<double>::infinity();
}

void Monologues::AddSeconds(float seconds) {
  // Covered pages age too, so they may be opaque at once when the one above closes.
  for (Page& page : _open) page.seconds += seconds;
}

TutorialContainer::TutorialContainer(Main& main)
    : moments(main), _main(main), _isBeginner(main.S.allTime < SecondsOfBeginners) {}

void TutorialContainer::Show(Step step) {
  using enum TutorialKind;
  switch (step) {
    case Step::Introduction:
      return ShowMonologues({introduction_story1, introduction_story2, introduction_story3},
                            [this] { ShowResults({introduction_instant}); });
    case Step::AfterInstantAction:
      return ShowResults({introduction_loop});
    case Step::AfterInstantAction2:
      return ShowResults({introduction_instant2});
    case Step::BeforeUpgradeAction:
      return ShowResults({introduction_upgrade});
    case Step::AfterUpgradeAction:
      Analytics::TutorialComplete(_main);
      return ShowResults({introduction_next, introduction_end});
    case Step::Movement:
      return ShowResults({movement});
  }
}

// Shows the texts one after the other, and then calls `afterwards`.
void TutorialContainer::ShowMonologues(std::list<TutorialId> texts, std::function<void()> afterwards) {
  if (texts.empty()) return afterwards();
  std::string text = Name(texts.front());
  texts.pop_front();
  monologues.Show({std::move(text), [this, texts = std::move(texts), afterwards = std::move(afterwards)] {
                     ShowMonologues(texts, afterwards);
                   }});
}

void TutorialContainer::ShowResults(std::list<TutorialId> texts) {
  if (texts.empty()) return;
  std::string text = Name(texts.front());
  texts.pop_front();
  _main.windows.ShowFixedWidth(std::move(text), [this, texts = std::move(texts)] { ShowResults(texts); });
}

bool TutorialContainer::CanStart() const {
  return _main.executedOfflineBonus && _main.secondsSinceStart >= 1;
}

void TutorialContainer::Start() {
  // The flag is set only once CanStart holds, so a click that comes too early doesn't use up the
  // start.
  if (!CanStart() || std::exchange(_hasStarted, true)) return;
  if (!_isBeginner) return;
  Show(Step::Introduction);
  // Announcements are marked as unread.
  _main.S.watched_announce.assign(_main.S.watched_announce.size(), false);
}

void TutorialContainer::Update(float seconds) {
  monologues.AddSeconds(seconds);
  moments.AddSeconds(seconds);
}
