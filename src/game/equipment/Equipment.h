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

// How good a piece can be made with crystals: 50, and 200 for who has learned to hammer past the end.
int64_t MaxBonusAdditionalLevel(const Main& main);

// A sword, a coat. Its recipe turns up in the story; once forged it is there in every life. It gets better by
// being worn in fights, by practice, and by crystals; those also wake up what else is in it.
class Equipment final : private IReleaseComplete, private ILevelEffectClient {
 public:
  Equipment(Main& main, const EquipmentMasterData& data);

  const EquipmentId kind;
  const EquipmentMasterData& data;

  bool IsShown() const { return IsReleased() && !IsCompleted(); }  // at the forge
  void ApplyRelease();

  // What it is made of is put in first.
  ForgeCost InitCosts;
  bool IsMade() const;
  void AddIngredients();
  bool CanMake() const;
  void Make();

  // By experience.
  int64_t PassiveSkillLevel() const;
  double CurrentExp() const;
  double RequiredExp() const;
  void AddExp(double exp);
  // Ten seconds have gone by, so many times: who practises puts in what he has and learns from it. Up to a
  // hundred levels come of it, and what is left of the experience waits.
  void PerformEquipAutomationSlot(double times);
  void GetOfflineBonus(float seconds);

  // By crystals.
  int64_t BonusLevel() const;
  int64_t WholeLevel() const { return BonusLevel() + PassiveSkillLevel(); }
  bool BonusLevelIsMaxed() const { return BonusLevel() >= MaxBonusAdditionalLevel(_main); }
  int64_t BonusLevelUpAmount() const;  // that one click buys
  const std::vector<BulkDealingPtr>& AdditionalLevelCosts() const;
  bool CanAdditionalLevelUp() const;
  void AdditionalLevelUp();
  std::string UnlockDetail() const;  // what they wake up, and when

  // Once everything in it is awake, what luck has put in can be drawn again.
  Lottery_Equipment Lottery;
  bool RelotteryIsActive() const;
  bool CanReLottery() const;
  void ReLottery();

  // What it does for who wears it, and for the hero.
  const ConditionalList<AdditionalEffectId>& AdditionalEffects() const { return _additionalEffects; }
  std::vector<AdditionalEffectId> WholeAdditionalEffect() const;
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
