#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "game/allies/Ally.h"
#include "game/allies/AllyAutomation.h"
#include "game/allies/AverageStatus.h"
#include "game/battle/HeroStatus.h"
#include "kinds/ContainerId.h"

// An ally's equipment. Normal and unique equipment implement it.
struct IGear {
  virtual ~IGear() = default;
  virtual void AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const = 0;
  virtual std::string PassiveSkillDetail(AllyId wearer) const = 0;
  virtual void Highlight(AllyId wearer, Highlights& highlights) const = 0;
};

// All allies.
class Allies {
 public:
  explicit Allies(Main& main);
  ~Allies();

  Ally* operator[](AllyId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Ally>& List() { return _allies; }                      // in the order of the table

  // The base stats of allies: the hero's, or the party's average.
  const HeroStatus heroStatus;
  AverageStatus averageStatus;

  AllyAutomation autoSummon, autoLevelUp;

  // Updates the effects of assigned skills and equipment: each second, and after a change of the party.
  void ApplyAdditionalEffects();

  // Set by later features: normal and unique equipment, in the order of their texts.
  std::vector<const IGear*> gear;

  // For the level-up page: the result of the last summons, and what the pointer was last on.
  std::string summonResult;
  AllyCostKind currentCostKind = AllyCostKind::summon;

 private:
  friend class Ally;
  void ClearFirstSummon();  // the achievement for the first slime

  Main& _main;
  std::deque<Ally> _allies;
  ContainerId<Ally, AllyId> _container;
  std::vector<Ally*> _unknown;  // those that aren't shown on the level-up page yet
};
