#include "game/routines/Routines.h"

#include <algorithm>

#include "game/core/Main.h"
#include "game/rebirth/DarkRitual.h"
#include "game/resources/Resources.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineContent.h"
#include "game/stats/LevelEffectCalculator.h"
#include "kinds/LevelEffectSummaryKind.h"
#include "kinds/RoutineKind.h"

namespace {

using enum RoutineKind;

}  // namespace

Routines::Routines(Main& main) : _main(main) {
  std::vector<std::unique_ptr<Routine>> routines;
  for (const auto& family : {SacredRitualRoutines(), EnergyRoutines(), AttributeMagicRoutines()}) {
    for (const HabitRoutineMasterData& data : family)
      routines.push_back(
          std::make_unique<Habit_Routine>(main, std::make_shared<const HabitRoutineMasterData>(data)));
  }
  // It makes others stronger, and so is calculated before them.
  const auto helper = std::ranges::find(routines, RoutineId(advSacredRitual2), &Routine::kind);
  main.effectCalculator->AddClient(**helper, (*helper)->_data->group);
  for (auto& routine : routines) Add(std::move(routine));

  main.timing.Called30psList.Add("habits", [this] { GetProgress(); });
  main.timing.Called10psList.Add("the release of routines", [this] {
    for (Routine* routine : _list) routine->ApplyReleaseComplete();
  });
}

Routines::~Routines() = default;

void Routines::Add(std::unique_ptr<Routine> routine) {
  _list.push_back(routine.get());
  if (auto* practised = dynamic_cast<Habit_Routine*>(routine.get())) {
    _habitRoutines.push_back(practised);
    _main.darkRitual->ascendActionList.Add("a routine", [practised] { practised->AscendedAction(); });
  }
  _main.effectCalculator->AddClient(*routine, routine->_data->group);
  _routines[static_cast<size_t>(routine->kind.Order)] = std::move(routine);
}

Routine* Routines::operator[](RoutineId kind) const {
  const auto index = static_cast<size_t>(kind.Order);
  return index < _routines.size() ? _routines[index].get() : nullptr;
}

void Routines::GetProgress() {
  for (Habit_Routine* routine : _habitRoutines) routine->GetProgress();
}

std::span<const RoutineId> Routines::ForAutomaticHabits() {
  static constexpr RoutineId ids[] = {basicSacredRitual1,
                                      basicSacredRitual2,
                                      basicSacredRitual3,
                                      basicSacredRitual4,
                                      basicSacredRitual5,
                                      advSacredRitual1,
                                      advSacredRitual2,
                                      advSacredRitual3,
                                      advSacredRitual4,
                                      advSacredRitual5,
                                      willGain,
                                      regularRoutine,
                                      staminaCap,
                                      magicCap,
                                      staminaRegen,
                                      magicRegen,
                                      energyRecovery,
                                      concentration,
                                      fireCap,
                                      waterCap,
                                      windCap,
                                      earthCap,
                                      lightCap,
                                      darkCap,
                                      fireRegen,
                                      waterRegen,
                                      windRegen,
                                      earthRegen,
                                      lightRegen,
                                      darkRegen,
                                      fireConversion,
                                      waterConversion,
                                      windConversion,
                                      earthConversion,
                                      lightConversion,
                                      darkConversion,
                                      IceCap,
                                      IceRegen,
                                      IceConversion,
                                      ThunderCap,
                                      ThunderRegen,
                                      ThunderConversion,
                                      main_separate,
                                      warrior1,
                                      warrior2,
                                      warrior3,
                                      warrior4,
                                      warrior5,
                                      sorcerer1,
                                      sorcerer2,
                                      sorcerer3,
                                      sorcerer4,
                                      sorcerer5,
                                      tamer1,
                                      tamer2,
                                      tamer3,
                                      tamer4,
                                      tamer5,
                                      exp_envy,
                                      hp_evny,
                                      attack_envy,
                                      defense_envy,
                                      magicalAttack_envy,
                                      magicalDefense_envy,
                                      dungeonInterval_envy,
                                      instantActionEffect_envy,
                                      loopActionEffect_envy,
                                      dungeonEffect_envy,
                                      sacredRitual_envy,
                                      darkRitual_envy,
                                      habitEfficiency_envy,
                                      equipmentGold_envy,
                                      researchDropAmount_ency,
                                      seedDropAmount_envy,
                                      resourceDropAmount_envy,
                                      willGain_envy,
                                      familiarMain_envy,
                                      gluttonyExp_envy,
                                      questMultiplier_envy};
  return ids;
}
