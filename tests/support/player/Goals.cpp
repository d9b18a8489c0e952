/*
 * Collects everything worth doing next and ranks it by waiting time divided by weight. The
 * collectors append goals with a price in goods and the lacks that goods can't settle; Estimate
 * turns both into seconds, where infinity marks a blocked goal. PassWeightsOn needs these
 * estimates to hand the weight of blocked goals to their helpers, and the sort needs the final
 * weights. NoteDemands sums up the result, and AddRoomMakers reads that summary in the next run,
 * so the demands have to survive from one Find to the next.
 */
#include "support/player/Goals.h"

#include <algorithm>
#include <cmath>

#include "game/actions/InstantActions.h"
#include "game/actions/LoopActions.h"
#include "game/allies/Allies.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/dungeons/Guardians.h"
#include "game/equipment/Equipments.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/resources/Resources.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/player/Choices.h"
#include "support/player/Meals.h"
#include "support/player/PlayerState.h"

namespace autoplay {
namespace {

using Kind = Goal::Kind;

// Splits an unmet condition by what can settle it: stock, research and victories can be collected
// and go into the price, while the rest stays among the lacks for Estimate to judge.
void AddLacks(Goal& goal, const Main& main, const IDetailedCondition& condition) {
  if (condition.IsMet(main)) return;
  std::vector<Lack> lacks;
  condition.AddLacks(main, lacks);
  for (const Lack& lack : lacks) {
    // Raises the price to the amount instead of adding the amount to it. With 30 in the price, a
    // condition of 50 adds 20, and one of 20 gives -10, which Amounts::Add ignores.
    const auto want = [&](Good good, double amount) { goal.price.Add(good, amount - goal.price.Of(good)); };
    switch (lack.kind) {
      case Lack::Kind::Stock:
        want(ResourceId(lack.order), lack.amount);
        break;
      case Lack::Kind::Research:
        // The margin keeps an unmet condition from looking paid for when the research equals the
        // amount exactly.
        want(Good::Research(AllyId(lack.order)), lack.amount + 1e-3);
        break;
      case Lack::Kind::Victories:
        want(Good::Victories(DungeonId(lack.order)), lack.amount);
        break;
      default:
        goal.lacks.push_back(lack);
    }
  }
}

void AddLacks(Goal& goal, const Main& main, const ConditionList& restrictions) {
  for (const ConditionPtr& restriction : restrictions.GetContents()) {
    if (restriction) AddLacks(goal, main, *restriction);
  }
}

// Adds up the waiting times as if the goods were collected one after the other. It must run once
// per goal, after the collectors, because it appends Room lacks and a second run would append them
// again.
void Estimate(Goal& goal, const Main& main, const Ways& ways) {
  goal.seconds = 0;
  for (const auto& [good, amount] : goal.price) {
    const double missing = amount - good.Owned(main);
    if (!(missing > 0)) continue;
    // Research and victories have an infinite limit, so only resources get here and AsResource is
    // valid. A price of 500 with a limit of 300 adds a lack that makes the estimate infinite
    // below.
    if (amount > good.Limit(main)) goal.lacks.push_back({Lack::Kind::Room, good.AsResource().Order, amount});
    goal.seconds += ways.SecondsFor(good, missing);
  }
  // Adding a summoned ally to the party takes no time.
  for (const Lack& lack : goal.lacks) {
    // Any other lack adds infinity, by which PassWeightsOn recognises a blocked goal.
    const bool isAtHand = lack.kind == Lack::Kind::Member && main.S.obtained_ally[AllyId(lack.order)];
    goal.seconds += isAtHand ? SecondsPerTurn : Never;
  }
}

// The weight of a main road step grows with the time that it has been on offer. Of the other steps, new ones
// come before those of earlier lives, and repeatable ones lose weight with each repetition.
double WeightOf(const UpgradeAction& step, double secondsOnOffer) {
  const int repeats = step.ShouldShowMaxNumber() ? step.ClearNum() : 0;
  // A main road step starts at 4, reaches 8 after 10 minutes and stays at 16 from 30 minutes on.
  // From 10 repetitions on it is weighed like the others.
  if (step.data.isOnNext && repeats < 10)
    return Goals::MainRoad * std::min(1 + secondsOnOffer / (10 * Minute), 4.0);
  // One repetition halves the weight and five quarter it, as the roots are 2 and 4.
  return (step.ClearNumInThePast() > step.ClearNum() ? 0.2 : 1) / std::sqrt(1.0 + 3 * repeats);
}

Goal ActionGoal(const Main& main, const InstantAction& action, double weight) {
  Goal goal{Kind::InstantAction, action.kind, weight};
  goal.price.AddCosts(main, action.data.cost);
  AddLacks(goal, main, action.data.restrictions);
  return goal;
}

// To have a little more of a resource than now.
Goal StockGoal(const Main& main, Good good, double weight) {
  // The target is a fifth more, rounded down, plus 1: from 0 it is 1, from 10 it is 13. At the
  // limit it equals what is owned, so the goal takes no time.
  Goal goal{Kind::Stock, good.AsResource(), weight};
  goal.price.Add(good, std::min(std::floor(1.2 * good.Owned(main)) + 1, good.Limit(main)));
  return goal;
}

bool IsOwnedForItsEffects(const Main& main, const Resource& resource) {
  return !resource.Effects().empty() && !resource.IsCapped() && main.S.discover_resource[resource.kind];
}

// The reward of a goal, if its tooltip shows one.
const DealingList* RewardOf(Main& main, const Goal& goal) {
  if (goal.kind == Kind::Step) {
    const UpgradeAction& step = *main.upgradeActions->Get(UpgradeId(goal.about.Order));
    return &step.GetEffect(step.NextClearNum());
  }
  if (goal.kind != Kind::Victory && goal.kind != Kind::Obstacle) return nullptr;
  const DungeonId dungeon(goal.about.Order);
  return main.SR.clearNum_Dungeon[dungeon] == 0 ? &(*main.dungeons)[dungeon]->data.firstReward : nullptr;
}

// Steps, dungeons, allies and equipment are compared with what the helper is about, whatever its
// kind. A limit or a status is looked up in its reward, so goals for which RewardOf gives null
// can't help there.
bool Helps(Main& main, const Goal& helper, const Lack& lack) {
  switch (lack.kind) {
    case Lack::Kind::Step:
      return helper.about == AnyId(UpgradeId(lack.order));
    case Lack::Kind::Obstacle:
      return helper.about == AnyId(DungeonId(lack.order));
    case Lack::Kind::Member:
      return helper.about == AnyId(AllyId(lack.order));
    case Lack::Kind::Equipment:
      return helper.about == AnyId(EquipmentId(lack.order));
    default:
      break;
  }
  const DealingList* const reward = RewardOf(main, helper);
  if (!reward) return false;
  if (lack.kind == Lack::Kind::Room) return Improves(*reward, LimitOf(ResourceId(lack.order)));
  return lack.kind == Lack::Kind::Status &&
         Improves(*reward, EffectKind::Multiple(MultipleEffectKind::m_status, lack.order));
}

// The same for a good that no repeatable way yields.
bool Helps(Main& main, const Goal& helper, Good good) {
  if (good.IsVictories() && helper.about == AnyId(good.AsDungeon())) return true;
  const DealingList* const reward = RewardOf(main, helper);
  if (!reward) return false;
  if (good.IsVictories()) {
    return std::ranges::any_of(std::array{StatusKind::maxHp, StatusKind::attack}, [&](StatusId status) {
      return Improves(*reward, EffectKind::Multiple(MultipleEffectKind::m_status, status.Order));
    });
  }
  Amounts gains;
  gains.AddGains(main, *reward);
  return gains.Of(good) > 0;
}

}  // namespace

bool Demands::NeedsRoom(ResourceId resource) const { return std::ranges::count(room, resource) > 0; }

// The scarcest good decides. With 100 owned, 40 as the highest goal price and 20 to pay, it is 3
// times. A stock below the highest goal price gives 0, an empty price infinity.
double Demands::TimesSpare(const Main& main, const Amounts& price) const {
  double times = Never;
  for (const auto& [good, value] : price) times = std::min(times, (good.Owned(main) - most[good]) / value);
  return std::max(times, 0.0);
}

void Goals::Find(Main& main, const PlayerState& state) {
  _list.clear();
  AddSteps(main, state);
  AddUntried(main);
  AddKnownSteps(main, state);
  // Uses the room demands of the previous run, so it has to come before NoteDemands replaces them.
  AddRoomMakers(main);
  if (state.style.Uses(System::Dungeons)) AddDungeons(main, state);
  if (state.style.Uses(System::Allies)) AddAllies(main, state);
  if (state.style.Uses(System::Forge)) AddRecipes(main);
  for (Goal& goal : _list) Estimate(goal, main, state.ways);
  DropRoadsNotTaken(_list, main, state);
  PassWeightsOn(main);
  // A goal of weight 4 in 120 seconds has the order 30 and comes before one of weight 1 in 60
  // seconds. Goals that take no time tie at 0, and blocked ones at infinity; there the heavier
  // comes first.
  std::ranges::stable_sort(_list, {}, [](const Goal& goal) { return std::pair(goal.Order(), -goal.weight); });
  NoteDemands(main, state);
}

double Goals::SecondsOnOffer(UpgradeId step, double now) const {
  return std::max(now - _offeredAt[static_cast<size_t>(step.Order)], 0.0);
}

// Expects an instant or a loop action: a type other than InstantId is used as an index into the
// loop actions.
void Goals::NoteTried(AnyId action) {
  const auto order = static_cast<size_t>(action.Order);
  (*action.Type == InstantId::Type() ? _triedInstantActions[order] : _triedLoopActions[order]) = true;
}

// ---- Collecting goals

void Goals::AddSteps(Main& main, const PlayerState& state) {
  for (const UpgradeId id : UpgradeId::All()) {
    if (!main.SR.released_upgrade[id] || main.SR.completed_upgrade[id]) continue;
    const UpgradeAction* const step = main.upgradeActions->Get(id);
    if (!step || std::ranges::count(state.style.refused, id) > 0) continue;
    // The initial infinity makes the first sighting store the current time, and later runs keep
    // the earlier value.
    double& offeredAt = _offeredAt[static_cast<size_t>(id.Order)];
    offeredAt = std::min(offeredAt, state.now);

    Goal& goal = _list.emplace_back(Kind::Step, id, WeightOf(*step, state.now - offeredAt));
    const int next = step->NextClearNum();
    goal.price.AddCosts(main, step->GetCost(next), step->GetCostFactor(next));
    // Restrictions come after the costs, since AddLacks raises a price to the required amount: a
    // cost of 30 and a required stock of 50 end as 50. The other way round it would be 80.
    AddLacks(goal, main, step->data.restrictions);
    AddLacks(goal, main, main.flags->Restrictions(id));
  }
}

// Each dungeon should be won a few times, because that can release steps; and more often without other
// progress.
void Goals::AddDungeons(Main& main, const PlayerState& state) {
  // Without a stall a first victory weighs 8, and each stall level doubles that, up to 128 at
  // level 4. The number of wanted victories grows likewise, from 5 to 160 at level 5.
  const double firstVictory = 2 * MainRoad * std::exp2(std::min(state.StallLevel(), 4));
  const double often = 5 * std::exp2(std::min(state.StallLevel(), 5));
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.IsActiveSelf()) continue;
    if (dungeon.Locked()) {
      Goal& goal = _list.emplace_back(Kind::Obstacle, dungeon.kind, MainRoad);
      goal.price.AddCosts(main, dungeon.GetUnlockInfo()->cost);
      AddLacks(goal, main, dungeon.GetUnlockInfo()->restrictions);
      continue;
    }
    const int victories = main.SR.clearNum_Dungeon[dungeon.kind];
    const bool isFamiliar =
        main.S.clearNum_dungeon[dungeon.kind] >= often && (state.StallLevel() == 0 || victories >= often);
    const bool hasKey = (*main.guardians)[dungeon.kind] && dungeon.CanChoose();
    // The first victory is wanted in any case. Later ones are dropped when the dungeon is familiar
    // or can't loop, unless hasKey holds.
    if (victories > 0 && !hasKey && (isFamiliar || !dungeon.data.CanLoop)) continue;
    Goal& goal = _list.emplace_back(Kind::Victory, dungeon.kind,
                                    victories == 0 ? firstVictory
                                    : hasKey       ? 0.2
                                                   : 0.5 / victories);
    // The price is a total, because Estimate subtracts what is owned: after 3 victories it is 4,
    // and 1 is missing.
    goal.price.Add(Good::Victories(dungeon.kind), victories + 1);
    AddLacks(goal, main, dungeon.data.restrictions);
    AddLacks(goal, main, main.flags->Restrictions(dungeon.kind));
  }
}

