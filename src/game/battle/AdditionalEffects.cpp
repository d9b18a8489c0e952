#include "game/battle/AdditionalEffects.h"

bool AdditionalEffects::Valid(AdditionalEffectId) const { return false; }
bool AdditionalEffects::WorksOf(AdditionalEffectId, const List&) const { return false; }
double AdditionalEffects::StatusFactor(StatusId, const List&) const { return 1; }
double AdditionalEffects::PowerFactor(const List&) const { return 1; }
double AdditionalEffects::GuardBreakFactor(const List&) const { return 1; }
double AdditionalEffects::FactorToResearchDropChance(const BattleUnit*) const { return 1; }
double AdditionalEffects::FactorToResourceDropChance(const BattleUnit*) const { return 1; }
void AdditionalEffects::Penetrate(BattleUnit&, BattleUnit&, double) const {}
void AdditionalEffects::Attack_AoE(BattleUnit&, BattleUnit&, double) const {}
void AdditionalEffects::Drain(BattleUnit&, double) const {}
void AdditionalEffects::AfterAttackAction(BattleUnit&) const {}
std::string AdditionalEffects::GetAllIcon(const List&) const { return {}; }
std::string AdditionalEffects::GetAllName(const List&, std::string_view) const { return {}; }
std::string AdditionalEffects::GetAllNameOrIcon(const List&, std::string_view) const { return {}; }
std::string AdditionalEffects::GetAllNameOrIcon(const ConditionalList<AdditionalEffectId>&,
                                                std::string_view) const {
  return {};
}
std::string AdditionalEffects::GetValidIcon(const List&) const { return {}; }
