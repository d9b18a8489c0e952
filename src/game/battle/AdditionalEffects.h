#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/battle/BattleEffect.h"

template <class T>
class ConditionalList;

// Additional effects: passive traits of allies, from their skill and gear. Some work only in their formation.
// Most grow with the number of times they are in the list. Enemies have none.
class AdditionalEffects {
 public:
  using List = std::vector<AdditionalEffectId>;

  explicit AdditionalEffects(Main& main) : _main(main) {}

  bool Valid(AdditionalEffectId kind) const;  // in the current formation and hard mode
  bool WorksOf(AdditionalEffectId kind, const List& list) const { return Count(kind, list) > 0; }

  // Factor on an ally's stat, in and out of battle.
  double StatusFactor(StatusId status, const List& list) const;
  double PowerFactor(const List& list) const;       // on the attack power
  double GuardBreakFactor(const List& list) const;  // on the target's defense
  double FactorToResearchDropChance(const BattleUnit* unit) const;
  double FactorToResourceDropChance(const BattleUnit* unit) const;

  // Called by attacks: with the damage beyond a kill, for each hit (AoE and drain), and after each cast.
  void Penetrate(BattleUnit& caster, BattleUnit& dead_target, double damage) const;
  void Attack_AoE(BattleUnit& caster, BattleUnit& target, double attack_value) const;
  void Drain(BattleUnit& caster, double damage) const;
  void AfterAttackAction(BattleUnit& caster) const;

  // Texts for tooltips, by name or as icons. Entries that aren't unlocked yet show as "nothing".
  std::string GetAllIcon(const List& list) const;
  std::string GetAllName(const List& list) const;
  std::string NamesOrIcons(const List& list) const;
  // The same, and the hard mode that forbids them.
  std::string GetAllNameOrIcon(const List& list) const;
  std::string GetAllNameOrIcon(const ConditionalList<AdditionalEffectId>& list) const;
  std::string GetValidIcon(const List& list) const;  // only the valid ones

 private:
  int Count(AdditionalEffectId kind, const List& list) const;  // 0 while it isn't valid
  double PowerFactor(AdditionalEffectId kind) const;
  void Attach(BattleUnit& caster, AdditionalEffectId kind, std::initializer_list<StatusId> what,
              IBattleEffect::List list) const;

  Main& _main;
};
