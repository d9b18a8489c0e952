#pragma once

#include <compare>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

// The story is a web of events: steps taken, dungeons won, and flags that tell what both have led to ("has a
// father"). An event can lock others: whoever chose the one can't have the other in this life.
struct FlagId {
  enum class Kind : unsigned char { None, Upgrade, Dungeon, Loop, Flag };

  Kind kind = Kind::None;
  int order = 0;  // of the kind's identifier; a flag's place in the flag table

  constexpr FlagId() = default;
  constexpr FlagId(Kind eventKind, int eventOrder) : kind(eventKind), order(eventOrder) {}
  constexpr FlagId(UpgradeId id) : FlagId(Kind::Upgrade, id.Order) {}
  constexpr FlagId(DungeonId id) : FlagId(Kind::Dungeon, id.Order) {}
  constexpr FlagId(LoopId id) : FlagId(Kind::Loop, id.Order) {}
  constexpr auto operator<=>(const FlagId&) const = default;
};

// An event, and how often one of the two must have been done for the lock to fall. 0 stands for the whole
// of it: all clears of an upgrade, one of a dungeon.
struct LockCondition {
  FlagId Id;
  int ClearNum = 0;
  constexpr auto operator<=>(const LockCondition&) const = default;
};

struct Dependency {
  std::vector<LockCondition> EventsToLock;    // ClearNum counts the owner's clears
  std::vector<LockCondition> EventsLockThis;  // ClearNum counts the other's
};

// When a flag holds: an upgrade or a dungeon is done, or several joined by and, or, not.
struct FlagAction {
  enum class Type { Upgrade, Dungeon, And, Or, Not };

  Type type = Type::And;
  int order = 0;                  // of the upgrade or the dungeon
  std::vector<FlagAction> parts;  // of the joined ones; one for Not
};

struct FlagMasterData {
  FlagId Id;
  std::string name;  // "MainFlag:hasFather"
  FlagId DirectCondition;
  std::vector<FlagId> NecessaryActions;
  ::FlagAction FlagAction;
};
