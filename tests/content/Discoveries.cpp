/*
 * Works out what should be reachable in the game and words whatever was missed as one line of text
 * per id. Everything collects the expected ids from tables, routines, shop, tabs and options; Gaps
 * then drops those already reached and looks up the noted obstacle of each one left. Both sides
 * use the same key of type and order, so ids of different types never mix.
 */
#include "content/Discoveries.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/Process.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/shop/RubyShop.h"
#include "kinds/generated/ElementKind.h"

namespace {

// Names of values that exist only to keep the saves' numbering; the last two are former options.
constexpr std::string_view Vacant[] = {"nothing", "placeholder",      "reserved",
                                       "unused",  "button_highlight", "enableUIForSmallScreen"};

template <class Kind, class Row>
void AddRows(std::vector<AnyId>& ids, const MasterDataTable<Kind, Row>& table) {
  for (const Id<Kind> id : Id<Kind>::All()) {
    // An id may have no row; the table then yields null, so this check must stay ahead of the
    // reads of the row below.
    if (id.Order == 0 || !table[id]) continue;
    if constexpr (requires { table[id]->isBacker; }) {
      if (table[id]->isBacker) continue;  // exists only once a supporter has filled it
    }
    ids.emplace_back(id);
  }
}

template <class Kind>
void AddValues(std::vector<AnyId>& ids) {
  for (const Id<Kind> id : Id<Kind>::All()) {
    // Only the beginning is compared: "unused" also drops a name like "unused2". A real option
    // must not begin with one of these words, or it would never be missed.
    const auto isBegun = [&](std::string_view word) { return id.Name().starts_with(word); };
    if (std::ranges::none_of(Vacant, isBegun)) ids.emplace_back(id);
  }
}

// Everything that should be reachable. The game must have a rank that opens every tab.
std::vector<AnyId> Everything(Main& main) {
  const MasterData& data = *main.process.masterData;
  std::vector<AnyId> ids;
  // The comma fold goes from left to right, so gaps are listed in the order in which the tables
  // are passed.
  const auto addTables = [&](const auto&... tables) { (AddRows(ids, tables), ...); };
  addTables(data.upgrades, data.dungeons, data.instants, data.loops, data.resources, data.enemies,
            data.allies, data.skills, data.equipments, data.uniqueEquipments, data.titles, data.varnels,
            data.hardmodes, data.achievements);
  for (const AreaId area : data.areas) {
    if (area.Order != 0) ids.emplace_back(area);
  }
  for (const Routine* routine : main.routines->List()) ids.emplace_back(routine->kind);  // dishes, coins too
  for (const RubyItem& item : main.rubyShop->List()) ids.emplace_back(item.info.RubyItemId);
  for (const ElementId tab : ElementId::All()) {
    // The videos' tab depends on the platform alone.
    if (main.elements->CanOpen(tab) && tab != ElementKind::ads_shop) ids.emplace_back(tab);
  }
  AddValues<OptionKind>(ids);
  AddValues<ValueOptionKind>(ids);
  AddValues<PlatformAchievementKind>(ids);
  return ids;
}

}  // namespace

std::vector<std::string> Discoveries::Gaps(Main& main) const {
  std::vector<std::string> gaps;
  for (const AnyId id : Everything(main)) {
    // Obstacles stay on record after a later life has reached the thing, so this check must come
    // before the lookup.
    if (Has(id)) continue;
    std::string_view kind = id.Type->Name;
    if (kind.ends_with("Kind")) kind.remove_suffix(4);
    const auto obstacle = _obstacles.find(KeyOf(id));
    gaps.push_back(fmt::format("{} {}: {}", kind, WritersName(main, id),
                               obstacle == _obstacles.end() ? "never turns up" : obstacle->second));
  }
  return gaps;
}

std::string WritersName(const Main& main, AnyId id) {
  return std::string(main.process.masterData->ids.ReplaceToNew(*id.Type, id.Name()));
}
