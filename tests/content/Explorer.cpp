/*
 * Plays the game by itself, life after life, and records in Discoveries what it could reach. A
 * life consists of rounds that repeat until one passes in which nothing sets _isMoving. Nothing is
 * waited for: once a resource or research has a lasting source it is marked plentiful, and from
 * then on it is filled up whenever a price needs it. _done holds what was handled in the current
 * life, while Discoveries and _clearedModes carry over to the next. Steps that close others are
 * taken only after everything else has come to rest, and what stayed out of reach gets an obstacle
 * at the end of the life.
 */
#include "content/Explorer.h"

#include <fmt/format.h>

#include <algorithm>

#include "content/Discoveries.h"
#include "game/actions/InstantAction.h"
#include "game/actions/InstantActions.h"
#include "game/actions/LoopAction.h"
#include "game/actions/LoopActions.h"
#include "game/allies/Allies.h"
#include "game/allies/Ally.h"
#include "game/battle/bosses/BossScripts.h"
#include "game/battle/Enemy.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/content/MasterData.h"
#include "game/dealings/BulkDealing.h"
#include "game/dungeons/Dungeon.h"
#include "game/dungeons/Dungeons.h"
#include "game/equipment/Equipment.h"
#include "game/equipment/Equipments.h"
#include "game/equipment/UniqueEquipment.h"
#include "game/equipment/UniqueEquipments.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/platform/PlatformServices.h"
#include "game/Process.h"
#include "game/rebirth/Achievements.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Reincarnation.h"
#include "game/rebirth/Scenarios.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/rebirth/Titles.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/settings/Options.h"
#include "game/shop/RubyShop.h"
#include "game/sins/EatRoutine.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/VarnelKind.h"
#include "support/Game.h"

namespace {

// Limits for what could be repeated without end.
constexpr int HighestRank = 100, MostLives = 100, DarkRituals = 1000;
constexpr int Victories = 1000;      // in a dungeon that can be repeated
constexpr int UsesOfAnAction = 100;  // in each life, of an instant action with a lasting effect
constexpr int RoutineLevel = 10;     // each level of a limit takes twice as long as the last
constexpr int WillLevel = 100;       // these two take the same time for each level
constexpr int LessonLevel = 20'000;
constexpr int MostAllyLevels = 200;    // of allies without a highest level
constexpr double WithoutLimit = 1e30;  // the stock of a resource without a limit

// Takes the place of the game's platform, so that achievements which the game reports by key end
// up among the discoveries. A key that can't be parsed is ignored. It keeps a reference, so the
// discoveries must live at least as long as this object.
struct AchievementRecorder : PlatformServices {
  explicit AchievementRecorder(Discoveries& into) : discoveries(into) {}
  void ClearAchievement(std::string_view key) override {
    if (PlatformAchievementId id; PlatformAchievementId::TryParse(key, id)) discoveries.Add(id);
  }
  Discoveries& discoveries;
};

bool IsResource(AnyId id) { return id.Type == &ResourceId::Type(); }
bool IsResearch(AnyId id) { return id.Type == &AllyId::Type(); }

// Calls `use` with the stock that each dealing of a price or reward changes.
template <class Use>
void ForEachStock(const Main& main, const DealingList& list, const Use& use, double factor = 1) {
  for (const DealingPtr& dealing : list.GetContents()) {
    // A dealing may have no stock to show and is then passed over, so callers can't tell such a
    // price from no price at all.
    if (const auto stock = dealing->GetStock(main, factor)) use(*stock);
  }
}

IEffectDealingSummary& Saved(const Main& main) {
  return (*main.effectDealings)[EffectDealingSummaryKind::saved];
}

// True for the ending of any scenario, not just the current one; Choose tells the two apart.
bool IsEnding(const Main& main, UpgradeId step) {
  return std::ranges::count(main.process.masterData->varnels, step, &VarnelInfo::UpgradeIdToClear) > 0;
}

// A step is a choice if taking it locks at least one event. TakeSteps leaves these alone and
// Choose decides on them.
bool IsChoice(const Main& main, UpgradeId step) { return !main.flags->EventsToLock(step).empty(); }

}  // namespace

// The seed feeds the dice that settle ties between equally good choices, so different seeds can
// lead down different branches.
Explorer::Explorer(Game& game, Discoveries& discoveries, unsigned seed)
    : _game(game), _main(game.main), _discoveries(discoveries), _dice(seed) {
  game.process->buildSettings.platformKind = PlatformKind::steam;  // gets achievements by name
  game.process->platform = std::make_unique<AchievementRecorder>(discoveries);
}

