/*
 * Keeps the queues at hand beside other pages, behind a button that folds them away. Click on the
 * Opener only flips the flag in the SlothEditor; Refresh reads it, compares it and the button's
 * text with what was last shown, and announces a change. Frame relies on the state that Refresh
 * stored, so the lines don't move while the overlay is closed.
 */
#include "ui/sloth/QueueOverlay.h"

#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"
#include "ui/sloth/QueuePage.h"

namespace {

// "Sloth (oxx)" means that only the first queue runs. The selected one is underlined.
std::string CreateSlothOverlayText(Sloth& sloth) {
  std::string letters;
  for (const Queue& queue : sloth.Queues()) {
    const std::string letter = queue.Enabled() ? "o" : "x";
    letters += &queue == &sloth.SelectedQueue() ? "<u><b>" + letter + "</b></u>" : letter;
  }
  return Name(DomainElement::parent_sloth) + " (" + letters + ")";
}

}  // namespace

QueueOverlay::QueueOverlay(Main& shown)
    : QueuePanel(shown), _switches(MakePart<QueueSwitches>(QueueSwitches::Which::onlyWhereLinesGo)) {}

void QueueOverlay::Refresh() {
  const bool isReleased = main.sloth->IsReleased(), isOpen = isReleased && main.slothEditor->isOpen;
  const QString name = isReleased ? LabelText(CreateSlothOverlayText(*main.sloth)) : QString();
  // A closed overlay leaves its lists as they were; opening makes this true again, so they are
  // filled before changed is emitted.
  if (isOpen || isReleased != _released) QueuePanel::Refresh();
  if (isOpen) _switches->Refresh();
  if (isReleased == _released && isOpen == _open && name == _name) return;
  // _open still holds the old state here, so this runs once, on closing, and must come before the
  // new state is stored.
  if (_open && !isOpen) {  // hide the tooltip of a line too
    for (Screen* part : findChildren<Screen*>()) {
      if (const auto pointed = part->Pointed()) part->point(pointed->row, pointed->part, false);
      if (part->Selected()) main.popUp.SetActiveFalse();
    }
  }
  _released = isReleased;
  _open = isOpen;
  _name = name;
  emit changed();
}

void QueueOverlay::Frame() {
  if (_open) QueuePanel::Frame();
}

void QueueOverlay::Click(Spot at) {
  if (at.part != Opener) return QueuePanel::Click(at);
  main.slothEditor->isOpen = !main.slothEditor->isOpen;
}

std::shared_ptr<const IPopUpInfo> QueueOverlay::Info(Spot at) {
  if (at.part != Opener) return QueuePanel::Info(at);
  return InfoOnAll(DomainOther::Sloth_Overlay, DomainSentence::OpenSlothOverlayScreenPopUp);
}
