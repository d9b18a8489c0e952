#pragma once

#include <span>
#include <vector>

#include "engine/Signal.h"
#include "kinds/generated/Ids.h"

struct Main;

// The party, in order. The first five fight; all members count for effects and hold gear.
class Party {
 public:
  static constexpr int NumberOfFighters = 5;

  explicit Party(Main& main);

  const std::vector<AllyId>& Members() const;
  std::span<const AllyId> Fighters() const;
  int MaxAllyNum() const;
  bool Contains(AllyId ally) const;
  int GetNumberOf(AttributeId attribute) const;  // among all members

  bool CanAdd(AllyId ally) const;
  void Add(AllyId ally);
  bool CanRemove(int index) const;
  void RemoveAt(int index);
  bool CanMove(int index, int step) const;  // -1 up, +1 down
  void Move(int index, int step);
  void Override(std::span<const AllyId> newParty);  // leaves out members who are away
  void RemoveInvalidUnits();                        // members who are no longer obtained

  // After a change of members, their gear or skills: updates effects and stats, and restarts the dungeon run.
  void Apply();
  Signal<> changed;          // e.g. for the equipment
  Signal<int, int> swapped;  // two members changed places, together with their gear

 private:
  std::vector<AllyId>& List();

  Main& _main;
};
