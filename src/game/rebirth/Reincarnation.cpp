/*
 * Ends a life and prepares the save for the next one. The sin paid out is the logarithm of all
 * experience times the multipliers in the stats, cut to a whole number. DoDeepAscend pays it, adds
 * the experience to the lasting sum, starts a hard mode and resets what belongs to one life, in an
 * order that matters because later steps erase what earlier ones read. The text methods use the
 * same calculations, so that the player sees beforehand what he will get. The constructor adds the
 * experience factor to the stats and a warning to the dark ritual.
 */
#include "game/rebirth/Reincarnation.h"

#include <algorithm>
#include <cmath>

#include "engine/Text.h"
#include "game/clock/TimeManager.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Guardians.h"
#include "game/Main.h"
#include "game/party/Party.h"
#include "game/Process.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/SelectNextVarnel.h"
#include "game/resources/Resources.h"
#include "game/routines/DarkRitual.h"
#include "game/routines/SacredRitual.h"
#include "game/save/Option.h"
#include "game/sins/EatingSins.h"
#include "game/sins/Envy.h"
#include "game/start/SaveManager.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/stats/StatsTexts.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/VarnelKind.h"

namespace {
constexpr EffectKind SinFactor = EffectKind::Single(SingleEffectKind::reincarnation);
}

Reincarnation::Reincarnation(Main& main) : _main(main) {
  const StatsName expFactorName(
      [this](const Main& game) { return Name(DomainResource::exp) + ":" + game.numbers.tDigit(ExpSum()); });
  main.stats->Register(
      SinFactor, {expFactorName, StatsType::Additive, [this](const Main&) { return ExpFactor(ExpSum()); }});
  main.darkRitual->warnings.emplace_back([this]() -> std::string {
    if (!_main.SR.released_element[ElementKind::reincarnation]) return "";
    // Gluttony and greed are factors of it and begin anew.
    const double fed =
        (1 + _main.gluttony->FactorToReincarnation()) * (1 + _main.greed->FactorToReincarnation());
    // Compares the sin of now with the sin left once both factors are gone. With 12.6 and factors
    // of 0.2 and 0.25, fed is 1.2 * 1.25 = 1.5, and 12 - trunc(8.4) = 4 would be lost. Both sides
    // are truncated because only whole sin is paid; a loss below 1 gives no warning.
    const double lost = CanGetSin(true) - std::trunc(CanGetSin(false) / fed);
    return lost >= 1 ? Sentence(Word("sinToCome"), _main.numbers.tDigit(lost)) : "";
  });
}

// The stored sum plus the experience in hand, which DoDeepAscend hasn't added to it yet.
double Reincarnation::ExpSum() const {
  return _main.S.exp_sum_in_one__reincarnation + _main.S.current_resource[DomainResource::exp];
}

// Each doubling of the experience adds 1: 20 million gives 1, 40 million 2 and 80 million 3.
// Anything less gives 1 as well, including 0, whose logarithm is minus infinity.
double Reincarnation::ExpFactor(double exp_sum) { return std::max(1.0, std::log2(exp_sum / exp_base)); }

double Reincarnation::CanGetSin(bool truncate) const {
  // With 80 million experience and a multiplier of 1.5 this is 3 * 1.5 = 4.5, of which 4 is paid.
  const double sin = ExpFactor(ExpSum()) * _main.stats->MulValue(SinFactor);
  return truncate ? std::trunc(sin) : sin;
}

bool Reincarnation::Available() const {
  return _main.SR.released_element[ElementKind::reincarnation] && ReservedHardmodeFits();
}

bool Reincarnation::ReservedHardmodeFits() const {
  // Has to agree with SelectHardmode: a reserved mode fits if its own scenario is chosen, or if
  // none is chosen and forceGuideToPride is off, as SelectReservedMode then starts it in any case.
  // Without a reservation everything fits.
  const Mode* const mode = _main.hardModeRoot->ReservedMode();
  const VarnelId chosen = _main.selectNextVarnel->SelectedVarnel();
  if (!mode || chosen == mode->data.varnelKind) return true;
  return chosen == VarnelKind::nothing && !IsOn(_main, OptionKind::forceGuideToPride);
}

