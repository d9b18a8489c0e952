#pragma once

#include <chrono>
#include <mutex>
#include <string>
#include <unordered_map>

// Slows down those who try too often. Each key (a mail address, a client) has a number of attempts at once;
// used ones come back evenly, all of them within `period`. Kept in memory; safe to use from several threads.
class AttemptLimit {
 public:
  AttemptLimit(int attempts, std::chrono::seconds period)
      : _period(period), _restoration(_period / attempts) {}

  // Uses one attempt, or throws a Refusal when there is none.
  void Count(const std::string& key);
  void GiveBack(const std::string& key);  // one attempt
  void Reset(const std::string& key);

 private:
  using Clock = std::chrono::steady_clock;

  const Clock::duration _period, _restoration;  // for all attempts, for one
  std::mutex _mutex;
  std::unordered_map<std::string, Clock::time_point> _complete;  // when all attempts are back
  size_t _sizeToClean = 1000;
};
