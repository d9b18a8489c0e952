/*
 * Divides the habits among the routines in proportion to their worth for the current goals, and
 * tends the cat, will and envy routines separately. WorthOf rates each routine that CanPractise
 * admits by the demands, its costs and the time per level. The allocator turns the rates into
 * whole numbers of habits and keeps the rounding differences as credit for its next call. The
 * demands have to be up to date before either entry point runs.
 */
#include "support/player/HabitAllocator.h"

#include <algorithm>
#include <cmath>

#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/pages/Elements.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/Habits.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/routines/SeparateRoutines.h"
#include "game/routines/WillRoutines.h"
#include "game/sins/Envy.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace autoplay {
namespace {

// SecondsPerLevel doesn't go below this, and a routine that reaches it gets no further habits.
constexpr double FastestLevel = 1.0 / 30;  // seconds
// Twice the highest other worth, which is 6.
constexpr double Urgent = 12;

bool MakesNeededRoom(const RoutineMasterData& routine, const Demands& demands) {
  return std::ranges::any_of(routine.newLevelEffects, [&](const EffectGrowth& growth) {
    return std::ranges::count(demands.room, growth.effect.EffectType, LimitOf) > 0;
  });
}

// Whether the routine raises statuses, directly or through the cat or will.
bool MakesStronger(const RoutineMasterData& routine) {
  return routine.group == LevelEffectSummaryKind::familiar_routine ||
         routine.group == LevelEffectSummaryKind::will_routine ||
         std::ranges::any_of(routine.newLevelEffects, [](const EffectGrowth& growth) {
           const EffectKind& number = growth.effect.EffectType;
           return number.M_kind() == MultipleEffectKind::m_status ||
                  number.S_kind() == SingleEffectKind::status;
         });
}

// Returns 0 for a routine that shall get no habits. The costs can rule it out first; what remains
// is rated by the first case that fits, so the order of the cases matters.
double WorthOf(const Main& main, const Habit_Routine& routine, const PlayerState& state) {
  using enum LevelEffectSummaryKind;
  const Demands& demands = state.goals.demands;
  const HabitRoutineMasterData& data = routine.Data();
  const bool isUrgent =
      MakesNeededRoom(data, demands) || std::ranges::count(demands.routines, routine.kind) > 0;
  const bool isLeaving = state.now >= state.sessionEnd;

  const double factor = data.costMethod ? data.costMethod->Value(routine.Level() + 1, 1) : 1;
  // Assumes a quarter of the habits instead of the current number, so that the worth doesn't swing
  // with the last division.
  const double seconds = SecondsPerLevel(routine, std::max<int64_t>(main.habits->Cap() / 4, 1));
  for (const auto& cost : data.cost) {
    const Good good = cost.ResourceId;
    const double price = -cost.Value * factor;
    if (price > good.Limit(main) || (price > good.Owned(main) && !state.ways.IsRenewable(good))) return 0;
    // Don't spend what a goal needs now.
    if (demands.needed[good] && good.Owned(main) < demands.least[good]) return 0;
    // It may take a tenth of the income, and less of what a goal saves for.
    const double share = price * state.ways.SecondsEach(good) / seconds;
    const bool isSavedUp =
        demands.missing[good] && (share > 0.03 || demands.most[good] > 0.8 * good.Limit(main));
    const bool makesWhatIsMissing = !data.effect.empty() && demands.missing[data.effect.front().ResourceId];
    // These routines skip the limits on the share, but not the checks above, which concern prices
    // that can't be paid and goods that are needed now.
    if (isUrgent || makesWhatIsMissing || isLeaving) continue;
    // With a price of 30, 2 seconds for each piece and 300 seconds per level, the share is 60 /
    // 300 = 0.2. That is too much, unless the good is nearly full and no goal saves for it.
    if (isSavedUp || (share > 0.1 && !good.IsNearlyFull(main))) return 0;
  }
  if (isUrgent) return Urgent;

  if (!data.effect.empty()) {
    const Good made = data.effect.front().ResourceId;
    if (made.Owned(main) >= made.Limit(main)) return data.group == class_routine ? 0.5 : 0;
    if (demands.missing[made]) return 4;
    if (data.group == energy_routine) return made.IsNearlyFull(main) || isLeaving ? 0 : 0.2;
  }
  const double patience = isLeaving ? 4 * Hour : 20 * Minute;
  // A level that takes as long as the patience gives 0.5, and one that takes three times as long
  // gives 0.25.
  const double soon = patience / (patience + seconds);
  if (demands.strength && MakesStronger(data)) return 6 * soon;
  if (data.group == sacredRitual_routine) return (demands.rank > 0 ? 4 : 2) * soon;
  if (data.group == familiar_routine || data.group == will_routine) return 2 * soon;
  // Squaring hits slow levels harder: 0.5 becomes 0.25.
  return (data.group == class_routine ? 1 : 0.6) * soon * soon;
}

void ChooseForTheCat(Main& main, const Demands& demands) {
  using enum RoutineKind;
  const int64_t levels = (*main.routines)[main_separate]->Level();
  for (Separate_Routine* routine : main.separateRoutines->List()) {
    const RoutineKind kind = routine->kind;
    const bool makesRoom = (kind == pSeedCap_separate && demands.NeedsRoom(ResourceKind::physicalpoint)) ||
                           (kind == mSeedCap_separate && demands.NeedsRoom(ResourceKind::magicalpoint)) ||
                           (kind == sSeedCap_separate && demands.NeedsRoom(ResourceKind::specialpoint));
    // Each routine is set anew, so those that no condition names are switched off.
    routine->SetIsOn(makesRoom || kind == statusAdd_separate || kind == destinyRegen_separate ||
                     (levels >= 40 && kind == statusMul_separate));
  }
}

// Devotes will to the routine with the lowest level.
bool DevoteWill(Main& main, const Demands& demands) {
  const Good will = ResourceKind::will;
  // Will is spent when it is at least 90 percent full, unless a goal is waiting for it.
  if (!will.IsNearlyFull(main) || (demands.most[will] > 0 && demands.missing[will])) return false;
  Will_Routine* chosen = nullptr;
  for (Will_Routine* routine : main.willRoutines->List()) {
    if (!routine->IsShown() || !routine->CanClick()) continue;
    if (!chosen || routine->Level() < chosen->Level()) chosen = routine;
    if (routine->kind == RoutineKind::willCap && demands.NeedsRoom(ResourceKind::will)) break;
  }
  if (chosen) main.willRoutines->Devote(*chosen);
  return chosen;
}

bool SpendEnvy(Main& main) {
  bool hasSpent = false;
  // The lowest level is searched again after each upgrade, which keeps the levels even. A call
  // makes at most 20 upgrades.
  for (int click = 0; click < 20; ++click) {
    Envy_Routine* chosen = nullptr;
    for (Envy_Routine* routine : main.envy->List()) {
      if (routine->IsShown() && routine->CanUpgrade() &&
          (!chosen || routine->EnvyLevel() < chosen->EnvyLevel()))
        chosen = routine;
    }
    if (!chosen) break;
    chosen->Upgrade();
    hasSpent = true;
  }
  return hasSpent;
}

bool IsOpen(const Main& main, ElementId page) {
  return main.elements->IsShown(page) && main.elements->CanOpen(page);
}

}  // namespace

