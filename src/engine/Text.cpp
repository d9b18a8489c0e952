/*
 * Turns numbers into text and back, fills the places in sentences, and cuts and compares strings.
 * A DecimalNumber holds a value as decimal digits and the position of the point, so rounding and
 * layout work on characters and not on binary fractions. AppendFormat hands each place in a
 * sentence to TextArgument::AppendTo, which passes numbers on to DecimalNumber::AppendTo; that
 * rounds a copy if the format asks for it and writes the digits. Unknown formats throw
 * std::invalid_argument, while text that can't be parsed gives std::nullopt.
 */
#include "engine/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace {

// The digits after a format's letter ("F2"); `absent` when there are none.
int Precision(std::string_view format, int absent) {
  if (format.size() == 1) return absent;
  int precision = -1;
  const auto [end, error] = std::from_chars(format.data() + 1, format.data() + format.size(), precision);
  if (error != std::errc() || end != format.data() + format.size() || precision < 0 || precision > 99)
    throw std::invalid_argument("unknown number format: " + std::string(format));
  return precision;
}

// Skips bytes of the form 10xxxxxx, which in UTF-8 continue a character: "é" has two bytes and
// counts as one.
size_t CountCharacters(std::string_view utf8) {
  return static_cast<size_t>(
      std::count_if(utf8.begin(), utf8.end(), [](char c) { return (c & 0xc0) != 0x80; }));
}

}  // namespace

DecimalNumber::DecimalNumber(double value) { SetFloat(value); }
DecimalNumber::DecimalNumber(float value) { SetFloat(value); }

// The value is 0.DIGITS times ten to the power of _point, so in a whole number the point follows
// the last digit: 1234 has _count 4 and _point 4. Zero has no digits, which other methods test
// with _count.
void DecimalNumber::SetWhole(bool isNegative, uint64_t value) {
  _isNegative = isNegative;
  _isWhole = true;
  if (value)
    _count = static_cast<int>(std::to_chars(_digits.begin(), _digits.end(), value).ptr - _digits.begin());
  _point = _count;
}

// A template, so that a float gets the shortest digits that identify it as a float: 0.1f has the
// digit 1 and not those of 0.10000000149.
template <class Float>
void DecimalNumber::SetFloat(Float value) {
  _isNegative = std::signbit(value);
  if (!std::isfinite(value)) {
    _special = std::isnan(value) ? "NaN" : "Infinity";
    _isNegative = _isNegative && !std::isnan(value);
    return;
  }
  if (value == 0) return;
  char text[32];  // d.ddde-xx
  // 12.5 becomes 1.25e+01, which gives the digits 125, the exponent 1 and a _point of 2.
  const char* end = std::to_chars(text, std::end(text), std::abs(value), std::chars_format::scientific).ptr;
  const char* exponent = std::find(text, const_cast<char*>(end), 'e');
  for (const char* c = text; c != exponent; c++)
    if (*c != '.') _digits[static_cast<size_t>(_count++)] = *c;
  std::from_chars(exponent + (exponent[1] == '+' ? 2 : 1), end, _point);
  _point++;
}

// Rounds half away from zero on the decimal digits, so 1.005 to two decimals is 1.01, though the
// double is slightly below 1.005. `kept` is the number of digits that stay. At 0 the first digit
// can still round up, as from 0.05 to 0.1; below 0 nothing can.
void DecimalNumber::RoundTo(int decimals) {
  const int kept = _point + decimals;
  if (kept >= _count) return;
  const bool up = kept >= 0 && _digits[static_cast<size_t>(kept)] >= '5';
  // Drops nines that would carry, or zeros at the end, so that only one digit has to be raised:
  // 1.996 to two decimals keeps 199, then 1, and ends as the digit 2.
  _count = std::max(kept, 0);
  while (_count > 0 && _digits[static_cast<size_t>(_count - 1)] == (up ? '9' : '0')) _count--;
  if (!up) return;
  if (_count > 0) {
    _digits[static_cast<size_t>(_count - 1)]++;
  } else {  // 99.9 becomes 100
    _digits[0] = '1';
    _count = 1;
    _point++;
  }
}

// Positions outside the stored digits read as 0: 0.05 has the digit 5 and _point -1, so its two
// decimals are 0 and 5.
void DecimalNumber::AppendFixed(std::string& text, int decimals, bool isGrouped) const {
  const auto digit = [this](int i) { return i >= 0 && i < _count ? _digits[static_cast<size_t>(i)] : '0'; };
  // A value that was rounded to nothing gets no minus sign: -0.001 with "F2" is 0.00.
  if (_isNegative && _count) text += '-';
  if (_point <= 0) text += '0';
  for (int i = 0; i < _point; i++) {
    if (isGrouped && i && (_point - i) % 3 == 0) text += ',';
    text += digit(i);
  }
  if (decimals > 0) text += '.';
  for (int i = 0; i < decimals; i++) text += digit(_point + i);
}

