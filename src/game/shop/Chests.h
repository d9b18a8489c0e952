#pragma once

#include "game/dealings/UnlockDealings.h"

enum class ChestKind { Bronze, Silver, Gold };

// A treasure chest is opened. What the next ones hold is written in the save, so nobody finds more by loading
// an older one. The caller subtracts the chest.
struct Chest_Dealing : Event_Dealing {
  explicit Chest_Dealing(ChestKind chest) : _chest(chest) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  ChestKind _chest;
};
