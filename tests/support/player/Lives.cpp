/*
 * Decides when the running life is over and what the next one will be. Reincarnate first asks
 * whether there is still something to see, then books the next life, and ascends last. The booking
 * is made in main, before it is known whether the ascent is available, so it is also made on calls
 * that then return false.
 */
#include "support/player/Lives.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Reincarnation.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeLabelKind.h"
#include "support/player/Choices.h"

namespace autoplay {
namespace {

bool HasMoreToSee(const Main& main, const Mind& mind) {
  if (mind.SecondsWithoutProgress() < 20) return true;  // the next step may be about to turn up
  if (mind.SecondsWithoutProgress() < 4 * Hour && NewMainRoadIsOnOffer(main, mind.wishes.List())) return true;
  // News in the last half hour holds him back if a wish within 15 minutes would bring a first: a
  // step or a dungeon whose count is still 0.
  return mind.now - mind.lastNews < 30 * Minute &&
         std::ranges::any_of(mind.wishes.List(), [&](const Wish& wish) {
           if (wish.seconds > 15 * Minute) return false;
           if (wish.kind == Wish::Kind::Step)
             return main.S.clearNum_upgrade[UpgradeId(wish.about.Order)] == 0;
           if (wish.kind == Wish::Kind::Victory)
             return main.S.clearNum_dungeon[DungeonId(wish.about.Order)] == 0;
           return wish.kind == Wish::Kind::Obstacle &&
                  main.S.clearNum_dungeon[DungeonId(wish.about.Order)] == 0;
         });
}

// The mildest of the first family that he hasn't cleared; null: there is none.
const Mode* NextHardMode(const Main& main) {
  if (!main.elements->IsShown(ElementKind::hardmode)) return nullptr;
  for (const HardmodeLabelId family : HardmodeLabelId::All()) {
    std::vector<const Mode*> modes = main.hardModeRoot->GetModesBy(family);
    // One cleared mode settles the whole family, even if harder modes of it are left.
    if (std::ranges::any_of(modes, &Mode::CurrentClearNum)) continue;
    std::erase_if(modes,
                  [&](const Mode* mode) { return !main.selectNextVarnel->CanSelect(mode->data.varnelKind); });
    if (!modes.empty())
      return *std::ranges::min_element(modes, {}, [](const Mode* mode) { return mode->data.initial_level; });
  }
  return nullptr;
}

// Without a scenario, if the endings that are left can't be chosen yet.
void ChooseNextLife(Main& main) {
  bool hasSeenAll = true;
  for (const Varnel& scenario : main.scenarios->List()) {
    if (scenario.ClearNum() > 0) continue;
    if (main.selectNextVarnel->CanSelect(scenario.info.VarnelId))
      return main.selectNextVarnel->Select(scenario.info.VarnelId);
    // An unseen ending that is out of reach for now rules out a hard mode, but the search goes on
    // for another one that can be chosen.
    hasSeenAll = false;
  }
  if (const Mode* const mode = hasSeenAll ? NextHardMode(main) : nullptr) {
    main.hardModeRoot->Reserve(mode->data.kind);
    main.selectNextVarnel->Select(mode->data.varnelKind);
  }
}

}  // namespace

bool Reincarnate(Main& main, const Mind& mind) {
  if (!main.SR.released_element[ElementKind::reincarnation] || HasMoreToSee(main, mind)) return false;
  ChooseNextLife(main);
  if (!main.reincarnation->Available()) return false;
  main.reincarnation->DoDeepAscend();
  return true;
}

}  // namespace autoplay
