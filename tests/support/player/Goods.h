#pragma once

#include <array>
#include <limits>
#include <string>
#include <vector>

#include "game/dealings/BulkDealing.h"
#include "kinds/generated/Ids.h"

struct EffectKind;

namespace autoplay {

constexpr double Never = std::numeric_limits<double>::infinity();
constexpr double Minute = 60, Hour = 3600;

// Something that can be collected: a resource, the research on an ally, or this life's victories in a
// dungeon.
class Good {
 public:
  static constexpr int Count = ResourceId::Length + AllyId::Length + DungeonId::Length;

  constexpr Good(ResourceId resource) : _index(resource.Order) {}
  constexpr Good(ResourceKind resource) : Good(ResourceId(resource)) {}
  static constexpr Good Research(AllyId ally) { return Good(FirstResearch + ally.Order); }
  static constexpr Good Victories(DungeonId dungeon) { return Good(FirstVictories + dungeon.Order); }

  bool IsResource() const { return _index < FirstResearch; }
  bool IsVictories() const { return _index >= FirstVictories; }
  bool IsResearch() const { return !IsResource() && !IsVictories(); }
  ResourceId AsResource() const { return ResourceId(_index); }
  AllyId AsAlly() const { return AllyId(_index - FirstResearch); }
  DungeonId AsDungeon() const { return DungeonId(_index - FirstVictories); }

  double Owned(const Main& main) const;
  double Limit(const Main& main) const;
  bool IsNearlyFull(const Main& main) const { return Owned(main) >= 0.9 * Limit(main); }

  size_t Index() const { return static_cast<size_t>(_index); }
  bool operator==(const Good&) const = default;

 private:
  static constexpr int FirstResearch = ResourceId::Length, FirstVictories = FirstResearch + AllyId::Length;
  constexpr explicit Good(int index) : _index(index) {}

  int _index;
};

template <class T>
struct PerGood : std::array<T, Good::Count> {
  T& operator[](Good good) { return this->data()[good.Index()]; }
  const T& operator[](Good good) const { return this->data()[good.Index()]; }
};

struct Amount {
  Good good;
  double value;  // above 0, in prices too
};

// A price or a yield. It contains each good at most once.
struct Amounts : std::vector<Amount> {
  void Add(Good good, double value);
  double Of(Good good) const;

  // Add `factor` times what the dealings take or give.
  void AddCosts(const Main& main, const DealingList& dealings, double factor = 1);
  void AddGains(const Main& main, const DealingList& dealings, double factor = 1);
  void AddCosts(const Main& main, const std::vector<BulkDealingPtr>& dealings, double factor = 1);

  double TimesOwned(const Main& main) const;         // how often it can be paid now
  double TimesWithinLimits(const Main& main) const;  // how often with all resources at their limits
};

// Whether a reward has a lasting effect on any number, or on this one.
bool HasLastingEffect(const DealingList& reward);
bool Improves(const DealingList& reward, const EffectKind& number);
bool Covers(const EffectKind& effect, const EffectKind& number);  // "status" covers the attack
EffectKind LimitOf(ResourceId resource);

}  // namespace autoplay
