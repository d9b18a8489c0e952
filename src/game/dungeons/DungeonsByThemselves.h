#pragma once

struct Main;

// A dungeon that the hero knows can stand in the queues and in a shortcut slot.
void AddDungeonSlothablesAndShortcuts(Main& main);
