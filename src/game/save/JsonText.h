#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

// Writes and reads the JSON text of a save, without a document in between.

class JsonWriter {
 public:
  explicit JsonWriter(size_t expectedLength = 1024) { Grow(expectedLength); }

  std::string Text() const { return {_text.get(), _length}; }

  void Write(bool value) { Put(value ? std::string_view("true") : std::string_view("false")); }
  void Write(std::int64_t value);
  // The shortest text that is read back as the same number. JSON has no infinity and no NaN: they become the
  // largest number and 0.
  void Write(double value);
  void Write(float value);
  void Write(std::string_view value);

  void Open(char bracket) { Put(bracket); }
  void Comma() { Put(','); }
  void Key(std::string_view name) {
    Put('"');
    Put(name);
    Put("\":");
  }
  // Replaces the comma after the last element, so that callers can write one after each.
  void Close(char bracket) {
    if (_length > 0 && _text[_length - 1] == ',') --_length;
    Put(bracket);
  }

 private:
  // Most of a save are lists of small numbers, so single characters must be cheap.
  char* Room(size_t length) {
    if (_room - _length < length) Grow(length);
    return _text.get() + _length;
  }
  void Grow(size_t length);
  [[gnu::always_inline]] void Put(char character) {
    *Room(1) = character;
    ++_length;
  }
  void Put(std::string_view characters) {
    characters.copy(Room(characters.size()), characters.size());
    _length += characters.size();
  }
  template <class Number>
  void PutNumber(Number value);

  std::unique_ptr<char[]> _text;
  size_t _length = 0, _room = 0;
};

// Reads text that may be damaged or hostile. Throws Refusal with the reason if it can't be a save.
class JsonReader {
 public:
  struct Refusal : std::runtime_error {
    using runtime_error::runtime_error;
  };

  static constexpr size_t MaxLength = size_t{64} << 20;
  static constexpr int MaxElements = 1'000'000;  // in all lists together
  static constexpr int MaxDepth = 64;

  explicit JsonReader(std::string_view text);

  bool TakeNull();
  bool ReadBool();
  // Numbers out of the range of Integer become its lowest or highest value.
  template <class Integer>
  Integer ReadInteger() {
    const std::int64_t value = ReadInteger();
    if (value < std::int64_t{std::numeric_limits<Integer>::min()}) return std::numeric_limits<Integer>::min();
    if (value > std::int64_t{std::numeric_limits<Integer>::max()}) return std::numeric_limits<Integer>::max();
    return static_cast<Integer>(value);
  }
  double ReadDouble();
  float ReadFloat();
  std::string ReadString();

  // `member(name)` must read or skip the value; `name` is valid until then.
  template <class Member>
  void ReadObject(Member&& member) {
    std::string scratch;
    for (bool more = Begin('{', '}'); more; more = Next('}')) {
      const std::string_view name = ReadText(scratch);
      Expect(':');
      member(name);
    }
  }
  template <class Element>
  void ReadArray(Element&& element) {
    for (bool more = Begin('[', ']'); more; more = Next(']')) {
      if (--elements < 0) Refuse("too many entries");
      element();
    }
  }
  void Skip(int depth = 0);
  void End();

  [[noreturn]] void Refuse(const char* reason) const;

 private:
  char Peek();
  bool Take(std::string_view word);
  void Expect(char character);
  bool Begin(char opening, char closing);
  bool Next(char closing);
  std::string_view TakeNumber();
  std::int64_t ReadInteger();
  std::string_view ReadText(std::string& scratch);

  const char* const begin;
  const char* at;
  const char* const end;
  int elements = MaxElements;
};
