#include "game/hints/NextPlace.h"

#include <algorithm>
#include <ranges>
#include <set>

#include "game/conditions/Condition.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/story/Areas.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AreaKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Whether the scenario of this life leaves the step open.
bool FitsTheScenario(const Main& main, const UpgradeAction& step) {
  return main.flags->Restrictions(step.Kind()).AllAreTrue(main, true);
}

bool IsAhead(const Main& main, const UpgradeAction& step) {
  return step.data.isOnNext && !step.IsReleased() && !step.IsCompleted() && FitsTheScenario(main, step);
}

// What one of the ways to release a step still waits for.
std::vector<Lack> LacksOf(const Main& main, const ConditionPtr& way) {
  std::vector<Lack> lacks;
  if (!way->IsMet(main)) way->AddLacks(main, lacks);
  return lacks;
}

// A dungeon in which a win is all that a step of the main road waits for. Those in the current area come
// first, then the one for the newest step, unless that is older than the open step of the main road.
const Dungeon* FightForTheNextStep(const Main& main, const UpgradeAction* openStep) {
  const Dungeon* elsewhere = nullptr;
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (step == openStep) elsewhere = nullptr;
    if (!IsAhead(main, *step)) continue;
    for (const ConditionPtr& way : step->data.requireCondition.GetContents()) {
      const std::vector<Lack> lacks = LacksOf(main, way);
      if (lacks.size() != 1 || lacks.front().kind != Lack::Kind::Victories) continue;
      const Dungeon* const dungeon = (*main.dungeons)[DungeonId(lacks.front().order)];
      if (!dungeon || !dungeon->CanChoose()) continue;
      if (dungeon->IsShown()) return dungeon;
      if (!dungeon->data.Areas.empty()) elsewhere = dungeon;
    }
  }
  return elsewhere;
}

// A side step on offer that leads to `ahead`, if that waits for nothing else. Side steps wait for each other
// too.
const UpgradeAction* SideStepTo(const Main& main, const UpgradeAction& ahead, std::set<UpgradeId>& seen) {
  const auto sideStep = [&](const Lack& lack) -> const UpgradeAction* {
    if (lack.kind != Lack::Kind::Step) return nullptr;
    const UpgradeAction* const step = main.upgradeActions->Get(UpgradeId(lack.order));
    return step && !step->IsCompleted() && !step->data.isOnNext && FitsTheScenario(main, *step) ? step
                                                                                                : nullptr;
  };
  for (const ConditionPtr& way : ahead.data.requireCondition.GetContents()) {
    const std::vector<Lack> lacks = LacksOf(main, way);
    if (ahead.data.isOnNext && !std::ranges::all_of(lacks, sideStep)) continue;
    for (const Lack& lack : lacks) {
      const UpgradeAction* const step = sideStep(lack);
      if (!step || !seen.insert(step->Kind()).second) continue;
      if (step->IsActive()) return step;
      if (const UpgradeAction* const before = SideStepTo(main, *step, seen)) return before;
    }
  }
  return nullptr;
}

const UpgradeAction* SideStepForTheNextStep(const Main& main) {
  std::set<UpgradeId> seen;
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (!IsAhead(main, *step)) continue;
    if (const UpgradeAction* const first = SideStepTo(main, *step, seen)) return first;
  }
  return nullptr;
}

}  // namespace

std::string WhereTheStoryGoesOn(const Main& main) {
  const UpgradeAction* mainRoad = nullptr;
  AreaId sideStory, smallPrint;
  bool isAnyHere = false;
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (!step->IsActive()) continue;
    const bool isHere = main.areas->IsHere(step->data.Areas);
    isAnyHere |= isHere;
    if (!FitsTheScenario(main, *step)) continue;
    if (isHere && step->data.isOnNext) return {};
    if (step->data.Areas.empty()) continue;
    const AreaId area = step->data.Areas.front();
    const bool isStory = area != AreaKind::akashicRecord && area != AreaKind::akashicRecord2;
    if (isStory && step->data.isOnNext) {
      mainRoad = step;
    } else if (isStory) {
      sideStory = area;
    } else if (step->data.isOnNext) {
      smallPrint = area;
    }
  }
  const std::string nothing = Name(Word("noStepsHere"));
  const auto tell = [&](const std::string& way) { return isAnyHere ? way : nothing + '\n' + way; };
  const auto goOnIn = [&](const std::string& place) { return tell(Sentence(Word("storyGoesOnIn"), place)); };
  const auto at = [](const std::string& thing, auto place) {
    return Sentence(Word("thingAtPlace"), thing, Name(place));
  };
  if (const Dungeon* const fight = FightForTheNextStep(main, mainRoad)) {
    const std::string& title = fight->Title();
    return goOnIn(fight->IsShown() ? title : at(title, fight->data.Areas.front()));
  }
  if (mainRoad) return goOnIn(Name(mainRoad->data.Areas.front()));
  if (const UpgradeAction* const step = SideStepForTheNextStep(main)) {
    const std::string& name = step->Name();
    return tell(Sentence(DomainSentence::Clear_A_Res,
                         main.areas->IsHere(step->data.Areas) ? name : at(name, step->data.Areas.front())));
  }
  // This life's story is told.
  if (main.SR.released_element[ElementKind::reincarnation])
    return goOnIn(at(Name(ElementId(ElementKind::reincarnation)), ElementId(ElementKind::ritual)));
  // Steps often wait for a dungeon. The last ones are the newest.
  for (const Dungeon& dungeon : std::views::reverse(main.dungeons->List())) {
    if (dungeon.CanChoose() && main.SR.clearNum_Dungeon[dungeon.kind] == 0 && !dungeon.data.Areas.empty())
      return tell(Sentence(Word("newDungeonIn"), Name(dungeon.data.Areas.front()), Name(dungeon.kind)));
  }
  // Last, since what it costs may not come in this life.
  if (smallPrint != AreaKind::nothing) return goOnIn(Name(smallPrint));
  if (isAnyHere) return {};
  if (sideStory != AreaKind::nothing) return goOnIn(Name(sideStory));
  // A new game begins without a step.
  const bool hasBegun = std::ranges::any_of(main.SR.clearNum_upgrade, [](int times) { return times > 0; });
  return Name(hasBegun ? Word("noStepsHere") : Word("firstStepsComeHere"));
}
