/*
 * Supplies two sources of base stats. The hero's are read from the stats at each call, while the
 * party's average is computed once for each recalculation and kept. Both look a status up by its
 * Order.
 */
#include "game/allies/BaseStats.h"

#include "game/allies/Allies.h"
#include "game/content/AllyMasterData.h"
#include "game/core/Main.h"
#include "game/party/Party.h"
#include "game/stats/Stats.h"
#include "kinds/MultipleEffectKind.h"
#include "kinds/StatusKind.h"

double HeroStatus::Get(StatusId status) const {
  const Stats& stats = *_main.stats;
  // Speed has no amount, only what makes it faster.
  return status == StatusKind::interval ? stats.MulValue(MultipleEffectKind::m_status, status.Order)
                                        : stats.Value(MultipleEffectKind::m_status, status.Order);
}

double AverageStatus::Get(StatusId status) const {
  if (_asOf != _main.stats->Recalculations()) CalculateStatus();
  return _average[static_cast<size_t>(status.Order)];
}

void AverageStatus::CalculateStatus() const {
  _asOf = _main.stats->Recalculations();
  _average = {};
  int count = 0;
  for (const AllyId member : _main.party->Members()) {
    const Ally* const ally = (*_main.allies)[member];
    // Who lives on the average can't add to it.
    if (!ally || !ally->data.ToAddAverageStates || ally->data.ShouldUseAverageStats) continue;
    for (const StatusId status : StatusId::All())
      _average[static_cast<size_t>(status.Order)] += ally->GetStats(status);
    ++count;
  }
  if (count == 0) return;
  // Two counting members with 100 and 300 attack give 200. A member skipped above changes neither
  // the sum nor the count, so it doesn't pull the average down.
  for (double& each : _average) each /= count;
}
