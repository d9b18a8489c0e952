/*
 * Keeps the announced ids as names in a sorted set, so the same ids always give the same saved
 * text, joined by commas.
 */
#include "game/story/Releasables.h"

#include "game/core/Main.h"

namespace {

std::string ReleaseId(AnyId id) { return std::string(id.Type->Name) + '.' + std::string(id.Name()); }

}  // namespace

Releasables::Releasables(Main& main) {
  Deserialize(main.S.releasables);
  main.beforeSave.ConnectForever([this, &main] { main.S.releasables = Serialize(); });
}

bool Releasables::Add(AnyId id) { return _ids.insert(ReleaseId(id)).second; }

void Releasables::Remove(AnyId id) { _ids.erase(ReleaseId(id)); }

std::string Releasables::Serialize() const {
  std::string text;
  for (const std::string& id : _ids) {
    if (!text.empty()) text += ',';
    text += id;
  }
  return text;
}

void Releasables::Deserialize(std::string_view ids) {
  _ids.clear();
  while (!ids.empty()) {
    const std::string_view id = ids.substr(0, ids.find(','));
    if (!id.empty()) _ids.emplace(id);
    // The last name has no comma after it, hence the limit. "a,,b" gives a and b, as the empty
    // name is skipped.
    ids.remove_prefix(std::min(ids.size(), id.size() + 1));
  }
}
