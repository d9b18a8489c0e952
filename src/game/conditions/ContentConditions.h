#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/conditions/Condition.h"
#include "kinds/generated/Ids.h"

// The conditions that the content tables can use; content/README.md lists how they are written there. Those
// "in the past" count all lives, the others only this one.

// ---- Steps of the story

// At least `clearNum` clears in this life; 0 stands for all that the step allows.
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

// Exactly `count` clears.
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

// The obstacle in front of a dungeon has been removed. It has no tooltip line, since the dungeon's own
// tooltip describes the obstacle.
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

// The limit of a resource is at least `value`.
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

// Only maximum HP, attack, defence, magical attack and magical defence; never met for any other status.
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

// The same for class routines. If `S.unlockClassRoutineFaster` is set, it is always met and its tooltip line
// is struck through.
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

// At least `number` slots of a kind: shortcuts, quests, squads.
struct SlotCondition : IDetailedCondition {
  SlotCondition(SlotId slotId, int number) : _slotId(slotId), _number(number) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main&) const override { return {}; }
  bool ToShowDetail(const Main&) const override { return false; }

 private:
  SlotId _slotId;
  int _number;
};

// A part of the screen, such as a tab, has been unlocked.
struct Element_Restriction : HidableCondition {
  explicit Element_Restriction(ElementId elementId) : _elementId(elementId) { ToHideIfAvailable = true; }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;

 private:
  ElementId _elementId;
};

// ---- Allies

// One of the allies is in the party. The tooltip names the first of them.
struct AllyMember_Restriction : HidableCondition {
  explicit AllyMember_Restriction(std::vector<AllyId> allyIds) : _allyIds(std::move(allyIds)) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  std::vector<AllyId> _allyIds;
};

// The research on an ally is more than `amount`.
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

// The scenario has been selected for this life.
struct SelectedVarnelCondition : IDetailedCondition {
  explicit SelectedVarnelCondition(VarnelId varnelId) : _varnelId(varnelId) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main&) const override { return false; }

 private:
  VarnelId _varnelId;
};

// A restriction that applies only in one scenario.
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

// Blocks a story step in a scenario that it would make impossible to complete.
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

// Blocks a story step in a scenario until the steps are done that the scenario needs and that this step would
// lock for good.
struct VarnelGuideUntil_Restriction : HidableCondition {
  using Test = std::function<bool(const Main&)>;
  using Words = std::function<std::string(const Main&)>;

  // `locksOut`: whether such a step is still missing. `missingSteps`: the names of those that the player
  // knows.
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

// Met from 100 seconds after loading on.
struct TimeFromLastLoaded_Restriction : HidableCondition {
  static constexpr double SECONDS_UNTIL_ENABLED = 100;

  TimeFromLastLoaded_Restriction() { ToHideIfAvailable = true; }
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
};
