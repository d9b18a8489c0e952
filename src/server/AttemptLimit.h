#pragma once

#include <chrono>
#include <deque>
#include <mutex>
#include <string>
#include <unordered_map>

// Limits the attempts for each key (a mail address, a client's address) within a period that begins with the
// first attempt. Kept in memory; safe to use from several threads.
class AttemptLimit {
 public:
  AttemptLimit(int attempts, std::chrono::seconds window) : _attempts(attempts), _window(window) {}

  // Counts one attempt, or throws a Refusal when there is none left.
  void Count(const std::string& key);
  void Reset(const std::string& key);

 private:
  using Clock = std::chrono::steady_clock;

  const int _attempts;
  const std::chrono::seconds _window;
  std::mutex _mutex;
  std::unordered_map<std::string, int> _counts;
  std::deque<std::pair<Clock::time_point, std::string>> _ends;  // one for each key of _counts, earliest first
};
