#pragma once

#include <memory>
#include <vector>

#include "kinds/generated/Ids.h"

struct EatRoutineMasterData;
struct IPopUpInfo;
struct Main;
class Eat_Routine;
enum class BuyAmountEnum;

// A sin that is fed with resources through its eat routines: gluttony or greed. Its experience raises the
// talent of the next dark ritual and the sin of the next reincarnation.
class EatingSin {
 public:
  // The stats, texts and options of a sin.
  struct Words {
    ElementId name;
    LevelEffectSummaryId group;
    SingleEffectId exp, power, effect;
    SlotId slot;
    BuyAmountEnum amount;
    OptionId asksFirst;
    OtherId question;
    OtherId verb;
  };

  virtual ~EatingSin() = default;
  EatingSin(const EatingSin&) = delete;

  const std::vector<Eat_Routine*>& List() const { return _list; }

  virtual double& CurrentExp() const = 0;
  virtual double MaxExp() const = 0;
  virtual double Power() const = 0;  // its factor in the dark ritual; that of gluttony is 1 more
  double FactorToReincarnation() const;

  // Feeds every routine with all its units, or with those above its amount to leave uneaten.
  void EatAll(bool toRestrict);
  void EatAllWithWindow(bool toRestrict);  // asks first, if the option says so

  // Each second: feeds the routines that are switched on.
  void AutoEat();
  std::vector<Eat_Routine*> AutoEaten() const;
  int AutoEatSlotNum() const;
  int AssignedSlotNum() const;
  virtual bool AutoSlotIsImproved() const { return false; }  // an amount to leave uneaten can be set

  virtual std::shared_ptr<const IPopUpInfo> Info() const = 0;
  const Words words;

 protected:
  EatingSin(Main& main, const Words& words);

  void Add(const EatRoutineMasterData& data);
  void AddToParameters();  // after all routines

  Main& _main;

 private:
  std::vector<Eat_Routine*> _list;
};

// Its capacity grows at each dark ritual by a tenth of its experience.
class Gluttony : public EatingSin {
 public:
  explicit Gluttony(Main& main);

  double& CurrentExp() const override;
  double MaxExp() const override;
  double Power() const override;
  bool AutoSlotIsImproved() const override;
  std::shared_ptr<const IPopUpInfo> Info() const override;

 private:
  double CapMultiplier() const;
  void AscendedAction();
};

// Its capacity doubles whenever it is full. Its power is the product of experience and capacity.
class Greed : public EatingSin {
 public:
  explicit Greed(Main& main);

  double& CurrentExp() const override;
  double MaxExp() const override;
  double Power() const override;
  std::shared_ptr<const IPopUpInfo> Info() const override;
};
