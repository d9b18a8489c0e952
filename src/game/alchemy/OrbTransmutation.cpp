/*
 * Runs a transmutation from the first orb to the emptied pot. FirstTransmute fixes the mix score
 * and creates an orb; smashing or placing that orb leads to the offer of another, and accepting it
 * creates the next from the same score. Reset closes the round when the player declines, cannot
 * pay or has reached the limit. The score and the count of extra orbs live only in memory, while
 * the new orb and the flag underTransmutation are saved.
 */
#include "game/alchemy/OrbTransmutation.h"

#include <utility>

#include "game/alchemy/Dusts.h"
#include "game/alchemy/OrbTemplates.h"
#include "game/alchemy/Pot.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/ReadElement.h"
#include "game/resources/ResourceDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"

OrbTransmutation::OrbTransmutation(Main& main, Pot& pot, OrbTemplates& templates, DustContainer& dusts)
    : _main(main), _save(main.S.alchemySave.plate), _pot(pot), _templates(templates), _dusts(dusts) {}

void OrbTransmutation::ResetIfUnderTransmutation() {
  // Asks the saved flag, since after a load _createdMixScore is empty even if a round was open.
  if (_save.underTransmutation) Reset();
}

OrbTransmutation::CanFirstTransmuteState OrbTransmutation::State() const {
  using enum CanFirstTransmuteState;
  // Ingredients are checked before time, so a pot that lacks both reports the ingredients.
  if (!(_pot.CreateMixScore() > AlchemyConfig::MinimumMixScore)) return NotEnoughIngredients;
  return _pot.Available() ? Available : NotEnoughTime;
}

bool OrbTransmutation::CanFirstTransmute() const {
  return !IsUnderTransmutation() && !HasNewOrb() && State() == CanFirstTransmuteState::Available;
}

void OrbTransmutation::FirstTransmute() {
  if (!CanFirstTransmute()) return;
  _createdMixScore = _pot.CreateMixScore();
  // While this is set, the pot takes no ingredients by itself; Reset would throw them away.
  _save.underTransmutation = true;
  CreateOrb();
}

void OrbTransmutation::CreateOrb() {
  _save.newOrb = CreateFromMix(_main, *_createdMixScore);
  ++_main.S.alchemySave.transmutatedNum;
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, OrbNameUtility::GetNameWithRank(NewOrb())));
}

void OrbTransmutation::SmashNewOrb() {
  if (!HasNewOrb()) return;
  _dusts.Smash(std::exchange(_save.newOrb, {}));
  OfferExtraTransmutation();
}

void OrbTransmutation::SetNewOrbToPlate(int place) {
  if (!HasNewOrb() || place < 0 || place >= AlchemyConfig::MAX_ORB_COUNT) return;
  // The old orb is a reference into the plate, so it has to be smashed before SetOrb overwrites
  // it.
  if (const Orb& old = _templates.Plate()[static_cast<size_t>(place)]; !IsEmpty(old)) _dusts.Smash(old);
  _templates.SetOrb(place, std::exchange(_save.newOrb, {}));
  OfferExtraTransmutation();
}

void OrbTransmutation::OfferExtraTransmutation() {
  if (!IsUnderTransmutation()) return;  // the orb is from before a load, and the pot was reset then
  if (!CanExtraTransmute()) return Reset();
  const std::string offer =
      Sentence(DomainAlchemySentence::ExtraTransmutation, GetCostToExtraTransmute().Detail(_main, 1),
               AlchemyConfig::MAX_EXTRA_TRANSMUTATION_COUNT - _currentExtraCreatedCount);
  Windows::Window& question = _main.windows.CreateYesNo(
      [this] { ExtraTransmute(); }, offer, Name(OtherId(OtherKind::Yes)), Name(Word("noMoreOrbs")));
  question.OnCancelled.push_back([this] { Reset(); });
  question.closesBeside = false;  // a stray click would empty the pot
}

PermanentRsc_Dealing OrbTransmutation::GetCostToExtraTransmute() const {
  // The price grows with each extra orb: the first costs the base price, the third three times as
  // much. The amount is negative because it is taken away.
  return {PermanentResourceKind::premiumCurrency,
          -1.0 * AlchemyConfig::EXTRA_TRANSMUTATION_COST * (_currentExtraCreatedCount + 1), true,
          PermanentRsc_Dealing::Format::Thousands};
}

bool OrbTransmutation::CanExtraTransmute() const {
  return _currentExtraCreatedCount < AlchemyConfig::MAX_EXTRA_TRANSMUTATION_COUNT &&
         GetCostToExtraTransmute().CanPurchase(_main, 1);
}

void OrbTransmutation::ExtraTransmute() {
  // Checked again because the currency may have been spent while the window was open.
  if (!CanExtraTransmute()) return Reset();
  // Must come before the count is raised, or the player would pay the price of the following orb.
  GetCostToExtraTransmute().Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::rubyItem], 1);
  ++_currentExtraCreatedCount;
  CreateOrb();
}

void OrbTransmutation::Reset() {
  _createdMixScore.reset();
  _save.underTransmutation = false;
  _currentExtraCreatedCount = 0;
  _pot.ResetIngredients();
  _pot.ResetTime();
  _main.readContainer->At(ReadKind::alchemy).ResetUnread();
}
