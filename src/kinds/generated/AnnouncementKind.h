#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class AnnouncementKind : int {
    /* 0 */ nothing, a_writingAboutDarkRitual, a_onQueueSlotNumberChanged, fatherA, fatherB, fatherC1, fatherC2, fatherD1, fatherD2, C1EventA3_You_AnnounceF,
    /* 10 */ C1EventA4_You_AnnounceF, C1EventA5_You_AnnounceF, C1EventA3_You_AnnounceG, C1EventA4_You_AnnounceG, C1EventA5_You_AnnounceG, C1EventA3_You_AnnounceH, C1EventA4_You_AnnounceH, C1EventA5_You_AnnounceH, C1EventA3_You_AnnounceI, C1EventA4_You_AnnounceI,
    /* 20 */ C1EventA5_You_AnnounceI, C1EventA3_You_AnnounceJ, C1EventA4_You_AnnounceJ, C1EventA5_You_AnnounceJ, placeholder24, placeholder25, placeholder26, placeholder27, placeholder28,
};
// clang-format on
