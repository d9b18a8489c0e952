/*
 * Averages the stats of the party members that count for it, on the first request after each
 * recalculation of the stats. Later requests read the kept array until the counter moves on or
 * SetDirty resets it.
 */
#include "game/allies/AverageStatus.h"

#include "game/allies/Allies.h"
#include "game/content/rows/AllyMasterData.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/stats/Stats.h"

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
    // An ally that uses the average can't be part of it.
    if (!ally || !ally->data.ToAddAverageStates || ally->data.ShouldUseAverageStats) continue;
    for (const StatusId status : StatusId::All())
      _average[static_cast<size_t>(status.Order)] += ally->GetStats(status);
    ++count;
  }
  // With nobody to count, the averages stay at zero and nothing is divided by 0.
  if (count == 0) return;
  for (double& each : _average) each /= count;
}
