/*
 * Holds the units of both sides and moves the fight forward in steps. Ownership and membership are
 * apart: `_units` owns the objects, while `_allies` and `_enemies` are plain pointers in the order
 * of each side. Both sides must be summoned before GetSecondsToTheNextSkill() is asked, and its
 * answer is the longest step that GetProgress() may take. A step updates the units of both sides
 * before either holder of the right charges.
 */
#include "game/battle/BattleUnitContainer.h"

#include <algorithm>
#include <stdexcept>

#include "game/battle/Enemy.h"
#include "game/Main.h"
#include "game/notices/Log.h"

namespace {

BattleUnit* WithRight(const std::vector<BattleUnit*>& side) {
  const auto found = std::ranges::find_if(side, &BattleUnit::HasRight);
  return found == side.end() ? nullptr : *found;
}

float SecondsToCast(const std::vector<BattleUnit*>& side) {
  BattleUnit* const unit = WithRight(side);
  // An empty side ends here too, since nobody in it can hold the right.
  if (!unit) throw std::logic_error("there are no units who has the attack right");
  return unit->GetSecondsToCastSkill();
}

bool AnyIsAlive(const std::vector<BattleUnit*>& side) {
  return std::ranges::any_of(side, &BattleUnit::IsAlive);
}

void Begin(const std::vector<BattleUnit*>& side) {
  if (side.empty()) return;
  side.front()->GiveRight();
  side.front()->GiveRightToFirst();  // a unit with 0 max HP starts defeated
}

}  // namespace

BattleUnitContainer::BattleUnitContainer(Main& a_main) : main(a_main) {}
BattleUnitContainer::~BattleUnitContainer() = default;

void BattleUnitContainer::SummonAllAlly(std::span<const AllyId> party, const IMagStats& dungeon) {
  _allies.clear();
  for (const AllyId kind : party) {
    if (const auto ally = fighter(kind)) {
      _allies.push_back(&Add(std::make_unique<AllyBattleUnit>(*this, *ally, dungeon)));
    }
  }
  Begin(_allies);
}

void BattleUnitContainer::SummonAllEnemy(std::span<const EnemyId> enemies, const IBaseStats& dungeon) {
  _dungeon = &dungeon;
  _enemies.clear();
  for (const EnemyId kind : enemies) {
    if (Enemy* const enemy = (*main.enemies)[kind]) {
      _enemies.push_back(&Add(std::make_unique<EnemyBattleUnit>(*this, *enemy, dungeon)));
    }
  }
  Begin(_enemies);
}

BattleUnit* BattleUnitContainer::SummonEnemy(EnemyId kind, std::optional<int> index) {
  const int count = static_cast<int>(_enemies.size());
  const int place = index.value_or(count);
  Enemy* const enemy = (*main.enemies)[kind];
  // With 3 enemies, places 0 to 3 are accepted and no index means 3, the end. Defeated units not
  // yet erased count towards the limit, and `_dungeon` is null until SummonAllEnemy() has run.
  if (!enemy || !_dungeon || count >= MAX_ENEMY_NUM || place < 0 || place > count) return nullptr;
  BattleUnit& unit = Add(std::make_unique<EnemyBattleUnit>(*this, *enemy, *_dungeon));
  if (!WithRight(_enemies)) unit.GiveRight();  // its summoner has just fallen, the last of the side
  _enemies.insert(_enemies.begin() + place, &unit);
  return &unit;
}

void BattleUnitContainer::EraseEnemiesCorpse() {
  // Only the pointers go; `_units` still owns the fallen, so a `lastAttackedUnit` that refers to
  // one stays valid.
  std::erase_if(_enemies, [](const BattleUnit* unit) { return !unit->IsAlive(); });
}

void BattleUnitContainer::EraseAllUnits() {
  _allies.clear();
  _enemies.clear();
  // The next GetProgress() destroys them, before it touches any unit.
  std::ranges::move(_units, std::back_inserter(_gone));
  _units.clear();
}

void BattleUnitContainer::GetProgress(float seconds) {
  _gone.clear();
  for (BattleUnit* const unit : _allies) unit->GetProgress(seconds);
  for (BattleUnit* const unit : _enemies) unit->GetProgress(seconds);

  // Both sides charge at once. A unit that gets the right by this cast starts with the next step.
  BattleUnit* const ally = WithRight(_allies);
  BattleUnit* const enemy = WithRight(_enemies);
  if (ally && ally->IsAlive()) ally->AccumulateSkill(seconds);
  // The ally's cast may have defeated this enemy or moved its right, so both are checked
  // afterwards. The pointer holds even if the cast ended the run, as `_gone` keeps the unit.
  if (enemy && enemy->IsAlive() && enemy->HasRight()) enemy->AccumulateSkill(seconds);
}

float BattleUnitContainer::GetSecondsToTheNextSkill() {
  return std::min(SecondsToCast(_allies), SecondsToCast(_enemies));
}

bool BattleUnitContainer::AnyAllyIsAlive() const { return AnyIsAlive(_allies); }
bool BattleUnitContainer::AnyEnemyIsAlive() const { return AnyIsAlive(_enemies); }

bool BattleUnitContainer::IsHeard() const { return main.PlayerIsHere(); }
void BattleUnitContainer::Write(std::string line) {
  if (!line.empty()) main.battleLog->Add(std::move(line));
}
