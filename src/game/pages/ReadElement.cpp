/*
 * Keeps the read marks of notices in the save and gathers for each tab the conditions under which
 * it has a dot. A tab may have several conditions, and they are asked anew with each query, so
 * nothing has to be updated when a notice changes.
 */
#include "game/pages/ReadElement.h"

#include <algorithm>
#include <utility>

#include "game/Main.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ReadKind.h"

bool ReadElement::ToShowNotRead() const {
  return !_main.S.isRead_read[_kind] && !(ToDismissNotRead && ToDismissNotRead());
}

void ReadElement::Read() { _main.S.isRead_read[_kind] = true; }
void ReadElement::ForceUnread() { _main.S.isRead_read[_kind] = false; }

void ReadElement::Unread() {
  // exchange sets the mark and returns the old one, so from the second call on, a dot that was
  // read stays away.
  if (std::exchange(_main.S.executedUnread_read[_kind], true)) return;
  ForceUnread();
}

void ReadElement::ResetUnread() {
  _main.S.executedUnread_read[_kind] = false;
  Read();
}

ReadContainer::ReadContainer(Main& main) {
  // At uses a kind's Order as the index, so the entries must stand in that order.
  for (const ReadId kind : ReadId::All()) _reads.emplace_back(main, kind);

  using enum ReadKind;
  const auto show = [this](ElementKind tab, ReadKind kind) {
    Add(tab, [this, kind] { return At(kind).ToShowNotRead(); });
  };
  for (const ElementKind tab : {ElementKind::party, ElementKind::quest_party}) {
    show(tab, quest_complete);
    show(tab, quest_refresh);
  }
  for (const ElementKind tab : {ElementKind::routine, ElementKind::will_routine}) show(tab, will);
  for (const ElementKind tab : {ElementKind::routine, ElementKind::alchemy}) show(tab, alchemy);
  for (const ElementKind tab : {ElementKind::shop_parent, ElementKind::ads_shop}) show(tab, rewardedAds);
  show(ElementKind::other, fileSaveBonus);
}

bool ReadContainer::ToShow(ElementId tab) const {
  const auto [first, last] = _reasons.equal_range(tab);
  return std::any_of(first, last, [](const auto& each) { return each.second.first(); });
}

// Like ToShow, but skips reasons of the type News.
bool ReadContainer::IsDue(ElementId tab) const {
  const auto [first, last] = _reasons.equal_range(tab);
  return std::any_of(first, last, [](const auto& each) {
    const auto& [toShow, reason] = each.second;
    return reason == Reason::Due && toShow();
  });
}
