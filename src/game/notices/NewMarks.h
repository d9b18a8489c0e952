#pragma once

#include <algorithm>
#include <vector>

#include "kinds/Id.h"

// Content that has been released and not yet pointed at. Its row has a dot, and so has its folder while that
// is closed. Not saved.
class NewMarks {
 public:
  void Add(AnyId id) {
    if (!Has(id)) _ids.push_back(id);
  }
  void Remove(AnyId id) { std::erase(_ids, id); }
  bool Has(AnyId id) const { return std::find(_ids.begin(), _ids.end(), id) != _ids.end(); }

 private:
  std::vector<AnyId> _ids;
};
