#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "game/save/AlchemySave.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/OrbType.h"

struct Main;

// An orb has one of four colours and one to three effects, each of rank 1 to 10. The table of orb effects has
// their values. The colour `empty` stands for no orb.
using Orb = OrbSave;

inline constexpr std::array<OrbTypeId, 4> OrbColours = {OrbType::red, OrbType::blue, OrbType::green,
                                                        OrbType::yellow};

inline bool IsEmpty(const Orb& orb) { return orb.type == OrbType::empty; }

struct OrbEffect {
  int rank;
  LevelEffect levelEffect;  // has its value at level 1
};
// Stored effects with an invalid rank are ignored; one that the table no longer has gives 1 luck.
std::vector<OrbEffect> EffectsOf(const Main& main, const Orb& orb);
int TotalRank(const Orb& orb);

// The effects that the colours of these orbs give together, each with its value at level 1.
std::vector<LevelEffect> OrbTypeBonus(std::span<const Orb> plate);

// The expected rank of an orb with this mix score. Each rank needs 1.74 times the score of the one before.
class ExpectedRank {
 public:
  explicit ExpectedRank(double mixScore);

  int GenuineAverage() const { return _genuineAverage; }  // may be above the highest rank
  int Average() const;
  int Min() const;
  int Max() const;

 private:
  int _genuineAverage;
};

// Draws the next orb. Each expected rank has a random stream in the save, so that loading an older save draws
// the same orb.
Orb CreateFromMix(Main& main, double mixScore);

namespace OrbNameUtility {

std::string GetName(const Orb& orb);                      // "Red orb"
std::string GetTotalRank(const Orb& orb);                 // "IX"
std::string GetNameWithRank(const Orb& orb);              // "IX. Red orb"
std::string GetEffect(const Main& main, const Orb& orb);  // "V. Attack : +20%", a line for each
std::string GetAll(const Main& main, const Orb& orb);     // the name with its rank, and the effects

}  // namespace OrbNameUtility
