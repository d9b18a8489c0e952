/*
 * Keeps the pool of habits and moves them between the pool and the routines. A routine has two
 * numbers: the manual one lies in main.SR, the automatic one in the routine itself. The methods
 * that change either of them end with ApplyRemain, which calculates the free habits anew from Cap
 * and all routines. The next call relies on that result when it limits what it gives out. The
 * constructor also registers what habit efficiency consists of and refreshes the pool regularly.
 */
#include "game/routines/Habits.h"

#include <algorithm>
#include <cmath>

#include "engine/Cast.h"
#include "engine/Text.h"
#include "game/Main.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "game/shop/ConsumeItems.h"
#include "game/stats/HardmodeRestrictions.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/HardmodeRestrictionKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// 1 at talent 1, 2 at talent 9,901.
double TalentFactor(const Main& main) { return std::log10(main.S.talentFactor + 99) / 2; }

}  // namespace

Habits::Habits(Main& main) : _main(main) {
  constexpr StatsType Multiplies = StatsType::Multiplicative;
  main.stats->Register(SingleEffectKind::habit_effi, {OtherKind::talent, Multiplies, TalentFactor});
  main.stats->Register(SingleEffectKind::habit_effi,
                       {OtherKind::Consume_Item, Multiplies,
                        [](const Main& game) {
                          return (*game.consumeItems)[PermanentResourceKind::habitPowerUp].GetFactor();
                        }},
                       TermOrder::last);
  // The maximum of the habit resource is taken from Cap, so the resource and the pool have the
  // same limit.
  main.stats->Register(MultipleEffectKind::m_resource_max, DomainResource::habit.Order,
                       {Word("defaultChoice"), StatsType::Additive,
                        [this](const Main&) { return static_cast<double>(Cap()); }, 0});
  main.atStart.Add("free habits", [this] { ApplyRemain(); });
  // The stats that the pool's size depends on may have changed.
  main.timing.Called1psList.Add("free habits", WhenAway::GoesOn, [this] { ApplyRemain(); });
  main.timing.Called10psList.Add("best habit efficiency", WhenAway::Waits, [this] {
    double& best = _main.S.max_habit_efficiency;  // of all lives
    // Only ever raised, so a later life with a lower efficiency leaves the record as it is.
    best = std::max(best, Power());
  });
}

int64_t Habits::Cap() const {
  // The restriction overrides everything else, rank included. Otherwise a habit_cap of 10 at rank
  // 3 gives 13.
  if (_main.hardmodeRestrictions->HabitIsRestricted()) return 1;
  return Saturate<int64_t>(_main.stats->AddValue(SingleEffectKind::habit_cap) +
                           static_cast<double>(_main.SR.rank));
}

// The result of the last ApplyRemain, not a fresh count.
int64_t Habits::RemainNum() const { return _main.SR.HabitRemainNum; }

double Habits::Power() const { return _main.stats->Value(SingleEffectKind::habit_effi); }

std::string Habits::Detail() const {
  const std::string notice = _main.hardmodeRestrictions->Notice(DomainHardmodeRestriction::habit1);
  return AddAfterEnter(notice, Name(DomainOther::Efficiency)) + " : " +
         _main.numbers.tDigit(Power(), {.decimal_point = 1}) + "\n\n" +
         _main.stats->GetSummary(EffectKind::Single(SingleEffectKind::habit_effi), false, "\n");
}

// Gives at most what is free: of 10 requested with 4 left, 4 are assigned. A routine that is
// hidden or can't be clicked gets none.
void Habits::Plus(Routine& routine, int64_t count) {
  if (RemainNum() > 0 && routine.IsShown() && routine.CanClick())
    _main.SR.habitNumManually_ability[routine.kind] += std::min(count, RemainNum());
  ApplyRemain();
}

// Takes only manual habits and stops at zero. With 2 manual and 4 automatic ones, a count of 3
// removes the 2 and leaves the 4.
void Habits::Minus(Routine& routine, int64_t count) {
  int64_t& manually = _main.SR.habitNumManually_ability[routine.kind];
  manually = std::max<int64_t>(manually - std::min(count, routine.AgentNum()), 0);
  ApplyRemain();
}

// Doesn't check whether the routine can take habits; HabitAllocation does that before, in Served.
void Habits::PlusAutomatically(Routine& routine, int64_t count) {
  if (RemainNum() > 0) routine._agentNumAutomatically += std::min(count, RemainNum());
  ApplyRemain();
}

void Habits::MinusAutomatically(Routine& routine, int64_t count) {
  // A negative count is treated as 0, and one that is too large takes just what is there, so the
  // number can't fall below zero.
  routine._agentNumAutomatically -= std::clamp<int64_t>(count, 0, routine._agentNumAutomatically);
  ApplyRemain();
}

void Habits::AssignAutomaticallyOneToManual(Routine& routine) {
  // Reads and clears the automatic number in one step, so no habit is counted twice or lost.
  _main.SR.habitNumManually_ability[routine.kind] += std::exchange(routine._agentNumAutomatically, 0);
  ApplyRemain();
}

// Leaves the selected plan alone, which would assign habits again at its next allocation.
// HabitAllocation::UnassignAll deselects it first.
void Habits::ResetAll() {
  for (Routine* routine : _main.routines->List()) {
    _main.SR.habitNumManually_ability[routine->kind] = 0;
    routine->_agentNumAutomatically = 0;
  }
  ApplyRemain();
}

// Counting from scratch keeps errors from adding up. The result isn't limited to zero: if the cap
// falls to 1 while 5 habits are assigned, it is -4. That is why Plus and PlusAutomatically test
// for more than 0 before they give anything.
void Habits::ApplyRemain() {
  int64_t remain = Cap();
  for (const Routine* routine : _main.routines->List()) remain -= routine->AgentNum();
  _main.SR.HabitRemainNum = remain;
}
