/*
 * Calls registered functions, on demand or at fixed steps of game time. TickList::AddSeconds
 * collects frame time and runs the whole list once per interval, while GoOn hands a long stretch
 * to the functions in a single call. Both go through CallAndLog, so a function that throws a
 * standard exception doesn't stop the rest.
 */
#include "game/Timing.h"

#include <exception>

#include "engine/Log.h"

namespace {

template <class Work>
void CallAndLog(const std::string& name, const Work& work) {
  try {
    work();
  } catch (const std::exception& error) {
    Debug::Log(name, error.what());
  }
}

}  // namespace

void TimingList::Add(std::string name, std::function<void()> work) {
  _entries.push_back({std::move(name), std::move(work)});
}

void TimingList::DoAll() {
  // Work may register more work, which then runs in the same pass.
  for (const Entry& entry : _entries) CallAndLog(entry.name, entry.work);
}

void TickList::Add(std::string name, WhenAway whenAway, std::function<void(float seconds)> work) {
  _entries.push_back({std::move(name), whenAway, std::move(work)});
}

void TickList::Add(std::string name, WhenAway whenAway, std::function<void()> work) {
  Add(std::move(name), whenAway, [work = std::move(work)](float) { work(); });
}

void TickList::AddSeconds(float seconds) {
  // The remainder carries over: with an interval of 1, adding 2.5 seconds gives two calls and
  // leaves 0.5. The comparison is strict, so exactly 1 waits for the next frame.
  for (_elapsed += seconds; _elapsed > interval; _elapsed -= interval) DoAll();
}

void TickList::DoAll() const {
  for (const Entry& entry : _entries) CallAndLog(entry.name, [&] { entry.work(interval); });
}

void TickList::GoOn(float seconds) const {
  // Leaves _elapsed alone, so the part of an interval collected before an absence still counts
  // after it.
  for (const Entry& entry : _entries)
    if (entry.whenAway == WhenAway::GoesOn) CallAndLog(entry.name, [&] { entry.work(seconds); });
}

void Timing::AddSeconds(float seconds) {
  for (TickList* const list : _lists)
    if (list != &Called50psList) list->AddSeconds(seconds);
}
