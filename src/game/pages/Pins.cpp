/*
 * Keeps the saved list of pinned rows as text ids. The overloads for a row first join its kind and
 * name into such an id, so that equal names of two kinds stay apart, and then call the overloads
 * for text.
 */
#include "game/pages/Pins.h"

#include <algorithm>
#include <string>

#include "game/Main.h"
#include "game/save/Option.h"
#include "kinds/generated/OptionKind.h"

namespace {

// "UpgradeKind.talk_fatherA"
std::string PinId(AnyId row) { return std::string(row.Type->Name) + '.' + std::string(row.Name()); }

}  // namespace

int PinPlace(const Main& main, AnyId row) { return PinPlace(main, PinId(row)); }
void TogglePin(Main& main, AnyId row) { TogglePin(main, PinId(row)); }

int PinPlace(const Main& main, std::string_view pinId) {
  const auto& pinned = main.S.pinSave.PinnedIds;
  const auto place = std::ranges::find(pinned, pinId);
  return place == pinned.end() ? -1 : static_cast<int>(place - pinned.begin());
}

void TogglePin(Main& main, const std::string& pinId) {
  if (!IsOn(main, OptionKind::enable_pin)) return;
  auto& pinned = main.S.pinSave.PinnedIds;
  // erase returns how many ids it removed; 0 means it wasn't pinned. A new pin goes to the end,
  // which gives it the highest place.
  if (std::erase(pinned, pinId) == 0) pinned.push_back(pinId);
}
