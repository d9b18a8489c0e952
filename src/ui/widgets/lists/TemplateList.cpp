#include "ui/widgets/lists/TemplateList.h"

#include <QGuiApplication>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/party/PartyTemplates.h"
#include "game/settings/MobileUI.h"
#include "game/settings/Shortcut.h"
#include "game/sloth/CellSetting.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MobileExplanationKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"
#include "ui/model/Markup.h"

void TemplateList::Click(int id) {
  const Qt::KeyboardModifiers held = QGuiApplication::keyboardModifiers();
  if (held & Qt::ShiftModifier) {
    Keep(id);
  } else if (held & Qt::ControlModifier) {
    AskForName(id);
  } else {
    Use(id);
  }
}

void TemplateList::AskForName(int id) {
  main.windows.CreateInputField([this, id](const std::string& name) { Rename(id, name); },
                                Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")), NameOf(id));
}

std::vector<Command> TemplateList::Commands(int id) {
  return {{Name(OtherId(OtherKind::Use)), [this, id] { Use(id); }},
          {Name(DomainSelectionWord::overrideTemplate_slot), [this, id] { Keep(id); }},
          {Name(DomainSelectionWord::nameEdit_slot), [this, id] { AskForName(id); }}};
}

// ---- Party templates. The game counts them from 0.

void PartyTemplateList::Refresh() {
  const PartyTemplates& templates = *main.partyTemplates;
  std::vector<TemplateRow> rows;
  for (int index = 0; index < PartyTemplates::MaxCount; ++index) {
    if (templates.IsActive(index)) rows.push_back({index + 1, templates.IsEmpty(index)});
  }
  _rows.Set(std::move(rows));
}

void PartyTemplateList::Use(int id) { main.partyTemplates->Switch(id - 1); }
void PartyTemplateList::Keep(int id) { main.partyTemplates->OverrideTemplate(id - 1); }
std::string PartyTemplateList::NameOf(int id) const { return main.partyTemplates->Name(id - 1); }
void PartyTemplateList::Rename(int id, const std::string& name) {
  main.partyTemplates->ChangeName(id - 1, name);
}

std::shared_ptr<const IPopUpInfo> PartyTemplateList::Info(int id) {
  return MakePopUpInfo([&main = main, index = id - 1](PopUp& popUp) {
    const PartyTemplates& templates = *main.partyTemplates;
    const MobileExplanationId use = MobileExplanationKind::partyTemplate;
    popUp.textPros[0] = templates.Name(index);
    popUp.textPros[1] = IsMobile(main.process) ? Name(use) : Description(use);
    popUp.AddSection(Name(DomainOther::Member_Label), templates.MemberDescription(index));
    popUp.AddSection(Name(DomainOther::Title_Label), templates.TitleDescription(index));
  });
}

std::optional<ShortcutId> PartyTemplateList::Shortcut(int id) const {
  return ShortcutId{ShortcutKind::partyTemplate, id - 1};
}

std::optional<SlothId> PartyTemplateList::Queueable(int id) const {
  return SlothId{SlothKind::partyTemplate, id - 1};
}

QString PartyTemplateList::Title() const { return LabelText(Name(SlotId(SlotKind::partyTemplate))); }
