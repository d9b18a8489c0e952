#include "server/AttemptLimit.h"

#include "server/Refusal.h"

void AttemptLimit::Count(const std::string& key) {
  const std::lock_guard lock(_mutex);
  const Clock::time_point now = Clock::now();
  for (; !_ends.empty() && _ends.front().first <= now; _ends.pop_front()) _counts.erase(_ends.front().second);

  const auto [entry, isNew] = _counts.try_emplace(key, 0);
  if (isNew) _ends.emplace_back(now + _window, key);
  if (entry->second >= _attempts)
    throw Refusal(Refusal::TooManyAttempts, "Too many attempts. Please try again later.");
  ++entry->second;
}

void AttemptLimit::Reset(const std::string& key) {
  const std::lock_guard lock(_mutex);
  if (const auto entry = _counts.find(key); entry != _counts.end()) entry->second = 0;
}
