#pragma once

#include <string_view>

#include "game/routines/Routine.h"

struct EatRoutineMasterData;
struct IShortcut;
struct PopUp;
class EatingSin;

// A routine that is fed with resources: a dish for gluttony, a thing to examine for greed. Each unit counts
// toward the next level. Its levels feed stats until the reincarnation, and the experience of its sin.
class Eat_Routine : public Routine {
 public:
  Eat_Routine(Main& main, const EatRoutineMasterData& data, EatingSin& sin);

  // The units that the resources pay for, less those to leave uneaten.
  double HowMuchCanEat(double dontEatAmount = 0) const;
  // The units for as many levels as a click buys; 0 when there aren't enough for all of them.
  double RequiredAmountToNextLevel() const;
  bool CanEat() const { return IsShown() && RequiredAmountToNextLevel() > 0; }

  void ClickViaShortcut() { Eat(RequiredAmountToNextLevel()); }
  void EatAll() { Eat(HowMuchCanEat()); }
  void EatWithRestriction() { Eat(HowMuchCanEat(AmountRestriction())); }

  // The units that were eaten since the start, and more of them that were paid for elsewhere.
  double Eaten() const { return _eaten; }
  void AddEaten(double amount);

  // While it is on, it is eaten each second without a click. The number of such routines is limited.
  void SwitchAutoEat();
  bool CanSwitchAutoEat() const;
  // So many units are left uneaten then.
  int64_t AmountRestriction() const;
  void TypeAmountRestriction(std::string_view typed);

  // The instant action or the work that makes more of the dish, once the shop's apron is bought. Null: none.
  IShortcut* CookShortcut() const;
  std::string CookLabel() const;

  // Once released, it is released in every later life.
  void Remember();
  // A dark ritual sets the price back to that of the first level. The level stays.
  void AscendedAction();

  int64_t CostLevel() const;
  double CurrentExp() const;
  double NextExp() const;
  std::string LevelText() const override;
  std::string Raises() const;                 // the names of the numbers that its levels raise
  std::string CostText(double amount) const;  // of so many units
  std::string Summary() const;
  void Explain(PopUp& popUp, bool ofAll) const;  // at the price of a click, or of all units
  std::shared_ptr<const IPopUpInfo> Info() const override;
  void Highlight(Highlights& highlights) const override;

  const EatRoutineMasterData& data;

 private:
  int64_t LevelsFor(double exp) const;
  double MissingAmount() const;  // units for as many levels as a click buys
  void Eat(double amount);
  void CheckLevel();
  double GetNextExpSum(int64_t levels) const;
  double GetPlusPower(int64_t levels) const;
  std::string EffectText(double amount) const;  // of the levels that so many units give
  std::string InfoText() const;

  EatingSin& _sin;
  double _eaten = 0;
};
