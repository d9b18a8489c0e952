/*
 * Hands the stats their terms as functions of Main instead of finished numbers, so a term is
 * worked out from the save when it is called. RegisterStatsFactors needs main.stats to exist and
 * starts with the shop, then adds terms that are computed from levels, experience and another
 * stat. ShareOf goes the other way: it takes the id of a source and reads that source's
 * contribution to one effect, either from the summaries of rewards or from the effect calculator.
 */
#include "game/stats/StatsFactorRegister.h"

#include <cmath>

#include "game/Main.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/SlotKind.h"
#include "kinds/generated/StatsFactorKind.h"

namespace {

constexpr StatsType Adds = StatsType::Additive;
constexpr StatsType Multiplies = StatsType::Multiplicative;

double Exp(const Main& main) { return main.S.current_resource[ResourceKind::exp]; }

// The name is a function too, so the sentence isn't put together while the terms are being
// registered.
StatsName AboutExp(SentenceKind sentence) {
  return StatsName([sentence](const Main&) {
    return Sentence(SentenceId(sentence), Name(ResourceId(ResourceKind::exp)));
  });
}

void RegisterShop(Stats& stats) {
  // 20 % more, however often the item was bought.
  const auto fifth = [](RubyItemKind item) {
    // Without a purchase the factor is 1, which leaves a product as it is. One purchase and five
    // purchases both give 1.2.
    return [item](const Main& main) { return main.S.purchasedNum_RubyItem[item] >= 1 ? 1.2 : 1; };
  };
  stats.Register(SingleEffectKind::quest_complete_effect,
                 {Word("ruby"), Multiplies, fifth(RubyItemKind::questRewardMultiplier)});
  stats.Register(MultipleEffectKind::m_resource_drop_chance, ResourceId(ResourceKind::ePoint3).Order,
                 {Word("ruby"), Multiplies, fifth(RubyItemKind::ePoint3DropChancePlus)});

  struct BoughtSlot {
    SlotKind slot;
    RubyItemKind item;
  };
  using enum SlotKind;
  // Only the first entry spells out its type: the element type of the list is deduced from it, and
  // the plain pairs after it are converted to that type.
  for (const BoughtSlot& bought : {BoughtSlot{autoSummon, RubyItemKind::autoSummonSlot},
                                   {autoLevelUp, RubyItemKind::autoLevelUpSlot},
                                   {squadSlot, RubyItemKind::squadSlot},
                                   {questSlot, RubyItemKind::questSlot},
                                   {partyTemplate, RubyItemKind::partyTemplateSlot},
                                   {partySlot, RubyItemKind::partySlot},
                                   {shortcutSlot, RubyItemKind::shortcutSlot},
                                   {autoEquipExpSlot, RubyItemKind::autoEquipSlot},
                                   {ahaSlot, RubyItemKind::autoHabitAllocationSlot},
                                   {slothQueueSlot, RubyItemKind::slothQueueSlot},
                                   {shortcutTemplate, RubyItemKind::shortcutTemplate},
                                   {tarotMaxDeckSize, RubyItemKind::tarotMaxDeckSize},
                                   {orbTemplate, RubyItemKind::orbTemplate}}) {
    // The item is copied into the function, because `bought` refers to an element of a list that
    // is gone after the loop, while the registered term lives on.
    const auto count = [item = bought.item](const Main& main) {
      return static_cast<double>(main.S.purchasedNum_RubyItem[item]);
    };
    // Each purchase adds one slot, so an item bought 3 times gives +3.
    stats.Register(MultipleEffectKind::m_slot_num, SlotId(bought.slot).Order, {Word("ruby"), Adds, count, 0});
  }
}

}  // namespace

void RegisterStatsFactors(Main& main) {
  Stats& stats = *main.stats;
  RegisterShop(stats);

  // The whole product of one stat becomes a single factor of another, so a multiplicative term
  // registered for SingleEffectKind::inspiration also acts on this drop amount.
  stats.Register(MultipleEffectKind::m_resource_drop_amount, ResourceId(ResourceKind::inspiration).Order,
                 {SingleEffectKind::inspiration, Multiplies,
                  [](const Main& game) { return game.stats->MulValue(SingleEffectKind::inspiration); }});
  // The root flattens the growth: a level sum of 100 adds 10, and 400 adds 20.
  stats.Register(MultipleEffectKind::m_resource_max, ResourceId(ResourceKind::will).Order,
                 {OtherKind::Additive_will_forStats, Adds, [](const Main& game) {
                    return std::sqrt(static_cast<double>(game.S.will_ability_sum_level));
                  }});

  // The sacred ritual grows with the experience and is multiplied by the talent.
  stats.Register(SingleEffectKind::sacred_ritual, {AboutExp(SentenceKind::XXX_sum), Multiplies, Exp});
  // Together with the term above this makes exp to the power of 1.1. With 1024 exp the factors are
  // 1024 and 2, so 2048. Without exp both are 0, and so is their product.
  stats.Register(SingleEffectKind::sacred_ritual,
                 {AboutExp(SentenceKind::XXX_multiplier), Multiplies,
                  [](const Main& game) { return std::pow(Exp(game), 0.1); }});
  stats.Register(
      SingleEffectKind::sacred_ritual,
      {OtherKind::talent, Multiplies, [](const Main& game) { return game.S.talentFactor; }, 1, true},
      TermOrder::talent);
}

// Finds the group by subtracting the first id of a range from the source: `save` gives reward 0,
// and sacredRitual_routine gives level effect group 0. This holds only while the enumerations keep
// matching orders, so a new entry in one needs the same place in the other.
double ShareOf(const Main& main, StatsFactorId source, const EffectId& effect) {
  // StatsFactorKind lists the groups of LevelEffectSummaryKind, with `resource` at another place, and then
  // those of EffectDealingSummaryKind.
  const StatsFactorId firstRoutine = StatsFactorKind::sacredRitual_routine,
                      firstReward = StatsFactorKind::save;
  // Rewards have to be the last ids of StatsFactorKind, because everything from `save` on is taken
  // for one.
  if (source >= firstReward) {
    const EffectDealingSummaryId rewards(source.Order - firstReward.Order);
    return (*main.effectDealings)[rewards].GetValue(effect.EffectType, effect.Stats);
  }
  // `resource` is picked by name, since the subtraction would give a wrong group for it. Other
  // sources before sacredRitual_routine would give a negative index and must not be passed.
  const LevelEffectSummaryId group = source == StatsFactorKind::resource
                                         ? LevelEffectSummaryId(LevelEffectSummaryKind::resource)
                                         : LevelEffectSummaryId(source.Order - firstRoutine.Order);
  return main.effectCalculator->Get(group).Value(effect);
}
