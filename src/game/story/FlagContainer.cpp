/*
 * Works out which story events shut out others, and which must be held back for the sake of a
 * scenario. The constructor gathers the locks from the content rows, applies those already earned
 * and then builds the restrictions; the later steps read the links, so gathering comes first.
 * Afterwards LockEventsBy applies locks as events are done, and the queries tell what the next
 * clear would lock. Clears are read from the clear counts while a lock sets the completed mark, so
 * being locked doesn't make an event lock others in turn.
 */
#include "game/story/FlagContainer.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Releasables.h"
#include "game/Process.h"
#include "game/story/ContentConditions.h"
#include "game/story/UpgradeActions.h"
#include "game/story/UpgradeName.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/VarnelKind.h"

namespace {

using Type = FlagAction::Type;

// Only a leaf of the expression names an event. And, Or and Not give an empty id, which
// ForEachEvent skips.
FlagId EventOf(const FlagAction& action) {
  if (action.type == Type::Upgrade) return UpgradeId(action.order);
  if (action.type == Type::Dungeon) return DungeonId(action.order);
  return {};
}

// Evaluates the flag's expression, with `question` as the value of each event.
template <class Question>
bool Ask(const FlagAction& action, const Question& question) {
  // The parts are asked the same question, however deeply they are nested. For And(A, Not(B)) with
  // A true and B false, Not gives true and so does the whole. An And without parts is true, an Or
  // without parts false.
  const auto ask = [&](const FlagAction& part) { return Ask(part, question); };
  switch (action.type) {
    case Type::And:
      return std::ranges::all_of(action.parts, ask);
    case Type::Or:
      return std::ranges::any_of(action.parts, ask);
    case Type::Not:
      // Only the first part counts, and there must be one.
      return !ask(action.parts[0]);
    default:
      return question(EventOf(action));
  }
}

// Visits the events in the order in which they are written, also those below a Not. An event
// written twice is visited twice.
template <class Use>
void ForEachEvent(const FlagAction& action, const Use& use) {
  if (const FlagId event = EventOf(action); event != FlagId()) use(event);
  for (const FlagAction& part : action.parts) ForEachEvent(part, use);
}

void AppendLine(std::string& lines, const std::string& name) {
  if (!lines.empty()) lines += '\n';
  lines.append(" - ").append(name);
}

}  // namespace

FlagContainer::FlagContainer(Main& main) : _main(main) {
  if (!main.process.masterData) return;
  Link();
  // Complete also takes events off main.releasables, which must therefore exist before this
  // container.
  for (const auto& [event, links] : _eventsToLock) LockSingleEventsBy(event);
  for (const VarnelInfo& varnel : main.process.masterData->varnels) SetRestrictionsByGuide(varnel);
}

// Locks may be written in the rows of both events. Collects them all at the event that locks.
void FlagContainer::Link() {
  const MasterData& data = *_main.process.masterData;
  const auto forEach = [&](const auto& use) {
    for (const UpgradeId id : UpgradeId::All())
      if (const auto* row = data.upgrades[id]) use(FlagId(id), row->Event);
    for (const DungeonId id : DungeonId::All())
      if (const auto* row = data.dungeons[id]) use(FlagId(id), row->Event);
    for (const LoopId id : LoopId::All())
      if (const auto* row = data.loops[id]) use(FlagId(id), row->Event);
  };
  // This pass assigns whole lists, so it must run before the next one, which appends. The other
  // way round it would drop locks already gathered.
  forEach([&](FlagId event, const Dependency& links) {
    if (!links.EventsToLock.empty()) _eventsToLock[event] = links.EventsToLock;
  });
  // Here the row belongs to the event that is locked and lock.Id names the locker, so the two are
  // swapped. If the row of B says that A locks it at 2 clears, A gets the entry {B, 2}. The rows
  // of flags aren't walked, so this is how a flag becomes a locker.
  forEach([&](FlagId event, const Dependency& links) {
    for (const LockCondition& lock : links.EventsLockThis) {
      _eventsToLock[lock.Id].push_back({event, lock.ClearNum});
    }
  });
}

const FlagContainer::Links& FlagContainer::EventsToLock(FlagId event) const {
  static const Links none;
  const auto found = _eventsToLock.find(event);
  return found == _eventsToLock.end() ? none : found->second;
}

