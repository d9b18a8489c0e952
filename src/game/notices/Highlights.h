#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

// The resources that a click on the row under the pointer would give (marked with a plus on blue) or cost (a
// minus on orange). It is filled anew whenever the pointer moves.
class Highlights {
 public:
  void ApplyResource(ResourceId resource, bool positive) { (positive ? gains : costs).push_back(resource); }

  std::vector<ResourceId> gains;
  std::vector<ResourceId> costs;
};
