#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/Text.h"
#include "game/content/CellError.h"
#include "game/content/NewIdReplacer.h"

// An item of a cell: a word and its fields, as in "Research:slime:5".
class CellItem {
 public:
  // `text` must outlive the item. Some have no word: "slime:5".
  CellItem(std::string_view text, const NewIdReplacer& ids, bool hasWord = true);

  std::string_view Word() const { return _fields[0]; }
  size_t FieldCount() const { return _fields.size() - _first; }

  // Reads the next field as a T. Throws CellError if it isn't one.
  template <class T>
  T Read() {
    T value{};
    Read(_next < _fields.size() ? _fields[_next] : std::string_view(), value);
    ++_next;
    return value;
  }

 private:
  template <class Kind>
  void Read(std::string_view field, Id<Kind>& id) const {
    id = Id<Kind>(Find(Id<Kind>::Type(), field));
  }
  template <class Kind>  // "slime,bird"
  void Read(std::string_view field, std::vector<Id<Kind>>& ids) const {
    for (const std::string_view name : Split(field, ",")) Read(name, ids.emplace_back());
  }
  template <class T>
  void Read(std::string_view field, std::optional<T>& value) const {
    if (!field.empty()) Read(field, value.emplace());
  }
  void Read(std::string_view field, int& number) const;
  void Read(std::string_view field, double& number) const;
  void Read(std::string_view field, std::string_view& text) const { text = field; }
  int Find(const KindType& kind, std::string_view field) const;

  std::vector<std::string_view> _fields;
  size_t _first, _next;
  const NewIdReplacer& _ids;
};

// The name of a kind in a sentence: "ally", "upgrade", "unique equipment name".
std::string NounOf(const KindType& kind);

// The words that cells may begin with. Each feature adds its own, with a function that makes the result from
// the fields after the word:
//
//   words.Add("Research", [](AllyId ally, double amount) { return ...; });      "Research:slime:5"
//   words.Add("Rank", [](int rank) { return ...; });                            "Rank:3"
//   words.Add("Dungeon", [](DungeonId id, std::optional<int> count) { ... });   "Dungeon:cave:2"
//   words.Add("AllyMember", [](std::vector<AllyId> allies) { ... });            "AllyMember:npcA,npcB"
template <class Result>
class CellWords {
 public:
  template <class Make>
  void Add(std::string_view word, Make make) {
    Add(word, std::move(make), &Make::operator());
  }
  template <class Made, class... Fields>
  void Add(std::string_view word, Made (*make)(Fields...)) {
    Add(word, [make](Fields... fields) -> Result { return make(std::move(fields)...); });
  }

  bool Contains(std::string_view word) const { return _words.contains(word); }
  // "Research:ally:number", one for each word.
  std::vector<std::string> Usages() const {
    std::vector<std::string> usages;
    for (const auto& [name, word] : _words) usages.push_back(word.usage);
    return usages;
  }

  // Throws CellError if the fields don't fit the word.
  Result Make(CellItem item) const {
    const Word& word = _words.find(item.Word())->second;
    if (item.FieldCount() < word.least || item.FieldCount() > word.most) {
      throw CellError("should be like \"" + word.usage + "\"");
    }
    return word.make(item);
  }

 private:
  struct Word {
    std::function<Result(CellItem&)> make;
    size_t least = 0, most = 0;  // fields
    std::string usage;
  };
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };

  template <class Make, class Made, class... Fields>
  void Add(std::string_view name, Make make, Made (Make::*)(Fields...) const) {
    Word word;
    word.usage = name;
    (Describe(word, static_cast<std::decay_t<Fields>*>(nullptr)), ...);
    word.make = [make = std::move(make)](CellItem& item) -> Result {
      std::tuple<std::decay_t<Fields>...> fields{item.Read<std::decay_t<Fields>>()...};
      return std::apply(make, std::move(fields));
    };
    _words.insert_or_assign(std::string(name), std::move(word));
  }

  template <class T>
  static void Describe(Word& word, std::optional<T>*) {
    word.usage += '[';
    Describe(word, static_cast<T*>(nullptr));
    word.usage += ']';
    --word.least;
  }
  template <class Kind>
  static void Describe(Word& word, std::vector<Id<Kind>>*) {
    Describe(word, static_cast<Id<Kind>*>(nullptr));
    word.usage += "," + NounOf(Id<Kind>::Type());
  }
  template <class Kind>
  static void Describe(Word& word, Id<Kind>*) {
    Describe(word, NounOf(Id<Kind>::Type()));
  }
  static void Describe(Word& word, double*) { Describe(word, "number"); }
  static void Describe(Word& word, int*) { Describe(word, "whole number"); }
  static void Describe(Word& word, std::string_view*) { Describe(word, "name"); }
  static void Describe(Word& word, std::string_view field) {
    word.usage.append(":").append(field);
    ++word.least;
    ++word.most;
  }

  std::unordered_map<std::string, Word, Hash, std::equal_to<>> _words;
};
