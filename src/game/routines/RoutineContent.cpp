/*
 * Builds the fixed data of the sacred-ritual, energy and attribute-magic routines and returns it
 * by value, without registering anything. Each entry starts from a function that fills in what its
 * family shares, then gets its costs, curves and effects. Costs are negative amounts and yields
 * positive ones. The order of the returned lists matters: Routines adds the routines in that
 * order, and they progress and pay in it.
 */
#include "game/routines/RoutineContent.h"

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/numbers/CalculateMethod.h"
#include "game/routines/Habits.h"
#include "game/story/ContentConditions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

// By this factor each further level of regeneration takes longer. It is 1.2 in single precision.
constexpr double RegenerationRatio = 1.2f;

std::shared_ptr<const ICalculateMethod> LinearCurve(double A, double R) {
  return std::make_shared<LinearMethod>(0, A, R);
}
// The slope is 0, so the progress needed is the same at every level.
std::shared_ptr<const IBigCalculateMethod> AlwaysTakes(double practice) {
  return std::make_shared<BigLinearMethod>(0, practice, 0);
}
// Each level takes ratio times the progress of the one before; with a ratio of 2 it doubles from
// level to level.
std::shared_ptr<const IBigCalculateMethod> Longer(double practice, double ratio) {
  return std::make_shared<BigExponentialMethod>(0, practice, ratio);
}

ConditionList Only(ConditionPtr condition) { return ConditionList({std::move(condition)}); }

void Add(std::vector<CurrentResource_BulkDealing>& dealings, ResourceId resource, double amount) {
  dealings.emplace_back(resource, amount, true, true);
}

// The index picks one member of a multiple effect, such as the Order of a resource or of a
// routine. The curve starts at 0, so a routine at level 0 adds nothing.
void AddEffect(RoutineMasterData& routine, MultipleEffectKind kind, int index, StatsType type,
               double perLevel) {
  routine.AddEffect(EffectKind::Multiple(kind, index), type, LinearCurve(0, perLevel));
}

// ---- The three routines of each energy: limit, regeneration, production

// Paid with the energy itself.
void MakeCapExtension(HabitRoutineMasterData& routine, ResourceId energy, double practice) {
  Add(routine.cost, energy, -1);
  // Multiplies the cost of 1 above: the curve gives 0 at level 1, 1 at level 2 and 2 at level 3.
  routine.costMethod = LinearCurve(-1, 1);
  routine.intervalMethod = Longer(practice, 2);
  AddEffect(routine, MultipleEffectKind::m_resource_max, energy.Order, StatsType::Additive, 1);
  // The default is true, so without this line a dark ritual would take the gained limit away
  // again.
  routine.ToResetAfterAscend = false;
}

void MakeRegenerationEfficiency(HabitRoutineMasterData& routine, ResourceId energy, double practice) {
  Add(routine.cost, energy, -0.1);
  // With the base of 0.1 the cost at level 5 of the curve is 0.5 of the energy.
  routine.costMethod = LinearCurve(0, 1);
  routine.intervalMethod = Longer(practice, RegenerationRatio);
  // Level 50 adds 0.05 to the regeneration, before the factors from Routine::LevelEffectFactor.
  AddEffect(routine, MultipleEffectKind::m_resource_regen, energy.Order, StatsType::Additive, 0.001);
  routine.ToResetAfterAscend = false;
}

// The level of a producer has no effect on stats. What it yields is the 0.01 paid out with each
// level, and as no cost method is set, any cost added later stays the same at every level. Its
// level keeps the default and is reset by a dark ritual.
void MakeProducer(HabitRoutineMasterData& routine, ResourceId energy, double practice) {
  routine.intervalMethod = AlwaysTakes(practice);
  Add(routine.effect, energy, 0.01);
}

// Page and release conditions are left to the callers: EnergyRoutines sets both,
// AttributeMagicRoutines the conditions.
HabitRoutineMasterData NewEnergyRoutine(RoutineKind kind) {
  HabitRoutineMasterData routine;
  routine.kind = kind;
  routine.group = LevelEffectSummaryKind::energy_routine;
  routine.familyEffect = SingleEffectKind::routine_effect_energy;
  return routine;
}

// ---- Sacred rituals

HabitRoutineMasterData NewSacredRoutine(RoutineKind kind) {
  HabitRoutineMasterData routine;
  routine.kind = kind;
  routine.group = LevelEffectSummaryKind::sacredRitual_routine;
  routine.page = ElementKind::sacredRitual_routine;
  routine.familyEffect = SingleEffectKind::routine_effect_sacred_ritual;
  // A default for the family; basicSacredRitual2 replaces it with a condition of its own.
  routine.requireConditions = FromTheStart();
  return routine;
}

