/*
 * Converts between ticks, calendar fields, Unix seconds, text and the stored form of a time. The
 * calendar work is done by std::chrono, whose days count from 1970, so UnixEpoch is added or
 * subtracted on the way. Local times go through UtcOffset and UtcTicks, which ask the system for
 * the offset at that moment. Most results pass through Clamped, which keeps them within the years
 * 1 to 9999. Parse and ToString share the table Parts, so both understand the same patterns.
 */
#include "engine/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/Cast.h"

namespace {

constexpr int64_t UnixEpoch = 621'355'968'000'000'000;   // ticks of 1970-01-01
constexpr int64_t LastTick = 3'155'378'975'999'999'999;  // of the year 9999
constexpr int KindBits = 62;
constexpr uint64_t TickBits = (uint64_t{1} << KindBits) - 1;

DateTime Clamped(int64_t ticks, DateTime::Kind kind) {
  return DateTime(std::clamp<int64_t>(ticks, 0, LastTick), kind);
}

// The device's time zone at this utc time: local time minus utc, in ticks.
int64_t UtcOffset(int64_t utcTicks) {
  const std::time_t seconds = (utcTicks - UnixEpoch) / DateTime::TicksPerSecond;
  std::tm local{};
  localtime_r(&seconds, &local);
  return local.tm_gmtoff * DateTime::TicksPerSecond;
}

// The utc time of a local time. Negative for the first hours of the year 1 in zones ahead of utc.
int64_t UtcTicks(int64_t localTicks) {
  // The offset is looked up by utc time, which isn't known yet, so the first lookup takes the
  // local time for utc and the second corrects it. Where the offset grows from 1 to 2 hours at
  // 01:00 utc, local 01:30 first gives 23:30 of the day before; the offset there is 1 hour, and
  // the result is 00:30.
  const int64_t guess = localTicks - UtcOffset(localTicks);
  return localTicks - UtcOffset(guess);
}

// The patterns' letters and how many digits each stands for.
struct Part {
  std::string_view letters;
  int DateTime::Fields::*field;
};
constexpr Part Parts[] = {{"yyyy", &DateTime::Fields::year}, {"MM", &DateTime::Fields::month},
                          {"dd", &DateTime::Fields::day},    {"HH", &DateTime::Fields::hour},
                          {"mm", &DateTime::Fields::minute}, {"ss", &DateTime::Fields::second}};

const Part* PartAt(std::string_view pattern) {
  const auto found = std::find_if(std::begin(Parts), std::end(Parts),
                                  [&](const Part& part) { return pattern.starts_with(part.letters); });
  return found == std::end(Parts) ? nullptr : found;
}

}  // namespace

// Expects a real date, as nothing is checked or clamped here; Parse checks its fields first.
// 1970-01-02 00:00:01 is 1 day and 1 second, or 86,401 seconds after UnixEpoch.
DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind) : _kind(kind) {
  const std::chrono::year_month_day date{std::chrono::year(year),
                                         std::chrono::month(static_cast<unsigned>(month)),
                                         std::chrono::day(static_cast<unsigned>(day))};
  const int64_t days = std::chrono::sys_days(date).time_since_epoch().count();
  _ticks = UnixEpoch + (((days * 24 + hour) * 60 + minute) * 60 + second) * TicksPerSecond;
}

DateTime DateTime::UtcNow() {
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  return DateTime(UnixEpoch + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100,
                  Kind::utc);
}

DateTime DateTime::FromUnixSeconds(double seconds) {
  // 3e11 seconds reach past both ends of the calendar, yet make only 3e18 ticks, so neither the
  // product nor the sum below overflows an int64_t. Clamped then does the exact cut.
  const auto ticks = Saturate<int64_t>(std::clamp(seconds, -3e11, 3e11) * TicksPerSecond);
  return Clamped(UnixEpoch + ticks, Kind::utc);
}

double DateTime::ToUnixSeconds() const {
  return static_cast<double>(ToUtc()._ticks - UnixEpoch) / TicksPerSecond;
}

DateTime DateTime::FromStored(int64_t stored) {
  const auto bits = static_cast<uint64_t>(stored);
  int64_t ticks = static_cast<int64_t>(bits & TickBits);
  const uint64_t kind = bits >> KindBits;
  if (kind < 2) return Clamped(ticks, static_cast<Kind>(kind));
  // ToStored masks a negative number to 62 bits, which adds 2^62: one hour before the year 1 is
  // stored as 2^62 - 36,000,000,000. That lies above LastTick, where no valid time is, and so can
  // be told apart and undone.
  if (ticks > LastTick) ticks -= int64_t{1} << KindBits;  // a utc time before the year 1
  return Clamped(ticks + UtcOffset(ticks), Kind::local);
}

