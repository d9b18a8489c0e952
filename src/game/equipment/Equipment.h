#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/conditions/ConditionalList.h"
#include "game/conditions/ReleaseComplete.h"
#include "game/dealings/BulkDealing.h"
#include "game/equipment/ForgeCost.h"
#include "game/equipment/Lottery_Equipment.h"
#include "game/stats/LevelEffect.h"

// The highest bonus level: 50, and 200 once a story step has raised it.
int64_t MaxBonusAdditionalLevel(const Main& main);

// A piece of normal equipment. The story unlocks its recipe; once forged it is there in every life.
// Experience from fights and from auto-training raises its level; crystals raise its bonus level, which also
// unlocks further effects.
class Equipment final : public IReleaseComplete, private ILevelEffectClient {
 public:
  Equipment(Main& main, const EquipmentMasterData& data);

  const EquipmentId kind;
  const EquipmentMasterData& data;

  bool IsShown() const { return IsReleased() && !IsCompleted(); }  // at the forge

  // Forging: the costs are deposited first.
  ForgeCost InitCosts;
  bool IsMade() const;
  void AddIngredients();
  bool CanMake() const;
  void Make();

  // Experience.
  int64_t PassiveSkillLevel() const;
  double CurrentExp() const;
  double RequiredExp() const;
  void AddExp(double exp);
  // What happens every ten seconds, `times` over: auto-training deposits costs and adds experience, and
  // experience becomes at most a hundred levels. The rest waits.
  void PerformEquipAutomationSlot(double times);
  void GetOfflineBonus(float seconds);

  // Bonus levels, for crystals.
  int64_t BonusLevel() const;
  int64_t WholeLevel() const { return BonusLevel() + PassiveSkillLevel(); }
  bool BonusLevelIsMaxed() const { return BonusLevel() >= MaxBonusAdditionalLevel(_main); }
  int64_t BonusLevelUpAmount() const;  // that one click buys
  const std::vector<BulkDealingPtr>& AdditionalLevelCosts() const;
  bool CanAdditionalLevelUp() const;
  void AdditionalLevelUp();
  std::string UnlockDetail() const;  // what they unlock, a line each

  // The random additional effects can be rerolled once everything is unlocked.
  Lottery_Equipment Lottery;
  bool RelotteryIsActive() const;
  bool CanReLottery() const;
  void ReLottery();

  // Effects: the additional ones for who wears it, the passive ones for the hero.
  const ConditionalList<AdditionalEffectId>& AdditionalEffects() const { return _additionalEffects; }
  std::vector<AdditionalEffectId> WholeAdditionalEffect() const;
  void AddAdditionalEffects(std::vector<AdditionalEffectId>& list) const;
  const ConditionalList<LevelEffect>& PassiveSkill() const { return _passiveSkill; }
  double PassiveSkillMultiplier() const;
  std::string PassiveSkillDetail() const;
  std::vector<std::string> Keywords() const;  // of what it does for the hero
  void Highlight(Highlights& highlights) const;

 private:
  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(_passiveSkill, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override {
    UnbindEffect(_passiveSkill, summary);
  }
  void ResetEffects() override { Reset(_passiveSkill); }
  void CalculateEffects() override;

  bool Requires() const override;
  void ReleasedAction() override;
  bool CompleteCondition() const override;
  void CompletedAction() override;

  Main& _main;
  ConditionalList<LevelEffect> _passiveSkill;
  ConditionalList<AdditionalEffectId> _additionalEffects;
};
