#pragma once

// Adds up the seconds that it is told of.
class Timer {
 public:
  float ElapsedTime() const { return _elapsedTime; }
  void Reset() { _elapsedTime = 0; }
  void AddSeconds(float seconds) { _elapsedTime += seconds; }

 private:
  float _elapsedTime = 0;
};
