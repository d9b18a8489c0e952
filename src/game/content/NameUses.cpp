/*
 * Keeps the place where each name was first used and, once the tables are read, remarks on names
 * without a row. SetRow has to come before the Adds of a row, since Add takes the place from it.
 */
#include "game/content/NameUses.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/content/CellWords.h"
#include "game/content/ContentReport.h"
#include "game/content/MasterData.h"

void NameUses::Add(const KindType& kind, int order) {
  // Later uses change nothing, and the place is only formatted for a new name. Without a current
  // table it stays empty.
  const auto [place, isNew] = _places[&kind].try_emplace(order);
  if (isNew && _table) place->second = _table->Place(*_row);
}

void NameUses::ReportMissing(const MasterData& data, ContentReport& report) const {
  const auto check = [&]<class Kind, class Row>(const MasterDataTable<Kind, Row>& table) {
    const auto places = _places.find(&Id<Kind>::Type());
    if (places == _places.end()) return;
    for (const auto& [order, place] : places->second) {
      // Order 0 is passed over and needs no row.
      if (order == 0 || table[Id<Kind>(order)]) continue;
      const std::string noun = NounOf(Id<Kind>::Type());
      report.Remark(fmt::format("{} names the {} \"{}\", which has no row in the {} table.", place, noun,
                                data.ids.ReplaceToNew(Id<Kind>::Type(), Id<Kind>(order).Name()), noun));
    }
  };
  check(data.resources);
  check(data.instants);
  check(data.loops);
  check(data.upgrades);
  check(data.dungeons);
  check(data.enemies);
  check(data.allies);
  check(data.titles);
  check(data.varnels);
  check(data.skills);
  check(data.equipments);
  check(data.uniqueEquipments);
  check(data.achievements);
}
