/*
 * Ends a life and picks the one that follows. Three conditions have to hold: reincarnation is
 * unlocked, an ending was reached in this life, and the goals promise nothing new soon. The next
 * scenario or hard mode is then selected in the game itself, before the availability check, so the
 * selection stays even if that check says no.
 */
#include "support/player/NextLife.h"

#include <algorithm>
#include <set>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Reincarnation.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HardmodeLabelKind.h"
#include "support/player/Choices.h"

namespace autoplay {
namespace {

bool HasEnded(const Main& main) {
  return std::ranges::any_of(main.scenarios->List(), [&](const Varnel& scenario) {
    return main.SR.clearNum_upgrade[scenario.info.UpgradeIdToClear] > 0;
  });
}

bool HasMoreToSee(const Main& main, const PlayerState& state) {
  // Three spans of patience, from short to long: twenty seconds for anything at all, four hours
  // while a main road is on offer, and otherwise thirty minutes since the last real news, if a
  // quick and new goal remains.
  if (state.SecondsWithoutProgress() < 20) return true;  // the next step may be about to turn up
  if (state.SecondsWithoutProgress() < 4 * Hour && NewMainRoadIsOnOffer(main, state.goals.List()))
    return true;
  return state.now - state.lastNews < 30 * Minute &&
         std::ranges::any_of(state.goals.List(), [&](const Goal& goal) {
           if (goal.seconds > 15 * Minute) return false;
           // What about.Order numbers depends on the kind of goal: an upgrade for a step, a
           // dungeon for a victory or an obstacle. Only a count of 0 over all lives makes the goal
           // new.
           if (goal.kind == Goal::Kind::Step)
             return main.S.clearNum_upgrade[UpgradeId(goal.about.Order)] == 0;
           if (goal.kind == Goal::Kind::Victory)
             return main.S.clearNum_dungeon[DungeonId(goal.about.Order)] == 0;
           return goal.kind == Goal::Kind::Obstacle &&
                  main.S.clearNum_dungeon[DungeonId(goal.about.Order)] == 0;
         });
}

// The first hard mode that hasn't been cleared, of a new family if there is one; null if there is none.
// The modes of a family go by the same name.
const Mode* NextHardMode(const Main& main) {
  if (!main.elements->IsShown(ElementKind::hardmode)) return nullptr;
  std::vector<const Mode*> open;
  std::set<std::string> clearedFamilies;
  for (const HardmodeLabelId label : HardmodeLabelId::All()) {
    for (const Mode* mode : main.hardModeRoot->GetModesBy(label)) {
      if (mode->CurrentClearNum() > 0) {
        clearedFamilies.insert(Name(mode->data.kind));
      } else if (main.selectNextVarnel->CanSelect(mode->data.varnelKind)) {
        open.push_back(mode);
      }
    }
  }
  // False sorts before true, so an open mode of an uncleared family wins, and the earlier one
  // among equals. With A cleared and A2, B1 open, it takes B1; without B1 it takes A2. The set of
  // families must be complete first, hence the separate pass.
  const auto next = std::ranges::min_element(
      open, {}, [&](const Mode* mode) { return clearedFamilies.contains(Name(mode->data.kind)); });
  return next == open.end() ? nullptr : *next;
}

// Chooses the scenario that was finished least often, and after all of them a hard mode.
void ChooseNextLife(Main& main) {
  const Varnel* next = nullptr;
  bool hasSeenAll = true;
  for (const Varnel& scenario : main.scenarios->List()) {
    // This stands before the check for selectable scenarios, so one that is unfinished but can't
    // be selected yet also holds back the hard modes.
    hasSeenAll = hasSeenAll && scenario.ClearNum() > 0;
    if (!main.selectNextVarnel->CanSelect(scenario.info.VarnelId)) continue;
    // Ties go to the earlier scenario: with 2, 1 and 1 endings the second is chosen.
    if (!next || scenario.ClearNum() < next->ClearNum()) next = &scenario;
  }
  if (const Mode* const mode = hasSeenAll ? NextHardMode(main) : nullptr) {
    main.hardModeRoot->Reserve(mode->data.kind);
    main.selectNextVarnel->Select(mode->data.varnelKind);
  } else if (next) {
    main.selectNextVarnel->Select(next->info.VarnelId);
  }
}

}  // namespace

bool Reincarnate(Main& main, const PlayerState& state) {
  if (!main.SR.released_element[ElementKind::reincarnation] || !HasEnded(main) || HasMoreToSee(main, state))
    return false;
  ChooseNextLife(main);
  if (!main.reincarnation->Available()) return false;
  main.reincarnation->DoDeepAscend();
  return true;
}

}  // namespace autoplay
