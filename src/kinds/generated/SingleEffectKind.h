/*
 * Numbers the single effects from 0 to 50 and publishes typed ids for nearly all of them. Paired
 * effects do not share one order: for resource and research drops the amount comes before the
 * chance, 5 and 6, then 7 and 8, but for seeds the chance is 12 and the amount 13. The
 * routine_effect_ entries are split as well, 35 to 38 and 40 to 42, with habit_cap at 39 between
 * them. A range check or a plus-one step across these groups would therefore pick the wrong
 * effect.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SingleEffectKind : int {
    /* 0 */ nothing, habit_effi, sacred_ritual, dark_ritual, sacred_ritual_exp_base, resource_drop_amount, resource_drop_chance, research_drop_amount, research_drop_chance, offline_factor_m,
    /* 10 */ chest_drop_chance, drop_chance, seeds_drop_chance, seeds_drop_amount, luck, autoSummon_amount, autoLevelUp_amount, status, inspiration, instant_effect,
    /* 20 */ loop_effect, loop_speed, dungeon_reward, dungeon_interval, dungeon_floor_interval, equipment_gold, rare_enemy_spawn_chance, gluttony_exp, greed_exp, gluttony_power,
    /* 30 */ greed_power, quest_complete_effect, quest_refreshing_speed, reincarnation, gluttony_cap, routine_effect_sacred_ritual, routine_effect_energy, routine_effect_separate, routine_effect_will, habit_cap,
    /* 40 */ routine_effect_gluttony, routine_effect_greed, routine_effect_envy, formation_duration, formation_cooldown, initial_talent, offline_factor_a, mix_score, all_seeds_max, dust_get_amount,
    /* 50 */ fate_conversion_efficiency,
};

namespace DomainSingleEffect {
// Position in this list says nothing about the value: all_seeds_max stands between
// seeds_drop_amount, 13, and luck, 14, yet it is 48. Each id takes its number from the enumerator
// in its braces, so the list can be reordered without changing an id. fate_conversion_efficiency,
// 50, is the one enumerator without a constant here. offline_factor_m, 9, and offline_factor_a,
// 46, differ by one letter but are separate effects, so check the last letter when using either.
inline constexpr SingleEffectId
    nothing{SingleEffectKind::nothing}, habit_effi{SingleEffectKind::habit_effi},
    sacred_ritual{SingleEffectKind::sacred_ritual}, dark_ritual{SingleEffectKind::dark_ritual},
    sacred_ritual_exp_base{SingleEffectKind::sacred_ritual_exp_base},
    resource_drop_amount{SingleEffectKind::resource_drop_amount},
    resource_drop_chance{SingleEffectKind::resource_drop_chance},
    research_drop_amount{SingleEffectKind::research_drop_amount},
    research_drop_chance{SingleEffectKind::research_drop_chance},
    offline_factor_m{SingleEffectKind::offline_factor_m},
    chest_drop_chance{SingleEffectKind::chest_drop_chance}, drop_chance{SingleEffectKind::drop_chance},
    seeds_drop_chance{SingleEffectKind::seeds_drop_chance},
    seeds_drop_amount{SingleEffectKind::seeds_drop_amount}, all_seeds_max{SingleEffectKind::all_seeds_max},
    luck{SingleEffectKind::luck}, autoSummon_amount{SingleEffectKind::autoSummon_amount},
    autoLevelUp_amount{SingleEffectKind::autoLevelUp_amount}, status{SingleEffectKind::status},
    inspiration{SingleEffectKind::inspiration}, instant_effect{SingleEffectKind::instant_effect},
    loop_effect{SingleEffectKind::loop_effect}, loop_speed{SingleEffectKind::loop_speed},
    dungeon_reward{SingleEffectKind::dungeon_reward}, dungeon_interval{SingleEffectKind::dungeon_interval},
    dungeon_floor_interval{SingleEffectKind::dungeon_floor_interval},
    equipment_gold{SingleEffectKind::equipment_gold},
    rare_enemy_spawn_chance{SingleEffectKind::rare_enemy_spawn_chance},
    gluttony_exp{SingleEffectKind::gluttony_exp}, greed_exp{SingleEffectKind::greed_exp},
    gluttony_power{SingleEffectKind::gluttony_power}, greed_power{SingleEffectKind::greed_power},
    quest_complete_effect{SingleEffectKind::quest_complete_effect},
    quest_refreshing_speed{SingleEffectKind::quest_refreshing_speed},
    reincarnation{SingleEffectKind::reincarnation}, gluttony_cap{SingleEffectKind::gluttony_cap},
    routine_effect_sacred_ritual{SingleEffectKind::routine_effect_sacred_ritual},
    routine_effect_energy{SingleEffectKind::routine_effect_energy},
    routine_effect_separate{SingleEffectKind::routine_effect_separate},
    routine_effect_will{SingleEffectKind::routine_effect_will}, habit_cap{SingleEffectKind::habit_cap},
    routine_effect_gluttony{SingleEffectKind::routine_effect_gluttony},
    routine_effect_greed{SingleEffectKind::routine_effect_greed},
    routine_effect_envy{SingleEffectKind::routine_effect_envy},
    formation_duration{SingleEffectKind::formation_duration},
    formation_cooldown{SingleEffectKind::formation_cooldown},
    initial_talent{SingleEffectKind::initial_talent}, offline_factor_a{SingleEffectKind::offline_factor_a},
    mix_score{SingleEffectKind::mix_score}, dust_get_amount{SingleEffectKind::dust_get_amount};
}  // namespace DomainSingleEffect
// clang-format on
