#pragma once

#include "game/battle/BattleStats.h"

struct Main;

// What the hero is worth, as all his numbers say. His friends start from it too, each in his own measure.
class HeroStatus final : public IBaseStats {
 public:
  explicit HeroStatus(const Main& main) : _main(main) {}

  double Get(StatusId status) const override;

 private:
  const Main& _main;
};
