#pragma once

#include "support/Game.h"

// The shipped game in its ninth life, as the automatic player left it. To renew the save:
//   quellmar_playthrough --saves FOLDER && cp FOLDER/ending-9.txt tests/saves/ninth-life.txt
struct LateGame : Game {
  LateGame();  // at work and in a dungeon
};

// Has the hero work and fight at once, beside all that the save has running. Throws if he can't.
void KeepBusy(Main& main);
bool IsBusy(const Main& main);

void CloseWindows(Main& main);
