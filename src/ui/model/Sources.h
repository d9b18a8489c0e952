#pragma once

#include <string>

#include "kinds/generated/Ids.h"

class DealingList;
struct Main;

// Where some of a resource is to be had, for tooltips: only what is open in this life, each with its place,
// a line each. What yields most comes first, and the rest is left out.
struct Sources {
  Sources(const Main& main, ResourceId resource);

  std::string work, actions, dungeons;
  std::string limit;  // what raises the most there can be of it
};

// The best source of each resource of which there is too little for this price, or of room for so much of it;
// empty when it can be paid.
std::string WhereToGetMore(const Main& main, const DealingList& cost, double factor);
