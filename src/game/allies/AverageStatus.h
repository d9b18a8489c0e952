#pragma once

#include <array>
#include <cstdint>

#include "game/battle/BattleStats.h"

struct Main;

// Some friends are as strong as the whole party is on average: whoever counts for that in it, fighting or
// not.
class AverageStatus final : public IBaseStats {
 public:
  explicit AverageStatus(const Main& main) : _main(main) {}
  double Get(StatusId status) const override;

  // The party is another one.
  void SetDirty() { _asOf = -1; }

 private:
  void CalculateStatus() const;

  const Main& _main;
  // It stands still between two recalculations, as the hero's numbers do.
  mutable int64_t _asOf = -1;
  mutable std::array<double, StatusId::Length> _average{};
};
