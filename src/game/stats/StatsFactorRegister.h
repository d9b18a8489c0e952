#pragma once

#include "game/stats/EffectKind.h"

struct Main;

// What is bought, saved up and known by heart has its say in the hero's numbers too. These are the terms that
// the documents alone decide; a feature with rules of its own registers its terms itself.
void RegisterStatsFactors(Main& main);

// How much one source gives to a number, as the record of the best results keeps it: the sum or the increase
// over 1 for friends, equipment and routines, the sum or the factor for rewards.
double ShareOf(const Main& main, StatsFactorId source, const EffectId& effect);
