#pragma once

#include <bitset>
#include <string>

#include "kinds/generated/HardmodeRestrictionKind.h"

struct HardmodeMasterData;
struct Main;

// The pride level of a mode that has been cleared so often.
int PrideLevelAfter(const HardmodeMasterData& mode, int clearedNum);

// Some lives are lived the hard way, out of pride: without the one sin or the other, with a single habit, at
// a tenth of the speed. Whoever could be forbidden, or slowed down, asks here. In an ordinary life nothing
// is.
class HardmodeRestrictions {
 public:
  explicit HardmodeRestrictions(Main& main);

  bool GluttonyIsRestricted() const { return Contains(HardmodeRestrictionKind::noGluttony); }
  bool GreedIsRestricted() const { return Contains(HardmodeRestrictionKind::noGreed); }
  bool EnvyIsRestricted() const { return Contains(HardmodeRestrictionKind::noEnvy); }
  bool HabitIsRestricted() const { return Contains(HardmodeRestrictionKind::habit1); }
  bool AdditionalEffectIsRestricted() const { return Contains(HardmodeRestrictionKind::noAdditionalEffect); }
  bool DarkRitualIsRestricted() const { return Contains(HardmodeRestrictionKind::noDarkRitual); }
  bool AlchemyIsRestricted() const { return Contains(HardmodeRestrictionKind::noAlchemy); }

  // What attacks, work and dungeons are slowed down by.
  float SpeedMultiplier() const { return Contains(HardmodeRestrictionKind::slowSpeed) ? 0.1f : 1; }

  // Pride grows from one victory to the next, and weighs on everything.
  int PrideLevel() const { return _prideLevel; }
  double StatsMultiplier() const { return _stats; }
  double HabitEfficiencyMultiplier() const { return _habitEfficiency; }
  double ActionEffectMultiplier() const { return _actionEffect; }  // of clicks, work and dungeons
  double RitualMultiplier() const { return _ritual; }              // of both

  // The seven factors of any level, one a line.
  std::string PrideLevelEffectToString(int level) const;

  // Another mode runs from now on, or none.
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
