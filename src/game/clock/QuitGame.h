#pragma once

#include <string>

struct Main;
struct Process;

// Leaving: the life is written down first. If it can't be, the player decides whether to leave all the same.
// Without a running game there is nothing to write.
void QuitGame(Process& process, Main* main);

// What the button tells before: what will go on until the player is back.
std::string QuitGameTooltip(const Main& main);
