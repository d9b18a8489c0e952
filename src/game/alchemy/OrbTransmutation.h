#pragma once

#include <optional>

#include "game/alchemy/Orb.h"

class DustContainer;
class OrbTemplates;
class Pot;
struct PermanentRsc_Dealing;

// Turns the pot's mix score into an orb, which waits until the player puts it on the plate or smashes it.
// Then a window offers up to five more orbs of the same score for rubies. When he declines or can't buy
// another, the pot is emptied and cools.
class OrbTransmutation {
 public:
  enum class CanFirstTransmuteState { Available, NotEnoughTime, NotEnoughIngredients };

  OrbTransmutation(Main& main, Pot& pot, OrbTemplates& templates, DustContainer& dusts);
  OrbTransmutation(const OrbTransmutation&) = delete;
  // Ends a transmutation that the player leaves open with his life or with the game. Its waiting orb is kept.
  void ResetIfUnderTransmutation();

  CanFirstTransmuteState State() const;  // of the pot
  bool IsUnderTransmutation() const { return _createdMixScore.has_value(); }
  bool CanFirstTransmute() const;
  void FirstTransmute();

  // The orb that waits for the player's choice.
  const Orb& NewOrb() const { return _save.newOrb; }
  bool HasNewOrb() const { return !IsEmpty(NewOrb()); }
  void SmashNewOrb();
  void SetNewOrbToPlate(int place);  // an orb that lies there is smashed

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
  std::optional<double> _createdMixScore;  // frozen from the first orb to the end of the transmutation
  int _currentExtraCreatedCount = 0;
};
