#pragma once

struct Main;

// For whoever writes the content and can't wait for months to see its end: Config.json can switch debugging
// on. Every game then begins with the gifts in its "debugFile", and a day goes by at the press of a key. Only
// copies whose content lies open know it.

// Nothing unless debugging is on.
void GiveDebugDealings(Main& main);
// As if the game had been closed since yesterday. False: debugging is off, and nothing has happened.
bool PassDebugDay(Main& main);
