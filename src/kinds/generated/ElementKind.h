/*
 * Numbers the elements of the game's interface and features from 0 to 52, parents and their parts
 * in one flat list. The enum holds no link from a part to its parent; the suffixes are only
 * spelling. Nor do the suffixes mark ranges: the _routine values are 5 to 10 and 30 to 32, and the
 * _shop values are 23, 24 and 49. A test such as "between the first and the last" would therefore
 * catch strangers, so compare with the single values.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class ElementKind : int {
    /* 0 */ nothing, main, option, achievement, routine, sacredRitual_routine, energy_routine, familiar_routine, will_routine, gluttony_routine,
    /* 10 */ greed_routine, parent_sloth, party, main_party, levelUp_party, skill_party, title_party, story_parent, history_story, flow_story,
    /* 20 */ varnel_story, shop_parent, reserved22, ruby_shop, consumeItem_shop, ritual, darkRitual, reincarnation, quest_party, bestiary_party,
    /* 30 */ warrior_routine, sorcerer_routine, tamer_routine, formation, party_equipment, sacredRitual, instantAction, loopAction, upgradeAction, dungeon,
    /* 40 */ autoHabitAllocation, other, envy_ability, EnvyStrategy1, EnvyStrategy2, EnvyStrategy3, hardmode, uniqueEquipment, additional_effect, ads_shop,
    /* 50 */ first_equipment, sloth_action, alchemy,
};

namespace DomainElement {
// Every value but reserved22 has a constant; that entry holds its place so that ruby_shop stays
// 23. The constants are constexpr and convert to ElementKind, so they can also serve as case
// labels. Some names exist in other kinds with other numbers: hardmode is 46 here and 6 in
// EffectDealingSummaryKind, achievement is 3 here and 7 there. Never carry a bare number from one
// kind to the other, and keep the namespace in front of the name where both headers are used, as
// two using directives would make hardmode ambiguous.
inline constexpr ElementId
    nothing{ElementKind::nothing}, main{ElementKind::main}, option{ElementKind::option},
    achievement{ElementKind::achievement}, routine{ElementKind::routine},
    sacredRitual_routine{ElementKind::sacredRitual_routine}, energy_routine{ElementKind::energy_routine},
    familiar_routine{ElementKind::familiar_routine}, will_routine{ElementKind::will_routine},
    gluttony_routine{ElementKind::gluttony_routine}, greed_routine{ElementKind::greed_routine},
    parent_sloth{ElementKind::parent_sloth}, party{ElementKind::party}, main_party{ElementKind::main_party},
    levelUp_party{ElementKind::levelUp_party}, skill_party{ElementKind::skill_party},
    title_party{ElementKind::title_party}, story_parent{ElementKind::story_parent},
    history_story{ElementKind::history_story}, flow_story{ElementKind::flow_story},
    varnel_story{ElementKind::varnel_story}, shop_parent{ElementKind::shop_parent},
    ruby_shop{ElementKind::ruby_shop}, consumeItem_shop{ElementKind::consumeItem_shop},
    ritual{ElementKind::ritual}, darkRitual{ElementKind::darkRitual},
    reincarnation{ElementKind::reincarnation}, quest_party{ElementKind::quest_party},
    bestiary_party{ElementKind::bestiary_party}, warrior_routine{ElementKind::warrior_routine},
    sorcerer_routine{ElementKind::sorcerer_routine}, tamer_routine{ElementKind::tamer_routine},
    formation{ElementKind::formation}, party_equipment{ElementKind::party_equipment},
    sacredRitual{ElementKind::sacredRitual}, instantAction{ElementKind::instantAction},
    loopAction{ElementKind::loopAction}, upgradeAction{ElementKind::upgradeAction},
    dungeon{ElementKind::dungeon}, autoHabitAllocation{ElementKind::autoHabitAllocation},
    other{ElementKind::other}, envy_ability{ElementKind::envy_ability},
    EnvyStrategy1{ElementKind::EnvyStrategy1}, EnvyStrategy2{ElementKind::EnvyStrategy2},
    EnvyStrategy3{ElementKind::EnvyStrategy3}, hardmode{ElementKind::hardmode},
    uniqueEquipment{ElementKind::uniqueEquipment}, additional_effect{ElementKind::additional_effect},
    ads_shop{ElementKind::ads_shop}, first_equipment{ElementKind::first_equipment},
    sloth_action{ElementKind::sloth_action}, alchemy{ElementKind::alchemy};
}  // namespace DomainElement
// clang-format on