// SacredRitual::ExpSum reads this very stat, so the levels of the basic rituals are what the rank
// is judged by.
void AddSacredRitualEffect(HabitRoutineMasterData& routine, std::shared_ptr<const ICalculateMethod> method) {
  routine.AddEffect(EffectKind::Single(SingleEffectKind::sacred_ritual), StatsType::Multiplicative,
                    std::move(method));
}

// The advanced sacred rituals strengthen the basic ones.
void AddEffectOnBasicRoutines(HabitRoutineMasterData& routine, MultipleEffectKind kind, double perLevel) {
  // The Order of the basic routine is the index under which Routine::LevelEffectFactor looks up
  // m_ability_effect. Another index would strengthen another routine.
  for (const RoutineId basic : {RoutineKind::basicSacredRitual1, RoutineKind::basicSacredRitual2})
    AddEffect(routine, kind, basic.Order, StatsType::Multiplicative, perLevel);
}

// Tells a player once, in all lives, that this routine spends gold.
void NoteGoldDrain(Main& main) {
  // The exchange sets the flag and returns its old value, so the first call goes on to the log and
  // later ones end here. That matters because the function is called at each level.
  if (std::exchange(main.S.done_gold_use_routine, true)) return;
  main.log->Add(
      "<b>" +
      Sentence(DomainSentence::NoteGoldDrain_Routine, Name(RoutineId(RoutineKind::advSacredRitual1))) +
      "</b>");
}

}  // namespace

