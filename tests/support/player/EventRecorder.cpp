/*
 * Turns changes in the game's counters and flags into events. Reset must come first: it sizes the
 * list of clears and calls Look once, discarding the result, so that whatever the game already
 * holds isn't reported. Each later Look compares the game with the members, appends what is new
 * and stores the present state for the next call.
 */
#include "support/player/EventRecorder.h"

#include <utility>

#include "game/Main.h"
#include "game/story/UpgradeActions.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"

namespace autoplay {

void EventRecorder::Reset(const Main& main) {
  *this = {};
  _clears.resize(UpgradeId::Length);
  std::vector<Event> past;
  Look(main, {}, 0, past);
  // Look has marked only the victories of this life, so those of all lives are entered after it.
  for (const DungeonId id : DungeonId::All())
    _hadEverWon[static_cast<size_t>(id.Order)] = main.S.clearNum_dungeon[id] > 0;
}

void EventRecorder::Look(const Main& main, const Fights& fights, double now, std::vector<Event>& events) {
  using enum Event::Kind;
  for (const UpgradeId id : UpgradeId::All()) {
    // Every clear gets an event of its own: from 2 to 4 clears, the loop runs for 3 and 4. A
    // repeat of a step that isn't multiple is neither progress nor news.
    for (int& clears = _clears[static_cast<size_t>(id.Order)]; clears < main.SR.clearNum_upgrade[id];) {
      const bool isItsOwn = ++clears == 1 || IsMultiple(id);
      const UpgradeAction* const step = main.upgradeActions->Get(id);
      events.push_back({Step, id, UpgradeName(id, IsMultiple(id) ? clears - 1 : 0), now, isItsOwn,
                        isItsOwn && step && step->GetClearNumInThePast(clears) == 1});
    }
  }
  // True only the first time that `isSo` is true for this id.
  const auto becomes = [](auto& seen, auto id, bool isSo) {
    return !std::exchange(seen[static_cast<size_t>(id.Order)], isSo) && isSo;
  };
  for (const DungeonId id : DungeonId::All()) {
    if (becomes(_hasWon, id, main.SR.clearNum_Dungeon[id] > 0))
      events.push_back({Victory, id, Name(id), now, true, becomes(_hadEverWon, id, true)});
  }
  for (const AllyId id : AllyId::All()) {
    if (becomes(_isObtained, id, main.S.obtained_ally[id]))
      events.push_back({NewAlly, id, Name(id), now, true, true});
  }
  for (const EquipmentId id : EquipmentId::All()) {
    if (becomes(_isMade, id, main.S.made_equipment[id]))
      events.push_back({Equipment, id, Name(id), now, true, true});
  }
  for (const SkillId id : SkillId::All()) {
    if (becomes(_isKnown, id, main.S.released_Skill[id]))
      events.push_back({Skill, id, Name(id), now, false, true});
  }
  // Several rituals between two calls make one event.
  if (std::exchange(_darkRituals, main.S.darkritual_num) < main.S.darkritual_num) {
    const ElementId ritual = ElementKind::darkRitual;
    events.push_back({DarkRitual, ritual, Name(ritual), now, false, _darkRituals == 1});
  }
  if (std::exchange(_defeats, fights.Defeats()) < fights.Defeats())
    events.push_back({Defeat, fights.LastLost(), Name(fights.LastLost()), now});
}

}  // namespace autoplay
