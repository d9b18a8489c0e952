/*
 * Closes the program after a save, and lists in a tooltip what goes on in the meantime. For work
 * and for the dungeon, GoesOn chooses between the saved queue and the player's last choice, using
 * what whileAway says about the queue. QuitGameTooltip then joins the names that aren't empty.
 */
#include "game/start/QuitGame.h"

#include <algorithm>

#include "game/Main.h"
#include "game/Process.h"
#include "game/start/SaveManager.h"
#include "game/texts/Texts.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LoopKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

// What goes on offline: the queue if it runs and has such entries, and else what the player has chosen last.
std::string GoesOn(const QueueSave& queue, bool hasLineToRun, SlothKind kind, AnyId lastPlayed) {
  const auto isSuch = [kind](const SerializableCellSetting& cell) { return cell.SlothId.Kind == kind; };
  // A moving queue with a line of this kind takes precedence even if none can run: the result is
  // then empty, and the last choice by hand isn't named in its place.
  if (queue.moving && std::ranges::any_of(queue.cells, isSuch))
    return hasLineToRun ? Name(DomainElement::parent_sloth) : "";
  // An Order of 0 is treated as nothing chosen.
  return lastPlayed.Order == 0 ? "" : Name(lastPlayed);
}

}  // namespace

void QuitGame(Process& process, Main* main) {
  SaveAndLeave(main, [&process] { process.CloseGame(); });
}

std::string QuitGameTooltip(const Main& main) {
  const SlothSave& lists = main.S.slothSave;
  std::string names;
  const auto add = [&names](ElementId what, const std::string& name) {
    // An empty name drops the whole line with its heading. The indent starts the names at the same
    // position, however long the headings are.
    if (!name.empty()) names += "\n" + Name(what) + ": <indent=45%>" + name + "</indent>";
  };
  const auto& runs = main.whileAway.queueGoesOn;
  add(ElementKind::loopAction, GoesOn(lists.loopActionQueue, runs(QueueKind::LoopActionQueue),
                                      SlothKind::loopAction, main.SR.lastPlayedLoopAction));
  add(ElementKind::dungeon, GoesOn(lists.dungeonQueue, runs(QueueKind::DungeonQueue), SlothKind::dungeon,
                                   main.SR.lastPlayedDungeon));

  const std::string tooltip = Name(DomainOther::QuitGameTooltip1);
  // The second sentence introduces the names, so it is left out together with them.
  return names.empty() ? tooltip : tooltip + "\n\n" + Name(DomainOther::QuitGameTooltip2) + names;
}
