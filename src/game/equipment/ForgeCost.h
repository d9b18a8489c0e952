#pragma once

#include <string>

#include "game/save/EquipmentSave.h"

struct EquipmentMasterData;
struct Main;
class Highlights;

// What has been put aside can't be taken back. Nobody can put in more than he has.
void PutIn(Main& main, ResourceBank& bank, double amount);

// What a piece is made of: iron, feathers, and what is known of the beast that had them. It isn't paid at the
// anvil but put aside before, bit by bit, as the purse allows.
class ForgeCost {
 public:
  // Recipes may have changed since: what they ask for no longer goes back to the player.
  ForgeCost(Main& main, const EquipmentMasterData& data);

  void AddAll();           // puts in whatever there is
  void SubAll();           // uses it up
  bool Available() const;  // everything is there
  std::string Detail() const;
  void Highlight(Highlights& highlights) const;

 private:
  Main& _main;
  const EquipmentMasterData& _data;
  EquipmentInitCost& _banks;
};
