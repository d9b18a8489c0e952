#include "ui/settings/ShortcutSets.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/settings/Shortcut.h"
#include "game/settings/Shortcuts.h"
#include "game/settings/ShortcutTemplates.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "ui/model/Markup.h"

void ShortcutSets::Refresh() {
  std::vector<ShortcutSetRow> rows;
  for (int id = 1; id <= main.shortcutTemplates->UsableCount(); ++id) {
    const auto& set = (*main.shortcutTemplates)[id];
    std::string contents;
    for (const ShortcutId& each : set.Ids) {
      const IShortcut* const shortcut = main.shortcuts->Get(each);
      if (!shortcut) continue;
      if (!contents.empty()) contents += Name(Word("comma"));
      contents += shortcut->Name();
    }
    rows.push_back({id, LabelText(std::to_string(id) + ". " + set.Name),
                    LabelText(contents.empty() ? Name(OtherId(OtherKind::Empty)) : contents)});
  }
  _rows.Set(std::move(rows));
}

void ShortcutSets::use(int id) { main.shortcutTemplates->Load(id); }

void ShortcutSets::keep(int id) { main.shortcutTemplates->Register(id); }

void ShortcutSets::rename(int id) {
  main.windows.CreateInputField(
      // Not `this`: another page may have taken the place of this one by then.
      [&main = main, id](const std::string& name) { main.shortcutTemplates->ChangeName(id, name); },
      Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")), (*main.shortcutTemplates)[id].Name);
}

void ShortcutSets::assign(int id) {
  main.shortcuts->Assign(*Shortcut({id}));
  emit changed();
}

bool ShortcutSets::IsSelecting() const { return main.shortcuts->IsSelecting(); }

std::shared_ptr<const IPopUpInfo> ShortcutSets::Info(Spot at) {
  return MakePopUpInfo([&main = main, at](PopUp& popUp) {
    popUp.textPros[0] = (*main.shortcutTemplates)[at.row].Name;
    popUp.textPros[1] = Name(DomainOther::ShortcutTemplatePopupInfo);
    popUp.textPros[3] = main.shortcutTemplates->Summary(at.row);
  });
}

std::optional<ShortcutId> ShortcutSets::Shortcut(Spot at) const {
  return ShortcutId{ShortcutKind::shortcutTemplate, at.row};
}
