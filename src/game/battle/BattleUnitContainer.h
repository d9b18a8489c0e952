#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/Signal.h"
#include "game/battle/BattleUnit.h"

// Both sides of the battle: the party and the enemies of the current floor.
class BattleUnitContainer {
 public:
  static constexpr int MAX_ENEMY_NUM = 5;

  explicit BattleUnitContainer(Main& main);
  ~BattleUnitContainer();

  const std::vector<BattleUnit*>& Allies() const { return _allies; }
  const std::vector<BattleUnit*>& Enemies() const { return _enemies; }

  // The party is summoned once per run, enemies once per floor. References must outlive the fight.
  void SummonAllAlly(std::span<const AllyId> party, const IMagStats& dungeon);
  void SummonAllEnemy(std::span<const EnemyId> enemies, const IBaseStats& dungeon);
  // During a fight, at this place or at the end. Null: five are there already.
  BattleUnit* SummonEnemy(EnemyId kind, std::optional<int> index = std::nullopt);
  void EraseEnemiesCorpse();
  void EraseAllUnits();

  // Advances both sides. `seconds` must not exceed GetSecondsToTheNextSkill().
  void GetProgress(float seconds);
  float GetSecondsToTheNextSkill();
  bool AnyAllyIsAlive() const;
  bool AnyEnemyIsAlive() const;

  // Writes to the battle log. `words` is called only if the line is kept: not for time away.
  template <class Words>
  void Say(Words&& words) {
    if (IsHeard()) Write(words());
  }

  // Set by DungeonProcessor. Null: the ally isn't in the content.
  std::function<std::optional<AllyFighter>(AllyId)> fighter;
  // An enemy was defeated, in an absence so many at once; gives experience to the gear.
  Signal<EnemyId, int> defeated;
  // For the battle page: damage; negative: healing.
  Signal<const BattleUnit&, double> damaged;
  Signal<const BattleUnit&, double> attacked;  // and the factor on its power

  Main& main;

 private:
  using Units = std::vector<std::unique_ptr<BattleUnit>>;

  bool IsHeard() const;
  void Write(std::string line);
  BattleUnit& Add(std::unique_ptr<BattleUnit> unit) { return *_units.emplace_back(std::move(unit)); }

  Units _units;  // all of this run; defeated ones may still be referred to
  Units _gone;   // of the last run, kept because it can end in the middle of a cast
  std::vector<BattleUnit*> _allies, _enemies;
  const IBaseStats* _dungeon = nullptr;  // base stats of the enemies
};
