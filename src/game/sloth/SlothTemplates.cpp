/*
 * Keeps the templates in the save and copies them to and from the live queues. PartOf maps a queue
 * to the matching fields of a template, so that setup, loading, saving and the texts can treat the
 * three queues alike. The constructor prepares the stored list and registers a shortcut and a
 * queue action for each template, so main.shortcuts and main.sloth must exist before it runs. The
 * shortcut goes through Use, which may ask first, while the queue action calls Load directly.
 */
#include "game/sloth/SlothTemplates.h"

#include <algorithm>
#include <memory>
#include <tuple>
#include <utility>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/RubyItemKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

// The part of a template for one queue: its lines and its two switches.
template <class Template>
auto PartOf(Template& from, QueueId queue) {
  // The tuple holds references: assigning to it changes the template itself, and a const template
  // yields read-only access through the same code.
  if (queue == DomainQueue::DungeonQueue)
    return std::tie(from.dungeonCells, from.dungeonEnableSkip, from.dungeonEnableLoop);
  if (queue == DomainQueue::LoopActionQueue)
    return std::tie(from.loopActionCells, from.loopEnableSkip, from.loopEnableLoop);
  // A kind that is neither of the two above ends up here.
  return std::tie(from.otherCells, from.otherEnableSkip, from.otherEnableLoop);
}

// Puts a template into a shortcut slot. An empty template can be clicked too, because Use deals
// with that case.
class Shortcut_SlothTemplate : public IShortcut {
 public:
  Shortcut_SlothTemplate(Main& main, int index) : _main(main), _index(index) {}

  ShortcutId Id() const override { return {ShortcutKind::slothTemplate, _index}; }
  std::string Name() const override { return _main.slothTemplates->Name(_index); }
  std::string Description() const override { return ::Name(Word("switchQueueTemplate")); }
  std::string Info() const override { return _main.slothTemplates->Description(_index); }
  bool CanClick() const override { return _main.sloth->IsReleased(); }
  void OnClick() override { _main.slothTemplates->Use(_index); }

 private:
  Main& _main;
  int _index;
};

// Lets a line in a queue load a template. Loading replaces the queue that is just running this
// action, so ToCancel has to report it; the runner must not go on with the lines it had.
class SlothTemplate_Slothable : public OneTime_Slothable {
 public:
  SlothTemplate_Slothable(Main& main, int index)
      : OneTime_Slothable({SlothKind::slothTemplate, index}), _main(main) {}

  // An empty one would clear all queues.
  bool Available() const override { return !_main.slothTemplates->IsEmpty(Id().Index); }
  bool CanExecute() const override { return Available(); }

  std::string Name() const override {
    return Sentence(Word("loadTemplate"), _main.slothTemplates->Name(Id().Index));
  }
  std::string Description() const override { return ::Name(Word("slothTemplate")); }
  std::string Info() const override { return _main.slothTemplates->Description(Id().Index); }
  std::string ErrorWhenItFailedToAdd() const override {
    return Sentence(Word("queuedTemplateIsEmpty"), _main.slothTemplates->Name(Id().Index));
  }

 protected:
  bool ExecuteUniqueAction() override {
    // Has to come before Load, while the queues are still the ones to which the time up to this
    // click belongs.
    _main.sloth->FightUntil(SecondsLeft());
    _main.slothTemplates->Load(Id().Index);
    return true;
  }
  bool ToCancel() const override { return true; }  // the queue that ran it has been replaced

 private:
  Main& _main;
};

}  // namespace

SlothTemplates::SlothTemplates(Main& main) : _main(main) {
  auto& stored = main.S.slothSave.slothTemplates;
  // Existing templates are kept and default ones are appended to a shorter list. With 11 entries,
  // the number of a template is also its position.
  stored.resize(MaxCount + 1);  // index 0 is never used
  for (int index = 1; index <= MaxCount; ++index) {
    SerializableSlothTemplate& each = stored[index];
    // A stored index of 0 marks an entry that was never set up. The exchange reads the mark and
    // writes the number at once, so on the next start the entry is no longer new, and a changed
    // name or a switch turned off survives.
    const bool isNew = std::exchange(each.index, index) == 0;
    if (isNew) each.name = Sentence(Word("templateNumber"), index);
    for (const QueueId queue : QueueId::All()) {
      auto [cells, skip, loop] = PartOf(each, queue);
      // The bindings refer to the template's own fields despite the plain auto, so this writes to
      // the save, and RepairCells below gets the stored lines.
      if (isNew) skip = loop = true;
      RepairCells(cells);
    }
    main.shortcuts->Add(std::make_unique<Shortcut_SlothTemplate>(main, index));
    main.sloth->Add(std::make_unique<SlothTemplate_Slothable>(main, index));
  }
}

