#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "game/battle/BattleStats.h"
#include "game/battle/skills/Skill.h"
#include "game/dealings/BulkDealing.h"
#include "game/stats/LevelEffect.h"

struct AllyFighter;
struct AllyMasterData;
class PreferredSkill;

// The four things that can be bought for an ally.
enum class AllyCostKind { nothing, summon, physical, magical, special };

// Who can fight in the party: the hero, companions from the story, and enemies that can be summoned. Levels
// last through all lives.
class Ally final : public IMagStats, private ILevelEffectClient {
 public:
  Ally(Main& main, const AllyMasterData& data);
  ~Ally() override;
  Ally(const Ally&) = delete;

  const AllyId kind;
  const AllyMasterData& data;
  const SkillPtr defaultSkill;

  std::string Name() const;  // the hero's is chosen by the player
  bool Obtained() const;
  int64_t Level() const;
  int64_t MaxLevel() const;
  int64_t LuckLevel() const;
  int Rank() const;  // in stars; one more at the highest luck level
  double GetLuck() const { return GetLuck(LuckLevel()); }
  double GetLuck(int64_t luckLevel) const;
  const std::vector<AttributeId>& attributes() const;

  // In the party, in a squad or free.
  std::string ConditionDetail() const;

  // Each summons raises the level, and at its maximum the luck level. The physical, magical and special
  // levels are bought one by one, and none of them can exceed the level.
  int64_t LevelOf(AllyCostKind training) const;
  const std::vector<BulkDealingPtr>& CostOf(AllyCostKind cost) const;
  int64_t GetCanPurchase(AllyCostKind cost) const;  // steps that a click buys now,
  int64_t GetCanPurchase(AllyCostKind cost, int64_t most) const;
  bool CanPurchase(AllyCostKind cost) const { return GetCanPurchase(cost) > 0; }
  int64_t RoomFor(AllyCostKind cost) const;     // steps up to the highest level, whatever they cost
  std::string WhyNot(AllyCostKind cost) const;  // only while it can't
  void Purchase(AllyCostKind cost) { Purchase(cost, GetCanPurchase(cost)); }
  bool Purchase(AllyCostKind cost, int64_t most);  // false if it could buy nothing
  int64_t ExecuteSummon(int64_t summonNum);        // free of charge; gives the number that had an effect
  bool IsMaxed() const;                            // nothing is left to buy

  // His row on the level-up page, which appears with the first research of his kind.
  bool HasLevelUp() const;     // it can be summoned and levelled up
  bool ToShowLevelUp() const;  // the same, unless it is maxed and an option hides those
  void ApplyRelease();

  // His row in the party page's list of allies. The player can hide rows; `toShowHidden` shows these too. The
  // keywords and texts are what the list's filters search.
  bool ToShowCandidate(bool toShowHidden) const;
  void SetCandidateHidden(bool isHidden);
  std::vector<std::string> Keywords() const;
  std::vector<std::string> SearchTexts() const;

  // Battle stats: the base stats times a factor, which grows with the physical or magical level.
  double GetFactor(StatusId status) const override;
  double GetFactor(StatusId status, int64_t level) const;
  const IBaseStats& BaseStats() const;
  double GetStats(StatusId status) const { return BaseStats().Get(status) * GetFactor(status); }
  AllyFighter Fighter();           // for a new battle; valid until the next call
  double GetStatsInQuest() const;  // his part of a squad's power

  // The assigned skill; `nothing` if none. The ally needs all elements of a skill and at least its stars,
  // unless he can learn every skill.
  SkillId PreferredSkill() const;
  void SetPreferredSkill(SkillId skill);
  bool CanLearn(const ::PreferredSkill& skill) const;

  // Of his assigned skill and his equipment.
  const std::vector<AdditionalEffectId>& additionalEffects() const { return _additionalEffects; }
  void ApplyAdditionalEffects();

  // Passive effects for the hero: in full while the ally is in the party; some give a share otherwise.
  std::span<const LevelEffect> passiveSkill() const { return _passiveSkill; }
  std::string GetUnlessJoiningSentence() const;
  void Highlight(Highlights& highlights) const;

 private:
  void AddEffectsToContainer(LevelEffectSummary& summary) override;
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override;
  void ResetEffects() override;
  void CalculateEffects() override;

  Main& _main;
  std::vector<LevelEffect> _passiveSkill;
  LevelEffect _luckEffect;
  std::vector<AdditionalEffectId> _additionalEffects;
  std::unique_ptr<ISkillCombination> _skillCombination;
};
