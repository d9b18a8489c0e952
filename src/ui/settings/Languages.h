#pragma once

#include <QStringList>

#include "kinds/generated/Ids.h"

// The languages as the player chooses one, at the title and among the options: by their own names, English
// first.
QStringList LanguageNames();
// Where in that list the current one stands, and which one stands there.
int LanguagePlace();
LanguageId LanguageAt(int place);
