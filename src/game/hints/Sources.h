#pragma once

#include <string>

#include "kinds/generated/Ids.h"

class DealingList;
struct Main;

// The sources of a resource, for tooltips: only what is available in this life, a line each with its area.
// The most productive ones come first, and the list is cut off after a few.
struct Sources {
  Sources(const Main& main, ResourceId resource);

  std::string work, actions, dungeons;
  std::string limit;  // what raises the most there can be of it
};

// The dungeons whose enemies drop research on an ally, in the same way.
std::string WhereToResearch(const Main& main, AllyId ally);

// The best source of each resource that is missing for this price, or of room for so much of it;
// empty if it can be paid.
std::string WhereToGetMore(const Main& main, const DealingList& cost, double factor);
