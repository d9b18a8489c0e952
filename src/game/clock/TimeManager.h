#pragma once

#include "engine/DateTime.h"
#include "engine/Task.h"

struct GetTimeResult;
struct Main;

// The game's own clock. It stands at the moment up to which the player's life has been lived: each second of
// play moves it on by a second. So when the player comes back, or the computer has slept, it is behind. Then
// a time server is asked, the clock is put right and OfflineBonus makes up for the difference. Nothing else
// moves this clock, and it is saved with the life that it measures: no hour is lost and none is paid twice,
// whatever the device's own clock shows and however long it takes until somebody knows the time.
class TimeManager {
 public:
  explicit TimeManager(Main& main);

  DateTime CurrentDateTime() const;  // utc
  DateTime CurrentDateTimeWithTimeZoneLocal() const { return CurrentDateTime().ToLocal(); }

  // Somebody who knows the time has confirmed it. Without that, nobody can tell whether it is Christmas.
  bool IsServerTime() const { return _isServerTime; }

  // At a reincarnation: time away that no server has confirmed yet belongs to the old life, and is never
  // paid.
  void DropAbsence();

 private:
  Task<> Start();
  Task<> Ask();
  void Begin();
  void ElapseTime();
  void Apply(const GetTimeResult& answer);
  void SetCurrentDateTime(const DateTime& time);

  Main& _main;
  DateTime _device;         // what the device's clock showed when we last looked
  double _secondsSeen = 0;  // of the game's
  double _unexplained = 0;  // seconds that the device's clock has moved on and the game hasn't
  bool _isNewLife = false;  // it has nothing to catch up on
  bool _isServerTime = false;
  bool _isAsking = true;    // until a server has answered
  bool _isWaiting = false;  // the game stands still until somebody knows the time
  RunningTask _asking;
};
