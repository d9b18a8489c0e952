#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <type_traits>
#include <vector>

// Helpers for lists and maps that the standard library lacks.

// Whether the lists share an element.
template <class List, class Items>
bool Contain(const List& list, const Items& items) {
  return std::ranges::find_first_of(list, items) != std::ranges::end(list);
}

// Whether every one of `items` is in `list`.
template <class List, class Items>
bool ContainAll(const List& list, const Items& items) {
  return std::ranges::all_of(
      items, [&](const auto& item) { return std::ranges::find(list, item) != std::ranges::end(list); });
}

// Appends those that `list` doesn't hold yet.
template <class T, class Items>
void AddRangeWithoutDuplication(std::vector<T>& list, const Items& items) {
  for (const auto& item : items)
    if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

// All elements that share the first key by `comparer`, in the order of the list. `selector` is called once
// for each element.
template <class T, class Selector, class Comparer>
std::vector<T> SelectBy(const std::vector<T>& source, Selector selector, Comparer comparer) {
  std::vector<T> best;
  std::optional<std::decay_t<std::invoke_result_t<Selector, const T&>>> bestKey;
  for (const T& element : source) {
    auto key = std::invoke(selector, element);
    if (best.empty() || comparer(key, *bestKey)) {
      best = {element};
      bestKey = std::move(key);
    } else if (key == *bestKey) {
      best.push_back(element);
    }
  }
  return best;
}
template <class T, class Selector>
std::vector<T> MinBy(const std::vector<T>& source, Selector selector) {
  return SelectBy(source, selector, std::less<>());
}
template <class T, class Selector>
std::vector<T> MaxBy(const std::vector<T>& source, Selector selector) {
  return SelectBy(source, selector, std::greater<>());
}

// A map that can be searched by key and by value; both are unique.
template <class TKey, class TValue>
class BiDictionary {
 public:
  void Add(const TKey& key, const TValue& value) {
    if (ContainsKey(key) || ContainsValue(value)) throw std::invalid_argument("Duplicate key or value.");
    _forward.emplace(key, value);
    _reverse.emplace(value, key);
  }

  // nullptr if it isn't there.
  const TValue* TryGetValue(const TKey& key) const { return Find(_forward, key); }
  const TKey* TryGetKey(const TValue& value) const { return Find(_reverse, value); }
  bool ContainsKey(const TKey& key) const { return _forward.contains(key); }
  bool ContainsValue(const TValue& value) const { return _reverse.contains(value); }

  void Remove(const TKey& key) {
    if (const auto found = _forward.find(key); found != _forward.end()) {
      _reverse.erase(found->second);
      _forward.erase(found);
    }
  }
  void RemoveValue(const TValue& value) {
    if (const TKey* key = TryGetKey(value)) Remove(TKey(*key));
  }

 private:
  template <class Map, class Key>
  static const typename Map::mapped_type* Find(const Map& map, const Key& key) {
    const auto found = map.find(key);
    return found == map.end() ? nullptr : &found->second;
  }

  std::map<TKey, TValue> _forward;
  std::map<TValue, TKey> _reverse;
};
