#pragma once

class ContentReport;
struct MasterData;

// What the tables can't say about friends: an enemy that has made friends is as strong as it was before, and
// the hero and the two who come from beyond time grow along curves of their own.
void SetUpAllies(MasterData& data, ContentReport& report);
