#pragma once

#include <Qt>

// The modifier keys that are held. The View notes them with each event, since a key's own event already
// counts.
inline Qt::KeyboardModifiers heldModifiers;

inline bool IsShiftHeld() { return heldModifiers & Qt::ShiftModifier; }
