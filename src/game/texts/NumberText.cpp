/*
 * Converts numbers and times to the texts that the player sees, and typed numbers back to values.
 * tDigit handles zero, non-finite and scientific cases first and leaves the rest to Write, which
 * uses plain decimals below a thousand and three digits with a suffix above. ReadNumber uses the
 * same table of suffixes, so that both directions agree. WholeUnits and RoundedUnits do the
 * decimal rounding for numbers and times alike.
 */
#include "game/texts/NumberText.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <iterator>
#include <limits>
#include <span>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/numbers/BigNumber.h"
#include "game/save/Save.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ValueOptionKind.h"

namespace {

// The suffixes for 1000^0, 1000^1 and so on, up to the largest double.
constexpr std::string_view digit[] = {
    "",      "K",     "M",     "B",     "T",     "Qa",    "Qi",    "Sx",    "Sp",    "Oc",    "No",
    "Dc",    "Ud",    "Dd",    "Td",    "Qad",   "Qid",   "Sxd",   "Spd",   "Ods",   "Nod",   "Vg",
    "Uvg",   "Dvg",   "Tvg",   "Qavg",  "Qivg",  "Sxvg",  "Spvg",  "Ocvs",  "Novg",  "Tg",    "Utg",
    "Dtg",   "Ttg",   "Qatg",  "Qitg",  "Sxts",  "Sptg",  "Octg",  "Notg",  "Qag",   "Uqag",  "Dqag",
    "Tqag",  "Qaqag", "Qiqag", "Sxqag", "Spqag", "Ocqag", "Noqag", "Qig",   "UQig",  " DQig", "TQig",
    "QaQig", "QiQig", "SxQig", "SpQig", "OcQig", "NoQig", "Sxg",   "USxg",  "DSxg",  "TSxg",  "QaSxg",
    "QiSxg", "SxSxg", "SpSxg", "OcSxg", "NoSxg", "Spg",   "USpg",  "DSpg",  "TSpg",  "QaSpg", "QiSpg",
    "SxSpg", "SpSpg", "OcSpg", "NoSpg", "Ocg",   "UOcg",  "DOcg",  "TOcg",  "QaOcg", "QiOcg", "SxOcg",
    "SpOcg", "OcOcg", "NoOcg", "Nog",   "UNog",  "DNog",  "TNog",  "QaNog", "QiNog", "SxNog", "SpNog",
    "OcNog", "NoNog", "C",     "UC"};

// Builds a text without allocations.
class Buffer {
 public:
  // Characters and texts are appended without a check of the space left, so what is built here has
  // to stay within the 64 characters of the array.
  Buffer& operator<<(char c) {
    _text[_size++] = c;
    return *this;
  }
  Buffer& operator<<(std::string_view text) {
    _size = static_cast<size_t>(std::ranges::copy(text, _text.data() + _size).out - _text.data());
    return *this;
  }
  Buffer& operator<<(int64_t number) {
    _size = static_cast<size_t>(std::to_chars(_text.data() + _size, _text.data() + _text.size(), number).ptr -
                                _text.data());
    return *this;
  }
  // `units` of 10^-decimals, as 12.50.
  void Fixed(int64_t units, int decimals, bool removeZero) {
    // 1250 units with 2 decimals: the scale is 100, so 12 is written, and the rest of 50 gives the
    // digits 5 and 0. With removeZero the loop stops once the rest is 0, which leaves 12.5.
    int64_t scale = 1;
    for (int i = 0; i < decimals; ++i) scale *= 10;
    *this << units / scale;
    int64_t rest = units % scale;
    if (decimals == 0 || (removeZero && rest == 0)) return;
    *this << '.';
    while (scale > 1 && !(removeZero && rest == 0)) {
      scale /= 10;
      *this << static_cast<char>('0' + rest / scale);
      rest %= scale;
    }
  }
  operator std::string() const { return {_text.data(), _size}; }

