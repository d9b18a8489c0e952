#pragma once

#include <vector>

#include "kinds/generated/Ids.h"

struct EquipmentMasterData;
struct Lottery_EquipmentSave;
struct Main;

// Some places in a piece stay empty until it is good enough; then luck puts something in. The player watches
// for three seconds how it turns. What comes out was decided when it began, and loading an older save brings
// out the same again.
class Lottery_Equipment {
 public:
  using Effects = std::vector<AdditionalEffectId>;

  // A new recipe may have more places or fewer: what was drawn stays where it is.
  Lottery_Equipment(Main& main, const EquipmentMasterData& data);

  void DoLotteryIfEmpty();  // for each place that is open
  void Reset();             // all of them are empty again
  void Tick();              // a tenth of a second has passed

  bool Animating() const { return _ticks >= 0; }
  const Effects& CurrentEffects() const { return _current; }                          // that count
  const Effects& AnimatedEffects() const { return Animating() ? _shown : _current; }  // for the eyes

 private:
  void Flicker();
  void Finish();

  Main& _main;
  const EquipmentMasterData& _data;
  Lottery_EquipmentSave& _saved;
  Effects _current, _shown;
  int _ticks = -1;  // since it began to turn; below 0: it doesn't
};
