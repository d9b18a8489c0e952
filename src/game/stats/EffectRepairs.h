#pragma once

struct Main;
struct Save;
struct SaveR;

// Saves of old builds wrote down their bonuses in other places. Both repairs find nothing to do the second
// time.

// Gathers the old fields and lists in `levelEffectData`.
void FixLevelEffectSaveData(Save& S, SaveR& SR);
// Whoever never got the thanks for playing gets the shortcut that came with it. Once the game is complete.
void FixOnMemoryEffectData(Main& main);
