#pragma once

#include <string>
#include <vector>

#include "game/stats/EffectKind.h"

struct Main;
class Highlights;

// What there is to say of each changeable number: its name, how its changes are written, whether the player
// may know of it yet.

std::string LabelToString(const EffectKind& kind);  // "Gold limit"
int Digit(const EffectKind& kind);                  // decimals of its effects

// +3 for what is added, +25.0% for what multiplies, given as the increase over 1.
std::string ValueToStringFormat(const Main& main, const EffectId& effect, double value);
std::string LabelAndValueToString(const Main& main, const EffectId& effect, double value);

// Some kinds stand for several numbers at once: "status" is health, attack and defence. Their effects go to
// each of these; for any other kind it is the kind itself, for one that names no number nothing.
std::vector<EffectKind> Binding(const EffectKind& kind);

bool ToShowInList(const Main& main, const EffectKind& kind);    // among the hero's numbers
bool ToShowInClient(const Main& main, const EffectKind& kind);  // among the effects of its owner
void Highlight(Highlights& highlights, const EffectKind& kind, bool positive);
