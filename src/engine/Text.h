#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

// Formats and parses numbers and sentences, independently of the system's locale: a point before the
// decimals, commas between thousands.

// A number as decimal digits: the shortest that are read back as the same value. These digits are what is
// rounded, halves away from zero, so 0.285 with two decimals is 0.29.
class DecimalNumber {
 public:
  DecimalNumber(double value);
  DecimalNumber(float value);
  template <std::integral Integer>
  DecimalNumber(Integer value) {
    SetWhole(value < 0, value < 0 ? 0 - static_cast<uint64_t>(value) : static_cast<uint64_t>(value));
  }

  // "F2" 1234.50   "N0" 1,235   "P1" 12.5 %   "D3" 007   "0.00e0" 1.23e4
  // "0.##" at most as many decimals as there are #: 0.5   ".##" without a leading zero: .5
  // "" all digits. Any other format throws std::invalid_argument.
  void AppendTo(std::string& text, std::string_view format = {}) const;

 private:
  void SetWhole(bool isNegative, uint64_t value);
  template <class Float>
  void SetFloat(Float value);
  void RoundTo(int decimals);
  void AppendFixed(std::string& text, int decimals, bool isGrouped = false) const;
  void AppendExponential(std::string& text, int decimals, std::string_view exponent,
                         int exponentDigits) const;
  void AppendShort(std::string& text) const;

  // The value is 0.<digits> times 10 to the power of _point, and 0 without digits.
  std::array<char, 20> _digits{};
  int _count = 0;
  int _point = 0;
  bool _isNegative = false;
  bool _isWhole = false;      // an integer is never written with an exponent
  std::string_view _special;  // "Infinity", "NaN"
};

std::string FormatNumber(const DecimalNumber& value, std::string_view format = {});

// What fills a placeholder of a sentence: a text or a number.
class TextArgument {
 public:
  TextArgument(std::string_view text) : _value(text) {}
  TextArgument(const std::string& text) : _value(std::string_view(text)) {}
  TextArgument(const char* text) : _value(std::string_view(text)) {}
  template <class Number>
  requires std::is_arithmetic_v<Number> TextArgument(Number value) : _value(DecimalNumber(value)) {}

  void AppendTo(std::string& text, std::string_view format) const;

 private:
  std::variant<std::string_view, DecimalNumber> _value;
};

// "{0} costs {1:N0}" with its arguments in place; "{1,8:F1}" fills up to 8 characters from the left, "{1,-8}"
// from the right; "{{" and "}}" are braces. A placeholder that can't be filled throws std::invalid_argument.
void AppendFormat(std::string& text, std::string_view format, std::span<const TextArgument> arguments);
std::string FormatText(std::string_view format, std::span<const TextArgument> arguments);
inline std::string FormatText(std::string_view format, std::initializer_list<TextArgument> arguments) {
  return FormatText(format, std::span(arguments.begin(), arguments.size()));
}

// nullopt unless the whole text is a number; blanks around it are allowed.
std::optional<double> ParseDouble(std::string_view text);
std::optional<int> ParseInt(std::string_view text);
std::optional<int64_t> ParseInt64(std::string_view text);

// 1st, 2nd, 3rd, 4th.
std::string ToOrdinal(int value);
// For 1 to 100.
std::string ToRoman(int number);

// Joins two texts by a line break, or returns the one that isn't empty.
std::string AddAfterEnter(std::string_view first, std::string_view second);

// Whether `container` contains `content`, ignoring the case of a to z.
bool ContainsAnyCases(std::string_view container, std::string_view content);
bool EqualsIgnoringCase(std::string_view first, std::string_view second);

std::string_view Trim(std::string_view text);
// The pieces between the separators, empty ones too: n separators make n + 1 pieces. They point into `text`.
std::vector<std::string_view> Split(std::string_view text, std::string_view separator);

// Joins the texts that aren't empty.
template <class Texts>
std::string Join(const Texts& texts, std::string_view separator) {
  std::string joined;
  for (const auto& text : texts) {
    if (!text.empty()) joined.append(joined.empty() ? "" : separator).append(text);
  }
  return joined;
}
