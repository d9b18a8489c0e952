// The content kinds.
