/*
 * Slows and weakens the game by registering multiplicative terms on its stats. The constructor
 * registers them once; afterwards only the cached restrictions and factors change, through
 * UpdateCache. The terms read these whenever they are evaluated, so a change of mode needs no new
 * registration, but it does need a call of UpdateCache.
 */
#include "game/stats/HardmodeRestrictions.h"

#include <cmath>

#include "engine/Cast.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/stats/EffectInformation.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

struct PrideCurve {
  double a0, r;
  // Level 1 gives a0 and each further level multiplies by r: StatsCurve gives 0.01, 0.001 and
  // 0.0001 for levels 1 to 3. Below level 1 the factor is 1, so that level 0 changes nothing.
  double GetValue(int level) const { return level < 1 ? 1 : a0 * std::pow(r, level - 1); }
};
constexpr PrideCurve StatsCurve{0.01, 0.1}, HabitCurve{0.0324, 0.18}, ActionCurve{0.8, 0.89},
    RitualCurve{0.1, 0.33};

}  // namespace

int PrideLevelAfter(const HardmodeMasterData& mode, int clearedNum) {
  // Multiplied as double, since a product of large ints could overflow before Saturate narrows it.
  // An initial level of 2 with 3 per clear gives 14 after 4 clears.
  return Saturate<int>(mode.initial_level + static_cast<double>(clearedNum) * mode.increase_level_per_clear);
}

HardmodeRestrictions::HardmodeRestrictions(Main& main) : _main(main) {
  UpdateCache();

  using Multiplier = double (HardmodeRestrictions::*)() const;
  // The terms capture this, so the object must keep its address as long as the stats use them.
  const auto term = [this](Multiplier multiplier) {
    return BasicStats{OtherKind::Hardmode_Restriction, StatsType::Multiplicative,
                      [=, this](const Main&) { return (this->*multiplier)(); }};
  };
  const BasicStats speed{OtherKind::Hardmode_Restriction, StatsType::Multiplicative,
                         [this](const Main&) -> double { return SpeedMultiplier(); }};
  Stats& stats = *main.stats;
  using enum SingleEffectKind;
  for (const SingleEffectKind slowed : {loop_speed, dungeon_interval, dungeon_floor_interval})
    stats.Register(slowed, speed, TermOrder::pride);
  for (const SingleEffectKind weakened : {instant_effect, loop_effect, dungeon_reward})
    stats.Register(weakened, term(&HardmodeRestrictions::ActionEffectMultiplier), TermOrder::pride);
  for (const SingleEffectKind ritual : {sacred_ritual, dark_ritual})
    stats.Register(ritual, term(&HardmodeRestrictions::RitualMultiplier), TermOrder::pride);
  stats.Register(habit_effi, term(&HardmodeRestrictions::HabitEfficiencyMultiplier), TermOrder::pride);

  for (const StatusId kind : StatusId::All()) {
    // Both chances and the critical factor are left alone. The interval follows the speed
    // restriction, not the pride level. Any other status, also one added later, gets
    // StatsMultiplier by default.
    switch (kind) {
      case StatusKind::dodgeChance:
      case StatusKind::criticalChance:
      case StatusKind::criticalFactor:
        break;
      case StatusKind::interval:
        stats.Register(MultipleEffectKind::m_status, kind.Order, speed, TermOrder::pride);
        break;
      default:
        stats.Register(MultipleEffectKind::m_status, kind.Order, term(&HardmodeRestrictions::StatsMultiplier),
                       TermOrder::pride);
    }
  }
}

void HardmodeRestrictions::UpdateCache() {
  // Starts from no restriction and level 0, so without master data or a running mode all four
  // factors come out as 1.
  _restrictions.reset();
  _prideLevel = 0;
  const HardmodeSave& save = _main.S.hardmodeSave_true;
  const MasterData* content = _main.process.masterData.get();
  if (const auto* mode = content ? content->hardmodes[save.currentHardmode] : nullptr) {
    for (const HardmodeRestrictionId restriction : mode->restriction)
      _restrictions.set(static_cast<size_t>(restriction.Order));
    _prideLevel = PrideLevelAfter(*mode, save.clearNum[save.currentHardmode]);
  }
  _stats = StatsCurve.GetValue(_prideLevel);
  _habitEfficiency = HabitCurve.GetValue(_prideLevel);
  _actionEffect = ActionCurve.GetValue(_prideLevel);
  _ritual = RitualCurve.GetValue(_prideLevel);
}

std::string HardmodeRestrictions::Notice(HardmodeRestrictionId restriction) const {
  return Contains(restriction) ? Sentence(Word("forbiddenByHardMode"), Name(restriction)) : "";
}

// Takes the level from the caller, so it evaluates the curves instead of reading the cached
// factors. The table must pair kinds and curves as the constructor and UpdateCache do, or the text
// differs from the effect.
std::string HardmodeRestrictions::PrideLevelEffectToString(int level) const {
  using enum SingleEffectKind;
  constexpr std::pair<SingleEffectKind, PrideCurve> Factors[] = {
      {status, StatsCurve},       {habit_effi, HabitCurve},      {instant_effect, ActionCurve},
      {loop_effect, ActionCurve}, {dungeon_reward, ActionCurve}, {sacred_ritual, RitualCurve},
      {dark_ritual, RitualCurve}};
  std::string text;
  for (const auto& [kind, curve] : Factors) {
    if (!text.empty()) text += '\n';
    text += LabelToString(EffectKind::Single(kind)) + " : x" +
            _main.numbers.tDigit(curve.GetValue(level), {.decimal_point = 3, .allowSmallExp = true});
  }
  return text;
}
