#pragma once

#include <span>
#include <vector>

#include "engine/Signal.h"
#include "kinds/generated/Ids.h"

struct Main;

// Those who go with the hero. The first five fight; the others carry, and know things.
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
  void Override(std::span<const AllyId> newParty);  // with those of them who are free
  void RemoveInvalidUnits();                        // who has left in the story

  // After each change, or when what its members wear or know has changed: brings everybody up to date and
  // begins the dungeon anew.
  void Apply();
  Signal<> changed;          // for what follows the members, like their equipment
  Signal<int, int> swapped;  // two members have changed places, and take along what they wear

 private:
  std::vector<AllyId>& List();

  Main& _main;
};
