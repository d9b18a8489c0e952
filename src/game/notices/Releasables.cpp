/*
 * Remembers announced content as a set of text keys, read from the save on construction. The
 * beforeSave handler captures `this`, so the object has to stay at its address for as long as the
 * game can save.
 */
#include "game/notices/Releasables.h"

#include "engine/Text.h"
#include "game/Main.h"

namespace {

std::string ReleaseId(AnyId id) { return std::string(id.Type->Name) + '.' + std::string(id.Name()); }

}  // namespace

Releasables::Releasables(Main& main) {
  Deserialize(main.S.releasables);
  main.beforeSave.ConnectForever([this, &main] { main.S.releasables = Serialize(); });
}

bool Releasables::Add(AnyId id) { return _ids.insert(ReleaseId(id)).second; }

void Releasables::Remove(AnyId id) { _ids.erase(ReleaseId(id)); }

std::string Releasables::Serialize() const { return Join(_ids, ","); }

void Releasables::Deserialize(std::string_view ids) {
  _ids.clear();
  for (const std::string_view id : Split(ids, ",")) {
    if (!id.empty()) _ids.emplace(id);
  }
}
