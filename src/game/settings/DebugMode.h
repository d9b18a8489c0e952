#pragma once

struct Main;

// A debug mode for writers of content, which Config.json can switch on. Every game then starts with the
// rewards in its "debugFile", and a key skips a day.

// Nothing unless debugging is on.
void GiveDebugDealings(Main& main);
// Grants an absence of a day. Returns false if debugging is off.
bool PassDebugDay(Main& main);
