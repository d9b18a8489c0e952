#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"

struct MasterData;

// Where an UpgradeChain writes to.
struct IConditionSpecification {
  virtual ~IConditionSpecification() = default;
  virtual void Lock(UpgradeId trigger, int thisClearNumber, const std::vector<UpgradeId>& toLock) = 0;
  virtual void Set(UpgradeId target, ConditionPtr condition) = 0;  // one more way to release it
};

// The content itself, while it is being read.
class MasterDataConditionSpecification : public IConditionSpecification {
 public:
  explicit MasterDataConditionSpecification(MasterData& data) : _data(data) {}
  void Lock(UpgradeId trigger, int thisClearNumber, const std::vector<UpgradeId>& toLock) override;
  void Set(UpgradeId target, ConditionPtr condition) override;

 private:
  MasterData& _data;
};

// Only counts, to see what a chain would do before it does it.
class TestConditionSpecification : public IConditionSpecification {
 public:
  void Lock(UpgradeId trigger, int thisClearNumber, const std::vector<UpgradeId>& toLock) override;
  void Set(UpgradeId target, ConditionPtr condition) override;

  // A line for each step: "[talk_fatherB, talk_fatherB ... oxx]" is released by one thing and locks two.
  std::string ToString() const;

 private:
  struct Counts {
    UpgradeId upgrade;
    int condition_count = 0, lock_count = 0;
  };
  Counts& Of(UpgradeId upgrade);

  std::vector<Counts> _counts;
};

// Steps of the story that are tied together in code: what opens what, and what excludes what. Calls return a
// step, so that they can be chained. 0 clears stand for all that a step allows.
class UpgradeChain {
 public:
  using Upgrades = std::vector<UpgradeId>;
  using Conditions = std::vector<ConditionPtr>;

  explicit UpgradeChain(IConditionSpecification& target) : _target(target) {}

  // `kind` opens `nextKind`, alone or together with conditions; the first two go on from `kind`, the other
  // two from `nextKind`.
  UpgradeId Release(UpgradeId kind, UpgradeId nextKind, int count = 0);
  UpgradeId ReleaseWith(UpgradeId kind, UpgradeId nextKind, Conditions and_conditions, int count = 0);
  UpgradeId Chain(UpgradeId kind, UpgradeId nextKind, int count = 0);
  UpgradeId ChainWith(UpgradeId kind, UpgradeId nextKind, Conditions and_conditions, int count = 0);

  // One of them opens `kind`, or only all of them together.
  UpgradeId Require(UpgradeId kind, const Upgrades& required_or);
  UpgradeId Require(UpgradeId kind, const Conditions& or_conditions);
  UpgradeId RequireAll(UpgradeId kind, const Upgrades& required_and);
  UpgradeId RequireAll(UpgradeId kind, Conditions and_conditions);

  UpgradeId Lock(UpgradeId kind, const Upgrades& others, int numberToClearThis = 0);
  // A choice: `kind` opens all options, and whichever is taken closes the others.
  UpgradeId ReleaseOptions(UpgradeId kind, const Upgrades& options);
  void LockNotSelected(const Upgrades& options);

 private:
  IConditionSpecification& _target;
};
