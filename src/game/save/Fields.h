#pragma once

#include <algorithm>
#include <array>
#include <span>
#include <type_traits>
#include <utility>
#include <vector>

#include "game/save/Cells.h"
#include "game/save/JsonText.h"

// A record of the save is described once, by the list of its fields. Their types decide how they are written
// and read:
//
//   RECORD(PotSave, FIELD(remainingTime), FIELD(ingredients))
//
// If there is a function `void Check(PotSave&)`, it is called after a record has been read, to correct wrong
// values.
template <class Record>
struct Fields;

struct Field {
  std::string_view name;
  void (*write)(const void* record, JsonWriter& json);
  void (*read)(void* record, JsonReader& json);
};

// Doesn't compile if a field of the record is missing, since its value would be lost at the next save.
#define RECORD(Name, ...) RECORD_AS(Name, MemberCount<Name>(), __VA_ARGS__)
#define RECORD_AS(Name, count, ...)                \
  template <>                                      \
  struct Fields<Name> {                            \
    using Record = Name;                           \
    static constexpr Field List[] = {__VA_ARGS__}; \
  };                                               \
  static_assert(std::size(Fields<Name>::List) == count);

#define FIELD(member) FIELD_AS(#member, member)
// A field whose name in the file isn't its name in the code.
#define FIELD_AS(name, member) FIELD_WITH(name, member, WriteJson, ReadJson)
// An identifier stored with its name: {"name":"red","index":1}.
#define NAMED_FIELD(member) FIELD_WITH(#member, member, WriteNamed, ReadNamed)
// A map, stored as a list of its keys and a list of its values.
#define MAP_FIELD(member, keys, values) FIELD_WITH(#member, member, WriteMap, ReadMap, #keys, #values)
// clang-format off
#define FIELD_WITH(name, member, Write, Read, ...)                                         \
  Field {                                                                                  \
    name,                                                                                  \
    [](const void* record, JsonWriter& json) {                                             \
      Write(static_cast<const Record*>(record)->member, json __VA_OPT__(,) __VA_ARGS__);   \
    },                                                                                     \
    [](void* record, JsonReader& json) {                                                   \
      Read(static_cast<Record*>(record)->member, json __VA_OPT__(,) __VA_ARGS__);          \
    }                                                                                      \
  }
// clang-format on

// The number of members of an aggregate: with how many values it can be initialized.
struct AnyMember {
  template <class T>
  operator T() const;
};
template <class Record, size_t... i>
constexpr bool TakesMembers(std::index_sequence<i...>) {
  return requires { Record{(void(i), AnyMember())...}; };
}
template <class Record, size_t low = 0, size_t high = 512>
constexpr size_t MemberCount() {
  constexpr size_t middle = (low + high) / 2;
  if constexpr (high - low == 1) {
    return low;
  } else if constexpr (TakesMembers<Record>(std::make_index_sequence<middle>())) {
    return MemberCount<Record, middle, high>();
  } else {
    return MemberCount<Record, low, middle>();
  }
}

void WriteFields(std::span<const Field> fields, const void* record, JsonWriter& json);
// `byName`: the indices of `fields`, sorted by name. Returns how many more fields of the text are known than
// unknown.
int ReadFields(std::span<const Field> fields, std::span<const short> byName, void* record, JsonReader& json);

template <class Record>
constexpr auto FieldsByName() {
  std::array<short, std::size(Fields<Record>::List)> places;
  for (size_t i = 0; i < places.size(); i++) places[i] = static_cast<short>(i);
  std::sort(places.begin(), places.end(),
            [](short a, short b) { return Fields<Record>::List[a].name < Fields<Record>::List[b].name; });
  return places;
}

template <class T>
concept AnyCells = requires(const T& value) {
  []<class Cell>(const Cells<Cell>&) {}(value);
};
template <class T>
concept AnyVector = requires(const T& value) {
  []<class Element>(const std::vector<Element>&) {}(value);
};
template <class T>
concept AnyKind = requires(const T& value) {
  []<class Kind>(const Id<Kind>&) {}(value);
};

template <class Kind>
constexpr bool IsKnown(Id<Kind> id) {
  return id.Order >= Id<Kind>::First && id.Order < Id<Kind>::First + Id<Kind>::Length;
}

