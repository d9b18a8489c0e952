#pragma once

#include "game/battle/BattleStats.h"

struct Main;

// The hero's base stats. Allies start from them too, with factors of their own.
class HeroStatus final : public IBaseStats {
 public:
  explicit HeroStatus(const Main& main) : _main(main) {}

  double Get(StatusId status) const override;

 private:
  const Main& _main;
};
