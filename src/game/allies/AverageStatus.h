#pragma once

#include <array>
#include <cstdint>

#include "game/battle/BattleStats.h"

struct Main;

// The average stats of the party's members, fighting or not, as far as they count for it. Some allies have
// these in place of the hero's as their base stats.
class AverageStatus final : public IBaseStats {
 public:
  explicit AverageStatus(const Main& main) : _main(main) {}
  double Get(StatusId status) const override;

  // After a change of the party.
  void SetDirty() { _asOf = -1; }

 private:
  void CalculateStatus() const;

  const Main& _main;
  // Updated once for each recalculation of the stats, as the hero's are.
  mutable int64_t _asOf = -1;
  mutable std::array<double, StatusId::Length> _average{};
};
