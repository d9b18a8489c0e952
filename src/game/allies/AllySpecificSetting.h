#pragma once

class ContentReport;
struct MasterData;

// Completes the ally table: allies that are enemies take their stats from these, and the hero and the two
// shadows get growth curves of their own.
void SetUpAllies(MasterData& data, ContentReport& report);