// Each instant action and loop action should be used once, to see its effect.
void Goals::AddUntried(Main& main) {
  for (const InstantAction& action : main.instantActions->List()) {
    if (!action.IsActive() || _triedInstantActions[static_cast<size_t>(action.kind.Order)]) continue;
    // An action that was used before is ticked off once the resources it yields are discovered, as
    // nothing of its effect is left to see. The flag isn't cleared again, so later runs skip the
    // action.
    if (main.S.clearNum_instant[action.kind] > 0 && action.data.restrictions.AllAreTrue(main, true)) {
      Amounts gains;
      gains.AddGains(main, action.data.effect);
      const auto isKnown = [&](const Amount& gain) {
        return !gain.good.IsResource() || main.SR.discover_resource[gain.good.AsResource()];
      };
      if (std::ranges::all_of(gains, isKnown)) {
        NoteTried(action.kind);
        continue;
      }
    }
    _list.push_back(ActionGoal(main, action, 0.5));
  }
  for (const LoopAction& action : main.loopActions->List()) {
    if (!action.IsActive() || _triedLoopActions[static_cast<size_t>(action.kind.Order)]) continue;
    // The price holds one of each undiscovered resource that completing the action yields, not
    // what the action consumes.
    Goal goal{Kind::LoopAction, action.kind, 0.5};
    Amounts gains;
    gains.AddGains(main, action.data.completeEffect);
    for (const Amount& gain : gains) {
      if (gain.good.IsResource() && !main.SR.discover_resource[gain.good.AsResource()])
        goal.price.Add(gain.good, 1);
    }
    AddLacks(goal, main, action.data.restrictions);
    // With nothing to discover and no unmet restriction, the goal would stay in the list with an
    // estimate of 0.
    if (goal.price.empty() && goal.lacks.empty()) {
      NoteTried(action.kind);
    } else {
      _list.push_back(std::move(goal));
    }
  }
}

