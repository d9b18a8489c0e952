/*
 * Carries out the player's edits to the queues and logs what came of adding and removing. Requests
 * by id choose the queue themselves and end in Show, which selects it and opens the display.
 * Requests by cell id find the line in whichever queue holds it, leave the display alone and do
 * nothing if the line is gone.
 */
#include "game/sloth/SlothEditor.h"

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/SentenceKind.h"

void SlothEditor::Add(const SlothId& id) {
  Sloth& sloth = *_main.sloth;
  const ISlothable* action = sloth.Get(id);
  if (!action) return;
  // The total of all queues counts, so a line can be refused although its own queue is empty.
  if (!sloth.CanAdd())
    return _main.log->Add(Sentence(DomainSentence::AddSlothFailureMessageFull_Sloth, action->Name()));
  if (!action->Available()) return _main.log->Add(action->ErrorWhenItFailedToAdd());

  Queue& queue = sloth.ProperQueue(id);
  queue.Add(NewCell(id));
  _main.log->Add(Sentence(DomainSentence::AddSlothSuccessMessage_Sloth, action->Name(),
                          sloth.SumAllCellCount(), sloth.GetMaxQueueSlotCount(),
                          Sloth::FullName(queue.kind)));
  Show(queue.kind);
}

void SlothEditor::Remove(const SlothId& id) {
  bool isDone = false;
  // A hit doesn't end the loop, so one call can remove a line of the plain id and another of the
  // use-all form.
  for (const auto& form : {std::optional(id), UseAllForm(id)}) {
    const CellSetting* cell = form ? _main.sloth->FindCell(*form) : nullptr;
    if (!cell) continue;
    // Read before the removal, because afterwards the cell id no longer leads to a queue.
    const QueueId queue = _main.sloth->FindQueue(cell->CellId)->kind;
    Remove(cell->CellId);
    Show(queue);
    isDone = true;
  }
  const ISlothable* action = _main.sloth->Get(id);
  if (!isDone && action)
    _main.log->Add(Sentence(DomainSentence::RemoveSlothFailureMessage_Sloth, action->Name()));
}

void SlothEditor::Remove(std::string_view cellId) {
  Queue* queue = _main.sloth->FindQueue(cellId);
  if (!queue) return;
  // The action has to be looked up while the line still exists, since its id is read from there.
  const ISlothable* action = _main.sloth->Get(queue->Cells()[queue->IndexOf(cellId)].SlothId);
  queue->Remove(cellId);
  if (!action) return;
  _main.log->Add(Sentence(DomainSentence::RemoveSlothSuccessMessage_Sloth, action->Name(),
                          Sloth::FullName(queue->kind)));
}

void SlothEditor::ChangeCount(std::string_view cellId, const CellCount& count) {
  if (Queue* queue = _main.sloth->FindQueue(cellId))
    queue->Update(cellId, ::ChangeCount(queue->Cells()[queue->IndexOf(cellId)], count));
}

void SlothEditor::Move(std::string_view cellId, int step) {
  Queue* queue = _main.sloth->FindQueue(cellId);
  if (!queue) return;
  const int to = queue->IndexOf(cellId) + step;
  // In a queue of three, moving the last line down gives 3 and moving the first up gives -1; both
  // are ignored.
  if (to >= 0 && to < static_cast<int>(queue->Cells().size()))
    queue->ChangeOrder(cellId, queue->Cells()[to].CellId);
}

void SlothEditor::Show(QueueId queue) {
  _main.S.slothSave.selectedQueue = queue;
  isOpen = true;
}
