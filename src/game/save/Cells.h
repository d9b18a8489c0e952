#pragma once

#include <algorithm>
#include <memory>

#include "kinds/generated/Ids.h"

// A row of cells as long as the game's content wants it, whatever a save brought along. An index that no
// cell has reads as a fresh cell, and what is written there is forgotten: a strange number in an old save
// can't harm its neighbours. Cells stay where they are when a row is copied into, so references to them
// last as long as the save.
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
  std::unique_ptr<T[]> _cells;  // behind the last cell: a fresh one, and one to write nonsense into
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
