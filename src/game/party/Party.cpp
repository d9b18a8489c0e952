#include "game/party/Party.h"

#include <algorithm>
#include <utility>

#include "game/allies/Allies.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SlotKind.h"

Party::Party(Main& main) : _main(main) {
  // Drops members who have left since the last save, and duplicates in an edited save.
  for (const AllyId member : std::exchange(List(), {})) {
    if (main.S.obtained_ally[member] && !Contains(member)) List().push_back(member);
  }
}

std::vector<AllyId>& Party::List() { return _main.S.currentPartyAllyKinds; }
const std::vector<AllyId>& Party::Members() const { return _main.S.currentPartyAllyKinds; }

std::span<const AllyId> Party::Fighters() const {
  return std::span(Members()).first(std::min<size_t>(Members().size(), NumberOfFighters));
}

// Limited to the number of allies, because the save has lists of this length.
int Party::MaxAllyNum() const {
  return NumberOfFighters + std::min(_main.stats->Slots(SlotKind::partySlot), AllyId::Length);
}

bool Party::Contains(AllyId ally) const { return std::ranges::find(Members(), ally) != Members().end(); }

int Party::GetNumberOf(AttributeId attribute) const {
  int number = 0;
  for (const AllyId member : Members()) {
    if (const Ally* const ally = (*_main.allies)[member])
      number += static_cast<int>(std::ranges::count(ally->attributes(), attribute));
  }
  return number;
}

bool Party::CanAdd(AllyId kind) const {
  const Ally* const ally = (*_main.allies)[kind];
  return ally && ally->Obtained() && ally->CanUse() && std::ssize(Members()) < MaxAllyNum();
}

void Party::Add(AllyId ally) {
  if (!CanAdd(ally)) return;
  List().push_back(ally);
  Apply();
}

bool Party::CanRemove(int index) const {
  if (index < 0 || index >= std::ssize(Members()) || Members().size() == 1) return false;
  const Ally* const ally = (*_main.allies)[Members()[static_cast<size_t>(index)]];
  return !ally || ally->data.CanRemove;
}

void Party::RemoveAt(int index) {
  if (!CanRemove(index)) return;
  List().erase(List().begin() + index);
  Apply();
}

bool Party::CanMove(int index, int step) const {
  const auto exists = [&](int place) { return place >= 0 && place < std::ssize(Members()); };
  return exists(index) && exists(index + step);
}

void Party::Move(int index, int step) {
  if (!CanMove(index, step)) return;
  std::swap(List()[static_cast<size_t>(index)], List()[static_cast<size_t>(index + step)]);
  if (IsOn(_main, OptionKind::fix_equipment_order)) swapped.Emit(index, index + step);
  Apply();
}

void Party::Override(std::span<const AllyId> newParty) {
  // A copy, because newParty may refer to the party's own list.
  const std::vector<AllyId> wanted(newParty.begin(), newParty.end());
  List().clear();
  for (const AllyId kind : wanted) {
    const Ally* const ally = (*_main.allies)[kind];
    if (ally && ally->CanUse()) List().push_back(kind);
  }
  RemoveInvalidUnits();
}

void Party::RemoveInvalidUnits() {
  std::erase_if(List(), [&](AllyId member) { return !_main.S.obtained_ally[member]; });
  if (List().empty()) List().push_back(AllyKind::You);
  Apply();
}

void Party::Apply() {
  changed.Emit();
  _main.allies->ApplyAdditionalEffects();
  _main.effectCalculator->Calculate();
}
