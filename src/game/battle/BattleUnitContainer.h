#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/Signal.h"
#include "game/battle/BattleUnit.h"

// The field: the party on one side, the enemies of this floor on the other.
class BattleUnitContainer {
 public:
  static constexpr int MAX_ENEMY_NUM = 5;

  explicit BattleUnitContainer(Main& main);
  ~BattleUnitContainer();

  const std::vector<BattleUnit*>& Allies() const { return _allies; }
  const std::vector<BattleUnit*>& Enemies() const { return _enemies; }

  // A run begins with the party; every floor has its own enemies. What is given must outlive the fight.
  void SummonAllAlly(std::span<const AllyId> party, const IMagStats& dungeon);
  void SummonAllEnemy(std::span<const EnemyId> enemies, const IBaseStats& dungeon);
  // In the middle of a fight, at this place or at the end. Null: there is no room.
  BattleUnit* SummonEnemy(EnemyId kind, std::optional<int> index = std::nullopt);
  void EraseEnemiesCorpse();
  void EraseAllUnits();

  // Up to the next cast on either side; ask first how long that is.
  void GetProgress(float seconds);
  float GetSecondsToTheNextSkill();
  bool AnyAllyIsAlive() const;
  bool AnyEnemyIsAlive() const;

  // The battle's own notes. Words are made only when somebody can read them: not for the time away.
  template <class Words>
  void Say(Words&& words) {
    if (IsHeard()) Write(words());
  }

  // Who keeps the friends tells what they bring into battle. Null: no such friend.
  std::function<std::optional<AllyFighter>(AllyId)> fighter;
  // An enemy has fallen: what was worn in the battle learns from it.
  Signal<EnemyId> defeated;
  // For the eyes: numbers that fly off. Below 0: healed.
  Signal<const BattleUnit&, double> damaged;
  Signal<const BattleUnit&, double> attacked;  // and how many times stronger than usual

  Main& main;

 private:
  using Units = std::vector<std::unique_ptr<BattleUnit>>;

  bool IsHeard() const;
  void Write(std::string line);
  BattleUnit& Add(std::unique_ptr<BattleUnit> unit) { return *_units.emplace_back(std::move(unit)); }

  Units _units;  // of the whole run: who has fallen may still be spoken of
  Units _gone;   // of the last one, which may have ended in the middle of a blow
  std::vector<BattleUnit*> _allies, _enemies;
  const IBaseStats* _dungeon = nullptr;  // where the enemies live
};
