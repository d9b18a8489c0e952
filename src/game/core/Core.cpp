// The running game's frame.
