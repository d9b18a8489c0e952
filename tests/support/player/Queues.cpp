#include "support/player/Queues.h"

#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/QueueKind.h"

namespace autoplay {

void FillQueue(Main& main, const Mind& mind) {
  if (!main.sloth->IsReleased()) return;
  for (const Wish& wish : mind.wishes.List()) {
    if (wish.kind != Wish::Kind::Step || !main.sloth->CanAdd()) continue;
    const UpgradeAction& step = *main.upgradeActions->Get(UpgradeId(wish.about.Order));
    const bool isChoice = step.data.HasConfirmationWindow || !main.flags->EventsToLock(step.Kind()).empty();
    if (const auto line = SlothIdOf(wish.about); line && step.CanAutomate() && !isChoice)
      main.slothEditor->Add(*line);
  }
  Queue& queue = (*main.sloth)[DomainQueue::OtherQueue];
  queue.SetEnabled(!queue.Cells().empty());
}

void ClearQueue(Main& main) {
  Queue& queue = (*main.sloth)[DomainQueue::OtherQueue];
  queue.SetEnabled(false);
  for (const CellSetting& cell : std::vector(queue.Cells())) main.slothEditor->Remove(cell.CellId);
}

}  // namespace autoplay