// Lives once without choosing a scenario, then once for each scenario, then a last time with a
// high count of lives. The result names the scenarios that couldn't be started or whose ending was
// never counted.
std::vector<std::string> Explorer::LiveAllLives() {
  std::vector<std::string> unfinished;
  Live();
  for (const VarnelInfo& scenario : _game.process->masterData->varnels) {
    const bool isReborn = Reincarnate(scenario.VarnelId);
    if (isReborn) Live();
    // A rebirth alone proves little: the game must also be in the scenario that was asked for, and
    // its closing upgrade must have been counted.
    if (!isReborn || _main->S.currentVarnel != scenario.VarnelId ||
        _main->SR.clearNum_upgrade[scenario.UpgradeIdToClear] == 0)
      unfinished.push_back(WritersName(*_main, scenario.VarnelId));
  }
  // With a limit of 100 this stores 99, which leaves room for the one rebirth that follows.
  _main->S.reincarnation_num = MostLives - 1;
  if (Reincarnate(VarnelKind::nothing)) Live();
  return unfinished;
}

// Returns false and changes nothing while rebirth isn't available. The scenario has to be selected
// before the rebirth, and the short play afterwards lets the new life start running before Live
// looks at it.
bool Explorer::Reincarnate(VarnelId scenario) {
  if (!_main->reincarnation->Available()) return false;
  _main->selectNextVarnel->Select(scenario);
  _main->reincarnation->DoDeepAscend();
  _game.Play(0.02);
  return true;
}

void Explorer::Live() {
  // Fetched again for each life, so no reference into Main may be kept across a rebirth.
  _main = _game.main;
  _done.clear();
  // A source found in the last life may not be open in this one, so every stock has to prove
  // itself again.
  _plentifulResources.assign(ResourceId::Length, false);
  _plentifulResearch.assign(AllyId::Length, false);
  _main->S.purchasedNum_RubyItem[RubyItemKind::uniqueEquipmentInventory] = 100'000;
  // What a late step opens is picked up by the earlier ones in the next round. A step may
  // therefore set _isMoving only for progress that comes to an end, or the life would never
  // finish.
  do {
    _isMoving = false;
    Recalculate();
    SupplyWhatTheRulesGive();
    Work();
    RunErrands();
    Fight();
    Practise();
    Befriend();
    Forge();
    TakeSteps();
    // Rewards wait until the ordinary steps have run dry, and a choice waits until the rewards
    // have too, because it can close things that were still about to open.
    if (!_isMoving) CollectRewards();
    if (!_isMoving) Choose();
  } while (_isMoving);
  // Must run while all allies are still in the party. Once it is cut back to one member below,
  // conditions that require allies would be reported as obstacles.
  NoteObstacles();
  for (const auto& [id, item] : _main->uniqueEquipments->List()) {
    for (const UniqueEquipmentNameId name : UniqueEquipmentNameId::All())
      if (item->data.name == Name(name)) _discoveries.Add(name);
  }
  _main->S.currentPartyAllyKinds = {AllyKind::You};
  NoteWhatIsOpen();
}

// Calculates the limits without party members. Afterwards all allies are in the party, because conditions may
// require them.
void Explorer::Recalculate() {
  std::vector<AllyId>& party = _main->S.currentPartyAllyKinds;
  party = {AllyKind::You};
  _main->effectCalculator->Calculate();
  _main->resources->GetProgress(0);
  for (const Ally& ally : _main->allies->List()) {
    if (ally.Obtained() && ally.kind != AllyKind::You) party.push_back(ally.kind);
  }
  // Comes after the calculation, since stocks are filled up to the new limits.
  for (const ResourceId resource : ResourceId::All()) Refill(resource);
  _main->timing.Called10psList.DoAll();  // releases everything but steps
}

// Records an id and returns true the first time in a life. Later calls return false and don't
// count as progress, so things that stay available can't keep the rounds going.
bool Explorer::Reach(AnyId id) {
  if (!_done.emplace(id.Type, id.Order).second) return false;
  _discoveries.Add(id);
  return _isMoving = true;
}

// ---- Supplies

