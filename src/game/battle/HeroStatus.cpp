#include "game/battle/HeroStatus.h"

#include "game/core/Main.h"
#include "game/stats/Stats.h"
#include "kinds/MultipleEffectKind.h"
#include "kinds/StatusKind.h"

double HeroStatus::Get(StatusId status) const {
  const MultipleEffectId kind = MultipleEffectKind::m_status;
  return status == StatusKind::interval ? _main.stats->MulValue(kind, status.Order)
                                        : _main.stats->Value(kind, status.Order);
}
