/*
 * Plays the game beyond the gate by itself, as a set of habits that the SlowPlayer at home carries
 * out. Each habit does at most one thing per call and returns whether it did something.
 * GoOutOrHome switches between home and dungeon, and _since, the time of the last switch, decides
 * how long he stays in either. WhereTo picks the dungeon from what Missing finds lacking and from
 * the power at earlier defeats. Notice reports through Tell, which lets each piece of news through
 * once.
 */
#include "support/GatePlayer.h"

#include <algorithm>
#include <cmath>

#include "game/actions/InstantActions.h"
#include "game/allies/Allies.h"
#include "game/content/MasterData.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/party/LearnableSkills.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/rebirth/DarkRitual.h"
#include "game/rebirth/SacredRitual.h"
#include "game/resources/Resources.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FolderUpgradeKind.h"
#include "kinds/generated/InstantKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"
#include "support/Game.h"

namespace {

constexpr double Trip = 240, Stay = 180;  // seconds that he likes to be out, and at home
// Raise tries these in order and buys the first that is possible.
constexpr std::pair<AllyCostKind, ResourceKind> Trainings[] = {
    {AllyCostKind::physical, ResourceKind::physicalpoint},
    {AllyCostKind::special, ResourceKind::specialpoint},
    {AllyCostKind::magical, ResourceKind::magicalpoint}};

}  // namespace

GatePlayer::GatePlayer(Game& game) : home(game), _game(game) {
  // Notice belongs to the first habit, so that news is gathered even if nothing is done.
  home.habits = {[this] { return Notice(), TakePartInRituals(); },
                 [this] { return RaiseFriends() || Exercise(); }, [this] { return ChooseParty(); },
                 [this] { return GoOutOrHome(); }};
}

bool GatePlayer::Hurry(const std::function<bool()>& isOver, double patience) {
  // The usual habits are set aside, so he neither fights nor trains in a hurry. The replacement
  // returns false because filling the purse doesn't count as having found something to do.
  const auto habits = std::exchange(home.habits, {[this] { return HaveEverything(), false; }});
  const bool isCurious = std::exchange(home.isCurious, true);
  const bool isDone = home.PlayUntil(isOver, patience);
  home.isCurious = isCurious;
  home.habits = habits;
  return isDone;
}