bool Explorer::IsPlentiful(AnyId stock) const {
  // Each of the two types has its own flags, indexed by the id's order. An id of any other type is
  // never plentiful.
  if (IsResource(stock)) return _plentifulResources[stock.Order];
  return IsResearch(stock) && _plentifulResearch[stock.Order];
}

// Tells whether a price can be paid again and again. A price without stocks passes, because
// nothing clears `all`.
bool Explorer::IsSustainable(const DealingList& cost) const {
  bool all = true;
  ForEachStock(*_main, cost, [&](const auto& stock) { all = all && IsPlentiful(stock.id); });
  return all;
}

// Marks a stock as having a lasting source and fills it at once. The flag must be set before
// Refill, which tops up only plentiful stocks. Ids that are already marked, or are neither
// resource nor research, return early and don't count as progress.
void Explorer::Supply(AnyId stock) {
  if (IsPlentiful(stock) || !(IsResource(stock) || IsResearch(stock))) return;
  (IsResource(stock) ? _plentifulResources : _plentifulResearch)[stock.Order] = true;
  _isMoving = true;
  Refill(stock);
}

void Explorer::Supply(const DealingList& gains) {
  ForEachStock(*_main, gains, [this](const auto& stock) {
    // An effect can also take something away; only what it increases gains a source.
    if (stock.change > 0) Supply(stock.id);
  });
}

// A plentiful resource goes to its limit, at most 1e30: with a limit of 500 it holds 500, with a
// limit of 0 it stays empty and isn't recorded. A scarce one keeps its amount, but counts as
// discovered if there is any. Research has no limit here.
void Explorer::Refill(AnyId stock) {
  if (IsResource(stock)) {
    Resource& resource = (*_main->resources)[ResourceId(stock.Order)];
    if (IsPlentiful(stock)) resource.SetValue(std::min(resource.Max(), WithoutLimit));
    if (resource.GetValue() > 0) _discoveries.Add(stock);
  } else if (IsPlentiful(stock)) {
    _main->S.research_ally[AllyId(stock.Order)] = WithoutLimit;
  }
}

// Fills up what the price takes, and empties what would leave no room for the reward.
void Explorer::Prepare(const DealingList& cost, const DealingList& gains) {
  // Room for the reward is made first and the price is filled second. A stock that appears in both
  // ends up full, so the price can still be paid.
  ForEachStock(*_main, gains, [this](const auto& stock) {
    // A stock at its limit of 500 drops to 250. Scarce stocks are left alone, as nothing could
    // bring the lost half back.
    if (IsResource(stock.id) && IsPlentiful(stock.id) && stock.change > 0 && stock.owned >= stock.max)
      (*_main->resources)[ResourceId(stock.id.Order)].SetValue(stock.max / 2);
  });
  ForEachStock(*_main, cost, [this](const auto& stock) { Refill(stock.id); });
}

// Covers sources that don't belong to a single action, such as regeneration, open tabs and earlier
// lives. It runs every round, because limits and tabs change as the life goes on.
void Explorer::SupplyWhatTheRulesGive() {
  using enum ResourceKind;
  Save& S = _main->S;
  Resources& resources = *_main->resources;
  const auto isOpen = [this](ElementId tab) { return _main->elements->IsShown(tab); };
  for (const Resource* resource : resources.List()) {
    if (resource->Regen() > 0) Supply(resource->kind);
  }
  if (isOpen(ElementKind::ritual)) {
    // The exchange returns the old rank, so going from 3 to 100 is progress, while 100 to 100 in
    // the next round is not.
    _isMoving |= std::exchange(_main->SR.rank, HighestRank) != HighestRank;
    S.max_rank = HighestRank;
    Supply(ResourceId(inspiration));
  }
  if (isOpen(ElementKind::darkRitual))
    _isMoving |= std::exchange(S.darkritual_num, DarkRituals) != DarkRituals;
  if (isOpen(ElementKind::routine)) _discoveries.Add(ResourceId(habit));
  if (isOpen(ElementKind::party_equipment)) {  // the converter
    Supply(ResourceId(ePoint1));
    Supply(ResourceId(ePoint2));
  }
  if (isOpen(ElementKind::uniqueEquipment)) Supply(ResourceId(ePoint3));  // every enemy drops it
  if (S.reincarnation_num > 0) Supply(ResourceId(sin));
  // Tries out whether a full stock spills over into a second one. The second is emptied and the
  // first raised by its whole limit; whatever then appears in the second must have spilled over.
  // If nothing does, the attempt is repeated in later rounds, when the rule may be in force.
  for (const auto& [full, overflow] : {std::pair(sin, envyUpgradePoint), std::pair(destiny, fate)}) {
    if (!IsPlentiful(ResourceId(full)) || IsPlentiful(ResourceId(overflow))) continue;
    resources[overflow].SetValue(0);
    resources[full].AddValue(resources[full].Max());
    if (resources[overflow].GetValue() > 0) Supply(ResourceId(overflow));
  }
  std::ranges::fill(S.currentValue_hourlyResource, 1);  // the guardians' keys
}

