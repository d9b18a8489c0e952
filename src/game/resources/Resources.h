#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

struct Main;
struct ResourceMasterData;

// Where goes what no longer fits? As a rule it is lost; some resources turn into others.
struct IResourceTruncated {
  virtual ~IResourceTruncated() = default;
  virtual void TruncatedAction(double amount) = 0;
  virtual bool IsCompleted() const = 0;  // it can't go anywhere any more
  virtual double HowManyUntilItGetsFull(double value) const = 0;
};

// One thing that the hero can have an amount of: gold, stamina, courage. How much it is lies in the save, how
// much there can be and how fast it grows are two of the hero's numbers. It first shows itself when there is
// a hundredth of it, and having it may be an advantage in itself.
class Resource : private IReleaseComplete, private ILevelEffectClient {
 public:
  Resource(Main& main, ResourceId kind, const ResourceMasterData& data);

  const ResourceId kind;
  const ResourceMasterData& data;

  double GetValue() const { return _value; }
  double Max() const { return _max ? *_max : ReadMax(); }
  bool HasLimit() const { return Max() < 1e300; }                  // one that is worth telling
  double Regen() const { return _regen ? *_regen : ReadRegen(); }  // per second, may be below 0

  // What is too much goes where the overflow goes; nothing falls below 0.
  void AddValue(double value);
  void SubValue(double value);
  void SetValue(double value);  // also above the limit
  // Cuts it to the limit.
  void Truncate() { Truncate(Max()); }
  void Truncate(double threshold);
  // A place for what is too much, unless it has one already.
  void OfferOverflow(std::unique_ptr<IResourceTruncated> truncated) {
    if (!_truncated) _truncated = std::move(truncated);
  }

  bool IsCapped() const { return GetValue() >= Max(); }
  bool IsOverflow() const { return GetValue() > Max(); }
  // A reward, or a cost, can no longer take effect.
  bool IsCompleted(bool positiveDiff) const;
  // How many times `value` still fits.
  double HowManyUntilItGetsFull(double value) const;

  using IReleaseComplete::IsReleased;  // shown to the player
  const std::vector<LevelEffect>& Effects() const { return _effects; }

 private:
  friend class Resources;

  double ReadMax() const;
  double ReadRegen() const;
  void CheckZero() {
    if (!(_value >= 0)) _value = 0;
  }

  bool Requires() const override;
  void ReleasedAction() override;

  void AddEffectsToContainer(LevelEffectSummary& summary) override;
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override;
  void ResetEffects() override;
  void CalculateEffects() override;

  Main& _main;
  double& _value;                                  // in the save
  std::unique_ptr<IResourceTruncated> _truncated;  // none: what is too much is lost
  // Both stand still until the first physics step after a recalculation, so that everybody in a step sees the
  // same.
  mutable std::optional<double> _max, _regen;
  std::vector<LevelEffect> _effects;  // grow with the amount
};

// All resources of the running game.
//
//   (*main.resources)[ResourceKind::gold].AddValue(10);
class Resources {
 public:
  explicit Resources(Main& main);

  Resource& operator[](ResourceId kind) {
    const auto index = static_cast<size_t>(kind.Order);
    return _resources[index < _resources.size() ? index : 0];
  }
  // In the order of the player's list, hidden ones included.
  const std::vector<Resource*>& List() const { return _list; }

  // Time passes: everything grows, or runs out, at its own pace.
  void GetProgress(double seconds);

 private:
  void FindGrowing();
  void CheckDiscover();

  Main& _main;
  std::deque<ResourceMasterData> _unwritten;  // those that no table describes
  std::vector<Resource> _resources;           // [ResourceId]; they stay where they are
  std::vector<Resource*> _list;
  std::vector<Resource*> _growing;        // by themselves, or running out
  std::vector<ResourceId> _undiscovered;  // in this life or in all
  Releases _releases;
  int64_t _recalculation = -1;  // of the numbers, when those were found
};
