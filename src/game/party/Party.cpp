/*
 * Manages the ordered list of party members, which is in the save. Changes made through the
 * methods here end in Apply, which first tells the listeners and then recalculates the effects.
 * The Can methods hold the rules, and the methods that make the change ask them again, so a call
 * that isn't allowed does nothing.
 */
#include "game/party/Party.h"

#include <algorithm>
#include <utility>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SlotKind.h"

Party::Party(Main& main) : _main(main) {
  // Drops members who have left since the last save, and duplicates in an edited save.
  for (const AllyId member : std::exchange(List(), {})) {
    // exchange has emptied the list, so Contains looks at the members kept so far: A, B, A becomes
    // A, B.
    if (main.S.obtained_ally[member] && !Contains(member)) List().push_back(member);
  }
}

std::vector<AllyId>& Party::List() { return _main.S.currentPartyAllyKinds; }
const std::vector<AllyId>& Party::Members() const { return _main.S.currentPartyAllyKinds; }

const AllyMasterData* Party::Row(AllyId ally) const {
  const MasterData* const content = _main.process.masterData.get();
  return content ? content->allies[ally] : nullptr;
}

std::span<const AllyId> Party::Fighters() const {
  // first needs at least as many elements as it is asked for, so a party of three gives three.
  return std::span(Members()).first(std::min<size_t>(Members().size(), NumberOfFighters));
}

// Limited to the number of allies, because the save has lists of this length.
int Party::MaxAllyNum() const {
  return NumberOfFighters + std::min(_main.stats->Slots(SlotKind::partySlot), AllyId::Length);
}

bool Party::Contains(AllyId ally) const { return std::ranges::find(Members(), ally) != Members().end(); }

bool Party::IsFree(AllyId ally) const { return !Contains(ally) && !SquadOf(ally); }

int Party::GetNumberOf(AttributeId attribute) const {
  int number = 0;
  for (const AllyId member : Members()) {
    // An attribute that a row lists twice counts twice; members without a row count nothing.
    if (const AllyMasterData* const row = Row(member))
      number += static_cast<int>(std::ranges::count(row->attributes, attribute));
  }
  return number;
}

bool Party::CanAdd(AllyId ally) const {
  return Row(ally) && _main.S.obtained_ally[ally] && IsFree(ally) && std::ssize(Members()) < MaxAllyNum();
}

void Party::Add(AllyId ally) {
  if (!CanAdd(ally)) return;
  List().push_back(ally);
  Apply();
}

bool Party::CanRemove(int index) const {
  // The last member can't go, so that the party is never empty.
  if (index < 0 || index >= std::ssize(Members()) || Members().size() == 1) return false;
  const AllyMasterData* const row = Row(Members()[static_cast<size_t>(index)]);
  // A member who isn't in the content can be removed, or he would hold his place forever.
  return !row || row->CanRemove;
}

void Party::RemoveAt(int index) {
  if (!CanRemove(index)) return;
  List().erase(List().begin() + index);
  Apply();
}

bool Party::CanMove(int index, int step) const {
  const auto exists = [&](int place) { return place >= 0 && place < std::ssize(Members()); };
  // Both places must exist, so the first can't move up nor the last down.
  return exists(index) && exists(index + step);
}

void Party::Move(int index, int step) {
  if (!CanMove(index, step)) return;
  std::swap(List()[static_cast<size_t>(index)], List()[static_cast<size_t>(index + step)]);
  // Before Apply, so that the gear has moved when the effects are calculated.
  if (IsOn(_main, OptionKind::fix_equipment_order)) swapped.Emit(index, index + step);
  Apply();
}

void Party::Override(std::span<const AllyId> newParty) {
  // A copy, because newParty may refer to the party's own list.
  const std::vector<AllyId> wanted(newParty.begin(), newParty.end());
  List().clear();
  for (const AllyId ally : wanted) {
    // The list was cleared, so IsFree also drops duplicates within newParty. Those in a squad are
    // left out here, those not obtained in RemoveInvalidUnits, which also calls Apply.
    if (Row(ally) && IsFree(ally)) List().push_back(ally);
  }
  RemoveInvalidUnits();
}

void Party::RemoveInvalidUnits() {
  std::erase_if(List(), [&](AllyId member) { return !_main.S.obtained_ally[member]; });
  // Keeps the party from being empty if everyone has left.
  if (List().empty()) List().push_back(AllyKind::You);
  Apply();
}

void Party::Accompany(AllyId ally, bool toJoin) {
  _main.S.obtained_ally[ally] = toJoin;
  // Needs the new value of obtained_ally, so it comes after the line above. Joining only makes the
  // ally available; it doesn't put him in the party.
  if (!toJoin) RemoveInvalidUnits();
  _main.log->Add(Sentence(toJoin ? DomainSentence::AllyHasJoined : DomainSentence::AllyHasLeft, Name(ally)));
}

void Party::Apply() {
  // Before the calculation, so that it includes what the listeners change.
  changed.Emit();
  _main.effectCalculator->Calculate();
}
