/*
 * Lists the usable shortcut templates with the names of what they contain, and carries out the
 * buttons of each row. The page stores nothing but its rows: the templates and the selected slot
 * are kept by main, and Refresh reads them anew. A row's id is the template's number, so at.row
 * serves directly as the index into main.shortcutTemplates.
 */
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
#include "ui/widgets/lists/TemplateList.h"

void ShortcutSets::Refresh() {
  std::vector<ShortcutSetRow> rows;
  for (int id = 1; id <= main.shortcutTemplates->UsableCount(); ++id) {
    const auto& set = (*main.shortcutTemplates)[id];
    std::string contents;
    for (const ShortcutId& each : set.Ids) {
      const IShortcut* const shortcut = main.shortcuts->Get(each);
      // An id without a shortcut is left out together with its comma: of three ids with the second
      // one missing, the first and third names remain with one comma between them.
      if (!shortcut) continue;
      if (!contents.empty()) contents += Name(Word("comma"));
      contents += shortcut->Name();
    }
    rows.push_back({id, LabelText(std::to_string(id) + ". " + set.Name),
                    LabelText(contents.empty() ? Name(OtherId(OtherKind::Empty)) : contents),
                    !main.shortcutTemplates->CanLoad(id)});
  }
  _rows.Set(std::move(rows));
}

void ShortcutSets::Click(Spot at) {
  const int id = at.row;
  switch (at.part) {
    case Assign:
      // Shortcut(at) is filled for whatever spot it gets, so it can be dereferenced unchecked. The
      // signal then makes QML read `selecting` again.
      main.shortcuts->Assign(*Shortcut(at));
      emit changed();
      return;
    case Use:
      return main.shortcutTemplates->Load(id);
    case Keep:
      return KeepInTemplate(main, (*main.shortcutTemplates)[id].Name, !main.shortcutTemplates->CanLoad(id),
                            [&main = main, id] { main.shortcutTemplates->Register(id); });
    case Rename:
      main.windows.CreateInputField(
          // Not `this`: another page may have taken the place of this one by then.
          [&main = main, id](const std::string& name) { main.shortcutTemplates->ChangeName(id, name); },
          Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")), (*main.shortcutTemplates)[id].Name);
  }
}

bool ShortcutSets::IsSelecting() const { return main.shortcuts->IsSelecting(); }

std::shared_ptr<const IPopUpInfo> ShortcutSets::Info(Spot at) {
  return MakePopUpInfo([&main = main, at](PopUp& popUp) {
    popUp.title = (*main.shortcutTemplates)[at.row].Name;
    popUp.words = Name(DomainOther::ShortcutTemplatePopupInfo);
    popUp.AddSection("", main.shortcutTemplates->Summary(at.row));
  });
}

std::optional<ShortcutId> ShortcutSets::Shortcut(Spot at) const {
  return ShortcutId{ShortcutKind::shortcutTemplate, at.row};
}
