/*
 * Numbers the selection words from 0 to 16 and gives every one an id constant. There is no empty
 * entry: 0 is button_default, so a zero-initialized value already means a real word and cannot
 * stand for "none selected". Code that needs an absent state has to track it separately.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SelectionWordKind : int {
    /* 0 */ button_default, inputField_default, toggle_default, onPonterClickDefault, select_shortcut, reset_shortcut, assign_shortcut, nameEdit_slot, overrideTemplate_slot, s_stopLoopAction,
    /* 10 */ s_stopDungeon, s_openSlothOverlay, s_registerToSloth, s_removeFromSloth, s_selectSlothQueue, s_startStopSlothQueue, enter_dungeon,
};

namespace DomainSelectionWord {
// Listed in enum order, one constant per enumerator. The odd spelling onPonterClickDefault is the
// identifier itself and must be typed that way in both places.
inline constexpr SelectionWordId
    button_default{SelectionWordKind::button_default},
    inputField_default{SelectionWordKind::inputField_default},
    toggle_default{SelectionWordKind::toggle_default},
    onPonterClickDefault{SelectionWordKind::onPonterClickDefault},
    select_shortcut{SelectionWordKind::select_shortcut}, reset_shortcut{SelectionWordKind::reset_shortcut},
    assign_shortcut{SelectionWordKind::assign_shortcut}, nameEdit_slot{SelectionWordKind::nameEdit_slot},
    overrideTemplate_slot{SelectionWordKind::overrideTemplate_slot},
    s_stopLoopAction{SelectionWordKind::s_stopLoopAction}, s_stopDungeon{SelectionWordKind::s_stopDungeon},
    s_openSlothOverlay{SelectionWordKind::s_openSlothOverlay},
    s_registerToSloth{SelectionWordKind::s_registerToSloth},
    s_removeFromSloth{SelectionWordKind::s_removeFromSloth},
    s_selectSlothQueue{SelectionWordKind::s_selectSlothQueue},
    s_startStopSlothQueue{SelectionWordKind::s_startStopSlothQueue},
    enter_dungeon{SelectionWordKind::enter_dungeon};
}  // namespace DomainSelectionWord
// clang-format on
