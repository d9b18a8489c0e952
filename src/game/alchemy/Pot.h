#pragma once

#include <vector>

#include "game/alchemy/AlchemyConfig.h"
#include "game/numbers/Cooldown.h"
#include "game/save/Cells.h"
#include "kinds/generated/Ids.h"
#include "kinds/generated/ResourceKind.h"

struct IngredientSave;
struct Main;

// The pot. Each second it takes the stock of the resources that the player has selected, except for an amount
// to keep. The weighted amounts give the mix score, which decides the rank of the next orb. After a
// transmutation the pot is empty and has a cooldown of twenty hours, in which it fills again.
class Pot : public ICooldown {
 public:
  // A resource whose AlchemyWeight is 1 or more.
  struct Ingredient {
    ResourceId resource;
    double weight;
  };

  explicit Pot(Main& main);
  Pot(const Pot&) = delete;

  // In the order of the resource table, discovered or not.
  const std::vector<Ingredient>& Ingredients() const { return _ingredients; }
  bool IsDiscovered(ResourceId resource) const;

  // The player's settings.
  bool GetAutoAdd(ResourceId resource) const;
  void SetAutoAdd(ResourceId resource, bool isOn);
  void SetAllAutoAdd(bool isOn);        // of the discovered ones
  bool CanSetQuantityNotToAdd() const;  // sold in the shop
  double GetQuantityNotToAdd(ResourceId resource) const;
  void SetQuantityNotToAdd(ResourceId resource, int quantity);  // negative values are ignored

  // Whether it takes this resource each second, if there is more than the amount to keep.
  bool Takes(ResourceId resource) const;

  // The amount in the pot.
  double GetIngredient(ResourceId resource) const;
  // Quantity times weight; above the minimum score each tenfold amount counts 8.73 times.
  double DecayedScore(const Ingredient& ingredient) const;
  double CreateMixScore() const;  // their sum, multiplied by the stat mix_score

  void ApplyAutoAdd();  // no effect during a transmutation
  void ForceAddAll();   // the whole stock of all ingredients, selected or not
  void ResetIngredients();

  float MaxTime() const override { return AlchemyConfig::MaxRemainingTime; }

 private:
  class Overflow;

  IngredientSave& Saved(ResourceId resource) const;
  void AddAllBut(ResourceId resource, double keep);
  void TakeRests();
  double RoomForOverflow(ResourceId resource) const;
  void AddOverflow(ResourceId resource, double amount);
  double AtOnce(ResourceId resource) const;

  Main& _main;
  std::vector<Ingredient> _ingredients;
  // In an absence, since the stocks were last added: the time of work and of habits, and what has come from
  // above the limits.
  float _secondsOfWork = 0, _secondsOfHabits = 0;
  float _secondsOfRests = 0;  // since TakeRests
  PerKind<ResourceKind, double> _overflow;
  PerKind<ResourceKind, double> _eachSecond;   // what it took a second the last time
  PerKind<ResourceKind, double> _leftByMeals;  // the part of a unit that it took after them the last time
};
