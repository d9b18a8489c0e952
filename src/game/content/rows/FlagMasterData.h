#pragma once

#include <compare>
#include <string>
#include <vector>

#include "kinds/generated/Ids.h"

// An event of the story: an upgrade, a dungeon or a work that was done, or a flag that depends on those ("has
// a father"). An event can lock others for the rest of this life.
struct FlagId {
  enum class Kind : unsigned char { None, Upgrade, Dungeon, Loop, Flag };
  static constexpr auto Kinds = static_cast<size_t>(Kind::Flag) + 1;

  Kind kind = Kind::None;
  int order = 0;  // the number of the identifier; for a flag its index in the flag table

  constexpr FlagId() = default;
  constexpr FlagId(Kind eventKind, int eventOrder) : kind(eventKind), order(eventOrder) {}
  constexpr FlagId(UpgradeId id) : FlagId(Kind::Upgrade, id.Order) {}
  constexpr FlagId(DungeonId id) : FlagId(Kind::Dungeon, id.Order) {}
  constexpr FlagId(LoopId id) : FlagId(Kind::Loop, id.Order) {}
  constexpr auto operator<=>(const FlagId&) const = default;
};

// An event, and the number of clears from which on the lock applies. 0 stands for all clears of an upgrade,
// or one of a dungeon.
struct LockCondition {
  FlagId Id;
  int ClearNum = 0;
  constexpr auto operator<=>(const LockCondition&) const = default;
};

struct Dependency {
  std::vector<LockCondition> EventsToLock;    // ClearNum counts the owner's clears
  std::vector<LockCondition> EventsLockThis;  // ClearNum counts the other's
};

// When a flag is set: an upgrade or a dungeon is done, or a combination of those.
struct FlagAction {
  enum class Type { Upgrade, Dungeon, And, Or, Not };

  Type type = Type::And;
  int order = 0;                  // for Upgrade and Dungeon: the number of the identifier
  std::vector<FlagAction> parts;  // for And, Or and Not; one for Not
};

struct FlagMasterData {
  FlagId Id;
  std::string name;  // "MainFlag:hasFather"
  FlagId DirectCondition;
  std::vector<FlagId> NecessaryActions;
  ::FlagAction FlagAction;
};