void Reincarnation::DoDeepAscend() {
  Save& S = _main.S;
  _main.guardians->KillAllGuardiansForAscend();
  _main.beforeReincarnation.DoAll();

  // From here the order counts. The sin is paid before the sum below takes in the experience in
  // hand, because until ResetResource that experience would be counted twice by ExpSum.
  _main.effectCalculator->Calculate();  // the stats are up to a second old
  (*_main.resources)[ResourceKind::sin].AddValue(CanGetSin(true));
  S.exp_sum_in_one__reincarnation = ExpSum();
  S.exp_sum_in_this_run = 0;

  SelectHardmode();
  S.talentFactor = _main.stats->Value(SingleEffectKind::initial_talent);
  _main.timeManager->DropAbsence();
  S.timeFromLastAscend = S.timeFromLastReincarnation = 0;
  S.lastReincarnatedDate = _main.timeManager->CurrentDateTime().ToStored();
  ++S.reincarnation_num;
  S.currentVarnel = _main.selectNextVarnel->SelectedVarnel();
  S.cleared_varnel_in_this_run = false;

  // Only after the experience has gone into the lasting sum, as this can empty the store it was
  // read from.
  ResetResource();
  S.toInitialize_reincarnation = true;
  S.toSkipOfflineBonusAfterReincarnation = S.toSkipDiffOfflineBonusAfterReincarnation = true;
  DismissNpcs();
  ResetSins();
  S.titanPoint = 0;
  // Comes after all changes to the save above, since this Main stops here and the next life starts
  // from them.
  _main.saveManager->DeepAscend();
}

void Reincarnation::DoDeepAscendWithWindow() {
  if (!Available()) return;
  // The text has the amounts of the moment the window opens; DoDeepAscend calculates the sin again
  // on confirmation.
  _main.windows.CreateDefault([this] { DoDeepAscend(); }, ConfirmationText(), Name(Word("ok")));
}

void Reincarnation::SelectHardmode() {
  const VarnelId chosen = _main.selectNextVarnel->SelectedVarnel();
  // A chosen scenario starts the reserved mode only if it belongs to it. With none chosen and
  // forceGuideToPride on, neither call is made and the reservation stays.
  if (chosen != VarnelKind::nothing)
    _main.hardModeRoot->Select(chosen);
  else if (!IsOn(_main, OptionKind::forceGuideToPride))
    _main.hardModeRoot->SelectReservedMode();
}

void Reincarnation::ResetResource() {
  for (const ResourceId id : ResourceId::All()) {
    Resource& resource = (*_main.resources)[id];
    // The sin that was just paid passes through here too, and survives only if its row is marked
    // ToCarryOver.
    if (!resource.data.ToCarryOver) resource.SetValue(0);
  }
}

void Reincarnation::DismissNpcs() {
  for (const AllyId id : AllyId::All()) {
    const AllyMasterData* const ally = _main.process.masterData->allies[id];
    // An id without a row in the master data is skipped, and so are allies who aren't NPCs or were
    // never obtained.
    if (ally && ally->IsNpc && _main.S.obtained_ally[id]) _main.party->Accompany(id, false);
  }
}

// What the save holds beyond these fields and those set in DoDeepAscend stays for the next life,
// so a new counter that belongs to a single life needs its reset added. The base cap of greed
// starts at 100, the others at 0.
void Reincarnation::ResetSins() {
  Save& S = _main.S;
  S.currentExp_greed = 0;
  S.baseCap_greed = 100;
  S.will_ability_sum_level = 0;
  S.sum_level_in_this_run_envy = 0;
  S.currentExp_gluttony = 0;
  S.additieCap_gluttony = 0;
}

