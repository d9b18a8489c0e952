/*
 * Gives a bronze chest for a click on the save button once the cooldown has run out. One timer
 * passes the elapsed seconds to the cooldown, whose remaining time belongs to the save, and
 * another marks the button as unread while the bonus waits. Pointing at the button marks it as
 * read.
 */
#include "game/shop/LocalSaveBonus.h"

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/ReadElement.h"
#include "game/shop/ConsumeItems.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/PermanentResourceKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"

LocalSaveBonus::LocalSaveBonus(Main& main) : ICooldown(main.S.remainTime_localSaveBonus), _main(main) {
  main.timing.Called1psList.Add("LocalSaveBonus", WhenAway::GoesOn,
                                [this](float seconds) { ElapseTime(seconds); });
  // Looks at the state on each pass instead of waiting for the moment it changes, so a bonus that
  // was already available at the start is marked too.
  main.timing.Called1p10sList.Add("LocalSaveBonus", WhenAway::Waits, [this] {
    if (Available()) _main.readContainer->At(ReadKind::fileSaveBonus).Unread();
  });
}

std::string LocalSaveBonus::PopUp() const {
  return Available()
             ? Sentence(DomainSentence::LocalSavePopup_SaveAvailable)
             : Sentence(DomainSentence::LocalSavePopup_SaveInavailable, DoubleTimeToDate(RemainTime(), 0));
}

void LocalSaveBonus::OnClick() {
  if (!Available()) return;
  // The cooldown restarts before the chest is added, and the check above then decides about the
  // next click.
  ResetTime();
  _main.readContainer->At(ReadKind::fileSaveBonus).ResetUnread();
  const PermanentResourceId reward = PermanentResourceKind::bronzeChest;
  _main.S.value_PermanentResource_act[reward] += 1;
  _main.log->Add(Sentence(DomainSentence::YouGotXXX, Name(reward)));  // also if the file dialog is cancelled
  TellWhereChestsOpen(_main);
}

void LocalSaveBonus::OnPointerEnter() { _main.readContainer->At(ReadKind::fileSaveBonus).Read(); }
