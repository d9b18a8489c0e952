#pragma once

#include <string>
#include <string_view>

struct Main;

// Reward codes. The developers publish them in a table, each with an amount of a permanent resource and the
// days on which it is valid. A code has one of a fixed number of slots, and can be claimed once in each save.

enum class ClaimResultKind { WrongCode, ClaimedAlready, NotStarted, Expired, Success };

struct ClaimResult {
  ClaimResultKind Kind = ClaimResultKind::WrongCode;
  std::string rewards = "N/A";  // what a success has paid, as text
};

bool OffersRewardCodes(const Main& main);   // this build has the address of the table
bool CanEnterRewardCode(const Main& main);  // the dates are checked against a time server only

// Opens windows that ask for a code and show the result.
void OpenRewardCodeInput(Main& main);

// The code must match exactly. The table is read anew each time.
ClaimResult ClaimRewardCode(Main& main, std::string_view code);
