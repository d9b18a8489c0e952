/*
 * Appends level effects to the fixed data of a routine and makes the condition list that holds
 * from the start.
 */
#include "game/routines/RoutineMasterData.h"

#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/StatusKind.h"

void RoutineMasterData::AddEffect(const EffectKind& effect, StatsType type, Curve curve) {
  newLevelEffects.push_back({{effect, type}, std::move(curve)});
}

void RoutineMasterData::AddEffectOnStatuses(StatsType type, const Curve& curve) {
  using enum StatusKind;
  // The five effects share one curve object, so a level raises all five statuses alike.
  for (const StatusId status : {maxHp, attack, defense, m_attack, m_defense})
    AddEffect(EffectKind::Multiple(MultipleEffectKind::m_status, status.Order), type, curve);
}

ConditionList FromTheStart() { return ConditionList({std::make_shared<TrueCondition>()}); }
