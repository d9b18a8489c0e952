#pragma once

#include <vector>

#include "kinds/Ids.h"

// One line of a price that is paid for many levels at once: an amount for each, below zero, of a resource, of
// what one has learned about a friend, or of either of several friends.
struct BulkCost {
  enum class Kind { Resource, Research, AnyResearch };

  Kind kind = Kind::Resource;
  ResourceId resource;
  std::vector<AllyId> allies;
  double amount = 0;
};
