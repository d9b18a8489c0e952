/*
 * Holds which orb the player wants to smash and carries the choice out through the transmutation.
 * The stored choice is not cleared when the new orb goes or the template changes; GetCurrentState
 * decides on each call whether it still counts, and the other methods ask it instead of reading
 * the stored state.
 */
#include "game/alchemy/OrbSelection.h"

#include "game/alchemy/AlchemyConfig.h"
#include "game/alchemy/Dusts.h"
#include "game/alchemy/OrbTemplates.h"
#include "game/alchemy/OrbTransmutation.h"
#include "game/Main.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/OtherKind.h"

void OrbSelection::SelectNewOrbToSmash() {
  if (_transmutation.HasNewOrb()) _state = State::NewOrbSelected;
}

void OrbSelection::SelectExistingOrbToSmash(int place) {
  if (!_transmutation.HasNewOrb() || place < 0 || place >= AlchemyConfig::MAX_ORB_COUNT) return;
  _state = State::ExistingOrbSelected;
  _template = _templates.CurrentIndex();
  _place = place;
}

OrbSelection::State OrbSelection::GetCurrentState() const {
  // A place chosen on template 0 counts as None while template 1 is current, and counts again
  // after switching back.
  const bool isOnOtherPlate = _state == State::ExistingOrbSelected && _template != _templates.CurrentIndex();
  return !_transmutation.HasNewOrb() || isOnOtherPlate ? State::None : _state;
}

std::string OrbSelection::Explanation() const {
  const State state = GetCurrentState();
  if (state == State::None) return Name(DomainAlchemySentence::BeforeOrbSelection);
  const Orb& orb = state == State::NewOrbSelected ? _transmutation.NewOrb()
                                                  : _templates.Plate()[static_cast<size_t>(_place)];
  // Only a place on the plate can be empty here, because a selected new orb exists by definition
  // of the state.
  if (IsEmpty(orb)) return Name(DomainAlchemySentence::BeforePutOrb);
  return Sentence(DomainAlchemySentence::BeforeReplaceOrb, OrbNameUtility::GetNameWithRank(orb),
                  _dusts.GetNameAndValue(_dusts.GetDustExpectedFrom(orb)));
}

void OrbSelection::Confirm() {
  if (CanExecute())
    _main.windows.CreateDefault([this] { Execute(); },
                                Explanation() + "\n\n" + Name(DomainOther::Are_you_really_ok),
                                Name(Word("ok")));
}

void OrbSelection::Execute() {
  // Asked again because the choice may have lapsed while the confirmation window was open.
  const State state = GetCurrentState();
  if (state == State::None) return;
  // Without this the next new orb would arrive with the old choice already selected.
  _state = State::None;
  if (state == State::NewOrbSelected) {
    _transmutation.SmashNewOrb();
  } else {
    _transmutation.SetNewOrbToPlate(_place);
  }
}