void Goals::AddAllies(const Main& main, const PlayerState& state) {
  for (const Ally& ally : main.allies->List()) {
    if (ally.Obtained() || !(ally.ToShowLevelUp() || state.ways.IsRenewable(Good::Research(ally.kind))))
      continue;
    Goal goal{Kind::NewAlly, ally.kind};
    goal.price.AddCosts(main, ally.CostOf(AllyCostKind::summon));
    if (!goal.price.empty()) _list.push_back(std::move(goal));
  }
}

// Ingredients are put in bit by bit, so the goal is a portion of one of them at a time.
void Goals::AddRecipes(const Main& main) {
  if (!main.elements->IsShown(ElementKind::party_equipment)) return;
  for (const Equipment& piece : main.equipments->List()) {
    if (!piece.IsShown() || piece.IsMade()) continue;
    Amounts needed, banked;
    for (const auto& cost : piece.data.initResourceCost) needed.Add(cost.resource, cost.RequiredValue);
    for (const auto& cost : piece.data.initResearchCost)
      needed.Add(Good::Research(cost.ally), cost.RequiredValue);
    const EquipmentInitCost& banks = main.S.initCost_equipment[piece.kind];
    for (const ResourceBank& bank : banks.list) banked.Add(bank.resourceKind, bank.value);
    for (const ResearchBank& bank : banks.researchList) banked.Add(Good::Research(bank.allyKind), bank.value);

    Goal& goal = _list.emplace_back(Kind::Recipe, piece.kind);
    // Picks the first ingredient that isn't complete. With 1000 needed, 200 banked and a limit of
    // 500, the rest is 800, the portion 400 and the weight 0.5. The weight is 1 when one portion
    // finishes the ingredient.
    for (const auto& [good, value] : needed) {
      const double rest = value - banked.Of(good),
                   portion = std::min(rest, std::max(0.8 * good.Limit(main), 1.0));
      if (!(rest > 0)) continue;
      goal.price.Add(good, portion);
      goal.weight = portion / rest;
      break;
    }
  }
}

