#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class TextKindKind : int {
    /* 0 */ other, permanentResource, additionalEffect, ally, area, dungeon, dungeonSentence, dungeonUnlock, enemy, skillName,
    /* 10 */ equipment, mobileExplanation, instant, loop, option, skill, resource, routine, rubyItem, title,
    /* 20 */ popup, tutorial, upgrade, valueOption, varnel, achievement, attribute, element, formation, hardmode,
    /* 30 */ history, guardianKey, multipleEffect, rewardedVideo, singleEffect, status, sentence, slot, classRoutine, instantFolder,
    /* 40 */ loopFolder, upgradeFolder, dungeonFolder, resourceFolder, equipmentFilter, hardmodeLabel, hardmodeRestriction, slothQueueLabel, selectionWord, statistics,
    /* 50 */ uniqueEquipmentName, questCompleteEffect, questProgressEffect, rewardCodeText, orbType, tarot, alchemyWord, alchemySentence, statisticsLabel, castedSkill,
    /* 60 */ skillFilter, backerText, announcement, flag, questCompleteEffectTitle,
};
// clang-format on
