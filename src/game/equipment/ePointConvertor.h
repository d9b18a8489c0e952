#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "game/dealings/ResourceDealings.h"

struct IPopUpInfo;

// Gold goes in, crystals come out. It takes what the player puts in and keeps it through this life; at the
// next ritual all of it turns into the crystals that equipment is improved with. Most of it is a fixed share,
// and for every million there is a draw on top.
class ePointConvertor {
 public:
  explicit ePointConvertor(Main& main);

  double Gold() const;  // that lies in it
  void Deposit();

  // For rubies it learns to leave some of it in the purse.
  bool ImprovedPutIn() const;
  std::string AmountToKeep() const;
  void TypeAmountToKeep(std::string_view typed);  // what is no number changes nothing

  void AscendedAction();       // at each dark ritual,
  void ReincarnationAction();  // and before a new life, which has to switch it on again

  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  double GoldMultiplier() const;
  void DrawLots(double factor);

  Main& _main;
  const CurrentResource_Dealing _normalReward;
};
