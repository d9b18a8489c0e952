#pragma once

#include <algorithm>
#include <memory>

#include "kinds/generated/Ids.h"

// An array whose length is given by the game's content and not by what was loaded. Reading at an invalid
// index gives the initial value, and writing there has no effect, so that a wrong index in a save does no
// harm. Assigning another array of the same length keeps references to the cells valid.
template <class T>
class Cells {
 public:
  Cells() : Cells(0) {}
  explicit Cells(int count, const T& fresh = T())
      : _count(count), _cells(new T[static_cast<size_t>(count) + 2]) {
    std::fill_n(_cells.get(), count + 2, fresh);
  }
  Cells(const Cells& other) : _count(other._count), _cells(new T[static_cast<size_t>(other._count) + 2]) {
    std::copy_n(other._cells.get(), _count + 2, _cells.get());
  }
  Cells& operator=(const Cells& other) {
    if (this == &other) return *this;
    if (_count != other._count) _cells.reset(new T[static_cast<size_t>(other._count) + 2]);
    _count = other._count;
    std::copy_n(other._cells.get(), _count + 2, _cells.get());
    return *this;
  }

  int Count() const { return _count; }
  bool Has(int index) const { return static_cast<unsigned>(index) < static_cast<unsigned>(_count); }
  T* begin() { return _cells.get(); }
  T* end() { return begin() + _count; }
  const T* begin() const { return _cells.get(); }
  const T* end() const { return begin() + _count; }

  T& operator[](int index) { return Has(index) ? _cells[index] : Forgotten(); }
  const T& operator[](int index) const { return _cells[Has(index) ? index : _count]; }

 private:
  [[gnu::cold]] T& Forgotten() { return _cells[_count + 1] = _cells[_count]; }

  int _count;
  std::unique_ptr<T[]> _cells;  // after the last cell: one with the initial value, and one for invalid writes
};

// One cell for each value of a kind: S.clearNum_upgrade[upgrade].
template <class Kind, class T>
class PerKind : public Cells<T> {
 public:
  PerKind() : PerKind(T()) {}
  explicit PerKind(const T& fresh) : Cells<T>(KindTraits<Kind>::Count, fresh) {}

  T& operator[](Id<Kind> id) { return Cells<T>::operator[](id.Order); }
  const T& operator[](Id<Kind> id) const { return Cells<T>::operator[](id.Order); }
};
