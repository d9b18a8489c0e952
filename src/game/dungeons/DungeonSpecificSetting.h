#pragma once

class ContentReport;
struct MasterData;

// Applies to the dungeon table what its columns can't express: guardian keys, dated events, party factors,
// and the entrances of two forest dungeons.
void SetUpDungeons(MasterData& data, ContentReport& report);
