/*
 * Builds the warrior, sorcerer and tamer routines from one table, Schools, and turns the points
 * they yield into a talent for each class. The constructor makes the data of each routine, adds
 * its effect, gives the routine to main.routines and keeps a plain pointer for lookups.
 * ClassRoutine computes the talent from the points in the save whenever it is asked, and the terms
 * registered with the stats read it that way. A dark ritual turns the points into a lasting sum,
 * while each routine adds its level to its own proficiency. main.routines, main.stats and
 * main.darkRitual have to exist before ClassRoutines is constructed.
 */
#include "game/routines/ClassRoutines.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/RoutineMasterData.h"
#include "game/routines/Routines.h"
#include "game/stats/Stats.h"
#include "game/story/ContentConditions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/ClassRoutineKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

using enum RoutineKind;

// What distinguishes one class from another. valueSum is a pointer to a member, so the constant
// table can name a field of the save before there is a save; ClassRoutine::ValueSum applies it to
// the running one.
struct School {
  ClassRoutineKind kind;
  ElementKind page;
  ResourceKind point;
  FormationKind formation;
  OtherId word;
  double SaveR::*valueSum;
  RoutineKind routines[5];
};
// The rows have to stand in the order of ClassRoutineKind, because SchoolOf uses Order as the
// index without checking it. ClassRoutines fills _schools in this order too, so its operator[]
// relies on the same rule.
constexpr School Schools[] = {
    {ClassRoutineKind::Warrior,
     ElementKind::warrior_routine,
     ResourceKind::warriorPoint,
     FormationKind::physical,
     DomainOther::warrior,
     &SaveR::warrior_ability_sum,
     {warrior1, warrior2, warrior3, warrior4, warrior5}},
    {ClassRoutineKind::Sorcerer,
     ElementKind::sorcerer_routine,
     ResourceKind::sorcererPoint,
     FormationKind::magical,
     DomainOther::sorcerer,
     &SaveR::sorcerer_ability_sum,
     {sorcerer1, sorcerer2, sorcerer3, sorcerer4, sorcerer5}},
    {ClassRoutineKind::Tamer,
     ElementKind::tamer_routine,
     ResourceKind::tamerPoint,
     FormationKind::friendly,
     DomainOther::tamer,
     &SaveR::tamer_ability_sum,
     {tamer1, tamer2, tamer3, tamer4, tamer5}},
};
const School& SchoolOf(ClassRoutineId kind) { return Schools[kind.Order]; }

// Five routines. Each takes twice the progress of the one before it; from the second on they need a level of
// the first.
std::vector<HabitRoutineMasterData> RoutinesOf(const School& school) {
  std::vector<HabitRoutineMasterData> routines;
  // With the steps below, the five routines get a practice of 50, 100, 200, 400 and 800, and need
  // level 0, 5000, 10000, 15000 and 20000 of the first one.
  double practice = 50;
  int64_t level = 0;
  for (const RoutineKind kind : school.routines) {
    HabitRoutineMasterData& routine = routines.emplace_back();
    routine.kind = kind;
    routine.group = LevelEffectSummaryKind::class_routine;
    routine.requireConditions = FromTheStart();
    routine.page = school.page;
    routine.intervalMethod = std::make_shared<BigLinearMethod>(0, practice, 0);
    routine.effect.emplace_back(school.point, 1, false, true);
    // The first routine gets no restriction, as it would otherwise depend on its own level.
    if (level > 0) routine.restrictions.Add(ClassRoutine_Restriction(school.routines[0], level));
    practice *= 2;
    level += 5000;
  }
  return routines;
}