template <class T>
void WriteJson(const T& value, JsonWriter& json) {
  if constexpr (std::is_same_v<T, bool> || std::is_floating_point_v<T> || std::is_same_v<T, std::string>) {
    json.Write(value);
  } else if constexpr (std::is_integral_v<T>) {
    json.Write(static_cast<std::int64_t>(value));
  } else if constexpr (AnyKind<T>) {
    json.Write(std::int64_t{value.Order});
  } else if constexpr (AnyCells<T> || AnyVector<T>) {
    json.Open('[');
    for (const auto& element : value) {
      WriteJson(element, json);
      json.Comma();
    }
    json.Close(']');
  } else {
    WriteFields(Fields<T>::List, &value, json);
  }
}

// Missing fields, null and unknown identifiers leave `value` as it is.
template <class T>
void ReadJson(T& value, JsonReader& json) {
  if (json.TakeNull()) return;
  if constexpr (std::is_same_v<T, bool>) {
    value = json.ReadBool();
  } else if constexpr (std::is_same_v<T, double>) {
    value = json.ReadDouble();
  } else if constexpr (std::is_same_v<T, float>) {
    value = json.ReadFloat();
  } else if constexpr (std::is_same_v<T, std::string>) {
    value = json.ReadString();
  } else if constexpr (std::is_integral_v<T>) {
    value = json.ReadInteger<T>();
  } else if constexpr (AnyKind<T>) {
    if (const T id(json.ReadInteger<int>()); IsKnown(id)) value = id;
  } else if constexpr (AnyCells<T>) {
    int place = 0;
    json.ReadArray([&] {
      if (value.Has(place)) {
        ReadJson(value.begin()[place++], json);
      } else {
        json.Skip();
      }
    });
  } else if constexpr (std::is_same_v<T, std::vector<bool>>) {
    value.clear();
    json.ReadArray([&] { value.push_back(json.ReadBool()); });
  } else if constexpr (AnyVector<T>) {
    value.clear();
    json.ReadArray([&] { ReadJson(value.emplace_back(), json); });
  } else {
    static constexpr auto byName = FieldsByName<T>();
    ReadFields(Fields<T>::List, byName, &value, json);
    if constexpr (requires { Check(value); }) Check(value);
  }
}

template <class Kind>
void WriteNamed(Id<Kind> id, JsonWriter& json) {
  json.Open('{');
  json.Key("name");
  json.Write(id.Name());
  json.Comma();
  json.Key("index");
  json.Write(std::int64_t{id.Order});
  json.Close('}');
}

template <class Kind>
void ReadNamed(Id<Kind>& id, JsonReader& json) {
  if (json.TakeNull()) return;
  std::string name;
  int index = 0;
  json.ReadObject([&](std::string_view key) {
    if (key == "name") return ReadJson(name, json);
    if (key == "index") return ReadJson(index, json);
    json.Skip();
  });
  if (const auto read = Id<Kind>::FromStored(name, index); IsKnown(read)) id = read;
}

template <class Map>
void WriteMap(const Map& map, JsonWriter& json, std::string_view keys, std::string_view values) {
  json.Open('{');
  json.Key(keys);
  json.Open('[');
  for (const auto& [key, value] : map) {
    WriteJson(key, json);
    json.Comma();
  }
  json.Close(']');
  json.Comma();
  json.Key(values);
  json.Open('[');
  for (const auto& [key, value] : map) {
    WriteJson(value, json);
    json.Comma();
  }
  json.Close(']');
  json.Close('}');
}

// Keys without a value and values without a key are ignored. Of two equal keys the later one counts.
template <class Map>
void ReadMap(Map& map, JsonReader& json, std::string_view keysName, std::string_view valuesName) {
  if (json.TakeNull()) return;
  std::vector<std::remove_const_t<decltype(map.begin()->first)>> keys;
  std::vector<decltype(map.begin()->second)> values;
  json.ReadObject([&](std::string_view name) {
    if (name == keysName) return ReadJson(keys, json);
    if (name == valuesName) return ReadJson(values, json);
    json.Skip();
  });
  if (keys.size() > 10'000) json.Refuse("too many entries");
  map = {};
  for (size_t i = 0; i < std::min(keys.size(), values.size()); i++) map[keys[i]] = std::move(values[i]);
}
