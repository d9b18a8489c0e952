#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

// What the row under the pointer would touch: resources it gives (a plus on blue) and takes (a minus on
// orange). A screen asks for it anew whenever the pointer moves; nothing has to be switched off again.
class Highlights {
 public:
  void ApplyResource(ResourceId resource, bool positive) { (positive ? gains : costs).push_back(resource); }

  std::vector<ResourceId> gains;
  std::vector<ResourceId> costs;
};
