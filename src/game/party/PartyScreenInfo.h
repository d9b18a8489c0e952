#pragma once

#include <string>
#include <vector>

struct Main;

// The party's page shows its members from four sides: their numbers, their skills, what they wear, and what
// they wear beneath it.
enum class PartyScreenInfo { normal, skill, equipment, uniqueEquipment };

// Those that there are in this life, in this order.
std::vector<PartyScreenInfo> AvailableModes(const Main& main);
PartyScreenInfo NextMode(const Main& main, PartyScreenInfo current);
std::string GetName(PartyScreenInfo mode);

// What all friends, or all that they wear, do for the hero.
std::string EffectSummary(const Main& main, PartyScreenInfo mode);
