/*
 * Sends a click on a saved template to Use, Keep or Rename, depending on the modifier held, and
 * offers the same three as commands for players without a keyboard. Keeping passes through
 * KeepInTemplate, which may put a question in between, and renaming through an input window. The
 * party list fills these steps in by translating each row number into the game's index.
 */
#include "ui/widgets/lists/TemplateList.h"

#include <utility>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/party/PartyTemplates.h"
#include "game/settings/Shortcut.h"
#include "game/sloth/CellSetting.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MobileExplanationKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"

// With an empty template `keep` has run when this returns; otherwise it is handed to the window,
// so whatever it captures must live until the answer.
void KeepInTemplate(Main& main, const std::string& name, bool isEmpty, std::function<void()> keep) {
  if (isEmpty) return keep();
  main.windows.CreateDefault(std::move(keep), Sentence(Word("replaceTemplate"), name), Name(Word("ok")));
}

void TemplateList::Click(Spot at) {
  // Shift is asked first, so with Shift and Control together the template is overwritten, not
  // renamed.
  if (IsShiftHeld()) {
    AskToKeep(at.row);
  } else if (heldModifiers & Qt::ControlModifier) {
    AskForName(at.row);
  } else {
    Use(at.row);
  }
}

void TemplateList::AskToKeep(int id) {
  KeepInTemplate(main, NameOf(id), IsEmpty(id), [this, id] { Keep(id); });
}

void TemplateList::AskForName(int id) {
  main.windows.CreateInputField([this, id](const std::string& name) { Rename(id, name); },
                                Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")), NameOf(id));
}

std::vector<Command> TemplateList::Commands(Spot at) {
  // Use has to stay first: the Book runs command 0 when a thing that is already selected is chosen
  // again.
  return {{Name(OtherId(OtherKind::Use)), [this, at] { Use(at.row); }, false,
           [this, at] { return CanUse(at.row); }, [] { return Name(OtherId(OtherKind::Empty)); }},
          {Name(DomainSelectionWord::overrideTemplate_slot), [this, at] { AskToKeep(at.row); }},
          {Name(DomainSelectionWord::nameEdit_slot), [this, at] { AskForName(at.row); }}};
}

// ---- Party templates. The game counts them from 0.

void PartyTemplateList::Refresh() {
  const PartyTemplates& templates = *main.partyTemplates;
  std::vector<TemplateRow> rows;
  for (int index = 0; index < PartyTemplates::MaxCount; ++index) {
    // Inactive templates are left out but the others keep their numbers: if only the indexes 0 and
    // 2 are active, the rows are 1 and 3.
    if (templates.IsActive(index)) rows.push_back({index + 1, templates.IsEmpty(index)});
  }
  _rows.Set(std::move(rows));
}

void PartyTemplateList::Use(int id) { main.partyTemplates->Switch(id - 1); }
bool PartyTemplateList::CanUse(int id) const { return main.partyTemplates->CanSwitch(id - 1); }
bool PartyTemplateList::IsEmpty(int id) const { return main.partyTemplates->IsEmpty(id - 1); }
void PartyTemplateList::Keep(int id) { main.partyTemplates->OverrideTemplate(id - 1); }
std::string PartyTemplateList::NameOf(int id) const { return main.partyTemplates->Name(id - 1); }
void PartyTemplateList::Rename(int id, const std::string& name) {
  main.partyTemplates->ChangeName(id - 1, name);
}

std::shared_ptr<const IPopUpInfo> PartyTemplateList::Info(Spot at) {
  // Captures the index and the game, not this list, so the text doesn't depend on the screen; the
  // template is looked up when the text is built.
  return MakePopUpInfo([&main = main, index = at.row - 1](PopUp& popUp) {
    const PartyTemplates& templates = *main.partyTemplates;
    const MobileExplanationId use = MobileExplanationKind::partyTemplate;
    popUp.title = templates.Name(index);
    popUp.words = IsMobile(main.process) ? Name(use) : Description(use);
    popUp.AddSection(Name(DomainOther::Member_Label), templates.MemberDescription(index));
    popUp.AddSection(Name(DomainOther::Title_Label), templates.TitleDescription(index));
  });
}

std::optional<ShortcutId> PartyTemplateList::Shortcut(Spot at) const {
  // Shortcuts and the queue hold the game's index, not the row's number: row 1 becomes 0.
  return ShortcutId{ShortcutKind::partyTemplate, at.row - 1};
}

std::optional<SlothId> PartyTemplateList::Queueable(Spot at) const {
  return SlothId{SlothKind::partyTemplate, at.row - 1};
}

QString PartyTemplateList::Title() const { return LabelText(Name(SlotId(SlotKind::partyTemplate))); }
