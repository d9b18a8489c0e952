#pragma once

#include <string>

class QuestEditor;
struct Quests;

// How many quests on the board can be chosen.
int CountOpenQuests(const QuestEditor& board);

// What the player has to do next so that a squad sets out. `byTap`: in the phone layout.
std::string NextStepToSend(Quests& quests, bool byTap);
