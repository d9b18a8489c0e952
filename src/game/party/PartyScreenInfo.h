#pragma once

#include <string>
#include <vector>

struct Main;

// The modes of the party page: stats, skills, equipment, unique equipment.
enum class PartyScreenInfo { normal, skill, equipment, uniqueEquipment };

// The modes released in this life, in this order.
std::vector<PartyScreenInfo> AvailableModes(const Main& main);
PartyScreenInfo NextMode(const Main& main, PartyScreenInfo current);
std::string GetName(PartyScreenInfo mode);

// The summed effects of all allies or their gear.
std::string EffectSummary(const Main& main, PartyScreenInfo mode);
