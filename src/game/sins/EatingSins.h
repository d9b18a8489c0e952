#pragma once

#include <memory>
#include <vector>

#include "kinds/generated/Ids.h"

struct EatRoutineMasterData;
struct IPopUpInfo;
struct Main;
class Eat_Routine;
enum class BuyAmountEnum;

// An appetite that outgrows one life. Gluttony tastes everything, greed looks at everything twice; both take
// what the hero owns, and what they have had makes the next dark ritual and the next rebirth worth more.
class EatingSin {
 public:
  // Which numbers, texts and options are whose.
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
  virtual double Power() const = 0;  // what it is worth to the dark ritual
  double FactorToReincarnation() const;

  // Everything that is there: all of it, or as much as the player doesn't want to keep.
  void EatAll(bool toRestrict);
  void EatAllWithWindow(bool toRestrict);  // asks before, if he wishes so

  // What is marked is eaten each second, in as many places as there are.
  void AutoEat();
  int AutoEatSlotNum() const;
  int AssignedSlotNum() const;
  virtual bool AutoSlotIsImproved() const { return false; }  // a mark can leave something over

  virtual std::shared_ptr<const IPopUpInfo> Info() const = 0;
  const Words words;

 protected:
  EatingSin(Main& main, const Words& words);

  void Add(const EatRoutineMasterData& data);

  Main& _main;

 private:
  std::vector<Eat_Routine*> _list;
};

// It opens with one word: "Hello". What it can hold grows with each dark ritual, by a tenth of what it has
// had.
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

// What it can hold doubles whenever it is full, and is worth as much as what is in it.
class Greed : public EatingSin {
 public:
  explicit Greed(Main& main);

  double& CurrentExp() const override;
  double MaxExp() const override;
  double Power() const override;
  std::shared_ptr<const IPopUpInfo> Info() const override;
};