void AddEffects(Main& main, HabitRoutineMasterData& routine) {
  using enum MultipleEffectKind;
  const auto add = [&](const EffectKind& effect, RoutineMasterData::Curve curve) {
    routine.AddEffect(effect, StatsType::Multiplicative, std::move(curve));
  };
  const auto single = [](SingleEffectKind kind) { return EffectKind::Single(kind); };
  const auto perLevel = [](double gain) { return std::make_shared<LinearMethod>(0, 0, gain); };
  // 0.1 % for each level up to the rank, less for those beyond it.
  const auto byRank = [&](double exponent) {
    // The rank is read through the function when the curve needs it, not fixed here, so a later
    // change of rank moves the bend without building the routine again.
    return std::make_shared<ChangeAdditiveMethod>(
        perLevel(0.001), std::make_shared<PowerMethod>(0.001, exponent, 0), [&main] { return main.SR.rank; });
  };
  switch (RoutineKind(routine.kind)) {
    case warrior2:
      return add(single(SingleEffectKind::status), byRank(0.35));
    case warrior3:
      return add(EffectKind::Multiple(m_resource_drop_amount, ResourceId(ResourceKind::exp).Order),
                 byRank(0.45));
    case warrior4:
      return add(EffectKind::Multiple(m_attribute_interval, AttributeId(AttributeKind::weapon).Order),
                 std::make_shared<LogMethod>(0.0001, 1.01, 0.01));
    case warrior5:
      return add(single(SingleEffectKind::sacred_ritual), perLevel(0.001));
    case sorcerer2:
      return add(single(SingleEffectKind::loop_speed), byRank(0.45));
    case sorcerer3: {
      // One curve object serves all five resources. `add` takes its curve by value, so the move
      // inside it empties only that copy and leaves this pointer intact for the next turn of the
      // loop.
      const auto curve = std::make_shared<ChangeMethod>(std::make_shared<PowerMethod>(0.1, 0.5, 0),
                                                        std::make_shared<PowerMethod>(0.1, 0.2, 0.75), 100);
      for (const ResourceId energy : {ResourceKind::mp, ResourceKind::fire, ResourceKind::water,
                                      ResourceKind::wind, ResourceKind::earth})
        add(EffectKind::Multiple(m_resource_regen, energy.Order), curve);
      return;
    }
    case sorcerer4:
      return add(EffectKind::Multiple(m_status, StatusId(StatusKind::m_attack).Order), byRank(0.35));
    case sorcerer5:
      return add(single(SingleEffectKind::dark_ritual), perLevel(0.0000325));
    case tamer2:
      return add(single(SingleEffectKind::research_drop_amount), byRank(0.4));
    case tamer3:
      return add(single(SingleEffectKind::resource_drop_chance), byRank(0.4));
    case tamer4:
      return add(single(SingleEffectKind::seeds_drop_chance), byRank(0.4));
    case tamer5:
      return add(single(SingleEffectKind::rare_enemy_spawn_chance), byRank(0.4));
    default:
      return;  // the first of each class only gives points
  }
}

// A label that begins a line here and stands inside another.
std::string Capitalized(std::string label) {
  // The cast to unsigned char is needed because std::toupper is undefined for negative values,
  // which a char outside ASCII may have.
  if (!label.empty()) label[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(label[0])));
  return label;
}

// Takes a share, not a percentage: 0.05 becomes "5.0%".
std::string Percent(const Main& main, double share, int decimals = 1) {
  return main.numbers.tDigit(share * 100, {.decimal_point = decimals}) + "%";
}

}  // namespace

// ---- A routine

Class_Routine::Class_Routine(Main& main, std::shared_ptr<const HabitRoutineMasterData> data,
                             ClassRoutineId a_school)
    : Habit_Routine(main, std::move(data)),
      school(a_school),
      _learnedBefore(main.SR.subLevels_ability[kind]) {}

// The levels taken by earlier rituals count linearly: 0 gives 1, 50,000 give 1.5 and the most,
// 100,000, give 2. The current level has no influence until a ritual adds it.
double Class_Routine::Proficiency() const {
  return 1 + static_cast<double>(_learnedBefore) / static_cast<double>(max_sum_level);
}

BigNumber Class_Routine::Power(int64_t habits) const {
  return Habit_Routine::Power(habits) * Proficiency() *
         _main.stats->MulValue(MultipleEffectKind::m_class_ability_speed, school.Order);
}

void Class_Routine::AscendedAction() {
  // One ritual adds at most 10,000 levels and the total stops at 100,000: with 95,000 learned, a
  // level of 12,000 counts as 10,000 and the result is 100,000. The level is read before the base
  // class acts on the ritual, so what is added is the level reached up to then.
  _learnedBefore =
      std::clamp<int64_t>(_learnedBefore + std::min(Level(), max_add_level_per_ascend), 0, max_sum_level);
  Habit_Routine::AscendedAction();
}

std::string Class_Routine::ProficiencyText() const { return "+" + Percent(_main, Proficiency() - 1); }

std::string Class_Routine::Sub_Name() const {
  // The exact comparison works because zero learned levels give precisely 1. A single learned
  // level already shows the text, though it rounds to "+0.0%".
  return Proficiency() == 1 ? "" : ::Name(DomainOther::Proficiency) + " " + ProficiencyText();
}

std::string Class_Routine::IntervalText() const {
  return Habit_Routine::IntervalText() + " (" + ::Name(DomainOther::Proficiency) + " : " + ProficiencyText() +
         ")";
}

// ---- The talent

ClassRoutine::ClassRoutine(Main& main, ClassRoutineId a_kind) : kind(a_kind), _main(main) {}

