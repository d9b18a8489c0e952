#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "game/stats/LevelEffectSummary.h"

struct ILevelEffectClient;

// Recalculates all stats: each second of game time, and at once after larger changes. It lets all owners of
// effects calculate them, and adds the effects up.
class LevelEffectCalculator {
 public:
  explicit LevelEffectCalculator(Main& main);

  LevelEffectSummary& Get(LevelEffectSummaryId group) const { return *_summaries[group.Order]; }

  // The effects of `client` (an ally, a title, a routine ...) count from now on. Groups are calculated in a
  // fixed order; a stat that is read meanwhile has the effects of the clients before. Within a group the
  // order is by `place`, then by the time of adding.
  void AddClient(ILevelEffectClient& client, LevelEffectSummaryId group, int place = 0);
  void RemoveClient(ILevelEffectClient& client, LevelEffectSummaryId group);

  void Calculate();

 private:
  struct Client {
    std::pair<int, int> turn;  // of the group, and `place`
    ILevelEffectClient* client;
  };

  Main& _main;
  std::vector<std::unique_ptr<LevelEffectSummary>> _summaries;  // one for each LevelEffectSummaryKind
  std::vector<Client> _clients;
};
