#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "game/resources/ResourceDealings.h"

struct IPopUpInfo;

// Turns gold into the crystals that bonus levels cost. What the player deposits is converted at the next dark
// ritual or reincarnation: a fixed share of it, and for every million a draw of one small or large crystal.
class ePointConvertor {
 public:
  explicit ePointConvertor(Main& main);

  double Gold() const;       // that lies in it
  bool Deposit();            // false: there is nothing to deposit
  bool IsAutomatic() const;  // the player's option: a deposit every ten seconds
  double ToKeep() const;     // a deposit leaves this amount of gold

  // With an upgrade from the ruby shop, the player sets the amount to keep.
  bool ImprovedPutIn() const;
  std::string AmountToKeep() const;
  void TypeAmountToKeep(std::string_view typed);  // ignored if it is no number

  void AscendedAction();       // converts all of it
  void ReincarnationAction();  // the same; without that upgrade the automatic deposit goes off

  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  double GoldMultiplier() const;
  void DrawLots(double factor);

  Main& _main;
  const CurrentResource_Dealing _normalReward;
};