// Steps of earlier lives that aren't released yet: their conditions are known.
void Goals::AddKnownSteps(const Main& main, const PlayerState& state) {
  // The entries of requireCondition are alternatives, so each try starts with a fresh goal and the
  // first workable way wins. Workable means that nothing but party members is lacking and the
  // goods in the price can be renewed. A way that is already met passes with an empty price.
  const auto remember = [&](const UpgradeAction& step) -> std::optional<Goal> {
    for (const ConditionPtr& way : step.data.requireCondition.GetContents()) {
      Goal goal{Kind::KnownStep, step.Kind(), step.data.isOnNext ? MainRoad : 0.5};
      AddLacks(goal, main, *way);
      const auto isMember = [](const Lack& lack) { return lack.kind == Lack::Kind::Member; };
      const auto isAtHand = [&](const Amount& amount) { return state.ways.IsRenewable(amount.good); };
      if (std::ranges::all_of(goal.lacks, isMember) && std::ranges::all_of(goal.price, isAtHand)) return goal;
    }
    return std::nullopt;
  };
  // Scans are more than 20 seconds apart, and _missedAt starts at minus infinity so that the first
  // one isn't delayed.
  if (main.S.reincarnation_num > 0 && state.now - _missedAt > 20) {
    _missedAt = state.now;
    _missed.clear();
    for (const UpgradeAction* step : main.upgradeActions->List()) {
      if (step->IsReleased() || step->IsCompleted() || step->ClearNumInThePast() == 0) continue;
      if (remember(*step)) _missed.push_back(step->Kind());
    }
  }
  // The goals are built anew in each run, because prices and lacks change between scans. A step
  // released since then is covered by AddSteps.
  for (const UpgradeId id : _missed) {
    if (main.SR.released_upgrade[id]) continue;
    if (auto goal = remember(*main.upgradeActions->Get(id))) _list.push_back(std::move(*goal));
  }
}

