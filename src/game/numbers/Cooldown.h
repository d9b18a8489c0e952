#pragma once

#include <algorithm>

// A timer that must run down before something can happen again. The derived class stores the remaining
// seconds, usually in the save.
struct ICooldown {
  virtual ~ICooldown() = default;
  virtual float RemainTime() const = 0;
  virtual void SetRemainTime(float seconds) = 0;
  // The length of the period, more than 0.
  virtual float MaxTime() const = 0;

  bool Available() const { return RemainTime() <= 0; }
  void ResetTime() { SetRemainTime(MaxTime()); }
  // Stops at 0.
  void ElapseTime(float second) { SetRemainTime(std::max(RemainTime() - second, 0.f)); }
  // For what happens periodically: starts a new period when one ends, and returns how many have ended.
  int ElapseTimeOverflow(float second);
};
