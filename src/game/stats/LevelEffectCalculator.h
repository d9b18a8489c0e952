#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "game/stats/LevelEffectSummary.h"

struct ILevelEffectClient;

// Keeps the hero's numbers right: asks everybody who has an effect how strong it is now, and adds it all up.
// It does so each second of the game, and at once when something big has happened.
class LevelEffectCalculator {
 public:
  explicit LevelEffectCalculator(Main& main);

  LevelEffectSummary& Get(LevelEffectSummaryId group) const { return *_summaries[group.Order]; }

  // A friend, a title, a routine ... has effects from now on. They are calculated group by group in a fixed
  // order: who reads a number meanwhile finds in it the effects of those before it. Within a turn the lower
  // `place` comes first, then whoever was added first.
  void AddClient(ILevelEffectClient& client, LevelEffectSummaryId group, int place = 0);
  void RemoveClient(ILevelEffectClient& client, LevelEffectSummaryId group);

  void Calculate();

 private:
  struct Client {
    std::pair<int, int> turn;  // of its group, and its place in that
    ILevelEffectClient* client;
  };

  Main& _main;
  std::vector<std::unique_ptr<LevelEffectSummary>> _summaries;  // one for each LevelEffectSummaryKind
  std::vector<Client> _clients;
};
