#pragma once

class ContentReport;
struct MasterData;

// What no table can say of some dungeons: guardians that want a key, fairs that last a week, a forest whose
// way in depends on how the hero left the town.
void SetUpDungeons(MasterData& data, ContentReport& report);
