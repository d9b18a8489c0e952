#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

struct EquipmentMasterData;
struct Lottery_EquipmentSave;
struct Main;

// The random additional effects of a piece. Each slot opens at a bonus level and is then drawn. The player
// sees three seconds of animation, but the result is decided at its start and follows from the save.
class Lottery_Equipment {
 public:
  using Effects = std::vector<AdditionalEffectId>;

  // The content may have more or fewer slots than the save: what was drawn stays in its slot.
  Lottery_Equipment(Main& main, const EquipmentMasterData& data);

  void DoLotteryIfEmpty();  // draws for each open, empty slot
  void Reset();             // empties all slots
  void Tick();              // every 0.1 s

  bool Animating() const { return _ticks >= 0; }
  const Effects& CurrentEffects() const { return _current; }                          // in force
  const Effects& AnimatedEffects() const { return Animating() ? _shown : _current; }  // as shown

 private:
  void Flicker();
  void Finish();

  Main& _main;
  const EquipmentMasterData& _data;
  Lottery_EquipmentSave& _saved;
  Effects _current, _shown;
  int _ticks = -1;  // since the animation began; -1: there is none
};
