#pragma once

class Windows;
struct Main;
struct Process;

// The book comes in two layouts: one for small screens, which a new player gets, and one for large ones. The
// choice belongs to the device, not to a save, and holds from the next scene on.

bool IsMobile(const Process& process);

// Asks, then writes the running game down (there may be none), and begins again at the title.
void SwitchMode(Process& process, Windows& windows, Main* running);

// Once on each device, a player of the large layout is asked whether the small one fits better.
void OfferMobileOnce(Process& process, Windows& windows, Main* running);
