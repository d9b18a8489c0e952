/*
 * Keeps track of the selected area and of which areas are new or known, with all these flags
 * stored in the save documents. Features register functions through AddContent, and Tabs calls
 * them each time to collect the areas on offer.
 */
#include "game/story/Areas.h"

#include <algorithm>

#include "engine/Collections.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "kinds/generated/AreaKind.h"

namespace {

// Areas that only show their own content.
bool IsSeparate(AreaId area) {
  return area == AreaKind::_event || area == AreaKind::akashicRecord || area == AreaKind::akashicRecord2;
}

}  // namespace

Areas::Areas(Main& main) : _main(main) {
  if (main.process.masterData) _order = main.process.masterData->areas;
  // Areas that the master data doesn't list follow at the end, so they can still get a tab.
  // Without master data this is the whole order.
  AddRangeWithoutDuplication(_order, AreaId::All());
  // The area selected at the start is on view already and mustn't be marked as new.
  main.SR.watched_area[Current()] = true;
}

void Areas::Release(const std::vector<AreaId>& areas) {
  for (const AreaId area : areas) {
    _main.SR.watched_area[area] = false;
    _main.S.released_area[area] = true;
  }
}

bool Areas::IsHere(const std::vector<AreaId>& areas) const {
  return areas.empty() ? !IsSeparate(Current()) : std::ranges::find(areas, Current()) != areas.end();
}

void Areas::Add(Set& set, const std::vector<AreaId>& areas) {
  for (const AreaId area : areas) {
    // Ids out of range are skipped, since bitset::set throws for them.
    if (area.Order >= 0 && area.Order < AreaId::Length) set.set(static_cast<size_t>(area.Order));
  }
}

std::vector<AreaId> Areas::Tabs() const {
  Set onOffer;
  for (const auto& content : _contents) content(onOffer);
  std::vector<AreaId> tabs;
  std::ranges::copy_if(_order, std::back_inserter(tabs),
                       [&](AreaId area) { return onOffer.test(static_cast<size_t>(area.Order)); });
  return tabs;
}

AreaId Areas::Current() const { return _main.SR.currentArea; }

void Areas::Choose(AreaId area) {
  _main.SR.currentArea = area;
  _main.SR.watched_area[area] = true;
}

bool Areas::IsNew(AreaId area) const { return !_main.SR.watched_area[area]; }
bool Areas::IsKnown(AreaId area) const { return _main.S.released_area[area]; }
