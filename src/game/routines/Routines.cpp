/*
 * Owns the routines and connects them to the rest of the game. Each passes through Add, which
 * enters it into the release checks and the effect calculator and, if habits work on it, into the
 * progress loop and the dark ritual. In play GetProgress moves the habit routines on in the order
 * they were added; for time away GetOfflineBonus does it, cheapest first. The lists hold plain
 * pointers into the owning array, where a routine is never replaced.
 */
#include "game/routines/Routines.h"

#include <algorithm>
#include <stdexcept>

#include "engine/Text.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/HabitRoutine.h"
#include "game/routines/RoutineContent.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"

namespace {

// More than 12 lines don't fit into a tooltip one below the other.
std::string InTwoColumns(const std::string& text) {
  constexpr size_t Short = 12;
  // The lines are views into text, which has to outlive them.
  const std::vector<std::string_view> lines = Split(text, "\n");
  if (lines.size() <= Short) return text;
  // Rounded up, so the left column gets the odd line: 13 lines make 7 rows, the eighth line goes
  // beside the first, and the last row has no right half.
  const size_t half = (lines.size() + 1) / 2;
  std::vector<std::string> rows(lines.begin(), lines.begin() + static_cast<std::ptrdiff_t>(half));
  for (size_t i = half; i < lines.size(); ++i)
    rows[i - half].append("<indent=50%>").append(lines[i]).append("</indent>");
  return Join(rows, "\n");
}

}  // namespace

// The timing, whileAway, darkRitual and effectCalculator of main are used here or in Add, so they
// have to exist before this object is made.
Routines::Routines(Main& main) : _main(main) {
  const auto add = [&](std::vector<Habit_Routine*>& family,
                       const std::vector<HabitRoutineMasterData>& content) {
    for (const HabitRoutineMasterData& data : content) {
      auto routine =
          std::make_unique<Habit_Routine>(main, std::make_shared<const HabitRoutineMasterData>(data));
      // The pointer is taken before the move. It stays valid, as only the ownership moves and not
      // the routine.
      family.push_back(routine.get());
      Add(std::move(routine));
    }
  };
  // The order of these calls is also the order of progress and payment: sacred rituals first, then
  // energies, then magic.
  add(sacredRituals, SacredRitualRoutines());
  add(energies, EnergyRoutines());
  add(magic, AttributeMagicRoutines());

  // Time away is left out here because the entry in whileAway below grants it through
  // GetOfflineBonus. Counting it in both places would pay it twice.
  main.timing.Called30psList.Add("habits", WhenAway::Elsewhere, [this] { GetProgress(); });
  main.timing.Called10psList.Add("the release of routines", WhenAway::GoesOn,
                                 [this] { _releases.Apply(_main); });
  main.whileAway.routines.Add(
      TimePlace::routines, [this](float seconds) { GetOfflineBonus(seconds); },
      [this] {
        return std::ranges::any_of(_habitRoutines, [](auto* routine) { return routine->AgentNum() > 0; });
      });
}

Routines::~Routines() = default;

void Routines::Add(std::unique_ptr<Routine> routine) {
  // Checked before anything is registered, so a refused routine leaves no trace in the lists.
  if ((*this)[routine->kind])
    throw std::invalid_argument("a second routine " + std::string(routine->kind.Name()));
  _list.push_back(routine.get());
  _releases.Add(*routine);
  // Other kinds of routines have no progress by habits, and no AscendedAction is registered for
  // them here.
  if (auto* practised = dynamic_cast<Habit_Routine*>(routine.get())) {
    _habitRoutines.push_back(practised);
    _main.darkRitual->ascendActionList.Add("a routine", [practised] { practised->AscendedAction(); });
  }
  // Calculated in identifier order, except for advSacredRitual2: others read its effect.
  const int place = routine->kind == RoutineKind::advSacredRitual2 ? -1 : routine->kind.Order;
  // Both the data and the conversion to the private base ILevelEffectClient are open to this class
  // because Routine names it a friend.
  _main.effectCalculator->AddClient(*routine, routine->_data->group, place);
  // The move comes last, since routine is still used in all the steps above.
  _routines[static_cast<size_t>(routine->kind.Order)] = std::move(routine);
}