// ---- One round

void Explorer::Work() {
  for (const LoopAction& job : _main->loopActions->List()) {
    const LoopActionMasterData& data = job.data;
    if (!job.IsActive() || _done.contains({&LoopId::Type(), job.kind.Order})) continue;
    // A job counts as a lasting source only if both its starting price and its running price can
    // be paid forever.
    if (!IsSustainable(data.initCost) || !IsSustainable(data.progressCost)) continue;
    Prepare(data.progressCost, data.progressEffect);
    Prepare(data.initCost, data.completeEffect);
    if (!job.CanClick()) continue;
    Reach(job.kind);
    for (const DealingList* gains : {&data.progressEffect, &data.completeEffect}) {
      // The rewards of progress and completion are calculated directly, without letting the job
      // run in time. What they increase becomes plentiful, as the job can be done again.
      gains->Calculate(*_main, Saved(*_main), 1);
      Supply(*gains);
    }
  }
}

void Explorer::RunErrands() {
  for (InstantAction& errand : _main->instantActions->List()) {
    const InstantActionMasterData& data = errand.data;
    if (!errand.IsActive() || _done.contains({&InstantId::Type(), errand.kind.Order})) continue;
    // An action that uses up what can't be produced is used only once.
    const bool isRepeatable = IsSustainable(data.cost);
    // Discoveries outlast the life, so later lives keep their scarce stock for something that
    // hasn't been tried yet.
    if (!isRepeatable && _discoveries.Has(errand.kind)) continue;
    Prepare(data.cost, data.effect);
    if (!errand.CanClick()) continue;
    errand.ExecuteClick();
    _discoveries.Add(errand.kind);
    _isMoving = true;
    if (!isRepeatable) continue;
    // Single uses don't get this far and stay out of _done. If their price becomes sustainable
    // later in this life, they are used again, this time as repeatable.
    Reach(errand.kind);
    Supply(data.effect);
    // The click above was the first of 100 uses, so the remaining 99 are added in one calculation.
    data.effect.Calculate(*_main, Saved(*_main), 1, UsesOfAnAction - 1);
  }
}

void Explorer::Fight() {
  for (Dungeon& dungeon : _main->dungeons->List()) {
    if (!dungeon.IsActiveSelf() || _done.contains({&DungeonId::Type(), dungeon.kind.Order})) continue;
    if (dungeon.Locked()) {
      Prepare(dungeon.GetUnlockInfo()->cost, {});
      dungeon.Unlock();
    }
    // Checked again because unlocking can fail even with the price filled up, for example when a
    // limit is too low.
    if (dungeon.Locked() || !dungeon.CanChoose()) continue;
    dungeon.WonAction();
    Reach(dungeon.kind);
    // Asked only after the win, since a dungeon may close once it is won. In that case there are
    // no further victories, and neither its reward nor its enemies' drops are a lasting source.
    const bool staysOpen = dungeon.IsActiveSelf();
    if (staysOpen) {
      _main->SR.clearNum_Dungeon[dungeon.kind] += Victories;
      _main->S.clearNum_dungeon[dungeon.kind] += Victories;
      Supply(dungeon.data.reward);
    }
    for (const FloorData& floor : dungeon.data.enemyList) {
      for (const EnemyId enemy : floor.enemies) Meet(enemy, staysOpen);
    }
    for (const RareEnemyData& rare : dungeon.data.rare_enemies) {
      // Without a chance to appear, a rare enemy would be recorded although nobody can meet it.
      if (rare.Possibility100 > 0) Meet(rare.Enemy, staysOpen);
    }
    if (dungeon.data.EnableMimic) Meet(EnemyKind::mimic, staysOpen);
  }
  if (_main->SR.defeated_enemy[EnemyKind::wolf] > 0 && _main->S.obtained_ally[AllyKind::npcA])
    _isMoving |= std::exchange(_main->SR.num_npcA_attackedToWolf, Victories) != Victories;
}

