/*
 * Copies figures from the stats into the save's progress record, in an endless task on the game's
 * scheduler. A round makes three passes over the same record: one raises stored peaks, one
 * overwrites present values, and one ties the shares of the battle stats' sources to the peak they
 * belong to. The first two need just the record and the stats, while the third takes Main, which
 * ShareOf asks for.
 */
#include "game/platform/ProgressUpdater.h"

#include "game/Main.h"
#include "game/stats/Stats.h"
#include "game/stats/StatsFactorRegister.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

// Tells whether the record rose, which UpdateBattleStats uses to decide on the shares. The
// comparison is negated so that a NaN value counts as no rise and isn't stored; `value <= best`
// would let it through.
bool UpdateIfItsMore(double& best, double value) {
  if (!(value > best)) return false;
  best = value;
  return true;
}

void UpdateBestMultipliers(Progress& record, const Stats& stats) {
  using enum SingleEffectKind;
  // Pairs a field of the record with the stat that feeds it, so that one loop serves them. The
  // loop reads with MulValue; stats that need Value, AddValue or an attribute have their own lines
  // below it.
  static constexpr std::pair<double Progress::*, SingleEffectKind> Products[] = {
      {&Progress::pro_totalSacredRitual, sacred_ritual},
      {&Progress::pro_totalDarkRitual, dark_ritual},
      {&Progress::pro_totalInstantAction, instant_effect},
      {&Progress::pro_totalLoopAction, loop_effect},
      {&Progress::pro_loopActionSpeed, loop_speed},
      {&Progress::pro_dungeonReward, dungeon_reward},
      {&Progress::pro_dungeonResetSpeed, dungeon_interval},
      {&Progress::pro_dungeonFloorInterval, dungeon_floor_interval},
      {&Progress::pro_globalDropChance, drop_chance},
      {&Progress::pro_resourceDropChance, resource_drop_chance},
      {&Progress::pro_researchDropAmountMul, research_drop_amount},
      {&Progress::pro_researchDropChance, research_drop_chance},
      {&Progress::pro_seedDropAmountMul, seeds_drop_amount},
      {&Progress::pro_seedDropChance, seeds_drop_chance},
  };
  for (const auto& [best, kind] : Products) UpdateIfItsMore(record.*best, stats.MulValue(kind));
  UpdateIfItsMore(record.pro_totalHabitEffi, stats.Value(habit_effi));
  UpdateIfItsMore(record.pro_researchDropAmountAdd, stats.AddValue(research_drop_amount));
  UpdateIfItsMore(record.pro_seedDropAmountAdd, stats.AddValue(seeds_drop_amount));
  UpdateIfItsMore(record.pro_weaponSkillInterval, stats.MulValue(MultipleEffectKind::m_attribute_interval,
                                                                 AttributeId(AttributeKind::weapon).Order));
}

// Assigns without comparing, so these entries can fall as well as rise.
void UpdatePresentMultipliers(Progress& record, const Stats& stats) {
  using enum MultipleEffectKind;
  for (const InstantId id : InstantId::All())
    record.pro_instantActionEffects[id] = stats.MulValue(m_instant_effect, id.Order);
  for (const LoopId id : LoopId::All()) {
    record.pro_loopActionEffects[id] = stats.MulValue(m_loop_effect, id.Order);
    record.pro_loopActionSpeeds[id] = stats.MulValue(m_loop_speed, id.Order);
  }
  for (const ResourceId id : ResourceId::All()) {
    record.pro_resourceDropChances[id] = stats.MulValue(m_resource_drop_chance, id.Order);
    record.pro_resourceDropAmountMuls[id] = stats.MulValue(m_resource_drop_amount, id.Order);
    record.pro_resourceRegenMuls[id] = stats.MulValue(m_resource_regen, id.Order);
    record.pro_resourceRegenAdds[id] = stats.AddValue(m_resource_regen, id.Order);
  }
}

// The shares of the sources are updated only when the total rises.
void UpdateBattleStats(Main& main) {
  using Shares = PerKind<StatsFactorKind, double>;
  // The three references must belong to the status that is passed, since the kind is built from
  // the status alone.
  const auto update = [&main](StatusId status, double& total, Shares& add, Shares& mul) {
    const EffectKind kind = EffectKind::Multiple(MultipleEffectKind::m_status, status.Order);
    // Returning here keeps the total and its shares from the same moment. With 500 stored, 480 or
    // 500 changes nothing; 520 is stored and the shares are taken anew.
    if (!UpdateIfItsMore(total, main.stats->Value(kind))) return;
    for (const StatsFactorId source : StatsFactorId::All()) {
      // The entries of the default id are left as they are.
      if (source == StatsFactorId()) continue;
      add[source] = ShareOf(main, source, {kind, StatsType::Additive});
      mul[source] = ShareOf(main, source, {kind, StatsType::Multiplicative});
    }
  };
  Progress& record = main.S.progress;
  update(StatusKind::maxHp, record.pro_totalHp, record.pro_hpAddFactor, record.pro_hpMulFactor);
  update(StatusKind::attack, record.pro_totalAtk, record.pro_atkAddFactor, record.pro_atkMulFactor);
  update(StatusKind::m_attack, record.pro_totalMAtk, record.pro_mAtkAddFactor, record.pro_mAtkMulFactor);
  update(StatusKind::defense, record.pro_totalDef, record.pro_defAddFactor, record.pro_defMulFactor);
  update(StatusKind::m_defense, record.pro_totalMDef, record.pro_mDefAddFactor, record.pro_mDefMulFactor);
}

Task<> UpdateTask(Main& main) {
  co_await Scheduler::Wait(3);
  // Has no exit. The wait at the end of a round is what hands control back to the scheduler.
  for (;;) {
    UpdateBestMultipliers(main.S.progress, *main.stats);
    UpdatePresentMultipliers(main.S.progress, *main.stats);
    UpdateBattleStats(main);
    co_await Scheduler::Wait(300);
  }
}

}  // namespace

// The task keeps a reference to main, so main has to outlive it. A second call would start a
// second task.
void StartProgressUpdater(Main& main) { main.tasks.Start(UpdateTask(main)); }
