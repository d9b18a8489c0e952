#pragma once

#include <string>

#include "game/save/EquipmentSave.h"

struct EquipmentMasterData;
struct Main;
class Highlights;

// Moves what the player has, up to `amount`, from his stock into the bank.
void PutIn(Main& main, ResourceBank& bank, double amount);

// The cost of forging a piece: resources and allies' research. It is deposited in advance, bit by bit, into
// banks that the save keeps. What has been deposited can't be taken out.
class ForgeCost {
 public:
  // When the recipe has changed since, what it no longer needs goes back to the player.
  ForgeCost(Main& main, const EquipmentMasterData& data);

  void AddAll();           // deposits all that is needed and owned
  void SubAll();           // uses it up
  bool Available() const;  // everything is there
  std::string Detail() const;
  void Highlight(Highlights& highlights) const;

 private:
  Main& _main;
  const EquipmentMasterData& _data;
  EquipmentInitCost& _banks;
};
