#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

struct Main;
struct Save;

// The equipment of the party, by place: it belongs to a place in the party, not to an ally. The save has a
// list of ids for normal and one for unique equipment; 0 means an empty place.
class PartyUnitSet {
 public:
  PartyUnitSet(Main& main, std::vector<int> Save::*ids);

  int GetCap() const;  // the number of places: the party's largest possible size
  int operator[](int index) const;
  int WornBy(AllyId wearer) const;
  int PlaceOf(int id) const;    // -1: nowhere
  bool Contains(int id) const;  // also at a place without a member

  bool CanAdd(int id) const;
  void Add(int id);  // at the first free place
  bool CanRemove(int id) const;
  void Remove(int id);
  bool CanMove(int index, int step) const;  // -1 up, +1 down
  void Move(int index, int step);
  void Clear();

 private:
  std::vector<int>& Ids() const;
  void ChangeCap();

  Main& _main;
  std::vector<int> Save::*_ids;
};
