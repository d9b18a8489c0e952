#pragma once

#include <string>
#include <string_view>

struct Main;

// Codes that the makers publish in a table, each with an amount of a permanent resource and the days on which
// it is valid. A code has one of a fixed number of slots and pays once per save.

enum class ClaimResultKind { WrongCode, ClaimedAlready, NotStarted, Expired, Success };

struct ClaimResult {
  ClaimResultKind Kind = ClaimResultKind::WrongCode;
  std::string rewards = "N/A";  // what a success has paid, as text
};

bool OffersRewardCodes(const Main& main);   // this copy of the game knows where they are published
bool CanEnterRewardCode(const Main& main);  // the dates are checked against a time server only

// Asks for a code and tells the outcome.
void OpenRewardCodeInput(Main& main);

// The code must match exactly. The table is read anew each time.
ClaimResult ClaimRewardCode(Main& main, std::string_view code);
