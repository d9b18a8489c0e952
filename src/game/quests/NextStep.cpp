/*
 * Turns the state of the board and the squads into one hint for the player. The tests run from the
 * board to the squads, and the first that applies decides, so later ones can rely on an idle quest
 * being there.
 */
#include "game/quests/NextStep.h"

#include "game/quests/Quests.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"

namespace {

int CountQuests(const QuestEditor& board, QuestEditor::Condition condition) {
  int count = 0;
  for (int index = 0; index < board.QuestSlotNum(); ++index) count += board.ConditionOf(index) == condition;
  return count;
}

}  // namespace

int CountOpenQuests(const QuestEditor& board) { return CountQuests(board, QuestEditor::Condition::idle); }

std::string NextStepToSend(Quests& quests, bool byTap) {
  // With three visible quests all in progress, four squad slots give an empty text, and three give
  // allSquadsAreOut.
  const RefreshQuestList& list = quests.board.refreshList;
  // New quests don't replace those that squads are on.
  if (CountQuests(quests.board, QuestEditor::Condition::progressing) == quests.board.QuestSlotNum())
    return quests.squads.SquadSlotNum() > quests.board.QuestSlotNum() ? "" : Name(Word("allSquadsAreOut"));
  // Here at least one visible slot is empty, which new quests would fill.
  if (CountOpenQuests(quests.board) == 0)
    return list.Available() ? Name(Word("getQuestsFirst"))
                            : Sentence(Word("waitForQuests"), DoubleTimeToDate(list.RemainTime()));
  if (const Squad* const chosen = quests.squads.GetSelectedSquad())
    return Sentence(byTap ? Word("tapQuestFor") : Word("chooseQuestFor"), chosen->Name());
  bool isAnyReady = false, isAnyHome = false;
  for (const Squad& squad : quests.squads.Squads()) {
    // Squads beyond the unlocked slots mustn't influence the hint.
    if (squad.index >= quests.squads.SquadSlotNum()) continue;
    isAnyReady |= quests.squads.CanSelect(squad);
    isAnyHome |= !squad.IsProgressing();
  }
  if (isAnyReady) return Name(byTap ? Word("tapToSelectSquad") : Word("selectSquadFirst"));
  // At home, but refused by CanSelect.
  if (isAnyHome) return Name(byTap ? Word("tapToFillSquad") : Word("fillSquadFirst"));
  return Name(Word("allSquadsAreOut"));
}
