/*
 * Enumerates what a shortcut can point to and pairs each entry with an id constant. Several names
 * recur in SettingKind with other numbers: 6 is dungeon here but upgrade there, so integers cannot
 * be exchanged between the two.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class ShortcutKind : int {
    /* 0 */ nothing, sacredRitual, darkRitual, instant, loop, upgrade, dungeon, routine, slothTemplate, partyTemplate,
    /* 10 */ shortcutTemplate, formation, orbTemplate, ahaSlot,
};

namespace DomainShortcut {
// The id type is ShortcutKindId, with Kind in its name, unlike SettingId.
inline constexpr ShortcutKindId
    nothing{ShortcutKind::nothing}, sacredRitual{ShortcutKind::sacredRitual},
    darkRitual{ShortcutKind::darkRitual}, instant{ShortcutKind::instant}, loop{ShortcutKind::loop},
    upgrade{ShortcutKind::upgrade}, dungeon{ShortcutKind::dungeon}, routine{ShortcutKind::routine},
    slothTemplate{ShortcutKind::slothTemplate}, partyTemplate{ShortcutKind::partyTemplate},
    shortcutTemplate{ShortcutKind::shortcutTemplate}, formation{ShortcutKind::formation},
    orbTemplate{ShortcutKind::orbTemplate}, ahaSlot{ShortcutKind::ahaSlot};
}  // namespace DomainShortcut
// clang-format on
