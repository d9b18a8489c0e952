/*
 * Moves resources from the stock into the pot and turns them into a mix score. In play
 * ApplyAutoAdd empties the stock into the pot once a second. During an absence time passes in
 * longer steps, so the code counts the seconds of work and habits and also lets in, within a
 * limit, what the store could not have held. _overflow records these extra amounts until the next
 * ApplyAutoAdd, which works out the intake per second from them and then clears it.
 */
#include "game/alchemy/Pot.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <memory>

#include "game/clock/GameParameters.h"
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
// stock every second, and work and habits fill it again; the longer steps of an absence would lose that.
class Pot::Overflow : public IResourceTruncated {
 public:
  Overflow(Pot& pot, ResourceId resource) : _pot(pot), _resource(resource) {}

  void TruncatedAction(double amount) override {
    if (!_pot._main.PlayerIsHere()) _pot.AddOverflow(_resource, amount);
  }
  bool IsCompleted() const override { return !(Room() > 0); }
  double AtOnce() const override { return _pot.AtOnce(_resource); }
  double HowManyUntilItGetsFull(double value) const override {
    const double room = Room();
    if (!(room > 0)) return 0;
    const Resource& resource = (*_pot._main.resources)[_resource];
    // The free space in the store counts as well as the room in the pot. With 40 of 100 in stock,
    // room for 50 and 10 at a time, it takes 11 times.
    return (std::max(resource.Max() - resource.GetValue(), 0.0) + room) / value;
  }

 private:
  double Room() const { return _pot._main.PlayerIsHere() ? 0 : _pot.RoomForOverflow(_resource); }

  Pot& _pot;
  const ResourceId _resource;
};

Pot::Pot(Main& main) : ICooldown(main.S.alchemySave.pot.remainingTime), _main(main) {
  if (const MasterData* content = main.process.masterData.get()) {
    for (const ResourceMasterData& row : content->resources) {
      // Only resources with a weight of at least 1 become ingredients. The list must be complete
      // before the game parameters are added below, because their length is taken from it.
      if (!(row.AlchemyWeight >= 1)) continue;
      _ingredients.push_back({row.ResourceId, row.AlchemyWeight});
      (*main.resources)[row.ResourceId].OfferOverflow(std::make_unique<Overflow>(*this, row.ResourceId));
    }
  }

  main.timing.Called1psList.Add("the pot's ingredients", WhenAway::GoesOn, [this] { ApplyAutoAdd(); });
  main.whileAway.activities.Add(TimePlace::work, [this](float seconds) {
    // Work counts towards both sums, since they are used up at different moments: ApplyAutoAdd
    // keeps the fraction of a second, and TakeRests clears its own sum.
    _secondsOfWork += seconds;
    _secondsOfRests += seconds;
  });
  main.whileAway.routines.Add(TimePlace::ingredients, [this](float seconds) { _secondsOfHabits += seconds; });

  main.whileAway.routines.Add(TimePlace::alchemyPot, [this](float) { TakeRests(); });

  // What has overflowed is repeated with the work that has made it.
  main.gameParameters->Add(
      {.length = static_cast<int>(_ingredients.size()),
       .appendTo =
           [this](GameParameters::Row& row) {
             for (const Ingredient& each : _ingredients) row.push_back(_overflow[each.resource]);
           },
       .get = [this](int index) { return _overflow[_ingredients[static_cast<size_t>(index)].resource]; },
       .add = [this](int index,
                     double diff) { AddOverflow(_ingredients[static_cast<size_t>(index)].resource, diff); },
       .upperLimit =
           [this](int index) {
             const ResourceId resource = _ingredients[static_cast<size_t>(index)].resource;
             return _overflow[resource] + RoomForOverflow(resource);
           },
       .isWhole = false});

  ReadElement& dot = main.readContainer->At(ReadKind::alchemy);
  dot.ToDismissNotRead = [&main] { return !main.SR.released_element[ElementKind::alchemy]; };
  // Near 72,000 a float is too coarse to subtract physics steps.
  main.timing.Called1psList.Add("the pot's cooldown", WhenAway::GoesOn, [this, &dot](float seconds) {
    ElapseTime(seconds);
    if (Available()) dot.Unread();
  });
}

IngredientSave& Pot::Saved(ResourceId resource) const {
  return _main.S.alchemySave.pot.ingredients[resource];
}

bool Pot::IsDiscovered(ResourceId resource) const { return _main.S.discover_resource[resource]; }

bool Pot::GetAutoAdd(ResourceId resource) const { return Saved(resource).IsAuto; }
void Pot::SetAutoAdd(ResourceId resource, bool isOn) { Saved(resource).IsAuto = isOn; }

