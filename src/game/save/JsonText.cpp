/*
 * Turns numbers and text into JSON and parses them back without building a tree. The writer
 * appends to one buffer and makes room before it puts any bytes there. The reader moves a single
 * pointer forward over text it doesn't own, so that text must outlive the reader and the names
 * taken from it. Begin and Next steer the loops over records and lists, and malformed input ends
 * in Refuse, which throws.
 */
#include "game/save/JsonText.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <sstream>

namespace {

template <class Number>
Number Finite(Number value) {
  if (std::isnan(value)) return 0;
  // copysign keeps the direction: negative infinity becomes the lowest finite number.
  if (std::isinf(value)) return std::copysign(std::numeric_limits<Number>::max(), value);
  return value;
}

template <class Number>
Number Parse(std::string_view digits) {
  Number value = 0;
  if (std::from_chars(digits.begin(), digits.end(), value).ec != std::errc())
    std::istringstream(std::string(digits)) >> value;  // out of range: becomes the largest number, or 0
  return value;
}

// Example: 0x20AC takes the three-byte branch and gives E2 82 AC.
void AppendUtf8(std::string& text, std::uint32_t c) {
  if (c < 0x80) {
    text += static_cast<char>(c);
  } else if (c < 0x800) {
    text += static_cast<char>(0xC0 | c >> 6);
    text += static_cast<char>(0x80 | (c & 0x3F));
  } else if (c < 0x10000) {
    text += static_cast<char>(0xE0 | c >> 12);
    text += static_cast<char>(0x80 | (c >> 6 & 0x3F));
    text += static_cast<char>(0x80 | (c & 0x3F));
  } else {
    text += static_cast<char>(0xF0 | c >> 18);
    text += static_cast<char>(0x80 | (c >> 12 & 0x3F));
    text += static_cast<char>(0x80 | (c >> 6 & 0x3F));
    text += static_cast<char>(0x80 | (c & 0x3F));
  }
}

}  // namespace

void JsonWriter::Grow(size_t length) {
  // Doubling keeps the total copying in proportion to the text, and adding `length` makes the
  // request fit even in an empty buffer: 1000 used and 32 wanted give 2032.
  _room = 2 * _length + length;
  auto larger = std::make_unique_for_overwrite<char[]>(_room);
  std::copy_n(_text.get(), _length, larger.get());
  _text = std::move(larger);
}

template <class Number>
void JsonWriter::PutNumber(Number value) {
  // 7.0 passes and 7.5 doesn't. Testing against 10 first keeps the cast to int in range, and
  // negative zero is left to to_chars so that its sign survives.
  if (value > 0 ? value < 10 && value == static_cast<Number>(static_cast<int>(value))
                : value == 0 && !std::signbit(static_cast<double>(value)))
    return Put(static_cast<char>('0' + static_cast<int>(value)));  // fast path: most have one digit
  // Enough for the longest result, a double of 24 characters such as -1.7976931348623157e+308.
  constexpr size_t longest = 32;
  char* const digits = Room(longest);
  _length += static_cast<size_t>(std::to_chars(digits, digits + longest, value).ptr - digits);
}

void JsonWriter::Write(std::int64_t value) { PutNumber(value); }
void JsonWriter::Write(double value) { PutNumber(Finite(value)); }
void JsonWriter::Write(float value) { PutNumber(Finite(value)); }

void JsonWriter::Write(std::string_view value) {
  Put('"');
  for (const char c : value) {
    if (c == '"' || c == '\\') {
      Put('\\');
      Put(c);
    } else if (static_cast<unsigned char>(c) < 0x20) {
      constexpr char hex[] = "0123456789abcdef";
      Put("\\u00");
      Put(hex[c >> 4]);
      Put(hex[c & 15]);
    } else {
      Put(c);
    }
  }
  Put('"');
}

JsonReader::JsonReader(std::string_view text)
    : begin(text.data()), at(text.data()), end(text.data() + text.size()) {
  if (text.size() > MaxLength) Refuse("too long");
}

void JsonReader::Refuse(const char* reason) const {
  throw Refusal(std::string(reason) + " at character " + std::to_string(at - begin));
}

char JsonReader::Peek() {
  while (at != end && (*at == ' ' || *at == '\n' || *at == '\r' || *at == '\t')) ++at;
  // A zero byte in the text gives the same result as its end, so callers that must tell them apart
  // also compare `at` with `end`.
  return at == end ? '\0' : *at;
}

// If the word isn't there, only white space is consumed, so callers can try several words in turn.
bool JsonReader::Take(std::string_view word) {
  Peek();
  if (!std::string_view(at, static_cast<size_t>(end - at)).starts_with(word)) return false;
  at += word.size();
  return true;
}

void JsonReader::Expect(char character) {
  if (Peek() != character || at == end) Refuse(at == end ? "the text breaks off" : "unexpected character");
  ++at;
}

// Returns false for an empty pair of brackets, with both already consumed, so the caller's loop
// never runs.
bool JsonReader::Begin(char opening, char closing) {
  if (Peek() != opening) Refuse(opening == '{' ? "no record" : "no list");
  ++at;
  if (Peek() != closing) return true;
  ++at;
  return false;
}

bool JsonReader::Next(char closing) {
  // A comma promises another element: in a list of numbers, "[1,]" is refused when the number
  // reader meets the bracket.
  if (Peek() == ',') return ++at, true;
  Expect(closing);
  return false;
}

