#pragma once

#include <string_view>

#include "game/routines/Routine.h"

struct EatRoutineMasterData;
struct IShortcut;
struct PopUp;
class EatingSin;

// A dish to eat, or a thing to look at until there is nothing left of it. Each bite counts toward its next
// level; the levels change the hero as long as this life lasts, and feed the sin that has the appetite.
class Eat_Routine : public Routine {
 public:
  Eat_Routine(Main& main, const EatRoutineMasterData& data, EatingSin& sin);

  // The price is for one bite. Some of them can be kept back.
  double HowMuchCanEat(double dontEatAmount = 0) const;
  // For as many levels as a click buys; 0 when there isn't enough for all of them.
  double RequiredAmountToNextLevel() const;
  bool CanEat() const { return IsShown() && RequiredAmountToNextLevel() > 0; }

  void ClickViaShortcut() { Eat(RequiredAmountToNextLevel()); }
  void EatAll() { Eat(HowMuchCanEat()); }
  void EatWithRestriction() { Eat(HowMuchCanEat(AmountRestriction())); }

  // While it is on, it is eaten each second without a click. There are only so many places for that.
  void SwitchAutoEat();
  bool CanSwitchAutoEat() const;
  // So many bites are left alone then.
  int64_t AmountRestriction() const;
  void TypeAmountRestriction(std::string_view typed);

  // The errand or the work that makes more of it, for who has an apron and can cook where he eats. Null:
  // none.
  IShortcut* CookShortcut() const;
  std::string CookLabel() const;

  // Who has tasted it once can have it in every life.
  void Remember();
  // The dark ritual makes it as cheap as it was. Its level stays.
  void AscendedAction();

  int64_t CostLevel() const;
  double CurrentExp() const;
  double NextExp() const;
  std::string LevelText() const override;
  std::string Summary() const;
  void Explain(PopUp& popUp, bool ofAll) const;  // at the price of a click, or of all there is
  std::shared_ptr<const IPopUpInfo> Info() const override;
  void Highlight(Highlights& highlights) const override;

  const EatRoutineMasterData& data;

 private:
  int64_t LevelsFor(double exp) const;
  double MissingAmount() const;  // for as many levels as a click buys
  void Eat(double amount);
  void CheckLevel();
  double GetNextExpSum(int64_t levels) const;
  int64_t HowMuchIncreaseLevelBeforeEat() const;
  double GetPlusPower(int64_t levels) const;
  std::string CostText(bool ofAll) const;
  std::string EffectText() const;
  std::string InfoText() const;

  EatingSin& _sin;
};
