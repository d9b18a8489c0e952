/*
 * Runs the party's formations: which one is current, how long it still lasts and how long the
 * others must rest. The state is in the save; the objects here hold just the effects, the
 * shortcuts and whether the list is open. A change sets both timers of the new formation at once,
 * and GetProgress then runs them down, ends the current formation and may start the one set to
 * automatic. Each formation is registered with the effect calculator, but only the current one
 * calculates its effects.
 */
#include "game/party/Formations.h"

#include <vector>

#include "game/Main.h"
#include "game/numbers/CalculateMethod.h"
#include "game/numbers/MathUtility.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/LevelEffect.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/NumberText.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/FormationKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

using enum FormationKind;

namespace {

// In seconds, before the bonuses from stats.
constexpr double Duration = 30, Rest = 180;

// Kinds without a case, among them `nothing`, get an empty list and so have no effect.
std::vector<LevelEffect> EffectsOf(FormationId kind) {
  std::vector<LevelEffect> effects;
  const auto add = [&](EffectKind what, double value) {
    effects.emplace_back(
        EffectGrowth{{what, StatsType::Multiplicative}, std::make_shared<LinearMethod>(value, value, 0)});
  };
  const auto addStatus = [&](StatusId status) {
    // m_status is a group with one effect for each status, so the status's Order picks the member.
    // physical, for example, adds 0.2 to the multiplicative part of attack and of defense.
    add(EffectKind::Multiple(MultipleEffectKind::m_status, status.Order), 0.2);
  };
  switch (kind) {
    case physical:
      addStatus(StatusKind::attack);
      addStatus(StatusKind::defense);
      break;
    case magical:
      addStatus(StatusKind::m_attack);
      addStatus(StatusKind::m_defense);
      break;
    case friendly:
      add(EffectKind::Single(SingleEffectKind::research_drop_chance), 0.1);
      break;
    default:
      break;
  }
  return effects;
}

// Selects one formation by a shortcut. It passes everything on to Formations, so the same rules
// hold as in the list.
class Shortcut_Formation : public IShortcut {
 public:
  Shortcut_Formation(Formations& formations, FormationId kind) : _formations(formations), _kind(kind) {}

  ShortcutId Id() const override { return {ShortcutKind::formation, _kind.Order}; }
  std::string Name() const override { return Sentence(DomainSentence::Select_XXX, ::Name(_kind)); }
  std::string Description() const override { return {}; }
  std::string Info() const override {
    return _formations.TimeDetail(_kind) + '\n' +
           Section(Word("effectsHeading"), _formations.EffectDetail(_kind));
  }
  bool CanClick() const override { return _formations.CanChange(_kind); }
  std::string Reason(const Main&) const override { return _formations.WhyNot(_kind); }
  void OnClick() override { _formations.ChangeTo(_kind); }

 private:
  Formations& _formations;
  FormationId _kind;
};

}  // namespace

// What it does for the party while it is the current one.
struct Formations::Formation final : ILevelEffectClient {
  // The effects are built once for each formation; later they are only bound, reset and
  // calculated.
  Formation(Main& a_main, FormationId a_kind) : main(a_main), kind(a_kind), effects(EffectsOf(a_kind)) {}

  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(effects, summary); }
  void ResetEffects() override { Reset(effects); }
  void CalculateEffects() override {
    // The others are clients as well, so they have to be skipped here, or the effects of all
    // formations would add up.
    if (main.S.currentFormation == kind) Calculate(effects, main, 0, 1);
  }

  const Main& main;
  const FormationId kind;
  std::vector<LevelEffect> effects;
};

// Uses the effect calculator and the shortcuts, so main must have both before it creates this
// object.
Formations::Formations(Main& main) : _main(main) {
  for (const FormationId kind : FormationId::All()) {
    // The Order is the index; EffectDetail finds the formation in the same way. `nothing` has an
    // entry too, so no index is left empty.
    auto& formation = _formations[static_cast<size_t>(kind.Order)];
    formation = std::make_unique<Formation>(main, kind);
    main.effectCalculator->AddClient(*formation, LevelEffectSummaryKind::formation);
    main.shortcuts->Add(std::make_unique<Shortcut_Formation>(*this, kind));
  }
}

// Defined here because Formation is incomplete in the header, and unique_ptr needs the full type
// to delete it.
Formations::~Formations() = default;

// ---- The player's choice

FormationId Formations::Current() const { return _main.S.currentFormation; }

// `nothing` can be chosen whenever a formation is running, because NextCooltime gives it no
// cooldown.
bool Formations::CanChange(FormationId kind) const {
  return kind != Current() && !(_main.S.remainingCooltime_formation[kind] > 0);
}

// Doesn't ask CanChange itself; the caller does this first, as the shortcut does with CanClick.
// The list closes when a formation was chosen, but stays open when the current one was only ended.
void Formations::ChangeTo(FormationId kind) {
  ChangeCurrentFormation(kind);
  if (kind != nothing) isOpen = false;
}