double ClassRoutine::GetPoint() const { return _main.S.current_resource[SchoolOf(kind).point]; }
// Refers to the field in the save itself, so AscendedAction can add to it through this const
// method.
double& ClassRoutine::ValueSum() const { return _main.SR.*SchoolOf(kind).valueSum; }
// Rises from 0 towards 1 with diminishing returns: 100,000 points give 0.5 and 300,000 give 0.75.
// The constant in the divisor also keeps zero points from dividing by zero.
double ClassRoutine::BaseValue() const { return GetPoint() / (GetPoint() + 100'000); }

double ClassRoutine::FormationIntervalFactor() const {
  const double talent = Talent();
  // Grows in a straight line up to a talent of 7 and more slowly after it. At 7 the line gives
  // 0.35 and the power about 0.348, so the two parts nearly meet; a talent of 28 gives about 0.65.
  return talent <= 7 ? 0.05 * talent : 0.145 * std::pow(talent, 0.4492);
}

void ClassRoutine::AscendedAction() {
  // The sum has to grow before the points are cleared, since BaseValue() is computed from them and
  // would be 0 afterwards. With 100,000 points the sum rises by 0.5, of which AdditiveValue()
  // counts a tenth, 0.05.
  ValueSum() += BaseValue();
  (*_main.resources)[SchoolOf(kind).point].SetValue(0);
}

ElementId ClassRoutine::Page() const { return SchoolOf(kind).page; }

std::string ClassRoutine::Name() const {
  return ::Name(SchoolOf(kind).word) + " " + ::Name(DomainOther::talent);
}

std::string ClassRoutine::TalentText() const { return Percent(_main, Talent()); }

std::string ClassRoutine::Explanation() const {
  const auto line = [this](const std::string& label, double share, int decimals = 1) {
    return label + " : " + Percent(_main, share, decimals) + "\n";
  };
  const std::string added = ::Name(DomainOther::additive_value);
  std::string text = line(::Name(DomainOther::talent), Talent()) +
                     line(::Name(DomainOther::base_value), BaseValue()) +
                     line(Capitalized(added), AdditiveValue()) + "( " + ::Name(DomainOther::Next) + added +
                     " : " + _main.numbers.tDigit(NextAdditiveValue() * 100, {.decimal_point = 1}) +
                     " % )\n\n" + line(::Name(ElementId(ElementKind::darkRitual)), DarkRitualFactor()) +
                     line(Sentence(DomainSentence::XXX_Duration, ::Name(ElementId(ElementKind::formation))),
                          FormationIntervalFactor());
  // The effect on reincarnation is not mentioned until the player has that page. It is half of the
  // formation factor, and gets a second decimal.
  if (_main.SR.released_element[ElementKind::reincarnation])
    text += line(::Name(ElementId(ElementKind::reincarnation)), ReincarnationFactor(), 2);
  // Each line ends with a line break; this drops the last one.
  text.pop_back();
  return text;
}

// ---- All classes

ClassRoutines::ClassRoutines(Main& main) {
  for (const School& school : Schools) {
    _schools.emplace_back(main, school.kind);
    for (HabitRoutineMasterData& data : RoutinesOf(school)) {
      // Effects are added while the data can still be changed; after this it is moved into a
      // shared pointer to const.
      AddEffects(main, data);
      auto routine = std::make_unique<Class_Routine>(
          main, std::make_shared<const HabitRoutineMasterData>(std::move(data)), school.kind);
      // The pointer is noted before ownership passes to main.routines, which has to keep the
      // routine alive as long as this object uses it.
      _routines.push_back(routine.get());
      main.routines->Add(std::move(routine));
    }
  }
  // This and the terms below capture `this`, so the object must stay at its address once
  // constructed.
  main.darkRitual->ascendActionList.Add("class routines", [this] {
    for (ClassRoutine& school : _schools) school.AscendedAction();
  });
  for (const School& school : Schools) {
    // Feeds the list of losses in the ritual's confirm window. An empty text means nothing to
    // lose, and DarkRitual drops it.
    main.darkRitual->losses.push_back([&main, point = ResourceId(school.point)] {
      const double points = main.S.current_resource[point];
      return points > 0 ? Name(point) + " " + main.numbers.tDigit(points) : "";
    });
    const auto add = [&](const EffectKind& number, auto factor) {
      main.stats->Register(
          number,
          {school.page, StatsType::Multiplicative,
           [this, factor, kind = ClassRoutineId(school.kind)](const Main&) {
             // Factors are shares to add to 1, so a class without talent multiplies by 1 and
             // changes nothing.
             return 1 + ((*this)[kind].*factor)();
           }},
          factor == &ClassRoutine::ReincarnationFactor ? TermOrder::own : TermOrder::classes);
    };
    add(EffectKind::Single(SingleEffectKind::dark_ritual), &ClassRoutine::DarkRitualFactor);
    add(EffectKind::Single(SingleEffectKind::reincarnation), &ClassRoutine::ReincarnationFactor);
    add(EffectKind::Multiple(MultipleEffectKind::m_formation_duration, FormationId(school.formation).Order),
        &ClassRoutine::FormationIntervalFactor);
  }
}

std::vector<Habit_Routine*> ClassRoutines::Of(ClassRoutineId kind) const {
  std::vector<Habit_Routine*> routines;
  for (Class_Routine* routine : _routines)
    if (routine->school == kind) routines.push_back(routine);
  // The order is that of the table, since the routines were created from it. The pointers don't
  // pass on ownership.
  return routines;
}
