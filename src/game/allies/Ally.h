#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/battle/BattleStats.h"
#include "game/battle/BattleUnit.h"

struct AllyMasterData;
struct Main;

// Somebody who can fight beside the hero: a companion from the story, or an enemy that has made friends.
class Ally : public IMagStats {
 public:
  Ally(Main& main, const AllyMasterData& data);
  Ally(const Ally&) = delete;

  const AllyId kind;
  const AllyMasterData& data;

  std::string Name() const;  // the hero's is what the player calls him
  bool Obtained() const;
  int64_t Level() const;
  int64_t MaxLevel() const;
  int Rank() const;
  double GetLuck() const;
  const std::vector<AttributeId>& attributes() const;

  // In the party, or away with a squad: then he can't be asked twice.
  bool CanUse() const;

  // In battle.
  double GetFactor(StatusId status) const override;
  const IBaseStats& BaseStats() const;
  double GetStats(StatusId status) const { return BaseStats().Get(status) * GetFactor(status); }
  AllyFighter Fighter();
  const SkillPtr& defaultSkill() const;

  // The skill he has been taught; `nothing` if none.
  SkillId PreferredSkill() const;
  void SetPreferredSkill(SkillId skill);
  const std::vector<AdditionalEffectId>& additionalEffects() const { return _additionalEffects; }
  void ApplyAdditionalEffects();

  // How much easier his kind is to find with every one of them that has been beaten.
  float DropChanceFactor() const;

 private:
  Main& _main;
  std::vector<AdditionalEffectId> _additionalEffects;
};
