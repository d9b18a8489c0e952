/*
 * Shows the queues as tabs and the lines of the selected one, and passes the player's changes
 * back. Refresh rebuilds the rows from main.sloth; the handlers take a row's id, find the queue or
 * line again and change it through Sloth or the SlothEditor. While the selected queue is enabled,
 * Frame rebuilds its lines to move the gauge. QueuePanel joins both lists, and its own click and
 * tooltip concern all queues together.
 */
#include "ui/sloth/QueuePanel.h"

#include <algorithm>

#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

// The id of a line's row: the first digits of its GUID, which stay the same when it moves.
int IdOf(const CellSetting& cell) { return std::stoi(cell.CellId.substr(0, 7), nullptr, 16); }

}  // namespace

// ---- The lines

void QueueLines::Frame() {
  if (main.sloth->SelectedQueue().Enabled()) Refresh();
}

void QueueLines::Refresh() {
  const Queue& queue = main.sloth->SelectedQueue();
  const auto now = queue.GetCurrentCellInformation();
  std::vector<QueueLineRow> rows;
  for (const CellSetting& cell : queue.Cells()) {
    const ISlothable* action = main.sloth->Get(cell.SlothId);
    // An action that can't be found gives a line without a name that is both locked and blocked;
    // locked is tested first, so CanExecute isn't called on null.
    QueueLineRow row{.id = IdOf(cell),
                     .name = LabelText(action ? action->Name() : std::string()),
                     .count = QString::fromStdString(ToString(cell.Count)),
                     .locked = !action || !action->Available()};
    row.blocked = row.locked || !action->CanExecute();
    // Compares addresses, so a second line with the same action isn't taken for the current one.
    // The loop must therefore go over references to the cells, not copies.
    if (now && now->Cell == &cell) {
      // The current line either waits or runs. Only a running one gets progress, the others keep
      // -1, but the count of executions is shown for both.
      row.waiting = row.blocked || !queue.Moving();
      row.running = !row.waiting;
      if (row.running) row.progress = std::clamp(double(now->GetProgressPercent()), 0.0, 1.0);
      row.done = QString("( %1/%2 )").arg(now->CurrentCount).arg(cell.Count.Count);
    }
    rows.push_back(std::move(row));
  }
  _rows.Set(std::move(rows));

  _title = LabelText(Sloth::FullName(queue.kind));
  _places = QString("(%1/%2)").arg(main.sloth->SumAllCellCount()).arg(main.sloth->GetMaxQueueSlotCount());
  emit changed();
}

// Seven hex digits fit into an int: "00000ff" gives 255 and "fffffff" 268435455. The result is
// null when the line has gone since the rows were built, and it points into the queue's vector, so
// it mustn't be kept across a change of the cells.
const CellSetting* QueueLines::Find(int line) const {
  const std::vector<CellSetting>& cells = main.sloth->SelectedQueue().Cells();
  const auto found = std::ranges::find(cells, line, IdOf);
  return found == cells.end() ? nullptr : &*found;
}

void QueueLines::move(int line, int step) {
  if (const CellSetting* cell = Find(line)) main.slothEditor->Move(cell->CellId, step);
  Refresh();
}

void QueueLines::type(int line, const QString& count) {
  // Text that can't be read as a count gives no value, and the line keeps its old one.
  const std::optional<CellCount> read = ReadCellCount(count.toStdString());
  if (const CellSetting* cell = Find(line); cell && read) main.slothEditor->ChangeCount(cell->CellId, *read);
}

void QueueLines::takeOff(int line) {
  if (const CellSetting* cell = Find(line)) main.slothEditor->Remove(cell->CellId);
}

std::shared_ptr<const IPopUpInfo> QueueLines::Info(Spot at) {
  const CellSetting* cell = Find(at.row);
  return cell ? LineInfo(main, cell->SlothId, main.sloth->SelectedQueue()) : nullptr;
}

std::shared_ptr<const IPopUpInfo> LineInfo(const Main& main, const SlothId& id, const Queue& queue) {
  if (!main.sloth->Get(id)) return nullptr;
  // id is copied, but main and queue are held by reference and must outlive the tooltip.
  return MakePopUpInfo([&main, id, &queue](PopUp& popUp) {
    const ISlothable* action = main.sloth->Get(id);
    popUp.title = action->Name();
    popUp.words = action->Description();
    // The first case that holds wins, so the final text is left for an action that is neither
    // available, offered nor done.
    popUp.AddSection("", action->Available()       ? action->Info()
                         : action->IsOffered()     ? action->ErrorWhenItFailedToAdd()
                         : action->IsDoneForGood() ? Name(Word("doneForGood"))
                         : action->IsDone()        ? Name(Word("doneInThisLife"))
                                                   : Name(Word("notAvailable")));
    if (queue.Enabled() && !queue.Moving())
      popUp.AddSection(
          "", Name(queue.kind == DomainQueue::DungeonQueue ? Word("waitsForDungeon") : Word("waitsForWork")));
  });
}

// ---- Which queue

void QueueTabs::Refresh() {
  std::vector<QueueRow> rows;
  for (const Queue& queue : main.sloth->Queues()) {
    rows.push_back({.id = queue.kind.Order,
                    .name = LabelText(Sloth::SimpleName(queue.kind)),
                    .current = &queue == &main.sloth->SelectedQueue(),
                    .running = queue.Enabled()});
  }
  _rows.Set(std::move(rows));
}

void QueueTabs::Click(Spot at) {
  const QueueId kind(at.row);
  // Starting or stopping a queue leaves the selection as it is; a click on another part of the tab
  // selects.
  if (at.part != Starter) return main.sloth->Select(kind);
  Queue& queue = (*main.sloth)[kind];
  queue.SetEnabled(!queue.Enabled());
}

std::shared_ptr<const IPopUpInfo> QueueTabs::Info(Spot at) {
  const QueueId queue(at.row);
  const SentenceId words =
      at.part == Starter ? DomainSentence::StartStopQueuenPopUp : DomainSentence::SelectQueuePopUp;
  return MakePopUpInfo([&main = main, queue, words](PopUp& popUp) {
    popUp.title = Sloth::FullName(queue);
    popUp.words = Name(words);
    popUp.AddSection("", main.sloth->Describe((*main.sloth)[queue].Cells()));
  });
}

// ---- Both

QueuePanel::QueuePanel(Main& shown)
    : Screen(shown), _queues(MakePart<QueueTabs>()), _lines(MakePart<QueueLines>()) {}

void QueuePanel::Refresh() {
  _queues->Refresh();
  _lines->Refresh();
  emit changed();
}

void QueuePanel::Frame() { _lines->Frame(); }

void QueuePanel::Click(Spot) { main.sloth->SwitchAll(); }

std::shared_ptr<const IPopUpInfo> QueuePanel::InfoOnAll(AnyId name, AnyId words) const {
  return MakePopUpInfo([&main = main, name, words](PopUp& popUp) {
    popUp.title = Name(name);
    popUp.words = Name(words);
    for (const Queue& queue : main.sloth->Queues())
      popUp.AddSection("[" + Sloth::FullName(queue.kind) + "]", main.sloth->Describe(queue.Cells()));
  });
}

std::shared_ptr<const IPopUpInfo> QueuePanel::Info(Spot) {
  return InfoOnAll(OtherId(OtherKind::StartStopAllQueues), DomainSentence::StartStopAllQueuesPopUp);
}

bool QueuePanel::AnyRuns() const { return !main.sloth->ShouldStartNext(); }
