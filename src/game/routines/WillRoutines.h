#pragma once

#include <vector>

#include "game/conditions/Condition.h"
#include "game/numbers/Cooldown.h"
#include "game/routines/Routine.h"

// A routine whose levels are bought with will, one for each unit.
class Will_Routine : public Routine {
 public:
  Will_Routine(Main& main, std::shared_ptr<const RoutineMasterData> data, ConditionList unique_restrictions,
               int64_t leastWill);

  // The missing rank. Empty: nothing is missing.
  std::string Lock() const;
  // At the last automatic devotion there was less will left than it needs.
  bool LacksWill() const { return _lacksWill; }
  std::shared_ptr<const IPopUpInfo> Info() const override;
  void Highlight(Highlights& highlights) const override;

 private:
  friend class WillRoutines;

  const ConditionList _uniqueRestrictions;
  const int64_t _leastWill;  // that it needs
  bool _lacksWill = false;
};

// Will is produced slowly. All of it can be devoted to one of the will routines; after that the next devotion
// has to wait for a minute. A dark ritual sets their levels to 0 and adds them to a sum that lasts until the
// reincarnation: it gives will to start with and a higher limit.
class WillRoutines {
 public:
  explicit WillRoutines(Main& main);

  const std::vector<Will_Routine*>& List() const { return _routines; }

  // Spends all whole units of will.
  void Devote(Will_Routine& routine);

  // Once it is unlocked, will is devoted automatically to the routine that is switched on; with the improved
  // version to several, in equal shares.
  bool HasAutoDevote() const;
  bool HasImprovedAutoDevote() const;
  void Switch(Will_Routine& routine, bool isOn);
  bool AutoDevote();  // returns whether it has

  int64_t CurrentSumLevel() const;
  // What the sum of all levels devoted in this life gives: the will after a dark ritual, and its additional
  // limit.
  static double CurrentValueMethod(int64_t level_sum);
  static double AdditiveMaxValueMethod(int64_t level_sum);

  std::string CooltimeText() const;  // until the next devotion
  std::string WaitsFor() const;      // what is missing after the cooldown, or empty
  std::string BonusText() const;     // what the sum of the levels gives, now and after a dark ritual

 private:
  class Will_Cooltime : public ICooldown {
   public:
    using ICooldown::ICooldown;
    float MaxTime() const override { return 60; }
  };

  // In play, each devotion makes room for a minute's will. This keeps it in the longer steps of an absence.
  struct Overflow;

  void ElapseTime(float seconds);
  void ResetCooldown();
  int64_t ValidCheckedCount() const;
  void StopAutoDevote();
  void AscendedAction();

  Main& _main;
  Will_Cooltime _cooltime;
  Overflow* _overflow;  // of the resource will
  std::vector<Will_Routine*> _routines;
};