void DecimalNumber::AppendExponential(std::string& text, int decimals, std::string_view exponent,
                                      int exponentDigits) const {
  DecimalNumber mantissa = *this;
  // Puts the point after the first digit: 12300 has _point 5 and gives 1.23 and the power 4.
  if (_count) mantissa._point = 1;
  mantissa.AppendFixed(text, decimals);
  const int power = _count ? _point - 1 : 0;
  text += exponent;
  if (power < 0)
    text += '-';
  else if (exponentDigits > 1)
    text += '+';
  const std::string digits = std::to_string(std::abs(power));
  text.append(static_cast<size_t>(std::max(0, exponentDigits - static_cast<int>(digits.size()))), '0');
  text += digits;
}

void DecimalNumber::AppendShort(std::string& text) const {
  // 0.0001 has _point -3 and is written out, 0.00001 has -4 and gives 1E-05. Values from SetWhole
  // are written out at any size.
  if (_count && (_point > 15 || _point < -3) && !_isWhole) return AppendExponential(text, _count - 1, "E", 2);
  AppendFixed(text, std::max(0, _count - _point));
}

void DecimalNumber::AppendTo(std::string& text, std::string_view format) const {
  if (!_special.empty()) {
    if (_isNegative) text += '-';
    text += _special;
    return;
  }
  if (format.empty()) return AppendShort(text);

  DecimalNumber rounded = *this;
  if (format == "0.00e0") {
    rounded.RoundTo(3 - _point);
    return rounded.AppendExponential(text, 2, "e", 1);
  }
  // "0.##" and ".##" limit the decimals and don't fill them up: 1.5 stays 1.5, where "F2" gives
  // 1.50. Without the leading zero, -0.5 becomes -.5.
  const bool hasLeadingZero = format.starts_with('0');
  const std::string_view optional = format.substr(hasLeadingZero);
  if (optional.starts_with('.') && optional.find_first_not_of('#', 1) == std::string_view::npos) {
    rounded.RoundTo(static_cast<int>(optional.size()) - 1);
    if (!hasLeadingZero && rounded._point <= 0) {
      std::string whole;
      rounded.AppendFixed(whole, std::max(0, rounded._count - rounded._point));
      whole.erase(whole.find('0'), 1);
      text += whole;
      return;
    }
    return rounded.AppendFixed(text, std::max(0, rounded._count - rounded._point));
  }
  switch (format[0]) {
    case 'F':
    case 'N': {
      const int decimals = Precision(format, 2);
      rounded.RoundTo(decimals);
      return rounded.AppendFixed(text, decimals, format[0] == 'N');
    }
    case 'P': {
      const int decimals = Precision(format, 2);
      // The point moves before rounding, so the decimals count for the percentage: 0.1234 gives
      // 12.34 %. Zero is left out, as a _point of 2 without digits would print 00.
      if (_count) rounded._point += 2;
      rounded.RoundTo(decimals);
      rounded.AppendFixed(text, decimals, true);
      text += " %";
      return;
    }
    case 'D': {
      rounded.RoundTo(0);
      // The sign comes before the padding, so -5 with "D3" is -005.
      if (_isNegative && rounded._count) text += '-';
      rounded._isNegative = false;
      const int digits = std::max(1, rounded._point);
      text.append(static_cast<size_t>(std::max(0, Precision(format, 1) - digits)), '0');
      return rounded.AppendFixed(text, 0);
    }
    default:
      throw std::invalid_argument("unknown number format: " + std::string(format));
  }
}

std::string FormatNumber(const DecimalNumber& value, std::string_view format) {
  std::string text;
  value.AppendTo(text, format);
  return text;
}

void TextArgument::AppendTo(std::string& text, std::string_view format) const {
  if (const auto* word = std::get_if<std::string_view>(&_value))
    text += *word;
  else
    std::get<DecimalNumber>(_value).AppendTo(text, format);
}

