#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/content/rows/Drop.h"
#include "kinds/generated/Ids.h"

class BattleUnit;
struct Main;

// What an enemy may leave behind: goods, seeds, a chest, or something learned about its kind.
struct IDrop {
  virtual ~IDrop() = default;
  virtual void GetDropInBulk(Main& main, int number) const = 0;  // so many at once, without a word
  virtual std::string GetDrop(Main& main) const = 0;             // what it was; empty: nothing
  // In percent. `lastAttackedUnit` is who struck the last blow, or null.
  virtual float Probability(const Main& main, const BattleUnit* lastAttackedUnit) const = 0;
  virtual std::string Detail(const Main& main) const = 0;
};
using DropPtr = std::shared_ptr<const IDrop>;

DropPtr MakeDrop(const DropData& data);
DropPtr MakeResourceDrop(ResourceId resource, double amount, float probability);
DropPtr MakeSeedsDrop(double amount, float probability);

// Everything that one kind of enemy may leave behind.
class DropList {
 public:
  explicit DropList(EnemyId enemy) : _enemyId(enemy) {}

  void Add(DropPtr drop) { _drops.push_back(std::move(drop)); }
  // One of them has fallen: the dice decide, and the battle's notes tell what it was.
  void GetDrop(Main& main, const BattleUnit* lastAttackedUnit) const;
  // So many have fallen while nobody was looking.
  void GetDropInBulk(Main& main, int fallen) const;
  std::string Detail(const Main& main) const;
  const IDrop* EnvySin() const;  // null: it never leaves sin behind

 private:
  EnemyId _enemyId;
  std::vector<DropPtr> _drops;
};