std::vector<HabitRoutineMasterData> SacredRitualRoutines() {
  std::vector<HabitRoutineMasterData> routines;
  {
    // The reference lives in its own block because the next emplace_back may move the elements and
    // leave it dangling.
    auto& basic1 = routines.emplace_back(NewSacredRoutine(RoutineKind::basicSacredRitual1));
    basic1.intervalMethod = AlwaysTakes(120);
    AddSacredRitualEffect(basic1, LinearCurve(0, 0.1));
  }
  {
    auto& basic2 = routines.emplace_back(NewSacredRoutine(RoutineKind::basicSacredRitual2));
    // The pool of habits may not exist yet when the condition is evaluated, hence the null check.
    // At an efficiency of 300 one habit makes the 36,000 progress below in 120 seconds, as long as
    // basicSacredRitual1 takes at an efficiency of 1.
    basic2.requireConditions = Only(std::make_shared<DelegateCondition>(
        [](const Main& main) { return main.habits && main.habits->Power() >= 300; }));
    basic2.intervalMethod = AlwaysTakes(36'000);
    AddSacredRitualEffect(basic2, std::make_shared<PowerMethod>(1, 1.1, 0));
  }
  {
    auto& adv1 = routines.emplace_back(NewSacredRoutine(RoutineKind::advSacredRitual1));
    // A restriction, not a release condition: the routine is released from the start of the life
    // but can't progress until this holds.
    adv1.restrictions = Only(Rank_Restriction(4));
    Add(adv1.cost, ResourceKind::gold, -10);
    // The gold spent is 10 at level 1 of the curve, 11 at level 2 and 12 at level 3.
    adv1.costMethod = LinearCurve(0.9, 0.1);
    // The progress needed grows by 10 with each level: 30 at level 3.
    adv1.intervalMethod = std::make_shared<BigLinearMethod>(0, 0, 10);
    AddEffectOnBasicRoutines(adv1, MultipleEffectKind::m_ability_speed, 0.01);
    adv1.onSliderIsMax = NoteGoldDrain;
  }
  {
    auto& adv2 = routines.emplace_back(NewSacredRoutine(RoutineKind::advSacredRitual2));
    adv2.restrictions = Only(Rank_Restriction(10));
    Add(adv2.cost, ResourceKind::gold, -100);
    // The gold spent is 100 at level 1 of the curve and 101 at level 2, a rise of 1 for each
    // level.
    adv2.costMethod = LinearCurve(0.99, 0.01);
    adv2.intervalMethod = std::make_shared<BigLinearMethod>(0, 0, 3600);
    AddEffectOnBasicRoutines(adv2, MultipleEffectKind::m_ability_effect, 0.1);
  }
  return routines;
}

std::vector<HabitRoutineMasterData> EnergyRoutines() {
  using enum RoutineKind;
  std::vector<HabitRoutineMasterData> routines;
  // The three Make functions share one signature, so make is the same pointer type for each and
  // can be compared with MakeRegenerationEfficiency below. One with other parameters would not
  // compile here.
  const auto add = [&](RoutineKind kind, auto make, ResourceKind energy, double practice) {
    auto& routine = routines.emplace_back(NewEnergyRoutine(kind));
    make(routine, energy, practice);
    routine.page = ElementKind::energy_routine;
    routine.requireConditions = FromTheStart();
    if (make == MakeRegenerationEfficiency) routine.restrictions = Only(MaxResource_Restriction(energy, 1));
  };
  // Limit comes before regeneration and regeneration before production, so with a scarce energy
  // the limit has the first chance to pay.
  add(regularRoutine, MakeProducer, ResourceKind::action, 1);
  add(staminaCap, MakeCapExtension, ResourceKind::stamina, 25);
  add(staminaRegen, MakeRegenerationEfficiency, ResourceKind::stamina, 1);
  add(energyRecovery, MakeProducer, ResourceKind::stamina, 1);
  add(magicCap, MakeCapExtension, ResourceKind::mp, 25);
  add(magicRegen, MakeRegenerationEfficiency, ResourceKind::mp, 1);
  add(concentration, MakeProducer, ResourceKind::mp, 1);
  return routines;
}

std::vector<HabitRoutineMasterData> AttributeMagicRoutines() {
  using enum RoutineKind;
  struct Element {
    ResourceKind energy;
    RoutineKind cap, regen, conversion;
    UpgradeKind book;       // the step that releases them; nothing: only a reward does
    bool isAdvanced;        // its levels take far longer
    bool isMadeOfElements;  // its conversion costs the four basic elements instead of mp
  };
  constexpr Element elements[] = {
      {ResourceKind::fire, fireCap, fireRegen, fireConversion, UpgradeKind::read_fire_spellbook, false,
       false},
      {ResourceKind::water, waterCap, waterRegen, waterConversion, UpgradeKind::read_water_spellbook, false,
       false},
      {ResourceKind::wind, windCap, windRegen, windConversion, UpgradeKind::read_wind_spellbook, false,
       false},
      {ResourceKind::earth, earthCap, earthRegen, earthConversion, UpgradeKind::read_earth_spellbook, false,
       false},
      {ResourceKind::light, lightCap, lightRegen, lightConversion, UpgradeKind::readLightSpellbook, true,
       false},
      {ResourceKind::dark, darkCap, darkRegen, darkConversion, UpgradeKind::readDarkSpellbook, true, true},
      {ResourceKind::ice, IceCap, IceRegen, IceConversion, UpgradeKind::nothing, true, false},
      {ResourceKind::thunder, ThunderCap, ThunderRegen, ThunderConversion, UpgradeKind::nothing, true, true},
  };

  std::vector<HabitRoutineMasterData> routines;
  for (const Element& element : elements) {
    // Shared by the three routines of the element. It stays empty for ice and thunder, whose book
    // is nothing, so only a reward releases them.
    ConditionList known;
    if (element.book != UpgradeKind::nothing) {
      // The book is captured by value, since the condition is evaluated long after this loop has
      // ended.
      known.Add(std::make_shared<DelegateCondition>(
          [book = UpgradeId(element.book)](const Main& main) { return main.S.clearNum_upgrade[book] > 0; }));
    }
    // The returned reference holds until the next call adds to the vector. That is why only the
    // one of the last call in each round, the conversion, is kept.
    const auto add = [&](RoutineKind kind, auto make, double practice) -> HabitRoutineMasterData& {
      auto& routine = routines.emplace_back(NewEnergyRoutine(kind));
      make(routine, element.energy, practice);
      routine.requireConditions = known;
      return routine;
    };
    add(element.cap, MakeCapExtension, element.isAdvanced ? 1e7 : 25);
    add(element.regen, MakeRegenerationEfficiency, element.isAdvanced ? 5e5 : 1);
    auto& conversion = add(element.conversion, MakeProducer, element.isAdvanced ? 5e5 : 1);
    // Without a cost method the cost is the same at each level. Here it is 0.25 of each of the
    // four, 1 in all, for a yield of 0.01.
    if (element.isMadeOfElements) {
      for (const ResourceKind basic :
           {ResourceKind::fire, ResourceKind::water, ResourceKind::wind, ResourceKind::earth})
        Add(conversion.cost, basic, -0.25);
    } else {
      // A basic element costs as much mp as it yields, 0.01 for 0.01; an advanced one costs 1 for
      // the same yield.
      Add(conversion.cost, ResourceKind::mp, element.isAdvanced ? -1 : -0.01);
    }
  }
  return routines;
}
