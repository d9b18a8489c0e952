#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "game/conditions/Condition.h"

// Values that each have a condition: the alternative effects of a click, or the effects that equipment gets
// with its level. The conditions are evaluated at each call.
template <class T>
class ConditionalList {
 public:
  void Add(T t, std::shared_ptr<const ICondition> condition) {
    _values.push_back(std::move(t));
    _conditions.push_back(std::move(condition));
  }

  // These include values whose condition isn't met.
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

  // The first value whose condition is met, or T().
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
