#pragma once

#include "game/numbers/BuyAmount.h"
#include "ui/model/Screen.h"

// Sets how much one press of other buttons changes (habits, allies to summon, bites): a button for ten times
// less, the amount, a button for ten times more.
//
//   AmountSetter amount{main, BuyAmountEnum::habit};   // a member of its Screen, and a property
//   AmountSetter { screen: page.screen.amount; name: "At once" }   // in its QML
class AmountSetter : public Screen {
  Q_OBJECT
  Q_PROPERTY(QString amount READ Amount NOTIFY changed)
  Q_PROPERTY(bool canIncrease READ CanIncrease NOTIFY changed)
  Q_PROPERTY(bool canDecrease READ CanDecrease NOTIFY changed)

 public:
  enum Part { Less = 1, More };
  Q_ENUM(Part)

  // `words`: its tooltip, if it needs one.
  AmountSetter(Main& shown, BuyAmountEnum purpose, std::optional<PopupKindId> words = {})
      : Screen(shown), _purpose(purpose), _words(words) {}

  void Refresh() override { emit changed(); }  // several pages may share an amount
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  bool ActsAtOnce(Spot /*at*/) override { return true; }

 private:
  QString Amount() const { return QString::fromStdString(BuyAmountToString(main, _purpose)); }
  bool CanIncrease() const { return CanIncreaseBy10Times(main, _purpose); }
  bool CanDecrease() const { return CanDecreaseBy10Times(main, _purpose); }

  const BuyAmountEnum _purpose;
  const std::optional<PopupKindId> _words;
};
