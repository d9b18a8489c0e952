#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

struct Main;
struct Save;

// What is worn lies at the places of the party, not with the friends: whoever stands third wears the third
// piece. When he goes it stays there for the next one. The save keeps a row for each sort of equipment; 0
// means that nothing lies there.
class PartyUnitSet {
 public:
  PartyUnitSet(Main& main, std::vector<int> Save::*ids);

  int GetCap() const;  // how many places there are: as many as the party can ever use now
  int operator[](int index) const;
  int WornBy(AllyId wearer) const;
  bool Contains(int id) const;  // somewhere, also where nobody stands

  bool CanAdd(int id) const;
  void Add(int id);  // at the first free place
  bool CanRemove(int id) const;
  void Remove(int id);
  bool CanMove(int index, int step) const;  // -1 up, +1 down: to somebody else
  void Move(int index, int step);
  void Clear();

 private:
  std::vector<int>& Ids() const;
  void ChangeCap();

  Main& _main;
  std::vector<int> Save::*_ids;
};
