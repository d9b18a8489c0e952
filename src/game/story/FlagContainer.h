#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"

struct Main;
struct VarnelInfo;

// The web of the story: every step and every dungeon is an event, flags tell what events have led to, and an
// event can close others. Who follows Norn can't stay with his father in the same life. It also keeps the
// player from closing the road that the scenario of this life needs.
class FlagContainer {
 public:
  // Closes again what this life has closed before.
  explicit FlagContainer(Main& main);

  bool IsReleased(FlagId id) const;
  bool IsCompleted(FlagId id) const;
  // Done so many times in this life; 0 stands for the whole of it.
  bool IsCleared(FlagId id, int clearNumber = 0) const;

  // An event has just been done: closes what can't be done any more. Called by whatever is an event.
  void LockEventsBy(FlagId event);

  // What the next clear would close, for the player to think twice: a sentence and the names, or nothing.
  std::string GetNameOfEventsLockedBy(FlagId locker) const;
  // All that it closes, sooner or later.
  const std::vector<LockCondition>& EventsToLock(FlagId event) const;

  // What the scenarios forbid this event, besides its own restrictions.
  const ConditionList& Restrictions(FlagId event) const;

 private:
  struct Event {
    std::vector<LockCondition> EventsToLock;
    ConditionList restrictions;
  };
  using Links = std::vector<LockCondition>;

  const FlagAction& ActionOf(FlagId flag) const;
  FlagId EventNamedBy(FlagId flag) const;
  bool WillBeClearedNext(FlagId id, int clearNumber) const;
  bool WillBeCompleted(FlagId id, FlagId event) const;
  void Complete(FlagId event);
  std::string GetName(FlagId event) const;
  void AppendEventsLockedBy(FlagId locker, std::string& names) const;

  void Link();
  void LockSingleEventsBy(FlagId event);

  void SetRestrictionsByGuide(const VarnelInfo& varnel);
  bool IsMutualLock(FlagId event, const Links& necessary) const;
  void AddRestriction(FlagId event, const ConditionPtr& condition);
  void AddRestrictionUntil(FlagId whole, VarnelId varnel, const Links& necessary);
  std::vector<FlagId> GetNotClearedActions(const Links& necessary) const;

  Main& _main;
  std::map<FlagId, Event> _events;  // those that close others, or are restricted
};