void GatePlayer::HaveEverything() {
  Resources& resources = *_game->resources;
  for (const ResourceId id : Missing()) resources[id].SetValue(resources[id].Max());
  // Set after the loop, so experience gets this amount even if it was among the missing resources
  // and had just been filled.
  resources[ResourceKind::exp].SetValue(15'000);
  if (_game->sacredRitual->CanJudge()) _game->sacredRitual->JudgeRank();
  if (_game->SR.released_element[ElementKind::darkRitual] && _game->S.darkritual_num < 3) {
    // The waiting time counts as over, so the ritual can follow at once. The count is checked on
    // each call, so this stops at three.
    _game->S.timeFromLastAscend = DarkRitual::TIME_CONDITION;
    _game->darkRitual->DoShallowAscend();
  }
  for (Dungeon& dungeon : _game->dungeons->List()) {
    if (!dungeon.CanChoose()) continue;
    // Unlocking may fail, hence the second look at the lock. The victory is then granted without a
    // fight.
    dungeon.Unlock();
    if (!dungeon.Locked()) dungeon.WonAction();
    // Ten is the count from which ChooseParty and WhereTo no longer care about the wolves.
    if (dungeon.kind == DungeonKind::nornSpecialTraining) _game->SR.num_npcA_attackedToWolf = 10;
  }
}

void GatePlayer::GrowUp() {
  home.refused.push_back(UpgradeKind::permissionToGoOut);  // as long as there is anything else to do
  // The condition is never met, so this ends when he has found nothing else to do for 20 seconds.
  // Only then may he buy the permission, until he has it three times.
  Hurry([] { return false; }, 20);
  home.refused.pop_back();
  Hurry([&] { return _game->SR.clearNum_upgrade[UpgradeKind::permissionToGoOut] == 3; }, 20);
  // Everything bought so far becomes known without being news, and the clock returns to 0. The
  // times in the news therefore count from the gate.
  for (const SlowPlayer::Purchase& purchase : home.purchases) _known.push_back(purchase.name);
  home.purchases.clear();
  home.seconds = 0;
  (*_game->resources)[ResourceKind::inspiration].SetValue(0);
  _game->S.timeFromLastAscend = 50 * 60;
}

void GatePlayer::Leave(double seconds) {
  _game.Leave(seconds);
  _game.Play(1);
  home.seconds += seconds;
  // The absence doesn't count towards the trip or the stay. Otherwise an hour away would exceed
  // the 240 seconds of a trip, and he would turn back at once.
  _since = home.seconds;
}

void GatePlayer::Tell(std::string what) {
  if (std::ranges::find(_known, what) != _known.end()) return;
  _known.push_back(what);
  news.push_back({home.seconds, std::move(what)});
}

// Goes through everything each time and leaves it to Tell to drop what is known already.
void GatePlayer::Notice() {
  for (const SlowPlayer::Purchase& purchase : home.purchases) Tell(purchase.name);
  for (const Dungeon& dungeon : _game->dungeons->List()) {
    if (_game->SR.clearNum_Dungeon[dungeon.kind] > 0) Tell("won: " + Name(dungeon.kind));
  }
  for (const Ally& ally : _game->allies->List()) {
    if (ally.Obtained() && ally.kind != AllyKind::You) Tell("friend: " + Name(ally.kind));
  }
}

bool GatePlayer::TakePartInRituals() {
  if (_game->sacredRitual->CanJudge()) return _game->sacredRitual->JudgeRank(), true;
  DarkRitual& ritual = *_game->darkRitual;
  if (!_game->SR.released_element[ElementKind::darkRitual] || !ritual.Available()) return false;
  // The ritual has to raise the talent by a fifth at least: with a factor of 10 he waits until it
  // would be 12.
  if (ritual.GetTalent() < 1.2 * _game->S.talentFactor) return false;
  ritual.DoShallowAscend();
  Tell("dark ritual " + std::to_string(_game->S.darkritual_num));
  return true;
}

// His friends get the seeds that nobody else in town is waiting for.
bool GatePlayer::Raise(Ally& ally) {
  // What a cost takes of this seed, as a positive number: a change of -30 gives 30. Other costs
  // give 0.
  const auto price = [&](const DealingPtr& cost, ResourceId seed) {
    const auto stock = cost->GetStock(*_game, 1);
    return stock && stock->id == AnyId(seed) ? -stock->change : 0;
  };
  for (const auto& [training, seed] : Trainings) {
    if (ally.GetCanPurchase(training, 1) < 1) continue;
    // The highest price among the active steps is held back. If two of them ask for 30 and 50, a
    // friend is trained only while there are more than 50. For himself nothing is held back.
    double kept = 0;
    for (const UpgradeAction* step : _game->upgradeActions->List()) {
      if (ally.kind == AllyKind::You || !step->IsActive()) continue;
      for (const DealingPtr& cost : step->GetCost(step->NextClearNum()).GetContents())
        kept = std::max(kept, price(cost, seed));
    }
    if ((*_game->resources)[seed].GetValue() <= kept) continue;
    ally.Purchase(training, 1);
    return true;
  }
  return false;
}

// Ink that no line of the Margin waits for makes him stronger.
bool GatePlayer::Exercise() {
  InstantAction& exercise = *(*_game->instantActions)[InstantKind::status_base_ar];
  const auto wantsInk = [&](const UpgradeAction* step) {
    return step->IsActive() && step->data.folderId == FolderUpgradeKind::akashic_record;
  };
  if (!exercise.CanClick() || std::ranges::any_of(_game->upgradeActions->List(), wantsInk)) return false;
  exercise.ExecuteClick();
  return true;
}

bool GatePlayer::RaiseFriends() {
  // Summoning levels come first and for all allies, while the trainings below are only for members
  // of the party.
  for (Ally& ally : _game->allies->List()) {
    if (ally.ToShowLevelUp() && ally.CanPurchase(AllyCostKind::summon))
      return ally.Purchase(AllyCostKind::summon), true;
  }
  for (const AllyId member : _game->party->Members()) {
    Ally& ally = *(*_game->allies)[member];
    if (ally.ToShowLevelUp() && Raise(ally)) return true;
  }
  return false;
}

// Everybody who can hit, and Norn if there are wolves to be counted. They are taught the hardest blow.
bool GatePlayer::ChooseParty() {
  // He himself always ranks first, and npcA comes next until ten wolves are counted. The others
  // are ranked by health times attack.
  const auto worth = [&](const Ally& ally) {
    if (ally.kind == AllyKind::You) return 1e9;
    if (ally.kind == AllyKind::npcA && _game->SR.num_npcA_attackedToWolf < 10) return 1e8;
    return ally.GetStats(StatusKind::maxHp) * ally.GetStats(StatusKind::attack);
  };
  std::vector<Ally*> friends;
  for (Ally& ally : _game->allies->List()) {
    if (ally.Obtained()) friends.push_back(&ally);
  }
  // The stable order keeps allies of equal worth in place, so the party doesn't change without a
  // reason.
  std::ranges::stable_sort(friends, std::ranges::greater(), [&](const Ally* ally) { return worth(*ally); });
  if (friends.size() > Party::NumberOfFighters) friends.resize(Party::NumberOfFighters);
  for (const Ally* ally : friends) {
    if (_game->party->Contains(ally->kind)) continue;
    std::vector<AllyId> party;
    for (const Ally* each : friends) party.push_back(each->kind);
    // The party is reduced to its first member and then filled up in order of worth. This ends the
    // call, so skills are looked at only when all the chosen are already in the party.
    _game->party->Override({&party.front(), 1});
    for (size_t i = 1; i < party.size(); ++i) _game->party->Add(party[i]);
    return true;
  }
  if (!_game->SR.released_element[ElementKind::skill_party]) return false;
  for (Ally* ally : friends) {
    const PreferredSkill* best = (*_game->skills)[ally->PreferredSkill()];
    // Damage over time, with 10 added to the value: a value of 20 at an interval of 2 gives 15,
    // and 5 at 0.5 gives 30. No skill counts as 0, so any with a positive result replaces it.
    const auto strength = [](const PreferredSkill* skill) {
      return skill && skill->data.skill ? (10 + skill->data.skill->value) / skill->data.skill->interval : 0;
    };
    for (const PreferredSkill& skill : _game->skills->List()) {
      if (skill.IsActive() && ally->CanLearn(skill) && strength(&skill) > strength(best)) best = &skill;
    }
    if (!best || best->kind == ally->PreferredSkill()) continue;
    ally->SetPreferredSkill(best->kind);
    _game->party->Apply();
    Tell("skill: " + Name(best->kind));
    return true;
  }
  return false;
}

// The root keeps the sum in proportion to the stats: 400 health and 100 attack give 200, and twice
// of both gives 400. WhereTo compares this with the power at a defeat.
double GatePlayer::Power() const {
  double power = 0;
  for (const AllyId member : _game->party->Fighters()) {
    const Ally& ally = *(*_game->allies)[member];
    power += std::sqrt(ally.GetStats(StatusKind::maxHp) * ally.GetStats(StatusKind::attack));
  }
  return power;
}

// What there is too little of, for a step or for what lies across an entrance.
std::vector<ResourceId> GatePlayer::Missing() const {
  std::vector<ResourceId> missing;
  const auto look = [&](const DealingList& costs) {
    for (const DealingPtr& cost : costs.GetContents()) {
      const auto stock = cost->GetStock(*_game, 1);
      // The change of a cost is negative: 20 owned and a change of -30 leave -10, so the resource
      // is missing. A resource may be listed twice, which doesn't matter to the callers, as they
      // only search the list or fill what is on it.
      if (stock && *stock->id.Type == ResourceId::Type() && stock->owned + stock->change < 0)
        missing.emplace_back(stock->id.Order);
    }
  };
  for (const UpgradeAction* step : _game->upgradeActions->List()) {
    if (step->IsActive()) look(step->GetCost(step->NextClearNum()));
  }
  for (const Dungeon& dungeon : _game->dungeons->List()) {
    if (dungeon.CanChoose() && dungeon.Locked()) look(dungeon.GetUnlockInfo()->cost);
  }
  return missing;
}

// First what the story waits for, then friends whom he does not have yet.
double GatePlayer::WorthOf(const Dungeon& dungeon, const std::vector<ResourceId>& missing) const {
  const auto isMissing = [&](ResourceId id) { return std::ranges::find(missing, id) != missing.end(); };
  // The result is 1e7, 1e6 or 0. Rewards don't add up, the best one decides.
  double worth = 0;
  for (const DealingPtr& reward : dungeon.data.reward.GetContents()) {
    const auto stock = reward->GetStock(*_game, 1);
    if (stock && *stock->id.Type == ResourceId::Type() && isMissing(ResourceId(stock->id.Order))) worth = 1e7;
  }
  for (const FloorData& floor : dungeon.data.enemyList) {
    for (const EnemyId enemy : floor.enemies) {
      for (const DropData& drop : _game->process.masterData->enemies[enemy]->DropList) {
        if (drop.kind == DropData::Kind::Research && !_game->S.obtained_ally[drop.ally])
          worth = std::max(worth, 1e6);
        if (drop.kind == DropData::Kind::Resource && isMissing(drop.resource)) worth = std::max(worth, 1e7);
      }
    }
  }
  return worth;
}

Dungeon* GatePlayer::WhereTo() const {
  const std::vector<ResourceId> missing = Missing();
  Dungeon* best = nullptr;
  double bestWorth = -1;
  for (Dungeon& dungeon : _game->dungeons->List()) {
    if (!dungeon.CanChoose() || (dungeon.Locked() && !dungeon.CanUnlock())) continue;
    const bool isNew = _game->SR.clearNum_Dungeon[dungeon.kind] == 0;
    if (!isNew && !dungeon.data.CanLoop) continue;
    // After a defeat at a power of 200, he stays away from a place he has never won until he has
    // reached 214.
    if (isNew && Power() < _powerAtDefeat[dungeon.kind.Order] * 1.07) continue;
    const bool hasWolves =
        dungeon.kind == DungeonKind::nornSpecialTraining && _game->SR.num_npcA_attackedToWolf < 10;
    // The large numbers form ranks, and the health only decides within a rank. This holds as long
    // as it stays below 1e6, the smallest gap between them.
    const double worth = (isNew       ? 1e9
                          : hasWolves ? 1e8
                                      : WorthOf(dungeon, missing)) +
                         dungeon.data.DungeonParameter.maxHp;
    if (worth > bestWorth) best = &dungeon, bestWorth = worth;
  }
  return best;
}

bool GatePlayer::GoOutOrHome() {
  DungeonProcessor& run = *_game->dungeonProcessor;
  const DungeonId current = run.CurrentDungeon();
  // Remembers whether all were already down at the last call, so that one defeat isn't counted
  // again while they lie there. At home it becomes false.
  const bool hadLost =
      std::exchange(_hasLost, current != DungeonId() && !run.unitsContainer.AnyAllyIsAlive());
  if (current != DungeonId()) {
    if (_hasLost && !hadLost) {
      ++defeats;
      Tell("lost: " + Name(current));
      // Only the highest power at which he lost here is kept, so a later defeat in a weaker state
      // doesn't lower the bar.
      _powerAtDefeat[current.Order] = std::max(_powerAtDefeat[current.Order], Power());
      ++_lostInARow;
    }
    // Two defeats since he went in end the trip early, otherwise it lasts 240 seconds.
    if (_lostInARow < 2 && home.seconds - _since < Trip) return false;
    run.Exit(true, true);
    _since = home.seconds;
    return true;
  }
  Dungeon* const next = WhereTo();
  if (!next) return false;
  const bool isNew = _game->SR.clearNum_Dungeon[next->kind] == 0;
  // A place he has never won draws him out after 20 seconds, a known one after 180.
  if (home.seconds - _since < (isNew ? 20 : Stay)) return false;
  // WhereTo returns a locked dungeon only if it can be unlocked.
  if (next->Locked()) next->Unlock();
  next->EnterButtonOnClick(false);
  if (firstTrip == 0) firstTrip = home.seconds;
  _since = home.seconds;
  _lostInARow = 0;
  return true;
}

std::string GatePlayer::Strength() const {
  const Ally& you = *(*_game->allies)[AllyKind::You];
  // Rounded to whole numbers, for reading rather than for comparisons.
  const auto number = [&](StatusKind status) { return std::to_string(std::lround(you.GetStats(status))); };
  return "HP " + number(StatusKind::maxHp) + ", attack " + number(StatusKind::attack) + ", defense " +
         number(StatusKind::defense);
}
