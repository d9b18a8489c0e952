/*
 * Builds the list of what the player wants, where each wish has a price, lacks, an estimated time
 * and a weight. Find gathers the wishes, estimates them with the ways held by the Mind, lets
 * blocked wishes lend their weight to those that would help them, sorts the list and sums up the
 * demands. The ways have to be up to date before that. The demands feed back into the next run,
 * where AddRoomMakers starts from the limits that were found too low.
 */
#include "support/player/Wishes.h"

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
#include "support/player/Mind.h"

namespace autoplay {
namespace {

using Kind = Wish::Kind;

// Turns an unmet condition into a price where goods can meet it. The rest stays as lacks, which
// make the time Never in Estimate unless they are friends at hand.
void AddLacks(Wish& wish, const Main& main, const IDetailedCondition& condition) {
  if (condition.IsMet(main)) return;
  std::vector<Lack> lacks;
  condition.AddLacks(main, lacks);
  for (const Lack& lack : lacks) {
    // Adds only the difference, because the price may already contain the good: with 30 in it and
    // 50 required, 20 are added.
    const auto want = [&](Good good, double amount) { wish.price.Add(good, amount - wish.price.Of(good)); };
    switch (lack.kind) {
      case Lack::Kind::Stock:
        want(ResourceId(lack.order), lack.amount);
        break;
      case Lack::Kind::Research:
        // The small surplus makes an amount that is exactly at the required value still count as
        // missing.
        want(Good::Research(AllyId(lack.order)), lack.amount + 1e-3);
        break;
      case Lack::Kind::Victories:
        want(Good::Victories(DungeonId(lack.order)), lack.amount);
        break;
      default:
        wish.lacks.push_back(lack);
    }
  }
}

void AddLacks(Wish& wish, const Main& main, const ConditionList& restrictions) {
  for (const ConditionPtr& restriction : restrictions.GetContents()) {
    if (restriction) AddLacks(wish, main, *restriction);
  }
}

// Adds up the times for all missing goods, as if they were obtained one after another. A result of
// 0 means that nothing is missing, and Never that the wish is blocked.
void Estimate(Wish& wish, const Main& main, const Ways& ways) {
  wish.seconds = 0;
  for (const auto& [good, amount] : wish.price) {
    const double missing = amount - good.Owned(main);
    if (!(missing > 0)) continue;
    // Such a price can't be saved up. The lack of room is added before the loop over the lacks
    // below, which then makes the time Never until the limit has risen.
    if (amount > good.Limit(main)) wish.lacks.push_back({Lack::Kind::Room, good.AsResource().Order, amount});
    wish.seconds += ways.SecondsFor(good, missing);
  }
  // A friend is asked along in no time.
  for (const Lack& lack : wish.lacks) {
    const bool isAtHand = lack.kind == Lack::Kind::Member && main.S.obtained_ally[AllyId(lack.order)];
    wish.seconds += isAtHand ? SecondsPerTurn : Never;
  }
}

// The longer the story waits, the less he lets himself be distracted. Of the other steps the new ones come
// first, then those of earlier lives, and each further pocket after the one before.
double WeightOf(const UpgradeAction& step, double secondsOnOffer) {
  const int repeats = step.ShouldShowMaxNumber() ? step.ClearNum() : 0;
  // The weight starts at MainRoad, is twice that after 10 minutes on offer, and stops at four
  // times after 30. From the tenth repeat on, the step is weighed like the others.
  if (step.data.isOnNext && repeats < 10)
    return Wishes::MainRoad * std::min(1 + secondsOnOffer / (10 * Minute), 4.0);
  // After one repeat the weight is 1 / sqrt(4) = 0.5, or 0.1 if the step was taken more often in
  // the past.
  return (step.ClearNumInThePast() > step.ClearNum() ? 0.2 : 1) / std::sqrt(1.0 + 3 * repeats);
}

// Leaves the time open; Find and Luxuries both run Estimate over their lists afterwards.
Wish ErrandWish(const Main& main, const InstantAction& errand, double weight) {
  Wish wish{Kind::Errand, errand.kind, weight};
  wish.price.AddCosts(main, errand.data.cost);
  AddLacks(wish, main, errand.data.restrictions);
  return wish;
}

// A little more of it than he has.
Wish StockWish(const Main& main, Good good, double weight) {
  Wish wish{Kind::Stock, good.AsResource(), weight};
  // With 10 in stock this asks for 13, with none for 1. At the limit it asks for no more than he
  // has, so the estimate is 0 and Luxuries drops the wish.
  wish.price.Add(good, std::min(std::floor(1.2 * good.Owned(main)) + 1, good.Limit(main)));
  return wish;
}

bool IsOwnedForItsEffects(const Main& main, const Resource& resource) {
  return !resource.Effects().empty() && !resource.IsCapped() && main.S.discover_resource[resource.kind];
}

// The reward of a wish, if it has one that is told.
const DealingList* RewardOf(Main& main, const Wish& wish) {
  if (wish.kind == Kind::Step) {
    const UpgradeAction& step = *main.upgradeActions->Get(UpgradeId(wish.about.Order));
    return &step.GetEffect(step.NextClearNum());
  }
  if (wish.kind != Kind::Victory && wish.kind != Kind::Obstacle) return nullptr;
  const DungeonId dungeon(wish.about.Order);
  // The first reward counts only while the dungeon has no victory; after that the wish has no
  // reward to help others with.
  return main.SR.clearNum_Dungeon[dungeon] == 0 ? &(*main.dungeons)[dungeon]->data.firstReward : nullptr;
}

// A lack of a step, dungeon, friend or piece is helped only by a wish about that very thing, and a
// lack of room or status by a reward that improves it. Other lacks find no helper.
bool Helps(Main& main, const Wish& helper, const Lack& lack) {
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

// For a good that nothing yields again and again.
bool Helps(Main& main, const Wish& helper, Good good) {
  // Unlocking the dungeon helps as well as winning it, since both wishes carry its id.
  if (good.IsVictories() && helper.about == AnyId(good.AsDungeon())) return true;
  const DealingList* const reward = RewardOf(main, helper);
  if (!reward) return false;
  // Other wishes help towards a victory only through a reward that improves one of these two
  // values.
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

// How often the price can be paid from what exceeds the highest demand for each good. With 100
// owned, a demand of 40 and a price of 20 it is 3. A single good without a surplus makes it 0, and
// an empty price gives Never.
double Demands::TimesSpare(const Main& main, const Amounts& price) const {
  double times = Never;
  for (const auto& [good, value] : price) times = std::min(times, (good.Owned(main) - most[good]) / value);
  return std::max(times, 0.0);
}

void Wishes::Find(Main& main, const Mind& mind) {
  _list.clear();
  AddSteps(main, mind);
  AddUntried(main);
  AddMemories(main, mind);
  AddRoomMakers(main);
  if (mind.manner.Uses(System::Dungeons)) AddDungeons(main, mind);
  if (mind.manner.Uses(System::Friends)) AddFriends(main, mind);
  if (mind.manner.Uses(System::Forge)) AddRecipes(main);
  for (Wish& wish : _list) Estimate(wish, main, mind.ways);
  DropRoadsNotTaken(_list, main, mind);
  // Needs the estimates, because it picks out the wishes whose time is Never, and must precede the
  // sort, which uses the weights it changes.
  PassWeightsOn(main);
  // Ascending by Order, and the weightier first among equals. Remaining ties keep the sequence in
  // which the wishes were gathered.
  std::ranges::stable_sort(_list, {}, [](const Wish& wish) { return std::pair(wish.Order(), -wish.weight); });
  NoteDemands(main, mind);
}

double Wishes::SecondsOnOffer(UpgradeId step, double now) const {
  // The max gives 0 for a step whose noted time still lies ahead of now.
  return std::max(now - _offeredAt[static_cast<size_t>(step.Order)], 0.0);
}

// The type picks the table, since an errand and a job can have the same order. Whatever isn't an
// errand is taken for a job, so other ids must not be passed.
void Wishes::NoteTried(AnyId errandOrJob) {
  const auto order = static_cast<size_t>(errandOrJob.Order);
  (*errandOrJob.Type == InstantId::Type() ? _triedErrands[order] : _triedJobs[order]) = true;
}

// ---- What is on offer

void Wishes::AddSteps(Main& main, const Mind& mind) {
  for (const UpgradeId id : UpgradeId::All()) {
    if (!main.SR.released_upgrade[id] || main.SR.completed_upgrade[id]) continue;
    const UpgradeAction* const step = main.upgradeActions->Get(id);
    if (!step || std::ranges::count(mind.manner.refused, id) > 0) continue;
    double& offeredAt = _offeredAt[static_cast<size_t>(id.Order)];
    // Writes through the reference, so the earliest time at which the step was seen on offer is
    // kept. This must come before WeightOf, which is given the time since then.
    offeredAt = std::min(offeredAt, mind.now);

    Wish& wish = _list.emplace_back(Kind::Step, id, WeightOf(*step, mind.now - offeredAt));
    // Cost and factor are those of the next time the step is taken, as they may differ from one
    // time to the next.
    const int next = step->NextClearNum();
    wish.price.AddCosts(main, step->GetCost(next), step->GetCostFactor(next));
    AddLacks(wish, main, step->data.restrictions);
    AddLacks(wish, main, main.flags->Restrictions(id));
  }
}

// He wins everywhere a few times, since things come of that; and many times when nothing else happens.
void Wishes::AddDungeons(Main& main, const Mind& mind) {
  // Doubles with each level of boredom, from 2 * MainRoad up to 32 * MainRoad at level 4.
  const double firstVictory = 2 * MainRoad * std::exp2(std::min(mind.Boredom(), 4));
  // 5 victories when he isn't bored, 10 at level 1, and at most 160 from level 5 on.
  const double often = 5 * std::exp2(std::min(mind.Boredom(), 5));
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.IsActiveSelf()) continue;
    // A locked dungeon gets a wish to open it instead of one to win it.
    if (dungeon.Locked()) {
      Wish& wish = _list.emplace_back(Kind::Obstacle, dungeon.kind, MainRoad);
      wish.price.AddCosts(main, dungeon.GetUnlockInfo()->cost);
      AddLacks(wish, main, dungeon.GetUnlockInfo()->restrictions);
      continue;
    }
    const int victories = main.SR.clearNum_Dungeon[dungeon.kind];
    // Without boredom the count in S decides alone; with it, the one in SR must reach the number
    // too. At level 1, 12 in S and 3 in SR leave the dungeon unfamiliar, so it can be wished for
    // again.
    const bool isFamiliar =
        main.S.clearNum_dungeon[dungeon.kind] >= often && (mind.Boredom() == 0 || victories >= often);
    const bool hasKey = (*main.guardians)[dungeon.kind] && dungeon.CanChoose();
    // A dungeon without a victory is kept in any case. One that was won needs a key, or must allow
    // loops and not be familiar yet.
    if (victories > 0 && !hasKey && (isFamiliar || !dungeon.data.CanLoop)) continue;
    Wish& wish = _list.emplace_back(Kind::Victory, dungeon.kind,
                                    victories == 0 ? firstVictory
                                    : hasKey       ? 0.2
                                                   : 0.5 / victories);
    // The price is a total and not an increase: after 3 victories it is 4.
    wish.price.Add(Good::Victories(dungeon.kind), victories + 1);
    AddLacks(wish, main, dungeon.data.restrictions);
    AddLacks(wish, main, main.flags->Restrictions(dungeon.kind));
  }
}

// He does every errand and every job once, to see what comes of it.
void Wishes::AddUntried(Main& main) {
  for (const InstantAction& errand : main.instantActions->List()) {
    if (!errand.IsActive() || _triedErrands[static_cast<size_t>(errand.kind.Order)]) continue;
    // If the errand was done before and gives no undiscovered resource, there is nothing left to
    // see, so it is marked as tried without a wish. Goods that aren't resources count as known.
    if (main.S.clearNum_instant[errand.kind] > 0 && errand.data.restrictions.AllAreTrue(main, true)) {
      Amounts gains;
      gains.AddGains(main, errand.data.effect);
      const auto isKnown = [&](const Amount& gain) {
        return !gain.good.IsResource() || main.SR.discover_resource[gain.good.AsResource()];
      };
      if (std::ranges::all_of(gains, isKnown)) {
        NoteTried(errand.kind);
        continue;
      }
    }
    _list.push_back(ErrandWish(main, errand, 0.5));
  }
  for (const LoopAction& job : main.loopActions->List()) {
    if (!job.IsActive() || _triedJobs[static_cast<size_t>(job.kind.Order)]) continue;
    Wish wish{Kind::Job, job.kind, 0.5};
    Amounts gains;
    gains.AddGains(main, job.data.completeEffect);
    for (const Amount& gain : gains) {
      if (gain.good.IsResource() && !main.SR.discover_resource[gain.good.AsResource()])
        wish.price.Add(gain.good, 1);
    }
    AddLacks(wish, main, job.data.restrictions);
    // Nothing undiscovered to gain and no unmet restriction: the job is done with for good. While
    // a restriction is unmet, the wish stays and the job is looked at again in the next Find.
    if (wish.price.empty() && wish.lacks.empty()) {
      NoteTried(job.kind);
    } else {
      _list.push_back(std::move(wish));
    }
  }
}

void Wishes::AddFriends(const Main& main, const Mind& mind) {
  for (const Ally& ally : main.allies->List()) {
    if (ally.Obtained() || !(ally.ToShowLevelUp() || mind.ways.IsRenewable(Good::Research(ally.kind))))
      continue;
    Wish wish{Kind::Friend, ally.kind};
    wish.price.AddCosts(main, ally.CostOf(AllyCostKind::summon));
    // With an empty price Estimate would give 0 seconds, as if the friend could be had at once.
    if (!wish.price.empty()) _list.push_back(std::move(wish));
  }
}

// Ingredients are put in bit by bit, so he wishes for one stock of one of them at a time.
void Wishes::AddRecipes(const Main& main) {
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

    // If all ingredients are banked, the price stays empty and the wish counts as ready, with a
    // time of 0.
    Wish& wish = _list.emplace_back(Kind::Recipe, piece.kind);
    for (const auto& [good, value] : needed) {
      // A portion is at most 80 percent of the limit, but at least 1 unless less is left. With 500
      // needed, 100 banked and a limit of 200, the rest is 400 and the portion 160.
      const double rest = value - banked.Of(good),
                   portion = std::min(rest, std::max(0.8 * good.Limit(main), 1.0));
      if (!(rest > 0)) continue;
      wish.price.Add(good, portion);
      // The closer the portion comes to all that is left, the closer the weight is to 1; 160 of
      // 400 give 0.4.
      wish.weight = portion / rest;
      break;
    }
  }
}

// He remembers what brought a step about in an earlier life.
void Wishes::AddMemories(const Main& main, const Mind& mind) {
  const auto remember = [&](const UpgradeAction& step) -> std::optional<Wish> {
    // The conditions are taken as alternatives, and the first that can be met again is returned.
    // All its goods must be renewable, and it may lack nothing but friends.
    for (const ConditionPtr& way : step.data.requireCondition.GetContents()) {
      Wish wish{Kind::Memory, step.Kind(), step.data.isOnNext ? MainRoad : 0.5};
      AddLacks(wish, main, *way);
      const auto isFriend = [](const Lack& lack) { return lack.kind == Lack::Kind::Member; };
      const auto isAtHand = [&](const Amount& amount) { return mind.ways.IsRenewable(amount.good); };
      if (std::ranges::all_of(wish.lacks, isFriend) && std::ranges::all_of(wish.price, isAtHand)) return wish;
    }
    return std::nullopt;
  };
  // The search through all steps is repeated only after more than 20 seconds of play. In between,
  // the ids in _missed are used again.
  if (main.S.reincarnation_num > 0 && mind.now - _missedAt > 20) {
    _missedAt = mind.now;
    _missed.clear();
    for (const UpgradeAction* step : main.upgradeActions->List()) {
      if (step->IsReleased() || step->IsCompleted() || step->ClearNumInThePast() == 0) continue;
      if (remember(*step)) _missed.push_back(step->Kind());
    }
  }
  for (const UpgradeId id : _missed) {
    // A step may have been released since the search, and its conditions may have changed, so both
    // are checked again and the wish is built anew.
    if (main.SR.released_upgrade[id]) continue;
    if (auto wish = remember(*main.upgradeActions->Get(id))) _list.push_back(std::move(*wish));
  }
}

// Errands and possessions that raise a limit which was too low at the last look.
void Wishes::AddRoomMakers(Main& main) {
  for (const ResourceId tight : demands.room) {
    for (const InstantAction& errand : main.instantActions->List()) {
      if (errand.IsActive() && Improves(errand.data.effect, LimitOf(tight)))
        _list.push_back(ErrandWish(main, errand, 1));
    }
    for (const Resource* resource : main.resources->List()) {
      const auto makesRoom = [&](const LevelEffect& effect) {
        return Covers(effect.Effect().EffectType, LimitOf(tight));
      };
      if (IsOwnedForItsEffects(main, *resource) && std::ranges::any_of(resource->Effects(), makesRoom))
        _list.push_back(StockWish(main, resource->kind, 1));
    }
  }
}

// Wishes apart from the main list, returned in order. It reads the demands, so it belongs after
// Find.
std::vector<Wish> Wishes::Luxuries(Main& main, const Mind& mind) const {
  std::vector<Wish> luxuries;
  for (const Resource* resource : main.resources->List()) {
    if (IsOwnedForItsEffects(main, *resource)) {
      luxuries.push_back(StockWish(main, resource->kind, 1));
    } else if (mind.Boredom() >= 2 && resource->HasLimit() &&
               !resource->data.IsEnergy) {  // something may come of having it
      luxuries.push_back(StockWish(main, resource->kind, 0.1));
    }
  }
  if (mind.manner.Uses(System::Meals)) AddDishWishes(luxuries, main, demands);
  for (const InstantAction& errand : main.instantActions->List()) {
    if (!errand.IsActive() || !HasLastingEffect(errand.data.effect)) continue;
    // Its price never rises, but each use adds less to what he has.
    Wish wish =
        ErrandWish(main, errand, 10 / (10 + static_cast<double>(main.S.clearNum_instant[errand.kind])));
    // Puts the highest demand on top, so that paying leaves enough for the other wishes: a price
    // of 20 with a demand of 40 becomes 60.
    for (Amount& cost : wish.price) cost.value += demands.most[cost.good];
    luxuries.push_back(std::move(wish));
  }
  for (Wish& wish : luxuries) Estimate(wish, main, mind.ways);
  // At 0 seconds nothing is missing, so there is nothing to work towards. The upper bound also
  // removes what is blocked.
  std::erase_if(luxuries, [](const Wish& wish) { return wish.seconds == 0 || wish.seconds > 20 * Minute; });
  std::ranges::stable_sort(luxuries, {}, &Wish::Order);
  return luxuries;
}

// ---- What follows from it

void Wishes::PassWeightsOn(Main& main) {
  constexpr size_t MostFollowed = 8;
  std::vector<Wish*> blocked;
  for (Wish& wish : _list) {
    if (wish.seconds == Never) blocked.push_back(&wish);
  }
  // The weightiest first, so that its weight travels along a whole chain.
  for (size_t i = 0; i < std::min(blocked.size(), MostFollowed); ++i) {
    // Picks the weightiest of the rest anew in each round, because a blocked helper may have
    // gained weight in the one before. If a step needs a friend who is blocked too, the friend
    // takes over its weight and can then pass it on.
    std::swap(blocked[i],
              *std::max_element(blocked.begin() + static_cast<ptrdiff_t>(i), blocked.end(),
                                [](const Wish* a, const Wish* b) { return a->weight < b->weight; }));
    const Wish& wish = *blocked[i];
    // The others weigh no more than this one, so none of them has anything to pass on either.
    if (wish.weight <= 1) return;
    for (Wish& helper : _list) {
      // Only lighter wishes are raised, so weights never fall and two that help each other can't
      // drive each other up. This also skips the wish itself.
      if (helper.weight >= wish.weight) continue;
      for (const Lack& lack : wish.lacks) {
        if (Helps(main, helper, lack)) helper.weight = wish.weight;
      }
      for (const auto& [good, amount] : wish.price) {
        // Goods pass weight on only when the wish has no lacks; then it is blocked because some
        // missing good can't be obtained at all.
        if (!wish.lacks.empty() || good.Owned(main) >= amount || !Helps(main, helper, good)) continue;
        // Towards a victory only a part is lent: a wish that weighs 2 * MainRoad gives its helper
        // 2.
        helper.weight = std::max(helper.weight, good.IsVictories() ? wish.weight / MainRoad : wish.weight);
      }
    }
  }
}

void Wishes::NoteDemands(const Main& main, const Mind& mind) {
  // Resets everything except these three members, so demands of wishes that are gone disappear.
  // The times in memberUntil reach beyond a single run and would otherwise be lost.
  demands = {.missing = demands.missing, .needed = demands.needed, .memberUntil = demands.memberUntil};
  for (const Wish& wish : _list) {
    for (const Lack& lack : wish.lacks) {
      switch (lack.kind) {
        case Lack::Kind::Room:
          if (!demands.NeedsRoom(ResourceId(lack.order))) demands.room.emplace_back(lack.order);
          break;
        case Lack::Kind::Rank:
          // Keeps the lowest rank asked for, where 0 stands for none: of 5 and 3, 3 remains.
          if (demands.rank == 0 || lack.amount < static_cast<double>(demands.rank))
            demands.rank = std::llround(lack.amount);
          break;
        // For a wish that is 60 seconds away he stays for 2 minutes plus 2 * 60 seconds, 240 in
        // all.
        case Lack::Kind::Member:
          // He stays for a while: with him in the party nothing tells that he is needed.
          if (wish.seconds < 5 * Minute)
            demands.memberUntil[static_cast<size_t>(lack.order)] = mind.now + 2 * Minute + 2 * wish.seconds;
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
    // Prices become demands only when nothing else is lacking, so no goods are held back for the
    // others.
    if (!wish.lacks.empty()) continue;
    for (const auto& [good, amount] : wish.price) {
      // Prices of 30 and 50 make 50 the most and 30 the least. A least of 0 means that none is
      // noted yet, so the first amount is taken as it is.
      demands.most[good] = std::max(demands.most[good], amount);
      demands.least[good] = demands.least[good] > 0 ? std::min(demands.least[good], amount) : amount;
      if (good.IsVictories() && good.Owned(main) < amount && mind.fights[good.AsDungeon()].defeatsInARow > 0)
        demands.strength = true;
    }
  }
}

}  // namespace autoplay
