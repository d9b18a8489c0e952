#pragma once

struct Main;

// Rest your eyes: the page is covered and not drawn any more, and the game goes on beneath it with few frames
// a second. The player begins and ends it; when he has long been busy with another window it begins by
// itself. No save knows of it.
class LowCpuMode {
 public:
  explicit LowCpuMode(const Main& main) : _main(main) {}

  bool IsOn() const { return _isOn; }
  void StartMode() { _isOn = true; }
  void ExitMode() { _isOn = false; }
  void Switch() { _isOn = !_isOn; }

  // The player turns to another window, or back to this one.
  void SetIsInBackground(bool isInBackground);
  void AddSeconds(float seconds);

  // How often the game is drawn; 0: as often as the screen can show it.
  static constexpr int default_frameRate = 30, low_frameRate = 10;
  int FrameRate() const;

 private:
  const Main& _main;
  bool _isOn = false;
  bool _isInBackground = false;
  double _secondsInBackground = 0;
};