// ---- Texts

bool Reincarnation::KnowsEnvy() const { return _main.SR.released_element[ElementKind::envy_ability]; }

std::string Reincarnation::GetCalculationSentence() const {
  return Join(std::vector{JoinTerms(_main, SinFactor, StatsType::Additive, 62, "\n"),
                          JoinTerms(_main, SinFactor, StatsType::Multiplicative, 62, "\n")},
              "\n");
}

std::string Reincarnation::NotTruncatedSinText() const {
  // Rounded down so that 4.9996 reads 4.999; 5.000 would promise more than the 4 that is paid.
  return "<indent=62%> : x" +
         _main.numbers.tDigit(CanGetSin(false), {.decimal_point = 3, .toRoundDown = true}) + "</indent>";
}

double Reincarnation::SinThatFits() const {
  const Resource& sin = (*_main.resources)[ResourceKind::sin];
  // Whole sin on both sides: with 12 to get and room for 7.8, 7 fits.
  return std::min(CanGetSin(true), std::trunc(sin.HowManyUntilItGetsFull(1)));
}

std::string Reincarnation::TruncatedSinText() const {
  return Sentence(DomainSentence::You_will_get_A_B, _main.numbers.tDigit(SinThatFits()),
                  Name(DomainResource::sin));
}

std::string Reincarnation::SinInStoreText() const {
  const Resource& sin = (*_main.resources)[ResourceKind::sin];
  // Rounded down, so that 99.7 of 100 doesn't look like a full store.
  const auto whole = [this](double value) { return _main.numbers.tDigit(value, {.toRoundDown = true}); };
  const std::string text =
      Sentence(DomainSentence::You_have_A_B, whole(sin.GetValue()) + "/" + whole(sin.Max()), Name(sin.kind));
  const double tooMuch = CanGetSin(true) - SinThatFits();
  // Written as a negation so that NaN also ends here, which comes out if both amounts are
  // infinite. With 12 to get and 7 that fit, the text goes on with the remaining 5.
  if (!(tooMuch > 0)) return text;
  const std::string amount = _main.numbers.tDigit(tooMuch);
  return text + "\n" +
         (KnowsEnvy() ? Sentence(Word("sinBecomes"), amount, Name(DomainResource::envyUpgradePoint))
                      : Sentence(Word("sinTooMuch"), amount));
}

std::string Reincarnation::ConfirmationText() const {
  const double lostTime = _main.timeManager->SecondsOwed();
  const std::vector<std::string> lines{
      Name(Word("endThisLife")),
      TruncatedSinText(),
      SinInStoreText(),
      lostTime > 0 ? Sentence(Word("timeIsLost"), DoubleTimeToDate(lostTime)) : "",
      _main.sacredRitual->DueInspiration(),
      _main.guardians->AllKeySentences(),
      KnowsEnvy() ? _main.envy->GetStringNextStrategy() : "",
      Name(Word("nextScenario")) + " : " + Name(_main.selectNextVarnel->SelectedVarnel()),
      _main.hardModeRoot->GetNextModeString()};
  return Join(lines, "\n") + "\n\n" + Name(DomainOther::Are_you_really_ok);
}

std::string Reincarnation::RestrictionText() const {
  if (ReservedHardmodeFits()) return "";
  // Can be dereferenced: ReservedHardmodeFits is true without a reservation, so the method has
  // returned in that case.
  const Mode& mode = *_main.hardModeRoot->ReservedMode();
  return Sentence(DomainSentence::ReservedRestriction_Hardmode, mode.NameToString()) + "\n" +
         Sentence(Word("chooseItsScenario"), Name(mode.data.varnelKind));
}

std::shared_ptr<const IPopUpInfo> Reincarnation::RestrictionInfo() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(DomainOther::restriction_label);
    popUp.words = RestrictionText();
  });
}
