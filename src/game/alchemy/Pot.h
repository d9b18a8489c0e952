#pragma once

#include <vector>

#include "game/alchemy/AlchemyConfig.h"
#include "game/numbers/Cooldown.h"
#include "kinds/generated/Ids.h"

struct IngredientSave;
struct Main;

// The player marks resources, and each second their stock above a kept amount flows into the pot. The
// weighted amounts make the mix score, which decides the rank of the next orb. After a transmutation the pot
// is empty and cools for twenty hours; it fills again meanwhile.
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

  // What the player has set.
  bool GetAutoAdd(ResourceId resource) const;
  void SetAutoAdd(ResourceId resource, bool isOn);
  void SetAllAutoAdd(bool isOn);        // of the discovered ones
  bool CanSetQuantityNotToAdd() const;  // sold in the shop
  double GetQuantityNotToAdd(ResourceId resource) const;
  void SetQuantityNotToAdd(ResourceId resource, int quantity);  // a negative one is refused

  // What is in it.
  double GetIngredient(ResourceId resource) const;
  // Quantity times weight; above the minimum score each tenfold amount counts 8.73 times.
  double DecayedScore(const Ingredient& ingredient) const;
  double CreateMixScore() const;  // their sum, multiplied by the stat mix_score

  void ApplyAutoAdd();  // nothing during a transmutation
  void ForceAddAll();   // every ingredient's whole stock, marked or not
  void ResetIngredients();

  float RemainTime() const override;
  void SetRemainTime(float seconds) override;
  float MaxTime() const override { return AlchemyConfig::MaxRemainingTime; }

 private:
  class Overflow;

  IngredientSave& Saved(ResourceId resource) const;
  bool Takes(ResourceId resource) const;
  void AddAllBut(ResourceId resource, double keep);

  Main& _main;
  std::vector<Ingredient> _ingredients;
};
