#pragma once

// The save keeps the party as a plain list of AllyKind. These views show such an array or list as
// identifiers, in place: what is written through a view is in the save. A view is as cheap as a pointer; make
// one when needed.

#include <algorithm>
#include <cstddef>
#include <iterator>
#include <stdexcept>
#include <vector>

#include "kinds/Id.h"

// An array of fixed length: the preferred skill of each ally, the places of a party template.
template <class TId>
class IdArray {
 public:
  using Kind = typename TId::Enum;

  IdArray(std::vector<Kind>& list) : kinds(&list) {}

  // An element: reads like an identifier, and what is assigned to it is in the save.
  class Element : public TId {
   public:
    explicit Element(Kind& kind) : TId(kind), place(&kind) {}
    Element(const Element&) = default;
    Element& operator=(TId id) {
      this->Order = id.Order;
      *place = id;
      return *this;
    }
    Element& operator=(const Element& other) { return *this = TId(other); }

   private:
    Kind* place;
  };

  // Walks the list as it is. A change of its length on the way is an error, not a wrong answer.
  class Iterator {
   public:
    using iterator_category = std::input_iterator_tag;
    using value_type = TId;
    using difference_type = std::ptrdiff_t;
    using pointer = const TId*;
    using reference = TId;

    Iterator() = default;
    Iterator(const std::vector<Kind>& list, std::size_t start)
        : kinds(&list), index(start), length(list.size()) {}
    TId operator*() const { return Unchanged()[index]; }
    Iterator& operator++() {
      Unchanged();
      ++index;
      return *this;
    }
    Iterator operator++(int) {
      const Iterator before = *this;
      ++*this;
      return before;
    }
    bool operator==(const Iterator& other) const { return index == other.index; }

   private:
    const std::vector<Kind>& Unchanged() const {
      if (kinds->size() != length) throw std::logic_error("the list was changed while it was read");
      return *kinds;
    }

    const std::vector<Kind>* kinds = nullptr;
    std::size_t index = 0;
    std::size_t length = 0;
  };

  int Length() const { return static_cast<int>(kinds->size()); }
  int Count() const { return Length(); }
  Element operator[](int index) const { return Element(kinds->at(static_cast<std::size_t>(index))); }
  Iterator begin() const { return {*kinds, 0}; }
  Iterator end() const { return {*kinds, kinds->size()}; }

  // The first place that holds it, or -1.
  int IndexOf(TId id) const {
    const auto found = std::find(kinds->begin(), kinds->end(), Kind(id));
    return found == kinds->end() ? -1 : static_cast<int>(found - kinds->begin());
  }
  bool Contains(TId id) const { return IndexOf(id) >= 0; }

 protected:
  std::vector<Kind>* kinds;
};

// A list that grows and shrinks: the party, the members of a squad.
template <class TId>
class IdList : public IdArray<TId> {
 public:
  using IdArray<TId>::IdArray;

  void Add(TId id) { kinds->push_back(id); }
  // Takes any range of identifiers, one by one as it yields them.
  void AddRange(const auto& ids) {
    for (const TId id : ids) Add(id);
  }
  void Insert(int index, TId id) { kinds->insert(kinds->begin() + Checked(index, this->Count()), id); }
  // Takes out the first one only. False when there is none.
  bool Remove(TId id) {
    const int index = this->IndexOf(id);
    if (index >= 0) RemoveAt(index);
    return index >= 0;
  }
  void RemoveAt(int index) { kinds->erase(kinds->begin() + Checked(index, this->Count() - 1)); }
  void RemoveAll(const auto& match) {
    std::erase_if(*kinds, [&match](TId id) { return match(id); });
  }
  void Clear() { kinds->clear(); }

 private:
  using IdArray<TId>::kinds;

  static int Checked(int index, int last) {
    if (index < 0 || index > last) throw std::out_of_range("no such place in the list");
    return index;
  }
};
