#pragma once

struct Main;
class Sloth;

// Work, clicks and steps of the story, as the queues do them.
void AddActionSlothables(Main& main, Sloth& sloth);
