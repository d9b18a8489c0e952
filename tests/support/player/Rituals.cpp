/*
 * Decides when to take a rank and when to perform the dark ritual that resets it. The first
 * happens whenever it is possible. The second compares the gain in talent with a threshold that
 * depends on the session's end and on what the goals wait for.
 */
#include "support/player/Rituals.h"

#include <algorithm>

#include "game/Main.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/SacredRitual.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ResourceKind.h"

namespace autoplay {
namespace {

// A dark ritual resets the rank, and each new rank gives ink again.
bool StoryWaitsForRitual(const Main& main, const PlayerState& state) {
  return std::ranges::any_of(state.goals.List(), [&](const Goal& goal) {
    // Lesser goals count only from stall level 3 on, which is reached after 2.5 * 8 = 20 minutes
    // without progress.
    if (goal.weight < Goals::MainRoad && state.StallLevel() < 3) return false;
    if (goal.lacks.empty())
      return goal.price.Of(ResourceKind::inspiration) > Good(ResourceKind::inspiration).Owned(main);
    return std::ranges::count(goal.lacks, Lack::Kind::DarkRituals, &Lack::kind) > 0;
  });
}

}  // namespace

bool TakeRank(Main& main, PlayerState&) {
  if (!main.sacredRitual->CanJudge()) return false;
  main.sacredRitual->JudgeRank();
  return true;
}

bool PerformDarkRitual(Main& main, PlayerState& state) {
  DarkRitual& ritual = *main.darkRitual;
  if (!main.SR.released_element[ElementKind::darkRitual] || !ritual.Available()) return false;
  if (main.secondsSinceStart < 2 * Minute)
    return false;  // use the rank that the absence has brought for a while
  const double gain = ritual.GetTalent() / main.S.talentFactor;
  const double untilLeaving = state.sessionEnd - state.now;
  const bool isEvening = untilLeaving < 25 * Minute && untilLeaving > 10 * Minute;
  const bool wantsRank = state.goals.demands.rank > 0;

  double enough = state.sessionEnd == Never ? 1.2 : 3;
  if (isEvening) enough = wantsRank ? 1.2 : 0.7;
  // A waiting story can only lower the threshold, because of the min.
  if (StoryWaitsForRitual(main, state)) enough = std::min(enough, wantsRank ? 0.7 : 0.1);
  // While no dark ritual has been counted yet, the threshold doesn't apply.
  if (gain < enough && main.S.darkritual_num > 0) return false;
  ritual.DoShallowAscend();
  return true;
}

}  // namespace autoplay
