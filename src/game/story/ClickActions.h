#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "game/conditions/Condition.h"
#include "game/dealings/Dealing.h"
#include "kinds/generated/Ids.h"

struct ICalculateMethod;

// The actions of buttons that buy something. IsMet returns whether a click would have an effect.

// The level that a purchase depends on or raises.
struct ILevel {
  virtual ~ILevel() = default;
  virtual int64_t Level() const = 0;
  virtual void SetLevel(int64_t level) = 0;
};

// Pays a cost and gives an effect, both multiplied by factors, and may then call another function.
struct InstantButtonDealing : ICondition {
  using Factor = std::function<double(const Main&)>;

  InstantButtonDealing(DealingList cost, DealingList effect);
  void OnClick(Main& main);
  bool IsMet(const Main& main) const override;

  const DealingList Cost, Effect;
  Factor costFactor, effectFactor;  // 1 by default
  std::function<void(Main&)> other_click_event;
};

// Cost and effect depend on a level, which a click doesn't change.
struct DealingWithLevel_Click : ICondition {
  using Method = std::shared_ptr<const ICalculateMethod>;

  DealingWithLevel_Click(DealingList cost, DealingList effect, Method costMethod, Method effectMethod,
                         const ILevel& level);
  void OnClick(Main& main);
  bool IsMet(const Main& main) const override;

  const DealingList Cost, Effect;

 private:
  Method _costMethod, _effectMethod;
  const ILevel& _level;
};

// Buys as many levels at once as the player has chosen for the envy routines.
struct Upgrade_Click_Bulk : ICondition {
  Upgrade_Click_Bulk(ILevel& level, DealingList cost, std::shared_ptr<const ICalculateMethod> costMethod);
  void OnClick(Main& main);
  bool IsMet(const Main& main) const override;

  int64_t IncreaseLevel(const Main& main) const;
  double CostMethodFactor(const Main& main) const;  // the factor on the cost for all these levels
  std::string Detail(const Main& main) const;

  const DealingList Cost;

 private:
  ILevel& _level;
  std::shared_ptr<const ICalculateMethod> _costMethod;
};

// Spends the whole stock of a resource, rounded down, and passes the amount to `effect`.
struct CurrentResourceDealingAtOnce_Click : ICondition {
  using Use = std::function<void(Main&, int64_t amount)>;

  CurrentResourceDealingAtOnce_Click(::ResourceId resource, Use effect)
      : ResourceId(resource), _effect(std::move(effect)) {}
  void OnClick(Main& main);
  bool IsMet(const Main& main) const override;

  const ::ResourceId ResourceId;

 private:
  Use _effect;
};
