#pragma once

#include <optional>

#include "game/alchemy/Orb.h"

class DustContainer;
class OrbTemplates;
class Pot;
struct PermanentRsc_Dealing;

// Makes an orb from the pot's mix score. The player puts it on the plate or smashes it. Then a window offers
// up to five more orbs of the same score for rubies. After the last one the pot is emptied and its cooldown
// begins.
class OrbTransmutation {
 public:
  enum class CanFirstTransmuteState { Available, NotEnoughTime, NotEnoughIngredients };

  OrbTransmutation(Main& main, Pot& pot, OrbTemplates& templates, DustContainer& dusts);
  OrbTransmutation(const OrbTransmutation&) = delete;
  // Ends a transmutation that was still open at a reincarnation or when the game was closed. Its orb is kept.
  void ResetIfUnderTransmutation();

  CanFirstTransmuteState State() const;  // of the pot
  bool IsUnderTransmutation() const { return _createdMixScore.has_value(); }
  bool CanFirstTransmute() const;
  void FirstTransmute();

  // The orb that the player has yet to place or smash.
  const Orb& NewOrb() const { return _save.newOrb; }
  bool HasNewOrb() const { return !IsEmpty(NewOrb()); }
  void SmashNewOrb();
  void SetNewOrbToPlate(int place);  // smashes the orb that was there

 private:
  void CreateOrb();
  void OfferExtraTransmutation();
  PermanentRsc_Dealing GetCostToExtraTransmute() const;
  bool CanExtraTransmute() const;
  void ExtraTransmute();
  void Reset();

  Main& _main;
  PlateSave& _save;
  Pot& _pot;
  OrbTemplates& _templates;
  DustContainer& _dusts;
  std::optional<double> _createdMixScore;  // the score of the first orb, until the end of the transmutation
  int _currentExtraCreatedCount = 0;
};
