/*
 * Numbers the sources under which effects are summed up, from 0 to 10. Unlike most kinds here, it
 * has no empty value: 0 is saved, so a default id already means a real source.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class EffectDealingSummaryKind : int {
    /* 0 */ saved, instantAction, sinUpgrade, upgradeAction, dungeonFirstClear, varnel, hardmode, achievement, rubyItem, reserved9,
    /* 10 */ patronBonus,
};

namespace DomainEffectDealingSummary {
// reserved9 has no constant, but its place in the enum keeps patronBonus at 10. Without it,
// patronBonus would become 9.
inline constexpr EffectDealingSummaryId
    saved{EffectDealingSummaryKind::saved}, instantAction{EffectDealingSummaryKind::instantAction},
    sinUpgrade{EffectDealingSummaryKind::sinUpgrade}, upgradeAction{EffectDealingSummaryKind::upgradeAction},
    dungeonFirstClear{EffectDealingSummaryKind::dungeonFirstClear}, varnel{EffectDealingSummaryKind::varnel},
    hardmode{EffectDealingSummaryKind::hardmode}, achievement{EffectDealingSummaryKind::achievement},
    rubyItem{EffectDealingSummaryKind::rubyItem}, patronBonus{EffectDealingSummaryKind::patronBonus};
}  // namespace DomainEffectDealingSummary
// clang-format on
