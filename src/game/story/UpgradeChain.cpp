/*
 * Translates rules about story steps into two kinds of calls on the target: Set, which adds a
 * condition to the step to be released, and Lock, which is recorded at the step that does the
 * locking. Several Set calls for one step are alternatives, so conditions that must hold together
 * are packed into one AndCondition and passed in a single call. The target decides what becomes of
 * them: one writes them to the content, the other keeps counts.
 */
#include "game/story/UpgradeChain.h"

#include <algorithm>
#include <stdexcept>

#include "game/content/MasterData.h"
#include "game/story/ContentConditions.h"

// Each lock is stored with the trigger's clear number in the trigger's own event, so the locked
// steps hold no trace of it. A trigger that isn't in the content is skipped without an error, as
// is a target in Set.
void MasterDataConditionSpecification::Lock(UpgradeId trigger, int thisClearNumber,
                                            const std::vector<UpgradeId>& toLock) {
  UpgradeActionMasterData* const upgrade = _data.upgrades[trigger];
  if (!upgrade) return;
  for (const UpgradeId other : toLock) upgrade->Event.EventsToLock.push_back({other, thisClearNumber});
}

void MasterDataConditionSpecification::Set(UpgradeId target, ConditionPtr condition) {
  if (auto* const upgrade = _data.upgrades[target]) upgrade->requireCondition.Add(std::move(condition));
}

// The reference points into the vector and is valid only until the next new step is added, so
// callers use it at once. New steps go to the end, which gives ToString the order of first
// mention.
TestConditionSpecification::Counts& TestConditionSpecification::Of(UpgradeId upgrade) {
  const auto found = std::ranges::find(_counts, upgrade, &Counts::upgrade);
  return found == _counts.end() ? _counts.emplace_back(Counts{upgrade}) : *found;
}

// An empty list must not create an entry, or ToString would show a line for a step without any
// rule.
void TestConditionSpecification::Lock(UpgradeId trigger, int, const std::vector<UpgradeId>& toLock) {
  if (!toLock.empty()) Of(trigger).lock_count += static_cast<int>(toLock.size());
}

void TestConditionSpecification::Set(UpgradeId target, ConditionPtr) { ++Of(target).condition_count; }

std::string TestConditionSpecification::ToString() const {
  std::string text;
  for (const Counts& counts : _counts) {
    const std::string name(counts.upgrade.Name());
    if (!text.empty()) text += '\n';
    text += '[' + name + ", " + name + " ... ";
    text.append(static_cast<size_t>(counts.condition_count), 'o');
    text.append(static_cast<size_t>(counts.lock_count), 'x');
    text += ']';
  }
  return text;
}

UpgradeId UpgradeChain::Release(UpgradeId kind, UpgradeId nextKind, int count) {
  _target.Set(nextKind, UpgradeCondition(kind, count));
  return kind;
}

// The condition on `kind` joins the others in the same AndCondition. A separate Set would make it
// an alternative that releases `nextKind` by itself.
UpgradeId UpgradeChain::ReleaseWith(UpgradeId kind, UpgradeId nextKind, Conditions and_conditions,
                                    int count) {
  and_conditions.insert(and_conditions.begin(), UpgradeCondition(kind, count));
  _target.Set(nextKind, std::make_shared<AndCondition>(std::move(and_conditions)));
  return kind;
}

UpgradeId UpgradeChain::Chain(UpgradeId kind, UpgradeId nextKind, int count) {
  Release(kind, nextKind, count);
  return nextKind;
}

UpgradeId UpgradeChain::ChainWith(UpgradeId kind, UpgradeId nextKind, Conditions and_conditions, int count) {
  ReleaseWith(kind, nextKind, std::move(and_conditions), count);
  return nextKind;
}

UpgradeId UpgradeChain::Require(UpgradeId kind, const Upgrades& required_or) {
  for (const UpgradeId required : required_or) _target.Set(kind, UpgradeCondition(required, 0));
  return kind;
}

UpgradeId UpgradeChain::Require(UpgradeId kind, const Conditions& or_conditions) {
  for (const ConditionPtr& condition : or_conditions) _target.Set(kind, condition);
  return kind;
}

UpgradeId UpgradeChain::RequireAll(UpgradeId kind, const Upgrades& required_and) {
  Conditions conditions;
  for (const UpgradeId required : required_and) conditions.push_back(UpgradeCondition(required, 0));
  return RequireAll(kind, std::move(conditions));
}

UpgradeId UpgradeChain::RequireAll(UpgradeId kind, Conditions and_conditions) {
  _target.Set(kind, std::make_shared<AndCondition>(std::move(and_conditions)));
  return kind;
}

UpgradeId UpgradeChain::Lock(UpgradeId kind, const Upgrades& others, int numberToClearThis) {
  _target.Lock(kind, numberToClearThis, others);
  return kind;
}

// The check comes first, so a refused choice leaves no half-defined rules. Three options A, B and
// C give three Set calls, then three Lock calls: A locks B and C, B locks A and C, C locks A and
// B.
UpgradeId UpgradeChain::ReleaseOptions(UpgradeId kind, const Upgrades& options) {
  if (options.size() < 2) throw std::invalid_argument("選択肢は2つ以上必要です。");
  for (const UpgradeId option : options) Release(kind, option);
  LockNotSelected(options);
  return kind;
}

void UpgradeChain::LockNotSelected(const Upgrades& options) {
  for (const UpgradeId option : options) {
    Upgrades others;
    std::ranges::copy_if(options, std::back_inserter(others),
                         [=](UpgradeId other) { return other != option; });
    Lock(option, others);
  }
}
