#include "game/hints/NextPlace.h"

#include <algorithm>
#include <ranges>

#include "game/conditions/Condition.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/story/Areas.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AreaKind.h"

namespace {

// A dungeon in which a win is all that a step of the main road waits for. Those in the current area come
// first, then the one for the newest step, unless that is older than the open step of the main road.
const Dungeon* FightForTheNextStep(const Main& main, const UpgradeAction* openStep) {
  const Dungeon* elsewhere = nullptr;
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (step == openStep) elsewhere = nullptr;
    if (!step->data.isOnNext || step->IsReleased() || step->IsCompleted()) continue;
    for (const ConditionPtr& way : step->data.requireCondition.GetContents()) {
      std::vector<Lack> lacks;
      if (!way->IsMet(main)) way->AddLacks(main, lacks);
      if (lacks.size() != 1 || lacks.front().kind != Lack::Kind::Victories) continue;
      const Dungeon* const dungeon = (*main.dungeons)[DungeonId(lacks.front().order)];
      if (!dungeon || !dungeon->CanChoose()) continue;
      if (dungeon->IsShown()) return dungeon;
      if (!dungeon->data.Areas.empty()) elsewhere = dungeon;
    }
  }
  return elsewhere;
}

}  // namespace

std::string WhereTheStoryGoesOn(const Main& main) {
  const UpgradeAction* mainRoad = nullptr;
  AreaId sideStory;
  bool isAnyHere = false;
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    if (!step->IsActive()) continue;
    const bool isHere = main.areas->IsHere(step->data.Areas);
    if (isHere && step->data.isOnNext) return {};
    isAnyHere |= isHere;
    if (step->data.Areas.empty()) continue;
    const AreaId area = step->data.Areas.front();
    const bool isStory = area != AreaKind::akashicRecord && area != AreaKind::akashicRecord2;
    if (step->data.isOnNext) {
      mainRoad = step;
    } else if (isStory) {
      sideStory = area;
    }
  }
  const std::string nothing = Name(Word("noStepsHere"));
  const auto tell = [&](const std::string& way) { return isAnyHere ? way : nothing + '\n' + way; };
  if (const Dungeon* const fight = FightForTheNextStep(main, mainRoad)) {
    const std::string& title = fight->Title();
    return tell(Sentence(
        Word("storyGoesOnIn"),
        fight->IsShown() ? title : Sentence(Word("thingAtPlace"), title, Name(fight->data.Areas.front()))));
  }
  if (mainRoad) return tell(Sentence(Word("storyGoesOnIn"), Name(mainRoad->data.Areas.front())));
  // Steps often wait for a dungeon. The last ones are the newest.
  for (const Dungeon& dungeon : std::views::reverse(main.dungeons->List())) {
    if (dungeon.CanChoose() && main.SR.clearNum_Dungeon[dungeon.kind] == 0 && !dungeon.data.Areas.empty())
      return tell(Sentence(Word("newDungeonIn"), Name(dungeon.data.Areas.front()), Name(dungeon.kind)));
  }
  if (isAnyHere) return {};
  if (sideStory != AreaKind::nothing) return tell(Sentence(Word("storyGoesOnIn"), Name(sideStory)));
  // A new game begins without a step.
  const bool hasBegun = std::ranges::any_of(main.SR.clearNum_upgrade, [](int times) { return times > 0; });
  return Name(hasBegun ? Word("noStepsHere") : Word("firstStepsComeHere"));
}
