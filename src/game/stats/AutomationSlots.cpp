/*
 * Counts the entries that are switched on in the save and compares them with the number of places
 * that Stats gives.
 */
#include "game/stats/AutomationSlots.h"

#include <algorithm>

#include "game/Main.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"

template <class Kind>
int AutomationSlots<Kind>::GetCheckedNum() const {
  return static_cast<int>(std::ranges::count(_isOn, true));
}

template <class Kind>
int AutomationSlots<Kind>::GetMaxSlotNum() const {
  return _main.stats->Slots(_slot);
}

template <class Kind>
std::string AutomationSlots<Kind>::SlotText() const {
  const int slots = GetMaxSlotNum();
  return Name(_name) + " : " + std::to_string(slots - GetCheckedNum()) + " / " + std::to_string(slots);
}

// Another Kind needs its own line here, since these bodies are not in the header.
template class AutomationSlots<AllyKind>;
template class AutomationSlots<EquipmentKind>;
