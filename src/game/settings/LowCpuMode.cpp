/*
 * Counts seconds in the background and turns the mode on at the player's threshold.
 */
#include "game/settings/LowCpuMode.h"

#include "game/save/Option.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/ValueOptionKind.h"

void LowCpuMode::SetIsInBackground(bool isInBackground) {
  _isInBackground = isInBackground;
  // Each loss of focus counts from 0; regaining it does not end a mode already on.
  if (isInBackground) _secondsInBackground = 0;
}

void LowCpuMode::AddSeconds(float seconds) {
  const double threshold = ValueOf(_main, ValueOptionKind::thresholdAutoLowCpuMode);
  // A threshold of 0 turns the automatic start off.
  if (!_isInBackground || _isOn || threshold <= 0) return;
  _secondsInBackground += seconds;
  if (_secondsInBackground >= threshold) StartMode();
}

int LowCpuMode::FrameRate() const {
  if (!::IsOn(_main, OptionKind::vsync)) return 0;
  return _isOn ? low_frameRate : default_frameRate;
}
