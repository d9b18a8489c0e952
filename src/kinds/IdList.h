#pragma once

// A view of a short list of identifiers in the save, such as the members of a squad. Changes made through it
// change the save's list.

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "kinds/Id.h"

template <class TId>
class IdList {
 public:
  IdList(std::vector<TId>& list) : ids(&list) {}

  int Count() const { return static_cast<int>(ids->size()); }
  TId& operator[](int index) const { return (*ids)[Checked(index, Count() - 1)]; }

  // The index of the first occurrence, or -1.
  int IndexOf(TId id) const {
    const auto found = std::find(ids->begin(), ids->end(), id);
    return found == ids->end() ? -1 : static_cast<int>(found - ids->begin());
  }
  bool Contains(TId id) const { return IndexOf(id) >= 0; }

  void Add(TId id) const { ids->push_back(id); }
  // Appends the identifiers of any range.
  void AddRange(const auto& range) const {
    for (const TId id : range) Add(id);
  }
  void Insert(int index, TId id) const { ids->insert(ids->begin() + Checked(index, Count()), id); }
  // Removes the first occurrence. Returns false if there is none.
  bool Remove(TId id) const {
    const int index = IndexOf(id);
    if (index >= 0) RemoveAt(index);
    return index >= 0;
  }
  void RemoveAt(int index) const { ids->erase(ids->begin() + Checked(index, Count() - 1)); }
  void RemoveAll(const auto& match) const { std::erase_if(*ids, match); }
  void Clear() const { ids->clear(); }

  // Throws std::logic_error if the length of the list changes during the iteration.
  class Iterator {
   public:
    Iterator(const std::vector<TId>& list, std::size_t start)
        : ids(&list), index(start), length(list.size()) {}
    TId operator*() const { return Unchanged()[index]; }
    Iterator& operator++() {
      Unchanged();
      ++index;
      return *this;
    }
    bool operator==(const Iterator& other) const { return index == other.index; }

   private:
    const std::vector<TId>& Unchanged() const {
      if (ids->size() != length) throw std::logic_error("the list was changed while it was read");
      return *ids;
    }

    const std::vector<TId>* ids;
    std::size_t index;
    std::size_t length;
  };
  Iterator begin() const { return {*ids, 0}; }
  Iterator end() const { return {*ids, ids->size()}; }

 private:
  static std::size_t Checked(int index, int last) {
    if (index < 0 || index > last) throw std::out_of_range("no such place in the list");
    return static_cast<std::size_t>(index);
  }

  std::vector<TId>* ids;
};
