#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/conditions/Condition.h"
#include "kinds/generated/Ids.h"

// What content can demand of the player: a step of the story taken, ten coins in the purse, a friend at his
// side, a scenario survived. "This life" counts from the last rebirth, "the past" counts every life.

// ---- Steps of the story

// So many clears in this life; 0 stands for all that the step allows.
struct UpgradeCondition : HidableCondition {
  UpgradeCondition(UpgradeId actionKind, int clearNum) : _actionKind(actionKind), _clearNum(clearNum) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  int GetCount(const Main& main) const;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  UpgradeId _actionKind;
  int _clearNum;
};

struct UpgradeConditionInThePast : HidableCondition {
  UpgradeConditionInThePast(UpgradeId kind, int count) : _kind(kind), _count(count) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  int GetCount(const Main& main) const;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  UpgradeId _kind;
  int _count;
};

struct UpgradeReleasedCondition : HidableCondition {
  explicit UpgradeReleasedCondition(UpgradeId kind) : _kind(kind) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  UpgradeId _kind;
};

// Exactly so many clears, neither less nor more.
struct UpgradeActionClearNumberCondition : HidableCondition {
  UpgradeActionClearNumberCondition(UpgradeId kind, int count) : _kind(kind), _count(count) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  UpgradeId _kind;
  int _count;
};

struct UpgradeActionClearNumberInThePastCondition : HidableCondition {
  UpgradeActionClearNumberInThePastCondition(UpgradeId kind, int count) : _kind(kind), _count(count) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  UpgradeId _kind;
  int _count;
};

// Both sins, sloth and greed, have woken in this life.
struct SinRestriction : HidableCondition {
  SinRestriction() { ToHideIfAvailable = true; }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
};

// ---- Dungeons

struct DungeonCondition : HidableCondition {
  DungeonCondition(DungeonId dungeonKind, int64_t clearNum)
      : _dungeonKind(dungeonKind), _clearNum(clearNum) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  DungeonId _dungeonKind;
  int64_t _clearNum;
};

struct DungeonConditionInThePast : HidableCondition {
  DungeonConditionInThePast(DungeonId kind, int number) : _kind(kind), _number(number) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  DungeonId _kind;
  int _number;
};

struct DungeonClearNumberCondition : HidableCondition {
  DungeonClearNumberCondition(DungeonId kind, int count) : _kind(kind), _count(count) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  DungeonId _kind;
  int _count;
};

// Somebody has cleared the entrance. Never told: the dungeon itself shows what bars its way.
struct DungeonRemovedObstacleCondition : IDetailedCondition {
  explicit DungeonRemovedObstacleCondition(DungeonId dungeonId) : _dungeonId(dungeonId) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main&) const override { return {}; }
  bool ToShowDetail(const Main&) const override { return false; }
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  DungeonId _dungeonId;
};

// ---- What the hero has and is

struct ResourceCondition : HidableCondition {
  ResourceCondition(ResourceId kind, double value) : _kind(kind), _value(value) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  ResourceId _kind;
  double _value;
};

// Room for so much, whether it is filled or not.
struct MaxResource_Restriction : HidableCondition {
  MaxResource_Restriction(ResourceId kind, double value) : _kind(kind), _value(value) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  ResourceId _kind;
  double _value;
};

struct Rank_Restriction : HidableCondition {
  explicit Rank_Restriction(int64_t rank) : _rank(rank) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  int64_t _rank;
};

// Maximum health, attack, defence and the magical two; nobody has any other.
struct Status_Restriction : HidableCondition {
  Status_Restriction(StatusId statusKind, double min_value) : _statusKind(statusKind), _minValue(min_value) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  StatusId _statusKind;
  double _minValue;
};

struct RoutineLevel_Restriction : HidableCondition {
  RoutineLevel_Restriction(RoutineId kind, int64_t level) : _kind(kind), _level(level) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  RoutineId _kind;
  int64_t _level;
};

// The same for the schools' routines. Who has learned to learn faster passes anyway, and sees the line struck
// through.
struct ClassRoutine_Restriction : HidableCondition {
  ClassRoutine_Restriction(RoutineId kind, int64_t level) : _kind(kind), _level(level) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main& main) const override;

 private:
  static bool ShouldBypass(const Main& main);

  RoutineId _kind;
  int64_t _level;
};

