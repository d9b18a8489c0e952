#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/conditions/Condition.h"
#include "game/content/CellWords.h"
#include "game/dealings/BulkDealing.h"
#include "game/dealings/Dealing.h"
#include "kinds/EffectKind.h"

class ContentReport;
struct MasterData;

// What the features add to the reading of the content: the words for cells, and changes that can't be written
// in tables. This folder may not include those of the features, so GameWords.cpp registers everything here
// before the content is read.
struct ContentWords {
  using Dealing = std::shared_ptr<Normal_Dealing>;

  CellWords<Dealing> dealings;
  CellWords<ConditionPtr> conditions;
  CellWords<BulkDealingPtr> bulkDealings;
  // For items that don't begin with a word: an amount of a resource ("gold:-100") or an effect ("luck:5%").
  std::function<Dealing(ResourceId, double amount)> resourceDealing;
  std::function<Dealing(const EffectId&, double value, bool permanent)> effectDealing;

  // For checks of the tables: routines that are defined in the code, and effects that unique equipment can
  // have.
  std::function<bool(RoutineId)> isBuiltInRoutine;
  std::function<bool(const EffectKind&)> isUniqueEquipmentEffect;

  // Called in this order after all tables have been read and before the diagrams are applied. If a patch
  // doesn't find its content, it reports a remark.
  std::vector<std::function<void(MasterData&, ContentReport&)>> patches;
};
