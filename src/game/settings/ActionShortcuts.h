#pragma once

struct Main;

// Whatever the hero does by a click can stand in a shortcut slot: errands, work, steps of the story.
void AddActionShortcuts(Main& main);
