#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/conditions/Condition.h"
#include "kinds/generated/Ids.h"

// The conditions that the content tables can use; content/README.md lists how they are written there. Those
// "in the past" count all lives, the others only this one.

// ---- Steps of the story

// At least `clearNum` clears; 0 stands for all that the step allows.
ConditionPtr UpgradeCondition(UpgradeId kind, int clearNum);
ConditionPtr UpgradeConditionInThePast(UpgradeId kind, int clearNum);
int RequiredClears(const Main& main, UpgradeId kind, int clearNum);
ConditionPtr UpgradeReleasedCondition(UpgradeId kind);
// Exactly `count` clears.
ConditionPtr UpgradeActionClearNumberCondition(UpgradeId kind, int count);
ConditionPtr UpgradeActionClearNumberInThePastCondition(UpgradeId kind, int count);
// Both sins, sloth and greed, have woken in this life.
ConditionPtr SinRestriction();

// ---- Dungeons

ConditionPtr DungeonCondition(DungeonId kind, int clearNum);
ConditionPtr DungeonConditionInThePast(DungeonId kind, int clearNum);
ConditionPtr DungeonClearNumberCondition(DungeonId kind, int count);  // exactly
// The obstacle in front of a dungeon has been removed. The dungeon's own tooltip describes it.
ConditionPtr DungeonRemovedObstacleCondition(DungeonId kind);

// ---- What the hero has and is

ConditionPtr ResourceCondition(ResourceId kind, double value, ToHide toHide = ToHide::Never);
ConditionPtr MaxResource_Restriction(ResourceId kind, double value);  // the limit is at least `value`
ConditionPtr Rank_Restriction(int rank);
// Only maximum HP, attack, defence, magical attack and magical defence; never met for any other status.
ConditionPtr Status_Restriction(StatusId kind, int minValue);
ConditionPtr RoutineLevel_Restriction(RoutineId kind, int64_t level);
// The same for class routines. If `S.unlockClassRoutineFaster` is set, it is always met and its tooltip line
// is struck through.
ConditionPtr ClassRoutine_Restriction(RoutineId kind, int64_t level);
ConditionPtr EquipmentForgedCondition(EquipmentId kind);
ConditionPtr SlotCondition(SlotId kind, int number);    // slots for shortcuts, quests, squads
ConditionPtr Element_Restriction(ElementId elementId);  // a part of the screen, such as a tab, is unlocked

// ---- Allies

// One of the allies is in the party. The tooltip names the first of them.
ConditionPtr AllyMember_Restriction(std::vector<AllyId> allyIds);
ConditionPtr ResearchCondition(AllyId kind, double amount);  // more than `amount`

// ---- Lives and scenarios

ConditionPtr ReincarnationNumCondition(int number);
ConditionPtr DarkRitualNumCondition(int number);
ConditionPtr VarnelClearNumberRestriction(VarnelId kind, int clearNum);
ConditionPtr SelectedVarnelCondition(VarnelId kind);  // for this life
// A restriction that applies only in one scenario.
ConditionPtr VarnelLimited(VarnelId kind, ConditionPtr restriction);
// Blocks a story step in a scenario that it would make impossible to complete.
ConditionPtr VarnelGuideAlways_Restriction(VarnelId varnelIdToRestrict);
// Blocks a story step in a scenario until the steps are done that the scenario needs and that this step would
// lock for good. `locksOut`: whether such a step is still missing. `missingSteps`: the names of those that
// the player knows.
ConditionPtr VarnelGuideUntil_Restriction(VarnelId varnelIdToRestrict, DelegateCondition::Test locksOut,
                                          DelegateCondition::Words missingSteps);
// Met from 100 seconds after loading on.
ConditionPtr TimeFromLastLoaded_Restriction();
