#pragma once

struct ContentWords;

// The words that content is written with, for as long as their features aren't built: they can be read and
// their names are checked, but a cost or reward of them does nothing and a condition is never met.
void AddKnownWords(ContentWords& words);
