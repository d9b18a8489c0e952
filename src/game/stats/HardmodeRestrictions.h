#pragma once

#include <bitset>
#include <string>

#include "kinds/generated/HardmodeRestrictionKind.h"

struct HardmodeMasterData;
struct Main;

// The pride level of a mode after `clearedNum` clears.
int PrideLevelAfter(const HardmodeMasterData& mode, int clearedNum);

// The effects of the running hard mode on the game: forbidden features, lower speed and lower stats. Without
// a hard mode nothing is restricted.
class HardmodeRestrictions {
 public:
  explicit HardmodeRestrictions(Main& main);

  bool GluttonyIsRestricted() const { return Contains(HardmodeRestrictionKind::noGluttony); }
  bool GreedIsRestricted() const { return Contains(HardmodeRestrictionKind::noGreed); }
  bool EnvyIsRestricted() const { return Contains(HardmodeRestrictionKind::noEnvy); }
  bool HabitIsRestricted() const { return Contains(HardmodeRestrictionKind::habit1); }
  bool AdditionalEffectIsRestricted() const { return Contains(HardmodeRestrictionKind::noAdditionalEffect); }
  bool DarkRitualIsRestricted() const { return Contains(HardmodeRestrictionKind::noDarkRitual); }
  // The same for tooltips and pages: "Hard mode: No gluttony"; empty for what isn't restricted.
  std::string Notice(HardmodeRestrictionId restriction) const;

  // The factor on the speed of attacks, work and dungeons.
  float SpeedMultiplier() const { return Contains(HardmodeRestrictionKind::slowSpeed) ? 0.1f : 1; }

  // The pride level lowers these factors.
  int PrideLevel() const { return _prideLevel; }
  double StatsMultiplier() const { return _stats; }
  double HabitEfficiencyMultiplier() const { return _habitEfficiency; }
  double ActionEffectMultiplier() const { return _actionEffect; }  // actions, work and dungeon rewards
  double RitualMultiplier() const { return _ritual; }              // both rituals

  // The factors of a pride level, one in each line.
  std::string PrideLevelEffectToString(int level) const;

  // Called when a mode starts or ends.
  void UpdateCache();

 private:
  bool Contains(HardmodeRestrictionId restriction) const {
    return _restrictions[static_cast<size_t>(restriction.Order)];
  }

  const Main& _main;
  std::bitset<HardmodeRestrictionId::Length> _restrictions;
  int _prideLevel = 0;
  double _stats = 1, _habitEfficiency = 1, _actionEffect = 1, _ritual = 1;
};