int SlothTemplates::UsableCount() const {
  // One template is usable without a purchase: 0 bought gives 1, 4 bought give 5, and 12 bought
  // are held at 10.
  return std::clamp(1 + _main.S.purchasedNum_RubyItem[RubyItemKind::slothTemplateSlot], 1, MaxCount);
}

const SerializableSlothTemplate& SlothTemplates::Get(int index) const {
  // Checks only the bounds of the list, by throwing, and not whether the template is usable;
  // callers that change something test IsUsable first.
  return _main.S.slothSave.slothTemplates.at(index);
}

bool SlothTemplates::IsEmpty(int index) const {
  const SerializableSlothTemplate& kept = Get(index);
  // Only lines count. A template with a name of its own and changed switches is still empty.
  return kept.dungeonCells.empty() && kept.loopActionCells.empty() && kept.otherCells.empty();
}

std::string SlothTemplates::CellsOf(int index, QueueId queue) const {
  return _main.sloth->Describe(std::get<0>(PartOf(Get(index), queue)));
}

std::string SlothTemplates::SwitchesOf(int index, QueueId queue) const {
  const auto [cells, skip, loop] = PartOf(Get(index), queue);
  const auto line = [](OtherKind what, bool isOn) {
    return ::Name(OtherId(what)) + " : " + ::Name(isOn ? Word("switchedOn") : Word("switchedOff"));
  };
  return line(OtherKind::Enable_Skip, skip) + "\n" + line(OtherKind::Enable_Loop, loop);
}

std::string SlothTemplates::Description(int index) const {
  std::string text;
  for (const QueueId queue : QueueId::All()) {
    if (!text.empty()) text += "\n\n";
    text += "- " + Sloth::FullName(queue) + " -\n" + CellsOf(index, queue);
  }
  return text;
}

void SlothTemplates::Use(int index) {
  // The question is asked only if a usable but empty template would wipe out existing lines. An
  // index that isn't usable also goes to Load, which ignores it.
  if (!IsUsable(index) || !IsEmpty(index) || _main.sloth->SumAllCellCount() == 0) return Load(index);
  _main.windows.CreateDefault([this, index] { Load(index); }, Sentence(Word("nothingIsKept"), Name(index)),
                              ::Name(Word("ok")));
}

void SlothTemplates::Load(int index) {
  if (!IsUsable(index)) return;
  for (Queue& queue : _main.sloth->Queues()) {
    // The bindings refer to the template and not to the queue, so overriding the queue's lines
    // doesn't touch their source.
    const auto [cells, skip, loop] = PartOf(Get(index), queue.kind);
    queue.OverrideAll(cells);
    queue.SetEnableSkip(skip);
    queue.SetEnableLoop(loop);
  }
  // Done once after all three queues are filled, because a template may contain lines that the
  // content doesn't have.
  _main.sloth->DropUnknownCells();
  _lastLoaded = index;
  if (!_main.PlayerIsHere()) return;  // an absence may load thousands
  _main.log->Add(
      Sentence(DomainSentence::LoadFromTemplate, Name(index), ::Name(DomainOther::Sloth_Template)));
}

void SlothTemplates::Register(int index) {
  if (!IsUsable(index)) return;
  for (const Queue& queue : _main.sloth->Queues()) {
    // The right side copies the queue's state, and the assignment writes it through the
    // references, so its order must match that in PartOf: lines, skip, loop. The save is addressed
    // directly because Get gives only const access.
    PartOf(_main.S.slothSave.slothTemplates[index], queue.kind) =
        std::tuple(queue.Cells(), queue.EnableSkip(), queue.EnableLoop());
  }
  _main.log->Add(
      Sentence(DomainSentence::RegisterTemplate, Name(index), ::Name(DomainOther::Sloth_Template)));
}

void SlothTemplates::ChangeName(int index, const std::string& name) {
  if (!IsUsable(index)) return;
  // The old name is taken out while the new one is stored, so that the log can show both.
  const std::string older = std::exchange(_main.S.slothSave.slothTemplates[index].name, name);
  _main.log->Add(
      Sentence(DomainSentence::ChangedTemplateName, older, name, ::Name(DomainOther::Sloth_Template)));
}
