/*
 * Keeps key and value pairs in one vector and searches it from the front, so a lookup takes time
 * in proportion to the size and Key needs only ==.
 */
#pragma once

#include <algorithm>
#include <utility>
#include <vector>

// A small map inside a save. It keeps the order in which its keys were added.
template <class Key, class Value>
struct Dictionary {
  std::vector<std::pair<Key, Value>> entries;

  Value* Find(const Key& key) {
    auto entry = std::find_if(entries.begin(), entries.end(), [&](const auto& e) { return e.first == key; });
    return entry == entries.end() ? nullptr : &entry->second;
  }
  const Value* Find(const Key& key) const { return const_cast<Dictionary*>(this)->Find(key); }
  // Adds a missing key at the end, which can move the entries and invalidate earlier pointers and
  // references.
  Value& operator[](const Key& key) {
    if (Value* value = Find(key)) return *value;
    return entries.emplace_back(key, Value()).second;
  }

  size_t size() const { return entries.size(); }
  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
};