void Explorer::Meet(EnemyId enemy, bool isRepeatable) {
  const MasterData& content = *_main->process.masterData;
  const EnemyMasterData* const data = content.enemies[enemy];
  if (!data) return;
  CountDefeats(*_main, enemy, 1);
  // Reach is true once per life for each enemy, which also ends the recursion when two enemies
  // call each other.
  if (Reach(enemy)) {
    for (const EnemyId called : CalledBy(enemy, content.ids)) Meet(called, isRepeatable);
  }
  // Drops make a stock plentiful only if the enemy can be fought over and over.
  if (!isRepeatable) return;
  for (const DropData& drop : data->DropList) {
    if (drop.probability <= 0 || drop.amount <= 0) continue;
    if (drop.kind == DropData::Kind::Resource) Supply(drop.resource);
    if (drop.kind != DropData::Kind::Research) continue;
    Supply(drop.ally);
    ++_main->S.research_drop_count[drop.ally];
  }
  if (data->EnemyParameter.Pms_num > 0 && data->EnemyParameter.Pms_probability > 0) {
    for (const ResourceId seed :
         {ResourceKind::physicalpoint, ResourceKind::magicalpoint, ResourceKind::specialpoint})
      Supply(seed);
  }
}

void Explorer::Practise() {
  if (!_main->elements->IsShown(ElementKind::routine)) return;
  for (Routine* routine : _main->routines->List()) {
    const RoutineId kind = routine->kind;
    if (!routine->IsShown() || _done.contains({&RoutineId::Type(), kind.Order})) continue;
    // Levels are set and not practised: 100 for willCap and 10 for the rest, unless a branch below
    // replaces them.
    int level = kind == RoutineKind::willCap ? WillLevel : RoutineLevel;
    if (const auto* const dish = dynamic_cast<const Eat_Routine*>(routine)) {
      // Dishes and coins share a class. A row in the greed table marks a coin, and that decides
      // which tab must be open.
      const bool isCoin = _main->process.masterData->greed[kind] != nullptr;
      if (!_main->elements->IsShown(isCoin ? ElementKind::greed_routine : ElementKind::gluttony_routine) ||
          dish->HowMuchCanEat() <= 0)
        continue;
      level = 1;
    } else if (const auto* const habit = dynamic_cast<const Habit_Routine*>(routine)) {
      const HabitRoutineMasterData& data = habit->Data();
      if (data.group == LevelEffectSummaryKind::envy_routine && IsPlentiful(DomainResource::envyUpgradePoint))
        _main->S.subLevels_ability[kind] = 1;
      const auto isPlentiful = [this](const auto& cost) {
        // A source isn't enough: with a limit of 0 the resource could never hold the price.
        return IsPlentiful(cost.ResourceId) && (*_main->resources)[cost.ResourceId].Max() > 0;
      };
      if (!habit->CanAllocateAgent() || !std::ranges::all_of(data.cost, isPlentiful)) continue;
      for (const auto& gain : data.effect) Supply(gain.ResourceId);
      if (data.group == LevelEffectSummaryKind::class_routine) level = LessonLevel;
    } else if (!routine->CanClick()) {
      continue;
    }
    // Written once per life, because Reach puts the routine into _done and later rounds skip it.
    _main->SR.levels_ability[kind] = level;
    Reach(kind);
  }
}

void Explorer::Befriend() {
  for (Ally& ally : _main->allies->List()) {
    // The bound on the level matters for allies that can rise without end; otherwise they would be
    // bought again every round and the life would go on forever.
    if (ally.ToShowLevelUp() && ally.Level() < MostAllyLevels && ally.CanPurchase(AllyCostKind::summon)) {
      ally.Purchase(AllyCostKind::summon, MostAllyLevels);
      _isMoving = true;
    }
    // Also covers allies who joined without a purchase.
    if (ally.Obtained()) Reach(ally.kind);
  }
}