bool CanPractise(const Main& main, const Habit_Routine& routine) {
  if (!main.SR.released_element[ElementKind::routine] || !routine.IsShown() || !routine.CanAllocateAgent())
    return false;
  if (routine.Data().group == LevelEffectSummaryKind::envy_routine)
    return IsOpen(main, ElementKind::envy_ability);
  return routine.Data().group != LevelEffectSummaryKind::energy_routine ||
         IsOpen(main, ElementKind::energy_routine);
}

double SecondsPerLevel(const Habit_Routine& routine, int64_t habits) {
  return habits > 0 ? std::max((routine.CurrentMax() / routine.Power(habits)).GetValue(), FastestLevel)
                    : Never;
}

bool HabitAllocator::operator()(Main& main, PlayerState& state) {
  struct Share {
    Habit_Routine* routine;
    double worth;
    double* credit;
    int64_t habits = 0;
  };
  std::vector<Share> shares;
  double allWorth = 0;
  for (Habit_Routine* routine : main.routines->HabitRoutines()) {
    const double worth = CanPractise(main, *routine) ? WorthOf(main, *routine, state) : 0;
    if (worth > 0) shares.push_back({routine, worth, &_credit[static_cast<size_t>(routine->kind.Order)]});
    allWorth += worth;
  }
  const int64_t habits = main.habits->Cap();
  // Clamping limits how much of an old claim or debt carries over. With 10 habits, worths of 3 and
  // 1 and no old credit, the credits are 7.5 and 2.5.
  for (Share& share : shares)
    *share.credit =
        std::clamp(*share.credit, -1.0, 1.0) + static_cast<double>(habits) * share.worth / allWorth;
  // Each round goes to the highest credit. From 7.5 and 2.5 this gives 8 and 2 habits and leaves
  // -0.5 and 0.5, so with the same worths the next call gives 7 and 3.
  for (int64_t left = habits; left > 0;) {
    Share* next = nullptr;
    for (Share& share : shares) {
      if (SecondsPerLevel(*share.routine, share.habits) > FastestLevel &&
          (!next || *share.credit > *next->credit))
        next = &share;
    }
    if (!next) break;
    // The portion shrinks with what is left, 11 at 1000 and 1 below 100, so large numbers need few
    // rounds and the last habits are still dealt singly.
    const int64_t some = 1 + left / 100;
    next->habits += some;
    *next->credit -= static_cast<double>(some);
    left -= some;
  }

  const auto isAsItWas = [](const Share& share) { return share.routine->AgentNum() == share.habits; };
  if (std::ranges::all_of(shares, isAsItWas)) return false;
  // The old division is cleared first, since the shares hold totals and not differences.
  main.habits->ResetAll();
  for (const Share& share : shares) {
    if (share.habits > 0) main.habits->Plus(*share.routine, share.habits);
  }
  return true;
}

bool TendOtherRoutines(Main& main, PlayerState& state) {
  if (!IsOpen(main, ElementKind::routine)) return false;
  if (IsOpen(main, ElementKind::familiar_routine)) ChooseForTheCat(main, state.goals.demands);
  // Envy gets its turn when no will was devoted in this call. The choices for the cat don't count
  // in the result.
  return (IsOpen(main, ElementKind::will_routine) && DevoteWill(main, state.goals.demands)) ||
         (IsOpen(main, ElementKind::envy_ability) && SpendEnvy(main));
}

}  // namespace autoplay