 private:
  std::array<char, 64> _text;
  size_t _size = 0;
};

// floor(value * scale), for `value` as the decimal number that it stands for: the double 4.35 is a little
// less than 4.35, but has 435 hundredths.
double WholeUnits(double value, double scale) {
  // 4.35 * 100 gives slightly less than 435, so floor returns 434. Dividing back shows that 435 /
  // 100 is still not above the value, and 435 is returned. The last line corrects the opposite
  // case, a product that was rounded up to the next whole number.
  const double units = std::floor(value * scale);
  if ((units + 1) / scale <= value) return units + 1;
  return units / scale > value ? units - 1 : units;
}

double RoundedUnits(double value, double scale) {
  // The half is also compared after dividing back: 1.005 with scale 100 has 100 whole units, and
  // 100.5 / 100 is not above the value, so the result is 101.
  const double units = WholeUnits(value, scale);
  return (units + 0.5) / scale <= value ? units + 1 : units;
}

constexpr double Scales[] = {1, 10, 100, 1000};
constexpr std::string_view ToStringDecimalPoint[] = {"F0", "F1", "F2", "F3"};

// A positive number by its first three digits: 4100 is 410 with the exponent 3.
struct ThreeDigits {
  int digits;
  int exponent;
};

// `decimals` rounds the value first, for BigNumber with its larger rounding errors.
ThreeDigits Split(double value, int decimals = 0) {
  char text[32];  // d.ddde+dd
  // Without a precision, to_chars writes the shortest text that reads back as the same double:
  // 4100 becomes 4.1e+03. Digits after the third are ignored, which rounds down.
  const std::to_chars_result written =
      decimals > 0 ? std::to_chars(text, std::end(text), value, std::chars_format::scientific, decimals)
                   : std::to_chars(text, std::end(text), value, std::chars_format::scientific);
  const char* e = std::find(text, written.ptr, 'e');
  // Index 1 is the decimal point, so the digits are at 0, 2 and 3. Those that the short form
  // leaves out count as 0.
  const auto at = [&](int i) { return text + i < e ? text[i] - '0' : 0; };
  int exponent = 0;
  // Starts after the sign, because from_chars doesn't accept a plus.
  std::from_chars(e + 2, written.ptr, exponent);
  return {at(0) * 100 + at(2) * 10 + at(3), e[1] == '-' ? -exponent : exponent};
}

std::string Write(double value, const DigitStyle& style, int decimals) {
  Buffer text;
  if (value < 0) {
    text << '-';
    value = -value;
  } else if (style.toShowSign) {
    text << '+';
  }
  if (value < 1000) {
    const int places = style.decimal_point >= 1 && style.decimal_point <= 3 ? style.decimal_point : 0;
    const double units =
        style.toRoundDown ? WholeUnits(value, Scales[places]) : RoundedUnits(value, Scales[places]);
    text.Fixed(static_cast<int64_t>(units), places, style.removeZero);
  } else {
    const ThreeDigits number = Split(value, decimals);
    // 12345 splits into 123 with exponent 4: one decimal gives 12.3, and entry 1 of the table adds
    // K. The value must be finite; the largest double has exponent 308 and uses the last entry,
    // 102.
    text.Fixed(number.digits, 2 - number.exponent % 3, style.removeZero);
    text << digit[number.exponent / 3];
  }
  return text;
}

}  // namespace

std::string NumberFormat::tDigit(double value, const DigitStyle& style) const {
  // Zero returns before the style is looked at, so it gets neither a sign nor decimals.
  if (value == 0) return "0";
  if (!std::isfinite(value)) return FormatNumber(value);
  const double size = std::abs(value);
  if ((style.allowSmallExp && size < 0.001) || IsScientific(size)) return FormatNumber(value, "0.00e0");
  return Write(value, style, 0);
}

std::string NumberFormat::tDigit(const BigNumber& value, const DigitStyle& style) const {
  if (value.digit > 307) return value.ToString();
  const double plain = value.GetValue();
  if (plain == 0) return "0";
  if (!std::isfinite(plain)) return FormatNumber(plain);
  if (IsScientific(std::abs(plain))) return FormatNumber(plain, "0.00e0");
  // Rounding to 13 decimals absorbs errors of the calculation: 2999.9999999999995 is shown as
  // 3.00K, where cutting alone would give 2.99K.
  return Write(plain, style, 13);
}

std::string NumberFormat::InField(double value) const {
  return value < 1e9 ? FormatNumber(value, "F0") : tDigit(value);
}

bool NumberFormat::IsScientific(double size) const {
  constexpr size_t option = static_cast<size_t>(OptionKind::scientificNotation);
  constexpr size_t digits = static_cast<size_t>(ValueOptionKind::sentificNotationDigit);
  // Without a save, or with option lists too short to hold these entries, the notation stays off.
  // Sizes below 1 never use it here; small numbers depend on allowSmallExp instead.
  if (!_S || size < 1 || option >= _S->options_isOn.size() || !_S->options_isOn[option]) return false;
  return digits < _S->valueOptions_value.size() &&
         size >= std::pow(10, std::clamp(_S->valueOptions_value[digits], 0., 100.));
}

