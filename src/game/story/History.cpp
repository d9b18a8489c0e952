/*
 * Builds the sections first, in the order of the history ids, and then hands each step done in
 * this life to its section. The steps stay owned by main.upgradeActions.
 */
#include "game/story/History.h"

#include "game/Main.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/HistoryKind.h"

std::vector<HistorySection> GetHistory(Main& main) {
  std::vector<HistorySection> sections;
  // Maps the number of a kind to its position in `sections`. -1 marks a kind without a section,
  // whose steps are left out below.
  std::vector<int> places(HistoryId::Length, -1);
  for (const HistoryId kind : HistoryId::All()) {
    if (kind == HistoryKind::nothing || !ContainsName(kind)) continue;
    places[static_cast<size_t>(kind.Order)] = static_cast<int>(sections.size());
    sections.push_back({kind, main.SR.toShowName_history[kind] ? Name(kind) : "???", {}});
  }
  for (const UpgradeId id : UpgradeId::All()) {
    UpgradeAction* const upgrade = main.upgradeActions->Get(id);
    if (!upgrade || upgrade->ClearNum() < 1) continue;
    const auto kind = static_cast<size_t>(upgrade->data.historyKind.Order);
    if (kind < places.size() && places[kind] >= 0) {
      sections[static_cast<size_t>(places[kind])].actions.push_back(upgrade);
    }
  }
  return sections;
}
