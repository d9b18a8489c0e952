#pragma once

#include <QStringList>

#include "kinds/generated/Ids.h"

// The languages by their own names, English first, for the title screen and the options.
QStringList LanguageNames();
// The index of the current language in that list, and the language at an index.
int LanguagePlace();
LanguageId LanguageAt(int place);
