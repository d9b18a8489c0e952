#include "game/pages/Pins.h"

#include <algorithm>
#include <string>

#include "game/Main.h"
#include "game/save/Option.h"
#include "kinds/generated/OptionKind.h"

namespace {

// "UpgradeKind.talk_fatherA"
bool IsIdOf(std::string_view text, AnyId row) {
  const std::string_view type = row.Type->Name;
  return text.size() > type.size() && text.starts_with(type) && text[type.size()] == '.' &&
         text.substr(type.size() + 1) == row.Name();
}

}  // namespace

int PinPlace(const Main& main, AnyId row) {
  const auto& pinned = main.S.pinSave.PinnedIds;
  const auto place = std::ranges::find_if(pinned, [&](const std::string& text) { return IsIdOf(text, row); });
  return place == pinned.end() ? -1 : static_cast<int>(place - pinned.begin());
}

void TogglePin(Main& main, AnyId row) {
  TogglePin(main, std::string(row.Type->Name) + '.' + std::string(row.Name()));
}

bool IsPinned(const Main& main, std::string_view pinId) {
  return std::ranges::count(main.S.pinSave.PinnedIds, pinId) > 0;
}

void TogglePin(Main& main, const std::string& pinId) {
  if (!IsOn(main, OptionKind::enable_pin)) return;
  auto& pinned = main.S.pinSave.PinnedIds;
  if (std::erase(pinned, pinId) == 0) pinned.push_back(pinId);
}