DateTime DateTime::UtcFromStored(int64_t stored) {
  return Clamped(static_cast<int64_t>(static_cast<uint64_t>(stored) & TickBits), Kind::utc);
}

int64_t DateTime::ToStored() const {
  // Not ToUtc, which would clamp a negative utc time to 0 and so lose the local time it came from.
  const auto ticks = static_cast<uint64_t>(_kind == Kind::local ? UtcTicks(_ticks) : _ticks);
  return static_cast<int64_t>((ticks & TickBits) | static_cast<uint64_t>(_kind) << KindBits);
}

DateTime DateTime::ToLocal() const {
  // An unspecified time is treated as utc here and in ToUtc.
  return _kind == Kind::local ? *this : Clamped(_ticks + UtcOffset(_ticks), Kind::local);
}

DateTime DateTime::ToUtc() const {
  return Clamped(_kind == Kind::local ? UtcTicks(_ticks) : _ticks, Kind::utc);
}

DateTime::Fields DateTime::GetFields() const {
  const int64_t seconds = _ticks / TicksPerSecond;
  // Day 719,162 since the year 1 is day 0 for std::chrono. Fractions of a second have been dropped
  // by the division above.
  const std::chrono::sys_days day{std::chrono::days(seconds / 86400 - UnixEpoch / TicksPerSecond / 86400)};
  const std::chrono::year_month_day date(day);
  const int rest = static_cast<int>(seconds % 86400);
  return {static_cast<int>(date.year()),
          static_cast<int>(static_cast<unsigned>(date.month())),
          static_cast<int>(static_cast<unsigned>(date.day())),
          rest / 3600,
          rest / 60 % 60,
          rest % 60};
}

DateTime DateTime::AddSeconds(double seconds) const {
  // The limit is 4e18 ticks, which can be added to any time up to LastTick without overflow.
  // 0.0126 seconds round to 13 milliseconds, or 130,000 ticks.
  const double milliseconds = std::clamp(std::round(seconds * 1000), -4e14, 4e14);
  return Clamped(_ticks + static_cast<int64_t>(milliseconds) * (TicksPerSecond / 1000), _kind);
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern) {
  // Parts that the pattern leaves out keep these values, so a date alone means midnight.
  Fields fields{1, 1, 1, 0, 0, 0};
  // With equal lengths one index serves both strings, and the digits of a part can't run past the
  // end of the text.
  if (text.size() != pattern.size()) return std::nullopt;
  for (size_t i = 0; i < pattern.size();) {
    const Part* part = PartAt(pattern.substr(i));
    if (!part) {
      if (text[i] != pattern[i]) return std::nullopt;
      i++;
      continue;
    }
    int value = 0;
    for (const char c : text.substr(i, part->letters.size())) {
      if (c < '0' || c > '9') return std::nullopt;
      value = value * 10 + (c - '0');
    }
    fields.*part->field = value;
    i += part->letters.size();
  }
  const auto [year, month, day, hour, minute, second] = fields;
  const bool isTime = hour < 24 && minute < 60 && second < 60;
  const std::chrono::year_month_day date{std::chrono::year(year),
                                         std::chrono::month(static_cast<unsigned>(month)),
                                         std::chrono::day(static_cast<unsigned>(day))};
  // ok() refuses a 13th month or a 30 February but accepts the year 0, which lies before the first
  // tick.
  if (!isTime || !date.ok() || year == 0) return std::nullopt;
  return DateTime(year, month, day, hour, minute, second);
}

std::string DateTime::ToString(std::string_view pattern) const {
  const Fields fields = GetFields();
  std::string text;
  while (!pattern.empty()) {
    const Part* part = PartAt(pattern);
    if (part) {
      const std::string digits = std::to_string(fields.*part->field);
      // The year 33 becomes "0033". Without std::min a number longer than its letters would wrap
      // the unsigned difference to a huge count.
      text.append(part->letters.size() - std::min(part->letters.size(), digits.size()), '0').append(digits);
    } else {
      text += pattern[0];
    }
    pattern.remove_prefix(part ? part->letters.size() : 1);
  }
  return text;
}
