/*
 * Copies the list of current shortcut slots into numbered templates and back. Both sides live in
 * main.S.shortcutSave and are copied whole, so editing the slots later leaves a template as it
 * was. The constructor prepares the saved list and then registers one shortcut for each template,
 * which is how a click on a slot can end in Load.
 */
#include "game/settings/ShortcutTemplates.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/settings/Shortcuts.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

// Holds a reference to the templates, so they must stay where they are as long as the shortcut is
// registered. Available isn't overridden: the shortcut may sit in a slot while its template is
// still empty or unusable, and only CanClick stops it then.
class Shortcut_LoadShortcutTemplate : public IShortcut {
 public:
  Shortcut_LoadShortcutTemplate(ShortcutTemplates& templates, int index)
      : _templates(templates), _index(index) {}

  ShortcutId Id() const override { return {ShortcutKind::shortcutTemplate, _index}; }
  std::string Name() const override { return _templates[_index].Name; }
  std::string Description() const override { return ::Name(Word("switchShortcuts")); }
  std::string Info() const override { return _templates.Summary(_index); }
  bool CanClick() const override { return _templates.CanLoad(_index); }
  void OnClick() override { _templates.Load(_index); }

 private:
  ShortcutTemplates& _templates;
  int _index;
};

}  // namespace

ShortcutTemplates::ShortcutTemplates(Main& main) : _main(main) {
  auto& stored = main.S.shortcutSave.shortcutTemplates;
  stored.resize(MaxCount + 1);  // the first is never used
  for (int index = 1; index <= MaxCount; ++index) {
    // An Index of 0 marks an entry that wasn't numbered before. Only such an entry gets the
    // default name, so a name that the player chose survives the next start.
    if (std::exchange(stored[index].Index, index) == 0)
      stored[index].Name = Sentence(Word("templateNumber"), index);
    main.shortcuts->Add(std::make_unique<Shortcut_LoadShortcutTemplate>(*this, index));
  }
}

int ShortcutTemplates::UsableCount() const {
  return std::clamp(_main.stats->Slots(SlotKind::shortcutTemplate), 0, MaxCount);
}

const SerializableShortcutTemplate& ShortcutTemplates::operator[](int index) const {
  return _main.S.shortcutSave.shortcutTemplates.at(index);
}

std::string ShortcutTemplates::Summary(int index) const {
  std::string lines;
  int slot = 0;
  for (const ShortcutId& id : (*this)[index].Ids) {
    // An id that isn't registered is shown as an empty slot too. The number still advances, so the
    // lines match the slots.
    const IShortcut* shortcut = _main.shortcuts->Get(id);
    lines += std::to_string(++slot) + " ... " +
             (shortcut ? shortcut->Name() : Name(DomainOther::emptyShortcutSlot)) + '\n';
  }
  return lines;
}

bool ShortcutTemplates::CanLoad(int index) const {
  return IsUsable(index) &&
         std::ranges::any_of((*this)[index].Ids, [](const ShortcutId& id) { return id != ShortcutId(); });
}

void ShortcutTemplates::Load(int index) {
  if (!CanLoad(index)) return;
  // Empty places are copied as well: a template with only slot 3 filled clears the other slots.
  _main.S.shortcutSave.currentShortcutIds = (*this)[index].Ids;
  _main.log->Add(
      Sentence(DomainSentence::LoadFromTemplate, (*this)[index].Name, Name(DomainOther::Shortcut_Template)));
}

void ShortcutTemplates::Register(int index) {
  if (!IsUsable(index)) return;
  // Empty slots aren't refused here. Registering them empties the template, and CanLoad is false
  // from then on.
  _main.S.shortcutSave.shortcutTemplates[index].Ids = _main.S.shortcutSave.currentShortcutIds;
  _main.log->Add(
      Sentence(DomainSentence::RegisterTemplate, (*this)[index].Name, Name(DomainOther::Shortcut_Template)));
}

void ShortcutTemplates::ChangeName(int index, const std::string& name) {
  if (!IsUsable(index)) return;
  const std::string older = std::exchange(_main.S.shortcutSave.shortcutTemplates[index].Name, name);
  _main.log->Add(
      Sentence(DomainSentence::ChangedTemplateName, older, name, Name(DomainOther::Shortcut_Template)));
}
