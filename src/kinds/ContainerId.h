#pragma once

// An array with a pointer to a content object for each value of a kind, or null. The objects belong to the
// feature that fills it.

#include <array>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"

// A line for each value without an object, except retired and reserved values. Empty if there is none.
std::string MissingContent(const KindType& type, std::string_view registry, const std::vector<bool>& present);

template <class TContent, class TId>
class ContainerId {
  static_assert(TId::First == 0, "slots are counted from 0");

 public:
  static constexpr int Count = TId::Length;

  std::array<TContent*, Count> Contents{};  // in the order of the kind; an empty slot is null

  // Throws std::out_of_range for a number that no value has.
  TContent* operator[](TId id) const { return Contents[Checked(id.ToInt())]; }
  TContent* operator[](int index) const { return Contents[Checked(index)]; }

  void Add(TId id, TContent* content) { Contents[Checked(id.ToInt())] = content; }
  void Reset() { Contents.fill(nullptr); }

  // For developers: the values that still have no object, without `excludes`.
  std::string Validate(std::string_view registry, std::initializer_list<TId> excludes) const {
    std::vector<bool> present(Contents.begin(), Contents.end());
    for (const TId id : excludes) {
      if (id.ToInt() >= 0 && id.ToInt() < Count) present[id.ToInt()] = true;
    }
    return MissingContent(TId::Type(), registry, present);
  }

 private:
  static std::size_t Checked(int index) {
    if (index < 0 || index >= Count) ThrowNoSuch(index);
    return static_cast<std::size_t>(index);
  }
  [[noreturn]] static void ThrowNoSuch(int index) {
    throw std::out_of_range(std::string(TId::Type().Name) + " has no value " + std::to_string(index));
  }
};
