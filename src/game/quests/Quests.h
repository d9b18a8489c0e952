#pragma once

#include "game/quests/QuestEditor.h"
#include "game/quests/QuestEffects.h"
#include "game/quests/Squads.h"

// Those who stay at home do errands for others: `main.quests`.
struct Quests {
  explicit Quests(Main& main) : effects(main), board(main), squads(main) {}

  QuestEffectContainer effects;  // what they have made better
  QuestEditor board;
  SquadEditor squads;
};
