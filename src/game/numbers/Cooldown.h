#pragma once

// A timer that must run down before something can happen again. The feature keeps the remaining seconds,
// usually in a save; play and time away run them down alike.
struct ICooldown {
  virtual ~ICooldown() = default;
  virtual float RemainTime() const = 0;
  virtual void SetRemainTime(float seconds) = 0;
  // The whole period, above 0.
  virtual float MaxTime() const = 0;

  bool Available() const { return RemainTime() <= 0; }
  void ResetTime() { SetRemainTime(MaxTime()); }
  // Stops at 0.
  void ElapseTime(float second);
  // For what happens again and again while time passes: begins a new period by itself and tells how many
  // were completed.
  int ElapseTimeOverflow(float second);
};
