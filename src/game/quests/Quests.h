#pragma once

#include "game/quests/QuestEditor.h"
#include "game/quests/QuestEffects.h"
#include "game/quests/Squads.h"

// The feature as a whole: `main.quests`.
struct Quests {
  explicit Quests(Main& main) : effects(main), board(main), squads(main) {}

  QuestEffectContainer effects;  // multipliers from rewards
  QuestEditor board;
  SquadEditor squads;
};
