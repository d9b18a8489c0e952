#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "game/conditions/Condition.h"

// Alternatives, each with the condition under which it counts: what a click does today, what a forged blade
// can do at its level. All values stay in the list; whether one is valid is asked anew each time.
template <class T>
class ConditionalList {
 public:
  void Add(T t, std::shared_ptr<const ICondition> condition) {
    _values.push_back(std::move(t));
    _conditions.push_back(std::move(condition));
  }

  // All values in order, valid or not.
  size_t Count() const { return _values.size(); }
  const T& operator[](size_t index) const { return _values[index]; }
  T& operator[](size_t index) { return _values[index]; }
  auto begin() const { return _values.begin(); }
  auto end() const { return _values.end(); }

  bool Valid(size_t index, const Main& main) const { return _conditions[index]->IsMet(main); }

  std::vector<T> GetValidList(const Main& main) const {
    std::vector<T> valid;
    for (size_t i = 0; i < Count(); ++i) {
      if (Valid(i, main)) valid.push_back(_values[i]);
    }
    return valid;
  }

  bool AllAreValid(const Main& main) const {
    return std::ranges::all_of(_conditions, [&](const auto& condition) { return condition->IsMet(main); });
  }

  // The first that is valid; a null pointer, 0 or empty text when none is.
  T GetFirstOrDefault(const Main& main) const {
    for (size_t i = 0; i < Count(); ++i) {
      if (Valid(i, main)) return _values[i];
    }
    return {};
  }

 private:
  std::vector<T> _values;
  std::vector<std::shared_ptr<const ICondition>> _conditions;
};
