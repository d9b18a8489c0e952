#pragma once

#include "kinds/generated/Ids.h"

// A possible drop of an enemy.
struct DropData {
  enum class Kind { Research, Resource, PermanentResource, AnyChest, EnvySin };

  Kind kind = Kind::Resource;
  AllyId ally;  // of the three ids only the one for `kind` is set
  ResourceId resource;
  PermanentResourceId permanentResource;
  double amount = 0;
  float probability = 0;  // percent
};
