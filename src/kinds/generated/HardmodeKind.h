#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class HardmodeKind : int {
    /* 0 */ nothing, habit1A, habit1B, habit1C, habit1D, habit1E, statsA, statsB, statsC, statsD,
    /* 10 */ statsE, noGluttonyA, noGluttonyB, noGluttonyC, noGluttonyD, noGluttonyE, noGreedA, noGreedB, noGreedC, noGreedD,
    /* 20 */ noGreedE, noEnvyA, noEnvyB, noEnvyC, noEnvyD, noEnvyE, slowSpeedA, slowSpeedB, slowSpeedC, slowSpeedD,
    /* 30 */ slowSpeedE, noAdditionalEffectA, noAdditionalEffectB, noAdditionalEffectC, noAdditionalEffectD, noAdditionalEffectE, noDarkRitualA, noDarkRitualB, noDarkRitualC, noDarkRitualD,
    /* 40 */ noDarkRitualE, basicA, basicB, basicC, basicD, basicE, habit1F, statsF, noGluttonyF, noGreedF,
    /* 50 */ noEnvyF, slowSpeedF, noAdditionalEffectF, noDarkRitualF, basicF, noAlchemyA, noAlchemyB, noAlchemyC, noAlchemyD, noAlchemyE,
    /* 60 */ noAlchemyF, placeholder61, placeholder62, placeholder63, placeholder64, placeholder65, placeholder66, placeholder67, placeholder68, placeholder69,
    /* 70 */ placeholder70, placeholder71, placeholder72, placeholder73, placeholder74, placeholder75, placeholder76, placeholder77, placeholder78, placeholder79,
    /* 80 */ placeholder80,
};
// clang-format on
