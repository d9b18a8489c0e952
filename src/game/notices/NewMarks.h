#pragma once

#include <algorithm>
#include <vector>

#include "kinds/Id.h"

// What has turned up since the player last looked: its row carries a dot until he points at it, and so does
// the closed folder that it is in. Nobody remembers it over night.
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
