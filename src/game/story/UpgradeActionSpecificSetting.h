#pragma once

class ContentReport;
struct MasterData;

// Adds the effects and restrictions of story steps that can't be written in tables: log messages, unlocked
// screens, tutorials. One of ContentWords::patches.
void SetUpUpgradeActions(MasterData& data, ContentReport& report);
