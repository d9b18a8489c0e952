#pragma once

#include "kinds/EffectKind.h"

struct Main;

// Registers the terms of stats that depend only on the save documents, such as items bought in the shop.
// Features with rules of their own register their terms themselves.
void RegisterStatsFactors(Main& main);

// How much a source contributes to a stat, for the progress that the save records: the sum or the increase
// over 1 for allies, equipment and routines, the sum or the factor for rewards.
double ShareOf(const Main& main, StatsFactorId source, const EffectId& effect);