void Explorer::Forge() {
  if (!_main->elements->IsShown(ElementKind::party_equipment)) return;
  for (Equipment& piece : _main->equipments->List()) {
    if (!piece.IsShown()) continue;
    if (!piece.IsMade()) {
      // Ingredients are put in bit by bit, so their limits don't count.
      const auto& costs = piece.data.initResourceCost;
      const auto canGather = [this](const auto& cost) {
        const Resource& resource = (*_main->resources)[cost.resource];
        // A price of 800 can be met from a plentiful resource with a limit of 500, since it is
        // paid in portions. Without a source, all 800 must already be in stock.
        return IsPlentiful(cost.resource) ? resource.Max() > 0 : resource.GetValue() >= cost.RequiredValue;
      };
      if (!std::ranges::all_of(costs, canGather)) continue;
      for (const auto& cost : costs) {
        // Provides the full price for a moment, so that one call of AddIngredients stands for many
        // small ones.
        if (IsPlentiful(cost.resource)) (*_main->resources)[cost.resource].SetValue(cost.RequiredValue);
      }
      piece.AddIngredients();
      piece.Make();
      // Takes the plentiful stocks back to their limits, so that the amounts set for this piece
      // don't carry over to the next price.
      for (const auto& cost : costs) Refill(cost.resource);
    }
    // Making a piece isn't enough. It counts as reached only when it can also be improved, which
    // matches the obstacle that NoteObstacles reports.
    if (piece.IsMade() && piece.CanAdditionalLevelUp()) Reach(piece.kind);
  }
}

void Explorer::TakeSteps() {
  for (UpgradeAction* step : _main->upgradeActions->List()) {
    if (step->IsCompleted()) continue;
    // Releases are applied right before each step is looked at, so a step taken earlier in this
    // pass can open a later one without waiting for the next round.
    ApplyReleaseComplete(*_main, *step);
    if (!step->IsActive() || IsChoice(*_main, step->Kind())) continue;
    while (Take(*step)) {
    }
  }
}

// Takes a step once and tells whether that worked. False means that it is closed or that the click
// had no effect, which ends the loop in TakeSteps.
bool Explorer::Take(UpgradeAction& step) {
  if (!step.IsActive()) return false;
  const int next = step.NextClearNum();
  Prepare(step.GetCost(next), step.GetEffect(next));
  step.OnClick();
  // The click reports nothing itself; only the count shows whether the step was accepted.
  if (step.ClearNum() < next) return false;
  // Prepare may have halved these stocks to make room, so they are filled up again, and resources
  // gained for the first time are recorded.
  ForEachStock(*_main, step.GetEffect(next), [this](const auto& stock) { Refill(stock.id); });
  // A step that can be taken three times but stops at two remains a gap.
  if (next == step.data.MaxClearNum) _discoveries.Add(step.Kind());
  return _isMoving = true;
}

// Called when nothing else is left to do. Makes all choices outside the main road, or else a single one.
void Explorer::Choose() {
  // The order of these values is the order in which choices are tried, because the sort compares
  // them first. Side steps come first and endings last, with the scenario's own ending ahead of
  // the others.
  enum class Urgency { Aside, MainRoad, ClosesSomethingNew, OwnEnding, OtherEnding };
  const VarnelId scenario = _main->S.currentVarnel;
  const VarnelInfo* const guide = _main->process.masterData->varnels[scenario];
  const auto isNew = [this](const LockCondition& lock) {
    return lock.Id.kind == FlagId::Kind::Upgrade && !_discoveries.Has(UpgradeId(lock.Id.order));
  };
  const auto urgencyOf = [&](const UpgradeAction& step) {
    const UpgradeId kind = step.Kind();
    // Tested first, so an ending that also closes something new still counts as an ending. Without
    // a guide for the current scenario, every ending is treated as another's.
    if (IsEnding(*_main, kind))
      return guide && guide->UpgradeIdToClear == kind ? Urgency::OwnEnding : Urgency::OtherEnding;
    // Taking a known step again gains little and would cost the chance to see what it closes, so
    // it is put off. A step that is itself new isn't held back by this.
    if (_discoveries.Has(kind) && std::ranges::any_of(_main->flags->EventsToLock(kind), isNew))
      return Urgency::ClosesSomethingNew;
    return step.data.isOnNext ? Urgency::MainRoad : Urgency::Aside;
  };

  std::vector<std::tuple<Urgency, int, uint64_t, UpgradeAction*>> choices;
  for (UpgradeAction* step : _main->upgradeActions->List()) {
    // Among equally urgent choices, the one taken less often in this scenario goes first: 0 times
    // beats 1. The dice decide only when that is equal too, so later visits to a scenario tend to
    // take another branch.
    if (step->IsActive() && IsChoice(*_main, step->Kind()))
      choices.emplace_back(urgencyOf(*step), _discoveries.TimesChosen(scenario, step->Kind()), _dice(), step);
  }
  std::ranges::sort(choices);
  for (const auto& [urgency, times, dice, step] : choices) {
    // Live calls this only while _isMoving is false. All side choices may be taken in one go, but
    // after any success nothing more urgent follows until another round has used what was opened.
    if (_isMoving && urgency != Urgency::Aside) return;
    // A choice taken just before may have closed this one; Take checks that again and returns
    // false.
    if (!Take(*step)) continue;
    ++_discoveries.TimesChosen(scenario, step->Kind());
    // A scenario counts as reached only through its own ending. Hard modes tied to it wait for
    // this entry.
    if (urgency == Urgency::OwnEnding) _discoveries.Add(scenario);
  }
}

