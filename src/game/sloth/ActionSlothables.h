#pragma once

struct Main;
class Sloth;

// Adds the adapters with which queues run work, instant actions and story steps.
void AddActionSlothables(Main& main, Sloth& sloth);
