#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/battle/BattleEffect.h"

template <class T>
class ConditionalList;

// Small gifts that a friend has from his skill and from what he wears: a blow that goes through, a share of
// the damage as life. Some only work in their formation. The same gift several times is worth more. Enemies
// have none.
class AdditionalEffects {
 public:
  using List = std::vector<AdditionalEffectId>;

  explicit AdditionalEffects(Main& main) : _main(main) {}

  bool Valid(AdditionalEffectId kind) const;  // here and now
  bool WorksOf(AdditionalEffectId kind, const List& list) const { return Count(kind, list) > 0; }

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
  int Count(AdditionalEffectId kind, const List& list) const;  // 0 while it doesn't work
  double PowerFactor(AdditionalEffectId kind) const;
  void Attach(BattleUnit& caster, AdditionalEffectId kind, std::initializer_list<StatusId> what,
              IBattleEffect::List list) const;

  Main& _main;
};
