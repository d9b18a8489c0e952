#pragma once

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/Signal.h"
#include "kinds/generated/Ids.h"

struct AllyMasterData;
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
  bool IsFree(AllyId ally) const;                // neither in the party nor in a squad
  int GetNumberOf(AttributeId attribute) const;  // among all members

  bool CanAdd(AllyId ally) const;
  void Add(AllyId ally);
  bool CanRemove(int index) const;
  void RemoveAt(int index);
  bool CanMove(int index, int step) const;  // -1 up, +1 down
  void Move(int index, int step);
  void Override(std::span<const AllyId> newParty);  // leaves out members who are away
  void RemoveInvalidUnits();                        // members who are no longer obtained

  // A companion of the story joins the hero, or leaves him and the party. Logged.
  void Accompany(AllyId ally, bool toJoin);

  // After a change of members, their gear or skills: updates effects and stats, and restarts the dungeon run.
  void Apply();
  Signal<> changed;          // e.g. for the equipment
  Signal<int, int> swapped;  // two members changed places, together with their gear

  // Set by the quests: the name of an ally's squad.
  std::function<std::optional<std::string>(AllyId)> squadOf;
  std::optional<std::string> SquadOf(AllyId ally) const { return squadOf ? squadOf(ally) : std::nullopt; }

 private:
  std::vector<AllyId>& List();
  const AllyMasterData* Row(AllyId ally) const;  // null: not in the content

  Main& _main;
};
