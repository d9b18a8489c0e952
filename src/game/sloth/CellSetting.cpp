/*
 * Makes, reads, changes and repairs the lines of queues. A line joins what to run with a count and
 * an id of its own, by which queues find it. NewCell makes one, ChangeCount derives the
 * replacement for a count such as ReadCellCount returns, and RepairCells restores the rules for
 * ids and counts in lines from a save.
 */
#include "game/sloth/CellSetting.h"

#include <algorithm>
#include <cctype>
#include <limits>
#include <random>
#include <set>

#include "game/texts/NumberText.h"
#include "kinds/generated/SlothKind.h"

namespace {

constexpr std::string_view GuidForm = "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx";

bool IsGuid(std::string_view text) {
  // The comparison includes the lengths, so a text that is too short or too long fails. Upper-case
  // hex digits pass.
  return std::ranges::equal(text, GuidForm, [](char letter, char form) {
    return form == '-' ? letter == '-' : std::isxdigit(static_cast<unsigned char>(letter)) != 0;
  });
}

}  // namespace

std::string NewCellId() {
  // Not the game's random generator, since ids must also differ between games with the same seed.
  static std::random_device chance;
  std::string id(GuidForm);
  for (char& letter : id) {
    if (letter == 'x') letter = "0123456789abcdef"[chance() % 16];
  }
  return id;
}

CellSetting NewCell(const SlothId& id) {
  return {id, NewCellId(), id.Kind == SlothKind::instantActionUseAll ? UseAllCount : CellCount{1, false}};
}

std::optional<SlothId> SlothIdOf(AnyId thing) {
  const std::pair<const KindType*, SlothKind> kinds[] = {{&InstantId::Type(), SlothKind::instantAction},
                                                         {&LoopId::Type(), SlothKind::loopAction},
                                                         {&UpgradeId::Type(), SlothKind::upgradeAction},
                                                         {&DungeonId::Type(), SlothKind::dungeon},
                                                         {&RoutineId::Type(), SlothKind::eatRoutine}};
  for (const auto& [type, kind] : kinds) {
    if (type == thing.Type) return SlothId{kind, thing.Order};
  }
  return std::nullopt;
}

std::optional<SlothId> UseAllForm(const SlothId& id) {
  if (id.Kind != SlothKind::instantAction) return std::nullopt;
  // The index stays, so both forms refer to the same action.
  return SlothId{SlothKind::instantActionUseAll, id.Index};
}

std::string ToString(const CellCount& count) { return count.UseAll ? "A" : std::to_string(count.Count); }

std::optional<CellCount> ReadCellCount(std::string_view text) {
  for (const std::string_view all : {"a", "A", "all", "All", "ALL"}) {
    if (text == all) return UseAllCount;
  }
  const std::optional<double> count = ReadNumber(text);
  if (!count) return std::nullopt;
  constexpr double Most = std::numeric_limits<uint32_t>::max();
  // Clamped before the cast, since converting a double that is out of range is undefined: 0
  // becomes 1, 2.9 becomes 2, and 5e9 becomes 4294967295.
  return CellCount{static_cast<uint32_t>(std::clamp(*count, 1.0, Most)), false};
}

CellSetting ChangeCount(const CellSetting& current, const CellCount& newCount) {
  const SlothId& id = current.SlothId;
  if (newCount.UseAll) {
    const auto all = UseAllForm(id);
    return all ? NewCell(*all) : current;  // only instant actions have this form
  }
  if (id.Kind == SlothKind::instantActionUseAll) return NewCell({SlothKind::instantAction, id.Index});
  // The id stays, so the line can still be found by it after the change.
  return {id, current.CellId, newCount};
}

void RepairCells(std::vector<CellSetting>& cells) {
  std::set<std::string_view> ids;
  for (CellSetting& cell : cells) {
    cell.Count.Count = std::max(cell.Count.Count, 1u);
    // Of lines with the same id, the first keeps it. The set holds views into the cells, so an id
    // must be replaced before it is inserted, not after.
    if (!IsGuid(cell.CellId) || ids.contains(cell.CellId)) cell.CellId = NewCellId();
    ids.insert(cell.CellId);
  }
}