struct EquipmentForgedCondition : HidableCondition {
  explicit EquipmentForgedCondition(EquipmentId equipmentId) : _equipmentId(equipmentId) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  EquipmentId _equipmentId;
};

// So many places of a sort: shortcuts, quests, squads.
struct SlotCondition : IDetailedCondition {
  SlotCondition(SlotId slotId, int number) : _slotId(slotId), _number(number) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main&) const override { return {}; }
  bool ToShowDetail(const Main&) const override { return false; }

 private:
  SlotId _slotId;
  int _number;
};

// A screen of the game is open.
struct Element_Restriction : HidableCondition {
  explicit Element_Restriction(ElementId elementId) : _elementId(elementId) { ToHideIfAvailable = true; }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  ElementId _elementId;
};

// ---- Friends

// One of them stands in the party. The text names the first.
struct AllyMember_Restriction : HidableCondition {
  explicit AllyMember_Restriction(std::vector<AllyId> allyIds) : _allyIds(std::move(allyIds)) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  std::vector<AllyId> _allyIds;
};

// More has been learned about the ally than this.
struct ResearchCondition : HidableCondition {
  ResearchCondition(AllyId allyId, double amount) : _allyId(allyId), _amount(amount) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  AllyId _allyId;
  double _amount;
};

// ---- Lives and scenarios

struct ReincarnationNumCondition : HidableCondition {
  explicit ReincarnationNumCondition(int64_t number) : _number(number) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  int64_t _number;
};

struct DarkRitualNumCondition : HidableCondition {
  explicit DarkRitualNumCondition(int64_t number) : _number(number) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  int64_t _number;
};

struct VarnelClearNumberRestriction : HidableCondition {
  VarnelClearNumberRestriction(VarnelId varnelId, int clearNum) : _varnelId(varnelId), _clearNum(clearNum) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  VarnelId _varnelId;
  int _clearNum;
};

// This life follows the scenario.
struct SelectedVarnelCondition : IDetailedCondition {
  explicit SelectedVarnelCondition(VarnelId varnelId) : _varnelId(varnelId) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main&) const override { return false; }

 private:
  VarnelId _varnelId;
};

// A restriction that counts in one scenario only.
struct VarnelLimited : IDetailedCondition {
  VarnelLimited(VarnelId varnelKind, ConditionPtr restriction)
      : _varnelKind(varnelKind), _restriction(std::move(restriction)) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  bool IsUnderVarnel(const Main& main) const;

  VarnelId _varnelKind;
  ConditionPtr _restriction;
};

// What would spoil the scenario can't be done while it lasts.
struct VarnelGuideAlways_Restriction : HidableCondition {
  explicit VarnelGuideAlways_Restriction(VarnelId varnelIdToRestrict)
      : _varnelIdToRestrict(varnelIdToRestrict) {
    ToHideIfAvailable = true;
  }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  VarnelId _varnelIdToRestrict;
};

// What the scenario needs has to be done before it is locked out for good.
struct VarnelGuideUntil_Restriction : HidableCondition {
  using Test = std::function<bool(const Main&)>;
  using Words = std::function<std::string(const Main&)>;

  // `locksOut` tells that a step is still missing that couldn't be taken afterwards, `missingSteps` names
  // those that the player has heard of.
  VarnelGuideUntil_Restriction(VarnelId varnelIdToRestrict, Test locksOut, Words missingSteps)
      : _varnelIdToRestrict(varnelIdToRestrict),
        _locksOut(std::move(locksOut)),
        _missingSteps(std::move(missingSteps)) {
    ToHideIfAvailable = true;
  }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  VarnelId _varnelIdToRestrict;
  Test _locksOut;
  Words _missingSteps;
};

// Not in the first moments after the game was loaded.
struct TimeFromLastLoaded_Restriction : HidableCondition {
  static constexpr double SECONDS_UNTIL_ENABLED = 100;

  TimeFromLastLoaded_Restriction() { ToHideIfAvailable = true; }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
};
