/*
 * Turns a stat reward into a call on the destination it is given, and builds the common rewards
 * for resources and slots. A dealing keeps no running total: Calculate passes its fixed amount on,
 * and the destination sums it.
 */
#include "game/stats/EffectDealings.h"

#include "game/stats/EffectDealingSummary.h"
#include "game/stats/EffectInformation.h"
#include "kinds/generated/MultipleEffectKind.h"

void LevelEffect_Dealing::Calculate(Main&, IEffectDealingSummary& destination, double factor) const {
  // The factor goes in as the repeat count and isn't multiplied in here, so that 0.1 with factor
  // 10 sums to the same as ten grants of 0.1.
  destination.ApplyEffect(effectKind, statsKind, permanent, value, factor);
}

std::string LevelEffect_Dealing::Detail(const Main& main, double factor) const {
  return LabelAndValueToString(main, {effectKind, statsKind}, value * factor);
}

DealingPtr MaxResource_Dealing(ResourceId rscKind, double Value) {
  return std::make_shared<LevelEffect_Dealing>(MultipleEffectKind::m_resource_max, rscKind.Order,
                                               StatsType::Additive, Value, false);
}

DealingPtr RegenResource_Dealing(ResourceId rscKind, double Value) {
  return std::make_shared<LevelEffect_Dealing>(MultipleEffectKind::m_resource_regen, rscKind.Order,
                                               StatsType::Additive, Value, false);
}

DealingPtr Slot_Dealing(SlotId slot) {
  return std::make_shared<LevelEffect_Dealing>(MultipleEffectKind::m_slot_num, slot.Order,
                                               StatsType::Additive, 1, true);
}
