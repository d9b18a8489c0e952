#pragma once

#include <QVariantMap>

// What the window says by itself, in the player's language.

// What buttons are called that are only their icon, for those who can't see it.
QVariantMap IconNames();

// Where the system has no dialog of its own that asks for a file, Qt draws one. It speaks the player's
// language from now on.
void TranslateDialogs();
