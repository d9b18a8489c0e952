/*
 * Keeps a list of item ids in the save in step with the places of the party. Party signals add
 * places at once and swap items along with their wearers, while a check once a second sets the
 * exact number of places. Add, Remove, Move and Clear change the list and then call the party's
 * Apply, and so does the check when it cuts off a worn item. Lookups treat ids of 0 or less as
 * empty.
 */
#include "game/equipment/PartyUnitSet.h"

#include <algorithm>
#include <utility>

#include "game/Main.h"
#include "game/party/Party.h"

PartyUnitSet::PartyUnitSet(Main& main, std::vector<int> Save::*ids) : _main(main), _ids(ids) {
  // The party's largest size isn't calculated yet: until then no place is removed.
  const auto atLeast = [this](size_t places) {
    // Grows only, so items at places beyond the present members survive loading.
    if (Ids().size() < places) Ids().resize(places);
  };
  atLeast(Party::NumberOfFighters);
  main.party->changed.ConnectForever([this, atLeast] { atLeast(_main.party->Members().size()); });
  main.party->swapped.ConnectForever([this](int from, int to) {
    // CanMove takes a step, hence the difference; it rejects a swap if either place doesn't exist.
    if (CanMove(from, to - from)) std::swap(Ids()[static_cast<size_t>(from)], Ids()[static_cast<size_t>(to)]);
  });
  main.timing.Called1psList.Add("the places of equipment", WhenAway::Waits, [this] { ChangeCap(); });
}

std::vector<int>& PartyUnitSet::Ids() const { return _main.S.*_ids; }

void PartyUnitSet::ChangeCap() {
  const size_t cap =
      std::max(static_cast<size_t>(std::max(_main.party->MaxAllyNum(), 0)), _main.party->Members().size());
  if (cap == Ids().size()) return;
  // The inner minimum keeps the start within the list when it grows. With 10 places and a cap of
  // 8, the items at places 8 and 9 come off.
  const bool isTakenOff = std::any_of(Ids().begin() + static_cast<int>(std::min(cap, Ids().size())),
                                      Ids().end(), [](int id) { return id > 0; });
  Ids().resize(cap);
  if (isTakenOff) _main.party->Apply();
}

int PartyUnitSet::GetCap() const { return static_cast<int>(Ids().size()); }

int PartyUnitSet::operator[](int index) const {
  return index >= 0 && index < GetCap() ? std::max(Ids()[static_cast<size_t>(index)], 0) : 0;
}

int PartyUnitSet::WornBy(AllyId wearer) const {
  const std::vector<AllyId>& members = _main.party->Members();
  const auto place = std::ranges::find(members, wearer);
  return place == members.end() ? 0 : (*this)[static_cast<int>(place - members.begin())];
}

// Without the check for a positive id, 0 would find the first empty place.
int PartyUnitSet::PlaceOf(int id) const {
  const auto place = std::ranges::find(Ids(), id);
  return id > 0 && place != Ids().end() ? static_cast<int>(place - Ids().begin()) : -1;
}

bool PartyUnitSet::Contains(int id) const { return PlaceOf(id) >= 0; }

// An id can be worn at one place only. Add relies on this check for its search to find a free
// place.
bool PartyUnitSet::CanAdd(int id) const {
  return id > 0 && !Contains(id) && std::ranges::any_of(Ids(), [](int worn) { return worn <= 0; });
}

void PartyUnitSet::Add(int id) {
  if (!CanAdd(id)) return;
  *std::ranges::find_if(Ids(), [](int worn) { return worn <= 0; }) = id;
  _main.party->Apply();
}

bool PartyUnitSet::CanRemove(int id) const { return Contains(id); }

void PartyUnitSet::Remove(int id) {
  if (!CanRemove(id)) return;
  *std::ranges::find(Ids(), id) = 0;
  _main.party->Apply();
}

bool PartyUnitSet::CanMove(int index, int step) const {
  const auto exists = [this](int place) { return place >= 0 && place < GetCap(); };
  return exists(index) && exists(index + step);
}

void PartyUnitSet::Move(int index, int step) {
  if (!CanMove(index, step)) return;
  std::swap(Ids()[static_cast<size_t>(index)], Ids()[static_cast<size_t>(index + step)]);
  _main.party->Apply();
}

// The places stay, only their items go.
void PartyUnitSet::Clear() {
  Ids().assign(Ids().size(), 0);
  _main.party->Apply();
}
