#pragma once

struct Main;

// Offers every dungeon to the queues and the shortcut slots.
void AddDungeonSlothablesAndShortcuts(Main& main);
