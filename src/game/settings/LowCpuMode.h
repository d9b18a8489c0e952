#pragma once

struct Main;

// While it is on, the page is covered instead of drawn, and the game goes on with 10 frames a second. The
// player switches it; it also starts after some time in the background. It isn't saved.
class LowCpuMode {
 public:
  explicit LowCpuMode(const Main& main) : _main(main) {}

  bool IsOn() const { return _isOn; }
  void StartMode() { _isOn = true; }
  void ExitMode() { _isOn = false; }
  void Switch() { _isOn = !_isOn; }

  // Call it when the window loses or regains the focus.
  void SetIsInBackground(bool isInBackground);
  void AddSeconds(float seconds);

  // Frames per second; 0: the monitor's refresh rate.
  static constexpr int default_frameRate = 30, low_frameRate = 10;
  int FrameRate() const;

 private:
  const Main& _main;
  bool _isOn = false;
  bool _isInBackground = false;
  double _secondsInBackground = 0;
};
