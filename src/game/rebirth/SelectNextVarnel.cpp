/*
 * Holds the scenario picked for the next life and reads, describes or ends the one of the current
 * life, which is kept in `_main.S`. Select stores an id only if CanSelect accepts it, while GiveUp
 * clears the current scenario and cancels the hard mode selection together. An active hard mode
 * takes precedence: it supplies the text and rules out giving up.
 */
#include "game/rebirth/SelectNextVarnel.h"

#include "game/content/rows/VarnelInfo.h"
#include "game/Main.h"
#include "game/rebirth/HardModeRoot.h"
#include "game/rebirth/Scenarios.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/VarnelKind.h"

bool SelectNextVarnel::CanSelect(VarnelId id) const {
  const Varnel* const varnel = _main.scenarios->Find(id);
  // An id without a scenario is refused unless it is `nothing`, so an unknown id can't become the
  // selection.
  return varnel ? varnel->RestrictionHasMet() : id == VarnelKind::nothing;
}

void SelectNextVarnel::Select(VarnelId id) {
  if (CanSelect(id)) _selected = id;
}

std::shared_ptr<const IPopUpInfo> SelectNextVarnel::Info(VarnelId id) const {
  // The callback keeps `this` as a pointer, so this object must outlive the returned info.
  return MakePopUpInfo([this, id](PopUp& popUp) {
    const Varnel* const varnel = _main.scenarios->Find(id);
    if (!varnel) {
      popUp.title = Name(id);
      popUp.words = Description(id);
      return;
    }
    varnel->ApplyPopUp(popUp);
    const ConditionList& conditions = varnel->info.Restrictions;
    popUp.AddSection(Name(DomainOther::require_label), varnel->RestrictionHasMet()
                                                           ? conditions.DetailWithoutColor(_main, "\n")
                                                           : conditions.Detail(_main, "\n"));
  });
}

VarnelId SelectNextVarnel::CurrentVarnel() const { return _main.S.currentVarnel; }

std::string SelectNextVarnel::CurrentVarnelText() const {
  // The order matters: a hard mode comes before the scenario, and a cleared scenario shows the
  // cleared sentence in place of its name.
  if (const Mode* const mode = _main.hardModeRoot->CurrentMode()) return mode->NameToString();
  if (CurrentVarnel() == VarnelKind::nothing) return Name(DomainOther::Start_Adventure);
  if (_main.S.cleared_varnel_in_this_run) return Sentence(DomainSentence::Varnel_Cleared_GiveUpPage);
  return Name(DomainOther::Current) + " : " + Name(CurrentVarnel());
}

bool SelectNextVarnel::CanGiveUp() const {
  return !_main.hardModeRoot->CurrentMode() && CurrentVarnel() != VarnelKind::nothing &&
         !_main.S.cleared_varnel_in_this_run;
}

void SelectNextVarnel::GiveUp() {
  // Nothing is checked here; GiveUpWithWindow tests CanGiveUp before it comes to this point.
  _main.S.currentVarnel = VarnelKind::nothing;
  _main.hardModeRoot->CancelSelect();
  _main.isDirty_upgradeAction = true;
}

void SelectNextVarnel::GiveUpWithWindow() {
  if (!CanGiveUp()) return;
  const auto giveUp = [this] {
    if (CanGiveUp()) GiveUp();  // it may have been cleared meanwhile
  };
  _main.windows.CreateDefault(giveUp, Name(DomainOther::Exit_Varnel), Name(Word("yes")));
}