// Instant actions and resources that raise a limit which was too low in the last turn.
void Goals::AddRoomMakers(Main& main) {
  for (const ResourceId tight : demands.room) {
    for (const InstantAction& action : main.instantActions->List()) {
      if (action.IsActive() && Improves(action.data.effect, LimitOf(tight)))
        _list.push_back(ActionGoal(main, action, 1));
    }
    for (const Resource* resource : main.resources->List()) {
      const auto makesRoom = [&](const LevelEffect& effect) {
        return Covers(effect.Effect().EffectType, LimitOf(tight));
      };
      if (IsOwnedForItsEffects(main, *resource) && std::ranges::any_of(resource->Effects(), makesRoom))
        _list.push_back(StockGoal(main, resource->kind, 1));
    }
  }
}

std::vector<Goal> Goals::OptionalGoals(Main& main, const PlayerState& state) const {
  std::vector<Goal> optional;
  for (const Resource* resource : main.resources->List()) {
    if (IsOwnedForItsEffects(main, *resource)) {
      optional.push_back(StockGoal(main, resource->kind, 1));
    } else if (state.StallLevel() >= 2 && resource->HasLimit() &&
               !resource->data.IsEnergy) {  // having it may release a step
      optional.push_back(StockGoal(main, resource->kind, 0.1));
    }
  }
  if (state.style.Uses(System::Meals)) AddDishGoals(optional, main, demands);
  for (const InstantAction& action : main.instantActions->List()) {
    if (!action.IsActive() || !HasLastingEffect(action.data.effect)) continue;
    // Its price stays the same, but each use adds relatively less.
    Goal goal =
        ActionGoal(main, action, 10 / (10 + static_cast<double>(main.S.clearNum_instant[action.kind])));
    // The highest goal price is put on top, so that the action waits until it can be paid without
    // touching what a goal needs: 50 becomes 250 if a goal costs 200. Above the limit the estimate
    // is infinite and the goal is dropped below.
    for (Amount& cost : goal.price) cost.value += demands.most[cost.good];
    optional.push_back(std::move(goal));
  }
  for (Goal& goal : optional) Estimate(goal, main, state.ways);
  std::erase_if(optional, [](const Goal& goal) { return goal.seconds == 0 || goal.seconds > 20 * Minute; });
  std::ranges::stable_sort(optional, {}, &Goal::Order);
  return optional;
}

