#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/content/rows/Drop.h"
#include "kinds/generated/Ids.h"

class BattleUnit;
struct Main;

// One possible drop of an enemy.
struct IDrop {
  virtual ~IDrop() = default;
  virtual void GetDropInBulk(Main& main, int number) const = 0;  // grants `number` hits without a text
  virtual std::string GetDrop(
      Main& main) const = 0;  // grants one hit and returns its text; empty: nothing granted
  // In percent. `lastAttackedUnit` is the unit that defeated the enemy, or null.
  virtual float Probability(const Main& main, const BattleUnit* lastAttackedUnit) const = 0;
  virtual std::string Detail(const Main& main) const = 0;
};
using DropPtr = std::shared_ptr<const IDrop>;

DropPtr MakeDrop(const DropData& data);
DropPtr MakeResourceDrop(ResourceId resource, double amount, float probability);
DropPtr MakeSeedsDrop(double amount, float probability);

// A factor on the chance of research on an ally: grows with the defeats of his kind until the first is found.
float ResearchChanceFactor(const Main& main, AllyId ally);

// All drops of an enemy kind.
class DropList {
 public:
  explicit DropList(EnemyId enemy) : _enemyId(enemy) {}

  void Add(DropPtr drop) { _drops.push_back(std::move(drop)); }
  // Rolls every drop once, for one defeat, and logs the loot.
  void GetDrop(Main& main, const BattleUnit* lastAttackedUnit) const;
  // For `fallen` defeats at once, without a log line.
  void GetDropInBulk(Main& main, int fallen) const;
  std::string Detail(const Main& main) const;
  const IDrop* EnvySin() const;  // null: it has no such drop

 private:
  EnemyId _enemyId;
  std::vector<DropPtr> _drops;
};
