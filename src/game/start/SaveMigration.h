#pragma once

#include <stdexcept>

struct MasterData;
struct Save;
struct SaveR;

// Brings a loaded save up to date, each time a game is made from it: fills in what newer versions need, and
// once corrects errors of older versions and pays refunds.

// Thrown for a save of a newer version, since loading it here would lose what that version has added.
struct NewerSave : std::runtime_error {
  NewerSave() : runtime_error("the save was written by a newer version of the game") {}
};

// To be called first. Throws NewerSave and leaves the documents as they are.
void PrepareDocuments(Save& S);

// To be called next, before any feature is made.
void DecideParameter(Save& S, SaveR& SR, const MasterData& content);