void JsonReader::End() {
  if (Peek(); at != end) Refuse("more text than a save has");
}

bool JsonReader::TakeNull() { return Peek() == 'n' && Take("null"); }

bool JsonReader::ReadBool() {
  if (Take("true")) return true;
  if (!Take("false")) Refuse("neither true nor false");
  return false;
}

// Only collects characters that can occur in a number, after checking that it starts with a digit
// or a minus and a digit. The callers work out the value.
std::string_view JsonReader::TakeNumber() {
  const char* const start = (Peek(), at);
  if (at != end && *at == '-') ++at;
  if (at == end || *at < '0' || *at > '9') Refuse("no number");
  while (at != end &&
         ((*at >= '0' && *at <= '9') || *at == '.' || *at == 'e' || *at == 'E' || *at == '+' || *at == '-'))
    ++at;
  return {start, static_cast<size_t>(at - start)};
}

std::int64_t JsonReader::ReadInteger() {
  const std::string_view digits = TakeNumber();
  std::int64_t value = 0;
  const auto [rest, error] = std::from_chars(digits.begin(), digits.end(), value);
  if (error == std::errc() && rest == digits.end()) return value;
  // "1e3" from another program, or too large for 64 bits.
  const double rounded = Parse<double>(digits);
  // 2^63 is exact as a double but one too large for the integer, hence >=. -2^63 still fits, hence
  // < in the next test. Without these limits the cast would be undefined. Fractions are cut off:
  // 2.7 gives 2.
  if (rounded >= 0x1p63) return std::numeric_limits<std::int64_t>::max();
  if (rounded < -0x1p63) return std::numeric_limits<std::int64_t>::min();
  return static_cast<std::int64_t>(rounded);
}

double JsonReader::ReadDouble() {
  // Not JSON, but found in saves that other programs have written.
  if (Take("NaN")) return 0;
  if (Take("Infinity")) return std::numeric_limits<double>::max();
  // Must come before TakeNumber, which refuses a minus without a digit after it.
  if (Take("-Infinity")) return std::numeric_limits<double>::lowest();
  return Parse<double>(TakeNumber());
}

float JsonReader::ReadFloat() {
  if (Take("NaN")) return 0;
  if (Take("Infinity")) return std::numeric_limits<float>::max();
  if (Take("-Infinity")) return std::numeric_limits<float>::lowest();
  return Parse<float>(TakeNumber());
}

std::string JsonReader::ReadString() {
  std::string scratch;
  const std::string_view text = ReadText(scratch);
  return std::string(text);
}

// Returns a part of the input, or of `scratch` if the text has escaped characters.
std::string_view JsonReader::ReadText(std::string& scratch) {
  if (Peek() != '"') Refuse("no text");
  const char* from = ++at;
  while (at != end && *at != '"' && *at != '\\') ++at;
  // Without a backslash the result points into the input and nothing is copied.
  if (at != end && *at == '"') return {from, static_cast<size_t>(at++ - from)};

  const auto hex = [this] {
    std::uint32_t code = 0;
    // from_chars stops at the first character that isn't a hex digit, so anything short of four
    // digits is refused.
    if (end - at < 4 || std::from_chars(at, at + 4, code, 16).ptr != at + 4) Refuse("a broken character");
    at += 4;
    return code;
  };
  scratch.assign(from, at);
  while (at != end && *at != '"') {
    if (*at != '\\') {
      scratch += *at++;
      continue;
    }
    // Leaves the loop, not the switch, and reaches the check for text that breaks off.
    if (++at == end) break;
    switch (const char c = *at++) {
      case '"':
      case '\\':
      case '/':
        scratch += c;
        break;
      case 'b':
        scratch += '\b';
        break;
      case 'f':
        scratch += '\f';
        break;
      case 'n':
        scratch += '\n';
        break;
      case 'r':
        scratch += '\r';
        break;
      case 't':
        scratch += '\t';
        break;
      case 'u': {
        std::uint32_t code = hex();
        if (code >= 0xD800 && code < 0xDC00 && end - at >= 6 && at[0] == '\\' && at[1] == 'u') {
          at += 2;
          const std::uint32_t low = hex();
          code = low >= 0xDC00 && low < 0xE000 ? 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00) : 0xFFFD;
        } else if (code >= 0xD800 && code < 0xE000) {
          code = 0xFFFD;  // half a character
        }
        AppendUtf8(scratch, code);
        break;
      }
      default:
        Refuse("a broken character");
    }
  }
  if (at == end) Refuse("the text breaks off");
  ++at;
  // The returned view is valid only until `scratch` changes; ReadObject reuses one for all names
  // of a record.
  return scratch;
}

// Checks the syntax of what it passes over. The depth limit bounds the recursion, and skipped list
// elements still count towards MaxElements.
void JsonReader::Skip(int depth) {
  if (depth > MaxDepth) Refuse("too many brackets");
  switch (Peek()) {
    case '{':
      ReadObject([&](std::string_view) { Skip(depth + 1); });
      break;
    case '[':
      ReadArray([&] { Skip(depth + 1); });
      break;
    case '"': {
      std::string scratch;
      ReadText(scratch);
      break;
    }
    case 't':
    case 'f':
      ReadBool();
      break;
    case 'n':
      if (!TakeNull()) Refuse("unexpected character");
      break;
    default:
      // Also reached at the end of the text, where no number is found and the text is refused.
      ReadDouble();
  }
}
