/*
 * Fills the page of the queues: the switches, the templates and a button for the selected queue.
 * Refresh turns the game's state into rows whose ids are a Switch or a template's number, and
 * clicks, tooltips and shortcuts come back with that id in at.row. The selected queue is looked up
 * anew on each call, so a change of selection needs no more than another Refresh.
 */
#include "ui/sloth/QueuePage.h"

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/settings/Shortcut.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothTemplates.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MobileExplanationKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/SelectionWordKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "ui/model/Markup.h"

namespace {

enum Switch { Loop, Skip, AlwaysTheThird, SpaceStarts };

// Loop has no text here and would get that of SpaceStarts, so callers handle Loop before they ask.
constexpr PopupKindId TextOf(int id) {
  return id == Skip             ? PopupKind::skip_if_unclickable
         : id == AlwaysTheThird ? PopupKind::assign_to_other_queue_always
                                : PopupKind::play_shortcut_sloth;
}

}  // namespace

// ---- Switches

void QueueSwitches::Refresh() {
  const Queue& queue = main.sloth->SelectedQueue();
  const SlothSave& all = main.S.slothSave;
  std::vector<OptionRow> rows;
  const auto add = [&](Switch id, bool isOn) {
    // With onlyWhereLinesGo just AlwaysTheThird passes, so the overlay's list has one row, still
    // with id 2, because the ids don't depend on the position.
    if (_which != Which::all && id != AlwaysTheThird) return;
    rows.push_back({.id = id,
                    .name = LabelText(id == Loop ? Name(OtherId(OtherKind::Loop_Label)) : Name(TextOf(id))),
                    .isOn = isOn});
  };
  add(Loop, queue.EnableLoop());
  add(Skip, queue.EnableSkip());
  add(AlwaysTheThird, all.toAssignOtherQueueAlways);
  if (!IsMobile(main.process)) add(SpaceStarts, all.enablePlayShortcut);
  _rows.Set(std::move(rows));
}

// Loop and Skip belong to the selected queue, the others to all queues. The new value is the
// opposite of the game's own state, not of the row, which may be older.
void QueueSwitches::Click(Spot at) {
  Queue& queue = main.sloth->SelectedQueue();
  const SlothSave& all = main.S.slothSave;
  switch (at.row) {
    case Loop:
      return queue.SetEnableLoop(!queue.EnableLoop());
    case Skip:
      return queue.SetEnableSkip(!queue.EnableSkip());
    case AlwaysTheThird:
      return main.sloth->SetAssignOtherQueueAlways(!all.toAssignOtherQueueAlways);
    default:
      main.sloth->SetEnablePlayShortcut(!all.enablePlayShortcut);
  }
}

std::shared_ptr<const IPopUpInfo> QueueSwitches::Info(Spot at) {
  return MakePopUpInfo([at](PopUp& popUp) {
    popUp.title = at.row == Loop ? Name(Word("queueLoops")) : Description(TextOf(at.row));
  });
}

std::vector<Command> QueueSwitches::Commands(Spot at) {
  return {{Name(DomainSelectionWord::toggle_default), [this, at] { Click(at); }, true}};
}

// ---- Templates

void QueueTemplateList::Refresh() {
  const SlothTemplates& templates = *main.slothTemplates;
  std::vector<TemplateRow> rows;
  // Template ids start at 1 and include UsableCount: with 3 usable ones the rows are 1, 2 and 3.
  // Empty ones get a row too.
  for (int id = 1; id <= templates.UsableCount(); ++id) rows.push_back({id, templates.IsEmpty(id)});
  _rows.Set(std::move(rows));

  // 0 or less means that there is none to name, and then the text stays empty.
  const int last = templates.LastLoaded();
  _last = last > 0 ? LabelText(Sentence(Word("lastSelected"), templates.Name(last))) : QString();
  emit changed();
}

void QueueTemplateList::Use(int id) { main.slothTemplates->Use(id); }
bool QueueTemplateList::IsEmpty(int id) const { return main.slothTemplates->IsEmpty(id); }
void QueueTemplateList::Keep(int id) { main.slothTemplates->Register(id); }
std::string QueueTemplateList::NameOf(int id) const { return main.slothTemplates->Name(id); }
void QueueTemplateList::Rename(int id, const std::string& name) { main.slothTemplates->ChangeName(id, name); }

std::shared_ptr<const IPopUpInfo> QueueTemplateList::Info(Spot at) {
  return MakePopUpInfo([&main = main, at](PopUp& popUp) {
    const SlothTemplates& templates = *main.slothTemplates;
    const MobileExplanationId use = MobileExplanationKind::slothTemplate;
    popUp.title = templates.Name(at.row);
    popUp.words = IsMobile(main.process) ? Name(use) : Description(use);
    for (const QueueId queue : QueueId::All()) {
      // The line break is added only after a list of cells, so a queue without any starts with its
      // switches.
      const std::string cells = templates.CellsOf(at.row, queue);
      popUp.AddSection("[" + Sloth::FullName(queue) + "]",
                       cells + (cells.empty() ? "" : "\n") + templates.SwitchesOf(at.row, queue));
    }
  });
}

std::optional<ShortcutId> QueueTemplateList::Shortcut(Spot at) const {
  return ShortcutId{ShortcutKind::slothTemplate, at.row};
}

std::optional<SlothId> QueueTemplateList::Queueable(Spot at) const {
  return SlothId{SlothKind::slothTemplate, at.row};
}

QString QueueTemplateList::Title() const { return LabelText(Name(OtherId(OtherKind::Sloth_Template_Label))); }

// ---- The page

QueuePage::QueuePage(Main& shown)
    : QueuePanel(shown), _switches(MakePart<QueueSwitches>()), _templates(MakePart<QueueTemplateList>()) {}

// QueuePanel::Refresh comes last because it emits changed, which makes runs and startText be read
// again, when the parts are already up to date.
void QueuePage::Refresh() {
  _switches->Refresh();
  _templates->Refresh();
  QueuePanel::Refresh();
}

// Taps the selected queue's tab on its Starter part, so that the page's button and the tab's take
// the same way.
void QueuePage::startOrStop() { _queues->tap(main.sloth->SelectedQueue().kind.Order, QueueTabs::Starter); }

bool QueuePage::Runs() const { return main.sloth->SelectedQueue().Enabled(); }

QString QueuePage::StartText() const {
  return LabelText(Runs() ? Name(Word("stopQueue")) : Name(OtherId(OtherKind::Sloth_Start_Label)));
}
