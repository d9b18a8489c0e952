/*
 * Builds the routines of one page and keeps their levels up to date. The main routine is a habit
 * routine with its own level; the others take their levels from it. The constructor hands all of
 * them to main.routines, which owns them, and keeps plain pointers to the dealt ones. Once a
 * second SetLevel clears those levels and splits the main routine's level anew among the routines
 * that are switched on and can be clicked, so a dealt level is a derived value that lasts until
 * the next deal.
 */
#include "game/routines/SeparateRoutines.h"

#include <algorithm>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/numbers/CalculateMethod.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

using StatsType::Additive, StatsType::Multiplicative;

// The source of the levels that SetLevel deals out. It is a habit routine and stays out of
// _routines, so neither the deal nor the dark ritual callback below sets its level to 0.
HabitRoutineMasterData MainSeparate() {
  HabitRoutineMasterData routine;
  routine.kind = RoutineKind::main_separate;
  routine.group = LevelEffectSummaryKind::familiar_routine;
  routine.requireConditions = FromTheStart();
  routine.page = ElementKind::familiar_routine;
  routine.intervalMethod = std::make_shared<BigExponentialMethod>(0, 4000, 1.5);
  return routine;
}

std::vector<RoutineMasterData> SeparateContent() {
  using enum RoutineKind;
  std::vector<RoutineMasterData> routines;
  // Starts a routine with the fields that all dealt routines share and returns it for chaining.
  // The reference points into the vector, and the next add may move the elements, so finish one
  // routine before adding another.
  const auto add = [&](RoutineKind kind) -> RoutineMasterData& {
    RoutineMasterData& routine = routines.emplace_back();
    routine.kind = kind;
    routine.group = LevelEffectSummaryKind::familiar_routine;
    routine.familyEffect = SingleEffectKind::routine_effect_separate;
    routine.requireConditions = FromTheStart();
    return routine;
  };
  const auto of = [](MultipleEffectKind family, AnyId which) {
    return EffectKind::Multiple(family, which.Order);
  };
  const auto perLevel = [](double gain) { return std::make_shared<LinearMethod>(0, 0, gain); };
  const auto power = [](double A, double B) { return std::make_shared<PowerMethod>(A, B, 0); };

  add(separateSpeed_separate)
      .AddEffect(of(MultipleEffectKind::m_ability_speed, RoutineId(main_separate)), Multiplicative,
                 perLevel(0.01));
  add(statusAdd_separate).AddEffectOnStatuses(Additive, power(1, 1.1));
  add(destinyRegen_separate)
      .AddEffect(of(MultipleEffectKind::m_resource_regen, ResourceId(ResourceKind::destiny)), Additive,
                 power(0.07, 0.5));
  struct Seed {
    RoutineKind kind;
    MultipleEffectKind effect;
    ResourceKind seed;
  };
  // Six routines that differ just in kind, effect and resource: three raise the dropped amount and
  // three the maximum, each for one of the same three resources.
  for (const Seed& each :
       {Seed{pSeedAmount_separate, MultipleEffectKind::m_resource_drop_amount, ResourceKind::physicalpoint},
        Seed{mSeedAmount_separate, MultipleEffectKind::m_resource_drop_amount, ResourceKind::magicalpoint},
        Seed{sSeedAmount_separate, MultipleEffectKind::m_resource_drop_amount, ResourceKind::specialpoint},
        Seed{pSeedCap_separate, MultipleEffectKind::m_resource_max, ResourceKind::physicalpoint},
        Seed{mSeedCap_separate, MultipleEffectKind::m_resource_max, ResourceKind::magicalpoint},
        Seed{sSeedCap_separate, MultipleEffectKind::m_resource_max, ResourceKind::specialpoint}})
    add(each.kind).AddEffect(of(each.effect, ResourceId(each.seed)), Multiplicative, perLevel(0.05));
  add(researchDropRate_separate)
      .AddEffect(EffectKind::Single(SingleEffectKind::research_drop_chance), Multiplicative, perLevel(0.01));
  add(willSpeed_separate)
      .AddEffect(of(MultipleEffectKind::m_ability_speed, RoutineId(willGain)), Multiplicative,
                 perLevel(0.01));
  add(statusMul_separate).AddEffectOnStatuses(Multiplicative, perLevel(0.005));
  // The reference is kept because this routine gets two effects. That works as long as no further
  // add comes before the loop has ended.
  RoutineMasterData& appetite = add(gluttonyExpMul_separate);
  for (const SingleEffectKind sin : {SingleEffectKind::gluttony_exp, SingleEffectKind::greed_exp})
    appetite.AddEffect(EffectKind::Single(sin), Multiplicative, perLevel(0.01));
  return routines;
}

}  // namespace