// A negative Order turns into a huge index and gives null too, like one past the end.
Routine* Routines::operator[](RoutineId kind) const {
  const auto index = static_cast<size_t>(kind.Order);
  return index < _routines.size() ? _routines[index].get() : nullptr;
}

std::shared_ptr<const IPopUpInfo> Routines::SummaryInfo(LevelEffectSummaryId family) const {
  // The effects are read when the function runs, so the summary shows the state of that moment
  // rather than of this call.
  return MakePopUpInfo([this, family](PopUp& popUp) {
    const std::string effects = _main.effectCalculator->Get(family).Detail();
    popUp.title = Name(OtherId(OtherKind::Effect_Summary_Label));
    popUp.words = effects.empty() ? Name(Word("nothingYet")) : InTwoColumns(effects);
    popUp.wide = true;
  });
}

// A routine early in the list can use up a resource before a later one gets its turn in the same
// pass.
void Routines::GetProgress() {
  for (Habit_Routine* routine : _habitRoutines) routine->GetProgress();
}

void Routines::GetOfflineBonus(float seconds) {
  // In play a stock that many use grows only until the cheapest of them can pay.
  std::vector<std::pair<double, Habit_Routine*>> practised;
  for (Habit_Routine* routine : _habitRoutines)
    if (routine->IsPractised()) practised.emplace_back(routine->Price(), routine);
  // All prices are taken before the first bonus is granted, so payments don't change the order
  // halfway. Being stable, the sort keeps the order of adding among equals: prices of 10, 1 and 1
  // run as the second, the third, then the first.
  std::ranges::stable_sort(practised, {}, &std::pair<double, Habit_Routine*>::first);
  for (const auto& [price, routine] : practised) routine->GetOfflineBonus(seconds);
}

// The array is static, so the returned span stays valid after the call.
std::span<const RoutineId> Routines::ForAutomaticHabits() {
  using enum RoutineKind;
  // clang-format off
  static constexpr RoutineId ids[] = {
      basicSacredRitual1, basicSacredRitual2, basicSacredRitual3, basicSacredRitual4,
      basicSacredRitual5, advSacredRitual1, advSacredRitual2, advSacredRitual3, advSacredRitual4,
      advSacredRitual5, willGain, regularRoutine, staminaCap, magicCap, staminaRegen, magicRegen,
      energyRecovery, concentration, fireCap, waterCap, windCap, earthCap, lightCap, darkCap, fireRegen,
      waterRegen, windRegen, earthRegen, lightRegen, darkRegen, fireConversion, waterConversion,
      windConversion, earthConversion, lightConversion, darkConversion, IceCap, IceRegen, IceConversion,
      ThunderCap, ThunderRegen, ThunderConversion, main_separate, warrior1, warrior2, warrior3,
      warrior4, warrior5, sorcerer1, sorcerer2, sorcerer3, sorcerer4, sorcerer5, tamer1, tamer2, tamer3,
      tamer4, tamer5, exp_envy, hp_evny, attack_envy, defense_envy, magicalAttack_envy,
      magicalDefense_envy, dungeonInterval_envy, instantActionEffect_envy, loopActionEffect_envy,
      dungeonEffect_envy, sacredRitual_envy, darkRitual_envy, habitEfficiency_envy, equipmentGold_envy,
      researchDropAmount_ency, seedDropAmount_envy, resourceDropAmount_envy, willGain_envy,
      familiarMain_envy, gluttonyExp_envy, questMultiplier_envy};
  // clang-format on
  return ids;
}

bool Routines::IsBuiltIn(RoutineId kind) {
  using enum RoutineKind;
  // Both ends belong to the range. It rests on the order of the identifiers, so a kind inserted
  // between two ends becomes built in as well.
  const auto isFrom = [kind](RoutineId first, RoutineId last) { return first <= kind && kind <= last; };
  return std::ranges::count(ForAutomaticHabits(), kind) > 0 || isFrom(willCap, willSeparateMainSpeed) ||
         isFrom(separateSpeed_separate, gluttonyExpMul_separate);
}
