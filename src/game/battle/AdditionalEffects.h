#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/Ids.h"

class BattleUnit;
template <class T>
class ConditionalList;
struct Main;

// Small gifts that a friend has from his skill and from what he wears: a blow that goes through, a share of
// the damage as life. Some only work in their formation. The same gift several times is worth more. Enemies
// have none.
class AdditionalEffects {
 public:
  using List = std::vector<AdditionalEffectId>;

  explicit AdditionalEffects(Main& main) : _main(main) {}

  bool Valid(AdditionalEffectId kind) const;  // here and now
  bool WorksOf(AdditionalEffectId kind, const List& list) const;

  // What a friend's numbers are multiplied by, in battle and out of it.
  double StatusFactor(StatusId status, const List& list) const;
  double PowerFactor(const List& list) const;       // of his attack
  double GuardBreakFactor(const List& list) const;  // of the defense it meets
  double FactorToResearchDropChance(const BattleUnit* unit) const;
  double FactorToResourceDropChance(const BattleUnit* unit) const;

  // In the course of an attack: the damage beyond what killed a foe, every hit, every cast.
  void Penetrate(BattleUnit& caster, BattleUnit& dead_target, double damage) const;
  void Attack_AoE(BattleUnit& caster, BattleUnit& target, double attack_value) const;
  void Drain(BattleUnit& caster, double damage) const;
  void AfterAttackAction(BattleUnit& caster) const;

  // For tooltips, by name or as icons; what isn't available yet has no name.
  std::string GetAllIcon(const List& list) const;
  std::string GetAllName(const List& list, std::string_view separator) const;
  std::string GetAllNameOrIcon(const List& list, std::string_view separator) const;
  std::string GetAllNameOrIcon(const ConditionalList<AdditionalEffectId>& list,
                               std::string_view separator) const;
  std::string GetValidIcon(const List& list) const;  // only those that work now

 private:
  Main& _main;
};
