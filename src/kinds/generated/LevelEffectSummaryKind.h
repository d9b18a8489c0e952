/*
 * Numbers sixteen summary categories from 0 to 15 and gives each an id constant, so the namespace
 * covers the whole enum. Zero is sacredRitual_routine, a real category, which leaves no value that
 * means none.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class LevelEffectSummaryKind : int {
    /* 0 */ sacredRitual_routine, energy_routine, familiar_routine, will_routine, class_routine, glulttony_routine, greed_routine, envy_routine, ally, equipment,
    /* 10 */ uniqueEquipment, formation, resource, alchemy, tarot, title,
};

namespace DomainLevelEffectSummary {
// A category added to the enum gets no constant by itself; it needs its own entry here too. The
// spelling glulttony_routine is the actual identifier, so changing it in one place only would stop
// the build.
inline constexpr LevelEffectSummaryId
    sacredRitual_routine{LevelEffectSummaryKind::sacredRitual_routine},
    energy_routine{LevelEffectSummaryKind::energy_routine},
    familiar_routine{LevelEffectSummaryKind::familiar_routine},
    will_routine{LevelEffectSummaryKind::will_routine}, class_routine{LevelEffectSummaryKind::class_routine},
    glulttony_routine{LevelEffectSummaryKind::glulttony_routine},
    greed_routine{LevelEffectSummaryKind::greed_routine}, envy_routine{LevelEffectSummaryKind::envy_routine},
    ally{LevelEffectSummaryKind::ally}, equipment{LevelEffectSummaryKind::equipment},
    uniqueEquipment{LevelEffectSummaryKind::uniqueEquipment}, formation{LevelEffectSummaryKind::formation},
    resource{LevelEffectSummaryKind::resource}, alchemy{LevelEffectSummaryKind::alchemy},
    tarot{LevelEffectSummaryKind::tarot}, title{LevelEffectSummaryKind::title};
}  // namespace DomainLevelEffectSummary
// clang-format on
