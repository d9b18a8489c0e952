#pragma once

#include <string>

#include "support/player/PlayerState.h"

// Texts about what keeps the automatic player from progress. They use the names of the content tables.
namespace autoplay {

std::string TableName(const Main& main, AnyId id);
std::string Short(double number);  // 1234567 is "1.23e6"
std::string Duration(double seconds);

// "step buy_boat: needs 500 gold, the limit is 300, nothing on offer raises it"
std::string Describe(Main& main, const PlayerState& state, const Goal& goal);

// Describes the goal with the highest weight, or says that there is none.
std::string DescribeNextGoal(Main& main, const PlayerState& state);

// Describes all goals, and also what the player can't see: the steps that would be released next, and their
// conditions.
std::string Diagnose(Main& main, const PlayerState& state);

}  // namespace autoplay
