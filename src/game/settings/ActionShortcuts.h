#pragma once

struct Main;

// Shortcuts to what the hero does by a click: instant actions, loop actions (work) and upgrades (story
// steps).
void AddActionShortcuts(Main& main);
