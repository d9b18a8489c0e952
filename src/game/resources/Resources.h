#pragma once

#include <algorithm>
#include <cstdint>
#include <deque>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

struct Main;
struct ResourceMasterData;

// What happens to the amount above a resource's limit, for instance a conversion into another resource.
// Without one it is lost.
struct IResourceTruncated {
  virtual ~IResourceTruncated() = default;
  virtual void TruncatedAction(double amount) = 0;
  virtual bool IsCompleted() const = 0;  // it would be lost now
  virtual double HowManyUntilItGetsFull(double value) const = 0;
  // In an absence: the most that the store holds at one moment. The pot empties it each second.
  virtual double AtOnce() const { return std::numeric_limits<double>::infinity(); }
};

// A resource: gold, stamina, courage. Its amount is in the save; its limit and its regeneration are stats. It
// is released (shown) when there is 0.01 of it. Having it may have effects on other stats.
class Resource : private IReleaseComplete, private ILevelEffectClient {
 public:
  Resource(Main& main, ResourceId kind, const ResourceMasterData& data);

  const ResourceId kind;
  const ResourceMasterData& data;

  double GetValue() const { return _value; }
  double Max() const { return _max ? *_max : ReadMax(); }
  bool HasLimit() const { return Max() < 1e300; }                  // one that is worth showing
  double Regen() const { return _regen ? *_regen : ReadRegen(); }  // per second, may be below 0
  double Available() const;                                        // within a step of an absence
  double AtOnce() const;                                           // what a single price can be paid from

  // The amount stays between 0 and the limit. What is above the limit goes to IResourceTruncated.
  void AddValue(double value) {
    const double sum = _value + value;
    if (value >= 0 && sum <= Max())
      _value = std::max(sum, 0.0);
    else if (!(value >= 0 && _value == Max() && !_truncated))  // else it stays full
      AddBeyondLimits(value);
  }
  void SubValue(double value);
  void SetValue(double value);  // may exceed the limit
  // Reduces the amount to the limit or to `threshold`.
  void Truncate() { Truncate(Max()); }
  void Truncate(double threshold);
  // Sets what happens to the amount above the limit, unless it is set already.
  void OfferOverflow(std::unique_ptr<IResourceTruncated> truncated) {
    if (!_truncated) _truncated = std::move(truncated);
  }

  bool IsCapped() const { return GetValue() >= Max(); }
  bool IsOverflow() const { return GetValue() > Max(); }
  // Whether a reward (or a cost) of this resource has no effect now.
  bool IsCompleted(bool positiveDiff) const;
  // How many times `value` still fits.
  double HowManyUntilItGetsFull(double value) const;

  using IReleaseComplete::IsReleased;  // shown to the player
  const std::vector<LevelEffect>& Effects() const { return _effects; }

 private:
  friend class Resources;

  void AddBeyondLimits(double value);  // also for values below 0
  void Regenerate(double value);       // in a step of an absence
  void Release(double surplus);
  // After the work of a step: takes back what it was given in advance of the habits. Until they have brought
  // that, the amount may be below 0.
  void PayBack(double seconds);
  void EndStep(double seconds);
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
  std::unique_ptr<IResourceTruncated> _truncated;  // nullptr: the amount above the limit is lost
  // Updated at the first physics step after a recalculation, so that they don't change within a step.
  mutable std::optional<double> _max, _regen;
  double _surplus = 0;       // regeneration of a step of an absence that comes when there is room
  double _inflow = 0;        // what habits bring a second in an absence, as far as the last step has shown
  double _beforeHabits = 0;  // the amount when they began in this step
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

  // Appends what is available of each, in the order of their identifiers.
  void AppendTo(std::vector<double>& row) const;

  // Applies the regeneration of `seconds`.
  void GetProgress(double seconds);
  // The same for a step of an absence in which `work` and then `habits` happen. If it is a long one, they can
  // also use what regenerates above a limit, and work what habits bring: in play it comes little by little.
  void GetProgress(double seconds, const std::function<void()>& work, const std::function<void()>& habits);
  // Within such a step: whether what regenerates above a limit comes only with Elapse, not as soon as needed.
  void KeepSurplus(bool isKept) { _isSurplusKept = isKept; }
  void Elapse(double seconds);
  // How often habits, the pot and purchases have taken something in the last step, where in play each time
  // makes room for a moment's work.
  void CountWithdrawals(double count) { _withdrawals += count; }
  double Withdrawals() const { return _withdrawals; }

 private:
  struct Growing {
    Resource* resource;
    double regen;
  };

  void FindGrowing();
  void CheckDiscover();

  Main& _main;
  std::deque<ResourceMasterData> _unwritten;  // for resources without a row in the table
  std::vector<Resource> _resources;           // [ResourceId]; never reallocated
  std::vector<Resource*> _list;
  std::vector<Growing> _growing;          // those whose regeneration is not 0
  std::vector<ResourceId> _undiscovered;  // in this life or in all
  Releases _releases;
  friend class Resource;
  bool _isLongStep = false, _isSurplusKept = false;
  double _withdrawals = 0;
  int64_t _recalculation = -1;  // Stats::Recalculations() when _growing was filled
};
