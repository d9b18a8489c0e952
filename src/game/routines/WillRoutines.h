#pragma once

#include <vector>

#include "game/conditions/Condition.h"
#include "game/numbers/Cooldown.h"
#include "game/routines/Routine.h"

// Something that the hero does because he has made up his mind to. Its levels are bought with will.
class Will_Routine : public Routine {
 public:
  Will_Routine(Main& main, std::shared_ptr<const RoutineMasterData> data, ConditionList unique_restrictions);

  // What the hero lacks to have it at all, whatever his will. Empty: nothing.
  std::string Lock() const;
  std::shared_ptr<const IPopUpInfo> Info() const override;
  void Highlight(Highlights& highlights) const override;

 private:
  friend class WillRoutines;

  const ConditionList _uniqueRestrictions;
};

// Will is what is left of the day. It gathers slowly, and all of it can be devoted to one of the will
// routines; then the hero has to rest for a minute. The dark ritual takes their levels, but not what they
// were good for: all that was ever devoted gives him more will to start with, and more room for it.
class WillRoutines {
 public:
  explicit WillRoutines(Main& main);
  static bool Has(RoutineId kind);  // one of those that will is devoted to

  const std::vector<Will_Routine*>& List() const { return _routines; }

  // All whole units that there are.
  void Devote(Will_Routine& routine);

  // Later they devote by themselves what is switched on: one of them, or all together and in equal shares.
  bool HasAutoDevote() const;
  bool HasImprovedAutoDevote() const;
  void Switch(Will_Routine& routine, bool isOn);
  void AutoDevote();

  int64_t CurrentSumLevel() const;
  // With so many levels devoted before: the will to start with, and the additional room for it.
  static double CurrentValueMethod(int64_t level_sum);
  static double AdditiveMaxValueMethod(int64_t level_sum);

  std::string CooltimeText() const;  // until they can be devoted to again
  std::string BonusText() const;     // what remains of their levels

 private:
  class Will_Cooltime : public ICooldown {
   public:
    explicit Will_Cooltime(Main& main) : _main(main) {}
    float RemainTime() const override;
    void SetRemainTime(float seconds) override;
    float MaxTime() const override { return 60; }

   private:
    Main& _main;
  };

  void ElapseTime(float seconds);
  void ResetCooldown();
  int64_t ValidCheckedCount() const;
  void StopAutoDevote();
  void AscendedAction();

  Main& _main;
  Will_Cooltime _cooltime;
  std::vector<Will_Routine*> _routines;
};
