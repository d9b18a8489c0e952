#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/rows/FlagMasterData.h"

struct MasterData;

// Receives the conditions and locks that an UpgradeChain defines.
struct IConditionSpecification {
  virtual ~IConditionSpecification() = default;
  virtual void Lock(UpgradeId trigger, int thisClearNumber, const std::vector<UpgradeId>& toLock) = 0;
  virtual void Set(UpgradeId target, ConditionPtr condition) = 0;  // another condition that releases it
};

// Writes them to the content.
class MasterDataConditionSpecification : public IConditionSpecification {
 public:
  explicit MasterDataConditionSpecification(MasterData& data) : _data(data) {}
  void Lock(UpgradeId trigger, int thisClearNumber, const std::vector<UpgradeId>& toLock) override;
  void Set(UpgradeId target, ConditionPtr condition) override;

 private:
  MasterData& _data;
};

// Only counts them, for tests.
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

// Defines in code which story steps release and lock others. The functions return a step, so that calls can
// be chained. A count of 0 stands for all clears that a step allows.
class UpgradeChain {
 public:
  using Upgrades = std::vector<UpgradeId>;
  using Conditions = std::vector<ConditionPtr>;

  explicit UpgradeChain(IConditionSpecification& target) : _target(target) {}

  // `kind` releases `nextKind`, optionally together with other conditions. The first two functions return
  // `kind`, the other two `nextKind`.
  UpgradeId Release(UpgradeId kind, UpgradeId nextKind, int count = 0);
  UpgradeId ReleaseWith(UpgradeId kind, UpgradeId nextKind, Conditions and_conditions, int count = 0);
  UpgradeId Chain(UpgradeId kind, UpgradeId nextKind, int count = 0);
  UpgradeId ChainWith(UpgradeId kind, UpgradeId nextKind, Conditions and_conditions, int count = 0);

  // Require: one of them releases `kind`. RequireAll: only all of them together.
  UpgradeId Require(UpgradeId kind, const Upgrades& required_or);
  UpgradeId Require(UpgradeId kind, const Conditions& or_conditions);
  UpgradeId RequireAll(UpgradeId kind, const Upgrades& required_and);
  UpgradeId RequireAll(UpgradeId kind, Conditions and_conditions);

  UpgradeId Lock(UpgradeId kind, const Upgrades& others, int numberToClearThis = 0);
  // A choice: `kind` releases all options, and each option locks the others.
  UpgradeId ReleaseOptions(UpgradeId kind, const Upgrades& options);
  void LockNotSelected(const Upgrades& options);

 private:
  IConditionSpecification& _target;
};
