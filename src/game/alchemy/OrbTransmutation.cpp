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

void OrbTransmutation::Resume() {
  ReleasePot();
  if (!HasNewOrb()) OfferExtraTransmutation();
}

void OrbTransmutation::ReleasePot() {
  if (!_save.underTransmutation) return;
  if (!IsUnderTransmutation()) _save.createdMixScore = _pot.CreateMixScore();  // older saves lack it
  _save.underTransmutation = false;
  _pot.ResetIngredients();
  _pot.ResetTime();
  _main.readContainer->At(ReadKind::alchemy).ResetUnread();
}

OrbTransmutation::CanFirstTransmuteState OrbTransmutation::State() const {
  using enum CanFirstTransmuteState;
  if (!(_pot.CreateMixScore() > AlchemyConfig::MinimumMixScore)) return NotEnoughIngredients;
  return _pot.Available() ? Available : NotEnoughTime;
}

bool OrbTransmutation::CanFirstTransmute() const {
  return !IsUnderTransmutation() && !HasNewOrb() && State() == CanFirstTransmuteState::Available;
}

void OrbTransmutation::FirstTransmute() {
  if (!CanFirstTransmute()) return;
  _save.createdMixScore = _pot.CreateMixScore();
  _save.underTransmutation = true;
  CreateOrb();
}

void OrbTransmutation::CreateOrb() {
  _save.newOrb = CreateFromMix(_main, _save.createdMixScore);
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
  if (const Orb& old = _templates.Plate()[static_cast<size_t>(place)]; !IsEmpty(old)) _dusts.Smash(old);
  _templates.SetOrb(place, std::exchange(_save.newOrb, {}));
  OfferExtraTransmutation();
}

void OrbTransmutation::OfferExtraTransmutation() {
  if (!IsUnderTransmutation()) return;
  if (!CanExtraTransmute()) return Reset();
  std::string offer =
      Sentence(DomainAlchemySentence::ExtraTransmutation, GetCostToExtraTransmute().Detail(_main, 1),
               AlchemyConfig::MAX_EXTRA_TRANSMUTATION_COUNT - _save.extraOrbs);
  if (_save.underTransmutation) offer += "\n\n" + Name(Word("noEmptiesPot"));
  _main.windows
      .CreateYesNo([this] { ExtraTransmute(); }, offer, Name(OtherId(OtherKind::Yes)),
                   Name(Word("noMoreOrbs")))
      .OnCancelled.push_back([this] { Reset(); });
}

PermanentRsc_Dealing OrbTransmutation::GetCostToExtraTransmute() const {
  return {PermanentResourceKind::premiumCurrency,
          -1.0 * AlchemyConfig::EXTRA_TRANSMUTATION_COST * (_save.extraOrbs + 1), true,
          PermanentRsc_Dealing::Format::Thousands};
}

bool OrbTransmutation::CanExtraTransmute() const {
  return _save.extraOrbs < AlchemyConfig::MAX_EXTRA_TRANSMUTATION_COUNT &&
         GetCostToExtraTransmute().CanPurchase(_main, 1);
}

void OrbTransmutation::ExtraTransmute() {
  if (!CanExtraTransmute()) return Reset();
  GetCostToExtraTransmute().Calculate(_main, (*_main.effectDealings)[EffectDealingSummaryKind::rubyItem], 1);
  ++_save.extraOrbs;
  CreateOrb();
}

void OrbTransmutation::Reset() {
  ReleasePot();
  _save.createdMixScore = 0;
  _save.extraOrbs = 0;
}
