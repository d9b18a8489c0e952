#pragma once

#include "game/dealings/UnlockDealings.h"

enum class ChestKind { Bronze, Silver, Gold };

// Opens a chest. Its content is drawn from a random stream in the save (SerializedRandom), so that loading an
// older save doesn't change it. The caller subtracts the chest.
struct Chest_Dealing : Event_Dealing {
  explicit Chest_Dealing(ChestKind chest) : _chest(chest) {}
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;

 private:
  ChestKind _chest;
};