// A number beyond the end of the table has no restrictions. The tables grow only while the
// constructor runs, so a reference from here stays valid afterwards.
const ConditionList& FlagContainer::Restrictions(FlagId event) const {
  static const ConditionList none;
  const auto& ofKind = _restrictions[static_cast<size_t>(event.kind)];
  const auto number = static_cast<size_t>(event.order);
  return number < ofKind.size() ? ofKind[number] : none;
}

const FlagAction& FlagContainer::ActionOf(FlagId flag) const {
  return _main.process.masterData->flags.at(static_cast<size_t>(flag.order)).FlagAction;
}

// The event of a flag that is only another name for one; none for a flag that combines several.
FlagId FlagContainer::EventNamedBy(FlagId flag) const { return EventOf(ActionOf(flag)); }

bool FlagContainer::IsReleased(FlagId id) const {
  switch (id.kind) {
    case FlagId::Kind::Upgrade:
      return _main.SR.released_upgrade[UpgradeId(id.order)];
    case FlagId::Kind::Dungeon:
      return _main.SR.released_Dungeon[DungeonId(id.order)];
    case FlagId::Kind::Loop:
      return _main.SR.released_loop[LoopId(id.order)];
    case FlagId::Kind::Flag:
      return IsReleased(EventNamedBy(id));
    default:
      return false;
  }
}

bool FlagContainer::IsCompleted(FlagId id) const {
  switch (id.kind) {
    case FlagId::Kind::Upgrade:
      return _main.SR.completed_upgrade[UpgradeId(id.order)];
    case FlagId::Kind::Dungeon:
      return _main.SR.completed_Dungeon[DungeonId(id.order)];
    case FlagId::Kind::Loop:
      return _main.SR.completed_loop[LoopId(id.order)];
    case FlagId::Kind::Flag:
      return IsCompleted(EventNamedBy(id));
    default:
      return false;
  }
}

// For a step, 0 asks for all clears; for a dungeon it means one win. There 0 and 1 both need one
// win, and 3 needs three. A flag passes the same number on to its events.
bool FlagContainer::IsCleared(FlagId id, int clearNumber) const {
  switch (id.kind) {
    case FlagId::Kind::Upgrade: {
      const UpgradeId upgrade(id.order);
      const int clears = _main.SR.clearNum_upgrade[upgrade];
      // The first test keeps a step that was never done from counting as cleared, whatever
      // RequiredClears returns.
      return clears > 0 && clears >= RequiredClears(_main, upgrade, clearNumber);
    }
    case FlagId::Kind::Dungeon:
      return _main.SR.clearNum_Dungeon[DungeonId(id.order)] >= std::max(clearNumber, 1);
    case FlagId::Kind::Flag:
      return Ask(ActionOf(id), [&](FlagId event) { return IsCleared(event, clearNumber); });
    default:
      return false;  // work repeats and is never cleared
  }
}

// Whether it is on offer or may still be in this life. What only other scenarios require doesn't turn up, or
// does so before anything could lock it.
bool FlagContainer::CanCome(FlagId event) const {
  // An event that no scenario requires passes. One that is required passes if it is released
  // already or if the current scenario is among those that require it.
  const auto scenarios = _scenarios.find(event);
  return IsReleased(event) || scenarios == _scenarios.end() ||
         std::ranges::find(scenarios->second, _main.S.currentVarnel) != scenarios->second.end();
}

// True only one clear short of the threshold, not earlier or later. For a dungeon and clearNumber
// 3 that is at exactly 2 wins, for 0 or 1 at none.
bool FlagContainer::WillBeClearedNext(FlagId id, int clearNumber) const {
  switch (id.kind) {
    case FlagId::Kind::Upgrade: {
      const UpgradeId upgrade(id.order);
      return _main.SR.clearNum_upgrade[upgrade] + 1 == RequiredClears(_main, upgrade, clearNumber);
    }
    case FlagId::Kind::Dungeon:
      return _main.SR.clearNum_Dungeon[DungeonId(id.order)] == std::max(clearNumber, 1) - 1;
    case FlagId::Kind::Flag:
      return Ask(ActionOf(id), [&](FlagId event) { return WillBeClearedNext(event, clearNumber); });
    default:
      return false;
  }
}