std::string Separate_Routine::LevelText() const {
  return "x " + _main.numbers.tDigit(static_cast<double>(Level()));
}

// The effect is worked out for one level more than the routine has now, so at level 4 the text is
// for level 5. If the routine cannot be clicked, a line about the unmet conditions follows in the
// same section. Both callbacks hold this routine's pointer and must not outlive it.
std::shared_ptr<const IPopUpInfo> Separate_Routine::Info() const {
  const auto fill = [this](PopUp& popUp) {
    ApplyPopUp(popUp);
    std::string effect = NextEffect(Level() + 1);
    if (!CanClick()) effect += "\n" + Name(Word("doesNotMeetConditions"));
    popUp.AddSection(Name(DomainOther::effectLabel), effect);
  };
  return MakePopUpInfo(fill, [this](Highlights& highlights) { Highlight(highlights); });
}

// Needs main.routines and main.darkRitual to exist already. The callbacks registered here capture
// this, so the object has to stay at its address for as long as they can be called.
SeparateRoutines::SeparateRoutines(Main& main) : _main(main) {
  main.routines->Add(
      std::make_unique<Habit_Routine>(main, std::make_shared<const HabitRoutineMasterData>(MainSeparate())));
  for (const RoutineMasterData& data : SeparateContent()) {
    auto routine = std::make_unique<Separate_Routine>(main, std::make_shared<const RoutineMasterData>(data));
    // The plain pointer has to be taken before the move on the next line, which leaves the local
    // pointer empty. The order of SeparateContent becomes the order of the deal.
    _routines.push_back(routine.get());
    main.routines->Add(std::move(routine));
  }
  // The levels are cleared at once here, without waiting for the next deal to work them out from
  // the main routine.
  main.darkRitual->ascendActionList.Add("separate routines", [this] {
    for (Separate_Routine* routine : _routines) routine->SetLevel(0);
  });
  main.timing.Called1psList.Add("separate routines", WhenAway::GoesOn, [this] { SetLevel(); });
}

// Deals from scratch, with no memory of the last deal: a routine that was switched off or no
// longer meets its conditions drops to 0, and its share goes to the others.
void SeparateRoutines::SetLevel() {
  std::vector<Separate_Routine*> growing;
  for (Separate_Routine* routine : _routines) {
    routine->SetLevel(0);
    if (routine->CanLevelUp()) growing.push_back(routine);
  }
  // Besides saving work, this keeps the divisions below from dividing by zero.
  if (growing.empty()) return;
  const int64_t levels = (*_main.routines)[RoutineKind::main_separate]->Level();
  const auto count = static_cast<int64_t>(growing.size());
  // The first routines in the list get the remainder. With 11 levels and 4 routines, 11 / 4 is 2
  // and 3 are left over, which gives 3, 3, 3 and 2. Shares differ by at most one, so when one
  // exceeds MostLevels the others have at least reached it, and the cut takes nothing that another
  // could still use.
  for (int64_t i = 0; i < count; ++i)
    growing[i]->SetLevel(std::min(levels / count + (i < levels % count ? 1 : 0), MostLevels));
}
