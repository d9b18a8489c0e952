#pragma once

// An identifier that a save writes with its name beside its number, {"name":"red","index":1}. Use it like the
// identifier itself; only the save's reader and writer see a difference.

#include "kinds/Ids.h"

template <class TId>
struct SerializableId : TId {
  using TId::TId;
  constexpr SerializableId(TId id = {}) : TId(id) {}

  // The name decides. The number stands in where the name says nothing.
  static SerializableId Read(std::string_view name, int index) {
    TId id;
    return TId::TryParse(name, id) ? id : TId(index);
  }
};

using SerializableOrbTypeId = SerializableId<OrbTypeId>;
using SerializableTarotId = SerializableId<TarotId>;
using SerializableStatsId = SerializableId<StatsId>;