// ---- Weights and demands

void Goals::PassWeightsOn(Main& main) {
  constexpr size_t MostFollowed = 8;
  std::vector<Goal*> blocked;
  for (Goal& goal : _list) {
    if (goal.seconds == Never) blocked.push_back(&goal);
  }
  // In order of weight, so that a high weight is passed along a whole chain.
  for (size_t i = 0; i < std::min(blocked.size(), MostFollowed); ++i) {
    // The heaviest remaining goal is searched anew in each round, because the last round may have
    // raised a blocked helper. A goal of weight 8 lifts such a helper from 1 to 8, and it can then
    // lift its own helpers.
    std::swap(blocked[i],
              *std::max_element(blocked.begin() + static_cast<ptrdiff_t>(i), blocked.end(),
                                [](const Goal* a, const Goal* b) { return a->weight < b->weight; }));
    const Goal& goal = *blocked[i];
    if (goal.weight <= 1) return;
    for (Goal& helper : _list) {
      // Keeps weights from falling and a goal from helping itself.
      if (helper.weight >= goal.weight) continue;
      for (const Lack& lack : goal.lacks) {
        if (Helps(main, helper, lack)) helper.weight = goal.weight;
      }
      for (const auto& [good, amount] : goal.price) {
        // Without lacks, the goal is blocked by a good that has no source, and a single reward may
        // supply it.
        if (!goal.lacks.empty() || good.Owned(main) >= amount || !Helps(main, helper, good)) continue;
        helper.weight = std::max(helper.weight, good.IsVictories() ? goal.weight / MainRoad : goal.weight);
      }
    }
  }
}

void Goals::NoteDemands(const Main& main, const PlayerState& state) {
  // Three members are kept: missing and needed aren't computed here, and the deadlines in
  // memberUntil have to outlast the run that set them.
  demands = {.missing = demands.missing, .needed = demands.needed, .memberUntil = demands.memberUntil};
  for (const Goal& goal : _list) {
    for (const Lack& lack : goal.lacks) {
      switch (lack.kind) {
        case Lack::Kind::Room:
          if (!demands.NeedsRoom(ResourceId(lack.order))) demands.room.emplace_back(lack.order);
          break;
        case Lack::Kind::Rank:
          if (demands.rank == 0 || lack.amount < static_cast<double>(demands.rank))
            demands.rank = std::llround(lack.amount);
          break;
        // A goal that is 60 seconds away asks for the ally for 240 seconds. Blocked goals and
        // those of 5 minutes or more claim no place in the party.
        case Lack::Kind::Member:
          // Keep him for a while: once he is in the party, the condition is met and no longer reported.
          if (goal.seconds < 5 * Minute)
            demands.memberUntil[static_cast<size_t>(lack.order)] = state.now + 2 * Minute + 2 * goal.seconds;
          break;
        case Lack::Kind::RoutineLevel:
          demands.routines.emplace_back(lack.order);
          break;
        case Lack::Kind::Status:
          demands.strength = true;
          break;
        case Lack::Kind::DarkRituals:
          demands.darkRitual = true;
          break;
        default:
          break;
      }
    }
    // A goal with lacks can't be had for goods alone, so its price isn't reserved.
    if (!goal.lacks.empty()) continue;
    for (const auto& [good, amount] : goal.price) {
      demands.most[good] = std::max(demands.most[good], amount);
      demands.least[good] = demands.least[good] > 0 ? std::min(demands.least[good], amount) : amount;
      if (good.IsVictories() && good.Owned(main) < amount && state.fights[good.AsDungeon()].defeatsInARow > 0)
        demands.strength = true;
    }
  }
}

}  // namespace autoplay