// Whether it will be cleared once `event` is done.
bool FlagContainer::WillBeCompleted(FlagId id, FlagId event) const {
  // `event` is taken as done, while other events need all their clears. For And(A, B) with A
  // cleared, the answer for B is true; with neither cleared, it is false for both.
  const auto isDone = [&](FlagId one) { return one == event || IsCleared(one); };
  return id.kind == FlagId::Kind::Flag ? Ask(ActionOf(id), isDone) : isDone(id);
}

// Locking sets the same mark as finishing and takes the event off the announced news. Clear counts
// stay as they are. A second call changes nothing more, so locks can be applied repeatedly.
void FlagContainer::Complete(FlagId event) {
  const auto complete = [&](auto& completed, auto id) {
    completed[id] = true;
    _main.releasables->Remove(id);
  };
  switch (event.kind) {
    case FlagId::Kind::Upgrade:
      return complete(_main.SR.completed_upgrade, UpgradeId(event.order));
    case FlagId::Kind::Dungeon:
      return complete(_main.SR.completed_Dungeon, DungeonId(event.order));
    case FlagId::Kind::Loop:
      return complete(_main.SR.completed_loop, LoopId(event.order));
    case FlagId::Kind::Flag:
      return Complete(EventNamedBy(event));
    default:
      return;
  }
}

std::string FlagContainer::GetName(FlagId event) const {
  switch (event.kind) {
    case FlagId::Kind::Upgrade: {
      const UpgradeId id(event.order);
      const UpgradeAction* const upgrade = _main.upgradeActions->Get(id);
      // A step without an action object still gets its name, straight from UpgradeName.
      return upgrade ? upgrade->Name() : UpgradeName(_main, id);
    }
    case FlagId::Kind::Dungeon:
      return Name(DungeonId(event.order));
    case FlagId::Kind::Loop:
      return Name(LoopId(event.order));
    case FlagId::Kind::Flag:
      return GetName(EventNamedBy(event));
    default:
      return {};
  }
}

void FlagContainer::LockSingleEventsBy(FlagId event) {
  for (const LockCondition& lock : EventsToLock(event)) {
    if (IsCleared(event, lock.ClearNum)) Complete(lock.Id);
  }
}

void FlagContainer::LockEventsBy(FlagId event) {
  LockSingleEventsBy(event);
  // The event may have set flags, which also lock events.
  for (auto flag = _eventsToLock.lower_bound({FlagId::Kind::Flag, 0}); flag != _eventsToLock.end(); ++flag) {
    // The walk relies on FlagId sorting by kind, with flags last. Each flag that locks something
    // is tested, since the event may be just one part of it.
    LockSingleEventsBy(flag->first);
  }
}

std::vector<FlagId> FlagContainer::EventsLockedNextBy(FlagId locker) const {
  std::vector<FlagId> events;
  // `event` is the locker or a flag that stands for it; lock.Id is what would be locked. Events
  // already completed are left out, as the lock would change nothing for them.
  const auto append = [&](FlagId event) {
    for (const LockCondition& lock : EventsToLock(event)) {
      if (!IsCompleted(lock.Id) && CanCome(lock.Id) && WillBeClearedNext(event, lock.ClearNum))
        events.push_back(lock.Id);
    }
  };
  append(locker);
  for (auto flag = _eventsToLock.lower_bound({FlagId::Kind::Flag, 0}); flag != _eventsToLock.end(); ++flag) {
    // Only a flag that is another name for the locker counts here. One that combines several
    // events has no single event to compare.
    if (EventNamedBy(flag->first) == locker) append(flag->first);
  }
  return events;
}

std::string FlagContainer::GetNameOfEventsLockedBy(FlagId locker) const {
  std::string names;
  for (const FlagId event : EventsLockedNextBy(locker)) {
    // The list also holds events that aren't released; naming them would reveal steps that the
    // player hasn't been offered.
    if (IsReleased(event)) AppendLine(names, GetName(event));
  }
  if (names.empty()) return names;
  const auto* const step =
      locker.kind == FlagId::Kind::Upgrade ? _main.upgradeActions->Get(UpgradeId(locker.order)) : nullptr;
  const bool isForGood = step && step->data.ToInheritPreviousLoop;  // it locks them anew in each life
  return (isForGood ? Name(Word("closesForGood")) : Sentence(DomainSentence::LockingAction)) + '\n' + names;
}

