#include "game/clock/TimeManager.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/Cast.h"
#include "game/clock/Calendar.h"
#include "game/clock/OfflineBonus.h"
#include "game/clock/ServerTimeNotes.h"
#include "game/clock/TimeSources.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/Process.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// Seconds.
constexpr double ShortestAbsence = 10;                // less is added up until it is as much
constexpr double LongestWait = 3;                     // for the first answer; then the game goes on without
constexpr double LongAbsence = 60;                    // is announced also if an earlier one isn't paid yet
constexpr double FirstPause = 5, LongestPause = 600;  // between requests that aren't answered
constexpr double FirstSteps = 10;                     // a save with less play time gets no offline progress

// A save keeps the times of the device's clock as utc, marked as local: the highest bit.
constexpr int64_t LocalMark = std::numeric_limits<int64_t>::min();

constexpr auto Utc = DateTime::UtcFromStored;
int64_t Stored(int64_t ticks) { return std::clamp(ticks, int64_t{0}, int64_t{1} << 61) | LocalMark; }

}  // namespace

TimeManager::TimeManager(Main& main) : _main(main), _device(main.process.GetDateTimeNow()) {
  Save& S = main.S;
  if (!std::exchange(S.initialized_server_time, true))
    S.lastRealTimeOnServer = S.dateTimeWhenLastSync = S.lastLocalTime = Stored(_device.Ticks());

  _isNewLife = S.toSkipOfflineBonusAfterReincarnation || S.allTime <= FirstSteps;
  S.toSkipOfflineBonusAfterReincarnation = S.toSkipDiffOfflineBonusAfterReincarnation = false;

  const double away = _device - Utc(S.lastLocalTime);
  main.executedOfflineBonus = _isNewLife || (away >= 0 && away < ShortestAbsence);
  _isWaiting = !main.executedOfflineBonus;
  if (_isNewLife) S.slothSave.formerActivities.clear();
  SetCurrentDateTime(CurrentDateTime());

  main.timing.Called1psList.Add("the clock", WhenAway::Waits, [this] {
    ElapseTime();
    StartMonth(_main.S, CurrentDateTime());
    if (std::abs(_unexplained) < ShortestAbsence) return;
    // What slow frames leave out adds up to absences too. They don't need a message each.
    if (_unexplained > (_isAsking ? LongAbsence : 0)) _isWaiting = true;
    _isAsking = true;
    _unexplained = 0;
    _main.tasks.Start(Start());
  });
  main.beforeSave.ConnectForever([this] { ElapseTime(); });
  main.tasks.Start(Start());
}

DateTime TimeManager::CurrentDateTime() const {
  const Save& S = _main.S;
  const int64_t lag = Utc(S.lastRealTimeOnServer).Ticks() - Utc(S.dateTimeWhenLastSync).Ticks();
  return DateTime(Utc(S.lastLocalTime).Ticks() + lag, DateTime::Kind::utc);
}

void TimeManager::SetCurrentDateTime(const DateTime& time) {
  Save& S = _main.S;
  S.lastLocalTime = Stored(_device.Ticks());
  S.dateTimeWhenLastSync = Stored(Utc(S.lastRealTimeOnServer).Ticks() + _device.Ticks() - time.Ticks());
}

bool TimeManager::OwesTime() {
  ElapseTime();
  return _isAsking || _unexplained >= ShortestAbsence;
}

double TimeManager::SecondsOwed() {
  return OwesTime() && SecondsBehind() >= ShortestAbsence ? SecondsBehind() : 0;
}

// As in a new save, the device's clock counts until a server answers.
void TimeManager::DropAbsence() {
  if (!OwesTime()) return;
  const DateTime now(std::max(_device.Ticks(), CurrentDateTime().Ticks()), DateTime::Kind::utc);
  _main.S.lastRealTimeOnServer = Stored(now.Ticks());
  SetCurrentDateTime(now);
}

Task<> TimeManager::Start() {
  co_await Scheduler::NextFrame();  // until all features are made
  _asking = _main.tasks.StartOwned(Ask());
  co_await Scheduler::WaitReal(LongestWait);
  Begin();
}

// Repeats the request until a server answers.
Task<> TimeManager::Ask() {
  _isAsking = true;
  for (double pause = FirstPause;; pause = std::min(pause * 2, LongestPause)) {
    const std::optional<GetTimeResult> answer = co_await _main.process.getTime->GetTimeTask();
    _isServerTime = answer.has_value();
    if (answer) Apply(*answer);
    _isAsking = !answer;
    _isNewLife = false;
    Begin();
    if (answer) co_return;
    co_await Scheduler::WaitReal(pause);
  }
}

// Starts the game's time, which is stopped until then after a start, but not after a sleep.
void TimeManager::Begin() {
  if (!std::exchange(_isWaiting, false)) return;
  ElapseTime();
  _main.executedOfflineBonus = true;
  if (_isAsking) _main.log->Add(Sentence(Word("nobodyKnowsTheTime")));
}

void TimeManager::ElapseTime() {
  const DateTime device = _main.process.GetDateTimeNow();
  const double played =
      _main.executedOfflineBonus ? std::max(_main.secondsSinceStart - _secondsSeen, 0.0) : 0;
  _unexplained += device - _device - played;
  _device = device;
  _secondsSeen = _main.secondsSinceStart;

  const auto ticks = Saturate<int64_t>(played * DateTime::TicksPerSecond);
  SetCurrentDateTime(DateTime(CurrentDateTime().Ticks() + ticks));
  for (double* seconds : {&_main.S.allTime, &_main.S.timeFromLastAscend, &_main.S.timeFromLastReincarnation})
    *seconds += played;
}

void TimeManager::Apply(const GetTimeResult& answer) {
  Save& S = _main.S;
  _main.beforeSave.Emit();  // up to here the documents tell what was played and chosen
  const DateTime lived = CurrentDateTime();
  const double behind = answer.Time - lived;
  double away = behind;
  // Before its first answer from a server, a save has its time from the device's clock. An error of that
  // clock is not an absence.
  if (S.lastRealTimeOnServer & LocalMark) away = std::min(away, _device - lived);

  S.noteOfTimeServer = UpdateServerTimeNotes(S.noteOfTimeServer, answer);
  S.lastRealTimeOnServer = answer.Time.ToStored();
  const bool isRight = std::abs(behind) < ShortestAbsence;
  SetCurrentDateTime(isRight ? lived : answer.Time);
  _unexplained = isRight ? behind : 0;

  if (away >= ShortestAbsence && !_isNewLife) GrantOfflineBonus(_main, static_cast<float>(away));
  S.slothSave.formerActivities.clear();
}
