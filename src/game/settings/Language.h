#pragma once

#include "kinds/generated/Ids.h"

class Windows;
struct Main;
struct Process;

// The language belongs to the computer, not to a life. A running game (there may be none) is written down
// first, then everything begins again at the title, in the new language.
void ChangeLanguage(Process& process, Main* running, LanguageId language);

// The same, once the player has agreed to leave his game for it.
void AskToChangeLanguage(Process& process, Windows& windows, Main* running, LanguageId language);
