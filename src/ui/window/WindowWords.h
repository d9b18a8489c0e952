#pragma once

#include <QVariantMap>

// Texts of the user interface itself, in the player's language.

// The names of buttons that show only an icon, by icon, for screen readers.
QVariantMap IconNames();

// Translates the file dialog that Qt draws where the desktop has none.
void TranslateDialogs();
