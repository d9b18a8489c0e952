/*
 * Numbers the help sections from 0 to 46 and gives ten of them an id constant. There is no empty
 * entry: 0 is main, so a value-initialised HelpSectionLabelList already names a real section and
 * cannot signal that none was chosen.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class HelpSectionLabelList : int {
    /* 0 */ main, instant, loop, upgrade, next, dungeon, guardian, party, main_party, levelup_party,
    /* 10 */ automation_levelup, title, quest_party, skill, additional_effect, bestiary, ritual, sacred_ritual, dark_ritual, reincarnation,
    /* 20 */ routine, class_routine, equipment, crystal_convertor, gluttony, greed, sloth_action, sloth_routine, envy, shortcut,
    /* 30 */ hotkey, external, steam_guide, discord, second_equipment, pride, alchemy, alchemy_ingredients, alchemy_pot, alchemy_plate,
    /* 40 */ alchemy_orb_selection, alchemy_tarot, formula, gluttony_formula, greed_formula, envy_formula, offline_bonus_formula,
};

namespace DomainHelpSectionLabelList {
// The order here differs from the enum and has no effect on the values, since each id names its
// enumerator: levelup_party comes first yet is 9, and dungeon is 5.
inline constexpr HelpSectionLabelListId
    levelup_party{HelpSectionLabelList::levelup_party}, dungeon{HelpSectionLabelList::dungeon},
    equipment{HelpSectionLabelList::equipment}, instant{HelpSectionLabelList::instant},
    quest_party{HelpSectionLabelList::quest_party}, upgrade{HelpSectionLabelList::upgrade},
    dark_ritual{HelpSectionLabelList::dark_ritual}, sacred_ritual{HelpSectionLabelList::sacred_ritual},
    second_equipment{HelpSectionLabelList::second_equipment}, loop{HelpSectionLabelList::loop};
}  // namespace DomainHelpSectionLabelList
// clang-format on