// Copies plain text and fills places of the form {index,width:format}, where width and format are
// optional. If it throws, `text` keeps what was appended so far.
void AppendFormat(std::string& text, std::string_view format, std::span<const TextArgument> arguments) {
  const auto fail = [&] { throw std::invalid_argument("can't fill the sentence: " + std::string(format)); };
  const auto isBrace = [](char c) { return c == '{' || c == '}'; };
  for (size_t i = 0; i < format.size(); i++) {
    const size_t plain = i;
    while (i < format.size() && !isBrace(format[i])) i++;
    text += format.substr(plain, i - plain);
    if (i == format.size()) return;
    const char c = format[i];
    if (i + 1 < format.size() && format[i + 1] == c) {
      text += c;
      i++;
      continue;
    }
    const size_t close = format.find('}', i);
    if (c == '}' || close == std::string_view::npos) fail();
    std::string_view place = format.substr(i + 1, close - i - 1);
    i = close;

    std::string_view numberFormat;
    // Cut off before the comma is looked for, so a comma after the colon belongs to the number
    // format.
    if (const size_t colon = place.find(':'); colon != std::string_view::npos) {
      numberFormat = place.substr(colon + 1);
      place = place.substr(0, colon);
    }
    int width = 0;
    if (const size_t comma = place.find(','); comma != std::string_view::npos) {
      const auto parsed = ParseInt(place.substr(comma + 1));
      if (!parsed || *parsed < -1000 || *parsed > 1000) fail();
      width = *parsed;
      place = place.substr(0, comma);
    }
    const auto index = ParseInt(place);
    if (!index || *index < 0 || static_cast<size_t>(*index) >= arguments.size()) fail();

    const size_t start = text.size();
    arguments[static_cast<size_t>(*index)].AppendTo(text, numberFormat);
    if (width == 0) continue;
    // The width counts characters, not bytes. A positive one pads on the left and a negative one
    // on the right: with {0,5} three spaces come before 42, with {0,-5} after it.
    const size_t length = CountCharacters(std::string_view(text).substr(start));
    const auto wanted = static_cast<size_t>(std::abs(width));
    if (length < wanted) text.insert(width > 0 ? start : text.size(), wanted - length, ' ');
  }
}

std::string FormatText(std::string_view format, std::span<const TextArgument> arguments) {
  std::string text;
  AppendFormat(text, format, arguments);
  return text;
}

std::optional<double> ParseDouble(std::string_view text) {
  text = Trim(text);
  // from_chars accepts no plus sign. In "+-5" it stays, so that the text is rejected.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  const size_t digits = text.starts_with('-');
  if (text.size() <= digits || !(text[digits] == '.' || (text[digits] >= '0' && text[digits] <= '9')))
    return std::nullopt;  // from_chars would accept "inf" and "nan"
  double value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

std::optional<int64_t> ParseInt64(std::string_view text) {
  text = Trim(text);
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  int64_t value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (text.empty() || error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return value;
}

std::optional<int> ParseInt(std::string_view text) {
  const std::optional<int64_t> value = ParseInt64(text);
  // 3000000000 passes ParseInt64 but fits no 32-bit int, so it gives std::nullopt and not a
  // wrapped number.
  return value && std::in_range<int>(*value) ? std::optional(static_cast<int>(*value)) : std::nullopt;
}

std::string ToOrdinal(int value) {
  const char* suffix = "th";
  // 111 ends in 11 and keeps "th", but 121 gives 121st.
  if (const int lastTwo = value % 100; lastTwo < 11 || lastTwo > 13) switch (value % 10) {
      case 1:
        suffix = "st";
        break;
      case 2:
        suffix = "nd";
        break;
      case 3:
        suffix = "rd";
        break;
    }
  return std::to_string(value) + suffix;
}

std::string ToRoman(int number) {
  if (number < 1) return "So small:(";
  if (number > 100) return "So big:)";
  // In falling order and with the pairs for 90, 40, 9 and 4, so taking the largest that fits is
  // enough: 94 gives XC and then IV.
  constexpr std::pair<int, std::string_view> symbols[] = {
      {100, "C"}, {90, "XC"}, {50, "L"}, {40, "XL"}, {10, "X"}, {9, "IX"}, {5, "V"}, {4, "IV"}, {1, "I"}};
  std::string roman;
  for (const auto& [value, symbol] : symbols)
    for (; number >= value; number -= value) roman += symbol;
  return roman;
}

std::string AddAfterEnter(std::string_view first, std::string_view second) {
  std::string text(first);
  if (!first.empty() && !second.empty()) text += '\n';
  return text += second;
}

bool ContainsAnyCases(std::string_view container, std::string_view content) {
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
  // Only A to Z are folded; other bytes must match exactly. An empty `content` needs its own test,
  // since its match is an empty range, just like no match.
  return !std::ranges::search(container, content, {}, lower, lower).empty() || content.empty();
}

bool EqualsIgnoringCase(std::string_view first, std::string_view second) {
  return first.size() == second.size() && ContainsAnyCases(first, second);
}

std::string_view Trim(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n\v\f";
  // Repeats until nothing is removed, since plain blanks can stand behind a wide one and the other
  // way round.
  for (;;) {
    // In text of nothing but blanks the search gives npos, and npos + 1 is 0, so it becomes empty.
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    const size_t length = text.size();
    for (const std::string_view wide : {"\u00a0", "\u3000"}) {
      if (text.starts_with(wide)) text.remove_prefix(wide.size());
      if (text.ends_with(wide)) text.remove_suffix(wide.size());
    }
    if (text.size() == length) return text;
  }
}

// The pieces are views into `text`, whose characters must outlive them. Empty pieces are kept:
// "a,,b" split at commas gives three, and an empty text gives one.
std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces;
  for (;;) {
    const size_t end = text.find(separator);
    pieces.push_back(text.substr(0, end));
    if (end == std::string_view::npos) return pieces;
    text.remove_prefix(end + separator.size());
  }
}
