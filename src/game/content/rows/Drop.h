#pragma once

#include "kinds/generated/Ids.h"

// What a beaten enemy may leave behind, and how likely, in percent.
struct DropData {
  enum class Kind { Research, Resource, PermanentResource, AnyChest, EnvySin };

  Kind kind = Kind::Resource;
  AllyId ally;  // only the one that the kind needs is set
  ResourceId resource;
  PermanentResourceId permanentResource;
  double amount = 0;
  float probability = 0;
};
