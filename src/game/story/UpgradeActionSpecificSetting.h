#pragma once

class ContentReport;
struct MasterData;

// What some steps of the story do beyond what a table can say: they speak a line, open a screen, switch a
// convenience on for good. One of the content's patches; see ContentWords.h.
void SetUpUpgradeActions(MasterData& data, ContentReport& report);
