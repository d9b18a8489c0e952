#pragma once

// Translates the file dialog that Qt draws where the desktop has none.
void TranslateDialogs();
