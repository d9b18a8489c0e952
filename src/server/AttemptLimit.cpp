/*
 * Keeps one time per key, when all its attempts will be back, and moves it on by one attempt's
 * share at each use.
 */
#include "server/AttemptLimit.h"

#include <algorithm>

#include "server/Refusal.h"

void AttemptLimit::Count(const std::string& key) {
  const std::lock_guard lock(_mutex);
  const Clock::time_point now = Clock::now();
  if (_complete.size() >= _sizeToClean) {
    std::erase_if(_complete, [now](const auto& entry) { return entry.second <= now; });
    _sizeToClean = 2 * _complete.size() + 1000;
  }

  const auto known = _complete.find(key);
  const Clock::time_point before = known == _complete.end() ? now : std::max(now, known->second);
  // With 10 attempts in 15 minutes each costs 90 seconds: the tenth at once reaches exactly 15
  // minutes and passes, the eleventh would exceed it.
  if (before + _restoration > now + _period)
    throw Refusal(Refusal::TooManyAttempts, "Too many attempts. Please try again later.");
  _complete[key] = before + _restoration;
}

void AttemptLimit::GiveBack(const std::string& key) {
  const std::lock_guard lock(_mutex);
  if (const auto known = _complete.find(key); known != _complete.end()) known->second -= _restoration;
}

void AttemptLimit::Reset(const std::string& key) {
  const std::lock_guard lock(_mutex);
  _complete.erase(key);
}
