/*
 * Runs the squads on the quest board, and takes an ally out of them again. Both functions work
 * through the one squad editor, and each edit sits between its Open and Cancel.
 */
#include "support/player/Quests.h"

#include <algorithm>

#include "game/allies/Allies.h"
#include "game/Main.h"
#include "game/pages/Elements.h"
#include "game/quests/Quests.h"
#include "kinds/generated/ElementKind.h"

namespace autoplay {
namespace {

int BestQuest(const QuestEditor& board) {
  int best = -1;
  for (int index = 0; index < board.QuestSlotNum(); ++index) {
    if (board.ConditionOf(index) != QuestEditor::Condition::idle) continue;
    // Strictly greater, so the first of equally ranked quests wins.
    if (best < 0 || board[index].completeEffect.Rank > board[best].completeEffect.Rank) best = index;
  }
  return best;
}

}  // namespace

bool SendSquads(Main& main, PlayerState&) {
  if (!main.elements->IsShown(ElementKind::quest_party)) return false;
  QuestEditor& board = main.quests->board;
  SquadEditor& squads = main.quests->squads;
  const std::vector<const Ally*> candidates = squads.Candidates();
  // An equal share rounded down, plus one: 7 candidates for 3 slots give 7 / 3 + 1 = 3 each. The
  // max prevents a division by 0.
  const size_t share = candidates.size() / static_cast<size_t>(std::max(squads.SquadSlotNum(), 1)) + 1;
  bool hasClicked = false;
  for (Squad& squad : squads.Squads()) {
    if (squad.index >= squads.SquadSlotNum()) break;
    // Comes before the check for progress, so that the squad can leave again in the same pass.
    if (squad.CanComplete()) squad.Complete(), hasClicked = true;
    if (squad.IsProgressing()) {
      if (squad.RemainingStamina() < squad.Power() / 2) squad.Recover();
      continue;
    }
    if (BestQuest(board) < 0) board.Refresh();
    if (BestQuest(board) < 0) continue;
    squads.Open(squad);
    squads.ResetMember();
    for (const Ally* ally : candidates) {
      if (squad.Members().size() < share) squads.Add(*ally);
    }
    squads.Start(BestQuest(board));
    squads.Cancel();
    hasClicked = hasClicked || squad.IsProgressing();
  }
  return hasClicked;
}

void CallHome(Main& main, AllyId ally) {
  SquadEditor& squads = main.quests->squads;
  for (Squad& squad : squads.Squads()) {
    if (std::ranges::count(squad.Members(), ally) == 0) continue;
    squads.Open(squad);
    // The quest has to be given up first where the editor refuses the removal.
    if (!squads.CanRemove(ally)) squad.GiveUp();
    squads.Remove(ally);
    squads.Cancel();
  }
}

}  // namespace autoplay
