/*
 * Numbers the effect categories from 0 to 15, with nothing at 0, and gives each an id constant. As
 * a scoped enum it does not convert to int implicitly, so using a category as an array index takes
 * an explicit cast, and a table indexed that way needs sixteen slots, slot 0 included.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class MultipleEffectKind : int {
    /* 0 */ nothing, m_status, m_resource_drop_amount, m_resource_drop_chance, m_resource_max, m_resource_regen, m_instant_effect, m_loop_effect, m_loop_speed, m_ability_speed,
    /* 10 */ m_ability_effect, m_attribute_interval, m_casted_skill_effect, m_class_ability_speed, m_formation_duration, m_slot_num,
};

namespace DomainMultipleEffect {
// Several names differ by one word, such as m_ability_speed at 9, m_ability_effect at 10 and
// m_class_ability_speed at 13; the compiler accepts any of them, so a mix-up shows only at run
// time.
inline constexpr MultipleEffectId
    nothing{MultipleEffectKind::nothing}, m_status{MultipleEffectKind::m_status},
    m_resource_drop_amount{MultipleEffectKind::m_resource_drop_amount},
    m_resource_drop_chance{MultipleEffectKind::m_resource_drop_chance},
    m_resource_max{MultipleEffectKind::m_resource_max},
    m_resource_regen{MultipleEffectKind::m_resource_regen},
    m_instant_effect{MultipleEffectKind::m_instant_effect}, m_loop_effect{MultipleEffectKind::m_loop_effect},
    m_loop_speed{MultipleEffectKind::m_loop_speed}, m_ability_speed{MultipleEffectKind::m_ability_speed},
    m_ability_effect{MultipleEffectKind::m_ability_effect},
    m_attribute_interval{MultipleEffectKind::m_attribute_interval},
    m_casted_skill_effect{MultipleEffectKind::m_casted_skill_effect},
    m_class_ability_speed{MultipleEffectKind::m_class_ability_speed},
    m_formation_duration{MultipleEffectKind::m_formation_duration},
    m_slot_num{MultipleEffectKind::m_slot_num};
}  // namespace DomainMultipleEffect
// clang-format on
