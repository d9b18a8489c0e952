/*
 * Numbers the tutorial steps by position, from 0 to 9, and wraps each in a compile-time TutorialId
 * of the same name.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class TutorialKind : int {
    /* 0 */ introduction_story1, introduction_story2, introduction_story3, introduction_instant, introduction_loop, introduction_instant2, introduction_upgrade, introduction_next, introduction_end, movement,
};

namespace DomainTutorial {
// This enum has no nothing entry: 0 is introduction_story1, so a zero-initialized TutorialKind
// already names a real step and can't stand for none.
inline constexpr TutorialId
    introduction_story1{TutorialKind::introduction_story1},
    introduction_story2{TutorialKind::introduction_story2},
    introduction_story3{TutorialKind::introduction_story3},
    introduction_instant{TutorialKind::introduction_instant},
    introduction_loop{TutorialKind::introduction_loop},
    introduction_instant2{TutorialKind::introduction_instant2},
    introduction_upgrade{TutorialKind::introduction_upgrade},
    introduction_next{TutorialKind::introduction_next}, introduction_end{TutorialKind::introduction_end},
    movement{TutorialKind::movement};
}  // namespace DomainTutorial
// clang-format on
