#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class FolderResourceKind : int {
    /* 0 */ nothing, inspiration, amulet, plant, medicine, spiritual, wood, mineral, material, seed,
    /* 10 */ food, cuisine, key_item, energy, destiny, etc, scribe, magicStone, artifact,
};

namespace DomainFolderResource {
inline constexpr FolderResourceId
    nothing{FolderResourceKind::nothing}, etc{FolderResourceKind::etc}, energy{FolderResourceKind::energy};
}  // namespace DomainFolderResource
// clang-format on
