#pragma once

#include "kinds/generated/Ids.h"

class Windows;
struct Main;
struct Process;

// Stores the language on this device, saves the running game (null if there is none), and returns to the
// title in the new language.
void ChangeLanguage(Process& process, Main* running, LanguageId language);

// The same, but asks first if a game is running.
void AskToChangeLanguage(Process& process, Windows& windows, Main* running, LanguageId language);