// Collects the rewards for repeated endings, hard modes and awards.
void Explorer::CollectRewards() {
  Save& S = _main->S;
  const MasterData& content = *_main->process.masterData;
  for (const VarnelInfo& scenario : content.varnels) {
    int& clears = S.clearNum_varnel[scenario.VarnelId];
    if (clears == 0) continue;
    // One real clear stands for as many as the rewards ask for: with a maximum of 5, a count of 1
    // becomes 5 and a count of 7 stays.
    clears = std::max(clears, scenario.MaxClearNum);
    _isMoving |= S.gotRewardNum_varnel[scenario.VarnelId] < scenario.MaxClearNum;  // one a round
  }
  for (const HardmodeMasterData& mode : content.hardmodes) {
    const bool isOffered = !mode.toBeActive || mode.toBeActive->IsMet(*_main);
    // The insertion must remain the last condition. Placed earlier, it would mark a mode that
    // isn't open yet, and the mode would then be skipped in all later lives as well.
    if (!_main->elements->IsShown(ElementKind::hardmode) || !isOffered ||
        !_discoveries.Has(mode.varnelKind) || !_clearedModes.insert(mode.kind).second)
      continue;
    mode.rewards.Calculate(*_main, Saved(*_main), 1);
    for (const auto& [clear, reward] : mode.specificRewards) {
      // A maximum of 0 means that there is none, so every special reward is given. With a maximum
      // of 3, the reward for the third clear counts and one for the fifth doesn't.
      if (mode.maxClearNum == 0 || clear <= mode.maxClearNum) reward->Calculate(*_main, Saved(*_main), 1);
    }
    Reach(mode.kind);
  }
  _main->achievements->Release();
  for (const Achievement& achievement : _main->achievements->List()) {
    if (!achievement.IsShown() || achievement.Cleared()) continue;
    const AchievementMasterData& data = *content.achievements[achievement.kind()];
    // The other counts grow without end.
    if (data.AchievementType == AchievementType::LuckMaxNumber && !achievement.CanClaim()) {
      _discoveries.SetObstacle(data.AchievementId, fmt::format("only {} friends", S.luck_maxed_num));
      continue;
    }
    data.Rewards.Calculate(*_main, Saved(*_main), 1);
    S.cleared_achievement[data.AchievementId] = true;
    Reach(data.AchievementId);
  }
}

// ---- At the end of a life

void Explorer::NoteWhatIsOpen() {
  Main& main = *_main;
  main.timing.Called1p10sList.DoAll();  // updates the shop's offers and the platform's achievements
  for (const RubyItem& item : main.rubyShop->List()) {
    if (!item.IsShown()) continue;
    _discoveries.Add(item.info.RubyItemId);
    // This loop must therefore run before the one over the tabs, which collects the options.
    main.S.purchasedNum_RubyItem[item.info.RubyItemId] = 1;  // some release an option
  }
  for (const ElementId tab : ElementId::All()) {
    if (main.elements->IsShown(tab)) _discoveries.Add(tab);
    // The sacred ritual is always shown on the tab of the rituals.
    if (!main.elements->IsShown(tab == ElementKind::sacredRitual ? ElementId(ElementKind::ritual) : tab))
      continue;
    // Groups are walked by number, so gameplay must stay the last value of OptionGroup, or those
    // after it would be left out.
    for (int group = 0; group <= static_cast<int>(OptionGroup::gameplay); ++group) {
      for (const AnyId option : OptionsOn(main, tab, static_cast<OptionGroup>(group)))
        _discoveries.Add(option);
    }
  }
  for (const AreaId area : AreaId::All()) {
    if (main.S.released_area[area]) _discoveries.Add(area);
  }
  for (const HeroTitle* const title : main.titles->Earned()) _discoveries.Add(title->kind);
  for (const PreferredSkill& skill : main.skills->List()) {
    if (!skill.IsActive() || !main.elements->IsShown(ElementKind::skill_party)) continue;
    Prepare(skill.data.cost, {});
    const auto canLearn = [&](const Ally& ally) { return ally.Obtained() && ally.CanLearn(skill); };
    // The price was filled up just above, so if it still can't be paid, a limit is too low or a
    // source is missing.
    if (!skill.data.cost.CanPurchase(main, 1)) {
      _discoveries.SetObstacle(skill.kind, Shortage(skill.data.cost, 1));
    } else if (std::ranges::none_of(main.allies->List(), canLearn)) {
      _discoveries.SetObstacle(skill.kind, "nobody can learn it");
    } else {
      _discoveries.Add(skill.kind);
    }
  }
}

