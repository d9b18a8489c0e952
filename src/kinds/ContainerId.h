#pragma once

// A register of content: for each value of a kind at most one object, found at once. The objects belong to
// the feature that fills the register; it only points to them, so it lives in the same running game as they
// do.

#include <array>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/generated/Ids.h"

// The values without an object that ought to have one, a line each; empty when nothing is missing.
std::string MissingContent(const KindType& type, std::string_view registry, const std::vector<bool>& present);

template <class TContent, class TId>
class ContainerId {
  static_assert(TId::First == 0, "slots are counted from 0");

 public:
  static constexpr int Count = TId::Length;

  std::array<TContent*, Count> Contents{};  // in the order of the kind; an empty slot is null

  // Null when nothing was registered. A number beyond the kind is an error.
  TContent* operator[](TId id) const { return Contents[Checked(id.ToInt())]; }
  TContent* operator[](int index) const { return Contents[Checked(index)]; }

  void Add(TId id, TContent* content) { Contents[Checked(id.ToInt())] = content; }
  void Reset() { Contents.fill(nullptr); }

  // For developers: what is still missing, those left out and all retired or reserved values aside.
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
