/*
 * Looks each base stat up in `stats` under m_status, by the status's Order; interval goes through
 * MulValue, the others through Value.
 */
#include "game/battle/HeroStatus.h"

#include "game/Main.h"
#include "game/stats/Stats.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/StatusKind.h"

double HeroStatus::Get(StatusId status) const {
  const MultipleEffectId kind = MultipleEffectKind::m_status;
  return status == StatusKind::interval ? _main.stats->MulValue(kind, status.Order)
                                        : _main.stats->Value(kind, status.Order);
}