void FlagContainer::SetRestrictionsByGuide(const VarnelInfo& varnel) {
  if (varnel.VarnelId == VarnelKind::nothing) return;
  std::vector<FlagId> required;
  for (const FlagId flag : varnel.RequiredFlags) {
    if (flag.kind != FlagId::Kind::Flag) {
      required.push_back(flag);
      continue;
    }
    // Locks are compared by exact id, so a required flag is replaced by the events that its row
    // lists.
    const FlagMasterData& data = _main.process.masterData->flags.at(static_cast<size_t>(flag.order));
    required.insert(required.end(), data.NecessaryActions.begin(), data.NecessaryActions.end());
    required.push_back(data.DirectCondition);
  }
  if (required.empty()) return;
  for (const FlagId event : required) _scenarios[event].push_back(varnel.VarnelId);

  for (const auto& [event, links] : _eventsToLock) {
    Links necessary;
    std::ranges::copy_if(links, std::back_inserter(necessary), [&](const LockCondition& lock) {
      return std::ranges::find(required, lock.Id) != required.end();
    });
    if (necessary.empty()) continue;
    // Of two events that lock each other only one can be done, so the locker is barred for the
    // whole scenario. After a one-way lock's target is done, the locker does no more harm, so it
    // only has to wait.
    if (IsMutualLock(event, necessary)) {
      AddRestriction(event, VarnelGuideAlways_Restriction(varnel.VarnelId));
    } else {
      AddRestrictionUntil(event, varnel.VarnelId, necessary);
    }
  }
}

// Whether one of the events that this event locks also locks this event, so that only one of the two can be
// done.
bool FlagContainer::IsMutualLock(FlagId event, const Links& necessary) const {
  // One such pair is enough. The clear numbers of the two locks aren't compared.
  return std::ranges::any_of(necessary, [&](const LockCondition& lock) {
    return std::ranges::find(EventsToLock(lock.Id), event, &LockCondition::Id) != EventsToLock(lock.Id).end();
  });
}

void FlagContainer::AddRestriction(FlagId id, const ConditionPtr& condition) {
  if (id.kind != FlagId::Kind::Flag) {
    Restrict(id, condition);
  } else {
    // A flag can only be held back through its events, so the condition goes to those.
    ForEachEvent(ActionOf(id), [&](FlagId event) { Restrict(event, condition); });
  }
}

void FlagContainer::Restrict(FlagId event, ConditionPtr condition) {
  auto& ofKind = _restrictions[static_cast<size_t>(event.kind)];
  const auto number = static_cast<size_t>(event.order);
  // The table reaches up to the highest restricted number; the gaps hold empty lists.
  if (number >= ofKind.size()) ofKind.resize(number + 1);
  ofKind[number].Add(std::move(condition));
}

// Of several events that set a flag together, only the last one is restricted.
void FlagContainer::AddRestrictionUntil(FlagId whole, VarnelId varnel, const Links& necessary) {
  const auto restrict = [&](FlagId event) {
    // The tests run long after this call, so they keep copies of the ids and of `necessary`, which
    // is a local list of the caller. They also keep `this`, so the container must outlive the
    // conditions and stay in place.
    auto until = VarnelGuideUntil_Restriction(
        varnel,
        [this, whole, event, necessary](const Main&) {
          // Both halves are asked anew at each test. For And(A, B) with nothing cleared, A stays
          // open; once A is cleared, B is blocked for as long as a needed event is missing.
          return !GetNotClearedActions(necessary).empty() && WillBeCompleted(whole, event);
        },
        [this, necessary](const Main&) {
          std::string names;
          for (const FlagId missing : GetNotClearedActions(necessary)) {
            // A missing event that isn't released still blocks, but it isn't named.
            if (IsReleased(missing)) AppendLine(names, GetName(missing));
          }
          return names;
        });
    Restrict(event, std::move(until));
  };
  if (whole.kind == FlagId::Kind::Flag) {
    ForEachEvent(ActionOf(whole), restrict);
  } else {
    restrict(whole);
  }
}

std::vector<FlagId> FlagContainer::GetNotClearedActions(const Links& necessary) const {
  std::vector<FlagId> missing;
  for (const LockCondition& lock : necessary) {
    if (!IsCleared(lock.Id, lock.ClearNum)) missing.push_back(lock.Id);
  }
  return missing;
}
