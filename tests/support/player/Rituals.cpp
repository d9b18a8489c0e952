#include "support/player/Rituals.h"

#include <algorithm>

#include "game/Main.h"
#include "game/rebirth/DarkRitual.h"
#include "game/rebirth/SacredRitual.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ResourceKind.h"

namespace autoplay {
namespace {

// Ranks that are taken again pay their ink again.
bool StoryWaitsForRitual(const Main& main, const Mind& mind) {
  return std::ranges::any_of(mind.wishes.List(), [&](const Wish& wish) {
    if (wish.weight < Wishes::MainRoad && mind.Boredom() < 3) return false;
    if (wish.lacks.empty())
      return wish.price.Of(ResourceKind::inspiration) > Good(ResourceKind::inspiration).Owned(main);
    return std::ranges::count(wish.lacks, Lack::Kind::DarkRituals, &Lack::kind) > 0;
  });
}

}  // namespace

bool TakeRank(Main& main, Mind&) {
  if (!main.sacredRitual->CanJudge()) return false;
  main.sacredRitual->JudgeRank();
  return true;
}

bool PerformDarkRitual(Main& main, Mind& mind) {
  DarkRitual& ritual = *main.darkRitual;
  if (!main.SR.released_element[ElementKind::darkRitual] || !ritual.Available()) return false;
  if (main.secondsSinceStart < 2 * Minute)
    return false;  // first he enjoys the rank that the absence has brought
  const double gain = ritual.GetTalent() / main.S.talentFactor;
  const double untilLeaving = mind.leavesAt - mind.now;
  const bool isEvening = untilLeaving < 25 * Minute && untilLeaving > 10 * Minute;
  const bool wantsRank = mind.wishes.demands.rank > 0;

  double enough = mind.leavesAt == Never ? 1.2 : 3;
  if (isEvening) enough = wantsRank ? 1.2 : 0.7;
  if (StoryWaitsForRitual(main, mind)) enough = std::min(enough, wantsRank ? 0.7 : 0.1);
  if (gain < enough && main.S.darkritual_num > 0) return false;
  ritual.DoShallowAscend();
  return true;
}

}  // namespace autoplay
