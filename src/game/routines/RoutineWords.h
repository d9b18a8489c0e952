#pragma once

#include "kinds/Ids.h"
#include "kinds/RoutineKind.h"

// What routines and their pages say besides what each is called. It stands in the same table, in the rows
// that no routine has.
namespace RoutineWords {

inline constexpr RoutineId WhereLevelsGo(RoutineKind::placeholder195),  // and, as its description, how
    HabitPlans(RoutineKind::placeholder196), AboutByHand(RoutineKind::placeholder197),
    AboutByThemselves(RoutineKind::placeholder198),
    Points(RoutineKind::placeholder199),  // and what they are good for
    DoesNotMeetConditions(RoutineKind::placeholder200), SwitchHabitPlan(RoutineKind::placeholder201),
    HabitPlan(RoutineKind::placeholder202), WillIsBanked(RoutineKind::placeholder203);

}  // namespace RoutineWords