std::optional<double> ReadNumber(std::string_view typed) {
  typed = Trim(typed);
  // Everything after the last digit or point is the suffix: 5.2M splits into 5.2 and M. In 4.16e17
  // the exponent belongs to the number, and the empty suffix matches the first entry.
  const size_t end = typed.find_last_of("0123456789.") + 1;  // 0 without any
  // The table's entries are trimmed too, since one of them contains a leading blank.
  const auto* const unit = std::ranges::find(digit, Trim(typed.substr(end)), Trim);
  if (unit == std::end(digit)) return std::nullopt;
  std::string number(typed.substr(0, end));
  if (number.starts_with('+')) number.erase(0, 1);
  // Removes commas from right to left, only where exactly three characters separate them from the
  // point, the exponent or the next group. 1,234,567 becomes 1234567, while the comma in 12,34
  // stays and makes the parse fail below.
  size_t thousands = std::min(number.find_first_of(".eE"), number.size());
  while (thousands > 4 && number[thousands - 4] == ',') number.erase(thousands -= 4, 1);
  // The suffix becomes an exponent: M is entry 2, so 5.2 turns into 5.2e6. A number that already
  // has an exponent ends up with two and is refused.
  if (unit != digit) number += 'e' + std::to_string(3 * (unit - digit));

  double value = 0;
  const auto [rest, error] = std::from_chars(number.data(), number.data() + number.size(), value);
  // The parse has to reach the terminating null, otherwise something unreadable was left over.
  if (error == std::errc::invalid_argument || *rest) return std::nullopt;
  // This error also covers numbers too close to zero. A minus after the first character belongs to
  // the exponent and marks that case, in which the value remains 0.
  if (error == std::errc::result_out_of_range && number.find('-', 1) == number.npos)
    value = std::copysign(std::numeric_limits<double>::max(), number.front() == '-' ? -1 : 1);
  return value;
}

double RoundDown(double number, int digit) {
  const double scale = std::pow(10, digit);
  // Works on the absolute value, so that -1.29 with one decimal becomes -1.2 and not -1.3.
  return std::copysign(WholeUnits(std::abs(number), scale) / scale, number);
}

std::string DoubleTimeToDate(double Time, int decimalPoint) {
  if (Time > 1e14) return Name(Word("tooLongToTell"));
  const bool isTime = Time >= 0;  // NaN isn't
  // Times below one second get exactly one decimal, whatever was asked for: 0.25 is shown as 0.3.
  // Negative times and NaN are shown as 0.
  const int places = !isTime ? 0 : Time < 1 ? 1 : std::clamp(decimalPoint, 0, 3);
  // With decimals 59.96 s are rounded to 1m 0s, without they are cut to 59s.
  const double shownTime = places > 0 ? RoundedUnits(Time, Scales[places]) / Scales[places]
                           : isTime   ? std::floor(Time)
                                      : 0;
  // Splits the rounded time, not the original, so that a carry reaches the minutes and larger
  // units.
  const auto seconds = static_cast<int64_t>(shownTime);
  struct Unit {
    int64_t number;
    SentenceKind sentence;
    std::string_view letter;
  };
  // A year counts as 365 days. Each remainder drops the larger units: 90061 seconds are 1 day, 1
  // hour, 1 minute and 1 second.
  const Unit units[] = {{seconds / 31536000, SentenceKind::RemainingTimeYear, "y"},
                        {seconds % 31536000 / 86400, SentenceKind::RemainingTimeDay, "d"},
                        {seconds % 86400 / 3600, SentenceKind::RemainingTimeHour, "h"},
                        {seconds % 3600 / 60, SentenceKind::RemainingTimeMinute, "m"},
                        {seconds % 60, SentenceKind::RemainingTimeSecond, "s"}};
  // Skips leading zeros but keeps later ones, so 3600 becomes 1h 0m 0s. The seconds remain even if
  // they are 0.
  const Unit* largest = units;
  while (largest->number == 0 && largest + 1 < std::end(units)) ++largest;

  std::array<std::string, std::size(units)> numbers;
  const std::span shown(largest, std::end(units));
  for (size_t i = 0; i < shown.size(); ++i) numbers[i] = std::to_string(shown[i].number);
  // Decimals appear only if seconds are the sole unit, that is below a minute.
  if (shown.size() == 1) numbers[0] = FormatNumber(shownTime, ToStringDecimalPoint[places]);

  const SentenceId sentence(largest->sentence);
  // The largest unit selects the sentence, which receives the numbers from that unit down. Without
  // such a sentence the letters are used.
  if (ContainsName(sentence)) {
    return MakeSentence(sentence, std::vector<TextArgument>(numbers.begin(), numbers.begin() + shown.size()));
  }
  std::string text;
  for (size_t i = 0; i < shown.size(); ++i) {
    text.append(i > 0 ? " " : "").append(numbers[i]).append(shown[i].letter);
  }
  return text;
}

std::string PlaceNumber(int index) {
  return CurrentLanguage() == LanguageKind::english ? ToOrdinal(index) : std::to_string(index);
}

std::string StringifyTimeDiff(double time) {
  struct Unit {
    double seconds;
    SentenceKind one, many;
  };
  constexpr Unit units[] = {{86400, SentenceKind::day, SentenceKind::days},
                            {3600, SentenceKind::hour, SentenceKind::hours},
                            {60, SentenceKind::minute, SentenceKind::minutes},
                            {1, SentenceKind::second, SentenceKind::seconds}};
  // Stops at the first unit that fits, and at seconds for anything shorter: 7200 gives 2 hours.
  const Unit* unit = units;
  while (time < unit->seconds && unit + 1 < std::end(units)) ++unit;
  const auto number = Saturate<int64_t>(time / unit->seconds);
  return Sentence(SentenceId(number == 1 ? unit->one : unit->many), std::to_string(number));
}
