#pragma once

#include <string>

struct Main;
struct Process;

// Saves the running game and closes the program. If it can't be saved, the player is asked whether to quit
// anyway. `main` is nullptr on the start screen.
void QuitGame(Process& process, Main* main);

// The tooltip of the button: which work and which dungeon go on while the game is closed.
std::string QuitGameTooltip(const Main& main);