void Formations::SetIsAuto(FormationId kind, bool isAuto) {
  // Clears the marks of all kinds first, so that at most one is automatic. Switching one off
  // leaves the others as they are.
  if (isAuto) _main.S.isOn_autoToggle_formation = {};
  _main.S.isOn_autoToggle_formation[kind] = isAuto;
}

// Sets the full cooldown at the start already. It stands still while the formation is current,
// because VaryAllCooldown skips that one, and begins to run when another kind or `nothing` takes
// over. This holds also if the player ends a formation early.
void Formations::ChangeCurrentFormation(FormationId kind) {
  _main.S.currentFormation = kind;
  _main.S.remainingInterval_formation[kind] = NextDuration(kind);
  _main.S.remainingCooltime_formation[kind] = NextCooltime(kind);
}

// ---- Time

float Formations::NextDuration(FormationId kind) const {
  if (kind == nothing) return 0;
  const Stats& stats = *_main.stats;
  constexpr SingleEffectKind all = SingleEffectKind::formation_duration;
  constexpr MultipleEffectKind own = MultipleEffectKind::m_formation_duration;
  // Flat bonuses are added to the base before the multipliers apply. With +5 for all, +10 for this
  // kind and multipliers of 1.2 and 1.5, it is (5 + 30 + 10) * 1.2 * 1.5 = 81 seconds.
  return static_cast<float>((stats.AddValue(all) + Duration + stats.AddValue(own, kind.Order)) *
                            stats.MulValue(all) * stats.MulValue(own, kind.Order));
}

float Formations::NextCooltime(FormationId kind) const {
  if (kind == nothing) return 0;
  // The stat is a speed, so it divides: a multiplier of 1.5 makes 180 seconds into 120.
  return static_cast<float>(1 / _main.stats->MulValue(SingleEffectKind::formation_cooldown) * Rest);
}

void Formations::GetProgress(float seconds) {
  // Negative time would lengthen the timers, since they are changed by -passed.
  if (seconds < 0) return;
  // For absences, time counts twice, because they are played at half their length.
  const float passed = _main.PlayerIsHere() ? seconds : 2 * seconds;
  // First, so that a formation that ends now starts its cooldown with the next step.
  VaryAllCooldown(-passed);
  VaryCurrentFormationsInterval(-passed);
  // Last, so that the automatic formation can follow in the same step in which another one ended
  // or its own cooldown ran out.
  JudgeAutoChange();
}

// The seconds are added to what remains, so passing time is negative and a positive number
// prolongs the formation.
void Formations::VaryCurrentFormationsInterval(float seconds) {
  const FormationId kind = Current();
  if (kind == nothing) return;
  float& remaining = _main.S.remainingInterval_formation[kind];
  remaining = static_cast<float>(DomainValue(remaining + seconds, NextDuration(kind), 0));
  // This sets the timers of `nothing` only. The cooldown of the formation that ended was set when
  // it began and is still full.
  if (remaining <= 0) ChangeCurrentFormation(nothing);
}

void Formations::VaryAllCooldown(float seconds) {
  for (const FormationId kind : FormationId::All()) {
    float& remaining = _main.S.remainingCooltime_formation[kind];
    // Leaves out those that are ready, and the current one, whose cooldown waits for its end.
    if (remaining == 0 || kind == nothing || kind == Current()) continue;
    remaining = static_cast<float>(DomainValue(remaining + seconds, NextCooltime(kind), 0));
  }
}

// Never replaces a running formation. It calls ChangeCurrentFormation and not ChangeTo, so that a
// list the player has open doesn't close by itself.
void Formations::JudgeAutoChange() {
  if (Current() != nothing) return;
  for (const FormationId kind : FormationId::All()) {
    if (kind == nothing || !_main.S.isOn_autoToggle_formation[kind] || !CanChange(kind)) continue;
    return ChangeCurrentFormation(kind);
  }
}

// ---- Texts

std::string Formations::WhyNot(FormationId kind) const {
  // Must be asked first: the current formation has a full cooldown as well, but one that isn't
  // running, so a time would mislead.
  if (kind == Current()) return Name(Word("inUse"));
  return Name(DomainOther::to_be_available) + DoubleTimeToDate(_main.S.remainingCooltime_formation[kind]) +
         Name(Word("fullStop"));
}

std::string Formations::TimeDetail(FormationId kind) const {
  return Name(DomainOther::Dulation_colon) + DoubleTimeToDate(NextDuration(kind)) + '\n' +
         Name(DomainOther::Cooldown_colon) + DoubleTimeToDate(NextCooltime(kind));
}

std::string Formations::EffectDetail(FormationId kind) const {
  // Works for formations that aren't current too, with the same 0 and 1 as in CalculateEffects.
  return Detail(_formations[static_cast<size_t>(kind.Order)]->effects, _main, 0, 1, "\n");
}
