#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A moment on the calendar, in ticks of 100 ns since the first day of the year 1, as the saves store it.
class DateTime {
 public:
  enum class Kind { unspecified, utc, local };

  static constexpr int64_t TicksPerSecond = 10'000'000;

  DateTime() = default;
  explicit DateTime(int64_t ticks, Kind kind = Kind::unspecified) : _ticks(ticks), _kind(kind) {}
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
           Kind kind = Kind::unspecified);

  static DateTime UtcNow();
  static DateTime FromUnixSeconds(double seconds);  // utc

  // The form in a save: the kind is in the two highest bits. A local time is stored as utc and read back in
  // the time zone that the device has then.
  static DateTime FromStored(int64_t stored);
  // The same as utc, without a conversion: when summer time ends, an hour of the local time is ambiguous.
  static DateTime UtcFromStored(int64_t stored);
  int64_t ToStored() const;

  // Patterns are such as "yyyy-MM-dd" or "MM-dd-yyyy HH:mm:ss". The text must match from its first to its
  // last character, with all digits.
  static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);
  std::string ToString(std::string_view pattern = "MM/dd/yyyy HH:mm:ss") const;

  int64_t Ticks() const { return _ticks; }
  Kind GetKind() const { return _kind; }
  double ToUnixSeconds() const;  // an unspecified time counts as utc
  DateTime ToLocal() const;
  DateTime ToUtc() const;

  struct Fields {
    int year, month, day, hour, minute, second;
  };
  Fields GetFields() const;

  // To the nearest millisecond.
  DateTime AddSeconds(double seconds) const;

  // These compare the ticks and ignore the kinds.
  double operator-(const DateTime& earlier) const {  // seconds
    return static_cast<double>(_ticks - earlier._ticks) / TicksPerSecond;
  }
  bool operator==(const DateTime& other) const { return _ticks == other._ticks; }
  auto operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }

 private:
  int64_t _ticks = 0;
  Kind _kind = Kind::unspecified;
};