void Pot::SetAllAutoAdd(bool isOn) {
  for (const Ingredient& each : _ingredients) {
    // Resources not yet discovered keep their setting.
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
  // Each factor of ten above the minimum multiplies the score by 0.873. At 100 times the minimum
  // that is 0.873 twice, so about 76 times the minimum remains. The decay applies to each
  // ingredient alone, so a mix of several loses less than the same score from one. At the minimum
  // the factor is 1, so there is no jump.
  return score > MinimumMixScore ? score * std::pow(0.873, std::log10(score / MinimumMixScore)) : score;
}

double Pot::CreateMixScore() const {
  double sum = 0;
  for (const Ingredient& each : _ingredients) sum += DecayedScore(each);
  return sum * _main.stats->MulValue(SingleEffectKind::mix_score);
}

void Pot::AddAllBut(ResourceId resource, double keep) {
  Resource& stock = (*_main.resources)[resource];
  const double surplus = stock.Available() - stock.GetValue();
  // With 100 in stock, a surplus of 30, room for 20 and 50 to keep, the pot takes 100 + 20 - 50 =
  // 70. In play the room is 0, so no surplus is added.
  const double quantity = stock.GetValue() + std::min(surplus, RoomForOverflow(resource)) - keep;
  if (!(quantity > 0)) return;
  Saved(resource).AddedQuantity += quantity;
  stock.SubValue(quantity);
}

bool Pot::Takes(ResourceId resource) const {
  return GetAutoAdd(resource) && !_main.S.alchemySave.plate.underTransmutation;
}

void Pot::ApplyAutoAdd() {
  // The longer of the two sums counts, not their total. In play both are 0 and the call stands for
  // one second.
  const double passed = std::max(std::floor(std::max(_secondsOfWork, _secondsOfHabits)), 1.f);
  bool takes = false;
  for (const Ingredient& each : _ingredients) {
    if (!Takes(each.resource)) continue;
    const double before = GetIngredient(each.resource);
    AddAllBut(each.resource, GetQuantityNotToAdd(each.resource));
    const double taken = GetIngredient(each.resource) - before;
    // An intake of 100 and an overflow of 500 over 60 seconds make 10 for each second. AtOnce
    // builds on this rate.
    _eachSecond[each.resource] = (taken + _overflow[each.resource]) / passed;
    _leftByMeals[each.resource] = taken < 1 ? taken : 0;
    takes |= _eachSecond[each.resource] > 0;
  }
  if (takes) _main.resources->CountWithdrawals(passed);
  // Keeps the fraction for the next call: 60.5 seconds leave 0.5. This has to wait until after the
  // loop, because AddAllBut still needs the full seconds to find the room for overflow.
  for (float* const seconds : {&_secondsOfWork, &_secondsOfHabits}) *seconds = std::fmod(*seconds, 1.f);
  _overflow = {};
}

// Meals come first and take whole units. In play that leaves the pot the rest of each second's regeneration,
// where a longer step would add the rests up to more meals.
void Pot::TakeRests() {
  if (_secondsOfRests < 1) return;
  constexpr double SecondOfPlay = 50.0 * PhysicsStep;  // slightly less than 1: of 8 units, 7 are whole
  for (const Ingredient& each : _ingredients) {
    if (!Takes(each.resource)) continue;
    Resource& stock = (*_main.resources)[each.resource];
    const double regen = stock.Regen() * SecondOfPlay;
    // Only the fraction of a second's regeneration is due: about 2.5 a second over 60 seconds
    // gives about 30. What the last ApplyAutoAdd took is subtracted if it was less than 1, so that
    // it is not counted twice.
    const double due = (regen - std::trunc(regen)) * _secondsOfRests - _leftByMeals[each.resource];
    const double rests = std::min(due, stock.GetValue() - GetQuantityNotToAdd(each.resource));
    if (!(rests > 0)) continue;
    Saved(each.resource).AddedQuantity += rests;
    // Entered as overflow too, so that it uses up room and counts in the intake per second.
    _overflow[each.resource] += rests;
    stock.SubValue(rests);
  }
  _secondsOfRests = 0;
}

// In play each second brings at most what fits into the store. The last second's is still in it.
double Pot::RoomForOverflow(ResourceId resource) const {
  // One second is left out for what is still in the store. After 60 seconds, with a limit of 100
  // and 20 to keep, the room is 59 * 80 = 4720, less what has already overflowed. Below two whole
  // seconds there is none.
  const float seconds = std::floor(std::max(_secondsOfWork, _secondsOfHabits)) - 1;
  if (!(seconds > 0) || !Takes(resource)) return 0;
  const double eachSecond = (*_main.resources)[resource].Max() - GetQuantityNotToAdd(resource);
  return std::max(eachSecond * seconds - _overflow[resource], 0.0);
}

void Pot::AddOverflow(ResourceId resource, double amount) {
  const double added = std::min(amount, RoomForOverflow(resource));
  _overflow[resource] += added;
  Saved(resource).AddedQuantity += added;
}

double Pot::AtOnce(ResourceId resource) const {
  // With 20 to keep and an intake of 10 a second, the result is 30. Infinity means that the pot
  // sets no bound, as it does not take this resource.
  return Takes(resource) ? GetQuantityNotToAdd(resource) + _eachSecond[resource]
                         : std::numeric_limits<double>::infinity();
}

void Pot::ForceAddAll() {
  // Goes past Takes and the quantity to keep, so resources with auto-add switched off are emptied
  // into the pot too.
  for (const Ingredient& each : _ingredients) AddAllBut(each.resource, 0);
}

void Pot::ResetIngredients() {
  // Clears only the quantities; the auto-add settings and the quantities to keep stay for the next
  // mix.
  for (IngredientSave& each : _main.S.alchemySave.pot.ingredients) each.AddedQuantity = 0;
}
