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

// The four things that one can do for a friend.
enum class AllyCostKind { nothing, summon, physical, magical, special };

// Somebody who can fight beside the hero: a companion from the story, or an enemy that has made friends. The
// hero himself is the first of them. What they have learned stays through all lives.
class Ally final : public IMagStats, private ILevelEffectClient {
 public:
  Ally(Main& main, const AllyMasterData& data);
  ~Ally() override;
  Ally(const Ally&) = delete;

  const AllyId kind;
  const AllyMasterData& data;
  const SkillPtr defaultSkill;  // what he can do by nature

  std::string Name() const;  // the hero's is what the player calls him
  bool Obtained() const;
  int64_t Level() const;
  int64_t MaxLevel() const;
  int64_t LuckLevel() const;
  int Rank() const;  // one star more for who can't get luckier
  double GetLuck() const { return GetLuck(LuckLevel()); }
  double GetLuck(int64_t luckLevel) const;
  const std::vector<AttributeId>& attributes() const;

  // He is free: neither in the party, nor away with a squad. And what he does, in words.
  bool CanUse() const;
  std::string ConditionDetail() const;

  // Whoever is summoned again gains a level; when there are none left, he gets luckier. Then there is what he
  // trains: his body, his mind, his special gift. None of the three gets ahead of his level.
  int64_t LevelOf(AllyCostKind training) const;
  const std::vector<BulkDealingPtr>& CostOf(AllyCostKind cost) const;
  int64_t GetCanPurchase(AllyCostKind cost) const;  // steps that a click buys now,
  int64_t GetCanPurchase(AllyCostKind cost, int64_t most) const;
  bool CanPurchase(AllyCostKind cost) const { return GetCanPurchase(cost) > 0; }
  void Purchase(AllyCostKind cost) { Purchase(cost, GetCanPurchase(cost)); }
  void Purchase(AllyCostKind cost, int64_t most);
  int64_t ExecuteSummon(int64_t summonNum);  // for nothing; how many of them had an effect
  bool IsMaxed() const;                      // there is nothing left to do for him

  // His row among those who can be summoned and trained. It is there once something is known of his kind.
  bool ToShowLevelUp() const;
  void ApplyRelease();

  // His row among those who could come along. The player can take some out of the list, to keep it short;
  // with `toShowHidden` he sees them all. The list is narrowed by one word of the keywords, or by a few
  // letters.
  bool ToShowCandidate(bool toShowHidden) const;
  void SetCandidateHidden(bool isHidden);
  std::vector<std::string> Keywords() const;
  std::vector<std::string> SearchTexts() const;

  // In battle. With a level: as if he had trained so far.
  double GetFactor(StatusId status) const override;
  double GetFactor(StatusId status, int64_t level) const;
  const IBaseStats& BaseStats() const;
  double GetStats(StatusId status) const { return BaseStats().Get(status) * GetFactor(status); }
  AllyFighter Fighter();           // for a new battle; good until the next one
  double GetStatsInQuest() const;  // what he is worth to a squad

  // The skill he has been taught; `nothing` if none. It takes all the elements of a skill, and as many stars,
  // to learn it; some can learn anything.
  SkillId PreferredSkill() const;
  void SetPreferredSkill(SkillId skill);
  bool CanLearn(const ::PreferredSkill& skill) const;

  // Small gifts, from his skill and from what he wears.
  const std::vector<AdditionalEffectId>& additionalEffects() const { return _additionalEffects; }
  void ApplyAdditionalEffects();

  // What the hero gains from him: all of it while he is in the party, a share of it from some who stay at
  // home.
  std::span<const LevelEffect> passiveSkill() const { return _passiveSkill; }
  std::string GetUnlessJoiningSentence() const;
  void Highlight(Highlights& highlights) const;

  // How much easier his kind is to find with every one of them that has been beaten.
  float DropChanceFactor() const;

 private:
  int64_t RoomFor(AllyCostKind cost) const;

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
