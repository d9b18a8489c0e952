#pragma once

#include "engine/DateTime.h"
#include "engine/Task.h"

struct GetTimeResult;
struct Main;

// The game's own clock, which is stored in the save. It shows the time up to which the save has been played:
// each second of play adds a second. After an absence or a sleep of the computer it is therefore behind. Then
// a time server is asked, the clock is set to its answer, and GrantOfflineBonus makes up for the difference.
// Nothing else sets this clock, so each hour is paid once, whatever the device's clock shows and however long
// the answer takes.
class TimeManager {
 public:
  explicit TimeManager(Main& main);

  DateTime CurrentDateTime() const;  // utc
  DateTime CurrentDateTimeWithTimeZoneLocal() const { return CurrentDateTime().ToLocal(); }

  // Whether a time server has confirmed the time. Content that depends on the date needs that.
  bool IsServerTime() const { return _isServerTime; }

  // Whether the player may have been away for time that isn't paid, since no server has confirmed it yet.
  bool OwesTime();
  // The device's clock is ahead by what was neither played nor paid, and by its own error.
  double SecondsBehind() const { return _device - CurrentDateTime(); }
  // Called at a reincarnation: time that is owed is lost. SecondsOwed tells how much, and is 0 if nothing is.
  double SecondsOwed();
  void DropAbsence();

 private:
  Task<> Start();
  Task<> Ask();
  void Begin();
  void ElapseTime();
  void Apply(const GetTimeResult& answer);
  void SetCurrentDateTime(const DateTime& time);

  Main& _main;
  DateTime _device;         // the device's clock at the last ElapseTime
  double _secondsSeen = 0;  // main.secondsSinceStart at the last ElapseTime
  double _unexplained = 0;  // seconds that the device's clock has moved on without play
  bool _isNewLife = false;  // gets no offline progress
  bool _isServerTime = false;
  bool _isAsking = true;    // until a server has answered
  bool _isWaiting = false;  // for the first answer after an absence, or LongestWait: see Begin
  RunningTask _asking;
};
