#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/CellWords.h"
#include "game/dealings/BulkDealing.h"
#include "game/dealings/Dealing.h"
#include "game/stats/EffectKind.h"

class ContentReport;
struct MasterData;

// What the features give to the content: the words that its cells may use, and changes that no cell can say.
// Content stands below the features and knows none of them; each adds what is its own here, before anything
// is read, at its place in GameWords.cpp.
struct ContentWords {
  using Dealing = std::shared_ptr<Normal_Dealing>;

  CellWords<Dealing> dealings;
  CellWords<ConditionPtr> conditions;
  CellWords<BulkDealingPtr> bulkDealings;
  // "gold:-100", and "luck:5%": what isn't a word is an amount of a resource or an effect.
  std::function<Dealing(ResourceId, double amount)> resourceDealing;
  std::function<Dealing(const EffectId&, double value, bool permanent)> effectDealing;

  // What the tables are checked against: routines that the code makes itself, and effects that have a range.
  std::function<bool(RoutineId)> isBuiltInRoutine;
  std::function<bool(const EffectKind&)> isUniqueEquipmentEffect;

  // Run in this order when all tables are read and before the diagrams are applied. What a patch doesn't find
  // it reports as a remark, and goes on.
  std::vector<std::function<void(MasterData&, ContentReport&)>> patches;
};
