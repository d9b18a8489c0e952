#include "game/sloth/CellSetting.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <random>
#include <set>

#include "engine/Text.h"
#include "kinds/SlothKind.h"

namespace {

constexpr std::string_view GuidForm = "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx";

bool IsGuid(std::string_view text) {
  return std::ranges::equal(text, GuidForm, [](char letter, char form) {
    return form == '-' ? letter == '-' : std::isxdigit(static_cast<unsigned char>(letter)) != 0;
  });
}

}  // namespace

std::string NewCellId() {
  // Not the game's dice: lines must differ also between two games that began with the same seed.
  static std::random_device chance;
  std::string id(GuidForm);
  for (char& letter : id) {
    if (letter == 'x') letter = "0123456789abcdef"[chance() % 16];
  }
  return id;
}

CellSetting NewCell(const SlothId& id, CellCount count) { return {id, NewCellId(), count}; }

std::string ToString(const CellCount& count) { return count.UseAll ? "A" : std::to_string(count.Count); }

CellCount ReadCellCount(std::string_view text) {
  for (const std::string_view all : {"a", "A", "all", "All", "ALL"}) {
    if (text == all) return UseAllCount;
  }
  text = Trim(text);
  uint32_t count = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), count);
  const bool isNumber = error == std::errc() && end == text.data() + text.size();
  return {isNumber && count > 0 ? count : 1, false};
}

CellSetting ChangeCount(const CellSetting& current, const CellCount& newCount) {
  const auto [kind, index] = current.SlothId;
  if (kind == SlothKind::instantAction && newCount.UseAll)
    return NewCell({SlothKind::instantActionUseAll, index}, UseAllCount);
  if (kind == SlothKind::instantActionUseAll && !newCount.UseAll)
    return NewCell({SlothKind::instantAction, index});
  if (newCount.UseAll) return current;  // nothing else can be done "all"
  return {current.SlothId, current.CellId, newCount};
}

void RepairCells(std::vector<CellSetting>& cells) {
  std::set<std::string_view> ids;
  for (CellSetting& cell : cells) {
    cell.Count.Count = std::max(cell.Count.Count, 1u);
    if (!IsGuid(cell.CellId) || ids.contains(cell.CellId)) cell.CellId = NewCellId();
    ids.insert(cell.CellId);
  }
}
