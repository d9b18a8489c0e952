#pragma once

#include <string>
#include <vector>

#include "kinds/EffectKind.h"

struct Main;
class Highlights;

// How stats are described to the player: their names, how effects on them are written, and whether they are
// shown yet.

std::string LabelToString(const EffectKind& kind);  // "Gold limit"
int Digit(const EffectKind& kind);                  // decimals of its effects

// +3 for additive effects, +25.0% for multiplicative ones, where `value` is the increase over 1.
std::string ValueToStringFormat(const Main& main, const EffectId& effect, double value);
std::string LabelAndValueToString(const Main& main, const EffectId& effect, double value);

// The stats that an effect of this kind changes. Some kinds stand for several stats: "status" for HP, attack
// and defence. Other kinds stand for themselves; the result is empty for a kind that is no stat.
std::vector<EffectKind> Binding(const EffectKind& kind);

bool ToShowInList(const Main& main, const EffectKind& kind);    // in the list of all stats
bool ToShowInClient(const Main& main, const EffectKind& kind);  // in the description of what has the effect
void Highlight(Highlights& highlights, const EffectKind& kind, bool positive);
