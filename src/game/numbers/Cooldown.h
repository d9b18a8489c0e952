#pragma once

#include <algorithm>

// A timer that must run down before something can happen again.
class ICooldown {
 public:
  // `remaining` are the seconds that are left, a number in the save.
  explicit ICooldown(float& remaining) : _remaining(remaining) {}
  virtual ~ICooldown() = default;
  // The length of the period, more than 0.
  virtual float MaxTime() const = 0;

  float RemainTime() const { return _remaining; }
  void SetRemainTime(float seconds) { _remaining = seconds; }
  bool Available() const { return RemainTime() <= 0; }
  void ResetTime() { SetRemainTime(MaxTime()); }
  // Stops at 0.
  void ElapseTime(float second) { SetRemainTime(std::max(RemainTime() - second, 0.f)); }
  // For what happens periodically: starts a new period when one ends, and returns how many have ended.
  int ElapseTimeOverflow(float second);

 private:
  float& _remaining;
};
