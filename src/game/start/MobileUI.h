#pragma once

class Windows;
struct Main;
struct Process;

// There are two layouts: the phone's, which is the default, and the PC's. The choice is stored on the device,
// not in a save, and is applied when the next scene is made.

bool IsMobile(const Process& process);

// Asks, then saves the running game, if there is one, and loads the title screen in the other layout.
void SwitchMode(Process& process, Windows& windows, Main* running);

// Once on each device, a player of the large layout is asked whether the small one fits better.
void OfferMobileOnce(Process& process, Windows& windows, Main* running);