void Explorer::NoteObstacles() {
  Main& main = *_main;
  // Finds a single reason. Unmet restrictions hide a shortage, and the reward is blamed only if
  // neither applies. Things reached in any life are left alone.
  const auto note = [&](AnyId id, const ConditionList& restrictions, const DealingList& cost, double factor) {
    if (_discoveries.Has(id)) return;
    const std::string shortage = Shortage(cost, factor);
    _discoveries.SetObstacle(id, !restrictions.AllAreTrue(main, true)
                                     ? "restricted by " + restrictions.DetailWithoutColor(main, ", ")
                                 : shortage.empty() ? "on offer, but its reward can't be given"
                                                    : shortage);
  };
  for (const UpgradeAction* step : main.upgradeActions->List()) {
    const int next = step->NextClearNum();
    // A step that was never released gets no obstacle from this loop, which lets Gaps say that it
    // never turns up.
    if (step->IsActive())
      note(step->Kind(), step->data.restrictions, step->GetCost(next), step->GetCostFactor(next));
    else if (step->IsReleased())
      _discoveries.SetObstacle(step->Kind(), "closed before it can be taken");
  }
  for (const InstantAction& errand : main.instantActions->List()) {
    if (errand.IsActive()) note(errand.kind, errand.data.restrictions, errand.data.cost, 1);
  }
  for (const LoopAction& job : main.loopActions->List()) {
    if (job.IsActive()) note(job.kind, job.data.restrictions, job.data.initCost, 1);
  }
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.IsActiveSelf()) continue;
    // A locked dungeon is judged by what unlocking asks for, an open one by its own restrictions
    // and no price.
    if (const DungeonUnlockInfo* const obstacle = dungeon.Locked() ? dungeon.GetUnlockInfo() : nullptr)
      note(dungeon.kind, obstacle->restrictions, obstacle->cost, 1);
    else
      note(dungeon.kind, dungeon.data.restrictions, {}, 1);
  }
  for (const Equipment& piece : main.equipments->List()) {
    // From here on obstacles are set even for things already reached, which does no harm because
    // Gaps leaves those out.
    if (!piece.IsShown()) continue;
    _discoveries.SetObstacle(piece.kind,
                             piece.IsMade() ? "can't be improved" : "needs " + piece.InitCosts.Detail());
  }
  for (const Routine* routine : main.routines->List()) {
    if (routine->IsShown()) _discoveries.SetObstacle(routine->kind, "can't be paid or practised");
  }
}

// Names each stock that can't cover its part of the price, and returns an empty text if all can.
std::string Explorer::Shortage(const DealingList& cost, double factor) const {
  std::string text;
  const auto tell = [&](const Normal_Dealing::Stock& stock) {
    const bool isPlentiful = IsPlentiful(stock.id);
    // Costs are negative changes, so a price of 900 arrives as -900. A plentiful stock is measured
    // by its limit, as it can be refilled: a limit of 900 is enough, a limit of 500 gets reported.
    // A scarce one is measured by what is owned.
    if (-stock.change <= (isPlentiful ? stock.max : stock.owned)) return;
    text += fmt::format("{}costs {} {}, {}", text.empty() ? "" : "; ", -stock.change,
                        WritersName(*_main, stock.id),
                        isPlentiful ? fmt::format("limit {}", stock.max) : "no source");
  };
  ForEachStock(*_main, cost, tell, factor);
  return text;
}
