#include "game/alchemy/Pot.h"

#include <cmath>
#include <limits>
#include <memory>

#include "engine/FrameLoop.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/pages/ReadElement.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/stats/Stats.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SingleEffectKind.h"

// Adds the amount above a resource's limit to the pot while the player is away. In play the pot takes the
// stock every second, so that it rarely reaches its limit; the longer steps of an absence would lose a part.
class Pot::Overflow : public IResourceTruncated {
 public:
  Overflow(Pot& pot, const Resource& resource) : _pot(pot), _resource(resource) {}

  void TruncatedAction(double amount) override {
    if (!_pot._main.executedOfflineBonus) AddWhileAway(amount);
  }
  // Work stops at the limit all the same, and goes on when the pot has taken the stock.
  bool IsCompleted() const override { return true; }
  double HowManyUntilItGetsFull(double) const override { return 0; }

 private:
  [[gnu::noinline]] void AddWhileAway(double amount) {
    if (IsOpen()) _pot.Saved(_resource.kind).AddedQuantity += amount;
  }
  bool IsOpen() const {
    return !_pot._main.executedOfflineBonus && _pot.Takes(_resource.kind) &&
           _pot.GetQuantityNotToAdd(_resource.kind) < _resource.Max();
  }

  Pot& _pot;
  const Resource& _resource;
};

Pot::Pot(Main& main) : _main(main) {
  if (const MasterData* content = main.process.masterData.get()) {
    for (const ResourceMasterData& row : content->resources) {
      if (!(row.AlchemyWeight >= 1)) continue;
      _ingredients.push_back({row.ResourceId, row.AlchemyWeight});
      Resource& resource = (*main.resources)[row.ResourceId];
      resource.OfferOverflow(std::make_unique<Overflow>(*this, resource));
    }
  }

  main.timing.Called1psList.Add("the pot's ingredients", [this] {
    if (_main.executedOfflineBonus) ApplyAutoAdd();
  });
  // In an absence it comes after the work and the habits: it would leave them nothing.
  main.whileAway.routines.Add(TimePlace::alchemyPot, [this](float seconds) {
    if ((_secondsSinceAutoAdd += seconds) < 1) return;
    _secondsSinceAutoAdd = 0;
    ApplyAutoAdd();
  });
  main.whileAway.atOnce.Add(TimePlace::ingredients, [this](float) { ApplyAutoAdd(); });

  ReadElement& dot = main.readContainer->At(ReadKind::alchemy);
  dot.ToDismissNotRead = [&main] { return !main.SR.released_element[ElementKind::alchemy]; };
  main.timing.Called50psList.Add("the pot's cooldown", [this, &dot] {
    ElapseTime(PhysicsStep);
    if (Available()) dot.Unread();
  });
  main.whileAway.atOnce.Add(TimePlace::alchemyPot, [this](float seconds) { ElapseTime(seconds); });
}

IngredientSave& Pot::Saved(ResourceId resource) const {
  return _main.S.alchemySave.pot.ingredients[resource];
}

bool Pot::IsDiscovered(ResourceId resource) const { return _main.S.discover_resource[resource]; }

bool Pot::GetAutoAdd(ResourceId resource) const { return Saved(resource).IsAuto; }
void Pot::SetAutoAdd(ResourceId resource, bool isOn) { Saved(resource).IsAuto = isOn; }

void Pot::SetAllAutoAdd(bool isOn) {
  for (const Ingredient& each : _ingredients) {
    if (IsDiscovered(each.resource)) SetAutoAdd(each.resource, isOn);
  }
}

bool Pot::CanSetQuantityNotToAdd() const {
  return _main.S.purchasedNum_RubyItem[RubyItemKind::alchemyImprovedAddAllIngredients] > 0;
}

double Pot::GetQuantityNotToAdd(ResourceId resource) const { return Saved(resource).QuantityNotToAdd; }

void Pot::SetQuantityNotToAdd(ResourceId resource, int quantity) {
  if (quantity >= 0) Saved(resource).QuantityNotToAdd = quantity;
}

double Pot::GetIngredient(ResourceId resource) const { return Saved(resource).AddedQuantity; }

double Pot::DecayedScore(const Ingredient& ingredient) const {
  using AlchemyConfig::MinimumMixScore;
  const double score = GetIngredient(ingredient.resource) * ingredient.weight;
  return score > MinimumMixScore ? score * std::pow(0.873, std::log10(score / MinimumMixScore)) : score;
}

double Pot::CreateMixScore() const {
  double sum = 0;
  for (const Ingredient& each : _ingredients) sum += DecayedScore(each);
  return sum * _main.stats->MulValue(SingleEffectKind::mix_score);
}

void Pot::AddAllBut(ResourceId resource, double keep) {
  Resource& stock = (*_main.resources)[resource];
  const double quantity = stock.Available() - keep;
  if (!(quantity > 0)) return;
  Saved(resource).AddedQuantity += quantity;
  stock.SubValue(quantity);
}

bool Pot::Takes(ResourceId resource) const {
  return GetAutoAdd(resource) && !_main.S.alchemySave.plate.underTransmutation;
}

void Pot::ApplyAutoAdd() {
  for (const Ingredient& each : _ingredients) {
    if (Takes(each.resource)) AddAllBut(each.resource, GetQuantityNotToAdd(each.resource));
  }
}

void Pot::ForceAddAll() {
  for (const Ingredient& each : _ingredients) AddAllBut(each.resource, 0);
}

void Pot::ResetIngredients() {
  for (IngredientSave& each : _main.S.alchemySave.pot.ingredients) each.AddedQuantity = 0;
}

float Pot::RemainTime() const { return _main.S.alchemySave.pot.remainingTime; }
void Pot::SetRemainTime(float seconds) { _main.S.alchemySave.pot.remainingTime = seconds; }
