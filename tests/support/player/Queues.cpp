/*
 * Keeps the queue in line with the goals, in two passes that share one budget of clicks. Lines
 * that are no longer available go first, then steps are added in the order of the goals.
 */
#include "support/player/Queues.h"

#include "game/content/rows/UpgradeActionMasterData.h"
#include "game/Main.h"
#include "game/sloth/Sloth.h"
#include "game/sloth/SlothEditor.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "kinds/generated/QueueKind.h"

namespace autoplay {

bool TendQueue(Main& main, PlayerState& state) {
  Sloth& sloth = *main.sloth;
  if (!sloth.IsReleased()) return false;
  Queue& queue = sloth[DomainQueue::OtherQueue];
  int clicksLeft = ClicksPerTurn / 2;
  // Walks over a copy, because Remove can change the cells.
  for (const CellSetting& line : std::vector(queue.Cells())) {
    // Once the 8 / 2 = 4 clicks are used up, adding steps waits for a later turn.
    if (clicksLeft == 0) return true;
    if (sloth.Get(line.SlothId)->Available()) continue;
    main.slothEditor->Remove(line.CellId);
    --clicksLeft;
  }
  for (const Goal& goal : state.goals.List()) {
    if (clicksLeft == 0 || !sloth.CanAdd()) break;
    if (goal.kind != Goal::Kind::Step) continue;
    const UpgradeAction& step = *main.upgradeActions->Get(UpgradeId(goal.about.Order));
    const bool isChoice = !main.flags->EventsToLock(step.Kind()).empty();
    const auto line = SlothIdOf(goal.about);
    if (isChoice || !step.CanAutomate() || sloth.FindCell(*line)) continue;
    main.slothEditor->Add(*line);
    --clicksLeft;
  }
  queue.SetEnableSkip(true);
  queue.SetEnableLoop(true);
  queue.SetEnabled(!queue.Cells().empty());
  return clicksLeft < ClicksPerTurn / 2;
}

}  // namespace autoplay
