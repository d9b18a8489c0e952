#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"

struct Main;
struct VarnelInfo;

// The events of the story (steps, dungeons, flags) and how they lock each other, as for choices. It also
// restricts events that would lock what the scenario of this life needs.
class FlagContainer {
 public:
  // Applies the locks of all events that were done in this life.
  explicit FlagContainer(Main& main);

  bool IsReleased(FlagId id) const;
  bool IsCompleted(FlagId id) const;
  // Whether it was done `clearNumber` times in this life; 0 stands for all clears.
  bool IsCleared(FlagId id, int clearNumber = 0) const;

  // Called after an event has been done: locks the events that it excludes.
  void LockEventsBy(FlagId event);

  // The events that the next clear would lock, also those that aren't on offer yet, unless only other
  // scenarios require them.
  std::vector<FlagId> EventsLockedNextBy(FlagId locker) const;
  // A warning with the names of those on offer; empty if there are none.
  std::string GetNameOfEventsLockedBy(FlagId locker) const;
  // All events that it locks, at any of its clears.
  const std::vector<LockCondition>& EventsToLock(FlagId event) const;

  // The restrictions that scenarios add to those of the event itself.
  const ConditionList& Restrictions(FlagId event) const;

 private:
  using Links = std::vector<LockCondition>;

  const FlagAction& ActionOf(FlagId flag) const;
  FlagId EventNamedBy(FlagId flag) const;
  bool CanCome(FlagId event) const;
  bool WillBeClearedNext(FlagId id, int clearNumber) const;
  bool WillBeCompleted(FlagId id, FlagId event) const;
  void Complete(FlagId event);
  std::string GetName(FlagId event) const;

  void Link();
  void LockSingleEventsBy(FlagId event);

  void SetRestrictionsByGuide(const VarnelInfo& varnel);
  bool IsMutualLock(FlagId event, const Links& necessary) const;
  void AddRestriction(FlagId event, const ConditionPtr& condition);
  void Restrict(FlagId event, ConditionPtr condition);
  void AddRestrictionUntil(FlagId whole, VarnelId varnel, const Links& necessary);
  std::vector<FlagId> GetNotClearedActions(const Links& necessary) const;

  Main& _main;
  std::map<FlagId, Links> _eventsToLock;               // by the event that locks them
  std::map<FlagId, std::vector<VarnelId>> _scenarios;  // by the event that they require
  // By the kind and the number of the event. Dungeons ask for theirs at each physics step.
  std::array<std::vector<ConditionList>, FlagId::Kinds> _restrictions;
};
