/*
 * Gives each kind of setting its integer, 0 to 41, and wraps them as ids for callers. Folder
 * entries do not follow the order of their plain counterparts: upgrade, instant, loop and dungeon
 * are 6, 4, 5 and 7, but their folders are 13, 14, 15 and 16. No single offset turns one into the
 * other, so a mapping between them has to name each pair.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SettingKind : int {
    /* 0 */ nothing, effect, flag, resource, instant, loop, upgrade, dungeon, enemy, ally,
    /* 10 */ title, varnel, uniqueEquipmentName, upgradeFolder, instantFolder, loopFolder, dungeonFolder, area, routine, skill,
    /* 20 */ element, equipment, additionalEffect, slot, status, attribute, classRoutine, formation, announcement, permanentResource,
    /* 30 */ guardianKey, skillName, dungeonSentence, mainFlag, customFlag, greed, gluttony, history, dungeonUnlock, pride,
    /* 40 */ bestiary, achievement,
};

namespace DomainSetting {
// The constants run in enum order from nothing, 0, to bestiary, 40. achievement, 41, has none, so
// its id must be built from SettingKind::achievement. Walking these names would therefore miss the
// last kind.
inline constexpr SettingId
    nothing{SettingKind::nothing}, effect{SettingKind::effect}, flag{SettingKind::flag},
    resource{SettingKind::resource}, instant{SettingKind::instant}, loop{SettingKind::loop},
    upgrade{SettingKind::upgrade}, dungeon{SettingKind::dungeon}, enemy{SettingKind::enemy},
    ally{SettingKind::ally}, title{SettingKind::title}, varnel{SettingKind::varnel},
    uniqueEquipmentName{SettingKind::uniqueEquipmentName}, upgradeFolder{SettingKind::upgradeFolder},
    instantFolder{SettingKind::instantFolder}, loopFolder{SettingKind::loopFolder},
    dungeonFolder{SettingKind::dungeonFolder}, area{SettingKind::area}, routine{SettingKind::routine},
    skill{SettingKind::skill}, element{SettingKind::element}, equipment{SettingKind::equipment},
    additionalEffect{SettingKind::additionalEffect}, slot{SettingKind::slot}, status{SettingKind::status},
    attribute{SettingKind::attribute}, classRoutine{SettingKind::classRoutine},
    formation{SettingKind::formation}, announcement{SettingKind::announcement},
    permanentResource{SettingKind::permanentResource}, guardianKey{SettingKind::guardianKey},
    skillName{SettingKind::skillName}, dungeonSentence{SettingKind::dungeonSentence},
    mainFlag{SettingKind::mainFlag}, customFlag{SettingKind::customFlag}, greed{SettingKind::greed},
    gluttony{SettingKind::gluttony}, history{SettingKind::history}, dungeonUnlock{SettingKind::dungeonUnlock},
    pride{SettingKind::pride}, bestiary{SettingKind::bestiary};
}  // namespace DomainSetting
// clang-format on
