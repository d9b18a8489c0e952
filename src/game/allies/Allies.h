#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/allies/Ally.h"
#include "game/allies/AllyAutomation.h"
#include "game/allies/AverageStatus.h"
#include "game/battle/HeroStatus.h"
#include "kinds/ContainerId.h"

// What a friend wears concerns him too. Whoever keeps it tells here.
struct IGear {
  virtual ~IGear() = default;
  virtual void AddAdditionalEffects(AllyId wearer, std::vector<AdditionalEffectId>& list) const = 0;
  virtual std::string PassiveSkillDetail(AllyId wearer) const = 0;
  virtual void Highlight(AllyId wearer, Highlights& highlights) const = 0;
};

// Everybody who could ever fight beside the hero.
class Allies {
 public:
  explicit Allies(Main& main);
  ~Allies();

  Ally* operator[](AllyId kind) const { return _container[kind]; }  // null: not in the content
  std::deque<Ally>& List() { return _allies; }                      // in the order of the table

  // What friends are compared with in battle.
  const HeroStatus heroStatus;
  AverageStatus averageStatus;

  AllyAutomation autoSummon, autoLevelUp;

  // What they have learned and wear counts from now on; each second, and after a change of the party.
  void ApplyAdditionalEffects();

  // Later features add what they know of a friend: his gear, in the order in which it is told of ...
  std::vector<const IGear*> gear;
  // ... and the name of the squad that he is away with.
  std::function<std::optional<std::string>(AllyId)> squadOf;
  std::optional<std::string> SquadOf(AllyId ally) const { return squadOf ? squadOf(ally) : std::nullopt; }

  // For the page where they are summoned and trained: what came of the last click, and what the next press of
  // the key would do.
  std::string summonResult;
  AllyCostKind currentCostKind = AllyCostKind::summon;

 private:
  friend class Ally;
  void ClearFirstSummon();  // everybody remembers his first slime

  Main& _main;
  std::deque<Ally> _allies;
  ContainerId<Ally, AllyId> _container;
};
