#pragma once

#include <stdexcept>

class NewIdReplacer;
struct Save;
struct SaveR;

// A save may be years old. Whenever a running game takes its two documents, they are brought up to date:
// what newer builds rely on is filled in, what older ones got wrong is put right, and what the player is owed
// is paid, once.

// A newer build wrote the save; going on with it here would lose what that build added.
struct NewerSave : std::runtime_error {
  NewerSave() : runtime_error("the save was written by a newer version of the game") {}
};

// First of all. Throws NewerSave and leaves the documents as they are.
void PrepareDocuments(Save& S);

// Next, before any feature reads them. `names` tells where newer content has moved to.
void DecideParameter(Save& S, SaveR& SR, const NewIdReplacer& names);
